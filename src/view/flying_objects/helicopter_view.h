#pragma once

#include "features/flying_objects/flying_object_group.h"
#include "view/common/decor_vehicle.h"

namespace Corvane {

// The helicopter of one visit. It flies in, hovers over its helipad until it is tapped, lands there and flies away when
// the player has chosen.
struct HelicopterView : DecorVehicle {
    Link<FlyingObjectGroup> data;
    Link<Entity> esFlyingObjectGroupInfo;
    bool isWaiting = false;  // for a tap
    bool isLeave = false;
};

namespace HelicopterViewSystem {

using namespace DecorVehicleSystem;

Host::Task<> Start(Ref<HelicopterView> self, Host::Node apron, bool skip);
void Hover(HelicopterView& self);                 // from now on it can be tapped
Host::Task<bool> Land(Ref<HelicopterView> self);  // false if it was not waiting, or left meanwhile
Host::Task<> Leave(Ref<HelicopterView> self);     // disposes it in the end

}  // namespace HelicopterViewSystem

}  // namespace Corvane
