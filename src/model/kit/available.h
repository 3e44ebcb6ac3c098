#pragma once

#include <cstdint>

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocAvailable;

// Whether its parent is built, and the time that takes. The player can skip the rest for a price that falls by the
// minute.
struct AvailableComponent : Entity {
    int configId = 0;
    bool isAvailable = false;
    Ref<WrapRepeatedRestTimer> actionTimer;
    CurrencyInfo currencyInfo;  // what skipping the rest costs now
    void Saved(SavedMembers& members) { members(*this, configId, isAvailable, actionTimer); }

    const DocAvailable& DocData() const;
};
void Awake(AvailableComponent& self, int configId);

namespace AvailableComponentSystem {

void OnDeserialize(AvailableComponent& self);

void InitCurrency(AvailableComponent& self);
void RefreshCurrencyCostByTime(AvailableComponent& self);

bool IsAvailable(const AvailableComponent& self);
bool CanAvailable(const AvailableComponent& self);
bool HasTimer(const AvailableComponent& self);

// The ticks go to the parent. A build without duration ends here and now.
void StartAction(AvailableComponent& self, int timerInvokeType);
void StartAction(AvailableComponent& self, int timerInvokeType, std::int64_t time);
void ContinueAction(AvailableComponent& self, int timerInvokeType);  // after loading
bool Run(AvailableComponent& self);                                  // a tick; true when the build is over

void Available(AvailableComponent& self);  // ends the build
void FinishAction(AvailableComponent& self);
void StopAction(AvailableComponent& self);

}  // namespace AvailableComponentSystem

namespace AvailableHelper {

bool CanAvailableByCurrency(const AvailableComponent& available);
bool AvailableByCurrency(AvailableComponent& available);  // pays for the rest; false: nothing happened

}  // namespace AvailableHelper

// Whether the player has started its parent.
struct ManualAvailableComponent : Entity {
    bool isManualAvailable = false;
    void Saved(SavedMembers& members) { members(*this, isManualAvailable); }
};

namespace ManualAvailableComponentSystem {

bool IsManualAvailable(const ManualAvailableComponent& self);
bool ManualAvailable(ManualAvailableComponent& self);  // true on the first call only

}  // namespace ManualAvailableComponentSystem

// Gates that an entity does not have count as passed, except the one that is asked for.
namespace FeatureGroup {

bool IsAvailable(const Entity& entity);        // unlocked and built
bool IsManualAvailable(const Entity& entity);  // unlocked, built and started: it works

}  // namespace FeatureGroup

}  // namespace Corvane
