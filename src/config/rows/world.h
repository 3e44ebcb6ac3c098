/*
 * Plain value structs for worlds, production lines and their settings. A row keeps only the ids of
 * related rows, so code that follows a link must look the id up in the table named in world.cpp.
 */
#pragma once

#include <cstdint>
#include <string>

#include "config/row.h"

namespace Corvane {

struct DocWorld : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    int UnlockCost{};
    // Applies to UnlockCost: 7 with a unit of 6 stands for 7 x 10^6 = 7000000.
    int UnlockCostUnit{};  // power of ten
    std::string TemplatePath;
    int ProductionLineId{};
    int DispatchId{};
    int CargoHubId{};
    int FlyingObjectGroupId{};
    int AirDropId{};
    int TbCameraId{};
    int ResearchId{};
    int AchievementStartId{};
    int AchievementEndId{};
    int UnlockUIIndex{};
};

struct DocWorldConfig : ConfigRow {
    static const RowType& Schema();

    int WorldBaseMul{};
    int WorldIdMul{};
    int WorldResetMul{};
    int WorldResetBaseMul{};
    int WorldResetIdMul{};
    int WorldResetTimesMul{};
    int FirstWorldLevelId{};
    int WorldProgressFeatureId{};
    int SecondWorldUnlockFeatureId{};
    int ThirdWorldUnlockFeatureId{};
    // Described as the Long kind, since ValueTypeMaker matches std::int64_t exactly; changing the
    // type here changes the kind.
    std::int64_t ExpAdCoolTime{};
    int ExpAdMaxCount{};
    float ExpAdGetExp{};
    float ProducerStarWorldExp{};
    float ProducerResetWorldExp{};
    float ProducerUpgradeWorldExp{};
};

struct DocProductionLine : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int WorldId{};
    int FirstChildId{};
    int UnlockCost{};
    int UnlockCostUnit{};  // power of ten
    int AvailableId{};
    std::string TemplatePath;
    float ProductionBaseTime{};
    int TbCameraId{};
    int FogIndex{};
    // A whole number of milliseconds, so one and a half seconds is 1500.
    int AdReduceTime{};  // ms
    float ReduceInTime{};
};

struct DocProductionLineConfig : ConfigRow {
    static const RowType& Schema();

    int ProducerAdUpgradeFeatureId{};
};

}  // namespace Corvane
