// Shows a template from content/templates as the game would, for those who draw and build it. Vehicles drive along all
// ways of a world.

#include <cstdio>
#include <cstdlib>
#include <map>
#include <set>

#include "config/encoding/table_files.h"
#include "config/tables.h"
#include "host/assets/assets.h"
#include "host/assets/template.h"
#include "host/base/clock.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "host/window/program.h"
#include "shell/sheet_config.h"
#include "shell/types.h"
#include "ui/types.h"
#include "view/camera/camera_scripts.h"
#include "view/common/movement.h"
#include "view/scripts/trigger_scripts.h"
#include "view/types.h"

using namespace Host;

namespace {

constexpr const char* kUsage =
    R"(usage: view_template TEMPLATE [STAGE] [X Y HEIGHT] [options of the game, see corvane --help]
  STAGE   what is shown of hubs, stations and workshops: locked building built started
  HEIGHT  half of what the camera sees, in world units
for example: view_template made/world_1 started 0 6 13.44
)";

// Names of the nodes that each stage shows. A name that is in some set but not in the chosen one
// gets hidden; names in no set are left alone.
const std::map<std::string, std::set<std::string>> kStages{
    {"locked", {"未解锁", "可用等待中", "未手动获取"}},
    {"building", {"已解锁", "可用等待中", "未手动获取"}},
    {"built", {"已解锁", "未手动获取"}},
    {"started", {"已解锁", "已手动获取", "Root"}},
};

struct Arguments {
    std::string name, stage = "started";
    Vec3 at;
    float height = 13.44f;
};

class Driver : public Script {
public:
    Node path, target;

    void OnFrame() override {
        constexpr float speed = 2.6f;
        Node vehicle = GetNode(), body = vehicle.Find("车");
        // Only true in the first frame: the vehicle jumps to the first point of its way instead of
        // driving there from where it was made. The path must be set by then.
        if (!target) {
            target = path.Child(0);
            vehicle.SetWorldPosition(target.WorldPosition());
        }
        // Scaled by the frame's time, so turning and driving don't depend on the frame rate: at 60
        // frames a second a step is 2.6 / 60, about 0.043 units.
        Corvane::TurnToward(body, target.WorldPosition() - vehicle.WorldPosition(), 360 * GetClock().frameDelta);
        if (!Corvane::MoveToward(vehicle, target.WorldPosition(), speed * GetClock().frameDelta)) return;
        target = Corvane::NextWaypoint(path, target);
    }
};

// Walks the whole tree below the node, hidden branches included, except for a 3DCanvas, which is
// switched off and not entered.
void ShowStage(Node node, const std::string& stage) {
    if (node.Name() == "3DCanvas") return node.SetActive(false);  // widgets know nothing to show without a game
    bool isPartOfStage = false;
    // Looks through all stages, not just the chosen one, to learn whether the name has to do with
    // stages at all. For "built", 未解锁 is known from "locked" and so gets hidden.
    for (const auto& [_, shown] : kStages) isPartOfStage |= shown.contains(node.Name());
    bool isLine =
        node.Parent() && node.Parent().Name().starts_with("Line_");  // it holds the workshops, whatever theirs
    if (isPartOfStage && !isLine) node.SetActive(kStages.at(stage).contains(node.Name()));
    for (int i = 0; i < node.ChildCount(); ++i) ShowStage(node.Child(i), stage);
}

void StartVehicles(Node node, Node road, const std::string& vehicle) {
    bool hasPaths = node.Name() == "运输路劲" || node.Name() == "调度点运输路劲";
    for (int i = 0; i < node.ChildCount(); ++i) {
        // A way needs at least two points to drive between. Anything else is searched further
        // down, so ways are found at any depth.
        if (hasPaths && node.Child(i).ChildCount() > 1) {
            Node made = Instantiate(vehicle, road);
            made.Add<Driver>()->path = node.Child(i);
            made.Get<Corvane::ScriptTrigger2DTrigger>()->eventType.clear();  // nobody listens here
        } else {
            StartVehicles(node.Child(i), road, vehicle);
        }
    }
}

void AddCamera(const Arguments& arguments) {
    Node rig = Node::Make("CameraRig");
    // The rig stays off until its scripts have their start data and camera, and is switched on
    // last.
    rig.SetActive(false);
    Node eye = Node::Make("Camera", rig);
    auto camera = eye.Add<Camera>();
    camera->isMain = true;
    // Half of the visible height: 13.44 shows 26.88 units from bottom to top.
    camera->orthographicSize = arguments.height;
    camera->background = {0.55f, 0.78f, 0.5f, 1};
    rig.Add<Corvane::CameraMove>()->originCameraMoveData = {
        .startPosition = arguments.at, .offsetMinRange = {-100, -100}, .offsetMaxRange = {100, 100}};
    rig.Add<Corvane::CameraControl>()->cam = camera;
    rig.Get<Corvane::CameraControl>()->maxOrthoSize = 30;
    rig.SetActive(true);
}

void Start(const Arguments& arguments) {
    Corvane::SheetConfigComponentSystem::SwitchLanguage(Corvane::LanguageType::English);
    Corvane::UseConfig(Corvane::Tables::Load(Corvane::FilesIn(Assets::Root() / "Configs")));  // for texts
    // Scripts are registered before the template is made, since its nodes may carry them.
    Corvane::RegisterShellScripts();
    Corvane::RegisterViewScripts();
    Corvane::RegisterUiScripts();
    AddCamera(arguments);
    Node shown = Instantiate(arguments.name, {});
    // A piece of user interface without a canvas of its own is put under a new one, as it is drawn
    // only inside a canvas.
    if (shown.Get<RectTransform>() && !shown.Get<Canvas>()) {
        Node canvas = Node::Make("Canvas");
        canvas.Add<Canvas>();
        shown.SetParent(canvas, false);
    }
    ShowStage(shown, arguments.stage);
    if (Node fog = shown.Find("环境/迷雾")) fog.SetActive(arguments.stage == "locked");
    std::size_t number = arguments.name.find_last_of('_');
    if (arguments.stage == "started" && shown.Find("生产线") && number != std::string::npos) {
        // The ending of the world's name picks the vehicle: made/world_1 gives vehicles/vehicle_1.
        StartVehicles(shown, shown, "vehicles/vehicle" + arguments.name.substr(number));
    }
}

}  // namespace

int main(int argc, char** argv) {
    Arguments arguments;
    int used = 1;
    // Stops at the end and at options, so those are never taken for a name or stage.
    auto isNext = [&] { return used < argc && argv[used][0] != '-'; };
    auto number = [&] { return static_cast<float>(std::atof(argv[used++])); };
    if (isNext()) arguments.name = argv[used++];
    if (isNext() && kStages.contains(argv[used])) arguments.stage = argv[used++];
    // Position and height come all three or not at all. Only a double dash marks an option here,
    // so that X may be negative, as in -3.
    if (used + 2 < argc && std::string_view(argv[used]).substr(0, 2) != "--") {
        arguments.at.x = number();
        arguments.at.y = number();
        arguments.height = number();
    }
    if (arguments.name.empty()) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    // The name of the program moves to just before the unused arguments, so that Run gets a normal
    // command line. After "made/world_1 started" used is 3, and argv[2] becomes the new start.
    argv[used - 1] = argv[0];
    return Run({.name = "view_template", .title = arguments.name, .start = [&] { Start(arguments); }, .state = {}},
               argc - used + 1, argv + used - 1);
}
