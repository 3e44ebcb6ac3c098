/*
 * Plays the part of the road in tests by handling the events that production code raises. A view
 * event marks a vehicle as shown and, for a dispatch producer, holds it at its point before
 * queueing it; a transport event records a trip, waits, pays the hub and ends the transport, which
 * leads back to the next load. The state is global, so `Open` has to run before a test to clear
 * what the last one left.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "config/rows/producer.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer.h"
#include "model/production/production_process.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

// Stands for the views of vehicles, which decide where a vehicle is: every drive takes the same time, and nobody waits
// for a place to unload.
namespace Corvane::Road {

inline int driveTime = 2000;  // ms, from the producer to the hub
inline std::vector<Link<Vehicle>> shown;

struct Trip {
    int producerId, hubId;
    friend bool operator==(const Trip&, const Trip&) = default;
};
inline std::vector<Trip> trips;  // all that set out

inline bool IsShown(const Vehicle& vehicle) {
    return std::find(shown.begin(), shown.end(), vehicle) != shown.end();
}

inline Host::Task<> Wait(double milliseconds) {
    return ScaleTimerComponentSystem::WaitAsync(*TimeScaleComponent::Instance->scaleTimerComponent, milliseconds);
}

inline Host::Task<> WaitAtPoint(Ref<Producer> producer, Ref<Vehicle> vehicle, Ref<DispatchPoint> point) {
    co_await Wait(Config().TbDispatchConfig->DispatchTime * 1000);
    // The point is released before the check below, or a vehicle lost while waiting would block it
    // for good.
    point->isEmpty = true;
    if (vehicle->IsDisposed()) co_return;
    // The vehicle must be in the queue before the loop runs, since the loop looks there for it.
    producer->dispatchVehicles.push_back(vehicle);
    ProducerProductionProcessSystem::ProductionLoop(producer).Forget();
}

inline void Show(EntityScene&, const VehicleAddViewEvent& event) {
    // A repeated event must not list the vehicle twice or start a second wait.
    if (IsShown(*event.vehicle)) return;
    shown.push_back(event.vehicle);
    if (!event.Producer->DocData().NeedDispatch) return;
    auto point =
        DispatchHelper::GetDispatchPoint(*ProducerSystem::GetWorld(*event.Producer), event.vehicle->dispatchPointId);
    WaitAtPoint(event.Producer, event.vehicle, point).Forget();
}

// The event is taken by value because the coroutine outlives the call that raised it.
inline Host::Task<> Drive(Ref<EntityScene> scene, VehicleStartTransportationEvent event) {
    Ref<Vehicle> vehicle = event.Vehicle;
    vehicle->cargoHubId = event.TargetCargoHubConfigId;
    trips.push_back({event.data->ConfigId(), vehicle->cargoHubId});
    if (!IsShown(*vehicle)) co_return;
    vehicle->isBusy = true;
    co_await Wait(driveTime);
    if (vehicle->IsDisposed()) co_return;
    // The price is read from the load and the hub id, so it is booked before the transport is
    // ended.
    CargoHubSystem::AddMoney(*CargoHubHelper::GetCargoHub(scene, vehicle->cargoHubId),
                             VehicleSystem::GetCurrency(*vehicle).doubleValue);
    VehicleSystem::FinishTransport(*vehicle);
}

inline void Open() {
    driveTime = 2000;
    shown.clear();
    trips.clear();
    Seams().hasVehicleView = [](const Vehicle& vehicle) { return IsShown(vehicle); };
    Seams().disposeVehicleView = [](const Vehicle& vehicle) { std::erase(shown, vehicle); };
}

inline void ListEvents(EventTable& events) {
    events.On<VehicleAddViewEvent, Show>();
    events.On<VehicleStartTransportationEvent, Drive>();
    // These two close the circle: a finished trip and a newly opened hub wake producers that stand
    // still.
    events.On<FinishOnceTransportEvent, FinishOnceTransportEventRestartProduction>();
    events.On<CargoHubManualAvailableEvent, CargoHubManualAvailableEventProducerStart>();
}

}  // namespace Corvane::Road
