/*
 * Event types for air drops, flying objects and the turntable. The first two kinds carry a Ref to
 * the entity concerned, while the turntable events are empty and leave the handler to look up its
 * state.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct AirDrop;
struct FlyingObject;
struct FlyingObjectComponent;
struct FlyingObjectGroup;

struct AirDropActionStartEvent {
    Ref<AirDrop> data;
};
struct AirDropActionStopEvent {
    Ref<AirDrop> data;
};
struct AirDropActivateEvent {
    Ref<AirDrop> data;
};
struct AirDropClaimRewardEvent {
    Ref<AirDrop> data;
};
struct AirDropSetInfoEvent {
    Ref<AirDrop> data;
};
struct FlyingObjectActionStartEvent {
    Ref<FlyingObject> data;
};
struct FlyingObjectActionStopEvent {
    Ref<FlyingObject> data;
};
// Refers to the component, unlike the start and stop events, which refer to a single object.
struct FlyingObjectActivateEvent {
    Ref<FlyingObjectComponent> data;
};
struct FlyingObjectGroupActionChangeEvent {
    Ref<FlyingObjectGroup> data;
};
struct FlyingObjectGroupActivateEvent {
    Ref<FlyingObjectGroup> data;
};
struct FlyingObjectGroupFinishReappearEvent {
    Ref<FlyingObjectGroup> data;
};
struct FlyingObjectGroupSelectEvent {
    Ref<FlyingObjectGroup> data;
};
struct FlyingObjectGroupStartReappearEvent {
    Ref<FlyingObjectGroup> data;
};
// Carries the group, despite being named after the object.
struct FlyingObjectOnApronEvent {
    Ref<FlyingObjectGroup> data;
};
struct TurntableAddTimesEvent {};
struct TurntableRefreshDailyFreeTimesEvent {};
struct TurntableResetDailyTimesEvent {};
struct TurntableUnlockEvent {};

}  // namespace Corvane
