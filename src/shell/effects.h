#pragma once

#include <string>

#include "host/base/task.h"
#include "host/scene/tween.h"

namespace Corvane {

// Effects out of the pool that park themselves again. Their time is real time: fast game time doesn't shorten them.
namespace ParticleViewComponentSystem {

Host::Task<> PlayAsync(std::string key, Host::Node parent);  // as long as its particles fly

}  // namespace ParticleViewComponentSystem

namespace PhysicsViewComponentSystem {

Host::Task<> PlayVfx(std::string key, Host::Node parent, Host::Vec3 worldPosition, float seconds, float size);

}  // namespace PhysicsViewComponentSystem

// Tweens to wait for. The wait is game time, so it stands still while the game is paused; a cancelled one ends at once.
namespace MotionWrap {

// Cancelling leaves the node where it has come to.
Host::Task<> DoMoveWrap(Host::Node node, Host::Vec3 worldPosition, float seconds, Host::Ease ease,
                        Host::CancelToken cancel = {});
Host::Task<> DoLocalMoveWrap(Host::Node node, Host::Vec3 localPosition, float seconds, Host::Ease ease,
                             Host::CancelToken cancel = {});
// Cancelling lets the fade run on.
Host::Task<> DoFadeWrap(Host::Part<Host::Graphic> graphic, float alpha, float seconds, Host::CancelToken cancel = {});

}  // namespace MotionWrap

}  // namespace Corvane
