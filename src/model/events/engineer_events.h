/*
 * Event types for engineers. Adding one and the senior actions refer to a single Engineer;
 * activation, levels and stars refer to the component.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct Engineer;
struct EngineerComponent;

struct EngineerAddEvent {
    Ref<Engineer> data;
};
struct EngineerFeatureActivateEvent {
    Ref<EngineerComponent> data;
};
struct EngineerLevelUpEvent {
    Ref<EngineerComponent> data;
};
struct EngineerStarUpEvent {
    Ref<EngineerComponent> data;
};
struct SeniorEngineerActionStartEvent {
    Ref<Engineer> data;
};
struct SeniorEngineerActionStopEvent {
    Ref<Engineer> data;
};

}  // namespace Corvane
