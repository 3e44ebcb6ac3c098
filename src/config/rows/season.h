/*
 * Plain value structs for the season features: battle pass, achievements and dev evaluation. Each
 * struct holds one row and offers a static Schema() that returns its RowType, so generic code can
 * handle the row without knowing the struct. Rows refer to each other by int id, not by pointer,
 * and own their strings and reward lists. Numbers, flags and enums start at zero, so a member that
 * was not filled reads as 0 or false.
 */
#pragma once

#include <string>
#include <vector>

#include "config/enums/reward.h"
#include "config/enums/season.h"
#include "config/row.h"
#include "config/rows/reward.h"

namespace Corvane {

struct DocBattlePassConfig : ConfigRow {
    static const RowType& Schema();

    int BPPurchaseId{};
    int StartId{};
    int DurationDays{};
    int BuyLevelMaxLevel{};
    int BPFeatureId{};
};

struct DocBattlePass : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int Level{};
    int TotalExp{};
    // The two lists are separate, so a level can fill one and leave the other empty.
    std::vector<DocReward> FreeRewards;
    std::vector<DocReward> PremiumRewards;
};

struct DocBattlePassPurchase : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int IapDataId{};
};

struct DocBattlePassTask : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int NextId{};
    bool IsDaily{};
    TaskType Type{};
    int Count{};
    float Exp{};
    std::string Desc;
    std::string SpritePath;
};

struct DocAchievementConfig : ConfigRow {
    static const RowType& Schema();

    int AchievementFeatureId{};
};

struct DocAchievement : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    AchievementItemType Type{};
    std::string Title;
    std::string Desc;
    float TotalFillAmount{};
    int AchievementPoint{};
    // The unit scales the points: 5 points with a unit of 3 stand for 5 x 10^3 = 5000.
    int AchievementPointUnit{};  // power of ten
    int Condition{};
    float RewardValue{};
    std::vector<DocReward> Rewards;
};

struct DocDevEvaluationConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    int FirstId{};
    int Duration{};
    int ContinueDuration{};
    int ShowContinueBtnTime{};
};

struct DocDevEvaluation : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    DevEvaType Type{};
    std::string Level;
    std::string LevelIcon;
    float Point{};
    std::string Icon;
    std::string Desc;
    // One type and one value sit in the row itself, unlike the DocReward lists of DocBattlePass.
    ERewardType RewardType{};
    float RewardValue{};
};

struct DocDevEvaluationPoint : ConfigRow {
    static const RowType& Schema();

    int Id{};
    DevEvaluationPointType Type{};
    bool Unlock{};
    float Point{};
    std::string Icon;
    std::string Desc;
};

}  // namespace Corvane
