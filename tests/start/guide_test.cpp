/*
 * Plays the beginner's guide by touch, from a new player's first tap to its end, and checks the
 * windows, mask and arrow that belong to it. DoStep looks at the current guide type and does the
 * one thing it asks for, by tapping a node or by letting time pass. The tests repeat it in loops
 * until the guide is over, a certain step is reached or a tap has failed. GuideWindows tests the
 * guide's parts one by one, without playing through it.
 */
#include "features/guide/guide.h"

#include <set>

#include "config/rows/app.h"
#include "config/rows/producer.h"
#include "host/input/input.h"
#include "host/ui/canvas.h"
#include "model/economy/wallet.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "screens/guide/guide_mask.h"
#include "start/game_test.h"
#include "view/camera/camera_helper.h"
#include "view/guide/guide_arrow_line.h"
#include "view/producer/producer_view.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

// A new player who has nothing but a finger.
struct GuidePlay : GameTest {
    // Holds the finger for three steps and lets two more pass, so that press and lift fall into
    // different steps.
    void Tap(Host::Vec2 point) {
        Host::Input::Press(0, point);
        Advance(60);
        Host::Input::Lift(0, point);
        Advance(40);
    }
    // Waits until the thing is there and the camera rests on it.
    void Tap(const std::string& path, const std::string& below = "") {
        Host::Node node;
        // Leaves the first active match in node. A hidden match doesn't end the search, as another
        // root may have an active one.
        auto find = [&] {
            for (Host::Node root : Host::Scene::Roots()) {
                Host::Node place = below.empty() ? root : root.FindDeep(below);
                node = place ? place.FindDeep(path) : Host::Node();
                if (node && node.IsActive()) return true;
            }
            return false;
        };
        // Waits at most 3,000 * 20 ms, a minute of game time. A failed ASSERT leaves just this
        // function, so the loops around DoStep ask HasFatalFailure themselves.
        for (int i = 0; i < 3000 && !find(); ++i) Advance(20);
        ASSERT_TRUE(node && node.IsActive()) << path << " in step " << Get<GuideComponent>().curId;
        Advance(1500);
        // The node may have vanished or been hidden during the pause. That is no failure: the
        // caller's loop looks at the current step again.
        if (node.IsAlive() && node.IsActive()) Tap(Host::Input::PointOf(node));
    }

    void DoStep() {
        switch (GuideComponentSystem::GetCurGuide(Get<GuideComponent>())->GuideType) {
            case GuideType::UnlockProducer:
                return Tap("ES_ProducerUnlockInfo/E_Btn", "Producer_1");
            case GuideType::ManulProducer:
                return Tap("ES_ManualBtn/E_GetButton", "Producer_1");
            case GuideType::UnlockCargoHub:
                return Tap("ES_CargoHubUnlockInfo/E_Btn", "Hub_1");
            case GuideType::ManulCargoHub:
                return Tap("ES_ManualBtn/E_GetButton", "Hub_1");
            case GuideType::GetSpeedUp:
                return Tap("get_vehicle_speed_up/Panel/ES_GetBtn/E_GetButton");
            case GuideType::Sale:
                return Tap("ES_CargoHubSale/ES_MoneyBtn/E_MoneyButton", "Hub_1");
            case GuideType::WaitProducerUpgrade:
                return Tap("打开升级界面按钮", "Producer_1");
            case GuideType::ProducerUpgrade:
                return Tap("EG_BG/Upgrade/Buttom/Btns/ES_MoneyBtn/E_MoneyButton");
            // These steps end without a tap. They get half a second, and the caller comes back if
            // that wasn't enough.
            case GuideType::WaitUnlockCargoHub:
            case GuideType::FollowCar:
            case GuideType::WaitSale:
                return Advance(500);
            // Types not named above, such as Dialogue8, go on by the little arrow.
            default:
                return Tap("E_LittleArrow/E_Button");
        }
    }
    bool IsOver() { return GuideHelper::IsFinish(Scene()); }
    int LevelOfFirst() { return ProducerSystem::GetLevel(*ProducerHelper::GetFirst(Scene())); }
};

}  // namespace

TEST_F(GuidePlay, LeadsFromTheFirstTapToTheFirstLevelUp) {
    Start();
    std::vector<int> steps;
    for (int i = 0; i < 400 && !IsOver() && !HasFatalFailure(); ++i) {
        // Notes an id only when it differs from the last one, because a waiting step may come
        // round several times.
        if (steps.empty() || steps.back() != Get<GuideComponent>().curId) steps.push_back(Get<GuideComponent>().curId);
        DoStep();
    }
    EXPECT_TRUE(IsOver());
    EXPECT_GE(steps.size(), 19u) << "only a wait may be over before anybody looks";
    EXPECT_EQ(LevelOfFirst(), 2);
}

