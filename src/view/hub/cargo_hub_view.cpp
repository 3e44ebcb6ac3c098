/*
 * Shows the cargo hubs of a world and keeps them in step with the model.
 * CargoHubComponentViewSystem::Load puts a CargoHubView on each hub, and CargoHubViewSystem::Load
 * fills it with overlays, the loading vehicle, the unload points and the rush goods. After that
 * the event handlers at the end find the view through the hub and refresh just the part that
 * changed. Collecting the money sends the loading vehicle off, and GenatateVehicle brings the next
 * one after a pause.
 */
#include "view/hub/cargo_hub_view.h"

#include "config/rows/app.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "features/guide/guide.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/cargo_hub.h"
#include "model/world/item.h"
#include "model/world/world.h"
#include "view/camera/camera_helper.h"
#include "view/common/opening.h"

namespace Corvane {

namespace CargoHubViewSystem {

namespace {

// Does nothing on a hub without a skeleton, so callers needn't ask for HasSkel.
void PlayAnim(CargoHubView& self, const std::string& name) {
    if (auto skeleton = self.GetComponent<SkelViewComponent>()) {
        SkelViewComponentSystem::PlayAnim(*skeleton, name, 1, true);
    }
}

// The vehicle is added as a child of the hub view, because its own Load gets the hub's data from
// its parent.
void LoadCargoVehicle(CargoHubView& self) {
    auto vehicle = self.AddChild<CargoHubVehicleView>();
    self.vehicleView = vehicle;
    CargoHubVehicleViewSystem::Load(*vehicle, NeedChild(self.manualTransform, "交通工具生成点"));
}

}  // namespace

void Load(CargoHubView& self, CargoHub& hub, Host::Node area) {
    // Comes first, since the lines below read uiUnlockedTransform and manualTransform, which
    // nothing else in this method sets.
    LoadStage(self, hub, area);
    self.esCargoHubSale = AddOverlay(self, self.uiUnlockedTransform, "ES_CargoHubSale", hub);
    self.esCargoHubClear = AddOverlay(self, self.uiUnlockedTransform, "ES_CargoHubClear", hub);
    self.rushItemParenTransform = self.uiUnlockedTransform.Find("EG_RushItem");
    self.rushTransform = self.manualTransform.Find("加急货物");
    if (hub.DocData().HasSkel) {
        // The skeleton has to be there before StartAutoWork, or PlayAnim would skip the first clip
        // without a word.
        SkelViewComponentSystem::Load(*self.AddComponent<SkelViewComponent>(), NeedChild(self.manualTransform, "Root"));
    }
    LoadCargoVehicle(self);
    LoadPoints(self);
    ReloadRushItem(self);
    StartAutoWork(self);
    Refresh(self);
}

void OnDestroy(CargoHubView& self) {
    // Keeps a GenatateVehicle that is still waiting from loading a vehicle into a view that is
    // gone.
    self.genarateToken.Cancel();
}

// The sale overlay is left out here; the handlers of the two sale money events refresh it.
void Refresh(CargoHubView& self) {
    RefreshStage(self);
    Tell(self.esCargoHubClear, OverlayCall::Refresh);
    RefreshRush(self);
}

void RefreshUnloadPoint(CargoHubView& self) {
    RefreshPoints(self);
}

void RefreshRush(CargoHubView& self) {
    if (!self.rushTransform) return;
    for (int i = 0; i < self.rushTransform.ChildCount(); ++i) {
        // With 2 rush goods and 5 children, children 0 and 1 are shown. Goods beyond the last
        // child have nothing to show them.
        SetActive(self.rushTransform.Child(i), i < std::ssize(self.data->rushItems));
    }
}

// Builds the cells anew instead of matching old ones to new goods: the old overlays are disposed
// of first, then each cell that has a good gets a fresh one. Goods beyond the last cell get no
// overlay.
void ReloadRushItem(CargoHubView& self) {
    for (const auto& cell : std::exchange(self.rushItemList, {})) {
        if (cell) cell->Dispose();
    }
    if (!self.rushItemParenTransform) return;
    for (int i = 0; i < self.rushItemParenTransform.ChildCount(); ++i) {
        Host::Node cell = self.rushItemParenTransform.Child(i);
        bool isTaken = i < std::ssize(self.data->rushItems);
        SetActive(cell, isTaken);
        if (isTaken) self.rushItemList.push_back(SeamsOfViews().addOverlay(self, cell, *self.data->rushItems[i]));
    }
}

void StartAutoWork(CargoHubView& self) {
    const DocAnim& clips = self.data->DocAnimData();
    PlayAnim(self, CargoHubSystem::IsManualAvailable(*self.data) ? clips.WorkAnim : clips.IdleAnim);
}

void Leave(CargoHubView& self) {
    // Between two vehicles, or before the new one has finished Enter, there is nothing to send off
    // and the call has no effect.
    if (!self.vehicleView || !self.vehicleView->isStartLoad) return;
    CargoHubVehicleViewSystem::Leave(*self.vehicleView, RandomGenerator::RandomArray(self.leavePathList));
    // The link is cleared at once, though the old vehicle is still on its way out and disposes of
    // itself later. A second call in the meantime therefore stops at the check above.
    self.vehicleView = nullptr;
    GenatateVehicle(self).Forget();
}

Host::Task<> GenatateVehicle(Ref<CargoHubView> self) {
    PlayAnim(*self, self->data->DocAnimData().IdleAnim);
    // Ends an earlier wait, so two calls in a row bring one vehicle and not two.
    self->genarateToken.Cancel();
    Host::CancelToken token = self->genarateToken = Host::CancelToken::Make();
    co_await WaitGameTime(Config().TbCargoHubConfig->VehicleGenarateDuration, token);
    // The token tested is the local copy, because genarateToken may belong to a later call by now.
    // On a cancelled one self isn't touched any more, as the view may be destroyed.
    if (token.IsCancelled()) co_return;
    LoadCargoVehicle(*self);
    PlayAnim(*self, self->data->DocAnimData().WorkAnim);
}

// Falls back to the whole canvas if the hub has no unlock info, so the camera still has a place to
// go.
Host::Node GetUnlockOffer(const CargoHubView& self) {
    Host::Node offer = self.uiLockedTransform.Find(CargoHubView::UnlockInfo);
    return offer ? offer : self.wrapCanvas;
}

Host::Task<bool> MoveCameraToUnlock(Ref<CargoHub> hub) {
    auto view = hub->GetComponent<CargoHubView>();
    if (!view) co_return false;
    co_await CameraHelper::SetPositionWithTime(GetUnlockOffer(*view).WorldPosition());
    co_return true;
}

}  // namespace CargoHubViewSystem

namespace CargoHubComponentViewSystem {

void Load(CargoHubComponentView& self, Host::Node world) {
    self.templateObjTransform = NeedChild(world, "装货点");
    self.environmentView = world.Find("环境/装货点环境");
    // The view becomes a component of the hub itself, which is how the event handlers get from the
    // model to its view.
    for (auto& hub : self.GetParent<CargoHubComponent>()->chidDict.All()) {
        CargoHubViewSystem::Load(*hub->AddComponent<CargoHubView>(), *hub, self.templateObjTransform);
    }
    Show(self);
}

void Refresh(CargoHubComponentView& self) {
    for (auto& hub : self.GetParent<CargoHubComponent>()->chidDict.All()) {
        if (auto view = hub->GetComponent<CargoHubView>()) CargoHubViewSystem::Refresh(*view);
    }
}

void Show(CargoHubComponentView& self) {
    SetActive(self.templateObjTransform, true);
    SetActive(self.environmentView, true);
}

void Hide(CargoHubComponentView& self) {
    SetActive(self.templateObjTransform, false);
    SetActive(self.environmentView, false);
}

}  // namespace CargoHubComponentViewSystem

namespace {

// Accepts a world without hubs or without a loaded view and then does nothing, so callers can pass
// what they find.
void RefreshAllHubs(const Ref<CargoHubComponent>& hubs) {
    auto view = hubs ? hubs->GetComponent<CargoHubComponentView>() : nullptr;
    if (view) CargoHubComponentViewSystem::Refresh(*view);
}

}  // namespace

void CargoHubAddSaleMoneyEventMoneyRefresh(EntityScene&, const CargoHubAddSaleMoneyEvent& event) {
    if (auto view = event.data->GetComponent<CargoHubView>()) Tell(view->esCargoHubSale, OverlayCall::Refresh);
}

void CargoHubClearSaleMoneyEventRefresh(EntityScene&, const CargoHubClearSaleMoneyEvent& event) {
    auto view = event.data->GetComponent<CargoHubView>();
    if (!view) return;
    // Has no effect if no vehicle is loading; the sale overlay is refreshed all the same.
    CargoHubViewSystem::Leave(*view);
    Tell(view->esCargoHubSale, OverlayCall::Refresh);
}

// Scene and event are taken by value, because they are used after the wait, when a reference to
// the caller's event might no longer hold.
Host::Task<> CargoHubManualAvailableEventViewRefresh(Ref<EntityScene> scene, CargoHubManualAvailableEvent event) {
    GuideHelper::CheckGuide(*scene, GuideType::ManulCargoHub);
    auto view = event.data->GetComponent<CargoHubView>();
    CargoHubViewSystem::StartAutoWork(*view);
    CelebrateOpening(view, view->templateObjTransform).Forget();
    co_await CargoHubViewSystem::SmokeVFX(view);
    // The view may have been disposed of while the smoke played.
    if (view->IsDisposed()) co_return;
    RefreshAllHubs(event.data->GetParent<CargoHubComponent>());  // the next one can be unlocked now
}

// Rush goods are shown in two places, as things lying on the hub and as cells on its canvas, and
// both must follow the list.
void CargoHubRushItemChangedEventReloadRushItem(EntityScene&, const CargoHubRushItemChangedEvent& event) {
    auto view = event.data->GetComponent<CargoHubView>();
    if (!view) return;
    CargoHubViewSystem::RefreshRush(*view);
    CargoHubViewSystem::ReloadRushItem(*view);
}

// Goes through the unlocked worlds and not just the current one, so the views of the others are up
// to date as well.
void RemoveRewardEventCargoHubViewRefresh(EntityScene& scene, const RemoveRewardEvent&) {
    for (auto& world : WorldComponentSystem::UnlockedOf(*WorldHelper::GetComponent(scene))) {
        RefreshAllHubs(CargoHubHelper::GetComponent(*world));
    }
}

void UnloadPointUnlockEventViewRefresh(EntityScene&, const UnloadPointUnlockEvent& event) {
    auto view = event.data->GetParent<CargoHub>()->GetComponent<CargoHubView>();
    if (!view) return;
    CargoHubViewSystem::RefreshUnloadPoint(*view);
    // A vehicle that already waits can take the new point now, without another arrival to set the
    // queue going.
    CargoHubViewQueueSyetem::StartVehicleQueue(*view);
}

}  // namespace Corvane
