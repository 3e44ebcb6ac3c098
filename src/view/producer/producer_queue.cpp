/*
 * Puts vehicles into a producer's waiting queue and hands the one that GetArriveVehicle returns to
 * the production loop through dispatchVehicles; taking a vehicle out gives the next one its turn.
 */
#include <algorithm>

#include "model/production/producer.h"
#include "model/production/production_process.h"
#include "model/world/vehicle.h"
#include "view/producer/producer_view.h"

namespace Corvane::ProducerViewProductionQueueSystem {

void Enqueue(ProducerView& self, Vehicle& vehicle) {
    InsertVehicle(self, vehicle, -1);
    StartQueue(self);
}

void AddVehicleToWaitingQueue(ProducerView& self, Vehicle& vehicle, int index) {
    if (InsertVehicle(self, vehicle, index)) ProducerViewSystem::Refresh(self);
}

void StartQueue(ProducerView& self) {
    Ref<Vehicle> vehicle = GetArriveVehicle(self);
    auto& ready = self.data->dispatchVehicles;
    // A vehicle keeps its place while it is loaded, so later calls find it again; without the
    // count it would be pushed twice.
    if (!vehicle || std::count(ready.begin(), ready.end(), vehicle) > 0) return;
    ready.push_back(vehicle);
    ProducerProductionProcessSystem::ProductionLoop(self.data).Forget();
}

void RemoveQueue(ProducerView& self, Vehicle& vehicle) {
    if (RemoveVehicle(self, vehicle)) StartQueue(self);
}

}  // namespace Corvane::ProducerViewProductionQueueSystem
