/*
 * Keeps the order of waiting vehicles and judges by distance who joins or holds. The list is
 * changed only by InsertVehicle and RemoveVehicle; the other functions read it.
 * TryGetEarlyJoinWaitingQueueIndex merely proposes a place, which the caller can pass to
 * InsertVehicle. Positions come from the vehicles' views, so one without a view or node stays
 * listed but is skipped in every distance check.
 */
#include "view/common/waiting_queue.h"

#include <algorithm>
#include <limits>

#include "config/rows/station.h"
#include "config/tables.h"
#include "model/world/vehicle.h"
#include "view/vehicle/vehicle_view.h"

namespace Corvane::WaitingQueueSystem {

namespace {

// None for a vehicle that is nowhere, so that nobody waits for it.
std::optional<float> SquaredDistance(const Link<Vehicle>& vehicle, const Host::Vec3& position) {
    auto view = vehicle ? vehicle->GetComponent<VehicleView>() : nullptr;
    if (!view || !view->templateObjTransform) return {};
    return (position - view->templateObjTransform.WorldPosition()).SquaredLength();
}

float JoinRange() {  // squared
    // Squared like the distances it is compared with, which saves their roots.
    float distance = EarlyJoinQueueDistance();
    return distance * distance;
}

}  // namespace

float EarlyJoinQueueDistance() {
    return Config().TbCargoHubConfig->VehicleQueueDistance;
}

std::optional<int> TryGetWaitingIndex(const WaitingQueue& self, const Vehicle& vehicle) {
    auto found = std::ranges::find(self.waitingVehicleList, &vehicle, &Link<Vehicle>::Get);
    if (found == self.waitingVehicleList.end()) return {};
    return static_cast<int>(found - self.waitingVehicleList.begin());
}

bool InsertVehicle(WaitingQueue& self, Vehicle& vehicle, int index) {
    if (TryGetWaitingIndex(self, vehicle)) return false;
    auto& list = self.waitingVehicleList;
    // In a list of three, 0 to 3 are places, 3 being the end. With -1 or 4 the vehicle goes to the
    // end too.
    bool isPlace = index >= 0 && index <= std::ssize(list);
    list.insert(isPlace ? list.begin() + index : list.end(), vehicle);
    return true;
}

bool RemoveVehicle(WaitingQueue& self, const Vehicle& vehicle) {
    return std::erase(self.waitingVehicleList, vehicle) > 0;
}

Ref<Vehicle> GetArriveVehicle(const WaitingQueue& self) {
    for (const auto& vehicle : self.waitingVehicleList) {
        auto view = vehicle ? vehicle->GetComponent<VehicleView>() : nullptr;
        if (view && view->isArrived) return vehicle;
    }
    return nullptr;
}

bool IsTooCloseToEarlierWaitingVehicles(const WaitingQueue& self, int index, const Host::Vec3& position) {
    // The index may exceed the list, for a vehicle not yet in it. For place 0 or below nobody is
    // ahead, and the answer is false.
    for (int i = 0; i < std::min<int>(index, std::ssize(self.waitingVehicleList)); ++i) {
        auto distance = SquaredDistance(self.waitingVehicleList[i], position);
        if (distance && *distance <= JoinRange()) return true;
    }
    return false;
}

std::optional<int> TryGetEarlyJoinWaitingQueueIndex(const WaitingQueue& self, const Vehicle& vehicle,
                                                    const Host::Vec3& position) {
    // Who is listed already has a place and gets no second one.
    if (TryGetWaitingIndex(self, vehicle)) return {};
    std::optional<int> behind;
    float nearest = std::numeric_limits<float>::max();
    for (int i = 0; i < std::ssize(self.waitingVehicleList); ++i) {
        auto distance = SquaredDistance(self.waitingVehicleList[i], position);
        // Only a strictly nearer vehicle replaces the one found, so on a tie the one further ahead
        // counts. With a range of 10 and distances of 3, 2 and 12, the second is nearest and the
        // place is 2.
        if (!distance || *distance > JoinRange() || *distance >= nearest) continue;
        nearest = *distance;
        behind = i + 1;
    }
    return behind;
}

}  // namespace Corvane::WaitingQueueSystem
