/*
 * Answers the events of producers, currencies, ads and vehicles by bringing the views up to date.
 * Changes that may concern many producers refresh the current world through RefreshCurrentWorld,
 * while those of a single producer go to its own view, found by ViewOf. Some handlers also refresh
 * the upgrade panel, play the star effect or report to ADSdkWrapper. Views are optional here: a
 * handler that finds none skips what it would have shown.
 */
#include "config/enums/season.h"
#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/piggy_bank.h"
#include "features/store/side_bar_ads.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "shell/effects.h"
#include "shell/resources_path_wrap.h"
#include "view/audio/audio_player.h"
#include "view/common/opening.h"
#include "view/producer/producer_view.h"
#include "view/seams.h"
#include "view/world/production_line_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

// Empty for a producer that has no view at the moment, so callers test the result before they use
// it.
Ref<ProducerView> ViewOf(const Ref<Producer>& producer) {
    return producer->GetComponent<ProducerView>();
}

void RefreshCurrentWorld(const EntityScene& scene) {
    if (auto view = WorldViewSystem::GetCurrent(scene)) WorldViewSystem::RefreshProducer(*view);
}

// The start and the stop of a side bar ad both come through here. Types other than DoubleIncome
// cause no refresh.
void RefreshForIncomeBoost(const EntityScene& scene, const Ref<SideBarAd>& boost) {
    if (boost->DocData().Type == ESideBarAdType::DoubleIncome) RefreshCurrentWorld(scene);
}

// Does nothing while the scene has no upgrade control, so handlers can call it at any time.
void RefreshUpgradePanel(const EntityScene& scene) {
    using namespace ProducerUpgrade3DViewControlSystem;
    if (auto control = Get(scene)) Refresh(*control);
}

// Effect and sound are started and not waited for, so the handler goes on at once.
void PlayStarEffect(const ProducerView& view) {
    Host::Node node = view.templateObjTransform;
    PhysicsViewComponentSystem::PlayVfx(ResourcesPathWrap::ProducerStarVfx, node, node.WorldPosition(), 1.5f, 1)
        .Forget();
    AudioPlayerViewComponentSystem::PlaySound(*AudioPlayerViewComponent::Instance, "sound_star").Forget();
}

}  // namespace

void AchievementGetRewardEventProducerViewRefresh(EntityScene& scene, const AchievementGetRewardEvent&) {
    RefreshCurrentWorld(scene);
}

void GemRefreshEventProducerViewRefresh(EntityScene& scene, const GemRefreshEvent&) {
    RefreshCurrentWorld(scene);
}

void MoneyRefreshEventProducerViewRefresh(EntityScene& scene, const MoneyRefreshEvent&) {
    RefreshCurrentWorld(scene);
    // A change of money also reaches the upgrade panel; the handler for gems leaves the panel as
    // it is.
    RefreshUpgradePanel(scene);
}

void ResearchItemUnlockEventProducerViewRefresh(EntityScene& scene, const ResearchItemUnlockEvent&) {
    RefreshCurrentWorld(scene);
}

void ProducerUpgradeAdComponentActivateEventProducerViewRefresh(EntityScene& scene,
                                                                const ProducerUpgradeAdComponentActivateEvent&) {
    RefreshCurrentWorld(scene);
}

void SideBarAdActionStartEventProducerViewRefresh(EntityScene& scene, const SideBarAdActionStartEvent& event) {
    RefreshForIncomeBoost(scene, event.data);
}

void SideBarAdActionStopEventProducerViewRefresh(EntityScene& scene, const SideBarAdActionStopEvent& event) {
    RefreshForIncomeBoost(scene, event.data);
}

// Unlike the handlers above, this one goes through the unlocked worlds and not just the current
// one, and skips those without a view.
void RemoveRewardEventSpeedRoadViewRefresh(EntityScene& scene, const RemoveRewardEvent&) {
    for (auto& world : WorldComponentSystem::UnlockedOf(*WorldHelper::GetComponent(scene))) {
        if (auto view = world->GetComponent<WorldView>()) WorldViewSystem::RefreshProducer(*view);
    }
}

// Plays the overlay's progress animation alone and leaves the rest of the producer's view
// untouched.
void ProducerAvailableTimerRunEventProgressAnim(EntityScene&, const ProducerAvailableTimerRunEvent& event) {
    auto view = ViewOf(event.data);
    if (view) Tell(view->esProducerManualAvailableInfo, OverlayCall::PlayAvailableTimerRunProgressAnim);
}

