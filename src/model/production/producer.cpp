/*
 * Carries a producer through its life: unlocking, building, the start by the player, level-ups,
 * resets and the growth of its fleet. Awake sets up a new producer and OnDeserialize a loaded one,
 * both by way of Complete, which adds the components that hold level, resets, stars and unlock
 * state. The actions pay or check first, then change those components, and publish events for the
 * rest of the game. Whatever adds vehicles during play also calls StartProduction, so that new
 * ones are put to work.
 */
#include "model/production/producer.h"

#include <algorithm>
#include <cmath>

#include "config/enums/equipment.h"
#include "config/rows/app.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/tables.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/store_events.h"
#include "model/kit/amount.h"
#include "model/kit/level.h"
#include "model/logistics/unit.h"
#include "model/production/perfect.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/production/speed_road.h"
#include "model/seams.h"
#include "model/world/item.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

using ProducerProductionProcessSystem::StartProduction;

void Awake(Producer& self, int configId) {
    // Comes first because DocData finds the row through this component.
    self.AddComponent<ConfigIdComponent>(configId);
    ChainOwnerSystem::NoteNeighbours(self, self.DocData());
    ProducerSystem::Complete(self);
    self.GetComponent<WrapStarComponent>()->starProgress = 1;
    // Has to be set before InitVehicle, which makes as many vehicles as the counts say.
    self.vehicleCount = Config().TbProducerConfig->InitVehicleCount;
    ProducerSystem::InitVehicle(self);
}

const DocProducer& Producer::DocData() const {
    return Config().TbProducer.Get(ConfigId());
}

const Corvane::DocItem& Producer::DocItem() const {
    // The first item in the list is the one it makes; at throws if the list is empty.
    return Config().TbItem.Get(DocData().ItemIdList.at(0));
}

const DocAnim& Producer::DocAnimData() const {
    return Config().TbAnim.Get(DocData().AnimId);
}

void ProducerAvailableTimer(Producer& self) {
    bool isOver = ProducerSystem::RunAvailable(self);
    // Published before the build is finished, so on the last run listeners still hear of the
    // progress before they hear of the end.
    Publish(self, ProducerAvailableTimerRunEvent{self});
    if (isOver) ProducerSystem::FinishAvailable(self);
}

