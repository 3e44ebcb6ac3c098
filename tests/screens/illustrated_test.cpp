/*
 * Tests the collection of the current world in its view, its feature gate and its window. The
 * fixture registers windows, events and types, puts an album on the current world, and then puts a
 * view on the album and loads it into a small node tree. The tests act on the album, its pages or
 * the view, let time pass with Advance where something needs it, and read the outcome from the
 * view's children, the feature's state or the page's button.
 */
#include "shell/settings.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "screens/collection/illustrated_view.h"
#include "screens/types.h"
#include "ui/popups/currency_bar.h"
#include "ui/ui_game.h"
#include "view/audio/audio_player.h"
#include "view/skeleton/skel_view_component.h"
#include "view/types.h"

namespace Corvane {
namespace {

void ListCollectionEvents(EventTable& events) {
    events.On<IllustratedGetGemRewardEvent, IllustratedGetGemRewardEventUIIllustratedFlyCurrency>();
    events.On<IllustratedGetRewardEvent, IllustratedGetRewardEventUIIllustratedRefresh,
              IllustratedGetRewardEventViewRefresh>();
    events.On<IllustratedUnlockEvent, IllustratedUnlockEventViewRefresh>();
}

void ListCollectionTypes(Types& types) {
    RegisterScreenTypes(types);
    types.Add<SettingComponent>(9007);
    types.Add<AudioPlayerViewComponent>();
    types.Add<SkelViewComponent>();
}

void ListCollectionWindows(WindowTable& windows) {
    ListUiWindows(windows);
    ListScreenWindows(windows);
}

// The present world has the collection, which the game itself gives to none.
struct IllustratedScreensTest : UiTest {
    IllustratedScreensTest() : UiTest(ListCollectionWindows, ListCollectionEvents, ListCollectionTypes) {
        RegisterViewScripts();
        auto eye = Host::Node::Make("Eye").Add<Host::Camera>();
        // Set before OnActivated, so the camera is already the main one when it is activated.
        eye->isMain = true;
        eye->OnActivated();
        game.Scene()->AddComponent<SettingComponent>()->soundOn = false;
        game.Scene()->AddComponent<AudioPlayerViewComponent>();
        game.Scene()->AddComponent<WorldComponent>();
        UIComponentSystem::ShowWindow<UICurrencyBar>();
        // Hangs on the current world, so WorldComponent has to be on the scene before this.
        album = WorldHelper::GetCurrent(*game.Scene())->AddComponent<IllustratedComponent>();
        Host::Node world = Host::Node::Make("World"), place = Host::Node::Make("图鉴", world);
        Host::Node::Make("图鉴环境", place);
        Host::Node::Make("路人", place);
        view = album->AddComponent<IllustratedComponentView>();
        IllustratedComponentViewSystem::Load(*view, world);
    }
    // Counts the view's children, so a person who is removed drops out of the number.
    std::size_t People() const { return view->Children<IllustratedPeopleView>().size(); }

    Ref<IllustratedComponent> album;
    Ref<IllustratedComponentView> view;
};

TEST_F(IllustratedScreensTest, PeopleComeOneAfterAnotherWhileItIsShown) {
    Advance(2000);
    EXPECT_EQ(People(), 0u);
    IllustratedComponentViewSystem::Show(*view);
    // Time before Show brings nobody, so these 2.5 seconds alone account for the three. Later on
    // just an upper bound of ten is checked.
    Advance(2500);
    EXPECT_EQ(People(), 3u);
    Advance(20'000);
    EXPECT_LE(People(), 10u);
    IllustratedComponentViewSystem::Hide(*view);
    Advance(100);
    EXPECT_EQ(People(), 0u);
}

TEST_F(IllustratedScreensTest, OpensWithAProducer) {
    Producer& producer = *ProducerHelper::GetFirst(*game.Scene());
    auto gate = album->GetComponent<WrapFeatureComponent>();
    // The limit is inclusive: one below ActiveValue leaves the feature closed, ActiveValue itself
    // opens it. Both numbers come from the gate's own row, so a change of the config doesn't break
    // the test.
    FeatureContext::IllustratedFeatureActivate(producer, gate->DocData().ActiveId, gate->DocData().ActiveValue - 1);
    EXPECT_FALSE(FeatureSystem::IsActivate(*album));
    FeatureContext::IllustratedFeatureActivate(producer, gate->DocData().ActiveId, gate->DocData().ActiveValue);
    EXPECT_TRUE(FeatureSystem::IsActivate(*album));
}

TEST_F(IllustratedScreensTest, AnOpenPageIsClaimedOnTheSpot) {
    auto page = album->list.All().front();
    // Looks the button up at each call, so it can be written before the window is opened.
    auto button = [&] { return page->GetComponent<IllustratedView>()->esIllustratedInfo->esGetBtn->uiTransform; };
    IllustratedComponentViewSystem::Show(*view);
    UIComponentSystem::ShowWindow<UIIllustrated>();
    EXPECT_FALSE(button().IsActive());
    IllustratedSystem::Unlock(*page);
    EXPECT_TRUE(button().IsActive());
    // No time passes between the click and the checks: the claim has to be complete when Click
    // returns.
    button().GetInChildren<Host::Button>()->Click();
    EXPECT_TRUE(page->hasGetReward);
    EXPECT_FALSE(button().IsActive());
}

}  // namespace
}  // namespace Corvane
