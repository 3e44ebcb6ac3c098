#include "screens/guide/guide_view.h"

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
#include "ui/kit/build_info.h"
#include "ui/kit/unlock_panel.h"
#include "ui/logistics/hub_sale.h"
#include "ui/main/main_window.h"
#include "view/camera/camera_helper.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace GuideComponentViewSystem {

namespace {

// The things of the first world that the guide is about.
struct Stage {
    Ref<Producer> producer;
    Ref<ProducerView> producerView;
    Ref<CargoHubView> hubView;
    Ref<WorldView> worldView;

    explicit Stage(const EntityScene& scene)
        : producer(ProducerHelper::GetFirst(scene)),
          producerView(producer->GetComponent<ProducerView>()),
          hubView(CargoHubHelper::GetFirst(scene)->GetComponent<CargoHubView>()),
          worldView(ProducerSystem::GetWorld(*producer)->GetComponent<WorldView>()) {}
};

Host::Node RootOf(const Link<Entity>& overlay) {
    return Ref<Entity>(overlay).As<Widget>()->uiTransform;
}

void LookAt(GuideComponentView& self, Host::Node place) {
    self.lookedAt = place;
    CameraHelper::CanMove(true);
    CameraHelper::MovePosition(place.WorldPosition());
}

// Shows what the step is about and looks at it.
void PointAt(GuideComponentView& self, Host::Node overlay) {
    self.shownTransform = overlay;
    LookAt(self, overlay);
}

void Say(const DocGuide& step) {
    UIComponentSystem::ShowWindow<UIGuide>();
    ESGuideInfoSystem::Say(UIComponentSystem::GetWindow<UIGuide>()->esGuideInfo, step);
}

void OfferSpeedUp(const DocGuide&) {
    UIComponentSystem::ShowWindow<UIGetVehicleSpeedUp>();
}

// What the player has just done can be seen before a window comes over it.
Host::Task<> ShowLater(Ref<GuideComponentView> self, const DocGuide& step, void (*show)(const DocGuide& step)) {
    constexpr float seconds = 1.2f;
    co_await WaitGameTime(seconds);
    if (self->IsDisposed()) co_return;
    if (GuideComponentSystem::GetCurGuide(*self->GetParent<GuideComponent>()) == &step) show(step);
}

void RefreshSpeedUpButton() {
    UIComponentSystem::GetWindow<UIMain>()->esVehicleSpeedUpBtn.Refresh();
}

void Present(GuideComponentView& self, const DocGuide& step, const Stage& stage) {
    switch (step.GuideType) {
        case GuideType::UnlockProducer:
            return PointAt(self, RootOf(stage.producerView->esProducerUnlockInfo));
        case GuideType::ManulProducer:
            return PointAt(self, RootOf(stage.producerView->esProducerManualAvailableInfo));
        case GuideType::UnlockCargoHub:
            return PointAt(self, RootOf(stage.hubView->esUnlockInfo));
        case GuideType::ManulCargoHub:
            return PointAt(self, RootOf(stage.hubView->esManualAvailableInfo));
        case GuideType::GetSpeedUp:
            RefreshSpeedUpButton();
            return ShowLater(Ref<GuideComponentView>(self), step, OfferSpeedUp).Forget();
        case GuideType::FollowCar:
            CameraHelper::CanMove(true);
            CameraHelper::MoveMinSize();
            return RefreshSpeedUpButton();
        case GuideType::Sale:
            return LookAt(self, RootOf(stage.hubView->esCargoHubSale));
        case GuideType::WaitProducerUpgrade:
            ProducerViewSystem::RefreshGuideUpgrade(*stage.producerView);
            [[fallthrough]];
        case GuideType::ProducerUpgrade:
            return LookAt(self, RootOf(stage.producerView->esProducerProcessInfo));
        case GuideType::WaitUnlockCargoHub:
        case GuideType::WaitSale:
            return;
        case GuideType::Dialogue8:
            CameraHelper::CanMove(true);
            [[fallthrough]];
        case GuideType::Dialogue3:
            return ShowLater(Ref<GuideComponentView>(self), step, Say).Forget();
        default:
            Say(step);
    }
}

// The hands that point at things for a long time yet must not distract from what the step is about.
void ShowFingers(const EntityScene& scene, bool atMoney, bool atGauge) {
    Ref<Entity> sale = Stage(scene).hubView->esCargoHubSale;
    SetActive(sale.As<ESCargoHubSale>()->EG_GuideRectTransform, atMoney);
    auto gauge = UIComponentSystem::GetWindow<UIMain>()->esVehicleSpeedUpBtn.Get().As<ESVehicleSpeedUpBtn>();
    SetActive(gauge->EG_GuideRectTransform, atGauge);
}

void Reset(GuideComponentView& self) {
    ShowFingers(*self.DomainScene(), true, true);
    self.hideTransform.clear();
    self.shownTransform = self.lookedAt = {};
    UIComponentSystem::HideWindow<UIGuide>();
    WorldSystem::UnlockFirstChild(*WorldHelper::GetCurrent(*self.DomainScene()));
    ProducerProductionProcessSystem::StartProduction(*ProducerHelper::GetFirst(*self.DomainScene()));
    CameraHelper::CanMove(true);
    CameraHelper::SetFollowTarget({});
}

// The first vehicle may not be there yet, or have delivered and come back as another picture.
void FollowFirstVehicle(const EntityScene& scene) {
    auto producer = ProducerHelper::GetFirst(scene);
    auto view = producer->vehicles.empty() ? nullptr : producer->vehicles.front()->GetComponent<VehicleView>();
    if (view) CameraHelper::SetFollowTarget(view->templateObjTransform);
}

bool IsInSight(Host::Node place) {
    constexpr float margin = 0.12f;  // of the screen; counters and buttons lie there
    Host::Vec2 point = Host::Camera::Main()->WorldToScreen(place.WorldPosition());
    Host::Vec2 size = Host::Screen::Size();
    return point.x > size.x * margin && point.x < size.x * (1 - margin) && point.y > size.y * margin &&
           point.y < size.y * (1 - margin);
}

// Whether the player has had something out of sight for a while and does nothing else.
bool IsLost(GuideComponentView& self) {
    constexpr float patience = 3;
    bool isLost = self.lookedAt && !CameraHelper::IsWindowOpen() && Host::Input::ActiveFingers().empty() &&
                  !IsInSight(self.lookedAt);
    float passed = TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    self.lostSeconds = isLost ? self.lostSeconds + passed : 0;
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
    bool isOffered = view && ProducerSystem::IsPreAllManual(*next) && ProducerSystem::IsPreReachLevel(*next) &&
                     ProducerSystem::CanUnlock(*next);
    self.lookedAt = isOffered && !panel->lastProducer ? RootOf(view->esProducerUnlockInfo) : Host::Node();
    if (!IsLost(self)) return;
    CameraHelper::MoveMaxSize();
    CameraHelper::MovePosition({0, self.lookedAt.WorldPosition().y});
}

}  // namespace

