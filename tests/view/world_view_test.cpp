/*
 * Checks that the views of worlds, producers, fog, camera and speed roads follow the model, and
 * that the upgrade panel opens, moves and closes with taps. The tests change the model through its
 * systems and then read the state of the scene's nodes, as nothing is drawn. Time passes only when
 * a test asks for it: game.Advance moves the game on, RunTweens steps the animations. The panel's
 * tests replace the widget with callbacks that store which producer it is shown for.
 */
#include "config/rows/gate.h"
#include "host/input/input.h"
#include "host/scene/application.h"
#include "host/ui/canvas.h"
#include "model/production/speed_road.h"
#include "model/world/item.h"
#include "view/camera/camera_helper.h"
#include "view/view_game.h"
#include "view/world/upgrade_view_control.h"

using namespace Corvane;

namespace {

struct WorldViewTest : ViewTest {
    WorldViewTest() { LoadViews(); }

    // Gives one alpha for each child of the fog node, in the order of the children. Comparing with
    // a vector of four therefore also checks how many there are.
    std::vector<float> Fog(int worldId) {
        std::vector<float> alphas;
        Host::Node fog = WorldViewOf(worldId).GetComponent<WorldEnvironmentView>()->fogTransform;
        for (int i = 0; i < fog.ChildCount(); ++i) alphas.push_back(fog.Child(i).Get<Host::Graphic>()->color.a);
        return alphas;
    }
    // Sets the scaled and the unscaled delta alike, so a tween moves on whichever of them it uses.
    // The whole time goes by in a single step.
    void RunTweens(float seconds) {
        game.clock.frameDelta = game.clock.unscaledFrameDelta = seconds;
        Host::Tween::Step();
    }
};

// Asks each node for its own switch and not for that of its parents, so a stage can be read even
// if something above it is hidden. A space follows every name, which is why the expected strings
// end with one.
std::string Shown(const StageNodes& view) {
    std::string shown;
    for (Host::Node node : {view.lockedTransform, view.unlockedTransform, view.availableWaitTransform,
                            view.waitManualTransform, view.manualTransform}) {
        if (node.IsActiveSelf()) shown += node.Name() + " ";
    }
    return shown;
}

TEST_F(WorldViewTest, ProducersShowHowFarTheyAre) {
    // A waiting time in the table keeps the producer waiting after its unlocking, so that this
    // stage can be seen. It is set before the producer is unlocked.
    SmallEconomy::Change(tables->TbAvailable, 1).CostTime = 5000;
    Producer& producer = ProducerOf(1);
    ProducerView& view = ViewOf(producer);
    EXPECT_EQ(Shown(view), "未解锁 可用等待中 未手动获取 ");
    EXPECT_TRUE(view.uiLockedTransform.IsActiveSelf());

    ProducerSystem::DoUnlock(producer, *producer.GetParent<ProducerComponent>());
    // Refreshed by hand, so the check does not depend on an event having reached the view.
    ProducerViewSystem::Refresh(view);
    EXPECT_EQ(Shown(view), "已解锁 可用等待中 未手动获取 ");
    EXPECT_TRUE(view.uiAvailableTransform.IsActiveSelf());

    // Ends the wait without moving the clock.
    ProducerSystem::OnAdAvailable(producer);
    ProducerViewSystem::Refresh(view);
    EXPECT_EQ(Shown(view), "已解锁 未手动获取 ");

    ProducerSystem::ManualAvailable(producer);
    EXPECT_EQ(Shown(view), "已解锁 未手动获取 ");  // until the smoke covers it
    game.Advance(600);
    EXPECT_EQ(Shown(view), "已解锁 已手动获取 ");
    EXPECT_TRUE(view.uiUnlockedTransform.IsActiveSelf());
}

TEST_F(WorldViewTest, OneWorldIsShownAndLockedOnesLoadWhenTheyAre) {
    EXPECT_TRUE(WorldOf(1).isShow);
    EXPECT_FALSE(WorldViewOf(2).isLoad);
    WorldViewSystem::Show(WorldViewOf(2));
    EXPECT_FALSE(WorldViewOf(2).isLoad);  // still locked

    auto worlds = WorldHelper::GetComponent(Scene());
    WrapUnlockComponentSystem::Unlock(*WorldOf(2).GetComponent<WrapUnlockComponent>(), *worlds);
    // The old world is hidden and the next made current before the new one is shown. The checks
    // below then want the model's isShow and the node's activity to agree for both worlds.
    WorldViewSystem::Hide(WorldViewOf(1));
    WorldComponentSystem::SetNextAsCurrent(*worlds);
    WorldViewSystem::Show(WorldViewOf(2));
    EXPECT_TRUE(WorldOf(2).isShow && WorldViewOf(2).templateObjTransform.IsActive());
    // With the "or" inside, this holds only if both are false.
    EXPECT_FALSE(WorldOf(1).isShow || WorldViewOf(1).templateObjTransform.IsActive());
}

TEST_F(WorldViewTest, FogWithdrawsBehindTheLastLineThatIsDone) {
    EXPECT_EQ(Fog(1), (std::vector<float>{1, 0, 0, 0}));
    Start(1);
    EXPECT_EQ(Fog(1), (std::vector<float>{1, 0, 0, 0}));
    Start(2);
    // Half of the way: the new piece of fog is already opaque while the old one still fades, so no
    // gap opens between them. The second half brings the old one to 0.
    RunTweens(0.5f);
    EXPECT_EQ(Fog(1)[1], 1);
    EXPECT_GT(Fog(1)[0], 0);
    RunTweens(0.5f);
    EXPECT_EQ(Fog(1), (std::vector<float>{0, 1, 0, 0}));
    // A refresh with nothing new must leave the fog where it is and not start the fading again.
    WorldEnvironmentViewSystem::Refresh(*WorldViewOf(1).GetComponent<WorldEnvironmentView>());
    EXPECT_EQ(Fog(1), (std::vector<float>{0, 1, 0, 0}));
}

// No tween is run between the steps, so each size has to be readable at once: 6 for the whole
// world, 5 after a line has started, and 6 again for the illustrated page, which also hides the
// lines.
TEST_F(WorldViewTest, TheCameraSeesTheLineStartedLast) {
    EXPECT_EQ(CameraHelper::GetCurSize(), 6);
    EXPECT_EQ(CameraPosition(), Host::Vec3(0, 4));
    Start(1);
    EXPECT_EQ(CameraHelper::GetCurSize(), 5);
    WorldViewSystem::ShowIllustrated(WorldViewOf(1));
    EXPECT_EQ(CameraHelper::GetCurSize(), 6);
    EXPECT_FALSE(WorldViewOf(1).templateObjTransform.Find("生产线").IsActive());
    WorldViewSystem::ShowProductionLine(WorldViewOf(1));
    EXPECT_TRUE(WorldViewOf(1).templateObjTransform.Find("生产线").IsActive());
}

TEST_F(WorldViewTest, SpeedRoadsShowWhetherTheyAreUnlocked) {
    // The dictionary's key is the road's id: road 12 belongs to producer 1 and is shown by the
    // node "Road2".
    auto road = ProducerOf(1).GetComponent<SpeedRoadComponent>()->chidDict.Get(12);
    auto view = road->GetComponent<SpeedRoadView>();
    EXPECT_EQ(view->templateObjTransform.Name(), "Road2");
    EXPECT_TRUE(view->lockedTransform.IsActiveSelf());
    // No Refresh is called afterwards, so the view has to follow by way of the unlock event.
    SpeedRoadSystem::AdUnlock(*road);
    EXPECT_FALSE(view->lockedTransform.IsActiveSelf());
    EXPECT_TRUE(view->unlockedTransform.IsActiveSelf());
}

// The panel that raises producers, with a widget that only knows whether it is shown.
struct UpgradePanelTest : WorldViewTest {
    UpgradePanelTest() {
        panel = ProducerUpgrade3DViewControlSystem::Get(Scene());
        // Any entity will do, as the callbacks below ignore the one they are given.
        panel->esProducerUpgradeInfo = panel->AddChild<Item>(1);
        SeamsOfViews().isUpgradePanelShown = [this](Entity&) { return shownFor != 0; };
        SeamsOfViews().showUpgradePanel = [this](Entity&, Producer& producer) { shownFor = producer.ConfigId(); };
        // Closing is finished as soon as it is asked for, so whoever waits for this task can go on
        // at once.
        SeamsOfViews().hideUpgradePanel = [this](Ref<Entity>) {
            shownFor = 0;
            return Host::CompletedTask();
        };
        // The two buttons differ only in the space of their canvas, and ClosesWithATouchElsewhere
        // depends on that: a touch on the screen's canvas leaves the panel open, one in the world
        // closes it.
        window = ButtonOn(Host::Canvas::Space::Screen);
        thing = ButtonOn(Host::Canvas::Space::World);
        // Producers 1 and 2 are running, while 3 stays locked for the test that taps on it.
        Start(1);
        Start(2);
    }
    // The input is shared between tests, so a finger must not stay down after this one.
    ~UpgradePanelTest() { Host::Input::LiftAll(); }

