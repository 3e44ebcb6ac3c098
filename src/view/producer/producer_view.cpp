/*
 * Builds the picture of one producer and keeps it in step with the model. Load binds the scene
 * nodes, adds the overlays, the skeleton and the road views, and ends in Refresh, which reads the
 * state from the model again and switches nodes on or off. It can be repeated at will, since
 * shownRebuilds and the link to the guide finger remember what is already there. The button leads
 * to an upgrade panel that is looked up through the scene. The second group of functions plays the
 * working or idle animation and sends vehicles along the paths that Load collected.
 */
#include "view/producer/producer_view.h"

#include "config/rows/app.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/station.h"
#include "features/guide/guide.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/speed_road.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "view/audio/audio_player.h"
#include "view/guide/guide_finger.h"
#include "view/producer/auto_work.h"
#include "view/producer/work_sounds.h"
#include "view/road/speed_road_view.h"
#include "view/seams.h"
#include "view/skeleton/skel_view_component.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace ProducerViewSystem {

namespace {

Ref<GameStatsComponent> PlayerHistory(const ProducerView& self) {
    return self.DomainScene()->GetComponent<GameStatsComponent>();
}

void LoadButton(ProducerView& self) {
    Host::Node button = self.uiUnlockedTransform.Find("打开升级界面按钮");
    if (!button) return;
    self.openUpgradeUIButton = button.Get<Host::Button>();
    // Cleared first, so that one press runs a single handler even if the button already had one.
    self.openUpgradeUIButton->RemoveAllListeners();
    self.openUpgradeUIButton->AddListener([view = Link(self)] { OnOpenUpgradeUI(*view); });
}

// Each overlay hangs under one of the three nodes that RefreshUI switches, so a refresh may tell
// all three while only the fitting one is seen.
void LoadWidgets(ProducerView& self, Producer& producer) {
    self.esProducerUnlockInfo = AddOverlay(self, self.uiLockedTransform, "ES_ProducerUnlockInfo", producer);
    self.esProducerManualAvailableInfo =
        AddOverlay(self, self.uiAvailableTransform, "ES_ProducerManualAvailableInfo", producer);
    self.esProducerProcessInfo = AddOverlay(self, self.uiUnlockedTransform, "ES_ProducerProcessInfo", producer);
    self.reddotTransform = self.uiUnlockedTransform.FindDeep("E_Reddot");
}

// The order of the children in the scene matters: StartTransportation uses a hub's PathIndex as
// the index into paths, and child 0 is also its fallback. The way back from the dispatch point is
// optional.
void LoadVehiclePath(ProducerView& self) {
    if (Host::Node back = self.unlockedTransform.Find("调度点运输路劲")) self.dispatchPath = back.Child(0);
    Host::Node toHubs = NeedChild(self.unlockedTransform, "运输路劲");
    for (int i = 0; i < toHubs.ChildCount(); ++i) self.paths.push_back(toHubs.Child(i));
}

Ref<ProducerUpgrade3DViewControl> UpgradePanel(const ProducerView& self) {
    return ProducerUpgrade3DViewControlSystem::Get(*self.DomainScene());
}

// Also false while there is no control or its info panel has not been made, so callers need no
// check of their own.
bool IsUpgradePanelShown(const ProducerView& self) {
    auto control = UpgradePanel(self);
    return control && control->esProducerUpgradeInfo &&
           SeamsOfViews().isUpgradePanelShown(*control->esProducerUpgradeInfo);
}

}  // namespace

