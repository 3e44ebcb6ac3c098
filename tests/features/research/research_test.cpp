/*
 * Checks a research tree per world, where projects are bought, run on a timer and are claimed for
 * a bonus and for experience that opens the next page. Laboratory supplies the rows, and the
 * fixture gives each of two worlds its own tree. Tests either go through the paid path or use
 * Claim to skip price and waiting. Several change rows and then reload the world, to see that
 * saved pages and timers fit the new tables.
 */
#include "config/rows/research.h"

#include <gmock/gmock.h>

#include "config/enums/flying_object.h"
#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "features/types.h"
#include "model/kit/level.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/start_producer.h"
#include "model/world/world.h"

using namespace Corvane;
using namespace ResearchComponentSystem;
using testing::ElementsAre;

namespace {

// The first world has two pages: six projects fill the first, and a second page follows.
struct Laboratory : SmallEconomy {
    Laboratory() {
        Tables& t = *operator->();
        using enum ResearchItemType;
        Set(t.TbResearchConfig, {.ResearchFeatureId = 1, .ResearchTime = 3, .CoinRewardCount = 25});
        // World 1 owns pages 1 and 2, world 2 owns page 3. Item ids are the page number followed
        // by a digit, which the fixture's Item relies on.
        Add(t.TbResearch, {{.Id = 1, .PageStartId = 1, .PageEndId = 2}, {.Id = 2, .PageStartId = 3, .PageEndId = 3}});
        using enum ResearchPageType;
        Add(t.TbResearchPage,
            {{.Id = 1, .NextType = Two, .Type = One, .ItemStartId = 11, .ItemEndId = 16, .TotalExp = 20},
             {.Id = 2, .Type = Two, .ItemStartId = 21, .ItemEndId = 21, .TotalExp = 5},
             {.Id = 3, .Type = One, .ItemStartId = 31, .ItemEndId = 31, .TotalExp = 5}});
        // Every project gives 10 experience, so two claims fill the 20 of page 1 and one would
        // more than fill page 2.
        Add(t.TbResearchItem, {Item(11, CargoHubRevenue, 30, 0.1f), Item(12, CargoHubRevenue, 10, 0.05f),
                               Item(13, CargoHubRevenue, 10, 0.2f), Item(14, ProducerVehicleSpeed, 5, 0.3f),
                               Item(15, ProductionLineSpeed, 20, 0.4f), Item(16, CargoHubRevenue, 40, 0.5f),
                               Item(21, CargoHubRevenue, 1, 1), Item(31, CargoHubRevenue, 1, 0.25f)});
        // Project 14 can't be offered until producer 2 works. The condition of 15 matches no
        // producer and doesn't hold it back.
        Change(t.TbResearchItem, 14).Condition = 2;   // a producer
        Change(t.TbResearchItem, 15).Condition = 77;  // no producer
        Add(t.TbResearchAd, {{.Id = 1, .Type = EResearchAdType::GetCoin, .FeatureId = 1, .CoolDownDuration = 5},
                             {.Id = 2, .Type = EResearchAdType::AllResearchSkip, .FeatureId = 1}});
    }

private:
    static DocResearchItem Item(int id, ResearchItemType type, int coins, float value) {
        return {
            .Id = id, .Type = type, .CostType = CurrencyType::Coin, .CostCoin = coins, .AddValue = value, .Exp = 10};
    }
};

struct ResearchTest : testing::Test {
    ResearchTest()
        : game({.listTypes = RegisterFeatureTypes,
                .listEvents =
                    [](EventTable& events) {
                        HearAll<ResearchFeatureActivateEvent, ResearchUpgradeEvent, ResearchPageActionStartEvent,
                                ResearchPageActionStopEvent, ResearchItemUnlockEvent, ResearchPageUnlockEvent,
                                ResearchAddExpEvent, ResearchAdCooldownFinishEvent>(events);
                        // Draws up the offers again when a producer starts; without it project 14
                        // would not appear after StartProducer.
                        events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventResearchPopulate>();
                    },
                .listTimers =
                    [](TimerTable& timers) {
                        timers.On<TimerInvokeType::ResearchItemAction, ResearchItemStartTimer>();
                        timers.On<TimerInvokeType::ResearchAdCooldown, ResearchAdReappearTimer>();
                    }}) {
        game.Scene()->AddComponent<WorldComponent>();
        for (int id : {1, 2}) WorldHelper::GetChild(*game.Scene(), id)->AddComponent<ResearchComponent>(id);
        // Drops whatever was published while the worlds were built, so tests compare only their
        // own events.
        TakeHeard();
    }

