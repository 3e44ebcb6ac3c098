/*
 * Turns the guide's current step into what the player sees: which overlays are shown, where the
 * camera goes and which window speaks. The guide's event leads to Execute, which hides the
 * overlays, locks the camera and lets Present open up just what the step needs; without a step,
 * Reset clears up instead. LateUpdate then holds that state against later refreshes by means of
 * hideTransform, shownTransform and lookedAt, and leads players back who have lost their target.
 * Steps that wait run on as tasks and ask IsAt whether they still matter before they go on.
 */
#include "screens/guide/guide_view.h"

#include <algorithm>

#include "config/rows/app.h"
#include "features/guide/guide.h"
#include "framework/time/time_scale_component.h"
#include "host/input/input.h"
#include "host/scene/visuals.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "screens/guide/guide_windows.h"
#include "screens/store/vehicle_speed_up.h"
#include "screens/store/vehicle_speed_up_btn.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "ui/kit/build_info.h"
#include "ui/kit/unlock_panel.h"
#include "ui/logistics/hub_sale.h"
#include "ui/main/main_screen.h"
#include "view/camera/camera_helper.h"
#include "view/guide/guide_arrow_line.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace GuideComponentViewSystem {

// Being in hideTransform, the node is switched off again at each LateUpdate until ShowTransform or
// Reset lets it go. Execute hides the same overlays at every step, so the check for duplicates
// keeps the list from growing.
void HideTransform(GuideComponentView& self, Host::Node transform) {
    SetActive(transform, false);
    if (std::ranges::count(self.hideTransform, transform) == 0) self.hideTransform.push_back(transform);
}

// Takes the node off the list, so that LateUpdate no longer switches it off. With `show` false it
// is switched off just this once, and shownTransform keeps its former value.
void ShowTransform(GuideComponentView& self, Host::Node transform, bool show) {
    std::erase(self.hideTransform, transform);
    SetActive(transform, show);
    if (show) self.shownTransform = transform;
}

// The task is that of UIGuideSystem::Load, so it ends once the text has been typed out.
Host::Task<> ShowUIGuide(GuideComponentView&, const DocGuide& step, bool showNext, bool append) {
    UIComponentSystem::ShowWindow<UIGuide>();
    return UIGuideSystem::Load(UIComponentSystem::GetWindow<UIGuide>(), step, showNext, append);
}

namespace {

// The things of the first world that the guide is about.
struct Stage {
    // Members are initialised in the order they are declared in, and producerView and worldView
    // are reached through this one, so it has to stay first.
    Ref<Producer> producer;
    Ref<ProducerView> producerView;
    Ref<CargoHubView> hubView;
    Ref<WorldView> worldView;

    // Needs a producer and a cargo hub in the scene, since both results are dereferenced at once.
    explicit Stage(const EntityScene& scene)
        : producer(ProducerHelper::GetFirst(scene)),
          producerView(producer->GetComponent<ProducerView>()),
          hubView(CargoHubHelper::GetFirst(scene)->GetComponent<CargoHubView>()),
          worldView(ProducerSystem::GetWorld(*producer)->GetComponent<WorldView>()) {}