// The order counts. The data and the nodes come first, because the helpers below read them. The
// skeleton component has to exist before StartAutoWork plays an animation on it, and the view of
// the roads before Refresh passes on to it.
void Load(ProducerView& self, Host::Node producers) {
    Ref<Producer> producer = self.GetParent<Producer>();
    self.data = producer;
    self.Bind(NeedChild(producers, producer->DocData().TemplatePath));
    self.vehicleParentTransform = NeedChild(self.unlockedTransform, "运输工具位置");
    self.upgradeInfoTransform = NeedChild(self.unlockedTransform, "升级信息位置");
    self.skelParentTransform = self.templateObjTransform.Find("Root");
    self.upgradeGuideTransform = self.uiUnlockedTransform.Find("新手引导位置");
    self.autoScript = self.templateObjTransform.GetInChildren<AutoWorkScript>();
    if (auto sound = self.templateObjTransform.GetInChildren<WorkSoundScript>()) self.workSound = sound->sound;
    SkelViewComponentSystem::Load(*self.AddComponent<SkelViewComponent>(), self.skelParentTransform);
    LoadButton(self);
    LoadWidgets(self, *producer);
    LoadVehiclePath(self);
    // This view is a component of the road component, not of the producer, so Refresh has to take
    // the same two steps to find it.
    auto roads = producer->GetComponent<SpeedRoadComponent>()->AddComponent<SpeedRoadComponentView>();
    SpeedRoadComponentViewSystem::Load(*roads, self.manualTransform);
    ProducerViewProductionProcessSystem::StartAutoWork(self);
    Refresh(self);
}

namespace {

// Each rebuilding brings a pennant and finer goods.
void ShowRebuilds(ProducerView& self) {
    int rebuilds = ProducerSystem::GetReset(*self.data);
    // shownRebuilds begins at 0, so a producer that was never rebuilt stops here and keeps the
    // pennants and goods as its template has them. Later refreshes load no picture unless the
    // count has changed.
    if (self.shownRebuilds == rebuilds) return;
    self.shownRebuilds = rebuilds;
    if (Host::Node pennants = self.skelParentTransform.Find("Pennants")) {
        // With 2 rebuilds, pennants 0 and 1 are shown and the others hidden; a count above the
        // number of pennants shows them all.
        for (int i = 0; i < pennants.ChildCount(); i++) SetActive(pennants.Child(i), i < rebuilds);
    }
    if (Host::Node goods = self.skelParentTransform.Find("Worker/Goods")) {
        goods.Get<Host::SpriteRenderer>()->picture = AssetManagementHelper::LoadAsset<Host::Picture>(
            ItemHelper::EntryOrLast(self.data->DocItem().SpriteList, rebuilds));
    }
}

// Tells what a locked workshop still waits for: the goods of the one before it and the level
// needed there. The node lies under lockedTransform, so it disappears with that once the producer
// is unlocked.
void ShowWish(const ProducerView& self) {
    Host::Node wish = self.lockedTransform.Find("Wish");
    if (!wish) return;
    auto previous = ProducerSystem::GetPreProducer(*self.data);
    bool isNext = previous && FeatureGroup::IsManualAvailable(*previous) && ProducerSystem::IsPreAllManual(*self.data);
    // Only the level may be lacking. For a locked producer, Refresh shows wrapCanvas when that
    // level is reached, so the wish and the canvas take turns.
    bool isWaiting = isNext && !ProducerSystem::IsPreReachLevel(*self.data);
    SetActive(wish, isWaiting);
    if (!isWaiting) return;
    // The first picture is used however often the previous workshop was rebuilt. Its SpriteList
    // must not be empty.
    wish.FindDeep("Goods").Get<Host::Image>()->picture =
        AssetManagementHelper::LoadAsset<Host::Picture>(previous->DocItem().SpriteList.front());
    RichTextHelper::SetTextL10N(wish.FindDeep("Level").Get<Host::Label>(), "升级界面/等级",
                                {self.data->DocData().NeedPreLevel});
}

}  // namespace

