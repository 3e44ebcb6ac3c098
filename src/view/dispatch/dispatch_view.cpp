/*
 * Shows the dispatch stations of a world, sends vehicles on from their points to their producers
 * and keeps airships coming. The component's Load gives each station a view, which loads its stage
 * and points and starts the airships if the station's manual is available. From then on Enter
 * brings an airship, whose last step calls Leave, and Leave waits before the next Enter. The event
 * handlers at the end act on views that exist and skip the rest.
 */
#include "view/dispatch/dispatch_view.h"

#include "config/rows/station.h"
#include "config/tables.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "view/common/opening.h"
#include "view/producer/producer_view.h"
#include "view/vehicle/vehicle_view.h"

namespace Corvane {

namespace DispatchPointViewSystem {

void AddVehicle(DispatchPointView& self, Vehicle& vehicle) {
    self.data->isEmpty = false;
    self.vehicle = vehicle;
    StartDispatch(self).Forget();
}

Host::Task<> StartDispatch(Ref<DispatchPointView> self) {
    // A locked or vacant point sends nothing, and isStartDispatch keeps a second call from sending
    // the same vehicle while the first still waits.
    if (!self->data->isUnlock || self->isStartDispatch || !self->vehicle) co_return;
    self->isStartDispatch = true;
    // Held apart from the view, because point and vehicle are used after the wait, when the view
    // may be disposed.
    Ref<DispatchPoint> point = self->data;
    Ref<Vehicle> vehicle = self->vehicle;
    float seconds = DispatchSystem::GetDispatchTime(*point->GetParent<Dispatch>());
    co_await VehicleViewSystem::StartDispatch(vehicle->GetComponent<VehicleView>(), seconds);
    // Freed before the check for disposal, so the point does not stay occupied in the model when
    // the view or the vehicle is gone by then.
    point->isEmpty = true;
    self->vehicle = nullptr;
    self->isStartDispatch = false;
    if (self->IsDisposed() || vehicle->IsDisposed()) co_return;
    auto producer = ProducerHelper::GetProducerById(*self->DomainScene(), vehicle->producerId);
    ProducerViewProductionProcessSystem::StartDispatchTransportationh(*producer->GetComponent<ProducerView>(),
                                                                      *vehicle);
}

}  // namespace DispatchPointViewSystem

namespace DispatchViewSystem {

void Load(DispatchView& self, Dispatch& station, Host::Node area) {
    LoadStage(self, station, area);
    LoadPoints(self);
    StartAutoWork(self);
    Refresh(self);
}

void OnDestroy(DispatchView& self) {
    // Ends a pending wait, so that GenatateVehicle does not call Enter on a destroyed view.
    self.genarateToken.Cancel();
}

void Refresh(DispatchView& self) {
    RefreshStage(self);
}

void RefreshDispatchPoint(DispatchView& self) {
    RefreshPoints(self);
}

void StartAutoWork(DispatchView& self) {
    // Load and the event for the manual both come here; isStart lets just one of them bring the
    // first airship.
    if (self.isStart || !DispatchSystem::IsManualAvailable(*self.data)) return;
    self.isStart = true;
    Enter(self);
}

void Enter(DispatchView& self) {
    if (self.vehicleView) return;
    auto airship = self.AddChild<DispatchVehicleView>();
    self.vehicleView = airship;
    DispatchVehicleViewSystem::Load(*airship, NeedChild(self.manualTransform, "交通工具生成点"));
    DispatchVehicleViewSystem::Enter(airship).Forget();
}

void Leave(DispatchView& self) {
    // Must be cleared before the wait ends, since Enter does nothing while an airship is linked.
    self.vehicleView = nullptr;
    GenatateVehicle(self).Forget();
}

Host::Task<> GenatateVehicle(Ref<DispatchView> self) {
    // Calls off a wait that is still running, so two of them cannot both end in Enter.
    self->genarateToken.Cancel();
    // The local copy belongs to this wait; the field may hold a newer token by the time it ends.
    Host::CancelToken token = self->genarateToken = Host::CancelToken::Make();
    co_await WaitGameTime(Config().TbDispatchConfig->VehicleGenarateDuration, token);
    if (!token.IsCancelled()) Enter(*self);
}

}  // namespace DispatchViewSystem

namespace DispatchComponentViewSystem {

void Load(DispatchComponentView& self, Host::Node world) {
    self.templateObjTransform = NeedChild(world, "调度点");
    for (auto& station : self.GetParent<DispatchComponent>()->chidDict.All()) {
        DispatchViewSystem::Load(*station->AddComponent<DispatchView>(), *station, self.templateObjTransform);
    }
    Show(self);
}

void Refresh(DispatchComponentView& self) {
    for (auto& station : self.GetParent<DispatchComponent>()->chidDict.All()) {
        if (auto view = station->GetComponent<DispatchView>()) DispatchViewSystem::Refresh(*view);
    }
}

void Show(DispatchComponentView& self) {
    SetActive(self.templateObjTransform, true);
}

void Hide(DispatchComponentView& self) {
    SetActive(self.templateObjTransform, false);
}

}  // namespace DispatchComponentViewSystem

namespace {

void RefreshAllStations(const Ref<DispatchComponent>& stations) {
    auto view = stations ? stations->GetComponent<DispatchComponentView>() : nullptr;
    if (view) DispatchComponentViewSystem::Refresh(*view);
}

}  // namespace

void DispatchManualAvailableEventViewRefresh(EntityScene&, const DispatchManualAvailableEvent& event) {
    if (auto view = event.data->GetComponent<DispatchView>()) {
        DispatchViewSystem::StartAutoWork(*view);
        CelebrateOpening(view, view->templateObjTransform).Forget();
    }
    RefreshAllStations(event.data->GetParent<DispatchComponent>());  // the next one can be unlocked now
}

void DispatchPointUnlockEventViewRefresh(EntityScene&, const DispatchPointUnlockEvent& event) {
    auto view = event.data->GetParent<Dispatch>()->GetComponent<DispatchView>();
    if (view) DispatchViewSystem::RefreshDispatchPoint(*view);
}

void RemoveRewardEventDispatchViewRefresh(EntityScene& scene, const RemoveRewardEvent&) {
    // The event is not tied to one station here, so those of all unlocked worlds are refreshed.
    for (auto& world : WorldComponentSystem::UnlockedOf(*WorldHelper::GetComponent(scene))) {
        RefreshAllStations(DispatchHelper::GetComponent(*world));
    }
}

}  // namespace Corvane
