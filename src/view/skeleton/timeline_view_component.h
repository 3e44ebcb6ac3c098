#pragma once

#include <string>

#include "framework/entity/entity.h"
#include "host/clips/clip_player.h"

namespace Corvane {

// Lets a view play scenes by their asset keys.
struct TimeLineViewComponent : Entity {
    Host::Part<Host::TimelinePlayer> playableDirector;
};

namespace TimeLineViewComponentSystem {

void Load(TimeLineViewComponent& self, Host::Node root);
void PlayTimeLine(TimeLineViewComponent& self, const std::string& name);
double GetNowTimeLineDuration(const TimeLineViewComponent& self);  // seconds

}  // namespace TimeLineViewComponentSystem

}  // namespace Corvane
