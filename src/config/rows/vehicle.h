/*
 * Plain value structs for vehicles, the settings they share and the bus speed-up, with limits kept
 * in vehicle.cpp.
 */
#pragma once

#include <string>
#include <vector>

#include "config/row.h"

namespace Corvane {

struct DocVehicle : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int UnitId{};
    std::string TemplatePath;
    std::string SpritePath;
    std::string Title;
    std::string Desc;
};

struct DocVehicleConfig : ConfigRow {
    static const RowType& Schema();

    float BaseVehicleCost{};
    float BaseLevelCost{};
    float BaseVehicleCostMul{};
    float Speed{};
    float RotateSpeed{};  // degrees per second
    int InitCount{};
    float SpeedUpMul{};
    int SpeedUpFeatureId{};
    int SpeedUpUnlockDuration{};
    float EmjProbability{};
    std::vector<std::string> EmjList;
    // Read by position: index 0 is the shortest pause and index 1 the longest, so the order of the
    // entries matters.
    std::vector<float> EmjTime;  // shortest, longest pause
    float PointerStartDuration{};
    float PointerEndDuration{};
};

struct DocBusSpeedUp : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int Duration{};
    int Cooldown{};
    // Must name a purchase; 0 is not accepted as none here.
    int IapDataId{};
};

}  // namespace Corvane
