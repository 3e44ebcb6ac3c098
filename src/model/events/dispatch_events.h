/*
 * Event types for dispatches. Each carries a Ref to the Dispatch, except the unlocking of a point,
 * which carries the DispatchPoint.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct Dispatch;
struct DispatchPoint;

struct DispatchActivateEvent {
    Ref<Dispatch> data;
};
struct DispatchFinishAvailableEvent {
    Ref<Dispatch> data;
};
struct DispatchManualAvailableEvent {
    Ref<Dispatch> data;
};
struct DispatchPointUnlockEvent {
    Ref<DispatchPoint> data;
};
struct DispatchStartAvailableEvent {
    Ref<Dispatch> data;
};
struct DispatchUnlockEvent {
    Ref<Dispatch> data;
};

}  // namespace Corvane
