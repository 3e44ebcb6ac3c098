#pragma once

#include "config/rows/gate.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

// Whether its parent is built, and the time that takes.
struct AvailableComponent : Entity {
    int configId = 0;
    bool isAvailable = false;
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, configId, isAvailable, actionTimer); }

    const DocAvailable& DocData() const;
};
void Awake(AvailableComponent& self, int configId);

namespace AvailableComponentSystem {

void OnDeserialize(AvailableComponent& self);

bool HasTimer(const AvailableComponent& self);

// The ticks go to the parent. A build without duration ends here and now.
void StartAction(AvailableComponent& self, int timerInvokeType);
void ContinueAction(AvailableComponent& self, int timerInvokeType);  // after loading
bool Run(AvailableComponent& self);                                  // a tick; true when the build is over

void Available(AvailableComponent& self);  // ends the build

}  // namespace AvailableComponentSystem

// Whether the player has started its parent.
struct ManualAvailableComponent : Entity {
    bool isManualAvailable = false;
    void Saved(SavedMembers& members) { members(*this, isManualAvailable); }
};

namespace ManualAvailableComponentSystem {

bool ManualAvailable(ManualAvailableComponent& self);  // true on the first call only

}  // namespace ManualAvailableComponentSystem

// Gates that an entity does not have count as passed, except the one that is asked for.
namespace FeatureGroup {

bool IsAvailable(const Entity& entity);        // unlocked and built
bool IsManualAvailable(const Entity& entity);  // unlocked, built and started: it works

}  // namespace FeatureGroup

}  // namespace Corvane
