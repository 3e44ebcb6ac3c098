#include "config/rows/producer.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocProducer::Schema() {
    using Row = DocProducer;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbProducer")},
            {"NextId", &Row::NextId, RowOrNone("TbProducer")},
            {"NeedPreLevel", &Row::NeedPreLevel},
            {"WorldId", &Row::WorldId, RowOf("TbWorld")},
            {"ProductionLineId", &Row::ProductionLineId, NotRead()},
            {"SpeedRoadId", &Row::SpeedRoadId, RowOrNone("TbSpeedRoad")},
            {"PerfectFeatureLevel", &Row::PerfectFeatureLevel},
            {"RushFeatureLevel", &Row::RushFeatureLevel},
            {"UnitId", &Row::UnitId, RowOf("TbUnit")},
            {"VehicleId", &Row::VehicleId, RowOf("TbVehicle")},
            {"VehicleSkinList", &Row::VehicleSkinList, Asset()},
            {"NeedShowSkel", &Row::NeedShowSkel},
            {"DispatchId", &Row::DispatchId, RowOrNone("TbDispatch")},
            {"NeedDispatch", &Row::NeedDispatch},
            {"Floor", &Row::Floor},
            {"MaxLevel", &Row::MaxLevel},
            {"MaxReset", &Row::MaxReset},
            {"ProductionActionCount", &Row::ProductionActionCount},
            {"ItemIdList", &Row::ItemIdList, RowOf("TbItem")},
            {"RareItemIdList", &Row::RareItemIdList, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath},
            {"Title", &Row::Title, Text()},
            {"Desc", &Row::Desc, NotRead()},
            {"AnimId", &Row::AnimId, RowOf("TbAnim")},
        },
        "DocProducer");
    return type;
}

const RowType& DocProducerConfig::Schema() {
    using Row = DocProducerConfig;
    static const RowType type = Describe<Row>(
        {
            {"ProducerStarInterval", &Row::ProducerStarInterval},
            {"ResetAddMaxLevel", &Row::ResetAddMaxLevel},
            {"ProductionTotalTime", &Row::ProductionTotalTime},
            {"PerfectProbability", &Row::PerfectProbability},
            {"PerfectDuration", &Row::PerfectDuration},
            {"PerfectCoolDuration", &Row::PerfectCoolDuration},
            {"PerfectValue", &Row::PerfectValue},
            {"PerfectItemPriceMul", &Row::PerfectItemPriceMul},
            {"RushProbability", &Row::RushProbability},
            {"SpeedUpProbability", &Row::SpeedUpProbability, NotRead()},
            {"InitVehicleCount", &Row::InitVehicleCount},
            {"MaxVehicleCount", &Row::MaxVehicleCount},
            {"PerLevelAddSpeed", &Row::PerLevelAddSpeed},
            {"AddVehicleSpeed", &Row::AddVehicleSpeed},
            {"RushItemPriceMul", &Row::RushItemPriceMul},
            {"RushItemDuration", &Row::RushItemDuration},
            {"RushItemAddDuration", &Row::RushItemAddDuration},
            {"CompleteSpeedMul", &Row::CompleteSpeedMul},
        },
        "DocProducerConfig");
    return type;
}

const RowType& DocProducerSpeed::Schema() {
    using Row = DocProducerSpeed;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Speed", &Row::Speed},
        },
        "DocProducerSpeed");
    return type;
}

const RowType& DocProducerReset::Schema() {
    using Row = DocProducerReset;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ResetCost", &Row::ResetCost},
            {"ResetIconPathMap", &Row::ResetIconPathMap, NotRead()},
            {"NextResetIconPathMap", &Row::NextResetIconPathMap, NotRead()},
            {"ResetIconPath", &Row::ResetIconPath, NotRead()},
            {"NextResetIconPath", &Row::NextResetIconPath, NotRead()},
        },
        "DocProducerReset");
    return type;
}

const RowType& DocProducerStar::Schema() {
    using Row = DocProducerStar;
    static const RowType type = Describe<Row>(
        {
            {"Star", &Row::Star, NotRead()},
            {"StarInterval", &Row::StarInterval, NotRead()},
        },
        "DocProducerStar");
    return type;
}

const RowType& DocSpeedRoad::Schema() {
    using Row = DocSpeedRoad;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbSpeedRoad")},
            {"NextId", &Row::NextId, RowOrNone("TbSpeedRoad")},
            {"IsAdUnlock", &Row::IsAdUnlock},
            {"UnlockCost", &Row::UnlockCost},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"UnlockLevel", &Row::UnlockLevel},
            {"TemplateIndex", &Row::TemplateIndex},
        },
        "DocSpeedRoad");
    return type;
}

const RowType& DocItem::Schema() {
    using Row = DocItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
            {"ItemName", &Row::ItemName, Text()},
            {"ItemDesc", &Row::ItemDesc, NotRead()},
            {"SpriteList", &Row::SpriteList, Asset()},
        },
        "DocItem");
    return type;
}

const RowType& DocItemConfig::Schema() {
    using Row = DocItemConfig;
    static const RowType type = Describe<Row>(
        {
            {"WaterNeedLevelMul", &Row::WaterNeedLevelMul, NotRead()},
        },
        "DocItemConfig");
    return type;
}

}  // namespace Corvane
