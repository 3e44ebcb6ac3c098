/*
 * Builds the descriptions of the rows for ad settings and ad events, tying the name of each field
 * to the struct member that receives it and, for nearly all of them, to a rule or mark. Each
 * Schema hands its list to Describe on the first call, keeps the result in a function-local static
 * and returns a reference to that same object on later calls. C++ makes this first initialisation
 * thread-safe, so callers need no set-up step. The lists follow file order, so moving an entry
 * changes the description even when the struct stays as it is.
 */
#include "config/rows/ad.h"

#include "config/schema/describe.h"

namespace Corvane {

// RowOf ties AdInterstitialFeatureId to a row of TbFeature, so this description depends on another
// table by name, and renaming that table means changing the string here as well. The other eight
// entries carry lower bounds.
const RowType& DocAdConfig::Schema() {
    using Row = DocAdConfig;
    // The four durations are in milliseconds, so AtLeast(1000) puts their floor at one second:
    // 30000 stands for half a minute, whereas a 30 written as if in seconds falls below the bound.
    // The other four numbers start at 1, which rules out the zero that an unset member would hold.
    static const RowType type = Describe<Row>(
        {
            {"AdInterstitialFeatureId", &Row::AdInterstitialFeatureId, RowOf("TbFeature")},
            {"AdInterstitialLoopSpawnDuration", &Row::AdInterstitialLoopSpawnDuration, AtLeast(1000)},
            {"AdInterstitialLoopIdleSpeedUpDuration", &Row::AdInterstitialLoopIdleSpeedUpDuration, AtLeast(1000)},
            {"AdInterstitialUITipDuration", &Row::AdInterstitialUITipDuration, AtLeast(1000)},
            {"SpeedUpMulValue", &Row::SpeedUpMulValue, AtLeast(1)},
            {"HaveARestDuration", &Row::HaveARestDuration, AtLeast(1000)},
            {"HaveARestRewardValue", &Row::HaveARestRewardValue, AtLeast(1)},
            {"NoThanksCount", &Row::NoThanksCount, AtLeast(1)},
            {"AdInterstitialCountForShowUIRemoveAd", &Row::AdInterstitialCountForShowUIRemoveAd, AtLeast(1)},
        },
        "DocAdConfig");
    // The static outlives the call, so callers may keep the reference until static objects are
    // destroyed at program exit.
    return type;
}

// Describes forty string members, of which 31 are marked NotEmpty, eight NotRead and one not at
// all. A std::string starts out empty, so for the NotEmpty members the default is not an
// acceptable value and the data has to supply a text.
const RowType& DocAdEventConfig::Schema() {
    using Row = DocAdEventConfig;
    // Each entry pairs a literal with a pointer to member. The compiler checks that the member
    // exists, but not that the literal beside it has the same name. As all the members here are
    // strings, two swapped pointers would still compile and would put each text in the other's
    // place.
    static const RowType type = Describe<Row>(
        {
            {"OfflineRevenueReward", &Row::OfflineRevenueReward, NotEmpty()},
            {"ProductionLineAvailableAdSkipReward", &Row::ProductionLineAvailableAdSkipReward},
            {"ProducerResetReward", &Row::ProducerResetReward, NotEmpty()},
            {"ProducerLevelUpReward", &Row::ProducerLevelUpReward, NotEmpty()},
            {"ProducerUnlockReward", &Row::ProducerUnlockReward, NotEmpty()},
            {"ProducerAvailableAdSkipReward", &Row::ProducerAvailableAdSkipReward, NotEmpty()},
            {"InformationAdReward", &Row::InformationAdReward, NotEmpty()},
            {"FlyingObjectAdReward", &Row::FlyingObjectAdReward, NotRead()},
            {"SidebarAdDoubleIncomeReward", &Row::SidebarAdDoubleIncomeReward, NotEmpty()},
            {"SidebarAdDoubleSpeedReward", &Row::SidebarAdDoubleSpeedReward, NotEmpty()},
            {"TurntableAdReward", &Row::TurntableAdReward, NotEmpty()},
            {"PiggyBankAdReward", &Row::PiggyBankAdReward, NotEmpty()},
            {"FlyingObjectAdRewardExtend", &Row::FlyingObjectAdRewardExtend, NotRead()},
            {"ResearchAdReward", &Row::ResearchAdReward, NotEmpty()},
            {"SeniorEngineerAdReward", &Row::SeniorEngineerAdReward, NotEmpty()},
            {"ReseardCoinAdReward", &Row::ReseardCoinAdReward, NotEmpty()},
            {"OrderAdReward", &Row::OrderAdReward, NotRead()},
            {"LoadPointAdReward", &Row::LoadPointAdReward, NotRead()},
            {"PortShipSlotAdReward", &Row::PortShipSlotAdReward, NotRead()},
            {"PortShipLeaveAdReward", &Row::PortShipLeaveAdReward, NotRead()},
            {"SidebarAdVehicleSpeedReward", &Row::SidebarAdVehicleSpeedReward, NotEmpty()},
            {"SidebarAdUnloadSpeedReward", &Row::SidebarAdUnloadSpeedReward, NotEmpty()},
            {"WorldLevelExpReward", &Row::WorldLevelExpReward, NotRead()},
            {"CargoHubUnlockReward", &Row::CargoHubUnlockReward, NotEmpty()},
            {"UnloadPointUnlockReward", &Row::UnloadPointUnlockReward, NotEmpty()},
            {"AddVehicleReward", &Row::AddVehicleReward, NotEmpty()},
            {"DevEvaluationContinueReward", &Row::DevEvaluationContinueReward, NotEmpty()},
            {"DevEvaluationFinishReward", &Row::DevEvaluationFinishReward, NotEmpty()},
            {"OceanTradeExtendTimeReward", &Row::OceanTradeExtendTimeReward, NotEmpty()},
            {"OceanTradeUnloadPointReward", &Row::OceanTradeUnloadPointReward, NotEmpty()},
            {"OceanTradeDoubleCoinReward", &Row::OceanTradeDoubleCoinReward, NotRead()},
            {"SuicaseAdReward", &Row::SuicaseAdReward, NotEmpty()},
            {"FlyingObjectResetReward", &Row::FlyingObjectResetReward, NotEmpty()},
            {"FlyingObjectClaimAllReward", &Row::FlyingObjectClaimAllReward, NotEmpty()},
            {"FlyingObjectSkipReward", &Row::FlyingObjectSkipReward, NotEmpty()},
            {"SpeedRoadReward", &Row::SpeedRoadReward, NotEmpty()},
            {"CargoHubClearVehicleReward", &Row::CargoHubClearVehicleReward, NotEmpty()},
            {"OceanTradeSkipReward", &Row::OceanTradeSkipReward, NotEmpty()},
            {"ReseardSkipAdReward", &Row::ReseardSkipAdReward, NotEmpty()},
            {"AirDropSkipAdReward", &Row::AirDropSkipAdReward, NotEmpty()},
        },
        "DocAdEventConfig");
    return type;
}

// The marks here do not mirror those of DocAdEventConfig entry for entry: OrderAd is NotEmpty
// while OrderAdReward is NotRead, and ProducerReset is NotRead while ProducerResetReward is
// NotEmpty. When an event changes, look at both lists instead of copying a mark from one to the
// other.
const RowType& DocDesignEventConfig::Schema() {
    using Row = DocDesignEventConfig;
    // SpecialAd is the one entry without a mark, so the list puts no condition on it. A new event
    // needs a member in the struct and an entry here, at the place the field has in the file; a
    // member left out of this list is absent from the description.
    static const RowType type = Describe<Row>(
        {
            {"WorldReset", &Row::WorldReset, NotRead()},
            {"StageComplete", &Row::StageComplete, NotRead()},
            {"ProducerLevelUp", &Row::ProducerLevelUp, NotEmpty()},
            {"ProducerReset", &Row::ProducerReset, NotRead()},
            {"ProducerUnlock", &Row::ProducerUnlock, NotEmpty()},
            {"ProducerAvailable", &Row::ProducerAvailable, NotRead()},
            {"ProducerManuelAvailable", &Row::ProducerManuelAvailable, NotEmpty()},
            {"ProductionLineUnlock", &Row::ProductionLineUnlock, NotEmpty()},
            {"ProductionLineAvailable", &Row::ProductionLineAvailable, NotEmpty()},
            {"SideBarInformationAd", &Row::SideBarInformationAd, NotEmpty()},
            {"FlyingObjectAd", &Row::FlyingObjectAd, NotRead()},
            {"SideBarAd", &Row::SideBarAd, NotEmpty()},
            {"ResearchAd", &Row::ResearchAd, NotEmpty()},
            {"PiggyBankAd", &Row::PiggyBankAd, NotEmpty()},
            {"FlyingObjectExtendAd", &Row::FlyingObjectExtendAd, NotRead()},
            {"SpecialAd", &Row::SpecialAd},
            {"TurntableAd", &Row::TurntableAd, NotEmpty()},
            {"OfflineRevenueAd", &Row::OfflineRevenueAd, NotEmpty()},
            {"SeniorEngineerAd", &Row::SeniorEngineerAd, NotEmpty()},
            {"ReseardCoinAd", &Row::ReseardCoinAd, NotEmpty()},
            {"OrderAd", &Row::OrderAd, NotEmpty()},
            {"LoadPointAd", &Row::LoadPointAd, NotRead()},
            {"PortShipSlotAd", &Row::PortShipSlotAd, NotRead()},
            {"PortShipLeaveAd", &Row::PortShipLeaveAd, NotRead()},
            {"WorldLevelExpAd", &Row::WorldLevelExpAd, NotRead()},
            {"CargoHubUnlockAd", &Row::CargoHubUnlockAd, NotEmpty()},
            {"UnloadPointAd", &Row::UnloadPointAd, NotEmpty()},
            {"AddVehicleAd", &Row::AddVehicleAd, NotEmpty()},
            {"DevEvaluationContinueAd", &Row::DevEvaluationContinueAd, NotEmpty()},
            {"DevEvaluationFinishAd", &Row::DevEvaluationFinishAd, NotEmpty()},
            {"OceanTradeExtendTimeAd", &Row::OceanTradeExtendTimeAd, NotEmpty()},
            {"OceanTradeUnloadPointAd", &Row::OceanTradeUnloadPointAd, NotEmpty()},
            {"OceanTradeDoubleCoinAd", &Row::OceanTradeDoubleCoinAd, NotRead()},
            {"SuicaseAd", &Row::SuicaseAd, NotEmpty()},
            {"FlyingObjectResetAd", &Row::FlyingObjectResetAd, NotEmpty()},
            {"FlyingObjectClaimAllAd", &Row::FlyingObjectClaimAllAd, NotEmpty()},
            {"FlyingObjectSkipAd", &Row::FlyingObjectSkipAd, NotEmpty()},
            {"SpeedRoadAd", &Row::SpeedRoadAd, NotEmpty()},
            {"CargoHubClearVehicleAd", &Row::CargoHubClearVehicleAd, NotEmpty()},
            {"OceanTradeSkipAd", &Row::OceanTradeSkipAd, NotEmpty()},
            {"ReseardSkipAd", &Row::ReseardSkipAd, NotEmpty()},
            {"AirDropSkipAd", &Row::AirDropSkipAd, NotEmpty()},
        },
        "DocDesignEventConfig");
    return type;
}

}  // namespace Corvane
