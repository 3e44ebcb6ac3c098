#pragma once

#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_group.h"
#include "host/base/task.h"
#include "host/scene/node.h"

namespace Corvane {

// All that flies over a world.
struct FlyingObjectComponentView : Entity {
    Host::Node templateObjTransform;
};

namespace FlyingObjectComponentViewSystem {

void Load(World& world, Host::Node root);
void Refresh(FlyingObjectComponentView& self);

}  // namespace FlyingObjectComponentViewSystem

// A place for a crate.
struct AirDropView : Entity {
    Host::Node templateObjTransform;
    Link<Entity> esAirDropItem;
};

namespace AirDropViewSystem {
void Refresh(AirDropView& self);
}

struct HelicopterView;

// A helipad.
struct FlyingObjectGroupView : Entity {
    Host::Node templateObjTransform;
    Link<Entity> esFlyingObjectGroup;
    Link<HelicopterView> helicopterView;  // the last one that came
};

namespace FlyingObjectGroupViewSystem {

void Refresh(FlyingObjectGroupView& self);
void Start(FlyingObjectGroup& group, bool skip);  // it comes, with `skip` it is there at once
void Leave(FlyingObjectGroup& group);

}  // namespace FlyingObjectGroupViewSystem

// A helicopter from when it appears at the edge of the world until it is gone.
struct HelicopterView : Entity {
    Host::Node templateObjTransform;
    Link<Entity> esFlyingObjectGroupInfo;
    Host::Vec3 target;
    bool isStartMove = false;
    bool isLeave = false;
    bool isOnBtn = false;  // the player has called it down
    Host::CancelToken token = Host::CancelToken::Make();
};

namespace HelicopterViewSystem {

Host::Task<bool> Land(Ref<HelicopterView> self);  // ends when it is on the ground; false if it isn't free to come
Host::Task<> Leave(Ref<HelicopterView> self);
void Update(HelicopterView& self);
void OnDestroy(HelicopterView& self);

}  // namespace HelicopterViewSystem

void FlyingObjectReappearEventViewRefresh(EntityScene& scene, const FlyingObjectGroupStartReappearEvent& event);
void FlyingObjectFinishReappearEventViewRefresh(EntityScene& scene, const FlyingObjectGroupFinishReappearEvent& event);
void FlyingObjectGroupActionChangeEventReloadInfo(EntityScene& scene, const FlyingObjectGroupActionChangeEvent& event);

}  // namespace Corvane
