/*
 * Describes the reward types, a single reward and a pack of rewards. A reward is embedded in other
 * rows, DocQuest among them, so a rule changed in its description concerns those tables too.
 */
#include "config/rows/reward.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(ERewardType) {
    using enum ERewardType;
    // Names such as Research also occur in QuestType. As the using enum is local to the function,
    // only the enumerators of ERewardType are meant here.
    static const EnumType type{"ERewardType",
                               {{"None", None},
                                {"Money", Money},
                                {"Gem", Gem},
                                {"Coin", Coin},
                                {"PerSecondIncome", PerSecondIncome},
                                {"Research", Research},
                                {"Engineer", Engineer},
                                {"SpecialOrder", SpecialOrder},
                                {"FlyObject", FlyObject},
                                {"Achievement", Achievement},
                                {"Information", Information},
                                {"Illustrated", Illustrated},
                                {"Turntable", Turntable},
                                {"OceanTrade", OceanTrade},
                                {"AdTicket", AdTicket},
                                {"Suitcase", Suitcase},
                                {"GreenEquip", GreenEquip},
                                {"BlueEquip", BlueEquip},
                                {"PurpleEquip", PurpleEquip},
                                {"RandomEquip", RandomEquip}}};
    return type;
}

const RowType& DocReward::Schema() {
    using Row = DocReward;
    // Desc has no Text(), because it is shown as written and isn't a key. Param has no rule since
    // its meaning depends on the reward: a suitcase's id or a quality. Count starts at 0 in a
    // fresh row, below the bound of 1, so a reward left at its default breaks the rule. Param1 may
    // be without an icon, Image may not.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"Type", &Row::Type},
            {"Image", &Row::Image, Asset()},
            {"Desc", &Row::Desc},
            {"Count", &Row::Count, AtLeast(1)},
            {"Param", &Row::Param},
            {"Param1", &Row::Param1, AssetOrNone()},
        },
        "DocReward");
    return type;
}

const RowType& DocRewardPack::Schema() {
    using Row = DocRewardPack;
    // The fields are marked NotRead(), yet Rewards still has DocReward as its element type, so the
    // pack depends on that row.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"Name", &Row::Name, NotRead()},
            {"Rewards", &Row::Rewards, NotRead()},
        },
        "DocRewardPack");
    return type;
}

}  // namespace Corvane