    Host::Node BuyButton() const {
        return Ref<Entity>(producerView->esProducerUnlockInfo).As<UnlockPanel>()->E_BtnButton.GetNode();
    }
    Host::Node HubStartButton() const {
        return Ref<Entity>(hubView->esManualAvailableInfo).As<BuildInfo>()->esManualBtn->uiTransform;
    }
};

Host::Node RootOf(const Link<Entity>& overlay) {
    return Ref<Entity>(overlay).As<Widget>()->uiTransform;
}

// Execute has locked the camera; a step with a place to look at frees it again, and lookedAt tells
// LeadBack where to return to if the player wanders off.
void LookAt(GuideComponentView& self, Host::Node place) {
    self.lookedAt = place;
    CameraHelper::CanMove(true);
    CameraHelper::MovePosition(place.WorldPosition());
}

// Shows what the step is about and looks at a part of it.
void PointAt(GuideComponentView& self, Host::Node overlay, Host::Node part) {
    ShowTransform(self, overlay, true);
    LookAt(self, part);
}

// Guards work that goes on after a wait. The step is compared by its address, so callers must hand
// on the row itself and not a copy.
bool IsAt(const GuideComponentView& self, const DocGuide& step) {
    return !self.IsDisposed() && GuideComponentSystem::GetCurGuide(*self.GetParent<GuideComponent>()) == &step;
}

Host::Task<> Say(Ref<GuideComponentView> self, const DocGuide& step) {
    return ShowUIGuide(*self, step, true, false);
}

// The player may look around once it is said.
Host::Task<> SayAndFree(Ref<GuideComponentView> self, const DocGuide& step) {
    Host::Task<> said = Say(self, step);
    co_await said;
    // The text may have taken longer than the step lasted; freeing the camera then would undo the
    // lock of a newer step.
    if (IsAt(*self, step)) CameraHelper::CanMove(true);
}

// The unused parameters are there to fit the function pointer that Later takes.
Host::Task<> OfferSpeedUp(Ref<GuideComponentView>, const DocGuide&) {
    UIComponentSystem::ShowWindow<UIGetVehicleSpeedUp>();
    co_return;
}

// What the player has just done can be seen before a window comes over it.
Host::Task<> Later(Ref<GuideComponentView> self, const DocGuide& step,
                   Host::Task<> (*show)(Ref<GuideComponentView> self, const DocGuide& step)) {
    constexpr float seconds = 1.2f;
    // The coroutine keeps its own `self`, but `step` is a reference and has to outlive the wait.
    co_await WaitGameTime(seconds);
    if (IsAt(*self, step)) show(self, step).Forget();
}

bool IsUpgradePanelOpen(const Stage& stage) {
    return ProducerUpgrade3DViewControlSystem::Get(*stage.producer->DomainScene())->lastProducer == stage.producer;
}

void RefreshSpeedUpButton() {
    MainScreen::Find<ESVehicleSpeedUpBtn>()->Refresh();
}

// Starts from what Execute leaves: overlays hidden, camera locked, nothing looked at. For
// UnlockProducer, say, the overlay leaves hideTransform, becomes shownTransform, and the camera
// goes to the button. Steps that only talk leave the camera locked, except Dialogue8, which frees
// it after the text.
void Present(GuideComponentView& self, const DocGuide& step, const Stage& stage) {
    switch (step.GuideType) {
        case GuideType::UnlockProducer:
            return PointAt(self, RootOf(stage.producerView->esProducerUnlockInfo), stage.BuyButton());
        case GuideType::ManulProducer:
            return PointAt(self, RootOf(stage.producerView->esProducerManualAvailableInfo), stage.BuyButton());
        case GuideType::UnlockCargoHub:
            return PointAt(self, RootOf(stage.hubView->esUnlockInfo), stage.HubStartButton());
        case GuideType::ManulCargoHub:
            return PointAt(self, RootOf(stage.hubView->esManualAvailableInfo), stage.HubStartButton());
        case GuideType::GetSpeedUp:
            RefreshSpeedUpButton();
            return Later(Ref(self), step, OfferSpeedUp).Forget();
        case GuideType::FollowCar:
            // lookedAt stays empty here, since LateUpdate makes the camera follow the vehicle and
            // LeadBack must not pull against that.
            CameraHelper::CanMove(true);
            CameraHelper::MoveMinSize();
            return RefreshSpeedUpButton();
        case GuideType::Sale:
            return LookAt(self, RootOf(stage.hubView->esCargoHubSale));
        case GuideType::WaitProducerUpgrade:
            // Whoever has opened it already would wait for nothing.
            if (IsUpgradePanelOpen(stage)) return GuideHelper::CheckGuide(*self.DomainScene(), step.GuideType);
            // With the panel still shut, the camera goes to the same place as in the upgrade step.
            [[fallthrough]];
        case GuideType::ProducerUpgrade:
            return LookAt(self, RootOf(stage.producerView->esProducerProcessInfo));
        // Nothing is pointed at, and the camera stays locked as Execute left it.
        case GuideType::WaitUnlockCargoHub:
        case GuideType::WaitSale:
            return;
        case GuideType::Dialogue8:
            return Later(Ref(self), step, SayAndFree).Forget();
        case GuideType::Dialogue3:
            return Later(Ref(self), step, Say).Forget();
        default:
            Say(Ref(self), step).Forget();
    }
}

// The hands that point at things for a long time yet must not distract from what the step is about.
void ShowFingers(const EntityScene& scene, bool atMoney, bool atGauge) {
    Ref<Entity> sale = Stage(scene).hubView->esCargoHubSale;
    SetActive(sale.As<ESCargoHubSale>()->EG_GuideRectTransform, atMoney);
    auto gauge = MainScreen::Find<ESVehicleSpeedUpBtn>();
    SetActive(gauge->EG_GuideRectTransform, atGauge);
}

// Runs when the guide has no current step. It empties all that LateUpdate holds in place, so that
// the widgets decide for themselves again, and gives the camera back to the player.
void Reset(GuideComponentView& self) {
    ShowFingers(*self.DomainScene(), true, true);
    self.hideTransform.clear();
    self.shownTransform = self.lookedAt = {};
    UIComponentSystem::HideWindow<UIGuide>();
    UIComponentSystem::HideWindow<UIBeginGuideMask>();
    WorldSystem::UnlockFirstChild(*WorldHelper::GetCurrent(*self.DomainScene()));
    ProducerProductionProcessSystem::StartProduction(*ProducerHelper::GetFirst(*self.DomainScene()));
    CameraHelper::CanMove(true);
    CameraHelper::SetFollowTarget({});
}

// The first vehicle may not be there yet, or have delivered and come back as another picture.
void FollowFirstVehicle(const EntityScene& scene) {
    auto producer = ProducerHelper::GetFirst(scene);
    auto view = producer->vehicles.empty() ? nullptr : producer->vehicles.front()->GetComponent<VehicleView>();
    // Without a view the target stays as it was; LateUpdate tries again while the step lasts.
    if (view) CameraHelper::SetFollowTarget(view->templateObjTransform);
}

// Whether the player has had something out of sight for a while and does nothing else.
bool IsLost(GuideComponentView& self) {
    constexpr float patience = 3;
    constexpr float margin = 0.12f;  // counters and buttons lie there
    // lookedAt is tested first, so an empty node is not asked for its position. A finger on the
    // screen, an open window or the target coming into sight sets the count back to zero.
    bool isLost = self.lookedAt && !CameraHelper::IsWindowOpen() && Host::Input::ActiveFingers().empty() &&
                  !CameraHelper::IsInSight(self.lookedAt.WorldPosition(), margin);
    float passed = TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    self.lostSeconds = isLost ? self.lostSeconds + passed : 0;
    // With frames of 0.05 seconds this lets through about the sixtieth in a row, and then the
    // count starts anew, so the camera is sent once and not at each frame. Since the time of a
    // frame is added at each call, there must be no more than one call a frame.
    if (self.lostSeconds < patience) return false;
    self.lostSeconds = 0;
    return true;
}

// Beginners who have moved the map away from what they are to tap are led back there.
void LeadBack(GuideComponentView& self) {
    if (IsLost(self)) CameraHelper::MovePosition(self.lookedAt.WorldPosition());
}

// The sign of the second workshop may lie beside the picture when there is money for it, and nobody has told a beginner
// yet that there will be more than one.
void ShowNextWorkshop(GuideComponentView& self) {
    const EntityScene& scene = *self.DomainScene();
    auto siblings = ProducerHelper::GetFirst(scene)->GetParent<ProducerComponent>();
    auto next = ProducerComponentSystem::GetNextUnlockChild(*siblings);
    auto view = next ? next->GetComponent<ProducerView>() : nullptr;
    auto panel = ProducerUpgrade3DViewControlSystem::Get(scene);
    // Evaluated from left to right: without a next producer or its view, `next` is not
    // dereferenced.
    bool isOffered = view && ProducerSystem::IsPreAllManual(*next) && ProducerSystem::IsPreReachLevel(*next) &&
                     ProducerSystem::CanUnlock(*next);
    // Set anew at each call. When nothing is on offer or a panel is open it is empty, which also
    // makes IsLost start from zero.
    self.lookedAt = isOffered && !panel->lastProducer ? RootOf(view->esProducerUnlockInfo) : Host::Node();
    if (!IsLost(self)) return;
    CameraHelper::MoveMaxSize();
    // Only the height is taken from the sign: one at (4, 12) sends the camera to (0, 12).
    CameraHelper::MovePosition({0, self.lookedAt.WorldPosition().y});
}

}  // namespace

