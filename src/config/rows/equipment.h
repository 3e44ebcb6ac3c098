/*
 * Gives the in-memory shape of the equipment and suitcase config. Links come in two kinds: StatIds
 * and NextId are ids to look up in a table, while suitcase rewards are nested rows owned by their
 * parent. Numbers, bools and enums start at zero, so a row is defined before it is filled.
 */
#pragma once

#include <string>
#include <vector>

#include "config/enums/equipment.h"
#include "config/row.h"

namespace Corvane {

struct DocCeoConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
};

struct DocCeoEquip : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Name;
    std::string IconPath;
    std::string BigIconPath;
    // The type is written with its namespace because the member takes the same name. Without it
    // the name would change its meaning inside the struct, which C++ doesn't allow.
    Corvane::EquipmentType EquipmentType{};
    std::vector<int> StatIds;
};

struct DocCeoMergeRule : ConfigRow {
    static const RowType& Schema();

    QualityType Quality{};
    QualityType NextQuality{};
    bool IsSameEquip{};
    QualityType NeedQualityType{};
    int Count{};
};

struct DocLevelRevenue : ConfigRow {
    static const RowType& Schema();

    QualityType Quality{};
    float BaseRevenueValue{};
    float LevelMul{};
    int MaxLevel{};
};

struct DocEquipStat : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::vector<QualityType> UnlockQuality;
    Corvane::BonusType BonusType{};
    float Value{};
    std::string Desc;
};

// Stands above DocSuitcase and DocSuitcaseLevel because both hold it by value in a vector.
struct DocSuitcaseReward : ConfigRow {
    static const RowType& Schema();

    int Id{};
    QualityType Type{};  // of the pieces it gives
    std::string Image;
    std::string Desc;
    float Probability{};
    int Count{};
    int Param{};
};

struct DocSuitcaseConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    int SuitcaseStartId{};
    int SuitcaseAdId{};
    int DailyMaxTimes{};
    int MaxLevel{};
    int LevelMaxExp{};
};

struct DocSuitcase : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    bool IsAd{};
    std::string Title;
    std::string SpritePath;
    std::string SkinPath;
    int Cost{};
    std::vector<DocSuitcaseReward> Rewards;
};

struct DocSuitcaseLevel : ConfigRow {
    static const RowType& Schema();

    int Level{};
    std::vector<DocSuitcaseReward> Rewards;
};

}  // namespace Corvane
