/*
 * Event types for cargo hubs and unload points, each with a Ref to the hub or point concerned.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct CargoHub;
struct UnloadPoint;

struct CargoHubActivateEvent {
    Ref<CargoHub> data;
};
// Tells which hub but not how much, so a handler that needs the sum must ask the hub.
struct CargoHubAddSaleMoneyEvent {
    Ref<CargoHub> data;
};
struct CargoHubClearReappearFinishEvent {
    Ref<CargoHub> data;
};
struct CargoHubClearSaleMoneyEvent {
    Ref<CargoHub> data;
    // Stays 0 unless the publisher fills it in; setting data alone reports that nothing was
    // collected.
    double amount = 0;  // collected into the wallet
};
struct CargoHubFinishAvailableEvent {
    Ref<CargoHub> data;
};
struct CargoHubLevelUpEvent {
    Ref<CargoHub> data;
};
struct CargoHubManualAvailableEvent {
    Ref<CargoHub> data;
};
struct CargoHubRushItemChangedEvent {
    Ref<CargoHub> data;
};
struct CargoHubStarEvent {
    Ref<CargoHub> data;
};
struct CargoHubStartAvailableEvent {
    Ref<CargoHub> data;
};
struct CargoHubUnlockEvent {
    Ref<CargoHub> data;
};
struct UnloadPointActivateEvent {
    Ref<UnloadPoint> data;
};
struct UnloadPointUnlockEvent {
    Ref<UnloadPoint> data;
};

}  // namespace Corvane