    ResearchComponent& Tree(int world = 1) {
        return *WorldHelper::GetChild(*game.Scene(), world)->GetComponent<ResearchComponent>();
    }
    ResearchPage& Page(int id = 1) { return *Tree().childDict.Get(id); }
    // Finds the page by division, 14 / 10 = 1. It looks in world 1 only, so project 31 has to be
    // fetched through Tree(2).
    ResearchItem& Item(int id) { return *Page(id / 10).childDict.Get(id); }
    // Returns a copy of the ids in the order offered, so a loop over it is not disturbed when a
    // purchase draws up the list again.
    std::vector<int> Shown() {
        std::vector<int> ids;
        for (const auto& item : Page().childToUpgradeList) ids.push_back(item->configId);
        return ids;
    }
    // Takes a project through start, end and claim at once, without coins and without moving the
    // clock.
    void Claim(int id) {
        ResearchItemSystem::DoLevelUp(Item(id));
        ResearchItemSystem::FinishAction(Item(id));
        ResearchItemSystem::Unlock(Item(id));
    }
    // Sums over the whole scene, both worlds together; pass a World instead to get the bonus of
    // one.
    float HubRevenue() {
        return ResearchHelper::GetTotalOneTypeSum(*game.Scene(), ResearchItemType::CargoHubRevenue, 0);
    }

