#pragma once

#include "model/events/bonus_events.h"
#include "view/flying_objects/helicopter_view.h"

namespace Corvane {

struct AirDrop;
struct AirDropComponent;

// A helipad.
struct FlyingObjectGroupView : Entity {
    Link<FlyingObjectGroup> data;
    Host::Node templateObjTransform;
    Link<HelicopterView> helicopterView;  // of the last visit
    Link<Entity> esFlyingObjectGroup;
};

namespace FlyingObjectGroupViewSystem {

void Refresh(FlyingObjectGroupView& self);
void Start(FlyingObjectGroup& group, bool skip);  // a visit
void Leave(FlyingObjectGroup& group);

}  // namespace FlyingObjectGroupViewSystem

// A place for a crate, and the crate.
struct AirDropView : Entity {
    Link<AirDrop> data;
    Host::Node templateObjTransform;
    Host::Node crate;
    Link<Entity> esAirDropItem;
};

namespace AirDropViewSystem {

void Refresh(AirDropView& self);

}  // namespace AirDropViewSystem

// The places of a world.
struct AirDropComponentView : Entity {
    Host::Node templateObjTransform;
};

namespace AirDropComponentViewSystem {

void Load(AirDropComponent& places, Host::Node root);

}  // namespace AirDropComponentViewSystem

// All of a world.
struct FlyingObjectComponentView : Entity {
    Host::Node templateObjTransform;
};

namespace FlyingObjectComponentViewSystem {

void Load(World& world, Host::Node root);
void Refresh(FlyingObjectComponentView& self);

}  // namespace FlyingObjectComponentViewSystem

void FlyingObjectReappearEventViewRefresh(EntityScene& scene, const FlyingObjectGroupStartReappearEvent& event);
void FlyingObjectFinishReappearEventViewRefresh(EntityScene& scene, const FlyingObjectGroupFinishReappearEvent& event);
void FlyingObjectGroupActionChangeEventReloadInfo(EntityScene& scene, const FlyingObjectGroupActionChangeEvent& event);

}  // namespace Corvane
