#pragma once

#include "model/events/ad_events.h"
#include "model/events/dispatch_events.h"
#include "view/common/decor_vehicle.h"
#include "view/common/station_view.h"

namespace Corvane {

struct Vehicle;

// The airship of a station. It comes, rests for a while and leaves, and carries nothing.
struct DispatchVehicleView : DecorVehicle {
    Link<Dispatch> data;
    Host::Node place;  // holds its ways and where it lands
};

namespace DispatchVehicleViewSystem {

using namespace DecorVehicleSystem;

// Each step leads to the next, until it is out of sight and disposed.
void Load(DispatchVehicleView& self, Host::Node place);
Host::Task<> Enter(Ref<DispatchVehicleView> self);
Host::Task<> Land(Ref<DispatchVehicleView> self);
Host::Task<> TakeOff(Ref<DispatchVehicleView> self);
Host::Task<> Leave(Ref<DispatchVehicleView> self);

}  // namespace DispatchVehicleViewSystem

// Where a vehicle waits before it drives on to its producer.
struct DispatchPointView : Entity, StationPointNodes {
    static constexpr const char* Template = "DispatchPoint";
    static constexpr const char* UnlockInfo = "ES_DispatchPointUnlockInfo";

    Link<DispatchPoint> data;
    Link<Vehicle> vehicle;
    bool isStartDispatch = false;
};

namespace DispatchPointViewSystem {

using namespace StationPointViewSystem;

void AddVehicle(DispatchPointView& self, Vehicle& vehicle);
Host::Task<> StartDispatch(Ref<DispatchPointView> self);

}  // namespace DispatchPointViewSystem

struct DispatchView : Entity, StationNodes {
    using PointView = DispatchPointView;
    static constexpr const char* Park = "调度点";
    static constexpr const char* UnlockInfo = "ES_DispatchUnlockInfo";
    static constexpr const char* ManualAvailableInfo = "ES_DispatchManualAvailableInfo";

    Link<Dispatch> data;
    Link<DispatchVehicleView> vehicleView;  // none between two airships
    bool isStart = false;                   // airships come and go
};

namespace DispatchViewSystem {

using namespace StationViewSystem;

void Load(DispatchView& self, Dispatch& station, Host::Node area);
void OnDestroy(DispatchView& self);
void Refresh(DispatchView& self);
void RefreshDispatchPoint(DispatchView& self);  // all of them

void StartAutoWork(DispatchView& self);
void Enter(DispatchView& self);
void Leave(DispatchView& self);  // the airship is on its way out
Host::Task<> GenatateVehicle(Ref<DispatchView> self);

}  // namespace DispatchViewSystem

// The stations of a world.
struct DispatchComponentView : Entity {
    Host::Node templateObjTransform;
};

namespace DispatchComponentViewSystem {

void Load(DispatchComponentView& self, Host::Node world);
void Refresh(DispatchComponentView& self);
void Show(DispatchComponentView& self);
void Hide(DispatchComponentView& self);

}  // namespace DispatchComponentViewSystem

void DispatchManualAvailableEventViewRefresh(EntityScene& scene, const DispatchManualAvailableEvent& event);
void DispatchPointUnlockEventViewRefresh(EntityScene& scene, const DispatchPointUnlockEvent& event);
void RemoveRewardEventDispatchViewRefresh(EntityScene& scene, const RemoveRewardEvent& event);

}  // namespace Corvane
