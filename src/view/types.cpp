/*
 * Ties the views to the rest of the program at start. RegisterViewTypes lists the entity types
 * with their functions for each frame and for their end, and RegisterViewScripts gives the node
 * scripts the names and properties by which templates refer to them. AnswerModel works the other
 * way round: it fills the model's seams with functions that look up a view and act on it. A new
 * view or script has to be entered here besides being written.
 */
#include "view/types.h"

#include "host/assets/script_factory.h"
#include "model/production/producer.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "view/audio/audio_player.h"
#include "view/camera/camera_helper.h"
#include "view/camera/camera_view_component.h"
#include "view/common/touched.h"
#include "view/dispatch/dispatch_view.h"
#include "view/engineer/engineer_view.h"
#include "view/flying_objects/flying_object_view.h"
#include "view/guide/guide_arrow_line.h"
#include "view/guide/guide_finger.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/auto_work.h"
#include "view/producer/producer_view.h"
#include "view/producer/work_sounds.h"
#include "view/road/speed_road_view.h"
#include "view/scripts/effect_scripts.h"
#include "view/scripts/entity_id_script.h"
#include "view/scripts/film_picture.h"
#include "view/scripts/hides_script.h"
#include "view/scripts/ticks_script.h"
#include "view/scripts/trigger_scripts.h"
#include "view/scripts/upright_script.h"
#include "view/skeleton/sound_event_script.h"
#include "view/skeleton/timeline_view_component.h"
#include "view/vehicle/vehicle_view.h"
#include "view/world/production_line_view.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

// Makes a property for a field that lies one level deeper, in the originCameraMoveData of a
// CameraMove, where a pointer to a member of the script can't reach. Value follows from the field
// passed in, so the type can't differ from the field's.
template <class Value>
Host::Property OfItsData(const char* name, Value CameraMoveData::*field) {
    // The member pointer is captured by value, because the setter outlives this call. For "speed"
    // it writes rig.originCameraMoveData.speed.
    auto set = [field](CameraMove& rig, const Value& value) { rig.originCameraMoveData.*field = value; };
    return Host::Detail::ValueProperty<CameraMove, Value>(name, set);
}

}  // namespace

// Functions are handed over as template arguments, so a wrong name or signature fails when
// compiling. Writing an Update or OnDestroy in a system doesn't connect it; it has to be chained
// to its type here.
void RegisterViewTypes(Types& types) {
    types.Add<WorldComponentView>();
    types.Add<WorldEnvironmentView>();
    types.Add<WorldView>().Destroy<WorldViewSystem::OnDestroy>();
    types.Add<ProducerUpgrade3DViewControl>().Destroy<ProducerUpgrade3DViewControlSystem::OnDestroy>();
    types.Add<ProductionLineComponentView>();
    types.Add<ProductionLineView>();
    types.Add<ProducerView>();
    types.Add<SpeedRoadComponentView>();
    types.Add<SpeedRoadView>();
    // Two systems serve this type: VehicleViewMoveSystem drives it in each frame, and
    // VehicleViewSystem clears up at its end.
    types.Add<VehicleView>().Update<VehicleViewMoveSystem::Update>().Destroy<VehicleViewSystem::OnDestroy>();

    types.Add<CargoHubComponentView>();
    types.Add<CargoHubView>().Destroy<CargoHubViewSystem::OnDestroy>();
    types.Add<CargoHubVehicleView>()
        .Update<CargoHubVehicleViewSystem::Update>()
        .Destroy<CargoHubVehicleViewSystem::OnDestroy>();
    types.Add<UnloadPointView>();

    types.Add<DispatchComponentView>();
    types.Add<DispatchView>().Destroy<DispatchViewSystem::OnDestroy>();
    types.Add<DispatchVehicleView>()
        .Update<DispatchVehicleViewSystem::Update>()
        .Destroy<DispatchVehicleViewSystem::OnDestroy>();
    types.Add<DispatchPointView>();

    types.Add<FlyingObjectComponentView>();
    types.Add<AirDropComponentView>();
    types.Add<FlyingObjectGroupView>();
    types.Add<HelicopterView>().Update<HelicopterViewSystem::Update>().Destroy<HelicopterViewSystem::OnDestroy>();
    types.Add<AirDropView>();

    types.Add<BeginnerGuideFingerView>().Destroy<BeginnerGuideFingerViewSystem::OnDestroy>();
    types.Add<BeginnerGuideArrowLineView>()
        .LateUpdate<beginnerGuideArrowLineViewSystem::LateUpdate>()
        .Destroy<beginnerGuideArrowLineViewSystem::OnDestroy>();
    types.Add<GuideFingers>().LateUpdate<GuideFingersSystem::LateUpdate>();

    types.Add<EngineerView>().Destroy<EngineerViewSystem::OnDestroy>();
    types.Add<AudioPlayerViewComponent>();
    types.Add<AudioViewComponent>().Destroy<AudioViewComponentSystem::OnDestroy>();
    types.Add<CameraViewComponent>();
    types.Add<CameraCanMoveComponent>();
    types.Add<SkelViewComponent>();
    types.Add<TimeLineViewComponent>();
    types.Add<WorkSounds>().Update<WorkSoundsSystem::Update>();
}

