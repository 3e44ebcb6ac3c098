#include "config/rows/ad.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocAdConfig::Schema() {
    using Row = DocAdConfig;
    static const RowType type = Describe<Row>(
        {
            {"AdInterstitialFeatureId", &Row::AdInterstitialFeatureId, RowOf("TbFeature")},
            {"AdInterstitialLoopSpawnDuration", &Row::AdInterstitialLoopSpawnDuration},
            {"AdInterstitialLoopIdleSpeedUpDuration", &Row::AdInterstitialLoopIdleSpeedUpDuration},
            {"AdInterstitialUITipDuration", &Row::AdInterstitialUITipDuration},
            {"SpeedUpMulValue", &Row::SpeedUpMulValue},
            {"HaveARestDuration", &Row::HaveARestDuration},
            {"HaveARestRewardValue", &Row::HaveARestRewardValue},
            {"NoThanksCount", &Row::NoThanksCount},
            {"AdInterstitialCountForShowUIRemoveAd", &Row::AdInterstitialCountForShowUIRemoveAd},
        },
        "DocAdConfig");
    return type;
}

const RowType& DocAdEventConfig::Schema() {
    using Row = DocAdEventConfig;
    static const RowType type = Describe<Row>(
        {
            {"OfflineRevenueReward", &Row::OfflineRevenueReward},
            {"ProductionLineAvailableAdSkipReward", &Row::ProductionLineAvailableAdSkipReward},
            {"ProducerResetReward", &Row::ProducerResetReward},
            {"ProducerLevelUpReward", &Row::ProducerLevelUpReward},
            {"ProducerUnlockReward", &Row::ProducerUnlockReward},
            {"ProducerAvailableAdSkipReward", &Row::ProducerAvailableAdSkipReward},
            {"InformationAdReward", &Row::InformationAdReward},
            {"FlyingObjectAdReward", &Row::FlyingObjectAdReward, NotRead()},
            {"SidebarAdDoubleIncomeReward", &Row::SidebarAdDoubleIncomeReward},
            {"SidebarAdDoubleSpeedReward", &Row::SidebarAdDoubleSpeedReward},
            {"TurntableAdReward", &Row::TurntableAdReward},
            {"PiggyBankAdReward", &Row::PiggyBankAdReward},
            {"FlyingObjectAdRewardExtend", &Row::FlyingObjectAdRewardExtend, NotRead()},
            {"ResearchAdReward", &Row::ResearchAdReward},
            {"SeniorEngineerAdReward", &Row::SeniorEngineerAdReward},
            {"ReseardCoinAdReward", &Row::ReseardCoinAdReward},
            {"OrderAdReward", &Row::OrderAdReward, NotRead()},
            {"LoadPointAdReward", &Row::LoadPointAdReward, NotRead()},
            {"PortShipSlotAdReward", &Row::PortShipSlotAdReward, NotRead()},
            {"PortShipLeaveAdReward", &Row::PortShipLeaveAdReward, NotRead()},
            {"SidebarAdVehicleSpeedReward", &Row::SidebarAdVehicleSpeedReward},
            {"SidebarAdUnloadSpeedReward", &Row::SidebarAdUnloadSpeedReward},
            {"WorldLevelExpReward", &Row::WorldLevelExpReward, NotRead()},
            {"CargoHubUnlockReward", &Row::CargoHubUnlockReward},
            {"UnloadPointUnlockReward", &Row::UnloadPointUnlockReward},
            {"AddVehicleReward", &Row::AddVehicleReward},
            {"DevEvaluationContinueReward", &Row::DevEvaluationContinueReward},
            {"DevEvaluationFinishReward", &Row::DevEvaluationFinishReward},
            {"OceanTradeExtendTimeReward", &Row::OceanTradeExtendTimeReward},
            {"OceanTradeUnloadPointReward", &Row::OceanTradeUnloadPointReward},
            {"OceanTradeDoubleCoinReward", &Row::OceanTradeDoubleCoinReward, NotRead()},
            {"SuicaseAdReward", &Row::SuicaseAdReward},
            {"FlyingObjectResetReward", &Row::FlyingObjectResetReward},
            {"FlyingObjectClaimAllReward", &Row::FlyingObjectClaimAllReward},
            {"FlyingObjectSkipReward", &Row::FlyingObjectSkipReward},
            {"SpeedRoadReward", &Row::SpeedRoadReward},
            {"CargoHubClearVehicleReward", &Row::CargoHubClearVehicleReward},
            {"OceanTradeSkipReward", &Row::OceanTradeSkipReward},
            {"ReseardSkipAdReward", &Row::ReseardSkipAdReward},
            {"AirDropSkipAdReward", &Row::AirDropSkipAdReward},
        },
        "DocAdEventConfig");
    return type;
}

