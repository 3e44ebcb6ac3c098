/*
 * Sends pooled nodes over the canvas and gives them back on arrival. FlyObj, UIFlyItem and
 * MoveToEnd set a node up and leave the rest to Land, which moves it, waits and recycles it.
 * FlyBpPoint scatters its points itself before it hands them to MoveToEnd. Moves and waits both
 * run in real time, so that they end together.
 */
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "shell/scene_node_pool.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"

// What flies over the screen from one place to another.
namespace Corvane::UIUtil {

namespace {

// The wait, not the tween, decides when the node goes back; a cancelled token cuts it short.
Host::Task<> Land(Host::Node node, Host::Vec3 end, float seconds, Host::CancelToken cancel = {}) {
    Host::Tween flight = Host::MoveTo(node, end, seconds).UseRealTime();
    co_await WaitRealTime(seconds, cancel);
    // Must come before the recycling: after a cancelled wait the tween would still pull a node
    // that the pool may have lent out again.
    flight.Kill();
    SceneNodePoolContainerSystem::Recycle(node);
}

// Draws from the square around the circle and tries again outside it, which spreads the points
// evenly: (0.9, 0.9) has a squared length of 1.62 and is dropped, (0.5, 0.5) has 0.5 and stays.
Host::Vec3 InUnitCircle() {
    for (;;) {
        Host::Vec2 point{RandomGenerator::RandFloat(-1, 1), RandomGenerator::RandFloat(-1, 1)};
        if (point.SquaredLength() <= 1) return Host::Vec3(point);
    }
}

}  // namespace

Host::Task<> FlyObj(std::string key, std::string picture, Host::Vec3 start, Host::Vec3 end, Host::CancelToken cancel,
                    float seconds) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, Global::Instance->uiNormalRoot);
    auto image = node.GetInChildren<Host::Image>();
    if (image && !picture.empty()) {
        image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(picture);
        image->SetNativeSize();
    }
    node.SetWorldPosition(start);
    return Land(node, end, seconds, cancel);
}

Host::Task<> FlyObjAndPunch(std::string key, Host::Vec3 start, Host::Vec3 end, Host::Node target) {
    co_await FlyObj(key, "", start, end);
    // The target may have gone during the flight, and again during the wait below.
    if (!target) co_return;
    constexpr float seconds = 0.3f;
    Host::PunchScale(target, 0.1f, seconds);
    co_await WaitRealTime(seconds);
    if (target) target.SetLocalScale({1, 1});
}

Host::Task<> UIFlyItem(Host::Part<Host::Image> image, Host::Node target, std::string window, bool sizeChange,
                       std::string key) {
    Ref<UIWindow> layer = UIComponentSystem::GetWindow(window);
    if (!layer) return Host::CompletedTask();
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, layer->UISceneNode.Parent());
    auto copy = node.GetInChildren<Host::Image>();
    copy->picture = image->picture;
    auto rect = copy.GetNode().Get<Host::RectTransform>();
    Host::Vec2 from = image.GetNode().Get<Host::RectTransform>()->Size();
    Host::Vec2 to = sizeChange ? target.Get<Host::RectTransform>()->Size() : from;
    rect->SetSize(from);
    node.SetLocalScale({1, 1});
    node.SetWorldPosition(image.GetNode().WorldPosition());
    // Lasts the same second as the flight, so size and place arrive together; from 100 to 60 wide,
    // a part of 0.5 gives 80. Without sizeChange both ends are equal.
    Host::Tween::Start(rect, 1, [=](float part) { rect->SetSize(Host::Lerp(from, to, part)); }).UseRealTime();
    return Land(node, target.WorldPosition(), 1);
}

Host::Task<> FlyBpPoint(Host::Vec3 start, Host::Vec3 end, int number) {
    constexpr float seconds = 0.5f;
    std::vector<Host::Node> points;
    for (int i = 0; i < number; ++i) {
        Host::Node point = SceneNodePoolContainerSystem::Fetch("UIFlyBPPoint", Global::Instance->uiOtherRoot);
        point.SetWorldPosition(start);
        Host::MoveTo(point, start + InUnitCircle(), seconds).UseRealTime();
        points.push_back(point);
    }
    co_await WaitRealTime(seconds);
    // Not awaited: this task ends when the points set off, not when they land.
    for (Host::Node point : points) MoveToEnd(point, end).Forget();
}

Host::Task<> MoveToEnd(Host::Node node, Host::Vec3 end) {
    if (!node) return Host::CompletedTask();
    // Two tweens would otherwise fight over the position if the node is still moving.
    Host::Tween::KillAll(node);
    return Land(node, end, 0.7f);
}

}  // namespace Corvane::UIUtil
