#include "host/scene/application.h"
#include "host/scene/triggers.h"
#include "view/scripts/trigger_scripts.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct ScriptsTest : ViewTest {
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Host::Application::Step(0.05f);
            game.Frame(50);
        }
    }
};

TEST_F(ScriptsTest, ZonesTellOnlyOfWhatBothSidesName) {
    using enum ScriptTriggerEventType;
    LoadViews();
    Start(1);
    game.Advance(600);  // the smoke hides it
    auto view = Place({5, 0});
    Host::Node van = view->templateObjTransform, zone = Host::Node::Make("Zone");
    zone.SetActive(false);
    zone.Add<Host::Trigger>()->isZone = true;
    zone.SetActive(true);
    auto check = zone.Add<ScriptTrigger2DCheck>();
    check->eventType = {SetOrderLayer};
    check->orderLayer = 7;
    van.Add<Host::Trigger>();
    auto heeded = van.Add<ScriptTrigger2DTrigger>();
    for (auto [type, order] : {std::pair{VehiclePassSpeedRoad, 3}, {SetOrderLayer, 7}}) {
        heeded->eventType = {type};
        van.SetWorldPosition({5, 0});
        Frames(1);
        van.SetWorldPosition({});
        Frames(1);
        EXPECT_EQ(view->sortingGroup->order, order);
        EXPECT_EQ(view->speedRoadId, -1);
    }
}

}  // namespace
