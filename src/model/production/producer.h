#pragma once

#include <string>
#include <vector>

#include "config/currency.h"
#include "host/base/task.h"
#include "model/events/producer_events.h"
#include "model/events/vehicle_events.h"
#include "model/kit/build_steps.h"
#include "model/kit/config_id.h"

namespace Corvane {

struct DocAnim;
struct DocItem;
struct DocProducer;
struct Item;
struct ProducerComponent;
struct ProductionLine;
struct ProductionLineComponent;
struct Unit;
struct Vehicle;
struct VehicleSpeedUpChangeEvent;
struct World;

namespace TimerInvokeType {
constexpr int ProducerAvailable = 1239;
}  // namespace TimerInvokeType

// A workshop with its own vehicles. It loads one vehicle at a time and sends it to a cargo hub.
struct Producer : Entity {
    using Build =
        BuildSteps<TimerInvokeType::ProducerAvailable, ProducerStartAvailableEvent, ProducerFinishAvailableEvent>;

    int vehicleCount = 0;
    int equipVehicleCount = 0;  // come with the equipment and go with it
    void Saved(SavedMembers& members) { members(*this, vehicleCount, equipVehicleCount); }

    Link<Unit> unit;
    std::vector<Link<Vehicle>> vehicles;          // all it may load, also those lent to it
    std::vector<Link<Vehicle>> dispatchVehicles;  // back from their dispatch point and ready to be loaded

    // The load in work: `maxCount` steps of `totalTime` seconds each.
    bool isStart = false;
    int maxCount = 0;
    int curCount = 0;
    float curTime = 0;
    float totalTime = 0;
    Link<Vehicle> curVehicle;  // also while it stands loaded because no hub is open
    Link<Item> curItem;
    bool isPerfect = false;
    bool isRush = false;
    int lastSelectedCargoHubConfigId = 0;

    bool isStartDispatch = false;
    Host::CancelToken token;  // of the dispatch loop

    int ConfigId() const { return GetComponent<ConfigIdComponent>()->configId; }
    const DocProducer& DocData() const;
    const Corvane::DocItem& DocItem() const;  // what it makes
    const DocAnim& DocAnimData() const;
};
void Awake(Producer& self, int configId);
void ProducerAvailableTimer(Producer& self);

// What the player and the features do with a producer. Whoever gets false back has changed and paid nothing.
namespace ProducerSystem {

using namespace BuildSystem;

void Complete(Producer& self);
void OnDeserialize(Producer& self);

Ref<Unit> LoadUnit(Producer& self);
void InitVehicle(Producer& self);

Ref<World> GetWorld(const Producer& self);
Ref<ProductionLineComponent> GetLines(const Producer& self);  // of its world
Ref<ProductionLine> GetProductionLine(const Producer& self);

// Levels and stars
struct LevelUpResult {
    bool isLevelUp = false;
    bool isStar = false;
};
int GetLevel(const Producer& self);
int GetMaxLevel(const Producer& self);
int GetAddMaxLevel(const Producer& self);    // by each reset
int GetFinalMaxLevel(const Producer& self);  // after all resets
int GetStar(const Producer& self);
bool IsMax(const Producer& self);
CurrencyInfo GetLevelUpCost(const Producer& self);
bool CanLevelUp(const Producer& self);
LevelUpResult LevelUp(Producer& self);
LevelUpResult AdLevelUp(Producer& self);

// Resets
int GetReset(const Producer& self);
CurrencyInfo GetResetCost(const Producer& self);
double GetResetMulValue(const Producer& self, int reset);
bool CanReset(const Producer& self);
bool CanGemReset(const Producer& self);
bool Reset(Producer& self);    // for gems: back to level 1
void DoReset(Producer& self);  // for an ad: goes on above the old cap

// Vehicles
bool IsVehicleMax(const Producer& self);
CurrencyInfo GetAddVehicleCost(const Producer& self);
bool CanMoneyAddVehicle(const Producer& self);
bool MoneyAddVehicle(Producer& self);
bool AdAddVehicle(Producer& self);
int GetCurrentVehicleCount(const Producer& self);
void SetEquipVehicleCount(Producer& self);  // to what the equipment gives now
void AddEquipVehicle(Producer& self, int count);
void RemoveEquipVehicle(Producer& self, int count);  // they leave after their next delivery
const std::string& GetSkin(const Producer& self);
const std::string& GetCurSkin(const Producer& self);

// Unlocking, building and starting
CurrencyInfo GetUnlockCost(const Producer& self);
bool CanUnlock(const Producer& self);
bool Unlock(Producer& self, ProducerComponent& producers);
bool DoUnlock(Producer& self, ProducerComponent& producers);     // free
bool GuideUnlock(Producer& self, ProducerComponent& producers);  // free and built at once
void ManualAvailable(Producer& self);                            // the player starts it

Ref<Producer> GetPreProducer(const Producer& self);
Ref<Producer> GetNextProducer(const Producer& self);
bool IsPreManualAvailable(const Producer& self);
bool IsPreReachLevel(const Producer& self);
bool IsPreAllManual(const Producer& self);  // of the line before; its own is open

// Speed roads. One without roads passes on the answer of the roads before it.
bool IsAllSpeedRoadUnlock(const Producer& self);
bool IsPreSpeedRoadAllUnlock(const Producer& self);

// Rewards that are taken without an ad, see WorldComponentSystem
void AddRemoveAdCount(const Producer& self);
bool HasTimer(const Producer& self);

}  // namespace ProducerSystem

void VehicleSpeedUpChangeEventViewRefresh(EntityScene& scene, const VehicleSpeedUpChangeEvent& event);

}  // namespace Corvane
