/*
 * Describes the turntable as nested rows, plus its settings. DocTurntable::Schema() reaches
 * DocTurntableRewardProbability::Schema() and through it DocTurntableReward::Schema(), because
 * ValueTypeMaker asks for the schema of a row type it meets in a member. This nesting must stay
 * free of cycles: a row holding a list of itself would re-enter the initialisation of its own
 * static.
 */
#include "config/rows/turntable.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(TurntableRewardType) {
    using enum TurntableRewardType;
    static const EnumType type{
        "TurntableRewardType",
        {{"None", None}, {"Money", Money}, {"Diamond", Diamond}, {"Prop", Prop}, {"Redouble", Redouble}}};
    return type;
}

// Id is NotRead: the reward is embedded in its segment by value and not looked up by id.
const RowType& DocTurntableReward::Schema() {
    using Row = DocTurntableReward;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"Type", &Row::Type},
            {"SpritePath", &Row::SpritePath, Asset()},
            {"Count", &Row::Count, Above(0)},
            {"Param", &Row::Param, NotRead()},
        },
        "DocTurntableReward");
    return type;
}

// Weights are whole numbers, and 0 is allowed.
const RowType& DocTurntableRewardProbability::Schema() {
    using Row = DocTurntableRewardProbability;
    static const RowType type = Describe<Row>(
        {
            {"Reward", &Row::Reward},
            {"Weight", &Row::Weight, AtLeast(0)},
        },
        "DocTurntableRewardProbability");
    return type;
}

// On a list, NotEmpty asks for at least one entry, so a wheel without segments breaks the rule.
const RowType& DocTurntable::Schema() {
    using Row = DocTurntable;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Rewards", &Row::Rewards, NotEmpty()},
        },
        "DocTurntable");
    return type;
}

const RowType& DocTurntableConfig::Schema() {
    using Row = DocTurntableConfig;
    // The limit 0.1 is a double, while the member is a float. A float 0.1 widens to about
    // 0.1000000015, so it is not below the limit.
    static const RowType type = Describe<Row>(
        {
            {"LuckyTurntableId", &Row::LuckyTurntableId, RowOf("TbTurntableReward")},
            {"RedoubleTurntableId", &Row::RedoubleTurntableId, RowOf("TbTurntableReward")},
            {"DailyMaxTimes", &Row::DailyMaxTimes, AtLeast(1)},
            {"DailyFreeTimes", &Row::DailyFreeTimes, AtLeast(0)},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"FlickerIntervalTime", &Row::FlickerIntervalTime, AtLeast(0.1)},
            {"FlickerCount", &Row::FlickerCount, AtLeast(1)},
            {"ExtraTurnCount", &Row::ExtraTurnCount, AtLeast(0)},
            {"RotationMinTime", &Row::RotationMinTime, Above(0)},
            {"RotationMaxTime", &Row::RotationMaxTime},
        },
        "DocTurntableConfig");
    return type;
}

}  // namespace Corvane
