/*
 * Checks a chain of quests in which one is current at a time, takes progress of its own type and
 * pays when claimed. The first fixture has a plain chain and covers claiming, play time and
 * reloading against changed tables. The second has quests that may be impossible for a while, and
 * follows how the current quest moves to another and back. A last test drives the progress bar by
 * itself, with a table of cases.
 */
#include "config/rows/quest.h"

#include "config/rows/ocean_trade.h"
#include "config/rows/research.h"
#include "config/rows/reward.h"
#include "config/tables.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/progress_counter.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/types.h"
#include "model/economy_game.h"
#include "model/fixture.h"
#include "model/kit/feature.h"

using namespace Corvane;

namespace {

// 1: money, 2: minutes, 3: levels.
struct QuestTest : testing::Test {
    using enum QuestType;

    QuestTest() {
        TestTables::Set(tables->TbQuestConfig, {.FirstQuest = 1});
        DocReward gems{.Type = ERewardType::Gem, .Count = 5};
        tables.Add(tables->TbQuest, {{.Id = 1, .NextId = 2, .Type = QuestType::Income, .Count = 100, .Reward = gems},
                                     {.Id = 2, .NextId = 3, .Type = QuestType::GameTime, .Count = 2, .Reward = gems},
                                     {.Id = 3, .Type = QuestType::UpgradeProducer, .Count = 1, .Reward = gems}});
        quests = game.Scene()->AddComponent<QuestComponent>();
    }
    // Goes by way of the scene, as game code would, so progress is dropped when quests have not
    // begun or the current one has another type.
    void Count(QuestType type, double amount) { QuestHelper::CurrentQuestAddProgress(*game.Scene(), type, amount); }
    // Claims whichever quest is current, finished or not; an unfinished one must pay nothing and
    // stay.
    void Claim() { QuestHelper::GetQuestReward(*game.Scene(), quests->curQuestId); }
    Quest& Current() { return *QuestComponentSystem::GetCurrent(*quests); }
    int Gems() { return game.Scene()->GetComponent<PlayerInfoComponent>()->gem; }

    TestTables tables;
    ModelGame game{{.listTypes = RegisterFeatureTypes, .listEvents = [](EventTable& events) {
                        HearAll<QuestAvailableEvent, QuestAddProgressEvent, QuestFinishEvent>(events);
                    }}};
    Ref<QuestComponent> quests;
};

// Quest 1 asks for 100. At 99.5 a claim pays nothing; 250 more is cut to 100 and then pays 5 gems.
TEST_F(QuestTest, OneAfterTheOtherPaysOnce) {
    Count(QuestType::Income, 500);
    EXPECT_FALSE(QuestHelper::GetCurQuest(*game.Scene()));
    EXPECT_EQ(Current().progress, 0);  // not before quests have begun

    EXPECT_TRUE(QuestComponentSystem::Activate(*quests));
    EXPECT_FALSE(QuestComponentSystem::Activate(*quests));
    Count(QuestType::UpgradeProducer, 1);
    Count(QuestType::Income, 99.5);
    Claim();
    EXPECT_EQ(Gems(), 0);
    Count(QuestType::Income, 250);
    EXPECT_EQ(Current().progress, 100);
    Claim();
    EXPECT_EQ(Gems(), 5);
    EXPECT_EQ(quests->curQuestId, 2);
    // The upgrade counted for the wrong type leaves no event, and neither does the failed claim.
    // Moving on to quest 2 publishes no second QuestAvailableEvent.
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"QuestAvailableEvent", "QuestAddProgressEvent",
                                                     "QuestAddProgressEvent", "QuestFinishEvent"}));
    // Quest 1 has been paid and is no longer current, so asking for it by its id must not pay
    // twice.
    QuestHelper::GetQuestReward(*game.Scene(), 1);
    EXPECT_EQ(Gems(), 5);

    QuestSystem::FinishProgress(Current());
    Claim();
    Count(QuestType::UpgradeProducer, 1);
    Claim();
    Claim();
    EXPECT_EQ(Gems(), 15);
    EXPECT_EQ(quests->curQuestId, 3);  // the last one stays
}

