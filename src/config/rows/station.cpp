/*
 * Describes the cargo hub, unload point and dispatch rows to the generic config code. Each
 * Schema() pairs names with member pointers and rules, and Describe turns that list into a RowType
 * with offsets, value types and the row size. The result is a function-local static, so it is
 * built on the first call and keeps one address, which lets other descriptions point to it. Rules
 * are only recorded here; no row is read or checked in these functions. TypeOf() supplies the
 * names of UnlcokType and is reached when a field of that enum is described.
 */
#include "config/rows/station.h"

#include "config/schema/describe.h"

namespace Corvane {

// The parameter has no name because its value is not used: its type alone picks this overload when
// ValueTypeMaker calls TypeOf(T{}). The object must be static, since the ValueType built there
// keeps its address.
const EnumType& TypeOf(UnlcokType) {
    using enum UnlcokType;
    // A new enumerator needs its own pair here, or it has no name in the description.
    static const EnumType type{"UnlcokType",
                               {{"Free", Free}, {"Ad", Ad}, {"Research", Research}, {"Currency", Currency}}};
    return type;
}

// PreId and NextId form a two-way chain within TbCargoHub. For hubs 1, 2 and 3, hub 1 has PreId 0
// and NextId 2, and hub 3 has PreId 2 and NextId 0. FeatureId, AvailableId and AnimId use RowOf
// and so must name a row.
const RowType& DocCargoHub::Schema() {
    using Row = DocCargoHub;
    // Above(0) shuts out 0 itself, as suits the multiplier RevenueMul, while AtLeast(0) lets a
    // free hub have UnlockCost 0.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbCargoHub")},
            {"NextId", &Row::NextId, RowOrNone("TbCargoHub")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"CostType", &Row::CostType},
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"UnitId", &Row::UnitId, NotRead()},
            {"PathIndex", &Row::PathIndex, AtLeast(0)},
            {"RevenueMul", &Row::RevenueMul, Above(0)},
            {"Floor", &Row::Floor, NotRead()},
            {"MaxLevel", &Row::MaxLevel, NotRead()},
            {"MaxReset", &Row::MaxReset, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
            {"IsMove", &Row::IsMove},
            {"VehicleTemplatePath", &Row::VehicleTemplatePath, Asset()},
            {"VehicleRotation", &Row::VehicleRotation},
            {"HasSkel", &Row::HasSkel},
            {"IdleAnim", &Row::IdleAnim, NotEmpty()},
            {"StartAnim", &Row::StartAnim, NotEmpty()},
            {"MoveAnim", &Row::MoveAnim, NotEmpty()},
            {"Title", &Row::Title, NotRead()},
            {"Icon", &Row::Icon, NotRead()},
            {"Desc", &Row::Desc, NotRead()},
            {"AnimId", &Row::AnimId, RowOf("TbAnim")},
        },
        "DocCargoHub");
    return type;
}

// Fractions such as 0.5 are fine for the float settings under Above(0), but 0 is not.
// ClearWaitVehicleCoolDuration is an int, and for whole numbers AtLeast(1) and Above(0) accept the
// same values.
const RowType& DocCargoHubConfig::Schema() {
    using Row = DocCargoHubConfig;
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, NotRead()},
            {"UnloadingTime", &Row::UnloadingTime, Above(0)},
            {"MaxUnloadPoint", &Row::MaxUnloadPoint, NotRead()},
            {"VehicleQueueDistance", &Row::VehicleQueueDistance, Above(0)},
            {"VehicleGenarateDuration", &Row::VehicleGenarateDuration, Above(0)},
            {"CargHubVehicleLeaveCount", &Row::CargHubVehicleLeaveCount, AtLeast(1)},
            {"CargHubVehicleSpeed", &Row::CargHubVehicleSpeed, Above(0)},
            {"CargHubWaitVehicleCount", &Row::CargHubWaitVehicleCount, AtLeast(1)},
            {"ClearWaitVehicleCoolDuration", &Row::ClearWaitVehicleCoolDuration, AtLeast(1)},
            {"MaxRushItemCount", &Row::MaxRushItemCount, AtLeast(1)},
            {"UnloadPointUnlockAdFeatureId", &Row::UnloadPointUnlockAdFeatureId, RowOf("TbFeature")},
        },
        "DocCargoHubConfig");
    return type;
}

// Only the backward link is in use: NextId is NotRead, so the order of the points has to come from
// PreId.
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

// Close to DocCargoHub, but the rules differ: RevenueMul, IsMove and VehicleRotation are NotRead
// here and in use there. Check both lists before copying a rule from one to the other.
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
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"RevenueMul", &Row::RevenueMul, NotRead()},
            {"Floor", &Row::Floor, NotRead()},
            {"MaxLevel", &Row::MaxLevel, NotRead()},
            {"MaxReset", &Row::MaxReset, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
            {"IsMove", &Row::IsMove, NotRead()},
            {"VehicleTemplatePath", &Row::VehicleTemplatePath, Asset()},
            {"VehicleRotation", &Row::VehicleRotation, NotRead()},
            {"IdleAnim", &Row::IdleAnim, NotEmpty()},
            {"TakeOffAnim", &Row::TakeOffAnim, NotEmpty()},
            {"LandAnim", &Row::LandAnim, NotEmpty()},
            {"MoveAnim", &Row::MoveAnim, NotEmpty()},
        },
        "DocDispatch");
    return type;
}

// VehicleQueueDistance is NotRead here, while the member of the same name in DocCargoHubConfig
// must be above 0.
const RowType& DocDispatchConfig::Schema() {
    using Row = DocDispatchConfig;
    static const RowType type = Describe<Row>(
        {
            {"DispatchTime", &Row::DispatchTime, Above(0)},
            {"VehicleLeaveDuration", &Row::VehicleLeaveDuration, Above(0)},
            {"VehicleGenarateDuration", &Row::VehicleGenarateDuration, Above(0)},
            {"VehicleQueueDistance", &Row::VehicleQueueDistance, NotRead()},
            {"DispatchVehicleSpeed", &Row::DispatchVehicleSpeed, Above(0)},
        },
        "DocDispatchConfig");
    return type;
}

// Both links are in use, unlike in DocUnloadPoint. To put point 5 between 1 and 2, row 1 gets
// NextId 5, row 2 gets PreId 5, and row 5 gets PreId 1 and NextId 2.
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
