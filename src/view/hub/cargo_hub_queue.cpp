/*
 * Takes vehicles from a hub's waiting list to its unload points and sells their load there. A
 * vehicle that joins the list triggers StartVehicleQueue, which parks arrived vehicles at empty
 * points and then starts the unloading. A sale at a point calls StartVehicleQueue again, so the
 * freed point can go to the next in line. A point counts as taken from AddVehicle until the
 * Unloading guard in StartUnload goes out of scope.
 */
#include <algorithm>

#include "model/logistics/cargo_hub.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {

namespace {

// Frees the point again, however the unloading ends.
struct Unloading {
    Ref<UnloadPointView> view;
    Ref<UnloadPoint> point;

    explicit Unloading(UnloadPointView& self) : view(self), point(self.data) { view->isStartUnload = true; }
    // Runs whenever the block in StartUnload is left, also by an exception, so a failed unloading
    // can't keep the point taken.
    ~Unloading() {
        view->isStartUnload = false;
        view->vehicleView = nullptr;
        point->isEmpty = true;
    }
};

// A rush good leaves its vehicle here, so the end of the trip doesn't take it along.
void TakeRushItem(CargoHub& hub, const Vehicle& vehicle) {
    Item* item = vehicle.item.Get();
    // Goods are compared by address, so one that already lies in rushItems isn't added a second
    // time.
    if (!item || !item->isRush || std::ranges::count(hub.rushItems, item, &Link<Item>::Get)) return;
    CargoHubSystem::AddRushItem(hub, *item);
}

}  // namespace

namespace UnloadPointViewSystem {

void AddVehicle(UnloadPointView& self, Vehicle& vehicle) {
    auto view = vehicle.GetComponent<VehicleView>();
    self.data->isEmpty = false;
    self.vehicleView = view;
    VehicleViewSystem::SetParent(*view, self.templateObjTransform);
    view->target = view->path = {};
    view->isStart = false;
}

Host::Task<> StartUnload(Ref<UnloadPointView> self, float seconds) {
    if (!self->data->isUnlock || self->isStartUnload || !self->vehicleView) co_return;
    Ref<VehicleView> vehicleView = self->vehicleView;
    Ref<CargoHub> hub = self->data->GetParent<CargoHub>();
    bool isSold = false;
    {
        // The block ends before StartVehicleQueue is called below, because the guard must have
        // emptied the point before the queue looks for a free one.
        Unloading unloading(*self);
        TakeRushItem(*hub, *vehicleView->data);
        isSold = co_await VehicleViewSystem::StartUnload(vehicleView,
                                                         VehicleSystem::GetUnloadTime(*vehicleView->data, seconds));
    }
    if (isSold) CargoHubViewQueueSyetem::StartVehicleQueue(*hub->GetComponent<CargoHubView>());
}

}  // namespace UnloadPointViewSystem

namespace CargoHubViewQueueSyetem {

namespace {

void ParkArrivedVehicles(CargoHubView& self) {
    while (auto point = CargoHubSystem::GetEmptyUnloadPoint(*self.data)) {
        auto vehicle = GetArriveVehicle(self);
        auto view = point->GetComponent<UnloadPointView>();
        if (!vehicle || !view) return;
        RemoveVehicle(self, *vehicle);
        UnloadPointViewSystem::AddVehicle(*view, *vehicle);
    }
}

// Needs no check of its own: StartUnload returns at once for a locked point, a busy one or one
// without a vehicle.
void StartUnloading(CargoHubView& self) {
    float seconds = CargoHubSystem::GetUnloadTime(*self.data);
    for (auto& point : self.data->unloadPointDict.All()) {
        if (auto view = point->GetComponent<UnloadPointView>()) {
            UnloadPointViewSystem::StartUnload(view, seconds).Forget();
        }
    }
}

}  // namespace

void EnqueueForUnload(CargoHubView& self, Vehicle& vehicle) {
    AddVehicleToWaitingQueue(self, vehicle, -1);
}

void AddVehicleToWaitingQueue(CargoHubView& self, Vehicle& vehicle, int index) {
    if (!InsertVehicle(self, vehicle, index)) return;
    StartVehicleQueue(self);
}

void StartVehicleQueue(CargoHubView& self) {
    // Drops a call that comes while a pass is still running, so two passes can't hand out points
    // at the same time.
    if (self.isScheduling) return;
    self.isScheduling = true;
    LogPrinter::Guarded("the queue of a hub", [&] {
        ParkArrivedVehicles(self);
        StartUnloading(self);
    });
    self.isScheduling = false;
    CargoHubViewSystem::Refresh(self);
}

void ClearWaitingQueue(CargoHubView& self) {
    // The list is emptied before the first sale, so the loop walks a copy of its own and changes
    // to the list meanwhile can't disturb it.
    for (const auto& waiting : std::exchange(self.waitingVehicleList, {})) {
        if (!waiting || waiting->IsDisposed()) continue;
        Ref<Vehicle> vehicle = waiting;
        // Selling sends it on its next trip, which has a view of its own.
        auto view = vehicle->GetComponent<VehicleView>();
        VehicleSystem::StopRush(*vehicle);
        if (vehicle->item) CargoHubSystem::AddMoney(*self.data, VehicleSystem::GetCurrency(*vehicle).doubleValue);
        TakeRushItem(*self.data, *vehicle);
        VehicleSystem::FinishTransport(*vehicle);
        if (view) view->Dispose();
    }
}

}  // namespace CargoHubViewQueueSyetem

}  // namespace Corvane
