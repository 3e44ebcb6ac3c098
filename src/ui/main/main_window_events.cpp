/*
 * Ties events of the game to the parts of the main window and the currency bar that they make out
 * of date. The constants name one refresh or a group of them, and ListMainWindowEvents enters
 * under each event those it sets off. Filling the table refreshes nothing; that happens when an
 * event comes. The constants are template arguments of On, so the pairs are fixed at compile time.
 */
#include "model/events/achievement_events.h"
#include "model/events/ad_events.h"
#include "model/events/app_events.h"
#include "model/events/bonus_events.h"
#include "model/events/dev_evaluation_events.h"
#include "model/events/engineer_events.h"
#include "model/events/equipment_events.h"
#include "model/events/ocean_trade_events.h"
#include "model/events/producer_events.h"
#include "model/events/quest_events.h"
#include "model/events/research_events.h"
#include "model/events/store_events.h"
#include "model/events/vehicle_events.h"
#include "model/events/wallet_events.h"
#include "model/events/world_events.h"
#include "ui/framework/window.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

template <auto... Parts>
constexpr auto parts = refreshes<UIMain, UIMainSystem::RefreshPart<Parts...>>;
constexpr auto all = refreshes<UIMain, UIMainSystem::Refresh>;
// The currency bar is a window of its own, so this and income name UICurrencyBar as their target
// and not UIMain.
constexpr auto wallet = refreshes<UICurrencyBar, UICurrencyBarSystem::Refresh>;
// Kept apart from wallet, so that a producer's new level can renew the income per second without
// the bar's full refresh.
constexpr auto income = refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshPerSecondTotalIncome>;

// The four boosts are renewed together; the table doesn't tell apart which of them an event is
// about.
constexpr auto boosts = parts<&UIMain::esSideBarAdDoubleIncome, &UIMain::esSideBarAdDoubleSpeed,
                              &UIMain::esSideBarAdVehicleSpeed, &UIMain::esSideBarAdUnloadSpeed>;
constexpr auto specialAd = parts<&UIMain::esSpecialAd>;
constexpr auto speedRoad = parts<&UIMain::esSpeedRoadTipBtn>;
constexpr auto research = parts<&UIMain::esResearchBtn>;
constexpr auto achievement = parts<&UIMain::esAchievementBtn>;
constexpr auto devEvaluation = parts<&UIMain::esDevEvaBtn>;
constexpr auto engineer = parts<&UIMain::esEngineerBtn>;
constexpr auto ceo = parts<&UIMain::esCeoBtn>;
constexpr auto store = parts<&UIMain::esStoreBtn>;
// The button and its purchase tip depend on the same events, so they share one name.
constexpr auto vehicleSpeedUp = parts<&UIMain::esVehicleSpeedUpBtn, &UIMain::esVehicleSpeedUpPurchaseTipBtn>;
constexpr auto oceanTrade = parts<&UIMain::esOceanTradeBtn>;
constexpr auto airDrop = parts<&UIMain::esAirDropTipBtn>;
// The turntable's events reach esSlewingBtn under this name.
constexpr auto wheel = parts<&UIMain::esSlewingBtn>;
constexpr auto quest = parts<&UIMain::esQuestBar>;

}  // namespace

