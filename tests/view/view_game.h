/*
 * Sets up a playable economy for tests, with the views' components in the scene but no view loaded
 * yet. The scene, its types and its event handlers come from the `game` member, which exists
 * before the constructor's body adds the components to it. LoadViews then hangs a view on the
 * world component, and from there changes of the model reach the views through the handlers bound
 * in ListEvents. The small helpers look entities up by id and hand out references, so a test must
 * ask for ids that its tables contain.
 */
#pragma once

#include "features/types.h"
#include "model/economy/formulas.h"
#include "model/kit/level.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/start_producer.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "shell/catalog.h"
#include "shell/global.h"
#include "shell/scene_node_pool.h"
#include "shell/settings.h"
#include "view/audio/audio_player.h"
#include "view/camera/camera_view_component.h"
#include "view/camera_rig.h"
#include "view/common/refreshes_view.h"
#include "view/dispatch/dispatch_view.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/road/speed_road_view.h"
#include "view/seams.h"
#include "view/small_world.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/production_line_view.h"
#include "view/world/world_view.h"

namespace Corvane {

// The economy with its views and no widgets. It runs as the player's does, only that nothing is drawn. A test has
// its content as a base before this one.
struct ViewGame : testing::Test {
    // Views are left out here on purpose of order: a test can still change the tables or the model
    // between this constructor and LoadViews.
    ViewGame() {
        AnswerModel();
        AddCameraRig();
        Host::Node::Make("Global").Add<Global>()->gameShortenedName = "Game";
        Scene().AddComponent<SceneNodePoolContainer>();
        Scene().AddComponent<NumericalCalculationComponent>();
        Scene().AddComponent<CameraViewComponent>();
        Scene().AddComponent<AudioViewComponent>();
        Scene().AddComponent<SettingComponent>()->soundOn = false;
        Scene().AddComponent<WorldComponent>();
    }
    // The seams are reached through a function and outlive the fixture. Callbacks that a test put
    // there may hold its `this`, so they are dropped here, before `game` is destroyed and before
    // the next test begins.
    ~ViewGame() { SeamsOfViews() = {}; }

    // Has to run before WorldViewOf, ViewOf or Place, as these take for granted that the view
    // component is there.
    void LoadViews() {
        auto view = WorldHelper::GetComponent(Scene())->AddComponent<WorldComponentView>();
        WorldComponentViewSystem::Load(*view);
    }

    EntityScene& Scene() { return *game.Scene(); }
    World& WorldOf(int id) { return *WorldHelper::GetChild(Scene(), id); }
    WorldView& WorldViewOf(int id) { return *WorldOf(id).GetComponent<WorldView>(); }
    Producer& ProducerOf(int id) { return *ProducerHelper::GetProducerById(Scene(), id); }
    ProducerView& ViewOf(const Producer& producer) { return *producer.GetComponent<ProducerView>(); }
    CargoHub& Hub(int id) { return *CargoHubHelper::GetCargoHub(game.Scene(), id); }

    Producer& Start(int producerId) { return StartProducer(ProducerOf(producerId)); }
    // Stands somewhere and does nothing.
    Ref<VehicleView> Place(Host::Vec3 position, bool isArrived = true) {
        auto vehicle = ProducerOf(1).AddChild<Vehicle>(1);
        vehicle->producerId = 1;
        auto view = vehicle->AddComponent<VehicleView>();
        // The new view hangs under the vehicles' node of producer 1's view, so that view must be
        // loaded already.
        VehicleViewSystem::Load(*view, ViewOf(ProducerOf(1)).vehicleParentTransform);
        // Parking is ended before the position is set, so that it cannot carry the vehicle away
        // from where the test wants it.
        view->parking.Kill();
        view->templateObjTransform.SetWorldPosition(position);
        view->isArrived = isArrived;
        return view;
    }
    // The two steps are separate states of a hub, and the order is that of play: first unlocked,
    // then taken over by hand.
    void Open(int hubId) {
        CargoHubSystem::DoUnlock(Hub(hubId));
        CargoHubSystem::ManualAvailable(Hub(hubId));
    }

    ModelGame game{{.listTypes =
                        [](Types& types) {
                            types.Add<SceneNodePoolContainer>().Destroy<SceneNodePoolContainerSystem::OnDestroy>();
                            types.Add<SettingComponent>(9007);
                            types.Add<CatalogComponent>().Destroy<CatalogComponentSystem::OnDestroy>();
                            RegisterFeatureTypes(types);
                            RegisterViewTypes(types);
                        },
                    .listEvents = ListEvents}};

private:
    // A handler that a test wants to see at work has to be entered here. Several handlers of one
    // event share one On call.
    static void ListEvents(EventTable& events) {
        events.On<CargoHubManualAvailableEvent, CargoHubManualAvailableEventProducerStart,
                  CargoHubManualAvailableEventViewRefresh>();
        events.On<CargoHubClearSaleMoneyEvent, CargoHubClearSaleMoneyEventRefresh>();
        // This event has no handler type of its own: refreshesView makes one from the view's type
        // and its Refresh function.
        events.On<CargoHubUnlockEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
        events.On<DispatchManualAvailableEvent, DispatchManualAvailableEventViewRefresh>();
        events.On<FinishOnceTransportEvent, FinishOnceTransportEventRestartProduction>();
        events.On<MoneyRefreshEvent, MoneyRefreshEventWorldViewRefresh, MoneyRefreshEventProducerViewRefresh,
                  MoneyRefreshEventProductionLineViewRefresh>();
        events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventWorldViewRefresh,
                  ProducerManualAvailableEventViewRefresh, ProducerManualAvailableEventSpeedRoadViewRefresh>();
        events.On<ProducerStarEvent, ProducerStarEventViewRefresh>();
        events.On<ProducerUnlockEvent, ProducerUnlockEventWorldViewRefresh, ProducerUnlockEventProducerViewRefresh,
                  ProducerUnlockEventProductionLineViewRefresh>();
        events.On<ProductionLineUnlockEvent, ProductionLineUnlockEventProductionLineViewRefresh>();
        events.On<SpeedRoadUnlockEvent, SpeedRoadUnlockEventViewRefresh>();
        events.On<UnloadPointUnlockEvent, UnloadPointUnlockEventViewRefresh>();
        events.On<VehicleAddViewEvent, VehicleAddViewEventView>();
        events.On<VehiclePassSpeedRoadEvent, VehiclePassSpeedRoadEventSetMul>();
        events.On<VehicleSetOrderLayerEvent, VehicleSetOrderLayerEventSetOrderLayer>();
        events.On<VehicleStartTransportationEvent, VehicleStartTransportationEventStart>();
    }
};

// Holds the tables in a base of their own, because bases are constructed before the members of the
// classes that follow them.
struct InSmallWorld {
    SmallWorld tables;
};
// The order of the bases matters. InSmallWorld comes first, so the tables stand before `game` is
// built, and they go last, after `game` has been destroyed.
struct ViewTest : InSmallWorld, ViewGame {};

}  // namespace Corvane
