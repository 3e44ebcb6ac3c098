/*
 * Event types for the illustrated feature; only the gem reward comes without a Ref to what it
 * concerns.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct Illustrated;
struct IllustratedComponent;

struct IllustratedFeatureActivateEvent {
    Ref<IllustratedComponent> data;
};
struct IllustratedGetGemRewardEvent {};
struct IllustratedGetRewardEvent {
    Ref<Illustrated> data;
};
struct IllustratedUnlockEvent {
    Ref<Illustrated> data;
};

}  // namespace Corvane
