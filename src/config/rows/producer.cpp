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
            {"NeedPreLevel", &Row::NeedPreLevel, AtLeast(0)},
            {"WorldId", &Row::WorldId, RowOf("TbWorld")},
            {"ProductionLineId", &Row::ProductionLineId, NotRead()},
            {"SpeedRoadId", &Row::SpeedRoadId, RowOrNone("TbSpeedRoad")},
            {"PerfectFeatureLevel", &Row::PerfectFeatureLevel, AtLeast(0)},
            {"RushFeatureLevel", &Row::RushFeatureLevel, AtLeast(0)},
            {"UnitId", &Row::UnitId, RowOf("TbUnit")},
            {"VehicleId", &Row::VehicleId, RowOf("TbVehicle")},
            {"VehicleSkinList", &Row::VehicleSkinList, Asset(), NotEmpty()},
            {"NeedShowSkel", &Row::NeedShowSkel},
            {"DispatchId", &Row::DispatchId, RowOrNone("TbDispatch")},
            {"NeedDispatch", &Row::NeedDispatch},
            {"Floor", &Row::Floor, AtLeast(1)},
            {"MaxLevel", &Row::MaxLevel, AtLeast(1)},
            {"MaxReset", &Row::MaxReset, AtLeast(1)},
            {"ProductionActionCount", &Row::ProductionActionCount},
            {"ItemIdList", &Row::ItemIdList, RowOf("TbItem"), NotEmpty()},
            {"RareItemIdList", &Row::RareItemIdList, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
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
            {"ProducerStarInterval", &Row::ProducerStarInterval, AtLeast(1)},
            {"ResetAddMaxLevel", &Row::ResetAddMaxLevel, AtLeast(1)},
            {"ProductionTotalTime", &Row::ProductionTotalTime, Above(0)},
            {"PerfectProbability", &Row::PerfectProbability, AtLeast(0), AtMost(1)},
            {"PerfectDuration", &Row::PerfectDuration, AtLeast(1)},
            {"PerfectCoolDuration", &Row::PerfectCoolDuration, AtLeast(1)},
            {"PerfectValue", &Row::PerfectValue, AtLeast(0), AtMost(1)},
            {"PerfectItemPriceMul", &Row::PerfectItemPriceMul, Above(0)},
            {"RushProbability", &Row::RushProbability, AtLeast(0), AtMost(1)},
            {"SpeedUpProbability", &Row::SpeedUpProbability, NotRead()},
            {"InitVehicleCount", &Row::InitVehicleCount, AtLeast(1)},
            {"MaxVehicleCount", &Row::MaxVehicleCount},
            {"PerLevelAddSpeed", &Row::PerLevelAddSpeed, AtLeast(0)},
            {"AddVehicleSpeed", &Row::AddVehicleSpeed, AtLeast(0)},
            {"RushItemPriceMul", &Row::RushItemPriceMul, Above(1)},
            {"RushItemDuration", &Row::RushItemDuration, Above(0)},
            {"RushItemAddDuration", &Row::RushItemAddDuration, Above(0)},
            {"CompleteSpeedMul", &Row::CompleteSpeedMul, Above(0)},
        },
        "DocProducerConfig");
    return type;
}

const RowType& DocProducerSpeed::Schema() {
    using Row = DocProducerSpeed;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Speed", &Row::Speed, Above(0)},
        },
        "DocProducerSpeed");
    return type;
}

const RowType& DocProducerReset::Schema() {
    using Row = DocProducerReset;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ResetCost", &Row::ResetCost, AtLeast(0)},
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
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"UnlockLevel", &Row::UnlockLevel, AtLeast(0)},
            {"TemplateIndex", &Row::TemplateIndex, AtLeast(0)},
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
            {"SpriteList", &Row::SpriteList, Asset(), NotEmpty()},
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
