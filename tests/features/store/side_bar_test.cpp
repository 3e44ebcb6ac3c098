/*
 * Checks what the edge of the screen offers: a timed boost, visitors, a lent engineer and a piggy
 * bank. All share feature 90, and the fixture sets up their rows, while each test adds the
 * components it needs. Most of the work is done by timers, so tests advance the clock and then
 * look at state or at the events heard.
 */
#include "config/rows/gate.h"
#include "config/rows/offer.h"
#include "features/engineer/engineer.h"
#include "features/store/piggy_bank.h"
#include "features/store/side_bar_ads.h"
#include "features/store/side_bar_information.h"
#include "features/store/special_ad.h"
#include "features/types.h"
#include "model/economy_game.h"

namespace Corvane {
namespace {

// The tests depend on these entries for boosts ending, visitors appearing and cooldowns running
// out as the clock moves.
void ListTimers(TimerTable& timers) {
    using namespace TimerInvokeType;
    timers.On<SideBarAdStart, SideBarAdStartTimer>();
    timers.On<SideBarAdReappear, SideBarAdReappearTimer>();
    timers.On<SideBarInformationSpawn, SideBarInformationComponentSpawnTimer>();
    timers.On<SpecialAdStart, SpecialAdStartTimer>();
    timers.On<SpecialAdReappear, SpecialAdReappearTimer>();
}

// What turns up at the edge of the screen, in a world without workshops.
struct SideBarTest : testing::Test {
    SideBarTest() {
        // Opens at value 5 for id 2, so activating with 2 and 4 does nothing, while 2 and 5 opens
        // the feature.
        TestTables::Add(tables->TbFeature, {{.Id = 90, .ActiveId = 2, .ActiveValue = 5}});
        TestTables::Add(tables->TbSideBarAd, {{.Id = 1,
                                               .Type = ESideBarAdType::DoubleIncome,
                                               .FeatureId = 90,
                                               .CoolDownDuration = 60,
                                               .RewardDuration = 300}});
        TestTables::Add(tables->TbSpecialAd, {{.Id = 1,
                                               .Type = ESpecialAdType::Engineer,
                                               .FeatureId = 90,
                                               .CoolDownDuration = 60,
                                               .RewardDuration = 300}});
        TestTables::Set(
            tables->TbSideBarInformationConfig,
            {.SideBarInformationFeatureId = 90, .SideBarInformationMaxCount = 2, .SideBarInformationInterval = 90});
        using enum ESideBarInformationType;
        TestTables::Add(tables->TbSideBarInformation, {{.Id = 1, .Type = Gem, .Value = 2, .RewardValue = 5},
                                                       {.Id = 2, .Type = Engineer},
                                                       {.Id = 3, .Type = News}});
        TestTables::Set(tables->TbPiggyBankConfig, {.PiggyBankFeatureId = 90, .PiggyBankNeedStarCount = 2});
    }
    SmallEconomy tables;
    ModelGame game{{.listTypes = RegisterFeatureTypes,
                    .listEvents = HearAll<SideBarFeatureActivateEvent, SideBarAdActionStartEvent,
                                          SideBarAdActionStopEvent, SideBarAdReappearFinishEvent, PiggyBankAddStar>,
                    .listTimers = ListTimers}};
};

// Two starts make one run of 600 seconds and one start event. After 500 seconds 100 are left; they
// survive the reload, and continuing publishes the start event again. Then come the stop, 60
// seconds of cooldown and its end.
TEST_F(SideBarTest, ABoostRunsPausesAndComesBack) {
    using namespace SideBarAdComponentSystem;
    auto boosts = game.Scene()->AddComponent<SideBarAdComponent>();
    Activate(*boosts, 2, 4);
    EXPECT_TRUE(TakeHeard().empty());
    Activate(*boosts, 2, 5);
    // Looks the boost up afresh each time, because the reload in the middle of the test puts a new
    // component on the scene.
    auto boost = [&] {
        return GetChild(*game.Scene()->GetComponent<SideBarAdComponent>(), ESideBarAdType::DoubleIncome);
    };
    SideBarAdSystem::StartAction(*boost());
    SideBarAdSystem::StartAction(*boost());
    game.Advance(500'000);
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"SideBarFeatureActivateEvent", "SideBarAdActionStartEvent"}));