    Laboratory tables;
    ModelGame game;
};

// Four projects are offered, cheapest first: 10, 10, 20 and 30 coins, which leaves out 16 at 40.
// Projects in work come before the others, again by price and not by the order they were started.
// With five in work all five are shown, so four is no upper limit for them.
TEST_F(ResearchTest, OffersTheCheapestAndAllThatIsInWork) {
    // Producer 2 does not work yet; its project is the cheapest.
    EXPECT_THAT(Shown(), ElementsAre(12, 13, 15, 11));
    StartProducer(*ProducerHelper::GetProducerById(*game.Scene(), 2));
    EXPECT_THAT(Shown(), ElementsAre(14, 12, 13, 15));

    for (int id : {16, 11}) ResearchItemSystem::DoLevelUp(Item(id));
    EXPECT_THAT(Shown(), ElementsAre(11, 16, 14, 12));
    for (int id : {12, 13, 14}) ResearchItemSystem::DoLevelUp(Item(id));
    EXPECT_THAT(Shown(), ElementsAre(14, 12, 13, 11, 16));
}

// The paid path from start to claim: 12 coins less the price of 10 leave 2, and a second purchase
// of the same project is refused.
TEST_F(ResearchTest, IsBoughtResearchedAndClaimed) {
    Activate(Tree(), 2, 3);
    EXPECT_THAT(TakeHeard(), ElementsAre("ResearchPageUnlockEvent", "ResearchFeatureActivateEvent"));
    Activate(Tree(), 2, 3);
    EXPECT_FALSE(HasRedDot(Tree()));
    EXPECT_FALSE(ResearchItemSystem::LevelUp(Item(12)));

    game.Give(CurrencyType::Coin, 12);
    EXPECT_TRUE(HasRedDot(Tree()));
    EXPECT_TRUE(ResearchItemSystem::LevelUp(Item(12)));
    EXPECT_FALSE(ResearchItemSystem::LevelUp(Item(12)));
    EXPECT_EQ(NumericHelper::GetCoin(), 2);
    EXPECT_THAT(TakeHeard(), ElementsAre("ResearchPageActionStartEvent", "ResearchUpgradeEvent"));

    game.Advance(2000);
    EXPECT_TRUE(HasItemHasTimer(Tree()));
    EXPECT_FALSE(HasRedDot(Tree()));
    // Progress is the share still to run, not the share done: after 2 of 3 seconds it is 1/3.
    EXPECT_FLOAT_EQ(ResearchItemSystem::GetActionProgress(Item(12)), 1 / 3.f);
    game.Advance(1000);
    EXPECT_FALSE(HasItemHasTimer(Tree()));
    // The dot now stands for a project ready to be claimed; the 2 coins left could buy nothing.
    EXPECT_TRUE(HasRedDot(Tree()));
    EXPECT_EQ(HubRevenue(), 0);  // only what was claimed counts
    TakeHeard();

    ResearchItemSystem::Unlock(Item(12));
    // A second claim must change nothing, so one pair of events is heard and the bonus is counted
    // once.
    ResearchItemSystem::Unlock(Item(12));
    EXPECT_THAT(TakeHeard(), ElementsAre("ResearchAddExpEvent", "ResearchItemUnlockEvent"));
    EXPECT_FLOAT_EQ(HubRevenue(), 0.05f);
    EXPECT_THAT(Shown(), ElementsAre(13, 15, 11, 16));
}

// The four offered cost 70 of the 1000 coins. Project 16 would be affordable, but it isn't offered
// while four are in work, so there is no dot until they are done.
TEST_F(ResearchTest, TheDotGoesOutWhileAllIsInWork) {
    Activate(Tree(), 2, 3);
    game.Give(CurrencyType::Coin, 1000);
    for (int id : Shown()) EXPECT_TRUE(ResearchItemSystem::LevelUp(Item(id)));
    EXPECT_FALSE(HasRedDot(Tree()));
    game.Advance(3000);
    EXPECT_TRUE(HasRedDot(Tree()));
}

TEST_F(ResearchTest, FullPageOpensTheNextWithTheRest) {
    Activate(Tree(), 2, 3);
    Claim(11);
    // Has to change before the claim, which reads the experience from the row. 10 + 13 is 23, and
    // the 3 beyond 20 go to page 2, where 2 more make up its 5.
    tables.Change(tables->TbResearchItem, 12).Exp = 13;
    Claim(12);
    EXPECT_EQ(GetCurPage(Tree())->configId, 2);
    EXPECT_TRUE(Page(2).isUnlock);
    EXPECT_EQ(Page(2).GetComponent<WrapLevelComponent>()->exp, 3);
    EXPECT_TRUE(ResearchPageSystem::AddExp(Page(2), 2));
    EXPECT_FALSE(ResearchPageSystem::AddExp(Page(2), 1));  // nothing follows
    EXPECT_EQ(GetCurPage(Tree())->configId, 2);
}

// 26 fills page 1 with 20, and the remaining 6 cover the 5 of page 2. Full pages don't mean
// finished projects: each one still has to be claimed before all counts as done.
TEST_F(ResearchTest, RestThatIsEnoughFillsTheNextPageToo) {
    Activate(Tree(), 2, 3);
    ResearchPageSystem::AddExp(Page(1), 26);
    EXPECT_TRUE(ResearchPageSystem::IsMax(Page(2)));
    EXPECT_FALSE(IsAllResearchItemMax(Tree()));
    for (int id : {11, 12, 13, 14, 15, 16, 21}) Claim(id);
    EXPECT_TRUE(IsAllResearchItemMax(Tree()));
}

// By type, project 15 moves ahead of the hub projects, which stay in order of price among
// themselves. A sort number with no entry throws rather than falling back to some order.
TEST_F(ResearchTest, PagesSortTheirOffersAsTheySay) {
    Page().populateUpgradeListType = ResearchPagePopulateUpgradeListType::ByType;
    ResearchPageSystem::PopulateToUpgradeList(Page());
    EXPECT_THAT(Shown(), ElementsAre(15, 12, 13, 11));
    Page().populateUpgradeListType = ResearchPagePopulateUpgradeListType{2};
    EXPECT_THROW(ResearchPageSystem::PopulateToUpgradeList(Page()), Host::IndexOutOfRange);
}

// The bonus of 15 counts for condition 77 and no other. The hub bonuses are 0.1 in world 1 and
// 0.25 in world 2, so the scene gives 0.35 while the first world gives 0.1.
TEST_F(ResearchTest, BonusesAreForTheirConditionAndWorld) {
    Claim(11);
    Claim(15);
    World& first = *WorldHelper::GetChild(*game.Scene(), 1);
    EXPECT_FLOAT_EQ(ResearchHelper::GetTotalOneTypeSum(first, ResearchItemType::ProductionLineSpeed, 77), 0.4f);
    EXPECT_EQ(ResearchHelper::GetTotalOneTypeSum(first, ResearchItemType::ProductionLineSpeed, 78), 0);

    ResearchItemSystem::Unlock(*Tree(2).childDict.Get(3)->childDict.Get(31));
    EXPECT_FLOAT_EQ(HubRevenue(), 0.35f);
    EXPECT_FLOAT_EQ(ResearchHelper::GetTotalOneTypeSum(first, ResearchItemType::CargoHubRevenue, 0), 0.1f);
}

// A value of 0.5 divides the price by 1.5. Coins are whole, so 10 becomes 6; money keeps its
// fraction.
TEST_F(ResearchTest, HelicopterLowersPrices) {
    Seams().flyingObjectValue = [](World&, EFlyingObjectType type) {
        return type == EFlyingObjectType::ResearchCost ? 0.5f : 0;
    };
    EXPECT_EQ(ResearchItemSystem::GetCostValue(Item(12)), (CurrencyInfo{.type = CurrencyType::Coin, .value = 6}));
    DocResearchItem& row = tables.Change(tables->TbResearchItem, 12);
    row.CostType = CurrencyType::Money;
    row.Cost = 10;
    EXPECT_DOUBLE_EQ(ResearchItemSystem::GetCostValue(Item(12)).doubleValue, 10 / 1.5);
}

TEST_F(ResearchTest, FilmsSkipAllAndRest) {
    auto ads = Tree().GetComponent<ResearchAdComponent>();
    auto coins = ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::GetCoin);
    EXPECT_FALSE(ResearchAdSystem::IsActivate(*coins));
    ResearchAdComponentSystem::Activate(*ads, 2, 3);
    EXPECT_TRUE(ResearchAdSystem::IsActivate(*coins));
    ResearchAdSystem::StartCooldown(*coins);
    game.Advance(2000);
    // Adds to the running cooldown instead of replacing it: 3 seconds left and 5 more make 8, so
    // it still runs after 7.
    ResearchAdSystem::StartCooldown(*coins);
    TakeHeard();
    game.Advance(7000);
    EXPECT_TRUE(ResearchAdSystem::IsCooldown(*coins));
    game.Advance(1000);
    EXPECT_FALSE(ResearchAdSystem::IsCooldown(*coins));
    EXPECT_THAT(TakeHeard(), ElementsAre("ResearchAdCooldownFinishEvent"));

