#pragma once

#include <optional>
#include <vector>

#include "framework/entity/entity.h"
#include "host/scene/math.h"

namespace Corvane {

struct Vehicle;
struct VehicleView;

// Vehicles wait in a queue at producers and at hubs, whose views are derived from this. Front first; those that drive
// up to it are listed from the moment they come near its end.
struct WaitingQueue : Entity {
    std::vector<Link<Vehicle>> waitingVehicleList;
    std::vector<Link<VehicleView>> onTheWay;  // to the end of the queue; some may have arrived or gone since
};

// The systems of both queues take these in.
namespace WaitingQueueSystem {

float EarlyJoinQueueDistance();

std::optional<int> TryGetWaitingIndex(const WaitingQueue& self, const Vehicle& vehicle);

// At the index, or at the end if there is no such place. False if it was listed already.
bool InsertVehicle(WaitingQueue& self, Vehicle& vehicle, int index);
bool RemoveVehicle(WaitingQueue& self, const Vehicle& vehicle);  // false if it was not listed

// The first that stands at the end of its path; none if all are still driving.
Ref<Vehicle> GetArriveVehicle(const WaitingQueue& self);

// Whether someone ahead of place `index` is so near that a vehicle there has to hold.
bool IsTooCloseToEarlierWaitingVehicles(const WaitingQueue& self, int index, const Host::Vec3& position);

// The place behind the nearest queued vehicle, for one that comes near enough; none otherwise.
std::optional<int> TryGetEarlyJoinWaitingQueueIndex(const WaitingQueue& self, const Vehicle& vehicle,
                                                    const Host::Vec3& position);

}  // namespace WaitingQueueSystem

}  // namespace Corvane