namespace ProducerSystem {

namespace {

// This getter and the three below rely on Complete having added the components.
Ref<WrapLevelComponent> LevelOf(const Producer& self) {
    return self.GetComponent<WrapLevelComponent>();
}

Ref<WrapResetComponent> ResetOf(const Producer& self) {
    return self.GetComponent<WrapResetComponent>();
}

Ref<WrapStarComponent> StarOf(const Producer& self) {
    return self.GetComponent<WrapStarComponent>();
}

Ref<WrapUnlockComponent> UnlockOf(const Producer& self) {
    return self.GetComponent<WrapUnlockComponent>();
}

void ResetStarInterval(Producer& self) {
    StarOf(self)->interval = Formulas::GetProducerStarInterval(self);
}

LevelUpResult FinishLevelUp(Producer& self) {
    // The level event goes out before the star is counted, so its listeners still see the old star
    // count.
    Publish(self, ProducerLevelUpEvent{self});
    bool isStar = WrapStarComponentSystem::AddStar(*StarOf(self));
    if (isStar) {
        // The new star changes what the next one needs, so the interval is renewed before
        // listeners of the star event can read it.
        ResetStarInterval(self);
        Publish(self, ProducerStarEvent{self});
    }
    return {.isLevelUp = true, .isStar = isStar};
}

void AddOwnVehicle(Producer& self) {
    // Neither the cap nor the price is checked here; the callers have done that. The raised
    // vehicleCount is saved, and InitVehicle makes the vehicle again from it after loading.
    ProducerProductionProcessSystem::AddVehicle(self);
    self.vehicleCount++;
    StartProduction(self);
}

void StartBuilding(Producer& self) {
    StartAvailable(self);
    Publish(self, ProducerUnlockEvent{self});
}

Ref<WorldComponent> WorldsOf(const Producer& self) {
    return WorldHelper::GetComponent(*self.DomainScene());
}

// A save may hold more than the tables allow: theirs have changed, or someone has changed the save.
void KeepWithinTables(Producer& self) {
    const DocProducerConfig& config = *Config().TbProducerConfig;
    self.vehicleCount = std::clamp(self.vehicleCount, 0, config.MaxVehicleCount);
    self.equipVehicleCount = std::clamp(self.equipVehicleCount, 0, config.MaxVehicleCount);
    const DocProducer& row = self.DocData();
    int& reset = ResetOf(self)->reset;
    // A MaxReset of 0 or less sets no upper limit and only lifts negative values to 0. With
    // MaxReset 5 a saved 7 becomes 5; with MaxReset 0 it stays 7, while -2 becomes 0.
    reset = std::clamp(reset, 0, row.MaxReset > 0 ? row.MaxReset : std::max(reset, 0));
    // Uses the corrected reset count, so resets have to be clamped before levels. With MaxLevel
    // 100, 50 more per reset and 2 resets the cap is 200. It is at least 1 because clamp needs a
    // lower bound that is not above the upper one.
    int maxLevel = std::max(1, row.MaxLevel + reset * config.ResetAddMaxLevel);
    int& level = LevelOf(self)->level;
    level = std::clamp(level, 1, maxLevel);
    int& star = StarOf(self)->star;
    star = std::clamp(star, 0, maxLevel);
}

bool IsFirstOfCurrentWorld(const Producer& self) {
    auto world = WorldHelper::GetCurrent(*self.DomainScene());
    // Compares config ids, not entities. Without a current world the answer is false.
    return world && ProducerHelper::GetFirst(*world)->ConfigId() == self.ConfigId();
}

}  // namespace

// Serves new and loaded producers alike: components that came with a save are kept and lacking
// ones are added. The producer must already hang below its production line, because GetLines
// climbs up through the parents.
void Complete(Producer& self) {
    const DocProducer& row = self.DocData();
    self.AddOrGetComponent<WrapLevelComponent>();
    // Written on every run, so that a changed table also reaches loaded producers.
    self.AddOrGetComponent<WrapResetComponent>()->maxReset = row.MaxReset;
    self.AddOrGetComponent<WrapStarComponent>();
    ResetStarInterval(self);
    self.AddOrGetComponent<WrapUnlockComponent>();
    self.AddOrGetComponent<AvailableComponent>(row.AvailableId);
    ProducerProductionProcessSystem::SetMaxLevel(self);
    self.AddOrGetComponent<ManualAvailableComponent>();
    // Lets GetPreProducer and GetNextProducer of other producers find this one by its id.
    ProductionLineComponentSystem::AddToDict(*GetLines(self), self);
    self.AddOrGetComponent<PerfectComponent>();
    self.AddOrGetComponent<SpeedRoadComponent>(row.SpeedRoadId);
    LoadUnit(self);
}

void OnDeserialize(Producer& self) {
    Complete(self);
    // Needs the components from Complete and must come before InitVehicle, or too many vehicles
    // would be made from an excessive count.
    KeepWithinTables(self);
    // Complete has done this already, but the reset count it was based on may just have been
    // clamped.
    ProducerProductionProcessSystem::SetMaxLevel(self);
    ContinueAvailable(self);
    InitVehicle(self);
}

Ref<Unit> LoadUnit(Producer& self) {
    // The link is not saved, so a loaded producer gets a new unit; later calls return the same
    // one.
    if (!self.unit) {
        self.unit = UnitFactory::CreateUnit(*self.DomainScene(), {self.DocData().UnitId, UnitType::Producer});
    }
    return self.unit;
}

void InitVehicle(Producer& self) {
    // Adds vehicles without looking at those that are there, so a second call would double them.
    // The vehicles themselves are not saved, just their counts.
    int count = GetCurrentVehicleCount(self);
    for (int i = 0; i < count; i++) ProducerProductionProcessSystem::AddVehicle(self);
}

Ref<ProductionLine> GetProductionLine(const Producer& self) {
    // The tree is World, ProductionLineComponent, ProductionLine, ProducerComponent, Producer.
    // GetLines and GetWorld climb on from here.
    return self.GetParent()->GetParent<ProductionLine>();
}

Ref<ProductionLineComponent> GetLines(const Producer& self) {
    return GetProductionLine(self)->GetParent<ProductionLineComponent>();
}

Ref<World> GetWorld(const Producer& self) {
    return GetLines(self)->GetParent<World>();
}

int GetLevel(const Producer& self) {
    return LevelOf(self)->level;
}

int GetMaxLevel(const Producer& self) {
    return LevelOf(self)->maxLevel;
}

int GetAddMaxLevel(const Producer&) {
    return Config().TbProducerConfig->ResetAddMaxLevel;
}

int GetFinalMaxLevel(const Producer& self) {
    const DocProducer& row = self.DocData();
    // With MaxLevel 100, 3 resets and 50 levels for each of them this gives 250.
    return row.MaxLevel + row.MaxReset * GetAddMaxLevel(self);
}

int GetStar(const Producer& self) {
    return StarOf(self)->star;
}

bool IsMax(const Producer& self) {
    return WrapLevelComponentSystem::IsMax(*LevelOf(self));
}

CurrencyInfo GetLevelUpCost(const Producer& self) {
    return MoneyPrice(Formulas::GetProducerLevelUpCost(self));
}

bool CanLevelUp(const Producer& self) {
    return LevelHelper::CanLevelUp(*LevelOf(self), GetLevelUpCost(self));
}

LevelUpResult LevelUp(Producer& self) {
    // A refused level-up returns the default result, with both flags false, and publishes nothing.
    return LevelHelper::LevelUp(*LevelOf(self), GetLevelUpCost(self)) ? FinishLevelUp(self) : LevelUpResult();
}

LevelUpResult AdLevelUp(Producer& self) {
    return WrapLevelComponentSystem::LevelUp(*LevelOf(self)) ? FinishLevelUp(self) : LevelUpResult();
}

int GetReset(const Producer& self) {
    return ResetOf(self)->reset;
}

CurrencyInfo GetResetCost(const Producer& self) {
    // The first reset of the producer with config id 1 costs nothing; from its second on it pays
    // by the formula.
    bool isFree = self.ConfigId() == 1 && GetReset(self) == 0;
    return GemPrice(isFree ? 0 : Formulas::GetProducerResetGemCost(self));
}

double GetResetMulValue(const Producer&, int reset) {
    // Grows by a constant factor per reset: with a base of 2, 3 resets give 8 and none give 1.
    return std::pow(Config().TbCommonConfig->UnitResetBottomNumber, reset);
}

bool CanReset(const Producer& self) {
    // Looks at the reset component alone. Whether the gems suffice is answered by CanGemReset.
    return WrapResetComponentSystem::IsRequiredReset(*ResetOf(self));
}

bool CanGemReset(const Producer& self) {
    return NumericHelper::CanCurrencyCost(GetResetCost(self));
}

bool Reset(Producer& self) {
    if (!ResetHelper::Reset(*ResetOf(self), GetResetCost(self))) return false;
    Publish(self, ProducerResetEvent{self});
    return true;
}

void DoReset(Producer& self) {
    if (!CanReset(self)) return;
    WrapResetComponentSystem::DoReset(*ResetOf(self));
    // The level goes up first and SetMaxLevel then renews the cap for the new reset count. Stars
    // start over, so their interval is computed again, and the event comes last, when all values
    // fit together.
    WrapLevelComponentSystem::DoLevelUp(*LevelOf(self));
    ProducerProductionProcessSystem::SetMaxLevel(self);
    WrapStarComponentSystem::Reset(*StarOf(self));
    ResetStarInterval(self);
    Publish(self, ProducerResetEvent{self});
}

bool IsVehicleMax(const Producer& self) {
    // Vehicles from equipment do not count towards this cap, so the whole fleet can be larger than
    // it.
    return self.vehicleCount >= Config().TbProducerConfig->MaxVehicleCount;
}

CurrencyInfo GetAddVehicleCost(const Producer& self) {
    return MoneyPrice(Formulas::GetProducerAddVehicleCost(self));
}

bool CanMoneyAddVehicle(const Producer& self) {
    return NumericHelper::CanCurrencyCost(GetAddVehicleCost(self));
}

bool MoneyAddVehicle(Producer& self) {
    // The cap is tested first: CostCurrency takes the money, which must not happen when no vehicle
    // can be added.
    if (IsVehicleMax(self) || !NumericHelper::CostCurrency(GetAddVehicleCost(self))) return false;
    AddOwnVehicle(self);
    return true;
}

bool AdAddVehicle(Producer& self) {
    if (IsVehicleMax(self)) return false;
    AddOwnVehicle(self);
    return true;
}

int GetCurrentVehicleCount(const Producer& self) {
    return self.vehicleCount + self.equipVehicleCount;
}

void SetEquipVehicleCount(Producer& self) {
    int target = TruncateToInt(Seams().ceoStat(BonusType::VehicleLimitForAllFacilities));
    // Stores the new count and keeps the difference from the old one. Going from 2 to 5 adds 3
    // vehicles, going from 5 to 2 marks 3 for removal, and an equal count does nothing.
    int more = target - std::exchange(self.equipVehicleCount, target);
    if (more > 0) AddEquipVehicle(self, more);
    if (more < 0) RemoveEquipVehicle(self, -more);
}

void AddEquipVehicle(Producer& self, int count) {
    // Leaves equipVehicleCount alone, since SetEquipVehicleCount has already stored it.
    for (int i = 0; i < count; i++) ProducerProductionProcessSystem::AddVehicle(self);
    StartProduction(self);
}

void RemoveEquipVehicle(Producer& self, int count) {
    for (const Link<Vehicle>& vehicle : self.vehicles) {
        if (count == 0) return;
        // Helpers are not its own, and vehicles already marked must not be counted twice. Own and
        // equipment vehicles are not told apart, so any other one may go. For a count of 2 and the
        // list helper, marked, A, B, C, the vehicles A and B are marked.
        if (vehicle->isHelper || vehicle->needDispose) continue;
        vehicle->needDispose = true;
        count--;
    }
}

const std::string& GetSkin(const Producer& self) {
    // The look of the vehicles follows the stars, while GetCurSkin follows the resets.
    return ItemHelper::EntryOrLast(self.DocData().VehicleSkinList, GetStar(self));
}

const std::string& GetCurSkin(const Producer& self) {
    return ItemHelper::EntryOrLast(self.DocItem().SpriteList, GetReset(self));
}

CurrencyInfo GetUnlockCost(const Producer& self) {
    // The first producer of the current world is free, so that a new world can be started without
    // money.
    return MoneyPrice(IsFirstOfCurrentWorld(self) ? 0 : Formulas::GetProducerUnlockCost(self));
}

bool CanUnlock(const Producer& self) {
    return WrapUnlockComponentSystem::CanUnlock(*UnlockOf(self), GetUnlockCost(self));
}

bool Unlock(Producer& self, ProducerComponent& producers) {
    if (!WrapUnlockComponentSystem::Unlock(*UnlockOf(self), producers, GetUnlockCost(self))) return false;
    // Starts the timed build; the producer becomes available when ProducerAvailableTimer finishes
    // it.
    StartBuilding(self);
    return true;
}

bool DoUnlock(Producer& self, ProducerComponent& producers) {
    if (!WrapUnlockComponentSystem::Unlock(*UnlockOf(self), producers)) return false;
    StartBuilding(self);
    return true;
}

bool GuideUnlock(Producer& self, ProducerComponent& producers) {
    if (!WrapUnlockComponentSystem::Unlock(*UnlockOf(self), producers)) return false;
    // Makes it available directly instead of going through StartBuilding, so there is no build
    // time to wait for.
    AvailableComponentSystem::Available(*self.GetComponent<AvailableComponent>());
    Publish(self, ProducerUnlockEvent{self});
    Seams().checkGuide(GuideType::UnlockProducer);
    return true;
}

void ManualAvailable(Producer& self) {
    // If the component refuses, nothing starts and no event goes out.
    if (!ManualAvailableComponentSystem::ManualAvailable(*self.GetComponent<ManualAvailableComponent>())) return;
    StartProduction(self);
    ProductionLineComponentSystem::UpdateLastUnlockChild(*GetLines(self), *GetProductionLine(self));
    Publish(self, ProducerManualAvailableEvent{self});
}

Ref<Producer> GetPreProducer(const Producer& self) {
    return ProductionLineComponentSystem::GetProducer(*GetLines(self), self.DocData().PreId);
}

Ref<Producer> GetNextProducer(const Producer& self) {
    return ProductionLineComponentSystem::GetProducer(*GetLines(self), self.DocData().NextId);
}

bool IsPreManualAvailable(const Producer& self) {
    auto previous = GetPreProducer(self);
    // A producer without a predecessor has nothing to wait for. The same holds in IsPreReachLevel.
    return !previous || IsManualAvailable(*previous);
}

bool IsPreReachLevel(const Producer& self) {
    auto previous = GetPreProducer(self);
    return !previous || GetLevel(*previous) >= self.DocData().NeedPreLevel;
}

bool IsPreAllManual(const Producer& self) {
    auto line = GetProductionLine(self);
    // A line that takes no time to open counts as open; otherwise the player must have started it.
    bool isOpen = !ProductionLineSystem::TakesTime(*line) || ProductionLineSystem::IsManualAvailable(*line);
    return isOpen && ProductionLineSystem::IsPreAllManualAvailable(*line);
}

bool IsAllSpeedRoadUnlock(const Producer& self) {
    return SpeedRoadComponentSystem::IsAllSpeedRoadUnlock(*self.GetComponent<SpeedRoadComponent>());
}

bool IsPreSpeedRoadAllUnlock(const Producer& self) {
    if (!IsManualAvailable(self)) return false;
    auto producers = self.GetParent<ProducerComponent>();
    int previousId = self.DocData().PreId;
    // The first producer of a line has no predecessor there, so the question passes to its
    // ProducerComponent. For the others the predecessor is looked up among the children of the
    // same component.
    if (previousId < 1) return ProducerComponentSystem::IsPreSpeedRoadAllUnlock(*producers);
    return IsAllSpeedRoadUnlock(*ProducerComponentSystem::GetChild(*producers, previousId));
}

void AddRemoveAdCount(const Producer& self) {
    // The count belongs to the scene's WorldComponent, so all producers of the scene share it.
    WorldComponentSystem::AddRemoveAdCount(*WorldsOf(self));
}

bool HasTimer(const Producer& self) {
    return WorldComponentSystem::HasTimer(*WorldsOf(self));
}

}  // namespace ProducerSystem

void VehicleSpeedUpChangeEventViewRefresh(EntityScene& scene, const VehicleSpeedUpChangeEvent&) {
    auto current = WorldHelper::GetCurrent(scene);
    if (!current) return;
    // Goes through all worlds, not just the current one, so that vehicles in a world the player
    // has left are slowed down again. Vehicles that already have the right state are left alone.
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        bool isSpeedUp = Seams().isVehicleSpeedUp() && world == current;  // one may have been left at full speed
        for (auto& producer : ProducerHelper::GetUnlocked(*world)) {
            for (const Link<Vehicle>& vehicle : producer->vehicles) {
                if (vehicle->isSpeedUp != isSpeedUp) VehicleSystem::SetSpeedUp(*vehicle, isSpeedUp);
            }
        }
    }
}

}  // namespace Corvane
