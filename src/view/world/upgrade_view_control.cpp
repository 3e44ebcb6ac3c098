/*
 * Keeps a single upgrade panel and moves it to the producer it is opened for. Show works as a
 * switch: lastProducer holds the producer the panel is open for, and closing clears it. A lifted
 * finger runs HideUpgrade, which closes the panel unless a window or that producer's own button
 * was touched, and also hides the unlock infos of the current world. Hiding is a task: Show and
 * HideUpgrade wait for it, while both Hide functions let it run on.
 */
#include "view/world/upgrade_view_control.h"

#include "host/input/input.h"
#include "host/ui/canvas.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "shell/resources_path_wrap.h"
#include "view/camera/camera_helper.h"
#include "view/common/stage_nodes.h"
#include "view/common/touched.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/seams.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace ProducerUpgrade3DViewControlSystem {

namespace {

// Its button closes the panel by itself.
bool IsProducerTouched(const Producer& producer) {
    auto view = producer.GetComponent<ProducerView>();
    return view && view->openUpgradeUIButton && IsTouched(view->openUpgradeUIButton.GetNode());
}

Host::Task<> HidePanel(const ProducerUpgrade3DViewControl& self) {
    // Without an overlay a finished task is returned, so callers can await or forget the result
    // either way.
    if (!self.esProducerUpgradeInfo) return Host::CompletedTask();
    return SeamsOfViews().hideUpgradePanel(self.esProducerUpgradeInfo);
}

// The panel hangs between the main window and all others, over the producer's place on the screen.
void PlacePanel(ProducerUpgrade3DViewControl& self, Host::Vec3 place) {
    self.templateObjTransform.SetWorldPosition(place);
    const auto& global = Global::Instance;
    if (!global || !self.panelTransform) return;
    self.panelTransform.SetParent(global->uiNormalRoot, true);
    self.panelTransform.SetSiblingIndex(1);
    // The place is a point in the world, so it is turned into the matching point on the canvas as
    // the main camera sees it.
    self.panelTransform.SetWorldPosition(Host::WorldToCanvas(global->uiNormalRoot, place, *Host::Camera::Main()));
    // Set after the change of parent, so that the scale counts against uiNormalRoot.
    self.panelTransform.SetLocalScale({1, 1});
}

}  // namespace

// Each step may be missing, so callers must be ready for null.
Ref<ProducerUpgrade3DViewControl> Get(const EntityScene& scene) {
    auto worlds = WorldHelper::GetComponent(scene);
    auto view = worlds ? worlds->GetComponent<WorldComponentView>() : nullptr;
    return view ? view->GetComponent<ProducerUpgrade3DViewControl>() : nullptr;
}

void Load(ProducerUpgrade3DViewControl& self) {
    self.templateObjTransform = AssetManagementHelper::Instantiate(ResourcesPathWrap::ProducerUpgrade3DView);
    Host::Node canvas = NeedChild(self.templateObjTransform, "3DCanvas");
    // Kept by itself, because PlacePanel moves it out of this canvas.
    self.panelTransform = canvas.Find("ES_ProducerUpgradeInfo");
    self.esProducerUpgradeInfo = AddOverlay(self, canvas, "ES_ProducerUpgradeInfo", self);
    HidePanel(self).Forget();
}

void OnDestroy(ProducerUpgrade3DViewControl& self) {
    if (self.templateObjTransform) self.templateObjTransform.Destroy();
    // Once PlacePanel has moved the panel, it is no longer below the template and would outlive
    // it.
    if (self.panelTransform) self.panelTransform.Destroy();
}

Host::Task<> Show(Ref<ProducerUpgrade3DViewControl> self, Ref<Producer> producer) {
    // Read before the wait, during which closing may clear lastProducer. A tap on A turns null
    // into A and opens the panel; a second tap on A finds isOpen true, sets null and leaves it
    // closed; a tap on B instead sets B and opens it there.
    bool isOpen = self->lastProducer == producer;
    co_await HidePanel(*self);
    // Either may have been disposed during the wait.
    if (self->IsDisposed() || producer->IsDisposed()) co_return;
    self->lastProducer = isOpen ? nullptr : producer;
    if (isOpen) co_return;
    Host::Vec3 place = producer->GetComponent<ProducerView>()->upgradeInfoTransform.WorldPosition();
    if (self->esProducerUpgradeInfo) SeamsOfViews().showUpgradePanel(*self->esProducerUpgradeInfo, *producer);
    PlacePanel(*self, place);
    CameraMove(*producer);
}

Host::Task<> HideUpgrade(Ref<ProducerUpgrade3DViewControl> self) {
    if (Host::Input::ActiveFingers().empty() || IsWindowTouched()) co_return;
    // If lastProducer were cleared here, Show would take the tap on this button for a first one
    // and open the panel again.
    if (self->lastProducer && IsProducerTouched(*self->lastProducer)) co_return;
    // Cleared before the wait, so a tap that comes meanwhile counts as a first one.
    self->lastProducer = nullptr;
    co_await HidePanel(*self);
}

void Hide(ProducerUpgrade3DViewControl& self) {
    self.lastProducer = nullptr;
    HidePanel(self).Forget();
}

void Hide(const EntityScene& scene) {
    if (auto self = Get(scene)) Hide(*self);
}

void LeaveFor(const EntityScene& scene, Host::Vec3 place) {
    Hide(scene);
    CameraHelper::MovePosition(place);
}

void Refresh(ProducerUpgrade3DViewControl& self) {
    Tell(self.esProducerUpgradeInfo, OverlayCall::Refresh);
}

// The producer must have a view, whose upgradeInfoTransform gives the place.
void CameraMove(const Producer& producer) {
    CameraHelper::MovePosition(producer.GetComponent<ProducerView>()->upgradeInfoTransform.WorldPosition());
}

}  // namespace ProducerUpgrade3DViewControlSystem

void TouchFingerUpEventProducerUpgradeViewRefresh(EntityScene& scene, const TouchFingerUpEvent&) {
    if (auto control = ProducerUpgrade3DViewControlSystem::Get(scene)) {
        // Not awaited, and its early returns stop nothing here: the unlock infos below are told to
        // hide even when the panel stays open.
        ProducerUpgrade3DViewControlSystem::HideUpgrade(control).Forget();
    }
    auto world = WorldHelper::GetCurrent(scene);
    if (!world) return;
    for (auto& producer : ProducerHelper::GetAll(*world)) {
        if (auto view = producer->GetComponent<ProducerView>()) Tell(view->esProducerUnlockInfo, OverlayCall::HideUI);
    }
    for (auto& hub : CargoHubHelper::GetComponent(*world)->chidDict.All()) {
        if (auto view = hub->GetComponent<CargoHubView>()) Tell(view->esUnlockInfo, OverlayCall::HideUI);
    }
}

}  // namespace Corvane
