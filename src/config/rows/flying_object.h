/*
 * Declares the rows for flying objects, the bonuses they give, their groups and the air drops,
 * along with one config row of shared settings. EFlyingObjectType is the common value between
 * DocFlyingObject and DocFlyingObjectBonusInfo, as both carry a Type of that enum. Rows own their
 * strings, lists and maps, and refer to other rows by int id, so a lookup is needed to follow a
 * link.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/enums/flying_object.h"
#include "config/enums/reward.h"
#include "config/row.h"
#include "config/rows/reward.h"

namespace Corvane {

struct DocFlyingObject : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    EFlyingObjectType Type{};
    int BounsTimes{};
    int Weight{};
    bool Repeatable{};
    std::string TemplatePath;
};

struct DocFlyingObjectBonusInfo : ConfigRow {
    static const RowType& Schema();

    int Id{};
    EFlyingObjectType Type{};
    FlyingObjectQualityType QualityTyp{};
    bool IsPermanently{};
    int Weight{};
    float RewardDuration{};
    // The later values are held but have no effect: {5, 9} acts like {5}.
    std::vector<int> RewardList;  // only the first value counts
    float RewardValue{};
    std::string SpritePath;
    std::string UITitle;
    std::string UIDesc;
};

struct DocFlyingObjectGroup : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    std::string TemplatePath;
    std::string SpritePath;
};

struct DocAirDrop : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    std::string TemplatePath;
};

struct DocFlyingObjectConfig : ConfigRow {
    static const RowType& Schema();

    int FlyingObjectFeatureId{};
    int ResetCount{};
    int InitCount{};
    int HighestCount{};
    int InitRewardCount{};
    int HighestRewardCount{};
    // Ten seconds is 10000 here. A 64-bit count leaves ample room, where 32 bits of milliseconds
    // would end after about 24.8 days.
    std::int64_t FlyingObjectSpawnDuration{};  // ms
    float FlyingObjectSpeedMul{};
    int FreeMoneyFirstTimeMul{};
    std::vector<int> ProbabilityList;
    std::int64_t SBAirDropAppearDuration{};
    std::int64_t SGAirDropAppearDuration{};
    std::int64_t MBAirDropAppearDuration{};
    std::int64_t MGAirDropAppearDuration{};
    std::int64_t LGAirDropAppearDuration{};
    // Keyed by reward type with one int for each key; the five maps differ only by the air drop
    // they belong to.
    ConfigMap<ERewardType, int> SBAirDropRewards;
    ConfigMap<ERewardType, int> SGAirDropRewards;
    ConfigMap<ERewardType, int> MBAirDropRewards;
    ConfigMap<ERewardType, int> MGAirDropRewards;
    ConfigMap<ERewardType, int> LGAirDropRewards;
    std::int64_t SmallSkipAirDropDuration{};
    std::int64_t MediumSkipAirDropDuration{};
    std::int64_t LargeSkipAirDropDuration{};
};

}  // namespace Corvane
