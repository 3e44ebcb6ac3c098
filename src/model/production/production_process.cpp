/*
 * Runs the loading cycle of a producer. StartProduction launches the dispatch loop and
 * ProductionLoop, which claims an empty vehicle, creates its item and waits for the view before
 * setting isStart. From then on Update adds up time, and after maxCount steps the item is put on
 * the vehicle, which StartTransportProduction sends to a hub before the next load begins. When the
 * vehicle has finished its trip, the handler at the end frees it and restarts the producer.
 * curVehicle marks a claimed load and isStart a running timer; together they keep two loads from
 * overlapping.
 */
#include "model/production/production_process.h"

#include <algorithm>

#include "config/enums/equipment.h"
#include "config/enums/research.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/formulas.h"
#include "model/kit/level.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/perfect.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/item.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

namespace ProducerProductionProcessSystem {

namespace {

// A link can be set while its entity is already disposed, so both are tested.
template <class T>
bool IsLive(const Link<T>& entity) {
    return entity && !entity->IsDisposed();
}

// Has to run before either list is walked and its vehicles dereferenced.
void DropLostVehicles(Producer& self) {
    auto isLost = [](const Link<Vehicle>& vehicle) { return !IsLive(vehicle); };
    std::erase_if(self.vehicles, isLost);
    std::erase_if(self.dispatchVehicles, isLost);
}

// Clearing curVehicle and isStart is what lets TakeVehicle accept a new load. Neither the vehicle
// nor the item is disposed here; that is up to the caller.
void ForgetLoad(Producer& self) {
    self.curVehicle = nullptr;
    self.curItem = nullptr;
    self.isStart = false;
    self.totalTime = 0;
    self.curCount = 0;
    self.curTime = 0;
    self.isPerfect = false;
    self.isRush = false;
}

// The vehicle is empty and can be given a new dispatch point.
void EndTrip(Vehicle& vehicle) {
    // SendToFreePoints skips vehicles with an id above 0, so -1 makes this one eligible again.
    vehicle.dispatchPointId = -1;
    Seams().disposeVehicleView(vehicle);
}

void SetTartgetCargoHub(Producer& self, const World& world) {
    int hubId = CargoHubComponentSystem::GetNextManualAvailableConfigId(*CargoHubHelper::GetComponent(world),
                                                                        self.lastSelectedCargoHubConfigId);
    // With no hub available the last choice stays, so a load can still be prepared.
    if (hubId > 0) self.lastSelectedCargoHubConfigId = hubId;
}

Ref<Item> GenItem(Producer& self) {
    auto item = self.curVehicle->AddChild<Item>(self.DocItem().Id);
    // Set before the price is computed, so that ProductionLoop can find and dispose the item if
    // that throws.
    self.curItem = item;
    item->price = Formulas::GetProducerIncome(self);
    return item;
}

bool RandomPerfect(Producer& self) {
    self.isPerfect = ProducerSystem::GetLevel(self) >= self.DocData().PerfectFeatureLevel &&
                     RandomGenerator::RandFloat01() < GetPerfectProbability(self);
    return self.isPerfect;
}

bool RandomRush(Producer& self, const World& world) {
    // Reads isPerfect and the selected hub, so it must run after RandomPerfect and
    // SetTartgetCargoHub. A perfect load is never a rush load.
    self.isRush = !self.isPerfect && ProducerSystem::GetLevel(self) >= self.DocData().RushFeatureLevel &&
                  CargoHubHelper::CanAddRushItem(world, self.lastSelectedCargoHubConfigId) &&
                  RandomGenerator::RandFloat01() < GetRushProbability(self);
    return self.isRush;
}

void AddItem(Producer& self) {
    Ref<World> world = ProducerSystem::GetWorld(self);
    // The hub comes first, because the rush test below asks whether this very hub can take another
    // rush item.
    SetTartgetCargoHub(self, *world);
    Ref<Item> item = GenItem(self);
    ItemSystem::SetPerfect(*item, RandomPerfect(self));
    if (RandomRush(self, *world)) CargoHubHelper::AddRushItem(*world, self.lastSelectedCargoHubConfigId, item);
    item->isRush = self.isRush;
}

// Takes the vehicle out of those that wait to be loaded. None: no load can begin.
Ref<Vehicle> TakeVehicle(Producer& self) {
    // curVehicle covers the time between the claim and isStart, while the view is still loading;
    // without it a second call could claim another vehicle.
    if (self.IsDisposed() || self.isStart || self.curVehicle) return nullptr;
    Ref<Vehicle> vehicle = GetEmptyVehicle(self);
    if (vehicle) std::erase(self.dispatchVehicles, vehicle);
    return vehicle;
}

// Called for each step, so the chance of a short step is drawn anew each time. Time beyond the end
// of the previous step is not carried over.
void InitTime(Producer& self) {
    self.curTime = 0;
    self.totalTime = GetOnceTime(self);
}

// curVehicle stays set, because StartTransportProduction still needs it. The item must be on the
// vehicle before the event, which passes vehicle->item on.
void FinishOnce(Producer& self) {
    Ref<Vehicle> vehicle = self.curVehicle;
    VehicleSystem::AddItem(*vehicle, self.curItem);
    Seams().leaveProducerQueue(self, *vehicle);
    self.curItem = nullptr;
    self.isPerfect = false;
    self.isRush = false;
    Publish(self, ProducerProductionOnceEvent{self, vehicle->item});
}

void ProcessOnce(Producer& self) {
    InitTime(self);
    self.curCount++;
    // With a maxCount of 3 the first two steps return here and the third completes the load.
    if (self.curCount < self.maxCount) return;
    FinishOnce(self);
    // Must be cleared before the call below, which may start the next load. If no hub is open, it
    // also keeps Update from taking the finished load, whose curItem is now null, for an invalid
    // one and dropping it.
    self.isStart = false;
    StartTransportProduction(self);
}

// The point is taken from now on, though the vehicle stands there only when its view has loaded.
Host::Task<> SendToPoint(Ref<Producer> self, Ref<Vehicle> vehicle, Ref<DispatchPoint> point) {
    // Done before the wait, so the point is already marked when the next vehicle looks for one.
    point->isEmpty = false;
    vehicle->dispatchPointId = point->configId;
    Host::Task<> view = PublishAsync(*self, VehicleAddViewEvent{self, vehicle});
    co_await view;
    // The vehicle may have been disposed during the wait, or no view may have come. The point is
    // then given back for a later pass.
    if (!vehicle->IsDisposed() && Seams().hasVehicleView(*vehicle)) co_return;
    point->isEmpty = true;
    vehicle->dispatchPointId = -1;
}

void SendToFreePoints(Producer& self) {
    DropLostVehicles(self);
    Ref<World> world = ProducerSystem::GetWorld(self);
    // Walks a copy, so that a change to the list during a send cannot disturb the loop.
    for (const Link<Vehicle>& vehicle : std::vector(self.vehicles)) {
        if (vehicle->dispatchPointId > 0) continue;
        auto point = DispatchHelper::GetEmptyPoint(*world, self.DocData().DispatchId);
        // All vehicles of a producer share one station, so if this one finds no point the rest
        // would not either.
        if (!point) return;
        SendToPoint(self, vehicle, point).Forget();
    }
}

}  // namespace

void Update(Producer& self) {
    // The order counts: recovery is tried only while isStart is set, and when it happens this tick
    // ends, as a new load has just been requested.
    if (!self.isStart || TryRecoverInvalidProductionTarget(self) || self.totalTime <= 0) return;
    if (WorldHelper::IsWorldPaused(*self.DomainScene())) return;
    self.curTime += TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    // At most one step is completed per call, however long the frame was.
    if (self.curTime >= self.totalTime) ProcessOnce(self);
}

// Repeated calls do no harm: StartDispatch returns if its loop runs, and ProductionLoop returns if
// TakeVehicle gives nothing.
void StartProduction(Producer& self) {
    if (!FeatureGroup::IsManualAvailable(self)) return;
    StartDispatch(self).Forget();
    ProductionLoop(self).Forget();
}

void RestartProduction(Producer& self) {
    StopProduction(self);
    StartProduction(self);
}

// Only the step count is reset. isStart and curVehicle stay, so Update goes on with a load under
// way.
void StopProduction(Producer& self) {
    self.curCount = 0;
}

Host::Task<> ProductionLoop(Ref<Producer> self) {
    Ref<Vehicle> vehicle = TakeVehicle(*self);
    if (!vehicle) co_return;
    // Claimed before the first wait, so that calls arriving meanwhile are refused by TakeVehicle.
    self->curVehicle = vehicle;
    try {
        AddItem(*self);
    } catch (...) {
        // A half-made item is removed and the claim released, otherwise curVehicle would block
        // every later load.
        if (self->curItem) self->curItem->Dispose();
        ForgetLoad(*self);
        throw;
    }
    Host::Task<> view = PublishAsync(*self, VehicleAddViewEvent{self, vehicle});
    co_await view;
    // The producer may have been disposed while the view was loading.
    if (self->IsDisposed()) co_return;
    InitTime(*self);
    // Set last, so Update never counts time for a load whose view is still awaited.
    self->isStart = true;
    Publish(*self, ProducerStartProcessEvent{self});
}

void StartTransportProduction(Producer& self) {
    // Returns with curVehicle untouched; the hub event handler below calls again when a hub opens.
    if (!CargoHubHelper::HasManualCargoHub(*ProducerSystem::GetWorld(self))) return;
    // The vehicle has an item only after FinishOnce, so one that is still being loaded is not sent
    // off.
    if (!self.curVehicle || !self.curVehicle->item) return;
    Ref<Vehicle> vehicle = self.curVehicle;
    self.curVehicle = nullptr;
    // It may have been listed again while it was loaded, and would be taken for one that has come back.
    std::erase(self.dispatchVehicles, vehicle);
    Publish(self, VehicleStartTransportationEvent{self, vehicle, self.lastSelectedCargoHubConfigId});
    if (!vehicle->isBusy) {  // it has no view or no way to drive: the load is lost, the vehicle is not
        VehicleSystem::ClearItem(*vehicle);
        EndTrip(*vehicle);
    }
    self.curCount = 0;
    StartProduction(self);
}

// Starts over if the vehicle or the item of the running load is gone. Meant for a running load
// only, since a finished one that waits for a hub has no curItem.
bool TryRecoverInvalidProductionTarget(Producer& self) {
    if (IsLive(self.curVehicle) && IsLive(self.curItem)) return false;
    DropLostVehicles(self);
    ForgetLoad(self);
    StartProduction(self);
    return true;
}

Host::Task<> StartDispatch(Ref<Producer> self) {
    if (self->IsDisposed() || self->isStartDispatch || !self->DocData().NeedDispatch) co_return;
    // Lets only one dispatch loop run per producer.
    self->isStartDispatch = true;
    self->token.Cancel();
    // The loop keeps its own copy of the token, so it still sees its cancellation if self.token is
    // replaced.
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    // Waits on the timer of the time scale component, so the pace of dispatch follows game time.
    Ref<ScaleTimerComponent> gameTime = TimeScaleComponent::Instance->scaleTimerComponent;
    while (!self->IsDisposed() && !token.IsCancelled()) {
        SendToFreePoints(*self);
        co_await ScaleTimerComponentSystem::WaitAsync(*gameTime, 500, token);
    }
}

void SetMaxLevel(Producer& self) {
    const DocProducer& row = self.DocData();
    self.GetComponent<WrapLevelComponent>()->maxLevel =
        row.MaxLevel + ProducerSystem::GetReset(self) * Config().TbProducerConfig->ResetAddMaxLevel;
    self.maxCount = ProductionFormulas::GetProductMaxCount(self);
}

Ref<Vehicle> AddVehicle(Producer& self) {
    auto vehicle = self.AddChild<Vehicle>(self.DocData().VehicleId);
    // The transport handler finds the producer by this id when the vehicle comes back.
    vehicle->producerId = self.ConfigId();
    self.vehicles.push_back(vehicle);
    return vehicle;
}

// Unlike AddVehicle, this neither makes the vehicle a child nor sets its producerId.
void HelpStartProduction(Producer& self, Vehicle& helper) {
    self.vehicles.push_back(helper);
    StartProduction(self);
}

void LoseVehicle(Producer& self, Vehicle& vehicle) {
    // Read before Dispose, while curVehicle can still be compared. Only the vehicle being loaded
    // takes the load with it.
    bool isLoading = self.curVehicle.Get() == &vehicle;
    if (isLoading) Seams().leaveProducerQueue(self, vehicle);
    Seams().disposeVehicleView(vehicle);
    vehicle.Dispose();
    DropLostVehicles(self);
    if (!isLoading) return;
    ForgetLoad(self);
    StartProduction(self);
}

Ref<Vehicle> GetEmptyVehicle(Producer& self) {
    DropLostVehicles(self);
    // With dispatch, a vehicle in the general list does not count until it is listed in
    // dispatchVehicles.
    const auto& ready = self.DocData().NeedDispatch ? self.dispatchVehicles : self.vehicles;
    auto found = std::ranges::find_if(ready, [](const auto& vehicle) { return !VehicleSystem::IsBusy(*vehicle); });
    return found == ready.end() ? Ref<Vehicle>() : Ref<Vehicle>(*found);
}

// Cannot drop lost vehicles from a const producer, so it skips them while counting.
// GetTotalVehicleCount counts every link in the list.
int GetEmptyVehicleCount(const Producer& self) {
    return static_cast<int>(std::ranges::count_if(
        self.vehicles, [](const auto& vehicle) { return IsLive(vehicle) && !VehicleSystem::IsBusy(*vehicle); }));
}

int GetTotalVehicleCount(const Producer& self) {
    return static_cast<int>(self.vehicles.size());
}

float GetPerfectProbability(const Producer& self) {
    return PerfectComponentSystem::GetPerfectProbability(*self.GetComponent<PerfectComponent>()) +
           Seams().researchSum(*ProducerSystem::GetWorld(self), ResearchItemType::PerfectGoodsProbability, 0);
}

// The three shares are simply added: 0.05, 0.1 and 0.05 give 0.2.
float GetRushProbability(const Producer& self) {
    return Config().TbProducerConfig->RushProbability +
           Seams().researchSum(*ProducerSystem::GetWorld(self), ResearchItemType::RushOrderProbability, 0) +
           Seams().ceoStat(BonusType::RushOrderProbability);
}

float GetAnimTimeScale(const Producer& self) {
    return ProductionFormulas::GetProductionAnimTimeScale(self);
}

float GetOnceTime(const Producer& self) {
    // A maxCount of 4 at speed 2 gives 2 for one step; a lucky draw with a CompleteSpeedMul of 10
    // makes it 0.2.
    float time = static_cast<float>(self.maxCount) / ProductionFormulas::GetProductionSpeed(self);
    bool isInstant = RandomGenerator::RandFloat01() < Seams().ceoStat(BonusType::InstantCompletionProbability);
    return isInstant ? time / Config().TbProducerConfig->CompleteSpeedMul : time;
}

}  // namespace ProducerProductionProcessSystem

