/*
 * Runs the hubs of a world from activation and unlocking to the money they collect.
 * CargoHubComponent holds the hubs, each hub holds its unload points, and activation by a producer
 * is passed down that way. Complete builds the parts that are not saved from the config tables,
 * both for a new hub and after loading. Sales pile up in saleMoney until ClearMoney moves them to
 * the wallet. Rush goods are tracked in two lists, one for the limit and one for those that wait
 * at the hub. The helpers at the end find hubs from a world or a scene.
 */
#include "model/logistics/cargo_hub.h"

#include <cmath>

#include "config/enums/equipment.h"
#include "config/enums/flying_object.h"
#include "config/enums/offer.h"
#include "config/enums/quest.h"
#include "config/enums/research.h"
#include "config/rows/app.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "model/logistics/cargo_hub_guide.h"
#include "model/seams.h"
#include "model/world/item.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(UnloadPoint& self, int configId) {
    self.configId = configId;
    // The row decides only the starting state; the flag is saved, so later unlocks outlast it.
    self.isUnlock = self.DocData().UnlcokType == UnlcokType::Free;
    self.AddComponent<WrapFeatureComponent>(Config().TbCargoHubConfig->UnloadPointUnlockAdFeatureId);
}

const DocUnloadPoint& UnloadPoint::DocData() const {
    return Config().TbUnloadPoint.Get(configId);
}

void Awake(CargoHub& self, int configId) {
    self.configId = configId;
    CargoHubSystem::Complete(self);
}

const DocCargoHub& CargoHub::DocData() const {
    return Config().TbCargoHub.Get(configId);
}

const DocAnim& CargoHub::DocAnimData() const {
    return Config().TbAnim.Get(DocData().AnimId);
}

void CargoHubAvailableTimer(CargoHub& self) {
    // The build finishes only on the call where RunAvailable returns true.
    if (CargoHubSystem::RunAvailable(self)) CargoHubSystem::FinishAvailable(self);
}

void CargoHubReappearTimer(CargoHub& self) {
    CargoHubSystem::FinishReappear(self);
}

