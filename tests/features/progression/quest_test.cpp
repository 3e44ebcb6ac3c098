#include "config/rows/quest.h"

#include "config/rows/producer.h"
#include "config/rows/reward.h"
#include "config/tables.h"
#include "features/progression/progress_counter.h"
#include "features/progression/quest.h"
#include "features/types.h"
#include "model/economy_game.h"
#include "model/fixture.h"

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
    void Count(QuestType type, double amount) { QuestHelper::CurrentQuestAddProgress(*game.Scene(), type, amount); }
    void Claim() { QuestHelper::GetQuestReward(*game.Scene(), quests->curQuestId); }
    Quest& Current() { return *QuestComponentSystem::GetCurrent(*quests); }
    int Gems() { return game.Scene()->GetComponent<PlayerInfoComponent>()->gem; }

    TestTables tables;
    ModelGame game{{.listTypes = RegisterFeatureTypes, .listEvents = [](EventTable& events) {
                        HearAll<QuestAvailableEvent, QuestAddProgressEvent, QuestFinishEvent>(events);
                    }}};
    Ref<QuestComponent> quests;
};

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
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"QuestAvailableEvent", "QuestAddProgressEvent",
                                                     "QuestAddProgressEvent", "QuestFinishEvent"}));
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

TEST_F(QuestTest, MinutesCountWhileThePlayerPlays) {
    QuestComponentSystem::Activate(*quests);
    QuestSystem::FinishProgress(Current());
    Claim();
    game.Advance(70'000);
    EXPECT_NEAR(Current().progress, 70, 1);
    TimeScaleComponentSystem::Pause(*TimeScaleComponent::Instance);
    double before = Current().progress;
    game.Advance(10'000);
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

TEST(QuestForLevels, IsDoneWhenNoneAreLeft) {
    SmallEconomy tables;
    TestTables::Set(tables->TbQuestConfig, {.FirstQuest = 1});
    TestTables::Add(tables->TbQuest, {{.Id = 1, .NextId = 2, .Type = QuestType::UpgradeProducer, .Count = 5},
                                      {.Id = 2, .Type = QuestType::UpgradeProducer, .Count = 5}});
    ModelGame game{{.listTypes = RegisterFeatureTypes}};
    game.Scene()->AddComponent<WorldComponent>();
    auto quests = game.Scene()->AddComponent<QuestComponent>();
    QuestComponentSystem::Activate(*quests);
    Producer& producer = StartProducer(*ProducerHelper::GetProducerById(*game.Scene(), 1));
    auto levelUp = [&] { ProducerUpgradeEventQuestAddProgress(*game.Scene(), {producer}); };
    levelUp();
    EXPECT_EQ(QuestComponentSystem::GetCurrent(*quests)->progress, 1);

    producer.GetComponent<WrapResetComponent>()->reset = producer.DocData().MaxReset;
    EconomyTest::SetLevel(producer, ProducerSystem::GetMaxLevel(producer));
    levelUp();
    for (int id : {1, 2}) {  // the next one asks for levels too
        EXPECT_EQ(quests->curQuestId, id);
        EXPECT_TRUE(QuestSystem::CanFinish(*QuestComponentSystem::GetCurrent(*quests)));
        QuestHelper::GetQuestReward(*game.Scene(), id);
    }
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
    EXPECT_FALSE(ProgressComponentSystem::ReduceCount(*bar));
}

}  // namespace