// The first string is the script's name and those in the list are its properties. Templates hold
// these strings, so changing one breaks the templates that use it, while a C++ member can be
// renamed freely. The two often differ: "rate" fills deceleration, and "every" fills spawnDuration
// in one script and `every` in another.
void RegisterViewScripts() {
    using Host::Field;
    using Host::ScriptFactory;
    // "rate", "slow_within" and "bounds" are members of the script itself; the others go through
    // OfItsData into its move data.
    ScriptFactory::Add<CameraMove>(
        "camera_move",
        {OfItsData("start", &CameraMoveData::startPosition), OfItsData("x_direction", &CameraMoveData::xDirection),
         OfItsData("y_direction", &CameraMoveData::yDirection), OfItsData("from", &CameraMoveData::offsetMinRange),
         OfItsData("to", &CameraMoveData::offsetMaxRange), Field("rate", &CameraMove::deceleration),
         OfItsData("speed", &CameraMoveData::speed), Field("slow_within", &CameraMove::decelerationDistance),
         Field("bounds", &CameraMove::bounds)});
    ScriptFactory::Add<CameraControl>(
        "camera_control",
        {Field("camera", &CameraControl::cam),
         Choice("zooms", &CameraControl::zoomMode,
                {{"angle", CameraControl::ZoomMode::Fov},
                 {"never", CameraControl::ZoomMode::Position},
                 {"size", CameraControl::ZoomMode::OrthoSize}}),
         Field("speed", &CameraControl::orthoZoomSpeed), Field("sensitivity", &CameraControl::pinchOrthoSensitivity),
         Field("least_angle", &CameraControl::minFov), Field("largest_angle", &CameraControl::maxFov),
         Field("angle_speed", &CameraControl::fovZoomSpeed)});
    ScriptFactory::Add<CameraDisplayObject>("only_at_height", {Field("range", &CameraDisplayObject::yRange)});
    ScriptFactory::Add<TransformInitScript>("vehicle_place", {Field("at", &TransformInitScript::localPosition),
                                                              Field("angle", &TransformInitScript::carAngle)});
    // `car` belongs to the base AutoWorkScript and is entered for both scripts that work by
    // themselves. The base also has `speed`, but only "drives_round" lets a template set it.
    ScriptFactory::Add<AutoWorkTree>("works_trees",
                                     {Field("car", &AutoWorkScript::car), Field("trees", &AutoWorkTree::trees)});
    ScriptFactory::Add<AutoWorkVehicle>(
        "drives_round", {Field("car", &AutoWorkScript::car), Field("path", &AutoWorkVehicle::path),
                         Field("speed", &AutoWorkScript::speed), Field("speed_factor", &AutoWorkVehicle::speedMul)});
    // Has no properties, since its ids come from SceneNodeEntityIdComponent::Set while the game
    // runs.
    ScriptFactory::Add<SceneNodeEntityIdComponent>("entity_id");
    ScriptFactory::Add<CoversWorldScript>("covers_world", {}, true);
    // `other` may stay empty; the script then hides nothing.
    ScriptFactory::Add<HidesScript>("hides", {Field("other", &HidesScript::other)});
    ScriptFactory::Add<UprightScript>("upright");
    ScriptFactory::Add<FilmPicture>("film_picture", {}, true);
    // "heeds" goes on what moves and "tells" on the zone. Both list their kinds under "zones" with
    // the words that ReadValue knows, and only a kind in both lists leads to an event: "order"
    // here with "order" and "speed_road" there publishes the order alone.
    ScriptFactory::Add<ScriptTrigger2DTrigger>("heeds", {Field("zones", &ScriptTrigger2DTrigger::eventType)});
    ScriptFactory::Add<ScriptTrigger2DCheck>(
        "tells", {Field("zones", &ScriptTrigger2DCheck::eventType), Field("order", &ScriptTrigger2DCheck::orderLayer),
                  Field("stay", &ScriptTrigger2DCheck::needStay), Field("reset", &ScriptTrigger2DCheck::isReset)});
    // The length of "direction" has no effect, as the push is scaled to "speed".
    ScriptFactory::Add<Conveyor2D>("conveyor",
                                   {Field("speed", &Conveyor2D::speed), Field("direction", &Conveyor2D::direction)});
    // Needs a "conveyor" to work with: leaving a zone of another sort doesn't send the node back
    // to "at".
    ScriptFactory::Add<StartsOverScript>("starts_over", {Field("at", &StartsOverScript::start)});
    ScriptFactory::Add<ShowIncomeText>("income_text", {Field("duration", &ShowIncomeText::duration)});
    ScriptFactory::Add<SpriteGhost>("ghost", {Field("duration", &SpriteGhost::fadeDuration)});
    // The property "ghost" is a path to a template, not the script of that name above.
    ScriptFactory::Add<SpriteGhostTail>(
        "ghost_tail",
        {Field("ghost", &SpriteGhostTail::ghostPrefabPath), Field("every", &SpriteGhostTail::spawnDuration),
         Field("active", &SpriteGhostTail::isActive), Field("flipped", &SpriteGhostTail::isRotateYDirection)});
    // "every" must not be 0, for the angle is divided by it.
    ScriptFactory::Add<TicksScript>("ticks",
                                    {Field("sound", &TicksScript::sound), Field("every", &TicksScript::every)});
    ScriptFactory::Add<WorkSoundScript>("work_sound", {Field("sound", &WorkSoundScript::sound)});
    // Takes no properties: the skeleton must be on the same node, where OnCreated looks for it,
    // and the sounds come from the table.
    ScriptFactory::Add<SkelSoundEventScript>("clip_sounds");
}

