/*
 * Event types for the development evaluation. All of them carry the same Ref to the component, so
 * only the type of the event tells a handler what has happened.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct DevEvaluationComponent;

struct DevEvaluationActionContinueEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationActionStartEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationActionStopEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationActiveEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationAddPointEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationChangeEvent {
    Ref<DevEvaluationComponent> data;
};
struct DevEvaluationClaimRewardEvent {
    Ref<DevEvaluationComponent> data;
};

}  // namespace Corvane