const RowType& DocDesignEventConfig::Schema() {
    using Row = DocDesignEventConfig;
    static const RowType type = Describe<Row>(
        {
            {"WorldReset", &Row::WorldReset, NotRead()},
            {"StageComplete", &Row::StageComplete, NotRead()},
            {"ProducerLevelUp", &Row::ProducerLevelUp},
            {"ProducerReset", &Row::ProducerReset, NotRead()},
            {"ProducerUnlock", &Row::ProducerUnlock},
            {"ProducerAvailable", &Row::ProducerAvailable, NotRead()},
            {"ProducerManuelAvailable", &Row::ProducerManuelAvailable},
            {"ProductionLineUnlock", &Row::ProductionLineUnlock},
            {"ProductionLineAvailable", &Row::ProductionLineAvailable},
            {"SideBarInformationAd", &Row::SideBarInformationAd},
            {"FlyingObjectAd", &Row::FlyingObjectAd, NotRead()},
            {"SideBarAd", &Row::SideBarAd},
            {"ResearchAd", &Row::ResearchAd},
            {"PiggyBankAd", &Row::PiggyBankAd},
            {"FlyingObjectExtendAd", &Row::FlyingObjectExtendAd, NotRead()},
            {"SpecialAd", &Row::SpecialAd},
            {"TurntableAd", &Row::TurntableAd},
            {"OfflineRevenueAd", &Row::OfflineRevenueAd},
            {"SeniorEngineerAd", &Row::SeniorEngineerAd},
            {"ReseardCoinAd", &Row::ReseardCoinAd},
            {"OrderAd", &Row::OrderAd},
            {"LoadPointAd", &Row::LoadPointAd, NotRead()},
            {"PortShipSlotAd", &Row::PortShipSlotAd, NotRead()},
            {"PortShipLeaveAd", &Row::PortShipLeaveAd, NotRead()},
            {"WorldLevelExpAd", &Row::WorldLevelExpAd, NotRead()},
            {"CargoHubUnlockAd", &Row::CargoHubUnlockAd},
            {"UnloadPointAd", &Row::UnloadPointAd},
            {"AddVehicleAd", &Row::AddVehicleAd},
            {"DevEvaluationContinueAd", &Row::DevEvaluationContinueAd},
            {"DevEvaluationFinishAd", &Row::DevEvaluationFinishAd},
            {"OceanTradeExtendTimeAd", &Row::OceanTradeExtendTimeAd},
            {"OceanTradeUnloadPointAd", &Row::OceanTradeUnloadPointAd},
            {"OceanTradeDoubleCoinAd", &Row::OceanTradeDoubleCoinAd, NotRead()},
            {"SuicaseAd", &Row::SuicaseAd},
            {"FlyingObjectResetAd", &Row::FlyingObjectResetAd},
            {"FlyingObjectClaimAllAd", &Row::FlyingObjectClaimAllAd},
            {"FlyingObjectSkipAd", &Row::FlyingObjectSkipAd},
            {"SpeedRoadAd", &Row::SpeedRoadAd},
            {"CargoHubClearVehicleAd", &Row::CargoHubClearVehicleAd},
            {"OceanTradeSkipAd", &Row::OceanTradeSkipAd},
            {"ReseardSkipAd", &Row::ReseardSkipAd},
            {"AirDropSkipAd", &Row::AirDropSkipAd},
        },
        "DocDesignEventConfig");
    return type;
}

}  // namespace Corvane
