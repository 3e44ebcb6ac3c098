/*
 * Describes the rows for units, skins and engineers by listing each field in file order with its
 * member and, where there is one, its rule. Each Schema fills a function-local static on its first
 * call and returns that one object from then on. The engineer settings refer to TbFeature and
 * TbVehicle by table name, so these links are strings that the compiler cannot check.
 */
#include "config/rows/engineer.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocUnit::Schema() {
    using Row = DocUnit;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Name", &Row::Name, NotRead()},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
            {"MoveSpeed", &Row::MoveSpeed, NotRead()},
        },
        "DocUnit");
    return type;
}

const RowType& DocUnitConfig::Schema() {
    using Row = DocUnitConfig;
    static const RowType type = Describe<Row>(
        {
            {"CustomerConfigId", &Row::CustomerConfigId, NotRead()},
            {"RareCustomerCount", &Row::RareCustomerCount, NotRead()},
            {"CustomerCount", &Row::CustomerCount, NotRead()},
        },
        "DocUnitConfig");
    return type;
}

const RowType& DocSkin::Schema() {
    using Row = DocSkin;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"SkinList", &Row::SkinList, NotRead()},
        },
        "DocSkin");
    return type;
}

// Has the same two fields as DocSkin, but its Id carries no NotRead mark.
const RowType& DocUnitSkin::Schema() {
    using Row = DocUnitSkin;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"SkinList", &Row::SkinList, NotRead()},
        },
        "DocUnitSkin");
    return type;
}

// VehicleId and SeniorVehicleId are separate links into TbVehicle, and each needs a row there.
const RowType& DocEngineerConfig::Schema() {
    using Row = DocEngineerConfig;
    // StarInterval starts at 2, so an interval of a single level is excluded, and MaxLevel allows
    // 1. SeniorMul and PerLevelAddSpeed may be 0.
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"VehicleId", &Row::VehicleId, RowOf("TbVehicle")},
            {"SeniorVehicleId", &Row::SeniorVehicleId, RowOf("TbVehicle")},
            {"AdShellCount", &Row::AdShellCount, NotRead()},
            {"MaxLevel", &Row::MaxLevel, AtLeast(1)},
            {"LevelReduceTime", &Row::LevelReduceTime, NotRead()},
            {"SeniorEngineerDuration", &Row::SeniorEngineerDuration, AtLeast(1000)},
            {"SeniorMul", &Row::SeniorMul, AtLeast(0)},
            {"PerLevelAddSpeed", &Row::PerLevelAddSpeed, AtLeast(0)},
            {"StarInterval", &Row::StarInterval, AtLeast(2)},
        },
        "DocEngineerConfig");
    return type;
}

// Cost is at least 1, so no level can be free.
const RowType& DocEngineerLevel::Schema() {
    using Row = DocEngineerLevel;
    static const RowType type = Describe<Row>(
        {
            {"Level", &Row::Level},
            {"CostType", &Row::CostType},
            {"Cost", &Row::Cost, AtLeast(1)},
            {"CostUnit", &Row::CostUnit, NotRead()},
        },
        "DocEngineerLevel");
    return type;
}

}  // namespace Corvane
