/*
 * Holds plain config rows for units, their skins and the engineer feature, each struct pairing its
 * values with a static Schema that describes them. Scalars start at zero, so a default-built row
 * is fully defined before it is filled. Links such as FeatureId and VehicleId are bare ints, while
 * skins are nested rows.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/currency.h"
#include "config/row.h"

namespace Corvane {

struct DocUnit : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Name;
    std::string TemplatePath;
    float MoveSpeed{};
};

struct DocUnitConfig : ConfigRow {
    static const RowType& Schema();

    int CustomerConfigId{};
    std::vector<float> RareCustomerCount;
    std::vector<float> CustomerCount;
};

struct DocSkin : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::vector<std::string> SkinList;
};

// Owns its DocSkin rows by value, so copying one copies the skin strings too, and DocSkin has to
// be declared above it.
struct DocUnitSkin : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::vector<DocSkin> SkinList;
};

struct DocEngineerConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    int VehicleId{};
    int SeniorVehicleId{};
    int AdShellCount{};
    int MaxLevel{};
    float LevelReduceTime{};
    std::int64_t SeniorEngineerDuration{};  // ms
    float SeniorMul{};
    float PerLevelAddSpeed{};
    int StarInterval{};
};

struct DocEngineerLevel : ConfigRow {
    static const RowType& Schema();

    int Level{};
    CurrencyType CostType{};
    int Cost{};
    int CostUnit{};
};

}  // namespace Corvane
