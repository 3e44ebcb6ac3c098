#include "ui/framework/effects.h"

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
    if (!particles) co_return;
    particles->Stop();
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> FlyObj(std::string key, std::string picture, Host::Vec3 start, Host::Vec3 end, Host::CancelToken cancel,
                    float seconds) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, Global::Instance->uiNormalRoot);
    if (auto image = node.GetInChildren<Host::Image>()) {
        image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(picture);
        image->SetNativeSize();
    }
    node.SetWorldPosition(start);
    Host::Tween flight = Host::MoveTo(node, end, seconds).UseRealTime();
    co_await WaitRealTime(seconds, cancel);
    flight.Kill();
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Vec3 ObjectPositionMapToUICoords(Host::Vec3 world) {
    return Host::WorldToCanvas(Global::Instance->uiNormalRoot, world, *Host::Camera::Main());
}

}  // namespace UIUtil

namespace UITweenHelper {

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

}  // namespace UITweenHelper

namespace ParticleHelper {

void Punch(Host::Node node) {
    DoPunch(node);
}

}  // namespace ParticleHelper

namespace ParticleUtil {

void PlayMoneyParticle3(Host::Node parent) {
    ParticleViewComponentSystem::PlayAsync(ResourcesPathWrap::MoneyVfx, parent).Forget();
}

}  // namespace ParticleUtil

}  // namespace Corvane
