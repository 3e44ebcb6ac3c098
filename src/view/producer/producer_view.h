#pragma once

#include <vector>

#include "host/base/task.h"
#include "host/ui/widgets.h"
#include "model/events/achievement_events.h"
#include "model/events/ad_events.h"
#include "model/events/producer_events.h"
#include "model/events/research_events.h"
#include "model/events/vehicle_events.h"
#include "model/events/wallet_events.h"
#include "view/common/stage_nodes.h"
#include "view/common/waiting_queue.h"

namespace Corvane {

class AutoWorkScript;

// A producer in its world, with the queue of vehicles that have come back from their dispatch points to be loaded.
struct ProducerView : WaitingQueue, StageNodes {
    Link<Producer> data;
    Host::Node vehicleParentTransform;  // where vehicles are loaded
    Host::Node skelParentTransform;     // its character
    Host::Node upgradeInfoTransform;    // where the panel that raises it opens
    Host::Node upgradeGuideTransform;
    Host::Node reddotTransform;
    Host::Part<Host::Button> openUpgradeUIButton;
    Host::Part<AutoWorkScript> autoScript;  // decoration that works along; may be none
    std::vector<Host::Node> paths;          // to the hubs, by their PathIndex
    Host::Node dispatchPath;                // from the dispatch point back to here
    std::string workSound;                  // what is heard while it works; may be none
    int shownRebuilds = 0;

    Link<Entity> esProducerUnlockInfo;
    Link<Entity> esProducerManualAvailableInfo;
    Link<Entity> esProducerProcessInfo;
    Link<Entity> beginnerGuideFingerView;  // points at the button while a new player should press it
};

namespace ProducerViewSystem {

void Load(ProducerView& self, Host::Node producers);
void Refresh(ProducerView& self);
void RefreshUI(ProducerView& self);
void RefreshReddot(ProducerView& self);
void RefreshGuideUpgrade(ProducerView& self);
void ShowUpgradeGuide(ProducerView& self);
void OnOpenUpgradeUI(ProducerView& self);
void ShowUpgradeView(ProducerView& self);  // a second call hides it
void HideUpgradeView(ProducerView& self);
Host::Task<> SmokeVFX(Ref<ProducerView> self);  // ends when the smoke has hidden that the picture changes

}  // namespace ProducerViewSystem

namespace ProducerViewProductionProcessSystem {

void StartAutoWork(ProducerView& self);
void StopAutoWork(ProducerView& self);
void PlayIdleAnim(ProducerView& self);
void PlayWorkAnim(ProducerView& self);
void StartTransportation(ProducerView& self, Vehicle& vehicle);           // loaded, to its hub
void StartDispatchTransportationh(ProducerView& self, Vehicle& vehicle);  // from its dispatch point to here

}  // namespace ProducerViewProductionProcessSystem

// The first vehicle that has arrived is loaded next. It keeps its place in the queue until it carries its load.
namespace ProducerViewProductionQueueSystem {

using namespace WaitingQueueSystem;

void Enqueue(ProducerView& self, Vehicle& vehicle);
void AddVehicleToWaitingQueue(ProducerView& self, Vehicle& vehicle, int index);  // before it has arrived
void StartQueue(ProducerView& self);
void RemoveQueue(ProducerView& self, Vehicle& vehicle);

}  // namespace ProducerViewProductionQueueSystem

void AchievementGetRewardEventProducerViewRefresh(EntityScene& scene, const AchievementGetRewardEvent& event);
void GemRefreshEventProducerViewRefresh(EntityScene& scene, const GemRefreshEvent& event);
void MoneyRefreshEventProducerViewRefresh(EntityScene& scene, const MoneyRefreshEvent& event);
void ResearchItemUnlockEventProducerViewRefresh(EntityScene& scene, const ResearchItemUnlockEvent& event);
void ProducerUpgradeAdComponentActivateEventProducerViewRefresh(EntityScene& scene,
                                                                const ProducerUpgradeAdComponentActivateEvent& event);
void SideBarAdActionStartEventProducerViewRefresh(EntityScene& scene, const SideBarAdActionStartEvent& event);
void SideBarAdActionStopEventProducerViewRefresh(EntityScene& scene, const SideBarAdActionStopEvent& event);
void RemoveRewardEventSpeedRoadViewRefresh(EntityScene& scene, const RemoveRewardEvent& event);

void ProducerAvailableTimerRunEventProgressAnim(EntityScene& scene, const ProducerAvailableTimerRunEvent& event);
void ProducerStartAvailableEventViewRefresh(EntityScene& scene, const ProducerStartAvailableEvent& event);
void ProducerProductionOnceEventViewRefresh(EntityScene& scene, const ProducerProductionOnceEvent& event);
void ProducerResetEventViewRefresh(EntityScene& scene, const ProducerResetEvent& event);
void ProducerStarEventViewRefresh(EntityScene& scene, const ProducerStarEvent& event);
void ProducerLevelUpEventProducerViewRefresh(EntityScene& scene, const ProducerLevelUpEvent& event);
void ProducerUnlockEventProducerViewRefresh(EntityScene& scene, const ProducerUnlockEvent& event);
Host::Task<> ProducerManualAvailableEventViewRefresh(Ref<EntityScene> scene, ProducerManualAvailableEvent event);

void VehicleStartTransportationEventStart(EntityScene& scene, const VehicleStartTransportationEvent& event);

}  // namespace Corvane
