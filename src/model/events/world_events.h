/*
 * Payloads for changes to a world, such as being shown, hidden or unlocked. The two about cooling
 * refer to the WorldComponent instead of a single World.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct World;
struct WorldComponent;

struct HideWorldEvent {
    Ref<World> data;
};
struct RemoveAdOnGetStartCoolEvent {
    Ref<WorldComponent> data;
};
struct RemoveAdOnGetStopCoolEvent {
    Ref<WorldComponent> data;
};
struct ShowWorldEvent {
    Ref<World> data;
};
struct WorldSaleMoneyRefreshEvent {
    Ref<World> data;
};
struct WorldUnlockEvent {
    Ref<World> data;
};
struct WorldUnlockFeatureEvent {
    Ref<World> data;
};

}  // namespace Corvane