void Refresh(ProducerView& self) {
    const Producer& producer = *self.data;
    bool isUnlock = ProducerSystem::IsUnlock(producer);
    bool works = FeatureGroup::IsManualAvailable(producer);
    // A producer can be unlocked and still not work, and a running timer counts as building. The
    // three flags are read once here, so that the switches below agree with each other.
    bool isBuilding = AvailableComponentSystem::HasTimer(*producer.GetComponent<AvailableComponent>());

    SetActive(self.templateObjTransform, true);
    ShowRebuilds(self);
    ShowWish(self);
    // What was bought stays, also when the workshop before it is rebuilt and begins at level 1.
    SetActive(self.wrapCanvas,
              isUnlock || (ProducerSystem::IsPreAllManual(producer) && ProducerSystem::IsPreReachLevel(producer)));
    Tell(self.esProducerUnlockInfo, OverlayCall::Refresh);
    Tell(self.esProducerManualAvailableInfo, OverlayCall::Refresh);
    Tell(self.esProducerProcessInfo, OverlayCall::Refresh);
    RefreshUI(self);
    SetActive(self.unlockedTransform, isUnlock);
    SetActive(self.lockedTransform, !isUnlock);
    // While the timer of an unlocked producer runs, this node is on together with
    // unlockedTransform; it goes off when the timer is gone.
    SetActive(self.availableWaitTransform, !isUnlock || isBuilding);
    // NeedShowSkel overrides the rest: such a producer has its character switched on even while it
    // is locked or being built.
    SetActive(self.skelParentTransform, (works && !isBuilding) || producer.DocData().NeedShowSkel);
    SetActive(self.manualTransform, works);
    SetActive(self.waitManualTransform, !works);

    auto roads = producer.GetComponent<SpeedRoadComponent>()->GetComponent<SpeedRoadComponentView>();
    if (roads) SpeedRoadComponentViewSystem::Refresh(*roads);
    RefreshReddot(self);
    RefreshGuideUpgrade(self);
}

void RefreshReddot(ProducerView& self) {
    SetActive(self.reddotTransform, ProducerSystem::CanLevelUp(*self.data));
}

// The node for the unlocked state follows works, not isUnlock. A producer that is unlocked but
// doesn't work yet gets uiAvailableTransform instead, so the button under uiUnlockedTransform is
// out of reach until it works.
void RefreshUI(ProducerView& self) {
    bool isUnlock = ProducerSystem::IsUnlock(*self.data);
    bool works = FeatureGroup::IsManualAvailable(*self.data);
    SetActive(self.uiUnlockedTransform, works);
    SetActive(self.uiLockedTransform, !isUnlock);
    SetActive(self.uiAvailableTransform, isUnlock && !works);
}

// Decides anew on each call whether the finger should be there, and removes it as soon as one
// condition fails. It is meant for the producer with config id 1, while that can level up and the
// panel is closed.
void RefreshGuideUpgrade(ProducerView& self) {
    const EntityScene& scene = *self.DomainScene();
    // OnOpenUpgradeUI sets this flag, so after the first press only the two guide steps can bring
    // the finger back.
    bool isNew = !GameStatsComponentSystem::GetBool(*PlayerHistory(self), GameStatsType::HasClickOpenUpgradeBtn) ||
                 GuideHelper::IsAt(scene, GuideType::WaitProducerUpgrade) ||
                 GuideHelper::IsAt(scene, GuideType::ProducerUpgrade);
    bool isWanted = self.data->ConfigId() == 1 && isNew && ProducerSystem::CanLevelUp(*self.data);
    if (isWanted && !IsUpgradePanelShown(self)) return ShowUpgradeGuide(self);
    if (self.beginnerGuideFingerView) self.beginnerGuideFingerView->Dispose();
    // ShowUpgradeGuide adds no finger while this link is set, so it has to be emptied for a later
    // one.
    self.beginnerGuideFingerView = nullptr;
}

// Runs on every refresh that wants the finger; the check keeps the one that is there instead of
// stacking another on it.
void ShowUpgradeGuide(ProducerView& self) {
    if (self.beginnerGuideFingerView) return;
    self.beginnerGuideFingerView = AddGuideFinger(self, self.upgradeGuideTransform);
}

