/*
 * Joins the layers of the program into one game. Launch registers the scripts, connects the model
 * with the layers above it and loads the first scene. Later GameLoop passes AllParts to the
 * framework, which gets the functions that list types, events and timers and add the first
 * components. Window and overlay lists are functions too, so that several places can fill tables
 * from the same source.
 */
#include "start/parts.h"

#include "features/types.h"
#include "framework/entity/object_wait.h"
#include "host/assets/script_factory.h"
#include "host/scene/scene.h"
#include "model/types.h"
#include "publisher/start/behaviour.h"
#include "screens/types.h"
#include "shell/global.h"
#include "shell/resources.h"
#include "shell/scene_node_pool.h"
#include "shell/types.h"
#include "start/daily_midnight_cycle.h"
#include "start/developer/console.h"
#include "start/device.h"
#include "start/features.h"
#include "start/game_loop.h"
#include "start/loading_screen.h"
#include "start/rate.h"
#include "start/save.h"
#include "ui/types.h"
#include "view/types.h"

namespace Corvane {

namespace {

void ListTypes(Types& types) {
    RegisterShellTypes(types);
    RegisterModelTypes(types);
    RegisterViewTypes(types);
    RegisterUiTypes(types);
    // The same list goes to UIComponent during loading, so a window added to ListWindows is known
    // in both places.
    RegisterWindowTypes(types, ListWindows);
    RegisterOverlayTypes(types, ListOverlays);
    RegisterFeatureTypes(types);
    RegisterScreenTypes(types);

    types.Add<Save>(1);
    types.Add<SaveComponent>();
    types.Add<SaveIOComponent>().Destroy<SaveIOComponentSystem::OnDestroy>();
    types.Add<InputViewComponent>().Destroy<InputViewComponentSystem::OnDestroy>();
    types.Add<TimeCycleComponent>(9004);
    types.Add<DailyMidnightCycleComponent>(9005).Deserialize<DailyMidnightCycleComponentSystem::OnDeserialize>();
    types.Add<RateComponent>(9003).Deserialize<RateComponentSystem::Complete>();
}

void AddFirstComponents(EntityScene& scene) {
    scene.AddComponent<GlobalComponent>();
    scene.AddComponent<ResourcesComponent>();
    scene.AddComponent<ObjectWait>();
    scene.AddComponent<SceneNodePoolContainer>();
    // Here and not in the loading code, because both the login and the failure screen use its
    // Instance without a check.
    scene.AddComponent<SaveIOComponent>();
}

}  // namespace

void ListWindows(WindowTable& windows) {
    ListUiWindows(windows);
    ListScreenWindows(windows);
    // The loading window belongs to the start code, so neither of the two lists above brings it.
    windows.Add<UILoading>(UIWindowType::Other);
}

void ListOverlays(OverlayTable& overlays) {
    ListUiOverlays(overlays);
    ListScreenOverlays(overlays);
}

GameParts AllParts() {
    // The lambda for quitting looks up the save component when it is called. At this point the
    // component doesn't exist yet, so its address can't be stored here.
    return {
        .listTypes = ListTypes,
        .listEvents = ListEvents,
        .listTimers = ListTimers,
        .root = {.addComponents = AddFirstComponents,
                 .saveAtQuit = [] { SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance); }},
    };
}

// Called once per program, before any scene. The registrations can stand in this group as they do,
// but loading the scene has to remain the last step: its scripts, such as the launcher, are made
// through the factory filled here, and the model needs its features listed before a game starts.
void Launch() {
    Brasklo::RegisterPublisherScripts();
    RegisterShellScripts();
    RegisterViewScripts();
    RegisterUiScripts();
    RegisterScreenScripts();
    RegisterDeveloperScripts();
    Host::ScriptFactory::Add<Launcher>("launcher");
    Host::ScriptFactory::Add<GameLoop>("game_loop");
    AnswerModel();
    AnswerOverlays(ListOverlays);
    AnswerSeams();
    ListFeatures();
    Host::Scene::Load("start");
}

}  // namespace Corvane