namespace CargoHubSystem {

void Complete(CargoHub& self) {
    // AddGates keeps gates that already exist, so a loaded hub does not lose its progress. The
    // timer is always added anew, because the hub saves only its configId.
    AddGates(self);
    self.reappearTimer = self.AddChild<WrapRepeatedTimer>();
    // The whole table is handed over here, while a dispatch station passes just its own chain of
    // points.
    CompleteRows(self, self.unloadPointDict, Config().TbUnloadPoint.DataList());
}

void OnDeserialize(CargoHub& self) {
    // The gates, points and timer must be in place before an interrupted build goes on.
    Complete(self);
    ContinueAvailable(self);
}

Ref<World> GetWorld(const CargoHub& self) {
    return CargoHubComponentSystem::GetWorld(*self.GetParent<CargoHubComponent>());
}

void Activate(CargoHub& self, int producerId, int producerLevel) {
    FeatureSystem::Activate(self, producerId, producerLevel);
    // The points are told whatever the hub's own gate answered, since each has a feature gate of
    // its own.
    for (auto& point : self.unloadPointDict.All()) {
        CargoHubUnloadPointSystem::Activate(*point, producerId, producerLevel);
    }
}

bool DoUnlock(CargoHub& self) {
    // The flag is the guard: a second call returns here and neither starts another build nor
    // publishes again.
    if (!WrapUnlockComponentSystem::Unlock(*self.GetComponent<WrapUnlockComponent>())) return false;
    StartAvailable(self);
    Seams().checkGuide(GuideType::UnlockCargoHub);
    Publish(self, CargoHubUnlockEvent{self});
    return true;
}

void ManualAvailable(CargoHub& self) {
    if (!ManualAvailableComponentSystem::ManualAvailable(*self.GetComponent<ManualAvailableComponent>())) return;
    // The guide is ended and the camera freed before the listeners hear of the event.
    CargoHubHelper::CheckGameState(self);
    Publish(self, CargoHubManualAvailableEvent{self});
}

Ref<UnloadPoint> GetEmptyUnloadPoint(const CargoHub& self) {
    return StationPointSystem::FirstEmpty(self.unloadPointDict);
}

Ref<UnloadPoint> GetUnloadPoint(const CargoHub& self, int configId) {
    return self.unloadPointDict.Get(configId);
}

bool IsUnloadPointMax(const CargoHub& self) {
    return StationPointSystem::AreAllUnlocked(self.unloadPointDict);
}

float GetUnloadTime(const CargoHub& self) {
    // A boosted time replaces the whole formula, so none of the bonuses below count then.
    if (auto boostedTime = Seams().sideBarBoost(ESideBarAdType::UnloadSpeed)) return *boostedTime;
    Ref<World> world = GetWorld(self);
    // The 1 is the speed without bonuses. With 0.5 from research and 0.25 from each of the other
    // two, speed is 2 and an UnloadingTime of 10 becomes 5.
    float speed = Seams().researchSum(*world, ResearchItemType::CargoHubUnloadSpeed, self.configId) + 1;
    speed += Seams().flyingObjectValue(*world, EFlyingObjectType::PortSpeedIncreased);
    speed += Seams().ceoStat(BonusType::SpeedOfAllPorts);
    return Config().TbCargoHubConfig->UnloadingTime / speed;
}

float GetLeaveCount(const CargoHub&) {
    return static_cast<float>(Config().TbCargoHubConfig->CargHubVehicleLeaveCount);
}

void AddMoney(CargoHub& self, double value) {
    double sum = self.saleMoney + MoneyBonus(self) * value;
    // A sum that is infinite or not a number is dropped and the old balance stays, though the
    // event still goes out. With 100 waiting and a bonus factor of 1.5, a sale of 20 leaves 130.
    if (std::isfinite(sum)) self.saleMoney = sum;
    Publish(self, CargoHubAddSaleMoneyEvent{self});
}

float MoneyBonus(const CargoHub& self) {
    return 1 + Seams().researchSum(*GetWorld(self), ResearchItemType::CargoHubRevenue, 0);
}

double ClearMoney(CargoHub& self) {
    if (self.saleMoney <= 0) return 0;
    // The hub is emptied before the wallet is filled, so a call made in reaction to the credit
    // finds 0 and cannot pay out twice.
    double amount = std::exchange(self.saleMoney, 0);
    NumericHelper::AddCurrency({.type = CurrencyType::Money, .doubleValue = amount});
    Publish(self, CargoHubClearSaleMoneyEvent{self, amount});
    Seams().addQuestProgress(QuestType::Income, amount);
    return amount;
}

void StartReappear(CargoHub& self) {
    // The seconds become milliseconds, 30 giving 30000. Multiplying as 64 bits keeps long pauses
    // from overflowing an int.
    std::int64_t duration = GetCoolDownDuration(self) * std::int64_t{1000};
    WrapRepeatedTimerSystem::Start(*self.reappearTimer, TimerInvokeType::CargoHubClearReappear, duration);
}

void FinishReappear(CargoHub& self) {
    // The timer repeats, so it is stopped here or the pause would end again and again.
    WrapRepeatedTimerSystem::Stop(*self.reappearTimer);
    Publish(self, CargoHubClearReappearFinishEvent{self});
}

bool HasTimer(const CargoHub& self) {
    return WrapRepeatedTimerSystem::HasTimer(*self.reappearTimer);
}

int GetCoolDownDuration(const CargoHub&) {
    return Config().TbCargoHubConfig->ClearWaitVehicleCoolDuration;
}

double GetWaitingMoney(const CargoHub& self) {
    double sum = self.saleMoney;
    // Only goods that wait at the hub count, at their own price and without the revenue bonus.
    // Those found just in tempRushItems are left out.
    for (const auto& item : self.rushItems) sum += ItemSystem::GetPrice(*item);
    return sum;
}

bool CanAddRushItem(CargoHub& self) {
    // A rush good that was late was sold like any other, and a lost load takes its good along.
    std::erase_if(self.tempRushItems, [](const Link<Item>& item) { return !item || item->IsDisposed(); });
    // Dead entries are removed before counting, which is why a mere question changes the hub. With
    // a maximum of 3, two live goods leave room for one more.
    return std::ssize(self.tempRushItems) < Config().TbCargoHubConfig->MaxRushItemCount;
}

void AddTempRushItem(CargoHub& self, const Ref<Item>& item) {
    self.tempRushItems.push_back(item);
}

void AddRushItem(CargoHub& self, const Ref<Item>& item) {
    // The hub becomes the parent of the good. An entry in tempRushItems stays, so the good still
    // counts towards the limit while it waits.
    self.AddChild(item);
    self.rushItems.push_back(item);
    Publish(self, CargoHubRushItemChangedEvent{self});
}

void RemoveRushItem(CargoHub& self, const Ref<Item>& item) {
    // Both lists drop the good before it is disposed, because GetWaitingMoney reads rushItems
    // without checking for disposed ones.
    std::erase(self.rushItems, item);
    std::erase(self.tempRushItems, item);
    item->Dispose();
    Publish(self, CargoHubRushItemChangedEvent{self});
}

}  // namespace CargoHubSystem

