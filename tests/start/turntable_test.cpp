#include "start/game_test.h"
#include "features/store/ads.h"
#include "model/economy/numeric_helper.h"
#include "screens/turntable/lucky_turntable.h"

namespace Corvane {

struct WheelWindowTest : GameTest {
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
    window.esGetBtn->button->Click();
    window.esCloseBtn->button->Click();
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(window.data->dailyTimes, 1);
    Advance(7000);
    EXPECT_EQ(NumericHelper::GetGem(), 15);  // the first spin of a day always lands there
    EXPECT_TRUE(window.esAdBtn->uiTransform.IsActiveSelf());
    EXPECT_FALSE(window.highlight.GetNode().IsActiveSelf());
    window.esCloseBtn->button->Click();
    EXPECT_FALSE(IsOpen());
}

TEST_F(WheelWindowTest, ClosesAfterTheLastSpinOfTheDay) {
    Start();
    Get<TurntableComponent>().dailyTimes = Get<TurntableComponent>().DailyMaxTimes() - 1;
    UILuckyTurntable& window = Open();
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    window.Refresh();
    window.esGetBtn->button->Click();
    Advance(8000);
    EXPECT_FALSE(IsOpen());
}

}  // namespace Corvane