    auto skip = ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::AllResearchSkip);
    ResearchAdSystem::StartCooldown(*skip);  // has none
    EXPECT_FALSE(ResearchAdSystem::IsCooldown(*skip));
    for (int id : {11, 12}) ResearchItemSystem::DoLevelUp(Item(id));
    // Ends the running timers only; the projects still wait to be claimed.
    AdSkipResearch(Tree());
    EXPECT_FALSE(HasItemHasTimer(Tree()));
    EXPECT_FALSE(Item(11).isUnlock);
}

// Page 3 was full with nothing to follow. The new rows must be in place before the reload, where
// the full page finds its successor and opens it.
TEST_F(ResearchTest, AFullLastPageOpensOneThatWasAddedSince) {
    auto& last = *Tree(2).childDict.Get(3);
    ResearchPageSystem::AddExp(last, 5);
    EXPECT_TRUE(ResearchPageSystem::IsMax(last));
    tables.Change(tables->TbResearch, 2).PageEndId = 4;
    tables.Change(tables->TbResearchPage, 3).NextType = ResearchPageType::Two;
    tables.Add(tables->TbResearchItem, {{.Id = 41, .CostType = CurrencyType::Coin}});
    tables.Add(tables->TbResearchPage,
               {{.Id = 4, .Type = ResearchPageType::Two, .ItemStartId = 41, .ItemEndId = 41, .TotalExp = 5}});
    game.Reload<WorldComponent>();
    EXPECT_TRUE(Tree(2).childDict.Get(4)->isUnlock);
    EXPECT_EQ(GetCurPage(Tree(2))->configId, 4);
}