void Execute(GuideComponentView& self) {
    const DocGuide* step = GuideComponentSystem::GetCurGuide(*self.GetParent<GuideComponent>());
    if (!step) return Reset(self);
    if (auto arrow = self.GetComponent<BeginnerGuideArrowLineView>()) arrow->Dispose();
    UIComponentSystem::ShowWindow<UIBeginGuideMask>();
    self.uiBeginGuideMask = UIComponentSystem::GetWindow<UIBeginGuideMask>();
    UIBeginGuideMaskSystem::HideAll(*self.uiBeginGuideMask);
    Stage stage(*self.DomainScene());
    for (Host::Node overlay :
         {RootOf(stage.producerView->esProducerUnlockInfo), RootOf(stage.producerView->esProducerManualAvailableInfo),
          RootOf(stage.worldView->esUnlockFirstChild), RootOf(stage.hubView->esManualAvailableInfo),
          RootOf(stage.hubView->esUnlockInfo), self.uiBeginGuideMask->uiTransform}) {
        // An overlay that an earlier step has shown goes back on the list here, and Present takes
        // off the one that this step needs.
        HideTransform(self, overlay);
    }
    CameraHelper::CanMove(false);
    CameraHelper::MoveSize(step->CameraSize);
    CameraHelper::SetFollowTarget({});
    // Has to come before Present, which fills them. Left over from the last step, they would make
    // LateUpdate show the old overlay and LeadBack return to the old place.
    self.shownTransform = self.lookedAt = {};
    Present(self, *step, stage);
}

