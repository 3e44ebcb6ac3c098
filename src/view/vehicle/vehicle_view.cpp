/*
 * Puts a vehicle on the stage for one trip, with nodes borrowed from a pool, and takes it off
 * again. An add event leads to AddView, whose Load fetches the template, finds its parts, resets
 * them and ends in Refresh; OnDestroy stops tweens and waits before the nodes go back. In between,
 * the start functions hand the view to VehicleViewMoveSystem, and StartUnload waits behind the
 * progress bar, pays the hub and finishes the transport. Other events reach a view through its
 * vehicle or by instance id, and change its look, overlay, speed or sorting order.
 */
#include "view/vehicle/vehicle_view.h"

#include <cmath>

#include "config/rows/flying_object.h"
#include "config/rows/offer.h"
#include "config/rows/producer.h"
#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "features/flying_objects/flying_object.h"
#include "features/guide/guide.h"
#include "features/store/side_bar_ads.h"
#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/scene_node_pool.h"
#include "view/common/stage_nodes.h"
#include "view/dispatch/dispatch_view.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/scripts/effect_scripts.h"
#include "view/scripts/entity_id_script.h"
#include "view/seams.h"

namespace Corvane {

namespace VehicleViewSystem {

namespace {

// Used by RollIn and by both tweens of SetParent, so that a vehicle's move and its turn take the
// same time.
constexpr float parkingSeconds = 0.35f;

// The one before is just leaving the place.
void RollIn(VehicleView& self, Host::Vec3 place) {
    // The car's angle is kept in degrees, while std::cos and std::sin take radians.
    float angle = self.car.LocalAngle() * Host::kRadiansPerDegree;
    // The start lies one vehicle length behind the place, against the car's direction. At 90
    // degrees the direction is (0, 1), so the vehicle starts 0.95 units lower in y; at 0 degrees
    // it starts 0.95 lower in x.
    self.templateObjTransform.SetLocalPosition(place - Host::Vec3(std::cos(angle), std::sin(angle)) * vehicleLength);
    self.parking = Host::LocalMoveTo(self.templateObjTransform, place, parkingSeconds);
}

// The template comes from the pool as the last vehicle left it.
void StandUp(VehicleView& self, Host::Node parent) {
    // Without this script on the parent, the vehicle stands at the parent's origin with the car at
    // angle 0, and does not roll in.
    auto place = parent.Get<TransformInitScript>();
    self.templateObjTransform.SetLocalAngle(0);
    self.templateObjTransform.SetLocalPosition(place ? place->localPosition : Host::Vec3());
    // Must be set before RollIn, which reads this angle to find the side to come from.
    self.car.SetLocalAngle(place ? place->carAngle : 0);
    // A world angle, so the canvas stays upright even when the parent is turned.
    self.wrapCanvas.SetWorldAngle(0);
    if (place) RollIn(self, place->localPosition);
}

// A helper has its own sprite path; any other vehicle wears its producer's skin, so for those the
// producer must be found by its id. If the picture does not load, the renderer keeps the one it
// has.
void Dress(VehicleView& self) {
    auto picture = self.templateObjTransform.GetInChildren<Host::SpriteRenderer>();
    if (!picture) return;
    const Vehicle& vehicle = *self.data;
    const std::string& skin =
        vehicle.isHelper ? vehicle.DocData().SpritePath : ProducerSystem::GetSkin(*GetProducer(self));
    if (auto loaded = AssetManagementHelper::LoadAsset<Host::Picture>(skin)) picture->picture = loaded;
}

// The template may have a place for them on the bed.
void ShowGoods(const VehicleView& self) {
    Host::Node goods = self.car.Find("货物");
    if (!goods) return;
    auto producer = GetProducer(self);
    // The picture is the producer's current skin, so an item alone is not enough to show goods.
    // The node is switched off otherwise, because a pooled template may still show the last load.
    bool isLoaded = self.data->item && producer;
    SetActive(goods, isLoaded);
    if (!isLoaded) return;
    goods.Get<Host::SpriteRenderer>()->picture =
        AssetManagementHelper::LoadAsset<Host::Picture>(ProducerSystem::GetCurSkin(*producer));
}

// Showing and hiding both start from an empty bar. The tween is killed first, or it would go on
// writing fillAmount after the reset.
void ShowProgress(VehicleView& self, bool isShown) {
    self.tween.Kill();
    if (self.progressImage) self.progressImage->fillAmount = 0;
    SetActive(self.esProgressBar, isShown);
}

// Runs one wait while the bar fills evenly over the same seconds, and tells whether it lasted to
// the end. isStartUnload is true for the whole wait: it keeps Refresh from turning the exhaust
// back on, and StartUnload and StartDispatch from beginning a second wait.
Host::Task<bool> DoProgress(Ref<VehicleView> self, float seconds) {
    self->isStartUnload = true;
    SetActive(self->exhaustTransform, false);
    ShowProgress(*self, true);
    if (self->progressImage) self->tween = Host::FillTo(self->progressImage, 1, seconds).SetEase(Host::Ease::Linear);
    Host::CancelToken token = self->token;
    co_await WaitGameTime(seconds, token);
    self->isStartUnload = false;
    // A cancel comes from OnDestroy, which resets the bar itself and gives the nodes back to the
    // pool, where another vehicle may take them. They are left alone here in that case.
    if (!token.IsCancelled()) ShowProgress(*self, false);
    co_return !token.IsCancelled();
}

}  // namespace

// The order matters. Dress and Refresh look up the producer through data, so it is set first, and
// the car and the canvas must be found before StandUp can place them.
void Load(VehicleView& self, Host::Node parent) {
    Ref<Vehicle> vehicle = self.GetParent<Vehicle>();
    self.data = vehicle;
    self.token = Host::CancelToken::Make();
    self.templateObjTransform = SceneNodePoolContainerSystem::Fetch(vehicle->DocData().TemplatePath, parent);
    self.wrapCanvas = NeedChild(self.templateObjTransform, "3DCanvas");
    self.car = NeedChild(self.templateObjTransform, "车");
    self.exhaustTransform = self.car.Find("尾气");
    self.rushTail = self.car.GetInChildren<SpriteGhostTail>();
    self.sortingGroup = self.templateObjTransform.Get<Host::SortingGroup>();
    // Kept before SetOrderLayer can change it, so that a reset and OnDestroy can both put it back.
    if (self.sortingGroup) self.originalSortLayer = self.sortingGroup->order;
    // Ties the node to this view, not to the vehicle.
    if (auto ids = self.templateObjTransform.GetInChildren<SceneNodeEntityIdComponent>()) ids->Set(self);
    StandUp(self, parent);
    Dress(self);

    self.esProgressBar = self.wrapCanvas.Find("ES_ProgressBar");
    if (self.esProgressBar) {
        Host::Node fill = self.esProgressBar.FindDeep("E_ProgressImage");
        self.progressImage = fill ? fill.Get<Host::Image>() : Host::Part<Host::Image>();
    }
    ShowProgress(self, false);
    self.esVehicleInfo = AddOverlay(self, self.wrapCanvas, "ES_VehicleInfo", *vehicle);
    self.esVehicleEmj = AddOverlay(self, self.wrapCanvas, "ES_VehicleEmj", *vehicle);
    // Comes last, because it tells esVehicleInfo, which has only just been made.
    Refresh(self);
}

// Cancelling the token ends a running DoProgress with false, so an unfinished unload pays nothing.
// The tweens must be killed before Recycle, or they would go on moving nodes that another vehicle
// may have taken; ShowProgress kills the one of the progress bar.
void OnDestroy(VehicleView& self) {
    if (self.rushTail) self.rushTail->isActive = false;
    self.token.Cancel();
    self.parking.Kill();
    self.turning.Kill();
    ShowProgress(self, false);
    // The next vehicle takes the order that it finds for its own.
    if (self.sortingGroup) self.sortingGroup->order = self.originalSortLayer;
    SceneNodePoolContainerSystem::Recycle(self.templateObjTransform);
}

// The exhaust needs all three: the vehicle drives, no wait is running and it is sped up. This is
// worked out anew from the present state, so a caller need not say what has changed.
void Refresh(VehicleView& self) {
    SetActive(self.exhaustTransform, self.isStart && !self.isStartUnload && VehicleSystem::IsSpeedUp(*self.data));
    Tell(self.esVehicleInfo, OverlayCall::Refresh);
    ShowGoods(self);
}

// The tail stays off without a started rush, even when drives is true.
void ShowHurry(VehicleView& self, bool drives) {
    if (self.rushTail) self.rushTail->isActive = drives && self.data->isStartRush;
}

// The template is straightened at once, and the canvas is set upright after it, since turning the
// template turns its child too. The position and the car's angle then glide to the parent's origin
// and to 90 degrees.
void SetParent(VehicleView& self, Host::Node parent) {
    ShowHurry(self, false);
    self.templateObjTransform.SetParent(parent, true);
    self.templateObjTransform.SetLocalAngle(0);
    self.wrapCanvas.SetWorldAngle(0);
    self.parking = Host::LocalMoveTo(self.templateObjTransform, {}, parkingSeconds);
    self.turning = Host::TurnTo(self.car, 90, parkingSeconds);
}

// With isReset the order argument is ignored and the order found by Load returns.
void SetOrderLayer(VehicleView& self, int order, bool isReset) {
    if (self.sortingGroup) self.sortingGroup->order = isReset ? self.originalSortLayer : order;
}

// The first road entered counts: while speedRoadId is 7, entering road 9 changes neither the id
// nor the multiplier. Leaving sets the id back to -1, which stands for no road, and the multiplier
// to 1.
void SetSpeedMul(VehicleView& self, std::int64_t speedRoadId, bool enter) {
    if (enter && self.speedRoadId != -1) return;
    self.speedMul = enter ? Config().TbVehicleConfig->SpeedUpMul : 1;
    self.speedRoadId = enter ? speedRoadId : -1;
}

// Without a hub, or with a hub that has no view, a null queue is passed on. isBusy is set before
// Refresh and StartRush, so both find it true.
void StartTransportation(VehicleView& self) {
    auto hub = GetCargoHub(self);
    VehicleViewMoveSystem::Start(self, hub ? hub->GetComponent<CargoHubView>() : nullptr);
    self.data->isBusy = true;
    Refresh(self);
    VehicleSystem::StartRush(*self.data);
}

// The same movement code serves this way, because the producer's view is passed as a WaitingQueue
// just as the hub's is. isStartDispatch tells the two ways apart.
void StartDispatchTransportationh(VehicleView& self) {
    auto producer = GetProducer(self);
    VehicleViewMoveSystem::Start(self, producer ? producer->GetComponent<ProducerView>() : nullptr);
    self.isStartDispatch = true;
}

void EnqueueForUnload(VehicleView& self) {
    using namespace CargoHubViewQueueSyetem;
    // The guide is checked even when the queue turns out not to be a hub's.
    GuideHelper::CheckGuide(*self.DomainScene(), GuideType::FollowCar);
    auto hub = self.queue.As<CargoHubView>();
    if (!hub) return;
    if (TryGetWaitingIndex(*hub, *self.data)) return StartVehicleQueue(*hub);  // it had taken its place on the way
    // The qualifier is needed: inside VehicleViewSystem the bare name finds this very function
    // first, and the using directive above does not change that.
    CargoHubViewQueueSyetem::EnqueueForUnload(*hub, *self.data);
}

// Moves no money itself, as the hub is paid in StartUnload. It disposes the view, so a caller must
// not go on using self.
void FlyMoney(VehicleView& self) {
    self.Dispose();
}

Ref<CargoHub> GetCargoHub(const VehicleView& self) {
    return CargoHubHelper::GetCargoHub(self.DomainScene(), self.data->cargoHubId);
}

Ref<Producer> GetProducer(const VehicleView& self) {
    return ProducerHelper::GetProducerById(*self.DomainScene(), self.data->producerId);
}

// Pays once for an unload: the first check refuses a second call during the wait, and a wait that
// is cut short returns before the money and FinishTransport.
Host::Task<bool> StartUnload(Ref<VehicleView> self, float seconds) {
    if (self->isStartUnload) co_return false;
    Ref<Vehicle> vehicle = self->data;
    // The rush ends when unloading begins, even if the wait is cut short later.
    VehicleSystem::StopRush(*vehicle);
    bool isOver = co_await DoProgress(self, seconds);
    if (!isOver) co_return false;
    CargoHubSystem::AddMoney(*GetCargoHub(*self), VehicleSystem::GetCurrency(*vehicle).doubleValue);
    VehicleSystem::FinishTransport(*vehicle);
    co_return true;
}

// If a wait is running already, this ends at once and does not wait for it. The result of
// DoProgress is dropped, so a caller cannot tell a cancelled wait from a full one.
Host::Task<> StartDispatch(Ref<VehicleView> self, float seconds) {
    if (!self->isStartUnload) co_await DoProgress(self, seconds);
}

}  // namespace VehicleViewSystem

namespace {

// One that cannot be loaded is not left behind: the vehicle would seem to stand somewhere.
Ref<VehicleView> AddView(Vehicle& vehicle, Host::Node place) {
    auto view = vehicle.AddComponent<VehicleView>();
    try {
        // If Load throws halfway, the component must go, or the next VehicleAddViewEvent would
        // find a view and make no new one.
        VehicleViewSystem::Load(*view, place);
    } catch (...) {
        view->Dispose();
        throw;
    }
    return view;
}

// The id must be that of the view, not of its vehicle.
Ref<VehicleView> ViewOf(std::int64_t instanceId) {
    return Root::Instance().Get(instanceId).As<VehicleView>();
}

// A vehicle without a view can be skipped, since Load ends in a refresh of its own.
void RefreshView(const Vehicle& vehicle) {
    if (auto view = vehicle.GetComponent<VehicleView>()) VehicleViewSystem::Refresh(*view);
}

void TellInfo(const Vehicle& vehicle, OverlayCall call) {
    if (auto view = vehicle.GetComponent<VehicleView>()) Tell(view->esVehicleInfo, call);
}

void RefreshAllViews(const EntityScene& scene) {
    auto lines = ProducerHelper::GetComponent(scene);
    if (!lines) return;
    for (const auto& producer : lines->producerDic.All()) {
        for (const auto& vehicle : producer->vehicles) {
            // The list may hold empty entries.
            if (vehicle) RefreshView(*vehicle);
        }
    }
}

// The start and the stop of a boost both lead here, since Refresh asks IsSpeedUp anew each time.
// Objects of other types redraw nothing.
void RefreshForFlyingObject(const EntityScene& scene, const Ref<FlyingObject>& boost) {
    if (boost->DocData().Type == EFlyingObjectType::AllVehiclesSpeedUp) RefreshAllViews(scene);
}

void RefreshForSideBarAd(const EntityScene& scene, const Ref<SideBarAd>& boost) {
    if (boost->DocData().Type == ESideBarAdType::VehicleSpeed) RefreshAllViews(scene);
}

}  // namespace

void VehicleAddViewEventView(EntityScene&, const VehicleAddViewEvent& event) {
    const auto& [producer, vehicle] = event;
    // Passes over a producer or vehicle that is missing or already disposed; the next check keeps
    // a vehicle from getting a second view.
    if (!producer || producer->IsDisposed() || !vehicle || vehicle->IsDisposed()) return;
    if (vehicle->GetComponent<VehicleView>()) return;
    if (!producer->DocData().NeedDispatch) {
        AddView(*vehicle, producer->GetComponent<ProducerView>()->vehicleParentTransform);
        return;
    }
    // A producer with NeedDispatch has its vehicles appear at a dispatch point instead. If the
    // point or its view is not there, no view is made.
    auto point = DispatchHelper::GetDispatchPoint(*ProducerSystem::GetWorld(*producer), vehicle->dispatchPointId);
    auto place = point ? point->GetComponent<DispatchPointView>() : nullptr;
    if (!place) return;
    AddView(*vehicle, place->templateObjTransform);
    // Comes after AddView, which throws when loading fails, so the point is not given a vehicle
    // without a view.
    DispatchPointViewSystem::AddVehicle(*place, *vehicle);
}

void VehicleStartRushItemChangeEventViewRefresh(EntityScene&, const VehicleStartRushItemChangeEvent& event) {
    TellInfo(*event.data, OverlayCall::StartRush);
}

void VehicleStopRushItemChangeEventViewRefresh(EntityScene&, const VehicleStopRushItemChangeEvent& event) {
    TellInfo(*event.data, OverlayCall::Refresh);
}

void VehicleRushItemAddTimeEventViewRefresh(EntityScene&, const VehicleRushItemAddTimeEvent& event) {
    TellInfo(*event.data, OverlayCall::AddTime);
}

void VehiclePassSpeedRoadEventSetMul(EntityScene&, const VehiclePassSpeedRoadEvent& event) {
    if (auto view = ViewOf(event.entityId)) VehicleViewSystem::SetSpeedMul(*view, event.checkerId, event.enter);
}

void VehicleSetOrderLayerEventSetOrderLayer(EntityScene&, const VehicleSetOrderLayerEvent& event) {
    if (auto view = ViewOf(event.entityId)) VehicleViewSystem::SetOrderLayer(*view, event.orderLayer, event.isReset);
}

void FlyingObjectActionStartEventVehicleViewRefresh(EntityScene& scene, const FlyingObjectActionStartEvent& event) {
    RefreshForFlyingObject(scene, event.data);
}

void FlyingObjectActionStopEventVehicleViewRefresh(EntityScene& scene, const FlyingObjectActionStopEvent& event) {
    RefreshForFlyingObject(scene, event.data);
}

void SideBarAdActionStartEventVehicleViewRefresh(EntityScene& scene, const SideBarAdActionStartEvent& event) {
    RefreshForSideBarAd(scene, event.data);
}

void SideBarAdActionStopEventVehicleViewRefresh(EntityScene& scene, const SideBarAdActionStopEvent& event) {
    RefreshForSideBarAd(scene, event.data);
}

}  // namespace Corvane
