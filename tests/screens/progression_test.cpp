/*
 * Tests the achievement page, the evaluation page and the queue of windows that open by
 * themselves. The fixture gives worlds an AchievementComponent through the shared list WorldParts,
 * then adds the components that the pages read. Tests change the model and open or refresh a
 * window to see it, because no event handlers are registered here. The list is put back when a
 * test ends.
 */
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "model/world/world_parts.h"
#include "screens/announcements.h"
#include "screens/progression/achievement_page.h"
#include "screens/progression/dev_evaluation_page.h"
#include "screens/settings/rate.h"
#include "screens/types.h"
#include "shell/settings.h"
#include "ui/popups/currency_bar.h"
#include "ui/ui_game.h"
#include "view/audio/audio_player.h"
#include "view/types.h"

namespace Corvane {
namespace {

void ListProgressTypes(Types& types) {
    RegisterScreenTypes(types);
    types.Add<SettingComponent>(9007);
    types.Add<AudioPlayerViewComponent>();
}

void ListProgressWindows(WindowTable& windows) {
    ListUiWindows(windows);
    ListScreenWindows(windows);
}

struct ProgressionScreensTest : UiTest {
    // The nullptr means no event table, so a window that is already open has to be told by Refresh
    // when the model changes under it.
    ProgressionScreensTest() : UiTest(ListProgressWindows, nullptr, ListProgressTypes) {
        RegisterViewScripts();
        // WorldParts is shared between tests, so a copy is kept for the destructor to restore. The
        // new part is added before WorldComponent, so that the worlds are made with it.
        before = WorldParts();
        WorldParts().push_back(PartOfWorld<AchievementComponent>);
        game.Scene()->AddComponent<SettingComponent>()->soundOn = false;
        game.Scene()->AddComponent<AudioPlayerViewComponent>();
        game.Scene()->AddComponent<WorldComponent>();
        game.Scene()->AddComponent<DevEvaluationComponent>();
        UIComponentSystem::ShowWindow<UICurrencyBar>();
    }
    ~ProgressionScreensTest() { WorldParts() = before; }

    template <class Window>
    Ref<Window> Open() {
        UIComponentSystem::ShowWindow<Window>();
        return UIComponentSystem::GetWindow<Window>();
    }
    static bool IsShown(Widget& widget) { return widget.uiTransform.IsActive(); }

