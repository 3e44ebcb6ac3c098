#pragma once

#include <optional>
#include <string>

#include "host/base/task.h"
#include "view/common/movement.h"
#include "view/skeleton/skel_view_component.h"

namespace Corvane {

// A vehicle that only belongs to the picture: it comes to a hub or a station and leaves again. It moves in game time,
// also while the world is paused.
struct DecorVehicle : Entity {
    Host::Node templateObjTransform;  // pooled
    Host::CancelToken token;          // ends its waits; cancelled when it is disposed

    float speed = 0;
    Host::Node target;  // the waypoint ahead
    bool stopsThere = false;
    std::optional<Host::TaskSource<>> arrival;
};

// The systems of the vehicles take these in.
namespace DecorVehicleSystem {

void LoadTemplate(DecorVehicle& self, const std::string& key, Host::Node parent);

float PlayAnim(DecorVehicle& self, const std::string& name, bool loop = false);  // its seconds
Host::Task<> PlayAnimOnce(Ref<DecorVehicle> self, std::string name);             // to its end

// From one waypoint on to the end of its path. Never ends if the vehicle is disposed on the way.
Host::Task<> Drive(DecorVehicle& self, Host::Node waypoint);
Host::Task<> DriveTo(DecorVehicle& self, Host::Node place);  // and not on from there

void Step(DecorVehicle& self);  // of a drive
void End(DecorVehicle& self);

template <class T>
void Update(T& self) {
    if (self.target) Step(self);
}
template <class T>
void OnDestroy(T& self) {
    End(self);
}

}  // namespace DecorVehicleSystem

}  // namespace Corvane