void ProducerStartAvailableEventViewRefresh(EntityScene&, const ProducerStartAvailableEvent& event) {
    auto view = ViewOf(event.data);
    if (!view) return;
    ProducerViewSystem::Refresh(*view);
    // The fill is set before the animation is started, and both come after the refresh of the view
    // they belong to.
    Tell(view->esProducerManualAvailableInfo, OverlayCall::SetFillAmount);
    Tell(view->esProducerManualAvailableInfo, OverlayCall::PlayAvailableTimerRunProgressAnim);
}

void ProducerProductionOnceEventViewRefresh(EntityScene& scene, const ProducerProductionOnceEvent& event) {
    // Stands before the search for the view, so the panel is refreshed even if this producer has
    // none.
    RefreshUpgradePanel(scene);
    if (auto view = ViewOf(event.data)) ProducerViewSystem::Refresh(*view);
}

void ProducerResetEventViewRefresh(EntityScene& scene, const ProducerResetEvent& event) {
    // The panel doesn't depend on the producer's view and is refreshed before the handler may
    // return early.
    RefreshUpgradePanel(scene);
    auto view = ViewOf(event.data);
    if (!view) return;
    ProducerViewSystem::Refresh(*view);
    PlayStarEffect(*view);
}

void ProducerStarEventViewRefresh(EntityScene& scene, const ProducerStarEvent& event) {
    auto view = ViewOf(event.data);
    if (!view) return;
    PlayStarEffect(*view);
    // AddStar is given a node of the view, which is why this line stands behind the check above.
    PiggyBankComponentSystem::AddStar(*scene.GetComponent<PiggyBankComponent>(), view->upgradeInfoTransform);
}

void ProducerLevelUpEventProducerViewRefresh(EntityScene& scene, const ProducerLevelUpEvent& event) {
    // Refreshes the producers of the current world and not just the one that rose a level.
    RefreshCurrentWorld(scene);
    // Two reports go out for one level: this one with the producer's id and its level, and a
    // second one without details.
    ADSdkWrapper::TrackCustomEvent(Config().TbDesignEventConfig->ProducerLevelUp,
                                   {event.data->ConfigId(), ProducerSystem::GetLevel(*event.data)});
    ADSdkWrapper::LevelTotalEvent();
}

void ProducerUnlockEventProducerViewRefresh(EntityScene&, const ProducerUnlockEvent& event) {
    auto line = ProducerSystem::GetProductionLine(*event.data)->GetComponent<ProductionLineView>();
    // Goes through the production line, since what changes on the screen is its next child to
    // unlock and not the producer itself.
    if (line) ProductionLineViewSystem::RefreshNextUnlockChild(*line);
    // Stands outside the check, so the unlock is reported even if the line has no view.
    ADSdkWrapper::TrackCustomEvent(Config().TbDesignEventConfig->ProducerUnlock, {event.data->ConfigId()});
}

// Scene and event are taken by value, because both are used again after the smoke, when the
// caller's own may be gone. Without a view there is no smoke to wait for, and the refresh and the
// report follow at once.
Host::Task<> ProducerManualAvailableEventViewRefresh(Ref<EntityScene> scene, ProducerManualAvailableEvent event) {
    if (auto view = ViewOf(event.data)) {
        ProducerViewProductionProcessSystem::StartAutoWork(*view);
        // Runs beside the smoke and isn't waited for; the smoke alone holds back the refresh
        // below.
        CelebrateOpening(view, view->templateObjTransform).Forget();
        co_await ProducerViewSystem::SmokeVFX(view);
    }
    // The producer may have been disposed of during the smoke. Then neither the refresh nor the
    // report happens, as the report needs its id.
    if (event.data->IsDisposed()) co_return;
    RefreshCurrentWorld(*scene);
    ADSdkWrapper::TrackCustomEvent(Config().TbDesignEventConfig->ProducerManuelAvailable, {event.data->ConfigId()});
}

void VehicleStartTransportationEventStart(EntityScene&, const VehicleStartTransportationEvent& event) {
    // Set before the view is looked up, so the vehicle knows its hub even if nothing is shown, and
    // before StartTransportation is given the vehicle.
    event.Vehicle->cargoHubId = event.TargetCargoHubConfigId;
    if (auto view = ViewOf(event.data)) {
        ProducerViewProductionProcessSystem::StartTransportation(*view, *event.Vehicle);
    }
}

}  // namespace Corvane
