/*
 * Describes the tables for the battle pass, achievements and the DevEvaluation feature, together
 * with enums for them. Config rows give entry points, such as StartId and FirstId, and from there
 * rows link on through NextId until one has no successor. The TypeOf and Schema() functions build
 * their result on the first call and return the same object later. Tables are named by text, so
 * the compiler won't notice a misspelt or outdated table name.
 */
#include "config/rows/season.h"

#include "config/schema/describe.h"

namespace Corvane {

// The argument's value is never looked at; it only lets overload resolution find the function for
// TaskType.
const EnumType& TypeOf(TaskType) {
    using enum TaskType;
    // The quoted text and the enumerator are separate halves of a pair: renaming an enumerator in
    // code leaves the text as it was, as long as the quoted half stays untouched.
    static const EnumType type{"TaskType",
                               {{"Login", Login},
                                {"Transportation", Transportation},
                                {"FlyObject", FlyObject},
                                {"Coin", Coin},
                                {"WatchAd", WatchAd},
                                {"DevEvaluation", DevEvaluation},
                                {"Star", Star},
                                {"Research", Research},
                                {"OceanTrade", OceanTrade},
                                {"Unlock", Unlock}}};
    return type;
}

const EnumType& TypeOf(AchievementItemType) {
    using enum AchievementItemType;
    static const EnumType type{"AchievementItemType",
                               {{"Income", Income}, {"UnlockProducer", UnlockProducer}, {"Transport", Transport}}};
    return type;
}

const EnumType& TypeOf(DevEvaType) {
    using enum DevEvaType;
    // The enumerators have very short names, so keeping the using enum inside the function also
    // keeps them from clashing with other names in the namespace.
    static const EnumType type{
        "DevEvaType",
        {{"D", D}, {"C", C}, {"B", B}, {"BB", BB}, {"A", A}, {"AA", AA}, {"S", S}, {"SS", SS}, {"SSS", SSS}}};
    return type;
}

const EnumType& TypeOf(DevEvaluationPointType) {
    using enum DevEvaluationPointType;
    // Unlock, Star and Research exist in TaskType as well; the local using enum makes the ones of
    // this enum visible here.
    static const EnumType type{"DevEvaluationPointType",
                               {{"Unlock", Unlock},
                                {"Star", Star},
                                {"Reset", Reset},
                                {"Research", Research},
                                {"Helicopter", Helicopter},
                                {"PerfectGoods", PerfectGoods},
                                {"RushOrders", RushOrders},
                                {"Turntable", Turntable},
                                {"CardDraw", CardDraw}}};
    return type;
}

const RowType& DocBattlePassConfig::Schema() {
    using Row = DocBattlePassConfig;
    // StartId must name an existing battle pass row and DurationDays is at least 1, so a pass has
    // a first level and lasts a day or more.
    static const RowType type = Describe<Row>(
        {
            {"BPPurchaseId", &Row::BPPurchaseId, RowOf("TbBattlePassPurchase")},
            {"StartId", &Row::StartId, RowOf("TbBattlePass")},
            {"DurationDays", &Row::DurationDays, AtLeast(1)},
            {"BuyLevelMaxLevel", &Row::BuyLevelMaxLevel},
            {"BPFeatureId", &Row::BPFeatureId, RowOf("TbFeature")},
        },
        "DocBattlePassConfig");
    return type;
}

const RowType& DocBattlePass::Schema() {
    using Row = DocBattlePass;
    // The first level has nothing before it and the last has nothing after it, hence RowOrNone on
    // both links. The reward fields have no NotEmpty(), so no rule here demands a reward on either
    // track.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbBattlePass")},
            {"NextId", &Row::NextId, RowOrNone("TbBattlePass")},
            {"Level", &Row::Level},
            {"TotalExp", &Row::TotalExp},
            {"FreeRewards", &Row::FreeRewards},
            {"PremiumRewards", &Row::PremiumRewards},
        },
        "DocBattlePass");
    return type;
}

const RowType& DocBattlePassPurchase::Schema() {
    using Row = DocBattlePassPurchase;
    // A purchase is only a link: its IapDataId must exist in TbIAPData.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocBattlePassPurchase");
    return type;
}

