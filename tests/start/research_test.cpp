/*
 * Plays the research window by taps: buying, waiting, claiming, films, discounts and the change of
 * worlds. OpenWindow brings each test to the same point, with 12 coins and the window open. What
 * follows is read from the nodes shown, so a test sees a button or a price as a player does. Item
 * builds the path to a part of the project at a given place.
 */
#include "features/research/research.h"

#include "config/rows/flying_object.h"
#include "config/tables.h"
#include "features/flying_objects/flying_object.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/research/research_ad.h"
#include "model/economy/numeric_helper.h"
#include "model/world/world.h"
#include "start/game_test.h"

namespace Corvane {

// In the whole game, by taps.
struct ResearchWindowTest : GameTest {
    void OpenWindow() {
        Start();
        NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = 12});
        // The button must be absent before the research is activated, so that its appearance below
        // is the work of that step.
        EXPECT_FALSE(Shown("ES_ResearchBtn"));
        auto research = WorldHelper::GetCurrent(Scene())->GetComponent<ResearchComponent>();
        ResearchComponentSystem::Activate(*research, 100, 100);
        ResearchAdComponentSystem::Activate(*research->GetComponent<ResearchAdComponent>(), 100, 100);
        EXPECT_TRUE(Shown("ES_ResearchBtn/E_Button/E_RedDot"));
        Click("ES_ResearchBtn/E_Button");
    }
    static std::string Item(int place, const std::string& path) {
        return "ES_ResearchItem_" + std::to_string(place) + "/Btns/" + path;
    }
};

TEST_F(ResearchWindowTest, ProjectsAreBoughtResearchedAndClaimed) {
    OpenWindow();
    EXPECT_FALSE(Shown("ES_ResearchAdBtnSkip"));
    // The second project costs more than the 12 coins, so it shows the gray button, and a film as
    // the other way.
    EXPECT_TRUE(Shown(Item(2, "ES_CoinGrayBtn")) && Shown(Item(2, "ES_AdBtn")));
    EXPECT_FALSE(Shown("research/Panel/Bg/EG_Empty"));
    Click(Item(1, "ES_CoinBtn/E_CoinButton"));
    // The first project takes all 12 coins.
    EXPECT_EQ(NumericHelper::GetCoin(), 0);
    Advance(2000);
    // Research of three minutes, two seconds after its start.
    EXPECT_EQ(Shown(Item(1, "EG_Time/ES_TimeText/E_TimeText")).Get<Host::Label>()->Text(), "02:58");
    EXPECT_FALSE(Shown("ES_ResearchBtn/E_Button/E_RedDot"));

    // More than the 178 seconds that are left.
    Advance(190'000);
    EXPECT_FALSE(Shown(Item(1, "EG_Time")));
    EXPECT_TRUE(Shown("ES_ResearchBtn/E_Button/E_RedDot"));
    Click(Item(1, "ES_GetBtn/E_GetButton"));
    EXPECT_TRUE(Shown(Item(1, "ES_CoinGrayBtn")));  // the next one
    EXPECT_FLOAT_EQ(ResearchHelper::GetTotalOneTypeSum(Scene(), ResearchItemType::CargoHubUnloadSpeed, 1), 0.25f);
}

TEST_F(ResearchWindowTest, TwoQuickTapsBuyOneProject) {
    OpenWindow();
    NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = 100});
    for (int i = 0; i < 2; ++i) {
        // No time passes between the taps. The second one is made only if the button is still
        // there.
        if (Shown(Item(3, "ES_CoinBtn"))) Click(Item(3, "ES_CoinBtn/E_CoinButton"));
    }
    EXPECT_TRUE(Shown(Item(3, "EG_Time")));
    // The 112 coins would pay for more than one project, so the other two must still be for sale.
    EXPECT_TRUE(Shown(Item(1, "ES_CoinBtn")) && Shown(Item(2, "ES_CoinBtn")));
}

TEST_F(ResearchWindowTest, APageThatAnotherWorldHasOpenedIsLockedHere) {
    OpenWindow();
    auto worlds = WorldHelper::GetComponent(Scene());
    auto research = WorldHelper::GetCurrent(Scene())->GetComponent<ResearchComponent>();
    // Unlocks the second page in the first world only; each world has a research component of its
    // own.
    ResearchPageSystem::Unlock(*ResearchComponentSystem::GetPage(*research, ResearchPageType::Two), false);
    const std::string window = "research/Panel/", tab = "EG_Pages/ES_ResearchPageBtn_2/E_Btn";
    // Closing gets a second to finish before the button is tapped again.
    auto reopen = [&] {
        Click(window + "ES_CloseBtn/E_CloseButton");
        Advance(1000);
        Click("ES_ResearchBtn/E_Button");
    };
    reopen();
    // The second page is the one last looked at when the world changes. The next world has not
    // unlocked it, so the window must fall back to the first.
    Click(tab);
    Advance(500);
    WorldComponentSystem::SetNextAsCurrent(*worlds);
    ResearchComponentSystem::Activate(*WorldHelper::GetCurrent(Scene())->GetComponent<ResearchComponent>(), 100, 100);
    reopen();
    EXPECT_TRUE(Shown("EG_Pages/ES_ResearchPageBtn_1/E_Btn"));
    EXPECT_FALSE(Shown(tab));
}

TEST_F(ResearchWindowTest, PricesFollowADiscountWhileTheyAreLookedAt) {
    OpenWindow();
    NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = 100});
    // Looks the label up anew at each call, so it reads what is shown at that moment.
    auto price = [] { return Host::Need(Shown(Item(3, "ES_CoinBtn"))).AllInChildren<Host::Label>().front()->Text(); };
    std::string full = price();
    auto discount = FlyingObjectComponentSystem::GetChild(*FlyingObjectHelper::GetCurrent(Scene()),
                                                          EFlyingObjectType::ResearchCost);
    // Claims the bonus rows of this type straight from the tables. The window stays open
    // throughout, so the price has to change by itself.
    for (const DocFlyingObjectBonusInfo& bonus : Config().TbFlyingObjectBonusInfo.DataList()) {
        if (bonus.Type == EFlyingObjectType::ResearchCost) FlyingObjectSystem::ClaimActionReward(*discount, bonus);
    }
    EXPECT_NE(price(), full);
    FlyingObjectSystem::FinishAction(*discount);
    EXPECT_EQ(price(), full);
}

TEST_F(ResearchWindowTest, FilmsBringCoinsAndEndTheWait) {
    OpenWindow();
    Click(Item(1, "ES_CoinBtn/E_CoinButton"));
    WatchFilm("ES_ResearchAdBtnSkip/Btns/ES_AdBtn/E_AdButton");
    // Ready to claim although the three minutes have not passed.
    EXPECT_TRUE(Shown(Item(1, "ES_GetBtn")));
    EXPECT_FALSE(Shown("ES_ResearchAdBtnSkip"));
    WatchFilm("ES_ResearchAdBtnCoin/Btns/ES_AdBtn/E_AdButton");
    // The project took all 12 coins, so these 25 are from the film.
    EXPECT_EQ(NumericHelper::GetCoin(), 25);
    EXPECT_FALSE(Shown("ES_ResearchAdBtnCoin"));
    // The offer is gone after its film and must be back once these 620 seconds have passed.
    Advance(620'000);
    EXPECT_TRUE(Shown("ES_ResearchAdBtnCoin"));
}

}  // namespace Corvane
