#pragma once

#include <cstdint>

#include "framework/entity/ref.h"

namespace Corvane {

struct Producer;
struct SpeedRoad;
struct Vehicle;

struct FinishOnceTransportEvent {
    Ref<Vehicle> data;
};
struct SpeedRoadUnlockEvent {
    Ref<SpeedRoad> data;
};
struct VehicleAddViewEvent {
    Ref<Corvane::Producer> Producer;
    Ref<Vehicle> vehicle;
};
struct VehiclePassSpeedRoadEvent {
    std::int64_t checkerId = 0;  // instance ids, -1 for an object without an entity
    std::int64_t entityId = 0;
    bool enter = false;  // also reported again and again while staying
};
struct VehicleRushItemAddTimeEvent {
    Ref<Vehicle> data;
};
struct VehicleSetOrderLayerEvent {
    int orderLayer = 0;
    std::int64_t entityId = 0;  // instance id, -1 for an object without an entity
    bool isReset = false;
};
struct VehicleSpeedUpEvent {
    Ref<Vehicle> data;
};
struct VehicleStartRushItemChangeEvent {
    Ref<Vehicle> data;
};
struct VehicleStartTransportationEvent {
    Ref<Producer> data;
    Ref<Corvane::Vehicle> Vehicle;
    int TargetCargoHubConfigId = 0;
};
struct VehicleStopRushItemChangeEvent {
    Ref<Vehicle> data;
};

}  // namespace Corvane