TEST_F(ResearchTest, GoesOnWhenTheCurrentPageHasNoRowAnyMore) {
    Activate(Tree(), 2, 3);
    Activate(Tree(2), 2, 3);
    ResearchPageSystem::AddExp(Page(1), 20);
    // Makes sure world 1 really stands on the page that is about to lose its row.
    ASSERT_EQ(Tree().curPageId, 2);
    // The first world loses its second page, and the only page of the other one gets a new number.
    tables.Change(tables->TbResearch, 1).PageEndId = 1;
    tables.Change(tables->TbResearch, 2) = {.Id = 2, .PageStartId = 4, .PageEndId = 4};
    tables.Add(tables->TbResearchPage,
               {{.Id = 4, .Type = ResearchPageType::One, .ItemStartId = 31, .ItemEndId = 31, .TotalExp = 5}});
    game.Reload<WorldComponent>();
    EXPECT_EQ(GetCurPage(Tree())->configId, 1);
    // World 2 had begun research, so the page that replaces its lost one is opened as well.
    EXPECT_EQ(GetCurPage(Tree(2))->configId, 4);
    EXPECT_TRUE(GetCurPage(Tree(2))->isUnlock);
}

TEST_F(ResearchTest, PagesThatWereOpenedAreNotFilledAgainWhenTheCurrentOneIsLost) {
    Activate(Tree(), 2, 3);
    ResearchPageSystem::AddExp(Page(1), 20);
    // No page has the number 99, so the load has to choose again. World 1 returns to the last page
    // it had opened, while world 2 gets its first page, still locked.
    Tree().curPageId = Tree(2).curPageId = 99;
    game.Reload<WorldComponent>();
    EXPECT_EQ(GetCurPage(Tree())->configId, 2);
    EXPECT_FALSE(GetCurPage(Tree(2))->isUnlock);  // research has not begun there
}

// A claimed project, the time left and the place at the head of the list all survive a reload. 1
// of 3 seconds has run, so 2000 milliseconds remain.
TEST_F(ResearchTest, GoesOnAfterLoading) {
    Claim(13);
    ResearchItemSystem::DoLevelUp(Item(12));
    game.Advance(1000);
    game.Reload<WorldComponent>();

    EXPECT_TRUE(Item(13).isUnlock);
    EXPECT_THAT(Shown(), ElementsAre(12, 15, 11, 16));
    EXPECT_EQ(Item(12).actionTimer->restTime, 2000);
    game.Advance(2000);
    EXPECT_FALSE(ResearchItemSystem::HasTimer(Item(12)));
    EXPECT_TRUE(ResearchItemSystem::IsMax(Item(12)));
}

}  // namespace
