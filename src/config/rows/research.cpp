/*
 * Describes the research tables, which nest by id ranges: a research row names its first and last
 * page, and a page names its first and last item. The TypeOf functions pair the text of an enum
 * value with its enumerator, and the Schema() functions do the same for fields and members, adding
 * rules. Descriptions are built on the first call and shared afterwards, so callers get references
 * and own nothing.
 */
#include "config/rows/research.h"

#include "config/schema/describe.h"

namespace Corvane {

// The using enum inside brings the enumerators in for this function only, so names such as None or
// One don't spill into the namespace.
const EnumType& TypeOf(ResearchPageType) {
    using enum ResearchPageType;
    static const EnumType type{
        "ResearchPageType",
        {{"None", None}, {"One", One}, {"Two", Two}, {"Three", Three}, {"Four", Four}, {"Five", Five}}};
    return type;
}

// The argument serves only to select the overload: a caller can pass EResearchAdType{} or another
// value of the enum and gets the same object.
const EnumType& TypeOf(EResearchAdType) {
    using enum EResearchAdType;
    static const EnumType type{"EResearchAdType", {{"GetCoin", GetCoin}, {"AllResearchSkip", AllResearchSkip}}};
    return type;
}

const EnumType& TypeOf(ResearchItemType) {
    using enum ResearchItemType;
    // Text and enumerator are paired explicitly, so the order of the lines doesn't decide which
    // value a text stands for. A new enumerator needs its own pair here to get a text.
    static const EnumType type{"ResearchItemType",
                               {{"ProductionLinePrice", ProductionLinePrice},
                                {"ProductionLineSpeed", ProductionLineSpeed},
                                {"ProducerVehicleSpeed", ProducerVehicleSpeed},
                                {"FlyObjectRevenue", FlyObjectRevenue},
                                {"FlyObjectCoolDown", FlyObjectCoolDown},
                                {"InformationCoolDown", InformationCoolDown},
                                {"InformationMoneyReward", InformationMoneyReward},
                                {"CargoHubUnloadSpeed", CargoHubUnloadSpeed},
                                {"CargoHubRevenue", CargoHubRevenue},
                                {"EngineerVehicleSpeed", EngineerVehicleSpeed},
                                {"OceanTradeGem", OceanTradeGem},
                                {"OceanTradeCoin", OceanTradeCoin},
                                {"PerfectGoodsProbability", PerfectGoodsProbability},
                                {"PerfectGoodsRevenue", PerfectGoodsRevenue},
                                {"RushOrderProbability", RushOrderProbability}}};
    return type;
}

const RowType& DocResearch::Schema() {
    using Row = DocResearch;
    // Both ends use RowOf, so neither can be left without a page, and the end can't be an invented
    // id just past the last row.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PageStartId", &Row::PageStartId, RowOf("TbResearchPage")},
            {"PageEndId", &Row::PageEndId, RowOf("TbResearchPage")},
        },
        "DocResearch");
    return type;
}

const RowType& DocResearchPage::Schema() {
    using Row = DocResearchPage;
    // TotalExp must be more than 0, although a single item may give 0 Exp. The item range works
    // like the page range of DocResearch, with both ends naming real rows.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"NextType", &Row::NextType},
            {"Type", &Row::Type},
            {"ItemStartId", &Row::ItemStartId, RowOf("TbResearchItem")},
            {"ItemEndId", &Row::ItemEndId, RowOf("TbResearchItem")},
            {"Level", &Row::Level, NotRead()},
            {"TotalExp", &Row::TotalExp, Above(0)},
        },
        "DocResearchPage");
    return type;
}

const RowType& DocResearchItem::Schema() {
    using Row = DocResearchItem;
    // Costs may be 0 but not negative, whereas an AddValue of 0 is refused. Condition has no table
    // rule: it can mean a line, a producer or a hub, so no single table would fit it.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Title", &Row::Title, Text()},
            {"Desc", &Row::Desc, Text(1)},
            {"Type", &Row::Type},
            {"CostType", &Row::CostType},
            {"Cost", &Row::Cost, AtLeast(0)},
            {"CostGem", &Row::CostGem, AtLeast(0)},
            {"CostCoin", &Row::CostCoin, AtLeast(0)},
            {"Condition", &Row::Condition},
            {"AddValue", &Row::AddValue, Above(0)},
            {"PageIconPath", &Row::PageIconPath, NotRead()},
            {"IconPath", &Row::IconPath, Asset()},
            {"Exp", &Row::Exp, AtLeast(0)},
        },
        "DocResearchItem");
    return type;
}

const RowType& DocResearchAd::Schema() {
    using Row = DocResearchAd;
    // FeatureId must name an existing feature; the cooldown has no bound, and RewardValue is
    // marked NotRead().
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Type", &Row::Type},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"CoolDownDuration", &Row::CoolDownDuration},
            {"RewardValue", &Row::RewardValue, NotRead()},
        },
        "DocResearchAd");
    return type;
}

const RowType& DocResearchConfig::Schema() {
    using Row = DocResearchConfig;
    // CoinRewardCount is an int of at least 1, while ResearchTime is a float that only has to
    // exceed 0, so 0.5 passes there.
    static const RowType type = Describe<Row>(
        {
            {"ResearchFeatureId", &Row::ResearchFeatureId, RowOf("TbFeature")},
            {"ResearchAddOptionFeatureId", &Row::ResearchAddOptionFeatureId, NotRead()},
            {"ResearchAdMul", &Row::ResearchAdMul, NotRead()},
            {"ResearchMaxLevel", &Row::ResearchMaxLevel, NotRead()},
            {"ResearchTime", &Row::ResearchTime, Above(0)},
            {"MoneyRewardMul", &Row::MoneyRewardMul, NotRead()},
            {"GemRewardCount", &Row::GemRewardCount, NotRead()},
            {"CoinRewardCount", &Row::CoinRewardCount, AtLeast(1)},
        },
        "DocResearchConfig");
    return type;
}

}  // namespace Corvane
