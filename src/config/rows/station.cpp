#include "config/rows/station.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(UnlcokType) {
    using enum UnlcokType;
    static const EnumType type{"UnlcokType",
                               {{"Free", Free}, {"Ad", Ad}, {"Research", Research}, {"Currency", Currency}}};
    return type;
}

const RowType& DocCargoHub::Schema() {
    using Row = DocCargoHub;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbCargoHub")},
            {"NextId", &Row::NextId, RowOrNone("TbCargoHub")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"CostType", &Row::CostType},
            {"UnlockCost", &Row::UnlockCost},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"UnitId", &Row::UnitId, NotRead()},
            {"PathIndex", &Row::PathIndex},
            {"RevenueMul", &Row::RevenueMul},
            {"Floor", &Row::Floor, NotRead()},
            {"MaxLevel", &Row::MaxLevel, NotRead()},
            {"MaxReset", &Row::MaxReset, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath},
            {"IsMove", &Row::IsMove},
            {"VehicleTemplatePath", &Row::VehicleTemplatePath, Asset()},
            {"VehicleRotation", &Row::VehicleRotation},
            {"HasSkel", &Row::HasSkel},
            {"IdleAnim", &Row::IdleAnim},
            {"StartAnim", &Row::StartAnim},
            {"MoveAnim", &Row::MoveAnim},
            {"Title", &Row::Title, NotRead()},
            {"Icon", &Row::Icon, NotRead()},
            {"Desc", &Row::Desc, NotRead()},
            {"AnimId", &Row::AnimId, RowOf("TbAnim")},
        },
        "DocCargoHub");
    return type;
}

const RowType& DocCargoHubConfig::Schema() {
    using Row = DocCargoHubConfig;
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, NotRead()},
            {"UnloadingTime", &Row::UnloadingTime},
            {"MaxUnloadPoint", &Row::MaxUnloadPoint, NotRead()},
            {"VehicleQueueDistance", &Row::VehicleQueueDistance},
            {"VehicleGenarateDuration", &Row::VehicleGenarateDuration},
            {"CargHubVehicleLeaveCount", &Row::CargHubVehicleLeaveCount},
            {"CargHubVehicleSpeed", &Row::CargHubVehicleSpeed},
            {"CargHubWaitVehicleCount", &Row::CargHubWaitVehicleCount},
            {"ClearWaitVehicleCoolDuration", &Row::ClearWaitVehicleCoolDuration},
            {"MaxRushItemCount", &Row::MaxRushItemCount},
            {"UnloadPointUnlockAdFeatureId", &Row::UnloadPointUnlockAdFeatureId, RowOf("TbFeature")},
        },
        "DocCargoHubConfig");
    return type;
}

const RowType& DocUnloadPoint::Schema() {
    using Row = DocUnloadPoint;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbUnloadPoint")},
            {"NextId", &Row::NextId, NotRead()},
            {"UnlcokType", &Row::UnlcokType},
        },
        "DocUnloadPoint");
    return type;
}

const RowType& DocDispatch::Schema() {
    using Row = DocDispatch;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbDispatch")},
            {"NextId", &Row::NextId, RowOrNone("TbDispatch")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"DispatchPointId", &Row::DispatchPointId, RowOf("TbDispatchPoint")},
            {"CostType", &Row::CostType},
            {"UnlockCost", &Row::UnlockCost},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"RevenueMul", &Row::RevenueMul, NotRead()},
            {"Floor", &Row::Floor, NotRead()},
            {"MaxLevel", &Row::MaxLevel, NotRead()},
            {"MaxReset", &Row::MaxReset, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath},
            {"IsMove", &Row::IsMove, NotRead()},
            {"VehicleTemplatePath", &Row::VehicleTemplatePath, Asset()},
            {"VehicleRotation", &Row::VehicleRotation, NotRead()},
            {"IdleAnim", &Row::IdleAnim},
            {"TakeOffAnim", &Row::TakeOffAnim},
            {"LandAnim", &Row::LandAnim},
            {"MoveAnim", &Row::MoveAnim},
        },
        "DocDispatch");
    return type;
}

const RowType& DocDispatchConfig::Schema() {
    using Row = DocDispatchConfig;
    static const RowType type = Describe<Row>(
        {
            {"DispatchTime", &Row::DispatchTime},
            {"VehicleLeaveDuration", &Row::VehicleLeaveDuration},
            {"VehicleGenarateDuration", &Row::VehicleGenarateDuration},
            {"VehicleQueueDistance", &Row::VehicleQueueDistance, NotRead()},
            {"DispatchVehicleSpeed", &Row::DispatchVehicleSpeed},
        },
        "DocDispatchConfig");
    return type;
}

const RowType& DocDispatchPoint::Schema() {
    using Row = DocDispatchPoint;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbDispatchPoint")},
            {"NextId", &Row::NextId, RowOrNone("TbDispatchPoint")},
            {"UnlcokType", &Row::UnlcokType},
        },
        "DocDispatchPoint");
    return type;
}

}  // namespace Corvane