// The model calls these through Seams() and so needs no knowledge of the view types. The lambdas
// capture nothing and look the view up at each call, so they stay valid while views come and go.
void AnswerModel() {
    Seams().leaveProducerQueue = [](Producer& producer, Vehicle& vehicle) {
        auto view = producer.GetComponent<ProducerView>();
        // A producer may have no view, and then there is no queue on the screen to take the
        // vehicle from.
        if (view) ProducerViewProductionQueueSystem::RemoveQueue(*view, vehicle);
    };
    Seams().disposeVehicleView = [](Vehicle& vehicle) {
        // What the model calls disposeVehicleView leads to FlyMoney, so look there for what
        // happens to the view at that moment.
        if (auto view = vehicle.GetComponent<VehicleView>()) VehicleViewSystem::FlyMoney(*view);
    };
    Seams().hasVehicleView = [](const Vehicle& vehicle) { return vehicle.GetComponent<VehicleView>() != nullptr; };
    // These four are assigned directly, so their parameters must fit what the seam declares; a
    // change on either side shows up here when compiling.
    Seams().startHelicopter = FlyingObjectGroupViewSystem::Start;
    Seams().sendHelicopterAway = FlyingObjectGroupViewSystem::Leave;
    Seams().letCameraMove = CameraHelper::CanMove;
    Seams().moveCameraToHubUnlock = CargoHubViewSystem::MoveCameraToUnlock;
}

}  // namespace Corvane
