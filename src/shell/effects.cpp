#include "shell/effects.h"

#include "shell/scene_node_pool.h"
#include "framework/time/time_scale_component.h"

namespace Corvane {

Host::Task<> ParticleViewComponentSystem::PlayAsync(std::string key, Host::Node parent) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, parent);
    auto particles = node.GetInChildren<Host::ParticleSystem>();
    particles->Play();
    co_await WaitRealTime(particles->duration);
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> PhysicsViewComponentSystem::PlayVfx(std::string key, Host::Node parent, Host::Vec3 worldPosition,
                                                 float seconds, float size) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, parent);
    node.SetWorldPosition(worldPosition);
    node.SetLocalScale({size, size});
    co_await WaitRealTime(seconds);
    SceneNodePoolContainerSystem::Recycle(node);
}

Host::Task<> MotionWrap::DoMoveWrap(Host::Node node, Host::Vec3 worldPosition, float seconds, Host::Ease ease,
                                    Host::CancelToken cancel) {
    Host::MoveTo(node, worldPosition, seconds).SetEase(ease);
    co_await WaitGameTime(seconds, cancel);
    if (cancel.IsCancelled()) Host::Tween::KillAll(node);
}

Host::Task<> MotionWrap::DoFadeWrap(Host::Part<Host::Graphic> graphic, float alpha, float seconds,
                                    Host::CancelToken cancel) {
    Host::FadeTo(graphic, alpha, seconds);
    co_await WaitGameTime(seconds, cancel);
}

}  // namespace Corvane