// The row asks for 2 minutes but progress is kept in seconds: 70 after the first advance, and 70 +
// 60 is cut to 120 at the end.
TEST_F(QuestTest, MinutesCountWhileThePlayerPlays) {
    QuestComponentSystem::Activate(*quests);
    QuestSystem::FinishProgress(Current());
    Claim();
    game.Advance(70'000);
    EXPECT_NEAR(Current().progress, 70, 1);
    TimeScaleComponentSystem::Pause(*TimeScaleComponent::Instance);
    double before = Current().progress;
    game.Advance(10'000);
    // Time has to run again before the reload, or the last minute would not count.
    TimeScaleComponentSystem::Restart(*TimeScaleComponent::Instance);
    EXPECT_EQ(Current().progress, before);

    quests = game.Reload<QuestComponent>();
    EXPECT_EQ(Current().progress, before);
    game.Advance(60'000);
    EXPECT_TRUE(QuestSystem::CanFinish(Current()));
    EXPECT_EQ(Current().progress, 120);
}

TEST_F(QuestTest, ALoadedChainFollowsTheTable) {
    QuestComponentSystem::Activate(*quests);
    for (int i = 0; i < 3; i++) {
        QuestSystem::FinishProgress(Current());
        Claim();
    }
    // From here on rows are read from this newer set, so the reload meets a changed chain. Quest 3
    // was already finished and now has a successor, so the chain goes on at 4 and quest 2 is
    // dropped from the children.
    TestTables later;  // 2 is gone, 4 is new
    TestTables::Set(later->TbQuestConfig, {.FirstQuest = 1});
    later.Add(later->TbQuest, {{.Id = 1, .NextId = 3, .Type = QuestType::Income, .Count = 100},
                               {.Id = 3, .NextId = 4, .Type = QuestType::UpgradeProducer, .Count = 1},
                               {.Id = 4, .Type = QuestType::Transportation, .Count = 7}});
    quests = game.Reload<QuestComponent>();
    EXPECT_EQ(quests->childDict.Count(), 3);
    EXPECT_EQ(quests->curQuestId, 4);
    Count(QuestType::Transportation, 1);
    EXPECT_EQ(Current().progress, 1);
}

// Levels, research and trade can each be out of reach for a while; loads never are.
struct QuestsThatWait : testing::Test {
    QuestsThatWait() {
        using enum QuestType;
        TestTables::Set(tables->TbQuestConfig, {.FirstQuest = 1});
        TestTables::Add(tables->TbQuest, {{.Id = 1, .NextId = 2, .Type = QuestType::UpgradeProducer, .Count = 5},
                                          {.Id = 2, .NextId = 3, .Type = QuestType::Research, .Count = 1},
                                          {.Id = 3, .NextId = 4, .Type = QuestType::TradeComplete, .Count = 3},
                                          {.Id = 4, .NextId = 5, .Type = QuestType::Transportation, .Count = 1},
                                          {.Id = 5, .Type = QuestType::Transportation, .Count = 1}});
        TestTables::Set(tables->TbOceanTradeConfig, {.FeatureId = 1, .MaxDailyTimes = 1});
        TestTables::Set(tables->TbResearchConfig, {.ResearchFeatureId = 1});
        TestTables::Add(tables->TbResearch, {{.Id = 1, .PageStartId = 1, .PageEndId = 1}});
        TestTables::Add(tables->TbResearchPage,
                        {{.Id = 1, .Type = ResearchPageType::One, .ItemStartId = 1, .ItemEndId = 1}});
        TestTables::Add(tables->TbResearchItem, {{.Id = 1, .CostType = CurrencyType::Coin, .CostCoin = 10}});
        game.Scene()->AddComponent<WorldComponent>();
        game.Scene()->AddComponent<OceanTradeComponent>();
        // Both worlds use research row 1, the only one set up here.
        for (int world : {1, 2}) WorldHelper::GetChild(*game.Scene(), world)->AddComponent<ResearchComponent>(1);
        quests = game.Scene()->AddComponent<QuestComponent>();
        QuestComponentSystem::Activate(*quests);
    }
    // Writes reset and level straight to their limits, so nothing is left to upgrade and no event
    // tells the quests about it.
    static void Exhaust(Producer& producer) {
        producer.GetComponent<WrapResetComponent>()->reset = producer.DocData().MaxReset;
        producer.GetComponent<WrapLevelComponent>()->level = ProducerSystem::GetMaxLevel(producer);
    }
    Producer& ProducerOf(int id) { return *ProducerHelper::GetProducerById(*game.Scene(), id); }
    // More than a getter: the transport handler runs first, and it is what moves the chain to
    // another quest when the current one can't go on. Reading curQuestId alone after Exhaust would
    // still give the old id.
    int Current() {
        FinishOnceTransportEventQuestAddProgress(*game.Scene(), {});
        return quests->curQuestId;
    }
    // Fills the current quest whatever its type, then claims it, which lets the chain choose the
    // next one.
    void Pay() {
        QuestSystem::FinishProgress(*QuestComponentSystem::GetCurrent(*quests));
        QuestHelper::GetQuestReward(*game.Scene(), quests->curQuestId);
    }

    SmallEconomy tables;
    ModelGame game{{.listTypes = RegisterFeatureTypes}};
    Ref<QuestComponent> quests;
};

// The order of payment is 4, 1, 3 in part, 5, 3, 2. A blocked quest is left for the next possible
// one, and a quest once taken is kept while it can go on, even if an earlier one opens. After each
// payment the earliest possible quest is taken.
TEST_F(QuestsThatWait, LetOthersGoFirstAndComeBack) {
    Producer& producer = StartProducer(ProducerOf(1));
    ProducerUpgradeEventQuestAddProgress(*game.Scene(), {producer});
    EXPECT_EQ(Current(), 1);
    Exhaust(producer);        // the next workshop isn't bought yet,
    EXPECT_EQ(Current(), 4);  // research and port haven't opened

    StartProducer(ProducerOf(2));
    auto port = game.Scene()->GetComponent<OceanTradeComponent>();
    FeatureSystem::Activate(*port, 2, 3);
    EXPECT_EQ(Current(), 4);  // she finishes what she is at
    Pay();
    EXPECT_EQ(Current(), 1);
    // The single upgrade counted before quest 1 was left is still there.
    EXPECT_EQ(QuestComponentSystem::GetCurrent(*quests)->progress, 1);
    Pay();
    EXPECT_EQ(Current(), 3);  // no research yet

    OceanTradeComponentSystem::Start(*port);
    PortShipLeaveEventQuestAddProgress(*game.Scene(), {});
    EXPECT_EQ(Current(), 3);  // the last play of the day still counts
    // The one play allowed per day is used up, and once it is over the trade quest with 1 of 3
    // can't go on today. Quest 4 is already paid, so 5 is next.
    port->isStart = false;
    EXPECT_EQ(Current(), 5);
    OceanTradeComponentSystem::ResetDailyTimes(*port);
    ResearchComponentSystem::Activate(*WorldHelper::GetChild(*game.Scene(), 1)->GetComponent<ResearchComponent>(), 2,
                                      3);
    Pay();
    EXPECT_EQ(Current(), 3);  // research is open, but costs coins
    game.Give(CurrencyType::Coin, 10);
    Pay();
    EXPECT_EQ(Current(), 2);
    Pay();
    EXPECT_TRUE(QuestComponentSystem::GetCurrent(*quests)->isFinish);
}

// With workshops 1 to 3 exhausted, quest 1 merely waits, because workshop 4 can still be upgraded.
// Once that is exhausted too, no upgrade can ever come, and the quest may be claimed without its
// 5.
TEST_F(QuestsThatWait, AreDoneOnlyWhenNothingIsLeftForEver) {
    for (int id : {1, 2, 3}) Exhaust(StartProducer(ProducerOf(id)));
    EXPECT_EQ(Current(), 4);  // there is another world
    Exhaust(StartProducer(ProducerOf(4)));
    Pay();
    EXPECT_EQ(Current(), 1);
    EXPECT_TRUE(QuestSystem::CanFinish(*QuestComponentSystem::GetCurrent(*quests)));
}

TEST_F(QuestTest, ABarThatFillsAgainAndAgainTellsItsSteps) {
    auto bar = game.Scene()->AddChild<ProgressComponent>();
    struct {
        int max, current, count, fills;
        int leftOver, fillsAfter;
        std::vector<int> targets;
    } cases[] = {{10, 7, 5, 0, 2, 1, {10, 2}},
                 {10, 7, 5, 3, 0, 4, {10, 0}},  // three may count
                 {10, 7, 3, 0, 0, 1, {10, 0}},
                 {10, 7, 1, 0, 8, 0, {8}},
                 {0, 0, 5, 0, 0, 0, {}}};
    // Taken by reference because Add raises fills in place. In the first case 7 + 5 passes 10, so
    // the steps are 10 and then the remaining 2, with one fill. When three fills are already
    // counted the bar still empties, but the remainder is lost.
    for (auto& each : cases) {
        bar->max = each.max;
        bar->current = each.current;
        std::vector<ProgressAddInfo> steps;
        ProgressComponentSystem::Add(*bar, each.count, 3, each.fills, steps);
        std::vector<int> targets;
        for (const ProgressAddInfo& step : steps) targets.push_back(step.targetCount);
        EXPECT_EQ(targets, each.targets);
        EXPECT_EQ(bar->current, each.leftOver);
        EXPECT_EQ(each.fills, each.fillsAfter);
    }
    // The last case left the bar at 0 of 0, so there is nothing to take away.
    EXPECT_FALSE(ProgressComponentSystem::ReduceCount(*bar));
}

}  // namespace