// Every refresh of these widgets decides anew whether they are seen, and knows nothing of the guide.
void LateUpdate(GuideComponentView& self) {
    for (Host::Node overlay : self.hideTransform) SetActive(overlay, false);
    // Comes after the loop, so that a node that is both on the list and shown ends up visible.
    SetActive(self.shownTransform, true);
    const EntityScene& scene = *self.DomainScene();
    if (GuideHelper::IsFinish(scene)) {
        // After the guide, lookedAt belongs to ShowNextWorkshop. The return keeps LeadBack from
        // counting the same frame a second time.
        if (!HasDone(GameStatsType::HasClickOpenUnlockUI)) ShowNextWorkshop(self);
        return;
    }
    auto first = ProducerHelper::GetFirst(scene);
    ProducerViewSystem::RefreshGuideUpgrade(*first->GetComponent<ProducerView>());  // the player may close the panel
    bool isFollowing = GuideHelper::IsAt(scene, GuideType::FollowCar);
    bool needsMoney = !ProducerSystem::CanLevelUp(*first);
    // The hand at the sale may be seen while the first producer cannot level up, and during the
    // Sale step even if it can; the one at the gauge is for FollowCar alone.
    ShowFingers(scene, needsMoney || GuideHelper::IsAt(scene, GuideType::Sale), isFollowing);
    if (isFollowing) FollowFirstVehicle(scene);
    LeadBack(self);
}

}  // namespace GuideComponentViewSystem

// A guide that has no view is passed over.
void GuideExecuteEventRefreshView(EntityScene&, const GuideExecuteEvent& event) {
    if (auto view = event.data->GetComponent<GuideComponentView>()) GuideComponentViewSystem::Execute(*view);
}

}  // namespace Corvane
