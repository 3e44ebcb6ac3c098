/*
 * Ties the events that the model, the framework and the interface publish to the functions that
 * answer them, in one table filled at the start. Handlers are given as template arguments, so a
 * name that does not exist stops the build instead of failing in play. The publishers thus need
 * not know the views, and this is the place that includes both sides. Some handlers carry on the
 * work of the model or the start, and many others bring a view up to date.
 */
#include "app/start/device.h"
#include "app/start/loading.h"
#include "app/start/parts.h"
#include "framework/events/framework_events.h"
#include "model/economy/wallet.h"
#include "model/events/achievement_events.h"
#include "model/events/ad_events.h"
#include "model/events/app_events.h"
#include "model/events/bonus_events.h"
#include "model/events/cargo_hub_events.h"
#include "model/events/dispatch_events.h"
#include "model/events/engineer_events.h"
#include "model/events/equipment_events.h"
#include "model/events/producer_events.h"
#include "model/events/research_events.h"
#include "model/events/store_events.h"
#include "model/events/vehicle_events.h"
#include "model/events/wallet_events.h"
#include "model/events/world_events.h"
#include "model/feature_context.h"
#include "model/logistics/cargo_hub_guide.h"
#include "model/production/producer.h"
#include "model/production/production_process.h"
#include "ui/main/main_window.h"
#include "view/camera/camera_view_component.h"
#include "view/dispatch/dispatch_view.h"
#include "view/engineer/engineer_view.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/road/speed_road_view.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/production_line_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

