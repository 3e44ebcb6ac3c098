/*
 * Runs single view scripts on small hand-made node trees. A test sets up nodes, lets Frames move
 * the host and the game on by the same 50 ms each time, and reads positions, sorting orders or
 * durations. Nodes that are switched off during the setup are switched on afterwards, so that
 * their components start with the final values.
 */
#include "host/scene/application.h"
#include "host/scene/triggers.h"
#include "view/scripts/effect_scripts.h"
#include "view/scripts/trigger_scripts.h"
#include "view/skeleton/timeline_view_component.h"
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
    // The zone names SetOrderLayer alone. In the first round the van heeds another event and keeps
    // its order of 3; in the second both sides name SetOrderLayer and the van takes the zone's 7.
    for (auto [type, order] : {std::pair{VehiclePassSpeedRoad, 3}, {SetOrderLayer, 7}}) {
        heeded->eventType = {type};
        // The zone lies at the origin, so the van goes outside first and comes in anew each round.
        van.SetWorldPosition({5, 0});
        Frames(1);
        van.SetWorldPosition({});
        Frames(1);
        EXPECT_EQ(view->sortingGroup->order, order);
        EXPECT_EQ(view->speedRoadId, -1);
    }
}

TEST_F(ScriptsTest, IncomeTextsLastAsLongAsTheirLongestTween) {
    Host::Node text = Host::Node::Make("Text");
    text.SetActive(false);
    // Delays count: 0.5 + 0.2 = 0.7 s and 0.3 + 0.6 = 0.9 s, so the tween with the shorter
    // duration ends last and gives 900 ms.
    for (auto [duration, delay] : {std::pair{0.5f, 0.2f}, {0.3f, 0.6f}}) {
        auto tween = text.Add<Host::TweenAnimation>();
        tween->duration = duration;
        tween->delay = delay;
    }
    auto income = text.Add<ShowIncomeText>();
    text.SetActive(true);
    EXPECT_NEAR(income->GetLDuration(), 900, 1);
}

TEST_F(ScriptsTest, GhostsStayBehindAndFade) {
    Host::Node bird = Host::Node::Make("Bird");
    auto tail = bird.Add<SpriteGhostTail>();
    tail->SetPrefab("ghost");
    Frames(2);
    EXPECT_FALSE(Host::Node::FindRoot("/GhostRoot").ChildCount());
    tail->isActive = true;
    bird.SetWorldPosition({3, 4});
    Frames(1);
    Host::Node ghostRoot = Host::Node::FindRoot("/GhostRoot");
    ASSERT_EQ(ghostRoot.ChildCount(), 1);
    EXPECT_EQ(ghostRoot.Child(0).WorldPosition(), (Host::Vec3{3, 4}));
    tail->isActive = false;
    // Ten frames are 0.5 s, longer than the 0.3 s of the ghost template in SmallWorld.
    Frames(10);
    EXPECT_EQ(ghostRoot.ChildCount(), 0);
}

TEST_F(ScriptsTest, AConveyorCarriesGoodsFromItsStartToItsEndAgainAndAgain) {
    Host::Node belt = Host::Node::Make("Belt");
    belt.SetActive(false);
    auto zone = belt.Add<Host::Trigger>();
    zone->isZone = true;
    zone->size = {2, 1};
    auto conveyor = belt.Add<Conveyor2D>();
    conveyor->speed = 10;
    conveyor->direction = {3, 0};
    belt.SetActive(true);
    Host::Node crate = Host::Node::Make("Crate", belt), stone = Host::Node::Make("Stone", belt);
    crate.Add<Host::Trigger>();
    stone.Add<Host::Trigger>();
    auto body = crate.Add<Host::Body>();
    body->drag = 5;
    crate.Add<StartsOverScript>()->start = {-0.9f, 0};
    Frames(8);
    EXPECT_GT(crate.LocalPosition().x, 0.1f);
    // The bound is the speed of 10 over the drag of 5; the direction's length of 3 must not raise
    // it.
    EXPECT_LT(body->velocity.x, 2);
    bool startsOver = false;
    for (int i = 0; i < 30; ++i) {
        Frames(1);
        // The crate was past 0.1 before, so a place left of -0.5 shows that it went back to its
        // start.
        startsOver |= crate.LocalPosition().x < -0.5f;
        EXPECT_LT(crate.LocalPosition().x, 2);
    }
    EXPECT_TRUE(startsOver);
    EXPECT_EQ(stone.LocalPosition(), Host::Vec3());
}

TEST_F(ScriptsTest, ATimelineLastsAsLongAsItsScene) {
    Host::Node stage = Host::Node::Make("Stage");
    Host::Node flag = Host::Node::Make("Flag", stage);
    stage.Add<Host::TimelinePlayer>();
    LoadViews();
    auto view = WorldViewOf(1).AddComponent<TimeLineViewComponent>();
    TimeLineViewComponentSystem::Load(*view, stage);
    TimeLineViewComponentSystem::PlayTimeLine(*view, "opening");
    EXPECT_EQ(TimeLineViewComponentSystem::GetNowTimeLineDuration(*view), 2);
    // 60 frames are 3 s, past the clip's 2 s, and the flag has to stay in the last pose.
    Frames(60);
    EXPECT_NEAR(flag.LocalPosition().y, 5, 1e-3);
}

}  // namespace