TEST_F(GuidePlay, ShowsTheSecondWorkshopAsSoonAsThereIsMoneyForIt) {
    Start();
    for (int i = 0; i < 400 && !IsOver() && !HasFatalFailure(); ++i) DoStep();
    Tap(Host::Vec2{5, 5});  // closes the panel
    auto second = ProducerHelper::GetProducerById(Scene(), 2);
    auto isInSight = [&] {
        Host::Node sign = second->GetComponent<ProducerView>()->uiLockedTransform;
        float x = Host::Camera::Main()->WorldToScreen(sign.WorldPosition()).x;
        // The right tenth of the screen doesn't count: at a width of 1,000 an x of 850 is in sight
        // and 950 is not.
        return x > 0 && x < Host::Screen::Size().x * 0.9f;
    };
    Advance(6000);
    EXPECT_FALSE(isInSight());
    // The level that the second workshop asks for and the money both come between the two checks,
    // so the camera has its reason to move after the first one.
    while (LevelOfFirst() < second->DocData().NeedPreLevel)
        ProducerSystem::AdLevelUp(*ProducerHelper::GetFirst(Scene()));
    PlayerInfoComponentSystem::SetMoney(Get<PlayerInfoComponent>(), 1000);
    Advance(6000);
    EXPECT_TRUE(isInSight());
}

TEST_F(GuidePlay, ThePanelMayBeOpenedTooSoonAndClosedAgain) {
    Start();
    // Reads the type anew on each call, since the loops below wait for it to change.
    auto step = [&] { return GuideComponentSystem::GetCurGuide(Get<GuideComponent>())->GuideType; };
    while (step() != GuideType::WaitUnlockCargoHub && !HasFatalFailure()) DoStep();
    while (step() != GuideType::Dialogue8) GuideComponentSystem::NextGuide(Get<GuideComponent>());
    PlayerInfoComponentSystem::SetMoney(Get<PlayerInfoComponent>(), 1000);
    // Opens the panel while a dialogue is still running. The next two steps pass with it open, and
    // once it is closed the finger must be shown at the first workshop.
    ProducerViewSystem::OnOpenUpgradeUI(*ProducerHelper::GetFirst(Scene())->GetComponent<ProducerView>());
    DoStep();
    EXPECT_EQ(step(), GuideType::Dialogue9);
    DoStep();
    Tap(Host::Vec2{5, 5});  // closes it
    Advance(500);
    auto shown = GuideFingersSystem::Get().shown;
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->GetParent<ProducerView>()->data->ConfigId(), 1);
}

TEST_F(GuidePlay, AStartShowsTheWorldFromItsOwnPlaceWhateverTheStepLooksAt) {
    Start();
    while (!GuideHelper::IsAt(Scene(), GuideType::UnlockProducer) && !HasFatalFailure()) DoStep();
    End();
    Start();
    Advance(1000);
    // A second after the restart the camera must stand where the config row puts it, not at what
    // the saved step looks at.
    const DocCamera& row = WorldViewSystem::GetCurDocCamera(*WorldViewSystem::GetCurrent(Scene()));
    EXPECT_EQ(CameraHelper::GetCurrentPosition(), Host::Vec3(row.PosX, row.PosY));
}

TEST_F(GuidePlay, SurvivesARestartAtEveryStep) {
    Start();
    std::set<int> seen;
    for (int i = 0; i < 400 && !IsOver() && !HasFatalFailure(); ++i) {
        // insert tells whether the id is new, so each step is restarted once; restarting on every
        // round could keep a waiting step from ever ending.
        if (seen.insert(Get<GuideComponent>().curId).second) {
            End();
            Start();
        }
        DoStep();
    }
    // Exact, so a step that is added, dropped or skipped by a restart shows up here.
    EXPECT_EQ(seen.size(), 20u);
    EXPECT_TRUE(IsOver());
    EXPECT_EQ(LevelOfFirst(), 2);
}

TEST_F(GuidePlay, ATapShowsTheRestOfATextAndTheNextGoesOn) {
    Start();
    Host::Vec2 anywhere = Host::Screen::Size() * 0.5f, onTheText{anywhere.x, Host::Screen::Size().y * 0.09f};
    Advance(600);
    // This tap comes while the text is still being written, so it completes the text and the guide
    // stays at step 1.
    Tap(onTheText);
    EXPECT_EQ(Get<GuideComponent>().curId, 1);
    Advance(600);  // the way on feels no hasty tap
    Tap(anywhere);
    EXPECT_EQ(Get<GuideComponent>().curId, 2);
}