    std::vector<WorldPart> before;
};

TEST_F(ProgressionScreensTest, AClaimedGoalGivesWayToTheNext) {
    auto goals = WorldHelper::GetCurrent(*game.Scene())->GetComponent<AchievementComponent>();
    auto window = Open<UIAchievement>();
    EXPECT_EQ(window->items.Count(), 3);
    auto workshops = window->items.Find(1);
    EXPECT_TRUE(IsShown(*workshops->esGrayGetBtn));

    // Two producers reach the first goal but not the one after it. That is why the claim button is
    // hidden again once the row has moved on.
    AchievementComponentSystem::AddAchievement(*goals, AchievementItemType::UnlockProducer, 2);
    window->Refresh();
    auto first = workshops->data->configId;
    int gems = NumericHelper::GetGem();
    workshops->esGetBtn->button->Click();
    EXPECT_GT(NumericHelper::GetGem(), gems);
    // The row widget stays the same and takes the next goal as its data, so it needn't be looked
    // up again.
    EXPECT_NE(workshops->data->configId, first);
    EXPECT_FALSE(IsShown(*workshops->esGetBtn));
}

TEST_F(ProgressionScreensTest, WindowsOfAWorldNameItOnceThereAreMore) {
    auto& worlds = *game.Scene()->GetComponent<WorldComponent>();
    // Opens the window anew for each reading and closes it again, as the sign is read on a fresh
    // opening. An empty string means that the sign is hidden.
    auto named = [&] {
        Host::Node sign = Open<UIAchievement>()->uiTransform.FindDeep("World/Sign");
        std::string name = sign.IsActive() ? sign.Find("Name").Get<Host::Label>()->Text() : "";
        UIComponentSystem::HideWindow<UIAchievement>();
        return name;
    };
    WorldComponentSystem::UnlockFirstChild(worlds);
    EXPECT_EQ(named(), "");
    // Large enough that the price of the second world doesn't matter, and still within the range
    // of a double.
    NumericHelper::AddCurrency({CurrencyType::Money, 1e300, 0});
    WorldComponentSystem::UnlockChild(worlds, 2);
    EXPECT_EQ(named(), "Greenhollow");
    WorldComponentSystem::SetNextAsCurrent(worlds);
    EXPECT_EQ(named(), "Copper Bay");
}

TEST_F(ProgressionScreensTest, TheEvaluationOffersWhatCanBeDone) {
    auto& rating = *game.Scene()->GetComponent<DevEvaluationComponent>();
    DevEvaluationComponentSystem::StartAction(rating);
    auto window = Open<UIDevEvaluation>();
    EXPECT_TRUE(IsShown(*window->finish.esAdBtn));
    EXPECT_FALSE(IsShown(*window->longer.esAdBtn) || IsShown(*window->esGetBtn));

    rating.actionTimer->restTime = 1000;
    // With no film to be had, both offers change from the ad button to the plain one at the next
    // Refresh.
    Seams().isRewardAdEnable = [] { return false; };
    window->Refresh();
    EXPECT_TRUE(IsShown(*window->finish.esGetBtn) && IsShown(*window->longer.esGetBtn));
    // Longer is used before finish, since finishing brings up the button for the reward and leaves
    // nothing to lengthen.
    window->longer.esGetBtn->button->Click();
    EXPECT_FALSE(IsShown(*window->longer.esGetBtn));
    window->finish.esGetBtn->button->Click();
    EXPECT_TRUE(IsShown(*window->esGetBtn));
    // Finishing doesn't hand out the reward by itself. Its window comes with the click below,
    // which also starts the wait for the next evaluation.
    EXPECT_FALSE(UIComponentSystem::GetWindow<UIGetRewardDevEvaluation>());

    window->esGetBtn->button->Click();
    EXPECT_EQ(UIComponentSystem::GetWindow<UIGetRewardDevEvaluation>()->rewardItems.Count(), 1);
    EXPECT_TRUE(DevEvaluationComponentSystem::HasTimer(rating));
}

TEST_F(ProgressionScreensTest, WindowsThatOpenByThemselvesWaitForTheirTurn) {
    constexpr auto isOpen = [](auto window) { return UIComponentSystem::IsWindowInVisible(window); };
    EntityScene& scene = *game.Scene();
    scene.AddComponent<AnnouncementsComponent>();
    // Any open window holds the queue back, so neither announcement may appear over this one.
    Open<UIAchievement>();
    Announce(scene, "UIRate");
    // The same window announced twice has one place in the queue: after UIRate is closed the
    // evaluation comes, not UIRate again.
    Announce(scene, "UIRate");
    Announce(scene, "UIDevEvaluation");
    Advance(40);
    EXPECT_FALSE(isOpen("UIRate") || isOpen("UIDevEvaluation"));

    UIComponentSystem::HideWindow<UIAchievement>();
    Advance(40);
    EXPECT_TRUE(isOpen("UIRate"));
    EXPECT_FALSE(isOpen("UIDevEvaluation"));
    UIComponentSystem::HideWindow<UIRate>();
    Advance(40);
    EXPECT_TRUE(isOpen("UIDevEvaluation"));
    EXPECT_FALSE(isOpen("UIRate"));

    // The third argument names the page that the window belongs to. As that page is open, UIRate
    // appears at once, with no Advance and no wait for it to close.
    Announce(scene, "UIRate", "UIDevEvaluation");
    EXPECT_TRUE(isOpen("UIRate")) << "on the page that it belongs to";
}

}  // namespace
}  // namespace Corvane
