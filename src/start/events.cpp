/*
 * Ties each kind of game event to the handlers that answer it. ListEvents fills the table with one
 * On call per event, and the handlers are template arguments, so the bindings are fixed at compile
 * time. Some handlers are functions written for one event; others are built from adapters such as
 * refreshes, refreshesMain, refreshesView, grants, addsTask and addsPoint. Publishers, such as the
 * touch listeners, name just the event and need not know the screens. An event may have both game
 * logic and screen updates in its entry.
 */
#include "features/battle_pass/battle_pass_purchase.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/collection/illustrated.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/achievement.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_tickets.h"
#include "features/store/gems.h"
#include "features/store/packs.h"
#include "features/store/remove_ads.h"
#include "features/store/side_bar_ads.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "features/turntable/turntable.h"
#include "framework/events/framework_events.h"
#include "model/economy/wallet.h"
#include "model/events/achievement_events.h"
#include "model/events/ad_events.h"
#include "model/events/app_events.h"
#include "model/events/bonus_events.h"
#include "model/events/cargo_hub_events.h"
#include "model/events/dev_evaluation_events.h"
#include "model/events/dispatch_events.h"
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
#include "model/feature_context.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/cargo_hub_guide.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "screens/announcements.h"
#include "screens/battle_pass/battle_pass.h"
#include "screens/battle_pass/purchase.h"
#include "screens/collection/illustrated_view.h"
#include "screens/engineer/engineer.h"
#include "screens/equipment/equipment_merge.h"
#include "screens/equipment/equipment_page.h"
#include "screens/equipment/open_suitcase.h"
#include "screens/flying_objects/gift.h"
#include "screens/guide/guide_view.h"
#include "screens/ocean_trade/ocean_trade_enter.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "screens/progression/dev_evaluation_page.h"
#include "screens/progression/quest_bar.h"
#include "screens/research/research.h"
#include "screens/settings/rate.h"
#include "screens/store/ad_interstitial_view.h"
#include "screens/store/information.h"
#include "screens/store/offline_revenue.h"
#include "screens/store/piggy_bank.h"
#include "screens/store/rest.h"
#include "screens/store/store_window.h"
#include "screens/store/thanks.h"
#include "screens/store/vehicle_speed_up.h"
#include "screens/turntable/lucky_turntable.h"
#include "start/daily_midnight_cycle.h"
#include "start/device.h"
#include "start/loading.h"
#include "start/parts.h"
#include "start/save.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"
#include "view/camera/camera_view_component.h"
#include "view/common/refreshes_view.h"
#include "view/dispatch/dispatch_view.h"
#include "view/engineer/engineer_view.h"
#include "view/flying_objects/flying_object_view.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/road/speed_road_view.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/production_line_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

// What is worth so many seconds of income is worth less once a boost ends.
constexpr auto refreshesPrizes = [](EntityScene& scene, const auto& event) {
    // Two events of different types use this list, FlyingObjectActionStopEvent and
    // SideBarAdActionStopEvent, so the event is taken as auto and handed on unchanged.
    refreshes<UIPiggyBank>(scene, event);
    // A second argument names the function to run for the screen; with one argument, as for
    // UIPiggyBank, the adapter settles what a refresh is.
    refreshes<UIRest, UIRestSystem::ShowReward>(scene, event);
    refreshes<UISideBarInformation, UISideBarInformationSystem::ShowAmounts>(scene, event);
    refreshes<UILuckyTurntable>(scene, event);
    refreshes<UIDevEvaluation>(scene, event);
    refreshes<UIFlyingObjectGift>(scene, event);
    // The gift has two window types, and both must be named, as they are for
    // FlyingObjectGroupSelectEvent.
    refreshes<UIFlyingObjectGiftHighest>(scene, event);
};

// A worn piece may have opened a bonus, which would otherwise wait for the next change of clothes.
constexpr AfterEvent<"RefreshEquipVehicleCount", ProducerHelper::RefreshEquipVehicleCount> refreshesEquipVehicles;

}  // namespace

