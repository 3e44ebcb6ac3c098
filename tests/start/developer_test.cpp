/*
 * Runs developer commands by name against a started game and checks what they leave in the wallet,
 * the scene and the UI. The tools live below a root of their own, which is there once
 * ShowDeveloperTools has run. Commands take their argument as text, and an unknown command or
 * widget name ends in KeyMissing.
 */
#include "model/economy/wallet.h"
#include "shell/global.h"
#include "start/developer/commands.h"
#include "start/developer/console.h"
#include "start/game_test.h"

namespace Corvane {

struct DeveloperTest : GameTest {
    static void Touch(int fingers) {
        // Presses all fingers before the first is lifted, so that they are down together; with
        // both calls in one loop there would never be more than one.
        for (int i = 0; i < fingers; ++i) Host::Input::Press(i, {5, 5});
        for (int i = 0; i < fingers; ++i) Host::Input::Lift(i, {5, 5});
    }
    static Host::Node Panel(const char* name) { return Host::Node::FindRoot("/tools").FindDeep(name); }
};

TEST_F(DeveloperTest, ConsoleOpensByFiveFingersOnly) {
    Start();
    EXPECT_FALSE(Host::Node::FindRoot("/tools"));
    ShowDeveloperTools();
    Touch(4);
    EXPECT_FALSE(Panel("E_Console").IsActive());
    Touch(5);
    EXPECT_TRUE(Panel("E_Console").IsActive());
}

TEST_F(DeveloperTest, BalancesTakeWhatIsTyped) {
    Start();
    auto& wallet = Get<PlayerInfoComponent>();
    RunDeveloperCommand("SetMoney", "1e12");
    EXPECT_EQ(wallet.money, 1e12);
    // Infinity and an empty text both end at the greatest finite value of the balance's own type.
    RunDeveloperCommand("SetMoney", "inf");
    EXPECT_EQ(wallet.money, std::numeric_limits<double>::max());
    RunDeveloperCommand("SetGem", "");
    EXPECT_EQ(wallet.gem, std::numeric_limits<int>::max());
    EXPECT_THROW(RunDeveloperCommand("SetAnything", ""), Host::KeyMissing);

    EXPECT_EQ(ReadAmount("250"), 250);
    EXPECT_EQ(ReadAmount("12k"), 12'000);
    // AA counts as 1e15, so 3AA is 3 * 1e15. An unknown suffix leaves the number as it is, but a
    // suffix without a number throws.
    EXPECT_EQ(ReadAmount("3AA"), 3e15);
    EXPECT_EQ(ReadAmount("5?"), 5);
    EXPECT_THROW(ReadAmount("K"), Host::Failure);
}

TEST_F(DeveloperTest, ShowsARushOrderInANewGame) {
    Start();
    RunDeveloperCommand("ShowRush", "");
    Advance(4'000);
    EXPECT_TRUE(Shown("rush"));
}

TEST_F(DeveloperTest, ShowsAnyWidget) {
    Start();
    RunDeveloperCommand("ShowWidget", "ESGreatBtn");
    Host::Node stage = Global::Instance->uiOtherRoot.FindDeep("showcase");
    EXPECT_TRUE(stage.FindDeep("E_GreatButton"));
    stage.Get<Host::Button>()->Click();
    // The click took the stage away, so it is looked up anew for the next widget.
    EXPECT_FALSE(stage);
    RunDeveloperCommand("ShowWidget", "ESResearchTipBtn");
    EXPECT_TRUE(stage = Global::Instance->uiOtherRoot.FindDeep("showcase"));
    EXPECT_TRUE(stage.FindDeep("E_ResearchTipBtn").IsActive()) << "also without anything to remind of";
    EXPECT_THROW(RunDeveloperCommand("ShowWidget", "ESNothing"), Host::KeyMissing);
}

}  // namespace Corvane
