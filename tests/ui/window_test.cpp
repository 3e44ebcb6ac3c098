/*
 * Drives the window system with a scripted window that writes its callbacks into a log, so a test
 * can check which callbacks ran and in what order. The show callback waits 0.1 s of game time
 * before it is done, so the tests advance the game by 150 ms to get past it. Events for showing
 * and hiding are collected apart from the log and read with TakeHeard. The log and the failure
 * flags are globals: the fixture empties the log for each test, but a test that sets a flag has to
 * put it back itself.
 */
#include "ui/framework/window.h"

#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "host/clips/clip_player.h"
#include "host/input/input.h"
#include "model/events/app_events.h"
#include "shell/catalog.h"
#include "ui_game.h"

namespace Corvane {
namespace {

std::vector<std::string> calls;

// Each flag makes one callback throw after it has logged its name, so the log still shows how far
// the window system got.
bool fails = false, showFails = false, hideFails = false;

// The name of the struct matters: the tests also look the window up by the string "UIGetReward".
struct UIGetReward : Widget {  // on the template of the real one
    void RegisterUIEvent() override {
        calls.push_back("register");
        if (fails) throw Host::Failure("broken");
    }
    Host::Task<> ShowWindowAsync(Ref<Entity> shown) override {
        // The cast gives null for an entity of another type, and also for no entity, so both are
        // logged as plain "show".
        calls.push_back(shown.As<PlayerInfoComponent>() ? "show wallet" : "show");
        if (showFails) throw Host::Failure("broken");
        co_await WaitGameTime(0.1f);
        // The coroutine resumes even if the window was disposed during the wait, so it has to ask
        // before it goes on as if it were still there.
        calls.push_back(IsDisposed() ? "gone" : "shown");
    }
    void HideWindow() override {
        calls.push_back("hide");
        if (hideFails) throw Host::Failure("broken");
    }
    void Refresh() override { calls.push_back("refresh"); }
};

void ListWindows(WindowTable& windows) {
    windows.Add<UIGetReward>(UIWindowType::PopUp);
}
void ListEvents(EventTable& events) {
    HearAll<ShowWindowEvent, HideWindowEvent>(events);
    // Ties the pause event to Refresh of this window, which gives the tests an event that reaches
    // it from outside.
    events.On<AppPauseEvent, refreshes<UIGetReward>>();
}

struct WindowTest : UiTest {
    WindowTest() : UiTest(ListWindows, ListEvents) { calls.clear(); }
    // Empties the log as it hands it over, so each expectation covers only the calls since the one
    // before.
    static std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }
};

using Names = std::vector<std::string>;

TEST_F(WindowTest, IsMadeOnceAndThenShownAndHidden) {
    using namespace UIComponentSystem;
    EXPECT_FALSE(GetWindow<UIGetReward>());
    Ref<UIWindow> window = ShowWindow<UIGetReward>(game.Scene()->GetComponent<PlayerInfoComponent>());
    EXPECT_EQ(window->UISceneNode.Parent(), Global::Instance->uiPopupRoot);
    EXPECT_EQ(TakeCalls(), (Names{"register", "show wallet"}));
    // A window counts as visible only when its show callback has finished, and no game time has
    // passed yet.
    EXPECT_FALSE(IsWindowInVisible("UIGetReward")) << "it still waits";
    // Ignored while the window is still being shown: no "hide" turns up in the log taken further
    // down.
    HideWindow<UIGetReward>();
    EXPECT_TRUE(window->UISceneNode.IsActive()) << "only a visible window can be hidden";

    game.Advance(150);
    EXPECT_TRUE(IsWindowInVisible("UIGetReward"));
    // Showing a visible window returns the same one and starts nothing: the log gains only the
    // "shown" of the first call, and there is one event in all.
    EXPECT_EQ(ShowWindow<UIGetReward>(), window);
    EXPECT_EQ(TakeCalls(), Names{"shown"});
    EXPECT_EQ(TakeHeard(), Names{"ShowWindowEvent"});

    HideWindow<UIGetReward>();
    // The second call finds a hidden window and does nothing, hence one "hide" and one event for
    // two calls.
    HideWindow<UIGetReward>();
    EXPECT_FALSE(window->UISceneNode.IsActive());
    EXPECT_EQ(TakeCalls(), Names{"hide"});
    EXPECT_EQ(TakeHeard(), Names{"HideWindowEvent"});
    Publish(*game.Scene(), AppPauseEvent{});
    EXPECT_EQ(TakeCalls(), Names{"refresh"}) << "hidden windows too";

    // Made after the window and under the same root, so it lies above it until the window is moved
    // to a higher index.
    Host::Node later = Host::Node::Make("Later", Global::Instance->uiPopupRoot);
    EXPECT_EQ(ShowWindow<UIGetReward>(game.Scene()), window);
    EXPECT_GT(window->UISceneNode.SiblingIndex(), later.SiblingIndex()) << "it must not open behind others";
    EXPECT_EQ(TakeCalls(), Names{"show"}) << "a context of another type is none";
}

TEST_F(WindowTest, UnknownOnesAreNone) {
    EXPECT_FALSE(UIComponentSystem::ShowWindow("UINowhere"));
    UIComponentSystem::HideWindow("UINowhere");
    UIComponentSystem::CloseWindow("UINowhere");
    // An unknown name gives null or does nothing, and no event goes out for a window that does not
    // exist.
    EXPECT_TRUE(TakeHeard().empty());
    WindowTable twice;
    ListWindows(twice);
    // Adding the same type a second time throws instead of replacing the first entry.
    EXPECT_THROW(ListWindows(twice), Host::KeyTaken);
}

TEST_F(WindowTest, ClosesAfterItsAnimation) {
    Ref<UIWindow> window = UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    UIWindowSystem::AnimClose(window).Forget();
    EXPECT_EQ(window->UISceneNode.FindDeep("Panel").Get<Host::Animator>()->Current(), "Close");
    // The pause lasts longer than the whole animation, so the window would be gone by now if
    // closing did not run on game time.
    TimeScaleComponentSystem::Pause(*TimeScaleComponent::Instance);
    game.Advance(1000);
    EXPECT_TRUE(window->UISceneNode.IsActive()) << "a pause holds it";
    TimeScaleComponentSystem::Restart(*TimeScaleComponent::Instance);
    // Closing ends between 450 and 550 ms of unpaused time: the window is still active after the
    // first step and hidden after the second.
    game.Advance(450);
    EXPECT_TRUE(window->UISceneNode.IsActive());
    game.Advance(100);
    EXPECT_FALSE(window->UISceneNode.IsActive());
}

TEST_F(WindowTest, OpensAgainWhileItCloses) {
    Ref<UIWindow> window = UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    // The second tap comes 200 ms after the first, while the first close is still running, so two
    // closes may be pending when the window is shown again.
    for (int taps = 0; taps < 2; ++taps) {
        UIWindowSystem::AnimClose(window).Forget();
        game.Advance(200);
    }
    TakeCalls();
    TakeHeard();
    UIComponentSystem::ShowWindow<UIGetReward>();
    // Showing first finishes the close with the hide callback, but without a HideWindowEvent.
    EXPECT_EQ(TakeCalls(), (Names{"hide", "show"}));
    EXPECT_EQ(TakeHeard(), Names{"ShowWindowEvent"}) << "nothing else may take its turn in between";
    // Long enough for both closes to have run out; neither may hide the window that was opened
    // since.
    game.Advance(1000);
    EXPECT_TRUE(UIComponentSystem::IsWindowInVisible("UIGetReward")) << "what was to close is closed";
}

TEST_F(WindowTest, CatchesNoTouchesWhileItCloses) {
    Host::Vec2 middle = Host::Screen::Size() * 0.5f;
    Ref<UIWindow> window = UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    EXPECT_TRUE(Host::Input::ElementAt(middle));
    UIWindowSystem::AnimClose(window).Forget();
    // Checked without advancing the game: touches pass through from the moment the close begins,
    // and showing the window makes it catch them again just as promptly.
    EXPECT_FALSE(Host::Input::ElementAt(middle));
    UIComponentSystem::ShowWindow<UIGetReward>();
    EXPECT_TRUE(Host::Input::ElementAt(middle));
}

TEST_F(WindowTest, OneThatFailsIsTriedAgain) {
    fails = true;
    // Registration runs inside ShowWindow, so its failure reaches the caller. Neither the entry
    // nor the node may stay behind, or the next call would find a half-made window.
    EXPECT_THROW(UIComponentSystem::ShowWindow<UIGetReward>(), Host::Failure);
    EXPECT_FALSE(UIComponentSystem::GetWindow("UIGetReward"));
    EXPECT_EQ(Global::Instance->uiPopupRoot.ChildCount(), 0);
    fails = false;
    EXPECT_TRUE(UIComponentSystem::ShowWindow<UIGetReward>());
}

TEST_F(WindowTest, OneThatFailsWhileItIsShownIsTakenAway) {
    showFails = true;
    // Unlike a failed registration, this does not throw: the caller gets the window, and the
    // failure goes to the errors that the game collects.
    Ref<UIWindow> window = UIComponentSystem::ShowWindow<UIGetReward>();
    showFails = false;
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    // The hide event follows the show event, so a listener that counts open windows comes out
    // even.
    EXPECT_EQ(TakeHeard(), (Names{"ShowWindowEvent", "HideWindowEvent"}));
    EXPECT_FALSE(window->UISceneNode.IsActive());
    UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    EXPECT_TRUE(UIComponentSystem::IsWindowInVisible("UIGetReward"));
}

TEST_F(WindowTest, OneThatFailsWhileItIsHiddenIsGoneAllTheSame) {
    UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    TakeHeard();
    hideFails = true;
    UIComponentSystem::HideWindow<UIGetReward>();
    hideFails = false;
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(TakeHeard(), Names{"HideWindowEvent"}) << "or the world could not be moved any more";
    EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UIGetReward"));
}

TEST_F(WindowTest, GoneWhileItWaits) {
    // Disposed before the 0.1 s are over, so the rest of the show callback runs on a window that
    // is gone.
    UIComponentSystem::ShowWindow<UIGetReward>()->Dispose();
    game.Advance(150);
    EXPECT_EQ(TakeCalls(), (Names{"register", "show", "gone"}));
}

TEST_F(WindowTest, TheCatalogueLoadsItWhileTheGameGoesOn) {
    game.Scene()->AddComponent<CatalogComponent>();
    auto opening = UIComponentSystem::ShowWindowFromCatalog("UIGetReward");
    // The window can be found at once, but its callbacks do not run until it is loaded.
    Ref<UIWindow> window = UIComponentSystem::GetWindow("UIGetReward");
    EXPECT_TRUE(window->IsLoading);
    // A second request during loading joins the first, which is why the log later holds a single
    // "register" and "show".
    EXPECT_EQ(UIComponentSystem::ShowWindow<UIGetReward>(), window);
    EXPECT_TRUE(TakeCalls().empty());
    Advance(40);
    EXPECT_EQ(TakeCalls(), (Names{"register", "show"}));
    Host::Node node = window->UISceneNode;
    Advance(150);
    UIComponentSystem::CloseWindow("UIGetReward");
    EXPECT_FALSE(node);
}

TEST_F(WindowTest, ClosingFreesIt) {
    Ref<UIWindow> window = UIComponentSystem::ShowWindow<UIGetReward>();
    game.Advance(150);
    Host::Node node = window->UISceneNode;
    UIComponentSystem::CloseWindow("UIGetReward");
    // A node handle turns false when its node is destroyed; closing frees node and window, whereas
    // hiding keeps both for the next time.
    EXPECT_FALSE(node);
    EXPECT_TRUE(window->IsDisposed());
    EXPECT_NE(UIComponentSystem::ShowWindow<UIGetReward>(), window);
}

}  // namespace
}  // namespace Corvane
