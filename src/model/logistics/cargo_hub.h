#pragma once

#include <vector>

#include "model/events/cargo_hub_events.h"
#include "model/events/producer_events.h"
#include "model/events/world_events.h"
#include "model/logistics/station.h"

namespace Corvane {

struct CargoHubComponent;
struct DocAnim;
struct DocCargoHub;
struct DocUnloadPoint;
struct Item;

namespace TimerInvokeType {
constexpr int CargoHubAvailable = 1268;
constexpr int CargoHubClearReappear = 1279;
}  // namespace TimerInvokeType

// A place at a hub where one vehicle at a time unloads.
struct UnloadPoint : Entity {
    using Station = struct CargoHub;
    using UnlockEvent = UnloadPointUnlockEvent;
    using ActivateEvent = UnloadPointActivateEvent;

    int configId = 0;
    bool isUnlock = false;
    bool isEmpty = true;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }

    const DocUnloadPoint& DocData() const;
};
void Awake(UnloadPoint& self, int configId);

namespace CargoHubUnloadPointSystem {

using namespace StationPointSystem;
using namespace FeatureSystem;

}  // namespace CargoHubUnloadPointSystem

// Where vehicles sell their goods. The money waits here until the player collects it.
struct CargoHub : Entity {
    using Owner = CargoHubComponent;
    using Build =
        BuildSteps<TimerInvokeType::CargoHubAvailable, CargoHubStartAvailableEvent, CargoHubFinishAvailableEvent>;
    using ActivateEvent = CargoHubActivateEvent;
    using UnlockEvent = CargoHubUnlockEvent;

    int configId = 0;
    double saleMoney = 0;
    ConfigIdMap<UnloadPoint> unloadPointDict;
    Link<WrapRepeatedTimer> reappearTimer;  // until the whole queue can be sold at once again
    std::vector<Link<Item>> rushItems;      // wait here for the player
    std::vector<Link<Item>> tempRushItems;  // these and the ones still on the road
    void Saved(SavedMembers& members) { members(*this, configId); }

    const DocCargoHub& DocData() const;
    const DocAnim& DocAnimData() const;
};
void Awake(CargoHub& self, int configId);
void CargoHubAvailableTimer(CargoHub& self);
void CargoHubReappearTimer(CargoHub& self);

inline const ConfigIdMap<UnloadPoint>& PointsOf(const CargoHub& hub) {
    return hub.unloadPointDict;
}

namespace CargoHubSystem {

using namespace StationSystem;

void Complete(CargoHub& self);
void OnDeserialize(CargoHub& self);

Ref<World> GetWorld(const CargoHub& self);

void Activate(CargoHub& self, int producerId, int producerLevel);
bool DoUnlock(CargoHub& self);  // without paying; false if it was unlocked already
void ManualAvailable(CargoHub& self);

Ref<UnloadPoint> GetEmptyUnloadPoint(const CargoHub& self);  // none if there is none
Ref<UnloadPoint> GetUnloadPoint(const CargoHub& self, int configId);
bool IsUnloadPointMax(const CargoHub& self);
float GetUnloadTime(const CargoHub& self);  // seconds
float GetLeaveCount(const CargoHub& self);

void AddMoney(CargoHub& self, double value);
float MoneyBonus(const CargoHub& self);
double ClearMoney(CargoHub& self);             // into the wallet; the amount
double GetWaitingMoney(const CargoHub& self);  // also for rush goods

// The pause before the whole queue can be sold at once again.
void StartReappear(CargoHub& self);
void FinishReappear(CargoHub& self);
bool HasTimer(const CargoHub& self);
int GetCoolDownDuration(const CargoHub& self);  // seconds

// A hub takes only so many rush goods, counted from the moment they are made until the player takes them.
bool CanAddRushItem(CargoHub& self);
void AddTempRushItem(CargoHub& self, const Ref<Item>& item);
void AddRushItem(CargoHub& self, const Ref<Item>& item);
void RemoveRushItem(CargoHub& self, const Ref<Item>& item);

}  // namespace CargoHubSystem

// The hubs of a world.
struct CargoHubComponent : Entity {
    using Station = CargoHub;

    int firstChildId = 0;
    ConfigIdMap<CargoHub> chidDict;
    void Saved(SavedMembers& members) { members(*this, firstChildId); }
};
void Awake(CargoHubComponent& self, int firstConfigId);

namespace CargoHubComponentSystem {

using namespace StationChainSystem;

void Complete(CargoHubComponent& self);

Ref<World> GetWorld(const CargoHubComponent& self);
void Activate(CargoHubComponent& self, int producerId, int producerLevel);
bool HasManualCargoHub(const CargoHubComponent& self);

}  // namespace CargoHubComponentSystem

// Where a hub is looked for, none is the answer if there is no such hub.
namespace CargoHubHelper {

Ref<CargoHubComponent> GetComponent(const World& world);
Ref<CargoHub> GetFirst(const EntityScene& scene);
Ref<CargoHub> GetCargoHub(const Ref<EntityScene>& scene, int cargoHubId);
Ref<CargoHub> GetCargoHub(const World& world, int cargoHubId);
bool HasManualCargoHub(const World& world);
double GetWaitingMoney(const EntityScene& scene);  // at all hubs of the game
bool CanAddRushItem(const World& world, int cargoHubId);
void AddRushItem(const World& world, int cargoHubId, const Ref<Item>& item);

}  // namespace CargoHubHelper

}  // namespace Corvane