void Execute(GuideComponentView& self) {
    const DocGuide* step = GuideComponentSystem::GetCurGuide(*self.GetParent<GuideComponent>());
    if (!step) return Reset(self);
    Stage stage(*self.DomainScene());
    self.hideTransform = {RootOf(stage.producerView->esProducerUnlockInfo),
                          RootOf(stage.producerView->esProducerManualAvailableInfo),
                          RootOf(stage.worldView->esUnlockFirstChild), RootOf(stage.hubView->esManualAvailableInfo),
                          RootOf(stage.hubView->esUnlockInfo)};
    CameraHelper::CanMove(false);
    CameraHelper::MoveSize(step->CameraSize);
    CameraHelper::SetFollowTarget({});
    self.shownTransform = self.lookedAt = {};
    Present(self, *step, stage);
}

// Every refresh of these widgets decides anew whether they are seen, and knows nothing of the guide.
void LateUpdate(GuideComponentView& self) {
    for (Host::Node overlay : self.hideTransform) SetActive(overlay, overlay == self.shownTransform);
    const EntityScene& scene = *self.DomainScene();
    if (GuideHelper::IsFinish(scene)) {
        if (!HasDone(GameStatsType::HasClickOpenUnlockUI)) ShowNextWorkshop(self);
        return;
    }
    bool isFollowing = GuideHelper::IsAt(scene, GuideType::FollowCar);
    bool needsMoney = !ProducerSystem::CanLevelUp(*ProducerHelper::GetFirst(scene));
    ShowFingers(scene, needsMoney || GuideHelper::IsAt(scene, GuideType::Sale), isFollowing);
    if (isFollowing) FollowFirstVehicle(scene);
    LeadBack(self);
}

}  // namespace GuideComponentViewSystem

void GuideExecuteEventRefreshView(EntityScene&, const GuideExecuteEvent& event) {
    if (auto view = event.data->GetComponent<GuideComponentView>()) GuideComponentViewSystem::Execute(*view);
}

}  // namespace Corvane
