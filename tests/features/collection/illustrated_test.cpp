/*
 * Tests an album whose pages open with what workshops make and are then claimed for points that
 * turn into gems. The fixture fills small tables, starts a game on them and hangs the album on the
 * first world. Album and Page look their objects up at each call, so tests can go on using them
 * after a reload.
 */
#include "features/collection/illustrated.h"

#include "config/rows/quest.h"
#include "features/types.h"
#include "model/economy_game.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/start_producer.h"
#include "model/world/world.h"

using namespace Corvane;
using namespace IllustratedComponentSystem;

namespace {

struct IllustratedTest : testing::Test {
    IllustratedTest() : game({.listTypes = RegisterFeatureTypes}) {
        TestTables::Set(
            tables->TbIllustratedConfig,
            {.IllustratedFeatureId = 1, .IllustratedFinishProgressValue = 10, .IllustratedFinishProgressReward = 5});
        // Page 7 has the lower level but the higher id, so the tests can tell the two orders
        // apart.
        TestTables::Add(tables->TbIllustrated, {{.Id = 7, .ItemId = 1, .Level = 0, .RewardValue = 4},
                                                {.Id = 5, .ItemId = 1, .Level = 1, .RewardValue = 25},
                                                {.Id = 8, .ItemId = 4}});  // of the second world
        game.Scene()->AddComponent<WorldComponent>();
        WorldHelper::GetChild(*game.Scene(), 1)->AddComponent<IllustratedComponent>();
    }
    IllustratedComponent& Album() {
        return *WorldHelper::GetChild(*game.Scene(), 1)->GetComponent<IllustratedComponent>();
    }
    Illustrated& Page(int id) { return *Album().list.Get(id); }

    SmallEconomy tables;
    ModelGame game;
};

TEST_F(IllustratedTest, ClaimedPagesBringGems) {
    EXPECT_FALSE(HasRedDot(Album()));
    EXPECT_FALSE(IllustratedSystem::GetReward(Page(5)));
    IllustratedSystem::Unlock(Page(5));
    IllustratedSystem::Unlock(Page(7));
    EXPECT_EQ(GetCanGetRewardChild(Album())->configId, 7);
    EXPECT_EQ(IllustratedSystem::GetMainSpriteName(Page(5)), "fine");

    // 25 points reach the mark of 10, which pays 5 gems and leaves 15; a second claim is refused.
    EXPECT_TRUE(IllustratedSystem::GetReward(Page(5)));
    EXPECT_FALSE(IllustratedSystem::GetReward(Page(5)));
    EXPECT_EQ(NumericHelper::GetGem(), 5);  // once, whatever is left
    EXPECT_EQ(Album().rewardCount, 15);
    // 15 + 4 = 19 passes the mark again and leaves 9.
    EXPECT_TRUE(IllustratedSystem::GetReward(Page(7)));
    EXPECT_EQ(Album().rewardCount, 9);
}

TEST_F(IllustratedTest, WorkshopsOpenWhatTheyMake) {
    Producer& producer = StartProducer(*ProducerHelper::GetProducerById(*game.Scene(), 1));
    UnlockChild(Album(), producer);
    EXPECT_TRUE(Page(7).isUnlock);
    EXPECT_FALSE(Page(5).isUnlock);
    // Page 5 needs level 1 of the same item, so it opens only after the rebuild; UnlockMade also
    // opens the lower level again.
    RebuildProducer(producer);
    Page(7).isUnlock = false;
    UnlockMade(Album());
    EXPECT_TRUE(Page(7).isUnlock && Page(5).isUnlock);
}

TEST_F(IllustratedTest, ASavedAlbumGetsNewPages) {
    IllustratedSystem::Unlock(Page(5));
    TestTables::Add(tables->TbIllustrated, {{.Id = 9, .ItemId = 2}});
    game.Reload<WorldComponent>();
    // Pages 7 and 5 and the new 9; page 8 belongs to the other world.
    EXPECT_EQ(Album().list.Count(), 3);
    EXPECT_TRUE(Page(5).isUnlock);
    EXPECT_FALSE(Page(9).isUnlock);
}

}  // namespace