void FinishOnceTransportEventRestartProduction(EntityScene& scene, const FinishOnceTransportEvent& event) {
    using namespace ProducerProductionProcessSystem;
    const Ref<Vehicle>& vehicle = event.data;
    Ref<Producer> producer = ProducerHelper::GetProducerById(scene, vehicle->producerId);
    // The producer may no longer be found; the vehicle is still released below.
    if (producer) {
        // The vehicle has left its point and must be sent to a new one before it can be loaded
        // again.
        std::erase(producer->dispatchVehicles, vehicle);
        if (vehicle->isHelper || vehicle->needDispose) std::erase(producer->vehicles, vehicle);
    }
    // Cleared only after the lookup above, which needs the id.
    if (vehicle->isHelper) vehicle->producerId = -1;
    EndTrip(*vehicle);
    if (vehicle->needDispose) vehicle->Dispose();
    // Comes last, so that the restart finds the vehicle lists and the dispatch point already up to
    // date.
    if (producer) RestartProduction(*producer);
}

// Wakes only the lines of the current world, where loaded vehicles may be waiting for a hub.
void CargoHubManualAvailableEventProducerStart(EntityScene& scene, const CargoHubManualAvailableEvent&) {
    if (auto lines = ProducerHelper::GetComponent(scene)) {
        ProductionLineComponentSystem::StartTransportProduction(*lines);
    }
}

}  // namespace Corvane
