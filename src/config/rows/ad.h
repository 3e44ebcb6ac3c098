/*
 * Holds the rows of the ad settings, one with numbers that time and pace the ads and two with
 * strings for ad events. Each row is plain data with a static Schema, which can be called without
 * a row and so gives the layout before any data exists. RowType is only forward-declared through
 * config/row.h, which is enough to declare a function returning a reference; code that looks
 * inside the description must include its definition.
 */
#pragma once

#include <cstdint>
#include <string>

#include "config/row.h"

namespace Corvane {

// ConfigRow has no virtual destructor, so a row must be owned and destroyed as its own type, not
// through a ConfigRow pointer.
struct DocAdConfig : ConfigRow {
    static const RowType& Schema();

    int AdInterstitialFeatureId{};
    std::int64_t AdInterstitialLoopSpawnDuration{};        // ms
    std::int64_t AdInterstitialLoopIdleSpeedUpDuration{};  // ms
    // An int, unlike the 64-bit durations around it: with a 32-bit int the largest value is
    // 2,147,483,647 ms, just under 25 days.
    int AdInterstitialUITipDuration{};                     // ms
    int SpeedUpMulValue{};
    std::int64_t HaveARestDuration{};  // ms
    int HaveARestRewardValue{};
    int NoThanksCount{};
    int AdInterstitialCountForShowUIRemoveAd{};
};

struct DocAdEventConfig : ConfigRow {
    static const RowType& Schema();

    std::string OfflineRevenueReward;
    // Schema puts no rule on this member, so it may stay empty, unlike those marked NotEmpty.
    std::string ProductionLineAvailableAdSkipReward;
    std::string ProducerResetReward;
    std::string ProducerLevelUpReward;
    std::string ProducerUnlockReward;
    std::string ProducerAvailableAdSkipReward;
    std::string InformationAdReward;
    std::string FlyingObjectAdReward;
    std::string SidebarAdDoubleIncomeReward;
    std::string SidebarAdDoubleSpeedReward;
    std::string TurntableAdReward;
    std::string PiggyBankAdReward;
    std::string FlyingObjectAdRewardExtend;
    std::string ResearchAdReward;
    std::string SeniorEngineerAdReward;
    std::string ReseardCoinAdReward;
    std::string OrderAdReward;
    std::string LoadPointAdReward;
    std::string PortShipSlotAdReward;
    std::string PortShipLeaveAdReward;
    std::string SidebarAdVehicleSpeedReward;
    std::string SidebarAdUnloadSpeedReward;
    std::string WorldLevelExpReward;
    std::string CargoHubUnlockReward;
    std::string UnloadPointUnlockReward;
    std::string AddVehicleReward;
    std::string DevEvaluationContinueReward;
    std::string DevEvaluationFinishReward;
    std::string OceanTradeExtendTimeReward;
    std::string OceanTradeUnloadPointReward;
    std::string OceanTradeDoubleCoinReward;
    std::string SuicaseAdReward;
    std::string FlyingObjectResetReward;
    std::string FlyingObjectClaimAllReward;
    std::string FlyingObjectSkipReward;
    std::string SpeedRoadReward;
    std::string CargoHubClearVehicleReward;
    std::string OceanTradeSkipReward;
    std::string ReseardSkipAdReward;
    std::string AirDropSkipAdReward;
};

// A name here cannot be turned into its DocAdEventConfig counterpart by adding Reward: that works
// for TurntableAd and TurntableAdReward, but CargoHubUnlockAd goes with CargoHubUnlockReward.
struct DocDesignEventConfig : ConfigRow {
    static const RowType& Schema();

    std::string WorldReset;
    std::string StageComplete;
    std::string ProducerLevelUp;
    std::string ProducerReset;
    std::string ProducerUnlock;
    std::string ProducerAvailable;
    std::string ProducerManuelAvailable;
    std::string ProductionLineUnlock;
    std::string ProductionLineAvailable;
    std::string SideBarInformationAd;
    std::string FlyingObjectAd;
    std::string SideBarAd;
    std::string ResearchAd;
    std::string PiggyBankAd;
    std::string FlyingObjectExtendAd;
    // The only member here that has no mark in Schema.
    std::string SpecialAd;
    std::string TurntableAd;
    std::string OfflineRevenueAd;
    std::string SeniorEngineerAd;
    std::string ReseardCoinAd;
    std::string OrderAd;
    std::string LoadPointAd;
    std::string PortShipSlotAd;
    std::string PortShipLeaveAd;
    std::string WorldLevelExpAd;
    std::string CargoHubUnlockAd;
    std::string UnloadPointAd;
    std::string AddVehicleAd;
    std::string DevEvaluationContinueAd;
    std::string DevEvaluationFinishAd;
    std::string OceanTradeExtendTimeAd;
    std::string OceanTradeUnloadPointAd;
    std::string OceanTradeDoubleCoinAd;
    std::string SuicaseAd;
    std::string FlyingObjectResetAd;
    std::string FlyingObjectClaimAllAd;
    std::string FlyingObjectSkipAd;
    std::string SpeedRoadAd;
    std::string CargoHubClearVehicleAd;
    std::string OceanTradeSkipAd;
    std::string ReseardSkipAd;
    std::string AirDropSkipAd;
};

}  // namespace Corvane