    static Host::Node ButtonOn(Host::Canvas::Space space) {
        Host::Node canvas = Host::Node::Make("Canvas");
        canvas.Add<Host::Canvas>()->space = space;
        return Host::Node::Make("Button", canvas);
    }
    // As the player does it: the click comes while the lifted finger still counts.
    void TapOn(Producer& producer) {
        Host::Input::Press(0, {});
        Host::Input::Select(thing);
        ProducerViewSystem::OnOpenUpgradeUI(ViewOf(producer));
        Host::Input::LiftAll();
    }
    // Calls the handler of the lifted finger directly, since ListEvents binds no touch event. An
    // empty node stands for a touch on nothing.
    void TouchOn(Host::Node selected) {
        Host::Input::Press(0, {});
        Host::Input::Select(selected);
        TouchFingerUpEventProducerUpgradeViewRefresh(Scene(), {});
        Host::Input::LiftAll();
    }

    Ref<ProducerUpgrade3DViewControl> panel;
    Host::Node window, thing;
    // Config id of the producer that the panel is shown for, or 0 while it is hidden.
    int shownFor = 0;
};

// A tap on another producer moves the open panel there, and a second tap on the same one closes
// it: 1 opens, 2 moves, 2 closes, 2 opens, 1 moves, 1 closes. After closing, lastProducer must be
// empty too, or the next tap would be taken for a second one.
TEST_F(UpgradePanelTest, OpensMovesAndCloses) {
    struct {
        int tapped, shown;
    } taps[] = {{1, 1}, {2, 2}, {2, 0}, {2, 2}, {1, 1}, {1, 0}};
    for (const auto& tap : taps) {
        TapOn(ProducerOf(tap.tapped));
        EXPECT_EQ(shownFor, tap.shown);
        EXPECT_EQ(panel->lastProducer ? panel->lastProducer->ConfigId() : 0, tap.shown);
    }
}

TEST_F(UpgradePanelTest, ClosesWithATouchElsewhere) {
    TapOn(ProducerOf(1));
    TouchOn(window);
    EXPECT_EQ(shownFor, 1);
    TouchOn(thing);
    EXPECT_EQ(shownFor, 0);
    TapOn(ProducerOf(1));
    TouchOn({});
    EXPECT_EQ(shownFor, 0);
    TapOn(ProducerOf(1));
    TapOn(ProducerOf(3));  // locked
    EXPECT_EQ(shownFor, 0);
}

// Both producers are running, yet only the first gets the finger. Here the click goes through the
// button itself and not through TapOn, because pressing that button is what has to remove it.
TEST_F(UpgradePanelTest, TheFingerPointsAtTheButtonUntilItWasPressed) {
    ProducerView& view = ViewOf(ProducerOf(1));
    game.Give(CurrencyType::Money, 1000);
    EXPECT_TRUE(view.beginnerGuideFingerView);
    EXPECT_FALSE(ViewOf(ProducerOf(2)).beginnerGuideFingerView);
    view.openUpgradeUIButton->Click();
    EXPECT_FALSE(view.beginnerGuideFingerView);
}

}  // namespace