// Fills the table that the caller passes in and keeps nothing itself. Publishing
// ProducerUnlockEvent, for example, leads to the three functions listed for it, each of which gets
// the scene and the event. A new handler for an event already here belongs in its list, at the
// place where it should stand among the others.
void ListEvents(EventTable& events) {
    events.On<AchievementGetRewardEvent, AchievementGetRewardEventProducerViewRefresh>();
    // Focus and pause are listed separately because a window can lose the focus without being
    // paused, so neither event can stand in for the other.
    events.On<AppFocusEvent, AppFocusEventSave>();
    events.On<AppPauseEvent, AppPauseEventSave>();
    events.On<CargoHubActivateEvent, CargoHubActivateEventViewRefresh>();
    events.On<CargoHubAddSaleMoneyEvent, CargoHubAddSaleMoneyEventMoneyRefresh>();
    events.On<CargoHubClearReappearFinishEvent, CargoHubClearReappearFinishEventViewRefresh>();
    events.On<CargoHubClearSaleMoneyEvent, CargoHubClearSaleMoneyEventRefresh>();
    events.On<CargoHubFinishAvailableEvent, CargoHubFinishAvailableEventViewRefresh>();
    events.On<CargoHubLevelUpEvent, CargoHubLevelUpEventViewRefresh>();
    // The handler that starts the producers stands before the one that refreshes the view, so that
    // the view comes after the change.
    events.On<CargoHubManualAvailableEvent, CargoHubManualAvailableEventProducerStart,
              CargoHubManualAvailableEventViewRefresh>();
    events.On<CargoHubRushItemChangedEvent, CargoHubRushItemChangedEventReloadRushItem>();
    events.On<CargoHubStarEvent, CargoHubStarEventViewRefresh>();
    events.On<CargoHubStartAvailableEvent, CargoHubStartAvailableEventViewRefresh>();
    events.On<CargoHubUnlockEvent, CargoHubUnlockEventViewRefresh>();
    // Here the start passes from the framework, whose event this is, to the loading in the app.
    // Without the line nothing in this table would answer the end of the code loading.
    events.On<CodeLoadCompleteEvent, CodeLoadCompleteLoading>();
    events.On<DispatchActivateEvent, DispatchActivateEventViewRefresh>();
    events.On<DispatchFinishAvailableEvent, DispatchFinishAvailableEventViewRefresh>();
    events.On<DispatchManualAvailableEvent, DispatchManualAvailableEventViewRefresh>();
    events.On<DispatchPointUnlockEvent, DispatchPointUnlockEventViewRefresh>();
    events.On<DispatchUnlockEvent, DispatchUnlockEventViewRefresh>();
    events.On<EngineerAddEvent, EngineerAddEventViewLoad>();
    // Not a matter of the views alone: a change of equipment has to reach the number of vehicles
    // as well.
    events.On<EquipSlotEquipChangeEvent, EquipSlotEquipChangeEventRefreshEquipVehicleCount>();
    // Joins transport back to production: the end of one trip is what lets the producer be started
    // again.
    events.On<FinishOnceTransportEvent, FinishOnceTransportEventRestartProduction>();
    // The start and the stop of an action are two events with a handler each. Whoever adds a view
    // to one needs it in the other too, or that view goes on showing the action after its end.
    events.On<FlyingObjectActionStartEvent, FlyingObjectActionStartEventVehicleViewRefresh>();
    events.On<FlyingObjectActionStopEvent, FlyingObjectActionStopEventVehicleViewRefresh>();
    // Gems concern the producers and the production lines; money, further down, reaches these two
    // and also the world view and the statistics.
    events.On<GemRefreshEvent, GemRefreshEventProducerViewRefresh, GemRefreshEventProductionLineViewRefresh>();
    // The counterpart of ShowWindowEvent below: one adds the interface of a window, the other
    // removes it, so the two must be kept as a pair.
    events.On<HideWindowEvent, HideWindowEventRemoveUI>();
    events.On<HideWorldEvent, HideWorldEventCargoHubCheck>();
    // The statistics stand before the three views that show the new amount.
    events.On<MoneyRefreshEvent, MoneyRefreshEventEventStatsRefresh, MoneyRefreshEventWorldViewRefresh,
              MoneyRefreshEventProducerViewRefresh, MoneyRefreshEventProductionLineViewRefresh>();
    events.On<ProducerAvailableTimerRunEvent, ProducerAvailableTimerRunEventProgressAnim>();
    events.On<ProducerFinishAvailableEvent, ProducerFinishAvailableEventViewRefresh>();
    // A level can activate a feature, so that handler comes first and the views of the producer
    // and the speed road follow.
    events.On<ProducerLevelUpEvent, ProducerLevelUpEventFeatureActivate, ProducerLevelUpEventProducerViewRefresh,
              ProducerLevelUpEventSpeedRoadViewRefresh>();
    // FeatureActivate and FeatureActive differ by two letters but are two functions, and both are
    // needed. The first three of the six handlers deal with features and the guide, and the last
    // three refresh the world, the producer and the speed road.
    events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventFeatureActivate,
              ProducerManualAvailableEventFeatureActive, ProducerManualAvailableEventGuideCargohubUnlock,
              ProducerManualAvailableEventWorldViewRefresh, ProducerManualAvailableEventViewRefresh,
              ProducerManualAvailableEventSpeedRoadViewRefresh>();
    events.On<ProducerProductionOnceEvent, ProducerProductionOnceEventViewRefresh>();
    events.On<ProducerResetEvent, ProducerResetEventViewRefresh>();
    events.On<ProducerStarEvent, ProducerStarEventViewRefresh>();
    events.On<ProducerStartAvailableEvent, ProducerStartAvailableEventViewRefresh>();
    events.On<ProducerStartProcessEvent, ProducerStartProcessEventViewRefresh>();
    // One unlock shows in three places, the world, the producer and its production line, and each
    // has its own handler.
    events.On<ProducerUnlockEvent, ProducerUnlockEventWorldViewRefresh, ProducerUnlockEventProducerViewRefresh,
              ProducerUnlockEventProductionLineViewRefresh>();
    events.On<ProducerUpgradeAdComponentActivateEvent, ProducerUpgradeAdComponentActivateEventProducerViewRefresh>();
    events.On<ProductionLineAvailableFinishEvent, ProductionLineAvailableFinishEventViewRefresh>();
    // The event type and its handler are both spelt Manuel, so a search for Manual does not find
    // them.
    events.On<ProductionLineManuelAvailableEvent, ProductionLineManuelAvailableEventViewRefresh>();
    events.On<ProductionLineUnlockEvent, ProductionLineUnlockEventProductionLineViewRefresh>();
    events.On<RemoveAdOnGetStartCoolEvent, RemoveAdOnGetStartCoolEventViewRefresh>();
    events.On<RemoveAdOnGetStopCoolEvent, RemoveAdOnGetStopCoolEventViewRefresh>();
    // All three handlers are called whichever reward was removed; a choice by kind of reward can
    // only be made inside them.
    events.On<RemoveRewardEvent, RemoveRewardEventCargoHubViewRefresh, RemoveRewardEventDispatchViewRefresh,
              RemoveRewardEventSpeedRoadViewRefresh>();
    events.On<ResearchItemUnlockEvent, ResearchItemUnlockEventProducerViewRefresh>();
    events.On<SeniorEngineerActionStartEvent, SeniorEngineerActionStartEventViewRefresh>();
    events.On<SeniorEngineerActionStopEvent, SeniorEngineerActionStopEventViewRefresh>();
    events.On<SettingMusicEvent, SettingMusicEventWorldMusicRefresh>();
    events.On<ShowWindowEvent, ShowWindowEventAddUI>();
    events.On<ShowWorldEvent, ShowWorldEventViewRefresh>();
    // The same two views are listed for the start and for the stop, so that producers and vehicles
    // both return to their usual look.
    events.On<SideBarAdActionStartEvent, SideBarAdActionStartEventProducerViewRefresh,
              SideBarAdActionStartEventVehicleViewRefresh>();
    events.On<SideBarAdActionStopEvent, SideBarAdActionStopEventProducerViewRefresh,
              SideBarAdActionStopEventVehicleViewRefresh>();
    events.On<SpeedRoadUnlockEvent, SpeedRoadUnlockEventViewRefresh>();
    events.On<TouchFingerUpEvent, TouchFingerUpEventProducerUpgradeViewRefresh>();
    events.On<UnloadPointActivateEvent, UnloadPointActivateEventViewRefresh>();
    events.On<UnloadPointUnlockEvent, UnloadPointUnlockEventViewRefresh>();
    events.On<VehicleAddViewEvent, VehicleAddViewEventView>();
    // Sets a value on the vehicle that passes, where the lines around it refresh or load a view.
    events.On<VehiclePassSpeedRoadEvent, VehiclePassSpeedRoadEventSetMul>();
    events.On<VehicleRushItemAddTimeEvent, VehicleRushItemAddTimeEventViewRefresh>();
    events.On<VehicleSetOrderLayerEvent, VehicleSetOrderLayerEventSetOrderLayer>();
    events.On<VehicleSpeedUpChangeEvent, VehicleSpeedUpChangeEventViewRefresh>();
    events.On<VehicleSpeedUpEvent, VehicleSpeedUpEventViewRefresh>();
    events.On<VehicleStartRushItemChangeEvent, VehicleStartRushItemChangeEventViewRefresh>();
    events.On<VehicleStartTransportationEvent, VehicleStartTransportationEventStart>();
    events.On<VehicleStopRushItemChangeEvent, VehicleStopRushItemChangeEventViewRefresh>();
    ListMainWindowEvents(events);  // last: it shows what the others have changed
}

}  // namespace Corvane
