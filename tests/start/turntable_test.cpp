/*
 * Plays the lucky wheel's window as a player would: a test starts a game, opens the window, clicks
 * its buttons and lets time pass until the wheel stands still. Clicks act at once while prizes
 * come with time, so checks before and after Advance mean different things. The fixture finds the
 * window, and the wallet and the window's data show what a spin did.
 */
#include "config/rows/turntable.h"

#include <set>

#include "features/store/ads.h"
#include "model/economy/numeric_helper.h"
#include "screens/turntable/lucky_turntable.h"
#include "start/game_test.h"

namespace Corvane {

struct WheelWindowTest : GameTest {
    // Needs a started game, so tests call Start first.
    UILuckyTurntable& Open() {
        SkipGuide();
        UIComponentSystem::ShowWindow<UILuckyTurntable>();
        return *UIComponentSystem::GetWindow<UILuckyTurntable>();
    }
    static bool IsOpen() { return UIComponentSystem::IsWindowInVisible(NameOf<UILuckyTurntable>()); }
};

TEST_F(WheelWindowTest, ThePrizeOfASpinIsPaidBeforeTheWindowCloses) {
    Start();
    UILuckyTurntable& window = Open();
    window.esGetBtn->button->Click();
    EXPECT_FALSE(window.esGetBtn->button->CanBeTouched());
    window.esCloseBtn->button->Click();
    EXPECT_TRUE(IsOpen());
    // The spin is counted when it begins, not when its prize is paid.
    EXPECT_EQ(window.data->dailyTimes, 1);
    Advance(7000);
    EXPECT_EQ(NumericHelper::GetGem(), 15);  // the first spin of a day always lands there
    EXPECT_TRUE(window.esAdBtn->uiTransform.IsActiveSelf());
    EXPECT_FALSE(window.highlight.GetNode().IsActiveSelf());
    window.esCloseBtn->button->Click();
    EXPECT_FALSE(IsOpen());
}

TEST_F(WheelWindowTest, ATapWhileTheWheelTurnsCostsNoTicket) {
    Start();
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = 3});
    UILuckyTurntable& window = Open();
    window.esGetBtn->button->Click();
    window.esAdBtn->button->Click();
    Advance(7000);
    EXPECT_EQ(NumericHelper::GetAdTicket(), 3);
    // Two clicks in a row take one ticket: the first sets the wheel turning and the second is
    // ignored, so 3 becomes 2.
    window.esAdBtn->button->Click();
    window.esAdBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetAdTicket(), 2);
    EXPECT_EQ(window.data->dailyTimes, 2);
    Advance(7000);
}

TEST_F(WheelWindowTest, StopsAtThePrizeThatItPays) {
    Start();
    UILuckyTurntable& window = Open();
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    window.Refresh();
    LuckyTurntable& wheel = *window.data->GetComponent<LuckyTurntable>();
    std::set<int> seen;
    for (int spin = 0; spin < 40 && seen.size() < 5; ++spin) {
        // A count of 1 keeps each round from being the day's first spin, whose prize is fixed, and
        // from reaching the daily limit.
        window.data->dailyTimes = 1;
        window.esGetBtn->button->Click();
        // The prize is known once the wheel starts; the pointer's distance from the first reward
        // is its index.
        std::int64_t prize = wheel.reward - wheel.DocData().Rewards.data();
        Advance(7000);
        // The wheel stops with the prize on top, so the highest cell must have the same index as
        // the reward.
        Host::Node highest = window.prizes.GetNode().Child(0);
        for (int i = 1; i < window.prizes.GetNode().ChildCount(); ++i) {
            Host::Node cell = window.prizes.GetNode().Child(i);
            if (cell.WorldPosition().y > highest.WorldPosition().y) highest = cell;
        }
        EXPECT_EQ(highest.SiblingIndex(), prize);
        seen.insert(static_cast<int>(prize));
    }
}

TEST_F(WheelWindowTest, APrizeIsNotLostWhenTheGameEndsMeanwhile) {
    Start();
    Open().esGetBtn->button->Click();
    Advance(1000);
    End();
    Start();
    EXPECT_EQ(NumericHelper::GetGem(), 15);
    // Time enough for another spin to end: the prize must stay at 15 and not be paid twice.
    Advance(7000);
    EXPECT_EQ(NumericHelper::GetGem(), 15);
}

TEST_F(WheelWindowTest, ClosesAfterTheLastSpinOfTheDay) {
    Start();
    // One below the limit, so the next spin is the day's last.
    Get<TurntableComponent>().dailyTimes = Get<TurntableComponent>().DailyMaxTimes() - 1;
    UILuckyTurntable& window = Open();
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    window.Refresh();
    window.esGetBtn->button->Click();
    Advance(8000);
    EXPECT_FALSE(IsOpen());
}

}  // namespace Corvane