void Awake(CargoHubComponent& self, int firstConfigId) {
    // Complete follows the chain from this id, so it has to be set first.
    self.firstChildId = firstConfigId;
    CargoHubComponentSystem::Complete(self);
}

namespace CargoHubComponentSystem {

void Complete(CargoHubComponent& self) {
    CompleteRows(self, self.chidDict, ChainOf(Config().TbCargoHub, self.firstChildId));
}

Ref<World> GetWorld(const CargoHubComponent& self) {
    return self.GetParent<World>();
}

void Activate(CargoHubComponent& self, int producerId, int producerLevel) {
    for (auto& hub : self.chidDict.All()) CargoHubSystem::Activate(*hub, producerId, producerLevel);
}

bool HasManualCargoHub(const CargoHubComponent& self) {
    return HasManual(self);
}

}  // namespace CargoHubComponentSystem

namespace CargoHubHelper {

Ref<CargoHubComponent> GetComponent(const World& world) {
    return world.GetComponent<CargoHubComponent>();
}

Ref<CargoHub> GetFirst(const EntityScene& scene) {
    auto world = WorldComponentSystem::GetFirstChild(*scene.GetComponent<WorldComponent>());
    return CargoHubComponentSystem::GetFirstChild(*GetComponent(*world));
}

Ref<CargoHub> GetCargoHub(const Ref<EntityScene>& scene, int cargoHubId) {
    // A null scene and a scene without worlds both give none. Otherwise the worlds are searched in
    // turn and the first hub with the id is returned.
    auto worlds = scene ? scene->GetComponent<WorldComponent>() : nullptr;
    if (!worlds) return nullptr;
    for (auto& world : worlds->Children<World>()) {
        if (auto hub = GetCargoHub(*world, cargoHubId)) return hub;
    }
    return nullptr;
}

Ref<CargoHub> GetCargoHub(const World& world, int cargoHubId) {
    return CargoHubComponentSystem::GetChild(*GetComponent(world), cargoHubId);
}

bool HasManualCargoHub(const World& world) {
    return CargoHubComponentSystem::HasManualCargoHub(*GetComponent(world));
}

double GetWaitingMoney(const EntityScene& scene) {
    double sum = 0;
    auto worlds = WorldHelper::GetComponent(scene);
    // Without worlds the sum stays 0.
    if (!worlds) return sum;
    for (const auto& world : WorldComponentSystem::AllOf(*worlds)) {
        for (const auto& hub : GetComponent(*world)->chidDict) sum += CargoHubSystem::GetWaitingMoney(*hub);
    }
    return sum;
}

bool CanAddRushItem(const World& world, int cargoHubId) {
    auto hub = GetCargoHub(world, cargoHubId);
    return hub && CargoHubSystem::CanAddRushItem(*hub);
}

void AddRushItem(const World& world, int cargoHubId, const Ref<Item>& item) {
    // The hub must exist here. CanAddRushItem answers false for an unknown id, so ask it first;
    // this call does not check the limit either.
    CargoHubSystem::AddTempRushItem(*GetCargoHub(world, cargoHubId), item);
}

}  // namespace CargoHubHelper

}  // namespace Corvane