// The guide step and the flag are set before RefreshGuideUpgrade, which reads both to decide about
// the finger. If the producer is locked, the press closes the panel and leaves guide and flag as
// they were.
void OnOpenUpgradeUI(ProducerView& self) {
    if (!ProducerSystem::IsUnlock(*self.data)) return HideUpgradeView(self);
    GuideHelper::CheckGuide(*self.DomainScene(), GuideType::WaitProducerUpgrade);
    GameStatsComponentSystem::SetBool(*PlayerHistory(self), GameStatsType::HasClickOpenUpgradeBtn);
    auto world = ProducerSystem::GetWorld(*self.data)->GetComponent<WorldView>();
    AudioPlayerViewComponentSystem::PlayUpgradeSound(*world->audioPlayerViewComponent);
    ShowUpgradeView(self);
    RefreshGuideUpgrade(self);
}

void ShowUpgradeView(ProducerView& self) {
    // The task is not awaited, so the caller can't rely on the panel being fully open when this
    // returns.
    if (auto panel = UpgradePanel(self)) ProducerUpgrade3DViewControlSystem::Show(panel, self.data).Forget();
}

void HideUpgradeView(ProducerView& self) {
    if (auto panel = UpgradePanel(self)) ProducerUpgrade3DViewControlSystem::HideUpgrade(panel).Forget();
}

// The interface switches when the smoke starts, before the wait of half a second. Whoever changes
// the picture should await this first, so that the smoke covers the change.
Host::Task<> SmokeVFX(Ref<ProducerView> self) {
    SetActive(self->templateObjTransform.Find("烟雾"), true);
    RefreshUI(*self);
    co_await WaitRealTime(0.5f);
}

}  // namespace ProducerViewSystem

namespace ProducerViewProductionProcessSystem {

// Load calls this whatever the state, so a producer that isn't available yet just gets its idle
// animation, and its decoration is not started.
void StartAutoWork(ProducerView& self) {
    if (!ProducerSystem::IsManualAvailable(*self.data)) return PlayIdleAnim(self);
    if (self.autoScript) self.autoScript->StartWork();
    PlayWorkAnim(self);
}

void StopAutoWork(ProducerView& self) {
    if (self.autoScript) self.autoScript->StopWork();
    PlayIdleAnim(self);
}

void PlayIdleAnim(ProducerView& self) {
    SkelViewComponentSystem::PlayAnim(*self.GetComponent<SkelViewComponent>(), self.data->DocAnimData().IdleAnim, 1,
                                      true);
}

void PlayWorkAnim(ProducerView& self) {
    SkelViewComponentSystem::PlayAnim(*self.GetComponent<SkelViewComponent>(), self.data->DocAnimData().WorkAnim, 1,
                                      true);
}

// Without a view on the vehicle or any path in the template, nothing is started here.
void StartTransportation(ProducerView& self, Vehicle& vehicle) {
    auto view = vehicle.GetComponent<VehicleView>();
    if (!view || self.paths.empty()) return;
    int index = VehicleViewSystem::GetCargoHub(*view)->DocData().PathIndex;
    // With three paths, PathIndex 2 takes the last and PathIndex 3 falls back to the first. The
    // path must be set before the vehicle view starts.
    view->path = self.paths[index < std::ssize(self.paths) ? index : 0];
    VehicleViewSystem::StartTransportation(*view);
}

// dispatchPath stays empty if the template has no such node, and it is passed on as it is.
void StartDispatchTransportationh(ProducerView& self, Vehicle& vehicle) {
    auto view = vehicle.GetComponent<VehicleView>();
    if (!view) return;
    view->path = self.dispatchPath;
    VehicleViewSystem::StartDispatchTransportationh(*view);
}

}  // namespace ProducerViewProductionProcessSystem

}  // namespace Corvane