// A widget that comes to depend on something new needs the matching event here, or it can go on
// showing an old state.
void ListMainWindowEvents(EventTable& events) {
    // The tip for speed roads isn't among the widgets of UIMain::Refresh, so it is named beside
    // all.
    events.On<MoneyRefreshEvent, wallet, all, speedRoad>();
    // Research and engineers listen to gems and to coins, the store button to gems but not to
    // coins.
    events.On<GemRefreshEvent, wallet, research, engineer, store>();
    events.On<CoinRefreshEvent, wallet, research, engineer>();
    events.On<AdTicketRefreshEvent, wallet, boosts, parts<&UIMain::esRemoveAdBtn>>();

    // A boost that starts or stops renews the income per second too. The daily reset and the
    // reappearing further down touch the buttons alone.
    events.On<SideBarAdActionStartEvent, boosts, income>();
    events.On<SideBarAdActionStopEvent, boosts, income>();
    events.On<SideBarAdDailyTimesResetEvent, boosts>();
    events.On<SideBarAdReappearFinishEvent, boosts>();
    events.On<SideBarFeatureActivateEvent, boosts>();
    events.On<RemoveRewardEvent, boosts>();
    // The special ad has its own four events, so its changes leave the boosts as they are.
    events.On<SpecialAdActionStartEvent, specialAd>();
    events.On<SpecialAdActionStopEvent, specialAd>();
    events.On<SpecialAdReappearStartEvent, specialAd>();
    events.On<SpecialAdReappearFinishEvent, specialAd>();

    // The tips for speed roads, flying objects and air drops are named one by one, as
    // UIMain::Refresh leaves them out. The income is named because it belongs to the currency bar.
    events.On<ShowWorldEvent, all, income, speedRoad, parts<&UIMain::esFlyObjectTipBtn, &UIMain::esAirDropTipBtn>>();
    events.On<WorldUnlockFeatureEvent, all>();
    // This can come many times during one drag, so it renews a single widget and not the whole
    // window.
    events.On<TouchFingerMoveEvent, parts<&UIMain::esNewProductionLineUnlockInfo>>();
    events.On<RemoveAdOnGetStartCoolEvent, speedRoad>();
    events.On<RemoveAdOnGetStopCoolEvent, speedRoad>();

    events.On<ProducerLevelUpEvent, income>();
    events.On<ProducerResetEvent, income>();
    events.On<ProducerUnlockEvent, income>();
    // The start by hand renews the speed road tip but not the income, which is renewed at the
    // unlock above.
    events.On<ProducerManualAvailableEvent, speedRoad>();
    events.On<SpeedRoadUnlockEvent, speedRoad>();

    events.On<AchievementActiveEvent, achievement>();
    // Of the three achievement events this one also renews the income.
    events.On<AchievementGetRewardEvent, achievement, income>();
    events.On<AchievementValueChangeEvent, achievement>();
    events.On<ResearchFeatureActivateEvent, research>();
    events.On<ResearchItemUnlockEvent, research, income>();
    events.On<ResearchPageActionStopEvent, research>();
    events.On<ResearchUpgradeEvent, research>();
    events.On<DevEvaluationActiveEvent, devEvaluation>();
    events.On<DevEvaluationAddPointEvent, devEvaluation>();
    events.On<DevEvaluationChangeEvent, devEvaluation>();
    events.On<EngineerFeatureActivateEvent, engineer>();
    events.On<EngineerLevelUpEvent, engineer>();
    events.On<CEOFeatureActivateEvent, ceo>();
    // Equipment has no widget of its own here; its changes show on the CEO's button.
    events.On<EquipmentChangeEvent, ceo>();
    events.On<EquipmentNewEvent, ceo>();
    events.On<QuestAvailableEvent, quest>();
    events.On<QuestAddProgressEvent, quest>();

    events.On<AdInterstitialShowUIRemoveAdEvent, parts<&UIMain::esRemoveAdBtn>>();
    // Besides its own button the store brings up two purchase offers, so all three are renewed.
    events.On<InGameStoreFeatureActivateEvent, store,
              parts<&UIMain::esVehicleSpeedUpPurchaseTipBtn, &UIMain::esRemoveAdBtn>>();
    // Suitcases have no widget in this table either, and their events go to the store button.
    events.On<SuitcaseAddRewardCountEvent, store>();
    events.On<SuitcaseFeatureActivateEvent, store>();
    events.On<SuitcaseRewardEvent, store>();
    events.On<VehicleSpeedUpActionStartEvent, vehicleSpeedUp>();
    events.On<VehicleSpeedUpActionStopEvent, vehicleSpeedUp>();
    events.On<VehicleSpeedUpBuyEvent, vehicleSpeedUp>();
    events.On<PiggyBankActive, parts<&UIMain::esPiggyBankBtn>>();
    events.On<OceanTradeActivateEvent, oceanTrade>();
    events.On<OceanTradeReappearStartEvent, oceanTrade>();
    events.On<OceanTradeReappearRunEvent, oceanTrade>();
    events.On<OceanTradeReappearFinishEvent, oceanTrade>();
    // These cover an air drop that stops or is claimed; a change of world renews the tip through
    // ShowWorldEvent.
    events.On<AirDropActionStopEvent, airDrop>();
    events.On<AirDropClaimRewardEvent, airDrop>();
    events.On<FlyingObjectOnApronEvent, parts<&UIMain::esFlyObjectTipBtn>>();
    events.On<TurntableResetDailyTimesEvent, wheel>();
    events.On<TurntableUnlockEvent, wheel>();
}

}  // namespace Corvane
