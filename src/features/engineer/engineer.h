#pragma once

#include <cstdint>
#include <vector>

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/engineer_events.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

namespace Corvane {

struct Vehicle;
struct World;

namespace TimerInvokeType {
constexpr int SeniorEngineerStart = 1261;
}  // namespace TimerInvokeType

// Lends a vehicle to workshops that stand idle. The senior one works only for a while, each time for a film.
struct Engineer : Entity {
    bool isSenior = false;
    Link<Vehicle> vehicle;                    // a child, never saved
    Link<WrapRepeatedRestTimer> actionTimer;  // of the senior one
    void Saved(SavedMembers& members) { members(*this, isSenior); }
};
void Awake(Engineer& self, bool isSenior);
void EngineerStartTimer(Engineer& self);

namespace EngineerSystem {

void Complete(Engineer& self);
void OnDeserialize(Engineer& self);

bool CanHelper(const Engineer& self);  // has a vehicle to lend right now
Ref<World> GetWorld(const Engineer& self);

}  // namespace EngineerSystem

namespace EngineerSeniorSystem {

bool HasTimer(const Engineer& self);
std::int64_t GetActionDuration(const Engineer& self);  // ms
void ClaimAdReward(Engineer& self);                    // nothing while he works already
void StartAction(Engineer& self);
void ContinueActionTimer(Engineer& self);  // after loading
void FinishAction(Engineer& self);

}  // namespace EngineerSeniorSystem

// The engineers of a world. They share one level, and at every star one more joins.
struct EngineerComponent : Entity {
    using ActivateEvent = EngineerFeatureActivateEvent;

    Link<WrapFeatureComponent> featureComponent;
    std::vector<Link<Engineer>> engineers;  // the senior one first
    Link<Engineer> seniorEngineer;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(EngineerComponent& self);

namespace EngineerComponentSystem {

void Complete(EngineerComponent& self);

Ref<World> GetWorld(const EngineerComponent& self);
void Activate(EngineerComponent& self, int producerId, int producerLevel);

Ref<Engineer> AddChildToWork(EngineerComponent& self);
void RemoveChild(EngineerComponent& self);  // the last one, with his vehicle; never the senior one

CurrencyInfo GetLevelUpCost(const EngineerComponent& self);
bool CanLevelUp(const EngineerComponent& self);
bool LevelUp(EngineerComponent& self);    // for its price
bool AdLevelUp(EngineerComponent& self);  // free; both false at the highest level
bool IsMaxLevel(const EngineerComponent& self);
int GetLevel(const EngineerComponent& self);
float GetStarProgress(const EngineerComponent& self);  // to the next engineer
bool HasRedDot(const EngineerComponent& self);

}  // namespace EngineerComponentSystem

namespace EngineerHelper {

Ref<EngineerComponent> GetComponent(const World& world);
Ref<EngineerComponent> GetCurrent(const EntityScene& scene);  // of the world that the player sees
float GetAddVehicleSpeed(const Engineer& engineer);           // 0.2: a fifth faster than other vehicles

}  // namespace EngineerHelper

}  // namespace Corvane
