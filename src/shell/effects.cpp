/*
 * Plays effects on nodes from the pool and makes tweens awaitable. The effects fetch a node, wait
 * in real time and recycle it; the tween functions start the motion and wait beside it for the
 * same number of seconds of game time.
 */
#include "shell/effects.h"

#include "framework/time/time_scale_component.h"
#include "shell/scene_node_pool.h"

namespace Corvane {

Host::Task<> ParticleViewComponentSystem::PlayAsync(std::string key, Host::Node parent) {
    Host::Node node = SceneNodePoolContainerSystem::Fetch(key, parent);
    auto particles = node.GetInChildren<Host::ParticleSystem>();
    particles->Play();
    // The wait takes its length from the particle system that was found, so that alone decides
    // when the whole node is recycled.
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

namespace {

Host::Task<> WaitForMove(Host::Node node, float seconds, Host::CancelToken cancel) {
    co_await WaitGameTime(seconds, cancel);
    // The wait ends early on cancelling, but the tween knows nothing of the token and has to be
    // stopped here. This stops all tweens of the node, including those started elsewhere.
    if (cancel.IsCancelled()) Host::Tween::KillAll(node);
}

}  // namespace

Host::Task<> MotionWrap::DoMoveWrap(Host::Node node, Host::Vec3 worldPosition, float seconds, Host::Ease ease,
                                    Host::CancelToken cancel) {
    // This is a plain function and no coroutine, so the tween starts within the call itself, even
    // if the returned task is awaited later.
    Host::MoveTo(node, worldPosition, seconds).SetEase(ease);
    return WaitForMove(node, seconds, cancel);
}

Host::Task<> MotionWrap::DoLocalMoveWrap(Host::Node node, Host::Vec3 localPosition, float seconds, Host::Ease ease,
                                         Host::CancelToken cancel) {
    Host::LocalMoveTo(node, localPosition, seconds).SetEase(ease);
    return WaitForMove(node, seconds, cancel);
}

Host::Task<> MotionWrap::DoFadeWrap(Host::Part<Host::Graphic> graphic, float alpha, float seconds,
                                    Host::CancelToken cancel) {
    Host::FadeTo(graphic, alpha, seconds);
    co_await WaitGameTime(seconds, cancel);
}

}  // namespace Corvane
