/*
 * Plays short effects on the user interface and turns world or screen points into places on its
 * canvas. The effects are coroutines that take their arguments by value, because they go on after
 * the caller's statement is over. Particle nodes come from a pool and go back to it after the
 * wait. Whatever a wait separates from its start may have been destroyed meanwhile, which is why
 * handles are tested again before further use.
 */
#include "ui/framework/effects.h"

#include <algorithm>

#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "framework/time/timer_component.h"
#include "host/scene/tween.h"
#include "host/ui/canvas.h"
#include "shell/assets.h"
#include "shell/effects.h"
#include "shell/global.h"
#include "shell/node_extension.h"
#include "shell/resources_path_wrap.h"
#include "shell/scene_node_pool.h"
#include "shell/world_canvas.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace UIUtil {

Host::Task<> ShowParticle(std::string window, Host::Vec3 start, Host::Node target, Burst burst) {
    Ref<UIWindow> layer = UIComponentSystem::GetWindow(window);
    if (!layer) co_return;

    Host::Node node = SceneNodePoolContainerSystem::Fetch(burst.key, layer->UISceneNode.Parent());
    node.SetWorldPosition(start);
    auto particles = node.GetInChildren<Host::ParticleSystem>();
    particles->attractor = target;
    particles->count = burst.count;
    particles->life = burst.life;
    particles->speed = burst.speed;
    if (!burst.picture.empty()) particles->picture = AssetManagementHelper::LoadAsset<Host::Picture>(burst.picture);
    particles->Play();
    co_await WaitGameTime(burst.life.to);
    // The node may have gone during the wait, and then there is nothing to stop or give back.
    if (!particles) co_return;
    particles->Stop();
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> Effect(std::string key, Host::Vec3 world, float seconds) {
    auto canvas = Root::Instance().Scene()->GetComponent<CanvasViewComponent>();
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, canvas->threeDCanvasTrans);
    node.SetWorldPosition(world);
    co_await WaitGameTime(seconds);
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> AddProgress(Host::Tween before, Host::Node group, Host::Part<Host::Image> image, float target,
                         Host::Vec2 scale, bool closes) {
    SetActive(group, true);
    // An earlier tween that still ran would pull the same bar towards its old target.
    before.Kill();
    // A target of 0 means that the bar got full and begins anew: it runs to 1 and drops to 0 after
    // the wait. A target of 0.4 is simply run to and stays.
    Host::FillTo(image, target == 0 ? 1 : target, 1);
    constexpr float seconds = 1.05f;
    co_await WaitGameTime(seconds);
    if (!image) co_return;
    if (target == 0) image->fillAmount = 0;
    if (closes) CloseProgress(group, scale).Forget();
}

// Shrinks the group from the scale it has now: from 0.8, a quarter of the way gives 0.6. The scale
// passed in is set only once the group is hidden, so that it has its proper size when it is shown
// again.
Host::Task<> CloseProgress(Host::Node group, Host::Vec2 scale) {
    constexpr float seconds = 0.5f;
    Host::Vec2 start = group.LocalScale();
    Host::Tween::Start(group, seconds, [=](float part) { group.SetLocalScale(start * (1 - part)); });
    co_await WaitGameTime(seconds);
    if (!group) co_return;
    SetActive(group, false);
    // Has to come before the scale is restored, since a tween still alive could overwrite it.
    Host::Tween::KillAll(group);
    group.SetLocalScale(scale);
}

Host::Vec3 ObjectPositionMapToUICoordsFromEntity(Host::Vec3 world) {
    return PositionMapToUICoords(Global::Instance->uiNormalRoot, world, *Host::Camera::Main());
}

Host::Vec3 PositionMapToUICoords(Host::Node element, Host::Vec3 world, const Host::Camera& camera) {
    return Host::WorldToCanvas(element, world, camera);
}

Host::Vec3 PositionAtZeroMapToUICoordsFromEntity(Host::Node element) {
    // The empty braces are the origin of the world.
    return PositionMapToUICoords(element, {}, *Host::Camera::Main());
}

Host::Vec2 ScreenPointToLocalPointInRectangle(Host::Vec2 screen) {
    Host::Node root = Global::Instance->uiNormalRoot;
    // The point is first placed on the canvas in world space, then the inverse of the root's
    // transform makes it local to the root.
    return root.ToWorld().Inverse().Apply(ScreenPointToWorldPointInRectangle(screen).Flat());
}

Host::Vec3 ScreenPointToWorldPointInRectangle(Host::Vec2 screen) {
    return Host::ScreenToCanvas(Global::Instance->uiNormalRoot, screen);
}

}  // namespace UIUtil

namespace UITweenHelper {

// The button is shown fully transparent, stays so for 1000 ms and then fades in for half a second.
// It can't be pressed until that is over, and it is tested after both waits.
Host::Task<> FadeNoInteractiveButton(Host::Part<Host::Button> button) {
    button->interactable = false;
    SetActive(button, true);
    auto look = button->Target();
    Host::Tween::KillAll(look);
    look->color = {211 / 255.f, 143 / 255.f, 105 / 255.f, 0};
    co_await TimerComponent::Instance().WaitAsync(1000);
    if (!button) co_return;
    co_await MotionWrap::DoFadeWrap(look, 1, 0.5f);
    if (button) button->interactable = true;
}

void ScrollTo(Host::Part<Host::ScrollView> list, float depth) {
    auto heightOf = [](Host::Node node) { return node.Get<Host::RectTransform>()->Size().y; };
    float hidden = heightOf(list->content) - heightOf(list.GetNode());
    // If everything fits there is nothing to scroll, and the division below would have no
    // meaningful divisor.
    if (hidden <= 0) return;
    constexpr float seconds = 0.3f;
    // Position 1 is the top and 0 the bottom. With content of 1000 in a view of 400, 600 are
    // hidden: a depth of 150 gives 0.75, and one of 900 is clamped to 0.
    float start = list->NormalizedPosition().y, end = std::clamp(1 - depth / hidden, 0.f, 1.f);
    // Both the list's own motion and older tweens would work against the new one.
    list->StopMoving();
    Host::Tween::KillAll(list);
    Host::Tween::Start(list, seconds, [list, start, end](float part) {
        list->SetNormalizedPosition({0, Host::Lerp(start, end, part)});
    }).UseRealTime();
}

}  // namespace UITweenHelper

namespace ParticleHelper {

Host::Task<> Play(std::string key, Host::Node parent) {
    return ParticleViewComponentSystem::PlayAsync(std::move(key), parent);
}

void Punch(Host::Node node) {
    DoPunch(node);
}

}  // namespace ParticleHelper

namespace ParticleUtil {

void PlayMoneyParticle1(Host::Node parent) {
    ParticleHelper::Play("钱特效1", parent).Forget();
}
void PlayMoneyParticle3(Host::Node parent) {
    ParticleHelper::Play(ResourcesPathWrap::MoneyVfx, parent).Forget();
}

}  // namespace ParticleUtil

}  // namespace Corvane
