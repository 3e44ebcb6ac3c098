/*
 * Declares the rows that set how producers work: one struct of general values, and small tables
 * for levels, resets and stars. The general struct has no Id, while a speed or reset row is known
 * by its level or reset number.
 */
#pragma once

#include <string>

#include "config/row.h"

namespace Corvane {

struct DocProducerConfig : ConfigRow {
    static const RowType& Schema();

    int ProducerStarInterval{};
    int ResetAddMaxLevel{};
    float ProductionTotalTime{};
    float PerfectProbability{};
    int PerfectDuration{};
    int PerfectCoolDuration{};
    float PerfectValue{};
    float PerfectItemPriceMul{};
    float RushProbability{};
    float SpeedUpProbability{};
    int InitVehicleCount{};
    int MaxVehicleCount{};
    // An int, while AddVehicleSpeed is a float, so only a whole number can be stored here.
    int PerLevelAddSpeed{};
    float AddVehicleSpeed{};
    float RushItemPriceMul{};
    float RushItemDuration{};
    float RushItemAddDuration{};
    float CompleteSpeedMul{};
};

struct DocProducerSpeed : ConfigRow {
    static const RowType& Schema();

    int Id{};       // the producer's level
    float Speed{};  // steps per second
};

struct DocProducerReset : ConfigRow {
    static const RowType& Schema();

    int Id{};  // 1 is a producer's first reset
    int ResetCost{};
    ConfigMap<int, std::string> ResetIconPathMap;
    ConfigMap<int, std::string> NextResetIconPathMap;
    std::string ResetIconPath;
    std::string NextResetIconPath;
};

struct DocProducerStar : ConfigRow {
    static const RowType& Schema();

    int Star{};
    int StarInterval{};
};

}  // namespace Corvane
