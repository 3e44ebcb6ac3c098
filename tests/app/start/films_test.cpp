/*
 * Asks for rewarded films in a started game and checks when the reward comes. Ask goes through the
 * seam of the interface and counts rewards in its callback, while Advance lets the film or the
 * message run its time.
 */
#include "app/start/game_loop.h"
#include "app/start/game_test.h"
#include "features/store/ad_view.h"
#include "features/store/ads.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/numeric_helper.h"
#include "publisher/services/stand_ins/stand_in.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

struct FilmsTest : GameTest {
    // The moods are shared by all tests, so one set here would last into the next test. The
    // destructor also runs after a failed check.
    ~FilmsTest() override { Brasklo::StandIn::ForgetMoods(); }
    void Ask() {
        SeamsOfUi().showRewarded("Place", [this] { ++rewards; });
    }
    int rewards = 0;
};

TEST_F(FilmsTest, TheGameWaitsForTheFilm) {
    Start();
    Advance(2'000);
    for (int films = 1; films <= 2; ++films) {
        Ask();
        Advance(1'000);
        EXPECT_TRUE(TimeScaleComponentSystem::IsGamePaused());
        // One second into the film nothing is paid yet: 0 in the first round, 1 in the second.
        EXPECT_EQ(rewards, films - 1);
        Advance(6'000);
        EXPECT_FALSE(TimeScaleComponentSystem::IsGamePaused());
        EXPECT_EQ(rewards, films);

        GameLoop::Restart();  // the layer outlives it
        Advance(1'000);
    }
}

TEST_F(FilmsTest, ATicketOrTheEndOfFilmsStandsInForOne) {
    Start();
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = 1});
    Ask();
    // No time passes between asking and this check, so the reward must come within the call
    // itself.
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(NumericHelper::GetAdTicket(), 0);
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    Ask();
    EXPECT_EQ(rewards, 2);
}

TEST_F(FilmsTest, WithoutAFilmThePlayerIsTold) {
    Brasklo::StandIn::SetMood("ads", Brasklo::StandIn::Mood::Silent);
    Start();
    Advance(5'000);
    Ask();
    Advance(100);
    EXPECT_TRUE(Shown("ad_not_ready"));
    Advance(3'000);
    EXPECT_FALSE(Shown("ad_not_ready"));
    EXPECT_EQ(rewards, 0);
}

}  // namespace

}  // namespace Corvane