// Whatever was tapped before its time, the way on stays open.
TEST_F(GuidePlay, LeadsAPlayerWhoTapsEverywhere) {
    Start();
    Host::Vec2 screen = Host::Screen::Size();
    for (int i = 0; i < 600 && !IsOver(); ++i) {
        // Spreads the taps over the screen in the same way on each run. For i = 3 the parts are
        // 111 % 100 = 11 and 183 % 100 = 83, so 0.11 of the width and 0.83 of the height. After
        // 100 taps the points repeat.
        auto part = [i](int step) { return static_cast<float>(i * step % 100) / 100; };
        Tap(Host::Vec2{screen.x * part(37), screen.y * part(61)});
    }
    // From whatever state those taps left, ordinary play must still reach the end.
    for (int i = 0; i < 400 && !IsOver() && !HasFatalFailure(); ++i) DoStep();
    EXPECT_TRUE(IsOver());
}

struct GuideWindows : GameTest {
    static bool IsOpen(std::string_view window) { return UIComponentSystem::IsWindowInVisible(window); }
};

TEST_F(GuideWindows, PromptsLeadToWhatTheyTellOf) {
    Start();
    SkipGuide();
    for (auto [prompt, window] : {std::pair("UIGuideSpin", "UILuckyTurntable"), {"UIGuideResearch", "UIResearch"}}) {
        UIComponentSystem::ShowWindow(prompt);
        // The prompt is a bare char pointer, so it becomes a string here to compare the text and
        // not the address.
        Click(std::string(prompt) == "UIGuideSpin" ? "guide_spin/Panel/ES_GetBtn/E_GetButton"
                                                   : "guide_research/Panel/ES_GetBtn/E_GetButton");
        EXPECT_FALSE(IsOpen(prompt));
        EXPECT_TRUE(IsOpen(window)) << prompt;
    }
}

TEST_F(GuideWindows, AHoleInTheMaskFollowsItsTargetAndLetsTapsThrough) {
    Start();
    SkipGuide();
    UIComponentSystem::ShowWindow<UIBeginGuideMask>();
    auto mask = UIComponentSystem::GetWindow<UIBeginGuideMask>();
    Host::Node settings = Host::Need(Shown("ES_SettingBtn/E_SettingButton"));
    // The mask lies over the button, so no touch can reach it and PointOf throws. The same call
    // gives a point once the hole is set.
    EXPECT_THROW(Host::Input::PointOf(settings), Host::Failure);
    SetActive(mask->esClickOrderUnmask, true);
    ESUnmaskSystem::SetTarget(mask->esClickOrderUnmask, settings, true);
    UIBeginGuideMaskSystem::SetUnmaskTarget(*mask, mask->esClickOrderUnmask, 0);
    Host::Vec2 point = Host::Input::PointOf(settings);
    // Goes through the touch input, since a direct Click would work without a hole too.
    Host::Input::Press(0, point);
    Host::Input::Lift(0, point);
    EXPECT_TRUE(IsOpen("UISetting"));
}

TEST_F(GuideWindows, AnArrowPointsFromOnePlaceToAnother) {
    Start();
    auto arrow = Get<GuideComponent>().AddComponent<BeginnerGuideArrowLineView>();
    beginnerGuideArrowLineViewSystem::Load(*arrow);
    // Node and size are kept from right after Load, because the last checks come when the arrow is
    // already disposed.
    Host::Node node = arrow->arrowSceneNode;
    Host::Vec2 size = arrow->spriteRenderer->size;
    beginnerGuideArrowLineViewSystem::SetTarget(*arrow, {1, 1, 0}, {4, 5, 0});
    Advance(40);
    // From (1, 1) to (4, 5) is 3 across and 4 up, so 5 long. The sprite gets twice that, 10, and
    // stands in the middle, at (1 + 4) / 2 = 2.5. It leans from upright to the right by atan(3 /
    // 4) = 36.87 degrees, clockwise and therefore negative.
    EXPECT_FLOAT_EQ(arrow->spriteRenderer->size.y, 10);
    EXPECT_FLOAT_EQ(node.WorldPosition().x, 2.5f);
    EXPECT_NEAR(node.WorldAngle(), -36.87f, 0.01f);  // of what points upwards
    beginnerGuideArrowLineViewSystem::SetTarget(*arrow, {0, 0, 0}, {501, 0, 0});
    Advance(40);
    // For a distance of 501 the arrow gets no length at all instead of 1,002.
    EXPECT_EQ(arrow->spriteRenderer->size.y, 0);
    arrow->Dispose();
    // The node outlives its arrow: it is hidden and has the size back that it had after loading.
    EXPECT_FALSE(node.IsActive());
    EXPECT_EQ(node.Get<Host::SpriteRenderer>()->size, size);
}

}  // namespace Corvane
