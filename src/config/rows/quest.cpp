/*
 * Gives the quest enum and the quest and illustrated rows their descriptions. TypeOf pairs the
 * text of a quest type with its enumerator, and the Schema() functions pair field names with
 * members and attach the rules. A quest row carries its reward inline, so the rules for that part
 * stand in DocReward::Schema() and not here.
 */
#include "config/rows/quest.h"

#include "config/schema/describe.h"

namespace Corvane {

// The parameter has no name because its value is ignored; its type alone picks this overload among
// the TypeOf functions.
const EnumType& TypeOf(QuestType) {
    using enum QuestType;
    static const EnumType type{"QuestType",
                               {{"UpgradeProducer", UpgradeProducer},
                                {"Research", Research},
                                {"TradeComplete", TradeComplete},
                                {"Transportation", Transportation},
                                {"Income", Income},
                                {"GameTime", GameTime}}};
    return type;
}

const RowType& DocQuest::Schema() {
    using Row = DocQuest;
    // NextId may be without a target, which lets the last quest end the chain. Count must be at
    // least 1, so the shortest GameTime quest is one minute.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"NextId", &Row::NextId, RowOrNone("TbQuest")},
            {"Type", &Row::Type},
            {"Info", &Row::Info, Text()},
            {"RewardIcon", &Row::RewardIcon, Asset()},
            {"Count", &Row::Count, AtLeast(1)},
            {"Reward", &Row::Reward},
        },
        "DocQuest");
    return type;
}

const RowType& DocQuestConfig::Schema() {
    using Row = DocQuestConfig;
    // FirstQuest uses RowOf and not RowOrNone, because the chain needs an existing quest to start
    // from.
    static const RowType type = Describe<Row>(
        {
            {"QuestFeatureId", &Row::QuestFeatureId, NotRead()},
            {"FirstQuest", &Row::FirstQuest, RowOf("TbQuest")},
        },
        "DocQuestConfig");
    return type;
}

const RowType& DocIllustrated::Schema() {
    using Row = DocIllustrated;
    // ItemId must match a row of TbItem, while Level has no bound here.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ItemId", &Row::ItemId, RowOf("TbItem")},
            {"Level", &Row::Level},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
            {"RewardValue", &Row::RewardValue, NotRead()},
        },
        "DocIllustrated");
    return type;
}

const RowType& DocIllustratedConfig::Schema() {
    using Row = DocIllustratedConfig;
    // The first two ids must name existing rows. IllustratedFinishProgressValue shows that rules
    // can be combined: its lower bound stands beside the NotRead() mark.
    static const RowType type = Describe<Row>(
        {
            {"IllustratedFeatureId", &Row::IllustratedFeatureId, RowOf("TbFeature")},
            {"TbCameraId", &Row::TbCameraId, RowOf("TbCamera")},
            {"IllustratedFinishProgressValue", &Row::IllustratedFinishProgressValue, AtLeast(1), NotRead()},
            {"IllustratedFinishProgressReward", &Row::IllustratedFinishProgressReward, NotRead()},
            {"IllustratedPeopleSkinList", &Row::IllustratedPeopleSkinList, NotRead()},
            {"IllustratedPeopleMaxCount", &Row::IllustratedPeopleMaxCount, NotRead()},
            {"IllustratedPeopleMoveSpeedRange", &Row::IllustratedPeopleMoveSpeedRange, NotRead()},
            {"IllustratedMaxTankPeoples", &Row::IllustratedMaxTankPeoples, NotRead()},
            {"IllustratedTankPeoplesWaitDurationRange", &Row::IllustratedTankPeoplesWaitDurationRange, NotRead()},
        },
        "DocIllustratedConfig");
    return type;
}

}  // namespace Corvane
