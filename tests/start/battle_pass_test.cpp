/*
 * Plays the season pass in the running game: tasks give experience, experience reaches levels, and
 * levels give free and premium rewards. The tests tap buttons by their path and advance the time
 * so that windows can open and close, then read the labels back. Where taps would take too long
 * they call the season's systems directly. The last tests end and restart the game with a changed
 * clock, to see what the season keeps.
 */
#include "features/battle_pass/battle_pass.h"

#include "config/rows/season.h"
#include "features/battle_pass/battle_pass_task.h"
#include "host/input/input.h"
#include "model/economy/numeric_helper.h"
#include "model/events/store_events.h"
#include "screens/battle_pass/battle_pass.h"
#include "start/game_test.h"

namespace Corvane {

// In the whole game, by taps.
struct BattlePassWindowTest : GameTest {
    // Looked up on each call, because a restart builds new components and an old reference would
    // dangle.
    BattlePassComponent& Season() { return Get<BattlePassComponent>(); }
    // The bar is hidden until the season is activated, so the order is start, activate, tap. The
    // 400 ms let the window finish opening.
    void OpenWindow() {
        Start();
        EXPECT_FALSE(Shown("ES_BattlePassBar"));
        BattlePassComponentSystem::Activate(Season(), 100, 100);
        Click("ES_BattlePassBar/E_Button");
        Advance(400);
    }
    // Publishes the event of a successful purchase, so no real store takes part.
    void Pay(const std::string& product) { Publish(Scene(), IAPPurchaseSuccessEvent{product}); }
    // Need fails the test when the label isn't shown, so a hidden text is never compared.
    static std::string Text(const std::string& node) { return Host::Need(Shown(node)).Get<Host::Label>()->Text(); }
};

TEST_F(BattlePassWindowTest, TasksReachLevelsAndTheirRewards) {
    OpenWindow();
    EXPECT_TRUE(Shown("ES_CloseTaskBtn"));  // open by itself, for today's visit pays
    Click("EG_Daily/season_task/ES_GetBtn/E_GetButton");
    EXPECT_EQ(Text("Bar/E_Exp"), "50/109");
    EXPECT_FALSE(Shown("Sheet/E_Reddot"));
    Click("ES_CloseTaskBtn/E_GetButton");
    // The second tap falls into the closing movement and must not start it again or turn it round.
    Click("ES_CloseTaskBtn/E_GetButton");  // already on its way
    Advance(400);
    EXPECT_TRUE(Shown("ES_OpenTaskBtn"));

    // 50 from the task and 59 more make 109, exactly the end of the first level.
    BattlePassComponentSystem::AddExp(Season(), 59);
    EXPECT_TRUE(Shown("ES_LevelText"));
    Click("battle_pass_upgrade/Panel/ES_GetBtn/E_GetButton");
    Click("Content/season_level/EG_Free/ES_FreeBtn/E_GetButton");
    EXPECT_EQ(NumericHelper::GetGem(), 10);
    EXPECT_TRUE(Shown("get_reward_battle_pass"));

    // Brings the total from 109 to 333 in one go.
    BattlePassComponentSystem::AddExp(Season(), 333 - 109);
    EXPECT_EQ(Text("ES_LevelText/E_Text"), "Level 3!");  // one popup for both levels
}

TEST_F(BattlePassWindowTest, TheBarIsAsFullAsItsNumbersSay) {
    OpenWindow();
    // Within the first level, just into the next, far up the track, and at its end.
    for (float more : {50.f, 60.f, 2350.f, 100'000.f}) {
        BattlePassComponentSystem::AddExp(Season(), more);
        // Gives the bar time to finish filling before it is measured.
        Advance(1500);
        std::string numbers = Text("Bar/E_Exp");
        // stof stops at the slash, so "50/109" gives 50, and the rest after it gives 109. The bar
        // has to stand at 50 / 109, about 0.459.
        float part = std::stof(numbers) / std::stof(numbers.substr(numbers.find('/') + 1));
        auto bar = UIComponentSystem::GetWindow<UIBattlePass>()->esProgressBarMul->E_Progress2Image.Part();
        EXPECT_NEAR(bar->fillAmount, part, 0.001f) << numbers;
    }
}

TEST_F(BattlePassWindowTest, TasksThatAreDoneAreInSight) {
    OpenWindow();
    SkipGuide();
    auto& tasks = *Season().GetComponent<BattlePassTaskComponent>();
    // Popups that a claim brought up would cover the next button, so they are closed first.
    // PointOf throws when there is no point to tap, which makes it the check that the button is in
    // sight.
    auto take = [&](const std::string& button) {
        Advance(400);
        if (Shown("battle_pass_upgrade")) Click("battle_pass_upgrade/Panel/ES_GetBtn/E_GetButton");
        if (Shown("get_reward_battle_pass")) Click("get_reward_battle_pass/Panel/ES_GetBtn/E_GetButton");
        Advance(400);
        Host::Node node = Shown(button);
        // An ASSERT leaves only this lambda, not the test. The loop in takeAll therefore asks
        // HasFatalFailure, or it would go on for ever with a task that can't be claimed.
        ASSERT_TRUE(node) << button;
        ASSERT_NO_THROW(Host::Input::PointOf(node));
        node.Get<Host::Button>()->Click();
    };
    auto takeAll = [&](const std::string& group, const auto& shown) {
        // The list comes in by reference and is asked again after each claim, so tasks that become
        // claimable on the way are taken too.
        auto isDone = [](const auto& task) { return BattlePassTaskSystem::CanClaimReward(*task); };
        while (std::ranges::any_of(shown, isDone) && !HasFatalFailure()) {
            take(group + "/season_task/ES_GetBtn/E_GetButton");
        }
    };
    takeAll("EG_Daily", tasks.dailyChildToUpgradeList);
    take("ES_CloseTaskBtn/E_GetButton");
    // Moves the last growth task forward while the sheet is closed, so its list has to show it
    // once it opens.
    BattlePassTaskSystem::AddCount(*tasks.growthChildToUpgradeList.back(), 1);
    take("ES_OpenTaskBtn/E_GetButton");
    takeAll("EG_Growth", tasks.growthChildToUpgradeList);

    BattlePassTaskComponentSystem::CompleteDailyTask(tasks);
    BattlePassTaskComponentSystem::CompleteGrowthTask(tasks);
    takeAll("EG_Daily", tasks.dailyChildToUpgradeList);
    takeAll("EG_Growth", tasks.growthChildToUpgradeList);
    // With everything claimed the red dot must be off.
    EXPECT_FALSE(BattlePassTaskComponentSystem::HasRedDot(tasks));
}

TEST_F(BattlePassWindowTest, TheTrackOpensAtItsFirstLevelAndOnlyThePlayerMovesIt) {
    OpenWindow();
    BattlePassComponentSystem::PurchaseLevelUp(Season(), 20);
    Advance(400);
    if (Shown("battle_pass_upgrade")) Click("battle_pass_upgrade/Panel/ES_GetBtn/E_GetButton");
    for (auto& level : Season().childDict.All()) {
        // Levels 2 to 14 are claimed, which leaves open rewards both at the top of the track and
        // far down. A track that jumped to the next open reward would be noticed.
        if (level->DocData().Level > 1 && level->DocData().Level < 15) BattlePassSystem::ClaimFreeReward(*level);
    }
    auto track = Host::Need(Shown("battle_pass/EG_ScrollView")).Get<Host::ScrollView>();
    auto expectAtStartAfter = [&](const std::string& button) {
        Click(button);
        Advance(800);
        // A position of 1 is the start of the track. The 800 ms leave time for any scrolling that
        // a tap might set off.
        EXPECT_FLOAT_EQ(track->NormalizedPosition().y, 1) << button;
    };
    expectAtStartAfter("EG_Daily/season_task/ES_GetBtn/E_GetButton");
    expectAtStartAfter("ES_CloseTaskBtn/E_GetButton");
    expectAtStartAfter("Content/season_level/EG_Free/ES_FreeBtn/E_GetButton");
    // The player's own scrolling is allowed, but it isn't kept: the track is at its start again
    // when the window is reopened.
    track->SetNormalizedPosition({0, 0.5f});
    Click("battle_pass/Header/ES_CloseBtn/E_CloseButton");
    expectAtStartAfter("ES_BattlePassBar/E_Button");
}

TEST_F(BattlePassWindowTest, ThePassAndLevelsAreBought) {
    OpenWindow();
    Click("Offers/ES_LevelBtn/E_GetButton");
    EXPECT_TRUE(Shown("ES_LevelPurchaseItem_1/E_Lock"));  // these rewards need the pass too
    Click("battle_pass_level_purchase/Panel/ES_CloseBtn/E_CloseButton");
    const std::string premium = "Content/season_level/EG_Premium/ES_PremiumBtn/E_GetButton";
    // Without the pass, a tap on a premium reward leads to the offer and not to the reward.
    Click(premium);
    EXPECT_TRUE(Shown("battle_pass_purchase"));
    Click("battle_pass_purchase/Panel/ES_CloseBtn/E_CloseButton");
    Pay("corvane.season");
    EXPECT_FALSE(Shown("Offers/ES_PremiumBtn"));
    Click(premium);  // not reached yet
    EXPECT_EQ(NumericHelper::GetGem(), 0);

    Click("Offers/ES_LevelBtn/E_GetButton");
    EXPECT_FALSE(Shown("ES_LevelPurchaseItem_1/E_Lock"));
    // Six levels below the greatest. Buying reached - 5 levels and then a pack of 5 must end
    // exactly there.
    int reached = BattlePassComponentSystem::GetMaxLevel(Season()) - 6;
    BattlePassComponentSystem::PurchaseLevelUp(Season(), reached - 5);
    Pay("corvane.season.5");
    EXPECT_EQ(BattlePassComponentSystem::GetLevel(Season()), reached);
    EXPECT_EQ(Text("ES_BattlePassBar/E_Icon/E_Level"), "Lv. " + std::to_string(reached));
    EXPECT_FALSE(Shown("ES_LevelPurchaseItem_2"));  // no room for 15 more
    // This pack leads to one below the greatest level, and the window closes by itself.
    Pay("corvane.season.5");
    Advance(20);
    EXPECT_FALSE(Shown("battle_pass_level_purchase"));  // nothing left
    Click("battle_pass_upgrade/Panel/ES_GetBtn/E_GetButton");
    Click(premium);
    EXPECT_EQ(NumericHelper::GetGem(), 15);
}

TEST_F(BattlePassWindowTest, TheSeasonGoesOnAfterARestart) {
    OpenWindow();
    // Two hours are left in milliseconds, and one passes while the game is closed. The lower bound
    // leaves 100 seconds for the time the start takes.
    Season().restTime = 7'200'000;
    End();
    clock.milliseconds += 3'600'000;
    Start();
    EXPECT_LT(Season().restTime, 3'600'001);
    EXPECT_GT(Season().restTime, 3'500'000);
    EXPECT_TRUE(Shown("ES_BattlePassBar"));
}

TEST_F(BattlePassWindowTest, ADateFarAheadEndsTheSeasonOnlyUntilItIsPutRight) {
    // The LL keeps the product out of int, which it would overflow.
    constexpr std::int64_t year = 365 * 86'400'000LL;
    OpenWindow();
    // Reaches a reward, which keeps the bar on screen although the season is over.
    BattlePassComponentSystem::AddExp(Season(), 109);
    // 25 hours, 1 minute and 30 seconds, shown below as 1d 1h 1m.
    Season().restTime = 90'090'000;
    End();
    clock.milliseconds += year;
    Start();
    Click("ES_BattlePassBar/E_Button");
    Advance(400);
    EXPECT_EQ(Text("Date/E_Date"), "The season is over");

    clock.milliseconds -= year;  // without ending the game
    Advance(1000);
    EXPECT_EQ(Text("Date/E_Date"), "1d 1h 1m left");
    EXPECT_TRUE(Shown("ES_OpenTaskBtn"));
    // With the last open reward gone, only the season itself can keep the bar. So it has to vanish
    // a year ahead and return when the clock goes back.
    BattlePassSystem::ClaimFreeReward(*Season().childDict.All().front());

    for (std::int64_t step : {year, -year}) {
        End();
        clock.milliseconds += step;
        Start();
        EXPECT_EQ(!!Shown("ES_BattlePassBar"), step < 0);
    }
    // The jumps must not use up the season. Five seconds are allowed for the time the test itself
    // has played.
    EXPECT_NEAR(Season().restTime, 90'090'000, 5000);
}

TEST_F(BattlePassWindowTest, ReachedRewardsOutliveTheSeason) {
    OpenWindow();
    BattlePassComponentSystem::AddExp(Season(), 109);
    Pay("corvane.season");
    End();
    clock.milliseconds += 400LL * 86'400'000;
    Start();
    // The season has ended, and the bar is there only because rewards are still open. The task
    // button stays away, since tasks belong to a running season.
    EXPECT_FALSE(Season().isActivityStart);
    ASSERT_TRUE(Shown("ES_BattlePassBar"));
    Click("ES_BattlePassBar/E_Button");
    Advance(400);
    EXPECT_FALSE(Shown("ES_OpenTaskBtn"));
    for (auto& level : Season().childDict.All()) {
        BattlePassSystem::ClaimFreeReward(*level);
        // Checked between the free and the premium claim, so the bar has to follow the open
        // rewards at each step and not just at the end.
        EXPECT_EQ(Shown("ES_BattlePassBar") ? true : false, BattlePassComponentSystem::HasUnclaimedReward(Season()));
        BattlePassSystem::ClaimPremiumReward(*level);
    }
    EXPECT_FALSE(Shown("ES_BattlePassBar"));
}

}  // namespace Corvane