    ContinueActionTimer(*game.Reload<SideBarAdComponent>());
    EXPECT_TRUE(SideBarAdSystem::IsAction(*boost()));
    game.Advance(101'000);
    EXPECT_TRUE(SideBarAdSystem::IsCoolingDown(*boost()));
    game.Advance(60'000);
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"SideBarAdActionStartEvent", "SideBarAdActionStopEvent",
                                                     "SideBarAdReappearFinishEvent"}));
}

// Nobody comes before activation. Afterwards 400 seconds hold four intervals of 90, yet the count
// stays at the maximum of 2.
TEST_F(SideBarTest, VisitorsComeWhileThereIsRoom) {
    using namespace SideBarInformationComponentSystem;
    game.Scene()->AddComponent<WorldComponent>();
    auto engineers = game.Scene()->AddComponent<SpecialAdComponent>()->childDict.Get(1);
    auto visitors = game.Scene()->AddComponent<SideBarInformationComponent>();
    auto count = [&] {
        return std::ranges::count_if(visitors->childDict.All(), [](auto& one) { return one->isShow; });
    };
    game.Advance(100'000);
    EXPECT_EQ(count(), 0);
    Activate(*visitors, 2, 5);
    // Set by hand to look like a lent engineer at work, which keeps the engineer visitor away and
    // leaves gem and news to fill both places.
    engineers->actionTimer->hasTimer = true;
    game.Advance(400'000);
    EXPECT_EQ(count(), 2);
    Spawn(*visitors, false);
    EXPECT_FALSE(visitors->childDict.Get(2)->isShow);  // there is one already
    engineers->actionTimer->hasTimer = false;
    // Called directly, Spawn is not held to the maximum of 2, so the engineer becomes the third.
    Spawn(*visitors, false);
    EXPECT_EQ(count(), 3);
    // Value 2 times RewardValue 5.
    EXPECT_EQ(SideBarInformationSystem::GetAdRewardValue(*visitors->childDict.Get(1)), 10);
}

// The offer begins with its cooldown of 60 seconds. Two claims lend one engineer for 300 + 300
// seconds, so he is still there after 599 and gone one second later, when the cooldown starts
// again.
TEST_F(SideBarTest, EveryWorldHasAnEngineerMoreWhileOneIsLent) {
    using namespace SpecialAdSystem;
    game.Scene()->AddComponent<WorldComponent>();
    auto& first = *WorldHelper::GetChild(*game.Scene(), 1);
    auto engineers = first.AddComponent<EngineerComponent>();
    WorldHelper::GetChild(*game.Scene(), 2)->AddComponent<EngineerComponent>();
    auto ads = game.Scene()->AddComponent<SpecialAdComponent>();
    SpecialAdComponentSystem::Activate(*ads, 2, 5);
    auto ad = SpecialAdComponentSystem::GetChild(*ads, ESpecialAdType::Engineer);
    EXPECT_TRUE(IsActivate(*ad) && IsCoolingDown(*ad));
    game.Advance(60'000);
    EXPECT_FALSE(IsCoolingDown(*ad));

    // Counted just before the claim, so the test doesn't depend on how many engineers a world
    // starts with.
    std::size_t before = engineers->engineers.size();
    ClaimReward(*ad);
    ClaimReward(*ad);  // lasts longer
    EXPECT_EQ(engineers->engineers.size(), before + 1);
    game.Advance(599'000);
    EXPECT_TRUE(IsAction(*ad));
    game.Advance(1'000);
    EXPECT_EQ(engineers->engineers.size(), before);
    EXPECT_TRUE(IsCoolingDown(*ad));
}

// A star before activation is lost. Of the three that follow, the bank keeps the 2 it needs; the
// third changes nothing and publishes nothing, and the count survives a reload.
TEST_F(SideBarTest, ThePigTakesStarsUntilItIsFull) {
    using namespace PiggyBankComponentSystem;
    auto bank = game.Scene()->AddComponent<PiggyBankComponent>();
    AddStar(*bank, {});
    EXPECT_EQ(bank->nowStarCount, 0);
    FeatureSystem::Activate(*bank, 2, 5);
    for (int star = 0; star < 3; ++star) AddStar(*bank, {});
    EXPECT_EQ(game.Reload<PiggyBankComponent>()->nowStarCount, 2);
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>(2, "PiggyBankAddStar")));
}

}  // namespace
}  // namespace Corvane
