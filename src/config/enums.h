/*
 * Lists the choices that table columns can hold, each enumeration paired with a TypeOf that gives
 * its EnumType. Values without a number continue from the one before by 1. Table files store the
 * number and not the name, so a value inserted in the middle or moved gives existing files another
 * meaning; new ones belong at the end.
 */
#pragma once

// What columns of the tables choose from. Apart from the rows, so that who needs only these doesn't read those.
namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class LanguageType {
    ChineseSimplified = 0,
    English,
    ChineseTraditional,
    German,
    Spanish,
    French,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Portuguese,
    Russian,
    Thai,
    Turkish,
    Vietnamese
};
// The argument serves to pick the overload by its type.
const EnumType& TypeOf(LanguageType);

// The numbers in the Dialogue names are not the values: Dialogue3 is 4 and Dialogue9 is 19,
// because other steps stand between them.
enum class GuideType {
    Dialogue1 = 1,
    Dialogue2,
    UnlockProducer,
    Dialogue3,
    Dialogue4,
    ManulProducer,
    WaitUnlockCargoHub,
    Dialogue5,
    Dialogue6,
    UnlockCargoHub,
    ManulCargoHub,
    GetSpeedUp,
    FollowCar,
    WaitSale,
    Dialogue7,
    Sale,
    Dialogue8,
    WaitProducerUpgrade,
    Dialogue9,
    ProducerUpgrade
};
const EnumType& TypeOf(GuideType);

// Runs from Common, 1, to Myth, 11, with the numbered steps in between: Epic is 4, Epic2 is 6,
// Legendary is 7.
enum class QualityType {
    Common = 1,
    Uncommon,
    Rare,
    Epic,
    Epic1,
    Epic2,
    Legendary,
    Legendary1,
    Legendary2,
    Legendary3,
    Myth
};
const EnumType& TypeOf(QualityType);

enum class EquipmentType { Role = 1, Car, Office };
const EnumType& TypeOf(EquipmentType);

enum class BonusType {
    DoubleRevenue = 1,
    PerfectGoodsProbability,
    PerfectGoodsRevenue,
    RushOrderProbability,
    RushOrderRevenue,
    RushOrderTime,
    AllFacilitiesSpeed,
    VehicleLimitForAllFacilities,
    AllVehicleSpeed,
    SpeedOfAllPorts,
    InstantCompletionProbability,
    HelicopterSpeedUp
};
const EnumType& TypeOf(BonusType);

// Shares names with other enumerations but not their numbers: OceanTradeGem is 12 here and 11 in
// ResearchItemType, so a cast between them picks the wrong entry.
enum class EFlyingObjectType {
    AllVehiclesSpeedUp = 1,
    PortSpeedIncreased,
    AllFacilitiesSpeedUp,
    AllFacilitiesIncreased,
    PerSecondIncome,
    FreeGem,
    HelicopterResupplyTime,
    SmallAirDrop,
    MediumAirDrop,
    LargeAirDrop,
    OceanTradeTime,
    OceanTradeGem,
    ResearchCost
};
const EnumType& TypeOf(EFlyingObjectType);

// Green is 2 and Blue is 3, the other way round than in ColorType, so the two must not be cast
// into each other.
enum class FlyingObjectQualityType { Gray = 1, Green, Blue, Golden };
const EnumType& TypeOf(FlyingObjectQualityType);

enum class ColorType { Red = 1, Blue, Green, Yellow, Purple, White };
const EnumType& TypeOf(ColorType);

enum class ESideBarAdType { DoubleIncome = 1, DoubleSpeed, VehicleSpeed, UnloadSpeed };
const EnumType& TypeOf(ESideBarAdType);

enum class ESpecialAdType { Engineer = 1 };
const EnumType& TypeOf(ESpecialAdType);

// Starts with Money at 0, so a field initialised to zero already means Money; in CurrencyType 0 is
// None and Money is 1.
enum class ESideBarInformationType { Money = 0, Gem, Engineer, News };
const EnumType& TypeOf(ESideBarInformationType);

enum class BtnType { Close = 0, Get, GetAndAd, Ad };
const EnumType& TypeOf(BtnType);

enum class QuestType { UpgradeProducer = 0, Research, TradeComplete, Transportation, Income, GameTime };
const EnumType& TypeOf(QuestType);

enum class ResearchPageType { None = 0, One, Two, Three, Four, Five };
const EnumType& TypeOf(ResearchPageType);

enum class EResearchAdType { GetCoin = 1, AllResearchSkip };
const EnumType& TypeOf(EResearchAdType);

// Some names also occur in BonusType with other numbers: PerfectGoodsProbability is 13 here and 2
// there.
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

// Money, Gem and Coin have the same numbers as in CurrencyType, but it ends there: 4 is
// PerSecondIncome here and Dollar there, and AdTicket is 14 against 5.
enum class ERewardType {
    None = 0,
    Money,
    Gem,
    Coin,
    PerSecondIncome,
    Research,
    Engineer,
    SpecialOrder,
    FlyObject,
    Achievement,
    Information,
    Illustrated,
    Turntable,
    OceanTrade,
    AdTicket,
    Suitcase,
    GreenEquip,
    BlueEquip,
    PurpleEquip,
    RandomEquip
};
const EnumType& TypeOf(ERewardType);

enum class TaskType {
    Login = 0,
    Transportation,
    FlyObject,
    Coin,
    WatchAd,
    DevEvaluation,
    Star,
    Research,
    OceanTrade,
    Unlock
};
const EnumType& TypeOf(TaskType);

enum class AchievementItemType { Income = 0, UnlockProducer, Transport };
const EnumType& TypeOf(AchievementItemType);

// The values rise with the grade, from D at 1 to SSS at 9, so grades can be compared by order.
enum class DevEvaType { D = 1, C, B, BB, A, AA, S, SS, SSS };
const EnumType& TypeOf(DevEvaType);

enum class DevEvaluationPointType {
    Unlock = 1,
    Star,
    Reset,
    Research,
    Helicopter,
    PerfectGoods,
    RushOrders,
    Turntable,
    CardDraw
};
const EnumType& TypeOf(DevEvaluationPointType);

enum class UnlcokType { Free = 1, Ad, Research, Currency };
const EnumType& TypeOf(UnlcokType);

enum class ProductType { Consumable = 0, NonConsumable, Subscription };
const EnumType& TypeOf(ProductType);

// Diamond is 2, the number that Gem has in CurrencyType, while 3 is Prop here and Coin there.
enum class TurntableRewardType { None = 0, Money, Diamond, Prop, Redouble };
const EnumType& TypeOf(TurntableRewardType);

}  // namespace Corvane
