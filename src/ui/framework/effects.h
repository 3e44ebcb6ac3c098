#pragma once

#include <string>

#include "host/base/task.h"
#include "host/scene/visuals.h"
#include "host/ui/widgets.h"

// Short-lived effects over the screen. They take their nodes from the pool and give them back.
namespace Corvane {

namespace UIUtil {

// Pictures that burst out of a point and end their way at a target.
struct Burst {
    std::string key;      // of the template
    std::string picture;  // its key; none: the template's own
    int count = 10;
    Host::ParticleSystem::Range life{1, 2}, speed{3, 5};
};
// Drawn on the layer of `window`; does nothing before that was first shown.
Host::Task<> ShowParticle(std::string window, Host::Vec3 start, Host::Node target, Burst burst);

// One icon from a point to another. Cancelling takes it away.
Host::Task<> FlyObj(std::string key, std::string picture, Host::Vec3 start, Host::Vec3 end,
                    Host::CancelToken cancel = {}, float seconds = 1);

// The point of the interface that lies over a place of the world.
Host::Vec3 ObjectPositionMapToUICoords(Host::Vec3 world);

}  // namespace UIUtil

namespace UITweenHelper {

// The button comes in late and cannot be tapped until it stands there.
Host::Task<> FadeNoInteractiveButton(Host::Part<Host::Button> button);

}  // namespace UITweenHelper

namespace ParticleHelper {

void Punch(Host::Node node);  // a short swell

}  // namespace ParticleHelper

namespace ParticleUtil {

void PlayMoneyParticle3(Host::Node parent);

}  // namespace ParticleUtil

}  // namespace Corvane
