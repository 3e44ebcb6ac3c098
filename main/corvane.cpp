#include "host/assets/template.h"
#include "host/window/program.h"

namespace {

constexpr const char* firstScene = R"(
/Camera:
  camera: {main: true, height: 13.44, background: "#8DC77F"}
/Ground:
  /Line$n:
    repeat: 4
    sprite: world_1/line_ground_$n
/Interface:
  canvas:
  /Title:
    anchor: top
    at: [0, -160]
    size: [1100, 160]
    label: {text: Corvane, size: 140, bold: true, outline: "#2B2D42", outline_width: 10}
)";

void Start() {
    using namespace Host;
    Node scene = Template::Parse(Yaml::Parse(firstScene, "first scene"), "first scene")->Instantiate();
    Node ground = scene.Find("Ground");
    for (int i = 0; i < ground.ChildCount(); ++i) ground.Child(i).SetLocalPosition({0, 9.0f * i - 12});
}

}  // namespace

int main(int argc, char** argv) {
    return Host::Run({.name = "corvane", .title = "Corvane", .start = Start}, argc, argv);
}
