/*
 * Numbers the research pages, ad choices and research items, each with its own TypeOf overload.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

// None takes 0, which makes One to Five equal 1 to 5.
enum class ResearchPageType { None = 0, One, Two, Three, Four, Five };
const EnumType& TypeOf(ResearchPageType);

enum class EResearchAdType { GetCoin = 1, AllResearchSkip };
const EnumType& TypeOf(EResearchAdType);

// PerfectGoodsProbability is 13 here but 2 in BonusType, so convert between them by name, not by
// number.
enum class ResearchItemType {
    ProductionLinePrice = 1,
    ProductionLineSpeed,
    ProducerVehicleSpeed,
    FlyObjectRevenue,
    FlyObjectCoolDown,
    InformationCoolDown,
    InformationMoneyReward,
    CargoHubUnloadSpeed,
    CargoHubRevenue,
    EngineerVehicleSpeed,
    OceanTradeGem,
    OceanTradeCoin,
    PerfectGoodsProbability,
    PerfectGoodsRevenue,
    RushOrderProbability
};
const EnumType& TypeOf(ResearchItemType);

}  // namespace Corvane