// The first argument of On is the event and the rest are its handlers. The entries run roughly by
// event name but not strictly: GemStoreItemCooldownTimerEvent stands after HideWindowEvent. Search
// for the type before adding an entry, since each event here has one.
void ListEvents(EventTable& events) {
    // refreshesMain takes a list of targets on the main window; naming one member keeps the entry
    // narrower than naming UIMain::Refresh.
    events.On<AchievementActiveEvent, refreshesMain<&UIMain::esAchievementBtn>>();
    // Claiming a reward also reaches the income per second and the producer views, whereas the
    // active and value-change events name the button alone.
    events.On<AchievementGetRewardEvent,
              refreshesMain<&UIMain::esAchievementBtn, UICurrencyBarSystem::RefreshPerSecondTotalIncome>,
              AchievementGetRewardEventProducerViewRefresh>();
    events.On<AchievementValueChangeEvent, refreshesMain<&UIMain::esAchievementBtn>>();
    events.On<AddMoneyCheckAchievementEvent, AddMoneyCheckAchievementEventAchievementUnlock>();
    events.On<AdInterstitialShowEvent, AdInterstitialShowEventRefresh>();
    events.On<AdInterstitialShowUIRemoveAdEvent, refreshesMain<&UIMain::esRemoveAdBtn>>();
    // One refreshesMain list may mix kinds of target: RefreshAd is a function of UIMainSystem, the
    // other a pointer to a method of UICurrencyBar.
    events.On<AdTicketRefreshEvent, refreshes<UIInGameStore>,
              refreshesMain<UIMainSystem::RefreshAd, &UICurrencyBar::Refresh>>();
    events.On<AdTicketStoreItemBuyEvent, AdTicketStoreItemBuyEventUIGetRewardShow>();
    // The five air drop events share one view refresh, so that function has to suit each stage of
    // a drop. The tip button is added for the stop and the claim.
    events.On<AirDropActionStartEvent, refreshesView<AirDropView, AirDropViewSystem::Refresh>>();
    events.On<AirDropActionStopEvent, refreshesMain<&UIMain::esAirDropTipBtn>,
              refreshesView<AirDropView, AirDropViewSystem::Refresh>>();
    events.On<AirDropActivateEvent, refreshesView<AirDropView, AirDropViewSystem::Refresh>>();
    events.On<AirDropClaimRewardEvent, refreshesMain<&UIMain::esAirDropTipBtn>,
              refreshesView<AirDropView, AirDropViewSystem::Refresh>>();
    events.On<AirDropSetInfoEvent, refreshesView<AirDropView, AirDropViewSystem::Refresh>>();
    events.On<AllPortShipMoveEvent, AllPortShipMoveEventMove>();
    // The event comes both when focus is gained and when it is lost, and the table does not filter
    // by the flag. Each handler must read isFocus itself, as AppFocusEventSave does when it
    // returns without saving on a gain.
    events.On<AppFocusEvent, AppFocusEventSave, AppFocusEventDayCheck, AppFocusEventOfflineIncomeShow>();
    // Pausing saves and checks the day as focus does, but has no offline income handler.
    events.On<AppPauseEvent, AppPauseEventSave, AppPauseEventDayCheck>();
    // The second handler is named after a different event than the one it is bound to. To learn
    // when a handler runs, look for its place in this table instead of trusting its name.
    events.On<BattlePassAddExpEvent, refreshes<UIBattlePass>, WorldAddExpEventUICurrencyBarRefresh>();
    events.On<BattlePassClaimRewardEvent, refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>,
              shows<UIGetRewardBattlePass>>();
    // named gives a handler a string of its own. Here it sets the refresh of the level purchase
    // window apart from the refresh of UIBattlePass in the same entry.
    events.On<BattlePassLevelPurchaseEvent, refreshes<UIBattlePass>,
              named<"BattlePassLevelPurchaseEventUIRefresh", refreshes<UIBattlePassLevelPurchase>>,
              shows<UIBattlePassUpgrade>, refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    // UIBattlePassUpgrade appears under two adapters: announces takes it together with
    // UIBattlePass, and refreshes takes it alone. A purchased level reaches the same window
    // through shows instead.
    events.On<BattlePassLevelUpEvent, announces<UIBattlePassUpgrade, UIBattlePass>, refreshes<UIBattlePassUpgrade>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    events.On<BattlePassPurchaseEvent, refreshes<UIBattlePass>>();
    // Start and stop of the activity have identical handlers, so a screen that depends on the
    // activity running belongs in both entries.
    events.On<BattlePassStartActivityEvent, refreshes<UIBattlePass>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    events.On<BattlePassStopActivityEvent, refreshes<UIBattlePass>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    // A changed count uses RefreshTaskItem, while a claim or the daily reset uses LoadTasks.
    // Counts change more often than the list itself, so keep this path the lighter one.
    events.On<BattlePassTaskAddCountEvent,
              named<"BattlePassTaskAddCountEventUIBattlePassTaskRefresh",
                    refreshes<UIBattlePass, UIBattlePassSystem::RefreshTaskItem>>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    events.On<BattlePassTaskClaimRewardEvent, refreshes<UIBattlePass, UIBattlePassSystem::LoadTasks>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshBattlePassBar>>();
    // Unlike a claim, the daily reset does not name the battle pass bar.
    events.On<BattlePassTaskDailyResetEvent, refreshes<UIBattlePass, UIBattlePassSystem::LoadTasks>>();
    events.On<CEOFeatureActivateEvent, refreshesMain<&UIMain::esCeoBtn>>();
    // Seven hub events, from activation to unlocking, lead to the same
    // CargoHubViewSystem::Refresh. It gets no hint here of which change took place, so it must
    // work from the state of the hub.
    events.On<CargoHubActivateEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    // Money waiting for sale has a handler of its own instead of the common hub refresh. The guide
    // is checked for WaitSale here and for Sale once the money is cleared.
    events.On<CargoHubAddSaleMoneyEvent, checksGuide<GuideType::WaitSale>, CargoHubAddSaleMoneyEventMoneyRefresh>();
    events.On<CargoHubClearReappearFinishEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    events.On<CargoHubClearSaleMoneyEvent, CargoHubClearSaleMoneyEventAchievementAdd, checksGuide<GuideType::Sale>,
              CargoHubClearSaleMoneyEventRefresh>();
    events.On<CargoHubFinishAvailableEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    events.On<CargoHubLevelUpEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    // Game logic and view work share this entry: starting the producer, the guide step and the
    // evaluation point stand beside the view refresh. Removing it as mere display code would cut
    // all of them.
    events.On<CargoHubManualAvailableEvent, CargoHubManualAvailableEventProducerStart,
              checksGuide<GuideType::UnlockCargoHub>, addsPoint<DevEvaluationPointType::Unlock>,
              CargoHubManualAvailableEventViewRefresh>();
    events.On<CargoHubRushItemChangedEvent, CargoHubRushItemChangedEventReloadRushItem>();
    events.On<CargoHubStarEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    events.On<CargoHubStartAvailableEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    // The Unlock task counts here, but the Unlock evaluation point counts at
    // CargoHubManualAvailableEvent. Producers are split the same way between ProducerUnlockEvent
    // and ProducerManualAvailableEvent.
    events.On<CargoHubUnlockEvent, addsTask<TaskType::Unlock>,
              refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
    events.On<CodeLoadCompleteEvent, CodeLoadCompleteLoading>();
    // A screen and its button on the main window are separate targets: UIEngineer and
    // esEngineerBtn are both listed, as are UIResearch and esResearchBtn.
    events.On<CoinRefreshEvent, refreshes<UIEngineer>,
              refreshesMain<&UICurrencyBar::Refresh, &UIMain::esEngineerBtn, &UIMain::esResearchBtn>,
              refreshes<UIResearch>>();
    events.On<CommonSideBarInformationSpawnEvent, CommonSideBarInformationSpawnEventUIMainRefresh>();
    // The string given to named need not repeat the event's name; this one leaves out
    // ReappearFinish. Do not derive one from the other.
    events.On<DailyGemRewardReappearFinishEvent,
              named<"DailyGemRewardEventUIInGameStoreRefresh", refreshes<UIInGameStore>>,
              refreshesMain<&UIMain::esStoreBtn>>();
    // The daily resets of five features hang on this one event. The screens are not named here but
    // under the separate reset events, such as SideBarAdDailyTimesResetEvent and
    // TurntableResetDailyTimesEvent. A new daily limit needs its reset in this list.
    events.On<DailyMidnightCycleEvent, DailyMidnightCycleEventBattlePassTaskReset,
              DailyMidnightCycleEventInGameStoreReset, DailyMidnightCycleEventSideBarAdReset,
              DailyMidnightCycleEventOceanTradeResetDailyTimes, DailyMidnightResetEventTurntableDailyCountReset>();
    // Continuing and starting concern the evaluation page alone; stopping also concerns the button
    // on the main window.
    events.On<DevEvaluationActionContinueEvent,
              named<"DevEvaluationActionContinueEventUIRefresh", refreshes<UIDevEvaluation>>>();
    events.On<DevEvaluationActionStartEvent,
              named<"DevEvaluationActionStartEventUIRefresh", refreshes<UIDevEvaluation>>>();
    events.On<DevEvaluationActionStopEvent, named<"DevEvaluationActionStopEventUIRefresh", refreshes<UIDevEvaluation>>,
              refreshesMain<&UIMain::esDevEvaBtn>>();
    events.On<DevEvaluationActiveEvent, refreshesMain<&UIMain::esDevEvaBtn>>();
    events.On<DevEvaluationAddPointEvent, refreshes<UIDevEvaluation>, refreshesMain<&UIMain::esDevEvaBtn>>();
    events.On<DevEvaluationChangeEvent,
              named<"DevEvaluationChangeEventUIDevEvaluationReload", refreshes<UIDevEvaluation>>,
              refreshesMain<&UIMain::esDevEvaBtn>>();
    events.On<DevEvaluationClaimRewardEvent, named<"DevEvaluationClaimRewardEventUIReload", refreshes<UIDevEvaluation>>,
              refreshesMain<&UIMain::esDevEvaBtn>>();
    // Dispatch follows the pattern of the cargo hub: plain state changes share one view refresh,
    // while the manual step and the unlocking of a point have their own handlers.
    events.On<DispatchActivateEvent, refreshesView<DispatchView, DispatchViewSystem::Refresh>>();
    events.On<DispatchFinishAvailableEvent, refreshesView<DispatchView, DispatchViewSystem::Refresh>>();
    events.On<DispatchManualAvailableEvent, DispatchManualAvailableEventViewRefresh>();
    events.On<DispatchPointUnlockEvent, DispatchPointUnlockEventViewRefresh>();
    events.On<DispatchUnlockEvent, refreshesView<DispatchView, DispatchViewSystem::Refresh>>();
    // Three purchases end in thanks with a window of their own: this one, the helicopter and the
    // vehicle speed-up. Gems, ad tickets, other packs and ad removal use handlers written for
    // their events.
    events.On<DoubleRevenueBuyEvent, refreshes<UIInGameStore>, refreshes<UIEquipment>, refreshes<UICurrencyBar>,
              thanks<UIGetDoubleRevenue>>();
    events.On<EngineerAddEvent, EngineerAddEventViewLoad>();
    events.On<EngineerFeatureActivateEvent, refreshesMain<&UIMain::esEngineerBtn>>();
    events.On<EngineerLevelUpEvent, named<"EngineerLevelUpEventUIViewRefresh", refreshes<UIEngineer>>,
              refreshesMain<&UIMain::esEngineerBtn>>();
    // Changing what is worn and raising a piece's quality both recount the equipped vehicles;
    // raising its level does not.
    events.On<EquipSlotEquipChangeEvent, refreshesEquipVehicles, refreshes<UICurrencyBar>,
              EquipSlotEquipChangeEventUIEuipmentRefresh,
              refreshes<UIOpenSuitcase, UIOpenSuitcaseSystem::RefreshItems>>();
    // UIEquipment is refreshed to different depths: Reload when the set of pieces changes or a
    // quality rises, the plain refresh for a level, and ShowRedDots for a new piece.
    events.On<EquipmentChangeEvent, refreshes<UIEquipment, UIEquipmentSystem::Reload>, refreshesMain<&UIMain::esCeoBtn>,
              refreshes<UIOpenSuitcase, UIOpenSuitcaseSystem::RefreshItems>,
              refreshes<UIEquipmentMerge, UIEquipmentMergeSystem::LoadAllEquipments>>();
    events.On<EquipmentLevelUpEvent, refreshes<UIEquipment>, refreshes<UICurrencyBar>,
              refreshes<UIOpenSuitcase, UIOpenSuitcaseSystem::RefreshItems>>();
    events.On<EquipmentNewEvent, refreshesMain<&UIMain::esCeoBtn>,
              refreshes<UIEquipment, UIEquipmentSystem::ShowRedDots>>();
    // No screen is named here. Beside the task, quest and achievement counts stands the handler
    // that restarts production, which is easy to overlook among the counters.
    events.On<FinishOnceTransportEvent, addsTask<TaskType::Transportation>, FinishOnceTransportEventQuestAddProgress,
              FinishOnceTransportEventAddAchievementPoint, FinishOnceTransportEventRestartProduction>();
    events.On<EquipmentUpgradeQualityEvent, refreshesEquipVehicles, refreshes<UIEquipment, UIEquipmentSystem::Reload>,
              refreshes<UICurrencyBar>, refreshes<UIEquipmentMerge, UIEquipmentMergeSystem::LoadAllEquipments>,
              EquipmentUpgradeQualityEventShowUI>();
    // Matches the stop entry below except for the prizes, which are refreshed when the boost ends
    // and not when it starts.
    events.On<FlyingObjectActionStartEvent, FlyingObjectActionStartEventVehicleViewRefresh,
              refreshes<UIResearch, UIResearchSystem::RefreshItems>,
              refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome, &UIMain::esResearchBtn>>();
    // refreshesPrizes is a lambda without captures, which is what lets it be a template argument.
    // named gives it a string for this event and another one for SideBarAdActionStopEvent.
    events.On<FlyingObjectActionStopEvent, FlyingObjectActionStopEventVehicleViewRefresh,
              named<"FlyingObjectActionStopEventPrizesRefresh", refreshesPrizes>,
              refreshes<UIResearch, UIResearchSystem::RefreshItems>,
              refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome, &UIMain::esResearchBtn>>();
    events.On<FlyingObjectActivateEvent,
              refreshesView<FlyingObjectComponentView, FlyingObjectComponentViewSystem::Refresh>>();
    events.On<FlyingObjectGroupActionChangeEvent, FlyingObjectGroupActionChangeEventReloadInfo>();
    // The Helicopter evaluation point is earned when the group has finished reappearing, not when
    // it starts to, which has an entry of its own.
    events.On<FlyingObjectGroupFinishReappearEvent, addsPoint<DevEvaluationPointType::Helicopter>,
              FlyingObjectFinishReappearEventViewRefresh>();
    events.On<FlyingObjectGroupSelectEvent, refreshes<UIFlyingObjectGift>, refreshes<UIFlyingObjectGiftHighest>>();
    events.On<FlyingObjectGroupStartReappearEvent, FlyingObjectReappearEventViewRefresh>();
    events.On<FlyingObjectOnApronEvent, refreshesMain<&UIMain::esFlyObjectTipBtn>>();
    // Gems touch more targets than coins do, among them the store, ocean trade and two world
    // views. RefreshGem and RefreshItems narrow the work on their screens, whereas
    // CoinRefreshEvent asks for the plain refresh of UIResearch.
    events.On<GemRefreshEvent, named<"GemRefreshEventEventUIEngineerRefresh", refreshes<UIEngineer>>,
              refreshes<UIInGameStore>,
              named<"GemRefreshEventEventUIMainRefresh", refreshesMain<&UIMain::esResearchBtn, &UIMain::esEngineerBtn,
                                                                       &UIMain::esStoreBtn, &UICurrencyBar::Refresh>>,
              refreshes<UIOceanTrade, UIOceanTradeSystem::RefreshGem>,
              refreshes<UIResearch, UIResearchSystem::RefreshItems>, GemRefreshEventProducerViewRefresh,
              GemRefreshEventProductionLineViewRefresh>();
    events.On<GemStoreItemBuyEvent, GemStoreItemBuyEventUIGetRewardShow>();
    events.On<GenerateRowEvent, GenerateRowEventUIOceanTradeLoad>();
    events.On<GuideExecuteEvent, GuideExecuteEventRefreshView>();
    // Closing a window is also an occasion for an interstitial ad and for the vehicle speed offer.
    // ShowWindowEvent has an interstitial handler too, but no speed offer.
    events.On<HideWindowEvent, HideWindowEventRemoveUI, HideWindowEventAdInterstitialShow,
              HideWindowEventShowVehicleSpeedPurchaseUI>();
    // The cooldown names RefreshCooldown alone, so a running timer does not ask for the full store
    // refresh that InGameStoreChangeEvent does.
    events.On<GemStoreItemCooldownTimerEvent, refreshes<UIInGameStore, UIInGameStoreSystem::RefreshCooldown>>();
    events.On<HelicopterBuyEvent, HelicopterBuyEventUnlockHighest, refreshes<UIInGameStore>, thanks<UIGetHelicopter>>();
    // The sidebar information is cleared when the world is hidden and refreshed again by
    // ShowWorldEvent; the two entries belong together.
    events.On<HideWorldEvent, HideWorldEventCargoHubCheck,
              named<"HideWorldEventUIMainClear", refreshes<UIMain, UIMainSystem::ClearSidebarInformation>>>();
    // Every successful purchase reaches all nine handlers, since the table does not choose by
    // product. Each handler therefore has to recognise what is its own and leave the rest. A new
    // kind of product needs a handler here, or its purchase is announced and nothing is granted.
    events.On<IAPPurchaseSuccessEvent, named<"IAPPurchaseSuccessEventAdTicketTrade", grants<AdTicketStoreComponent>>,
              named<"IAPPurchaseSuccessEventGemTrade", grants<GemStoreComponent>>,
              named<"IAPPurchaseSuccessEventRemoveAd", grants<RemoveAdStoreComponent>>,
              named<"IAPPurchaseSuccessEventBusSpeedUp", grants<VehicleSpeedUpComponent>>,
              named<"IAPPurchaseSuccessEventDoubleRevenue", grants<DoubleRevenueComponent>>,
              named<"IAPPurchaseSuccessEventHelicopter", grants<HelicopterComponent>>,
              named<"IAPPurchaseSuccessEventOtherPack", grants<OtherPackComponent>>,
              IAPPurchaseSuccessEventBattlePassPurchase, IAPPurchaseSuccessEventBattlePassLevelPurchase>();
    events.On<InGameStoreChangeEvent, refreshes<UIInGameStore>>();
    events.On<IllustratedFeatureActivateEvent, refreshesMain<&UIMain::esIllustratedBtn>>();
    events.On<IllustratedGetGemRewardEvent, IllustratedGetGemRewardEventUIIllustratedFlyCurrency>();
    // Claiming and unlocking both refresh the button and have view handlers of their own; claiming
    // also has one for the illustrated screen.
    events.On<IllustratedGetRewardEvent, IllustratedGetRewardEventUIIllustratedRefresh,
              refreshesMain<&UIMain::esIllustratedBtn>, IllustratedGetRewardEventViewRefresh>();
    events.On<IllustratedUnlockEvent, refreshesMain<&UIMain::esIllustratedBtn>, IllustratedUnlockEventViewRefresh>();
    // Opening the store concerns three buttons of the main window, because the speed-up offer and
    // ad removal are listed with the store's own button.
    events.On<InGameStoreFeatureActivateEvent, refreshes<UICurrencyBar>,
              refreshesMain<&UIMain::esStoreBtn, &UIMain::esVehicleSpeedUpPurchaseTipBtn, &UIMain::esRemoveAdBtn>>();
    // One of the widest entries in the table: the main window, two screens and three kinds of
    // world view. All of it runs each time the event is published, so a slow handler added here is
    // paid for at every change of money.
    events.On<MoneyRefreshEvent, MoneyRefreshEventEventStatsRefresh,
              named<"MoneyRefreshEventEventUIMainRefresh",
                    refreshesMain<&UICurrencyBar::Refresh, &UIMain::Refresh, &UIMain::esSpeedRoadTipBtn>>,
              refreshes<UIOceanTrade>, refreshes<UIResearch, UIResearchSystem::RefreshItems>,
              MoneyRefreshEventWorldViewRefresh, MoneyRefreshEventProducerViewRefresh,
              MoneyRefreshEventProductionLineViewRefresh>();
    events.On<OceanTradeActivateEvent, OceanTradeActivateEventCheckAddTemp, refreshesMain<&UIMain::esOceanTradeBtn>>();
    events.On<OceanTradePauseEvent, OceanTradePauseEventUIOceanTradeRefresh>();
    // The trade button is refreshed at each stage of reappearing, but the entrance screen just
    // when it finishes and when the daily count is reset.
    events.On<OceanTradeReappearFinishEvent, refreshes<UIOceanTradeEnter>, refreshesMain<&UIMain::esOceanTradeBtn>>();
    events.On<OceanTradeReappearRunEvent, refreshesMain<&UIMain::esOceanTradeBtn>>();
    events.On<OceanTradeReappearStartEvent, refreshesMain<&UIMain::esOceanTradeBtn>>();
    events.On<OceanTradeResetDailyTimesEvent, refreshes<UIOceanTradeEnter>, refreshesMain<&UIMain::esOceanTradeBtn>>();
    events.On<OtherPackItemBuyEvent, OtherPackItemBuyEventSUIGetRewardShow, refreshes<UIInGameStore>>();
    // The three piggy bank events lack the Event ending, so a search for that word misses them.
    // Activation and clearing need the button alone; adding a star has its own handler.
    events.On<PiggyBankActive, named<"PiggyBankActivateUIMainRefresh", refreshesMain<&UIMain::esPiggyBankBtn>>>();
    // Shipping from a point and unlocking one both redo the points alone, not the whole ocean
    // trade screen.
    events.On<PortLoadPointShipEvent, refreshes<UIOceanTrade, UIOceanTradeSystem::RefreshPoints>>();
    events.On<PortLoadPointUnlockEvent, refreshes<UIOceanTrade, UIOceanTradeSystem::RefreshPoints>>();
    events.On<PiggyBankAddStar, PiggyBankAddStarRefresh>();
    events.On<PiggyBankClearStar, named<"PiggyBankClearStarUIMainRefresh", refreshesMain<&UIMain::esPiggyBankBtn>>>();
    events.On<PortShipSlotUnlockEvent, named<"PortShipSlotUnlockEventUIViewRefresh", refreshes<UIOceanTrade>>>();
    events.On<PortShipLeaveEvent, PortShipLeaveEventQuestAddProgress>();
    // While the timer runs, a progress handler does the work; the full producer view refresh waits
    // for ProducerFinishAvailableEvent.
    events.On<ProducerAvailableTimerRunEvent, ProducerAvailableTimerRunEventProgressAnim>();
    events.On<ProducerFinishAvailableEvent, refreshesView<ProducerView, ProducerViewSystem::Refresh>>();
    // A level can activate features and change income, so the entry reaches beyond the producer's
    // own view to the quest, the guide, the income shown and the speed road.
    events.On<ProducerLevelUpEvent, ProducerLevelUpEventFeatureActivate, ProducerUpgradeEventQuestAddProgress,
              checksGuide<GuideType::ProducerUpgrade>, refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome>,
              ProducerLevelUpEventProducerViewRefresh, ProducerLevelUpEventSpeedRoadViewRefresh>();
    // The producer's fullest entry: features, research, achievements, the guide and the
    // illustrated collection are handled beside the views. The income function goes through
    // refreshes<UICurrencyBar> here, while most producer entries pass it to refreshesMain.
    events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventFeatureActivate,
              ProducerManualAvailableEventResearchPopulate, ProducerManualAvailableEventAddAchievementPoint,
              ProducerManualAvailableEventGuideCargohubUnlock, ProducerManualAvailableEventUnlockIllustrated,
              checksGuide<GuideType::ManulProducer>,
              refreshes<UICurrencyBar, UICurrencyBarSystem::RefreshPerSecondTotalIncome>,
              refreshesMain<&UIMain::esSpeedRoadTipBtn>, ProducerManualAvailableEventWorldViewRefresh,
              addsPoint<DevEvaluationPointType::Unlock>, ProducerManualAvailableEventViewRefresh,
              ProducerManualAvailableEventSpeedRoadViewRefresh>();
    // The same guide step is checked after processing and after production, so either event can
    // move it on.
    events.On<ProducerProcessOnceEvent, checksGuide<GuideType::WaitUnlockCargoHub>>();
    events.On<ProducerProductionOnceEvent, checksGuide<GuideType::WaitUnlockCargoHub>,
              ProducerProductionOnceEventViewRefresh>();
    // A reset has an illustrated handler just as ProducerManualAvailableEvent does, and it
    // refreshes the income per second as a level-up does.
    events
        .On<ProducerResetEvent, addsPoint<DevEvaluationPointType::Reset>, ProducerResetEventUnlockIllustrated,
            named<"ProducerResetUpEventUIMainRefresh", refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome>>,
            ProducerResetEventViewRefresh>();
    // Unlike unlocking, a star counts for the task and for the evaluation point at the same event.
    events.On<ProducerStarEvent, addsTask<TaskType::Star>, addsPoint<DevEvaluationPointType::Star>,
              ProducerStarEventViewRefresh>();
    events.On<ProducerStartAvailableEvent, ProducerStartAvailableEventViewRefresh>();
    events.On<ProducerStartProcessEvent, refreshesView<ProducerView, ProducerViewSystem::Refresh>>();
    // Unlocking reaches past the producer itself: the world view and the production line view have
    // handlers here too.
    events.On<ProducerUnlockEvent, addsTask<TaskType::Unlock>, ProducerUnlockEventGuideNext,
              refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome>, ProducerUnlockEventWorldViewRefresh,
              ProducerUnlockEventProducerViewRefresh, ProducerUnlockEventProductionLineViewRefresh>();
    events.On<ProducerUpgradeAdComponentActivateEvent, ProducerUpgradeAdComponentActivateEventProducerViewRefresh>();
    events.On<ProductionLineAvailableFinishEvent, ProductionLineAvailableFinishEventViewRefresh>();
    events.On<ProductionLineManuelAvailableEvent, ProductionLineManuelAvailableEventViewRefresh>();
    events.On<ProductionLineUnlockEvent, ProductionLineUnlockEventProductionLineViewRefresh>();
    // Progress and availability of a quest refresh the quest bar directly; finishing one goes
    // through a handler of its own.
    events.On<QuestAddProgressEvent, refreshesMain<&UIMain::esQuestBar>>();
    events
        .On<QuestAvailableEvent, named<"QuestFeatureActivateEventUIMainRefresh", refreshesMain<&UIMain::esQuestBar>>>();
    events.On<QuestFinishEvent, QuestFinishEventUIMainRefresh>();
    events.On<RateFeatureActivateEvent, RateFeatureActivateEventUIRateShow>();
    // Start and stop of the cooldown mirror each other: the speed road tip button and a view
    // handler in both.
    events.On<RemoveAdOnGetStartCoolEvent, refreshesMain<&UIMain::esSpeedRoadTipBtn>,
              RemoveAdOnGetStartCoolEventViewRefresh>();
    events.On<RemoveAdOnGetStopCoolEvent, refreshesMain<&UIMain::esSpeedRoadTipBtn>,
              RemoveAdOnGetStopCoolEventViewRefresh>();
    // Removing interstitials has the one handler that hides the offer. Removing reward ads, next,
    // also concerns the ad buttons and the hub, dispatch and speed road views.
    events.On<RemoveInterstitialEvent, RemoveInterstitialEventHideUIRemoveAd>();
    events.On<RemoveRewardEvent, refreshesMain<UIMainSystem::RefreshAd>, RemoveRewardEventHideUIRemoveAd,
              RemoveRewardEventCargoHubViewRefresh, RemoveRewardEventDispatchViewRefresh,
              RemoveRewardEventSpeedRoadViewRefresh>();
    events.On<RemoveAdStoreItemBuyEvent, RemoveAdStoreItemBuyEventUIGetRewardShow>();
    // The end of the ad cooldown names RefreshAdBtns, leaving the list of research items as it is.
    events.On<ResearchAdCooldownFinishEvent, refreshes<UIResearch, UIResearchSystem::RefreshAdBtns>>();
    events.On<ResearchFeatureActivateEvent, refreshesMain<&UIMain::esResearchBtn>>();
    // An unlocked item may change income and what producers show, so it reaches both;
    // ResearchUpgradeEvent stops at the button and the list. Both use LoadItems, where a change of
    // money or gems uses RefreshItems.
    events.On<ResearchItemUnlockEvent, addsTask<TaskType::Research>, addsPoint<DevEvaluationPointType::Research>,
              ResearchItemUnlockEventQuestAddProgress,
              refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome, &UIMain::esResearchBtn>,
              refreshes<UIResearch, UIResearchSystem::LoadItems>, ResearchItemUnlockEventUIResearchSuccessShow,
              ResearchItemUnlockEventProducerViewRefresh>();
    events.On<ResearchPageActionStopEvent, refreshesMain<&UIMain::esResearchBtn>, refreshes<UIResearch>>();
    events.On<ResearchUpgradeEvent, refreshesMain<&UIMain::esResearchBtn>,
              refreshes<UIResearch, UIResearchSystem::LoadItems>>();
    events.On<RewardShownEvent, RewardShownEventSave>();
    // The start and stop entries form a pair; a screen that shows the senior engineer's state has
    // to be in both.
    events.On<SeniorEngineerActionStartEvent, refreshes<UIEngineer>, SeniorEngineerActionStartEventViewRefresh>();
    events.On<SeniorEngineerActionStopEvent, refreshes<UIEngineer>, SeniorEngineerActionStopEventViewRefresh>();
    events.On<SettingMusicEvent, SettingMusicEventWorldMusicRefresh>();
    // ShowWindowEventAddUI and HideWindowEventRemoveUI are a pair: what one adds on showing, the
    // other takes out on hiding.
    events.On<ShowWindowEvent, ShowWindowEventAddUI, ShowWindowEventEventAdInterstitialShow>();
    // The main window is brought up to date with the world that appears. The information group
    // stands in a refreshesMain of its own so that it can carry its own name.
    events
        .On<ShowWorldEvent, named<"ShowWorldEventUIMainSidebarInformation", refreshesMain<&UIMain::esInformationGroup>>,
            refreshesMain<&UIMain::Refresh, &UIMain::esFlyObjectTipBtn, &UIMain::esAirDropTipBtn,
                          UICurrencyBarSystem::RefreshPerSecondTotalIncome, &UIMain::esSpeedRoadTipBtn>,
            ShowWorldEventViewRefresh>();
    // Start and stop share the ad buttons, the income and the producer and vehicle views. The stop
    // adds refreshesPrizes, as the flying object's stop does.
    events.On<SideBarAdActionStartEvent,
              refreshesMain<UIMainSystem::RefreshAd, UICurrencyBarSystem::RefreshPerSecondTotalIncome>,
              SideBarAdActionStartEventProducerViewRefresh, SideBarAdActionStartEventVehicleViewRefresh>();
    events.On<SideBarAdActionStopEvent,
              refreshesMain<UIMainSystem::RefreshAd, UICurrencyBarSystem::RefreshPerSecondTotalIncome>,
              SideBarAdActionStopEventProducerViewRefresh, SideBarAdActionStopEventVehicleViewRefresh,
              named<"SideBarAdActionStopEventPrizesRefresh", refreshesPrizes>>();
    // The daily reset, the reappearing and the activation of the side bar all lead to RefreshAd,
    // which thus has to settle by itself what to show.
    events.On<SideBarAdDailyTimesResetEvent, refreshesMain<UIMainSystem::RefreshAd>>();
    events.On<SideBarAdReappearFinishEvent, refreshesMain<UIMainSystem::RefreshAd>>();
    events.On<SideBarFeatureActivateEvent, refreshesMain<UIMainSystem::RefreshAd>>();
    events.On<SideBarInformationSpawnEvent, refreshesMain<&UIMain::esInformationGroup>>();
    // All four special ad events name the same member, so esSpecialAd must tell the stages apart
    // from the state and not from the event.
    events.On<SpecialAdActionStartEvent, refreshesMain<&UIMain::esSpecialAd>>();
    events.On<SpecialAdActionStopEvent, refreshesMain<&UIMain::esSpecialAd>>();
    events.On<SpecialAdReappearFinishEvent,
              named<"SpecialAdSpawnEventUIMainRefresh", refreshesMain<&UIMain::esSpecialAd>>>();
    events.On<SpecialAdReappearStartEvent, refreshesMain<&UIMain::esSpecialAd>>();
    events.On<SpeedRoadUnlockEvent, refreshesMain<&UIMain::esSpeedRoadTipBtn>, SpeedRoadUnlockEventViewRefresh>();
    events.On<SuitcaseAddRewardCountEvent, refreshesMain<&UIMain::esStoreBtn>>();
    events.On<SuitcaseFeatureActivateEvent, refreshesMain<&UIMain::esStoreBtn>>();
    // Opening a suitcase earns the CardDraw point; the two suitcase entries above concern the
    // store button alone.
    events.On<SuitcaseRewardEvent, addsPoint<DevEvaluationPointType::CardDraw>, refreshesMain<&UIMain::esStoreBtn>,
              SuitcaseRewardEventShowUI>();
    // The input component publishes a finger down twice, so this handler runs twice for one touch
    // and must bear the repeat.
    events.On<TouchFingerDownEvent, TouchFingerDownEventAdInterstitialRefresh>();
    // Runs twice for each move of a finger, which makes it a costly place for heavy work.
    events.On<TouchFingerMoveEvent,
              refreshesMain<&UIMain::esNewProductionLineUnlockInfo, UIMainSystem::FoldOffersBeside>>();
    // A lift with an infinite coordinate is dropped before it is published, so this handler does
    // not see it.
    events.On<TouchFingerUpEvent, TouchFingerUpEventProducerUpgradeViewRefresh>();
    events.On<TurntableAddTimesEvent, addsPoint<DevEvaluationPointType::Turntable>>();
    events.On<TurntableResetDailyTimesEvent,
              named<"ResetDailyTimesEventUIMainRefresh", refreshesMain<&UIMain::esSlewingBtn>>,
              refreshes<UILuckyTurntable>>();
    // Unlocking the turntable also unlocks an evaluation point; the points themselves are added by
    // TurntableAddTimesEvent.
    events
        .On<TurntableUnlockEvent, TurntableUnlockEventUnlockDevEvaluationPoint, refreshesMain<&UIMain::esSlewingBtn>>();
    // This Refresh is itself a template, so its view type must be spelled out, unlike the other
    // view refreshes in the table.
    events.On<UnloadPointActivateEvent,
              refreshesView<UnloadPointView, UnloadPointViewSystem::Refresh<UnloadPointView>>>();
    events.On<UnloadPointUnlockEvent, UnloadPointUnlockEventViewRefresh>();
    events.On<VehicleAddViewEvent, VehicleAddViewEventView>();
    events.On<VehiclePassSpeedRoadEvent, VehiclePassSpeedRoadEventSetMul>();
    events.On<VehicleRushItemAddTimeEvent, VehicleRushItemAddTimeEventViewRefresh>();
    events.On<VehicleSetOrderLayerEvent, VehicleSetOrderLayerEventSetOrderLayer>();
    // The store screen and its button are refreshed at the start and when the speed-up has
    // reappeared, but not at the stop.
    events.On<
        VehicleSpeedUpActionStartEvent, refreshes<UIInGameStore>,
        refreshesMain<&UIMain::esStoreBtn, &UIMain::esVehicleSpeedUpBtn, &UIMain::esVehicleSpeedUpPurchaseTipBtn>>();
    // The end of a speed-up is also the moment to offer the purchase, besides the closing of a
    // window.
    events.On<VehicleSpeedUpActionStopEvent,
              refreshesMain<&UIMain::esVehicleSpeedUpBtn, &UIMain::esVehicleSpeedUpPurchaseTipBtn>,
              VehicleSpeedUpActionStopEventShowPuichaseUI>();
    events.On<VehicleSpeedUpBuyEvent, refreshes<UIInGameStore>, refreshes<UIVehicleSpeedUpPurchase>,
              refreshesMain<&UIMain::esVehicleSpeedUpBtn, &UIMain::esVehicleSpeedUpPurchaseTipBtn>,
              thanks<UIGetVehicleSpeedUp>>();
    // A changed speed-up goes to a handler of its own, while VehicleSpeedUpEvent, next, uses the
    // common vehicle view refresh.
    events.On<VehicleSpeedUpChangeEvent, VehicleSpeedUpChangeEventViewRefresh>();
    events.On<VehicleSpeedUpEvent, refreshesView<VehicleView, VehicleViewSystem::Refresh>>();
    events.On<VehicleSpeedUpReappearFinishEvent, refreshes<UIInGameStore>, refreshesMain<&UIMain::esStoreBtn>>();
    // Pairs with VehicleStopRushItemChangeEvent; what the start handler puts on the vehicle's view
    // is the stop handler's to undo.
    events.On<VehicleStartRushItemChangeEvent, VehicleStartRushItemChangeEventViewRefresh>();
    events.On<VehicleStartTransportationEvent, VehicleStartTransportationEventStart>();
    events.On<VehicleStopRushItemChangeEvent, VehicleStopRushItemChangeEventViewRefresh>();
    // This event and the next ask for UIMain as a whole through refreshes, instead of listing
    // members through refreshesMain.
    events.On<WorldSaleMoneyRefreshEvent, refreshes<UIMain>>();
    events.On<WorldUnlockFeatureEvent, refreshes<UIMain>>();
}

}  // namespace Corvane
