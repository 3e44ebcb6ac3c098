/*
 * Describes the rows of the store: its settings, the purchase records and the items and packs on
 * sale. Items and packs carry an IapDataId into TbIAPData, whose rows hold the product id and the
 * price. Such a link is recorded as a table name only, so describing an item does not call
 * DocIAPData::Schema().
 */
#include "config/rows/store.h"

#include "config/schema/describe.h"

namespace Corvane {

// Chosen by parameter type alone when DocIAPData describes its ProductType member.
const EnumType& TypeOf(ProductType) {
    using enum ProductType;
    static const EnumType type{
        "ProductType", {{"Consumable", Consumable}, {"NonConsumable", NonConsumable}, {"Subscription", Subscription}}};
    return type;
}

// DoubleRevenueId and HelicopterId both pick rows of TbSpecialPack, while BusSpeedUpId picks one
// of TbBusSpeedUp, so the same number means different things in them.
const RowType& DocInGameStoreConfig::Schema() {
    using Row = DocInGameStoreConfig;
    static const RowType type = Describe<Row>(
        {
            {"InGameStoreFeatureId", &Row::InGameStoreFeatureId, RowOf("TbFeature")},
            {"DailyGemReward", &Row::DailyGemReward, AtLeast(1)},
            {"DailyGemRewardCoolDuration", &Row::DailyGemRewardCoolDuration, AtLeast(1)},
            {"FreeGemCooldown", &Row::FreeGemCooldown, AtLeast(1)},
            {"BusSpeedUpId", &Row::BusSpeedUpId, RowOf("TbBusSpeedUp")},
            {"DoubleRevenueId", &Row::DoubleRevenueId, RowOf("TbSpecialPack")},
            {"HelicopterId", &Row::HelicopterId, RowOf("TbSpecialPack")},
        },
        "DocInGameStoreConfig");
    return type;
}

// Ids start at 1 because 0 means no purchase in DocGemStoreItem, and a record with id 0 could not
// be told apart from none. RewardType is a string, so it is described as plain text without a list
// of allowed names.
const RowType& DocIAPData::Schema() {
    using Row = DocIAPData;
    // A field can take several rules: ProductId must be filled in and must also differ from row to
    // row.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, AtLeast(1)},
            {"ProductId", &Row::ProductId, NotEmpty(), Unique()},
            {"ProductType", &Row::ProductType},
            {"Price", &Row::Price, Above(0)},
            {"Desc", &Row::Desc},
            {"RewardType", &Row::RewardType},
            {"RewardNum", &Row::RewardNum},
            {"IconStr", &Row::IconStr},
        },
        "DocIAPData");
    return type;
}

// The only item here whose IapDataId may be 0, so code that uses it must test for 0 before looking
// up the purchase.
const RowType& DocGemStoreItem::Schema() {
    using Row = DocGemStoreItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"GemCount", &Row::GemCount, AtLeast(1)},
            {"CanDouble", &Row::CanDouble},
            {"DayTimes", &Row::DayTimes, AtLeast(1)},
            {"IapDataId", &Row::IapDataId, RowOrNone("TbIAPData")},
        },
        "DocGemStoreItem");
    return type;
}

const RowType& DocAdTicketStoreItem::Schema() {
    using Row = DocAdTicketStoreItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"AdTicketCount", &Row::AdTicketCount, AtLeast(1)},
            {"DayTimes", &Row::DayTimes, AtLeast(1)},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocAdTicketStoreItem");
    return type;
}

// Both counts may be 0, so a pack can consist of ad removal alone. In the gem and ticket items the
// count is the goods themselves and starts at 1.
const RowType& DocRemoveAdStoreItem::Schema() {
    using Row = DocRemoveAdStoreItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"RemoveInterstitial", &Row::RemoveInterstitial},
            {"RemoveAll", &Row::RemoveAll},
            {"AdCount", &Row::AdCount, AtLeast(0)},
            {"GemCount", &Row::GemCount, AtLeast(0)},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocRemoveAdStoreItem");
    return type;
}

// Off runs from 0 to 1 with both ends included: 0.3 is accepted, while 30 breaks AtMost(1).
const RowType& DocOtherPack::Schema() {
    using Row = DocOtherPack;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Cost", &Row::Cost, NotEmpty()},
            {"Off", &Row::Off, AtLeast(0), AtMost(1)},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
            {"Rewards", &Row::Rewards},
        },
        "DocOtherPack");
    return type;
}

// The row holds just a purchase link; what the pack is for depends on who points to it, such as
// DoubleRevenueId.
const RowType& DocSpecialPack::Schema() {
    using Row = DocSpecialPack;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocSpecialPack");
    return type;
}

const RowType& DocLevelPurchaseItem::Schema() {
    using Row = DocLevelPurchaseItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Level", &Row::Level, AtLeast(1)},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocLevelPurchaseItem");
    return type;
}

}  // namespace Corvane