const RowType& DocBattlePassTask::Schema() {
    using Row = DocBattlePassTask;
    // Count is at least 1 and Exp above 0, so a task can't ask for nothing or be worth nothing.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"NextId", &Row::NextId, RowOrNone("TbBattlePassTask")},
            {"IsDaily", &Row::IsDaily},
            {"Type", &Row::Type},
            {"Count", &Row::Count, AtLeast(1)},
            {"Exp", &Row::Exp, Above(0)},
            {"Desc", &Row::Desc, Text(2)},
            {"SpritePath", &Row::SpritePath, NotRead()},
        },
        "DocBattlePassTask");
    return type;
}

const RowType& DocAchievementConfig::Schema() {
    using Row = DocAchievementConfig;
    // The outer braces form the list and the inner ones its single entry; both are needed although
    // there is just one field.
    static const RowType type = Describe<Row>(
        {
            {"AchievementFeatureId", &Row::AchievementFeatureId, RowOf("TbFeature")},
        },
        "DocAchievementConfig");
    return type;
}

const RowType& DocAchievement::Schema() {
    using Row = DocAchievement;
    // Only NextId is declared as a link, since PreId is marked NotRead(), so the chain runs
    // forwards. Rewards must not be empty, in contrast to the battle pass rewards.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbAchievement")},
            {"Type", &Row::Type},
            {"Title", &Row::Title, Text()},
            {"Desc", &Row::Desc, Text(1)},
            {"TotalFillAmount", &Row::TotalFillAmount, NotRead()},
            {"AchievementPoint", &Row::AchievementPoint, AtLeast(1)},
            {"AchievementPointUnit", &Row::AchievementPointUnit},
            {"Condition", &Row::Condition, NotRead()},
            {"RewardValue", &Row::RewardValue, NotRead()},
            {"Rewards", &Row::Rewards, NotEmpty()},
        },
        "DocAchievement");
    return type;
}

const RowType& DocDevEvaluationConfig::Schema() {
    using Row = DocDevEvaluationConfig;
    // The upper bound of Duration is the largest whole number whose thousandfold fits a signed
    // 32-bit int: 2147483 * 1000 = 2147483000 is below 2147483647, but 2147484 * 1000 = 2147484000
    // is above it.
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"FirstId", &Row::FirstId, RowOf("TbDevEvaluation")},
            {"Duration", &Row::Duration, AtLeast(1), AtMost(2147483)},
            {"ContinueDuration", &Row::ContinueDuration, AtLeast(1)},
            {"ShowContinueBtnTime", &Row::ShowContinueBtnTime, AtLeast(1)},
        },
        "DocDevEvaluationConfig");
    return type;
}

const RowType& DocDevEvaluation::Schema() {
    using Row = DocDevEvaluation;
    // RewardType and RewardValue stand directly in the row and not in an embedded DocReward, so
    // the rules of DocReward, such as a Count of at least 1, don't cover them.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbDevEvaluation")},
            {"NextId", &Row::NextId, RowOrNone("TbDevEvaluation")},
            {"Type", &Row::Type},
            {"Level", &Row::Level, NotRead()},
            {"LevelIcon", &Row::LevelIcon, Asset()},
            {"Point", &Row::Point, Above(0)},
            {"Icon", &Row::Icon, Asset()},
            {"Desc", &Row::Desc, NotRead()},
            {"RewardType", &Row::RewardType},
            {"RewardValue", &Row::RewardValue},
        },
        "DocDevEvaluation");
    return type;
}

const RowType& DocDevEvaluationPoint::Schema() {
    using Row = DocDevEvaluationPoint;
    // Unlock is a field of the row here and not the enumerator of the same name, whose using enum
    // is confined to TypeOf.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Type", &Row::Type},
            {"Unlock", &Row::Unlock},
            {"Point", &Row::Point, Above(0)},
            {"Icon", &Row::Icon, Asset()},
            {"Desc", &Row::Desc, Text(1)},
        },
        "DocDevEvaluationPoint");
    return type;
}

}  // namespace Corvane
