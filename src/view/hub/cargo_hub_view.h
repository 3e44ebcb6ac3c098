#pragma once

#include <vector>

#include "model/events/ad_events.h"
#include "model/events/cargo_hub_events.h"
#include "view/common/decor_vehicle.h"
#include "view/common/station_view.h"
#include "view/common/waiting_queue.h"
#include "view/vehicle/vehicle_view.h"

namespace Corvane {

// The vehicle that stands at a hub and fills up until the player collects the money; then it carries off what was sold.
struct CargoHubVehicleView : DecorVehicle {
    Link<CargoHub> data;
    Host::Node imageTransform;  // its children show it empty, half full and full; without them there is a skeleton
    Host::Node skelTransform;
    bool isStartLoad = false;
    int curLeaveCount = 0;  // how often it was loaded
    Host::CancelToken loopToken;
};

namespace CargoHubVehicleViewSystem {

using namespace DecorVehicleSystem;

void Load(CargoHubVehicleView& self, Host::Node place);
Host::Task<> Enter(Ref<CargoHubVehicleView> self);  // ends when it has come
Host::Task<> Loop(Ref<CargoHubVehicleView> self);   // loading
void AddCount(CargoHubVehicleView& self);           // a bit more on its bed
void Leave(CargoHubVehicleView& self, Host::Node path);
void Refresh(CargoHubVehicleView& self);
float GetProgress(const CargoHubVehicleView& self);
bool CanLeave(const CargoHubVehicleView& self);  // full
void OnDestroy(CargoHubVehicleView& self);

}  // namespace CargoHubVehicleViewSystem

// A place where one vehicle at a time unloads.
struct UnloadPointView : Entity, StationPointNodes {
    static constexpr const char* Template = "UnloadPoint";
    static constexpr const char* UnlockInfo = "ES_UnloadPointUnlockInfo";

    Link<UnloadPoint> data;
    Link<VehicleView> vehicleView;  // parked here
    bool isStartUnload = false;
};

namespace UnloadPointViewSystem {

using namespace StationPointViewSystem;

void AddVehicle(UnloadPointView& self, Vehicle& vehicle);
Host::Task<> StartUnload(Ref<UnloadPointView> self, float seconds);

}  // namespace UnloadPointViewSystem

struct CargoHubView : WaitingQueue, StationNodes {
    using PointView = UnloadPointView;
    static constexpr const char* Park = "停车点";
    static constexpr const char* UnlockInfo = "ES_CargoHubUnlockInfo";
    static constexpr const char* ManualAvailableInfo = "ES_CargoHubManualAvailableInfo";

    Link<CargoHub> data;
    Link<Entity> esCargoHubSale;
    Link<Entity> esCargoHubClear;
    Link<CargoHubVehicleView> vehicleView;  // none between two vehicles
    Host::Node rushItemParenTransform;      // its children are the cells for rush goods
    std::vector<Link<Entity>> rushItemList;
    Host::Node rushTransform;  // its children lie on the hub, one for each rush good
    bool isScheduling = false;
};

namespace CargoHubViewSystem {

using namespace StationViewSystem;

void Load(CargoHubView& self, CargoHub& hub, Host::Node area);
void OnDestroy(CargoHubView& self);

void Refresh(CargoHubView& self);
void RefreshUnloadPoint(CargoHubView& self);  // all of them
void RefreshRush(CargoHubView& self);
void ReloadRushItem(CargoHubView& self);
void StartAutoWork(CargoHubView& self);

void Leave(CargoHubView& self);  // sends the hub's own vehicle off, if it is loading
Host::Task<> GenatateVehicle(Ref<CargoHubView> self);

Host::Node GetUnlockOffer(const CargoHubView& self);
// For the guide of the second and the third world; false without a view.
Host::Task<bool> MoveCameraToUnlock(Ref<CargoHub> hub);

}  // namespace CargoHubViewSystem

// Vehicles wait for a free point, unload there and bring the hub its money.
namespace CargoHubViewQueueSyetem {

using namespace WaitingQueueSystem;

void EnqueueForUnload(CargoHubView& self, Vehicle& vehicle);
void AddVehicleToWaitingQueue(CargoHubView& self, Vehicle& vehicle, int index);  // before it has arrived
void StartVehicleQueue(CargoHubView& self);  // gives free points to those that have arrived
void ClearWaitingQueue(CargoHubView& self);  // sells all that wait or are listed on their way

}  // namespace CargoHubViewQueueSyetem

// The hubs of a world.
struct CargoHubComponentView : Entity {
    Host::Node templateObjTransform;
    Host::Node environmentView;
};

namespace CargoHubComponentViewSystem {

void Load(CargoHubComponentView& self, Host::Node world);
void Refresh(CargoHubComponentView& self);
void Show(CargoHubComponentView& self);
void Hide(CargoHubComponentView& self);

}  // namespace CargoHubComponentViewSystem

void CargoHubAddSaleMoneyEventMoneyRefresh(EntityScene& scene, const CargoHubAddSaleMoneyEvent& event);
void CargoHubClearSaleMoneyEventRefresh(EntityScene& scene, const CargoHubClearSaleMoneyEvent& event);
Host::Task<> CargoHubManualAvailableEventViewRefresh(Ref<EntityScene> scene, CargoHubManualAvailableEvent event);
void CargoHubRushItemChangedEventReloadRushItem(EntityScene& scene, const CargoHubRushItemChangedEvent& event);
void RemoveRewardEventCargoHubViewRefresh(EntityScene& scene, const RemoveRewardEvent& event);
void UnloadPointUnlockEventViewRefresh(EntityScene& scene, const UnloadPointUnlockEvent& event);

}  // namespace Corvane
