#pragma once

#include <string>
#include <vector>

#include "config/row.h"

namespace Corvane {

struct DocProducer : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int NeedPreLevel{};
    int WorldId{};
    int ProductionLineId{};
    int SpeedRoadId{};
    int PerfectFeatureLevel{};
    int RushFeatureLevel{};
    int UnitId{};
    int VehicleId{};
    std::vector<std::string> VehicleSkinList;
    bool NeedShowSkel{};
    int DispatchId{};
    bool NeedDispatch{};
    float Floor{};
    int MaxLevel{};
    int MaxReset{};
    int ProductionActionCount{};
    std::vector<int> ItemIdList;  // only the first is made
    std::vector<int> RareItemIdList;
    int AvailableId{};
    std::string TemplatePath;
    std::string Title;
    std::string Desc;
    int AnimId{};
};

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

struct DocSpeedRoad : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    bool IsAdUnlock{};
    int UnlockCost{};
    int UnlockCostUnit{};  // power of ten
    int UnlockLevel{};
    int TemplateIndex{};
};

struct DocItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string TemplatePath;
    std::string ItemName;
    std::string ItemDesc;
    std::vector<std::string> SpriteList;
};

struct DocItemConfig : ConfigRow {
    static const RowType& Schema();

    std::vector<int> WaterNeedLevelMul;
};

}  // namespace Corvane
