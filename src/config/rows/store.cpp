#include "config/rows/store.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(ProductType) {
    using enum ProductType;
    static const EnumType type{
        "ProductType", {{"Consumable", Consumable}, {"NonConsumable", NonConsumable}, {"Subscription", Subscription}}};
    return type;
}

const RowType& DocInGameStoreConfig::Schema() {
    using Row = DocInGameStoreConfig;
    static const RowType type = Describe<Row>(
        {
            {"InGameStoreFeatureId", &Row::InGameStoreFeatureId, RowOf("TbFeature")},
            {"DailyGemReward", &Row::DailyGemReward},
            {"DailyGemRewardCoolDuration", &Row::DailyGemRewardCoolDuration},
            {"FreeGemCooldown", &Row::FreeGemCooldown},
            {"BusSpeedUpId", &Row::BusSpeedUpId, RowOf("TbBusSpeedUp")},
            {"DoubleRevenueId", &Row::DoubleRevenueId, RowOf("TbSpecialPack")},
            {"HelicopterId", &Row::HelicopterId, RowOf("TbSpecialPack")},
        },
        "DocInGameStoreConfig");
    return type;
}

const RowType& DocIAPData::Schema() {
    using Row = DocIAPData;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ProductId", &Row::ProductId},
            {"ProductType", &Row::ProductType},
            {"Price", &Row::Price},
            {"Desc", &Row::Desc},
            {"RewardType", &Row::RewardType},
            {"RewardNum", &Row::RewardNum},
            {"IconStr", &Row::IconStr},
        },
        "DocIAPData");
    return type;
}

const RowType& DocGemStoreItem::Schema() {
    using Row = DocGemStoreItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"GemCount", &Row::GemCount},
            {"CanDouble", &Row::CanDouble},
            {"DayTimes", &Row::DayTimes},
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
            {"AdTicketCount", &Row::AdTicketCount},
            {"DayTimes", &Row::DayTimes},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocAdTicketStoreItem");
    return type;
}

const RowType& DocRemoveAdStoreItem::Schema() {
    using Row = DocRemoveAdStoreItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"RemoveInterstitial", &Row::RemoveInterstitial},
            {"RemoveAll", &Row::RemoveAll},
            {"AdCount", &Row::AdCount},
            {"GemCount", &Row::GemCount},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocRemoveAdStoreItem");
    return type;
}

const RowType& DocOtherPack::Schema() {
    using Row = DocOtherPack;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Cost", &Row::Cost},
            {"Off", &Row::Off},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
            {"Rewards", &Row::Rewards},
        },
        "DocOtherPack");
    return type;
}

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
            {"Level", &Row::Level},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocLevelPurchaseItem");
    return type;
}

}  // namespace Corvane
