/*
 * Tests the countdown of something that is built, the price for skipping the rest of it, and the
 * gates that a feature passes on its way to being usable. A small component stands for the
 * building: its Awake adds the gates, StartAvailable begins the countdown, and a timer calls Tick
 * until the build is finished. Some tests call Tick by hand and count ticks, while others advance
 * the clock of the game and let the timer do it. The started and finished events are recorded by
 * name.
 */
#include "model/kit/available.h"

#include "config/rows/gate.h"
#include "framework/core/time.h"
#include "model/fixture.h"
#include "model/kit/build_steps.h"
#include "model/kit/feature_gate.h"

using namespace Corvane;

// Something that is built, under the name of a type that a save knows.
namespace Corvane::BuildTest {

struct StartedEvent {
    Ref<Entity> data;
};
struct FinishedEvent {
    Ref<Entity> data;
};

// The 1 in BuildSteps is the timer number under which the fixture lists Tick, so the two have to
// agree.
struct RateComponent : Entity {
    using Build = BuildSteps<1, StartedEvent, FinishedEvent>;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(RateComponent& self, int availableId) {
    self.AddComponent<WrapUnlockComponent>();
    self.AddComponent<AvailableComponent>(availableId);
    self.AddComponent<ManualAvailableComponent>();
}
// RunAvailable takes one step of the countdown and returns true once nothing is left, so
// FinishAvailable runs only on that last tick.
void Tick(RateComponent& self) {
    if (BuildSystem::RunAvailable(self)) BuildSystem::FinishAvailable(self);
}

}  // namespace Corvane::BuildTest

namespace {

using namespace BuildTest;

struct AvailableTest : testing::Test {
    AvailableTest() {
        // Row 1 is the usual build of 600 seconds, row 2 has no duration, and row 3 loses 9 of its
        // price of 10 with each step, so its second reduction would go below zero.
        tables.Add(tables->TbAvailable,
                   {{.Id = 1, .CostTime = 600'000, .CostType = CurrencyType::Gem, .Cost = 50, .CostReduce = 5},
                    {.Id = 2, .CostTime = 0},
                    {.Id = 3, .CostTime = 600'000, .CostType = CurrencyType::Gem, .Cost = 10, .CostReduce = 9}});
    }
    Ref<RateComponent> Start(int availableId) {
        auto building = game.Scene()->AddComponent<RateComponent>(availableId);
        WrapUnlockComponentSystem::Unlock(*building->GetComponent<WrapUnlockComponent>());
        BuildSystem::StartAvailable(*building);
        return building;
    }
    static AvailableComponent& Work(const Ref<RateComponent>& building) {
        return *building->GetComponent<AvailableComponent>();
    }
    TestTables tables;
    ModelGame game{{.listTypes = [](Types& types) { types.Add<RateComponent>(9003); },
                    .listEvents =
                        [](EventTable& events) {
                            events.On<StartedEvent, Hear<StartedEvent>>();
                            events.On<FinishedEvent, Hear<FinishedEvent>>();
                        },
                    .listTimers = [](TimerTable& timers) { timers.On<1, Tick>(); }}};
};

// A tick is worth one second, so 600 ticks use up the 600'000 milliseconds. The price falls only
// once a full minute has been passed: tick 60 leaves 540'000 and still costs 50, tick 61 leaves
// 539'000 and costs 45. The last step down to 5 comes at tick 541.
TEST_F(AvailableTest, SkippingGetsCheaperByTheMinute) {
    auto building = Start(1);
    int price = Work(building).currencyInfo.value;
    std::vector<std::pair<int, int>> changes{{0, price}};
    int tick = 0;
    while (!BuildSystem::IsAvailable(*building)) {
        ++tick;
        BuildTest::Tick(*building);
        if (std::exchange(price, Work(building).currencyInfo.value) != price) changes.emplace_back(tick, price);
    }
    EXPECT_EQ(tick, 600);
    EXPECT_EQ(
        changes,
        (std::vector<std::pair<int, int>>{
            {0, 50}, {61, 45}, {121, 40}, {181, 35}, {241, 30}, {301, 25}, {361, 20}, {421, 15}, {481, 10}, {541, 5}}));
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"StartedEvent", "FinishedEvent"}));
}

TEST_F(AvailableTest, SkippingNeverPaysThePlayer) {
    auto building = Start(3);
    // By tick 300 the price has been reduced four times, at 61, 121, 181 and 241. Without a floor
    // it would be 10 - 4 * 9 = -26, and buying would add gems to the wallet. It stops at 0, and a
    // price of 0 can be paid from an empty wallet.
    for (int tick = 0; tick < 300; ++tick) BuildTest::Tick(*building);
    EXPECT_EQ(Work(building).currencyInfo.value, 0);
    EXPECT_TRUE(AvailableHelper::AvailableByCurrency(Work(building)));
    EXPECT_EQ(NumericHelper::GetGem(), 0);
}

TEST_F(AvailableTest, TheRestCanBeBoughtOnce) {
    auto building = Start(1);
    game.Give(CurrencyType::Gem, 49);
    EXPECT_FALSE(AvailableHelper::AvailableByCurrency(Work(building)));
    // With 49 gems the price of 50 is refused and nothing is taken. Now there are 100: the first
    // purchase leaves 50, and the second is refused although it could be paid, because the build
    // is done and its timer has ended.
    game.Give(CurrencyType::Gem, 51);
    EXPECT_TRUE(AvailableHelper::AvailableByCurrency(Work(building)));
    EXPECT_FALSE(AvailableHelper::AvailableByCurrency(Work(building)));
    EXPECT_EQ(NumericHelper::GetGem(), 50);
    EXPECT_FALSE(AvailableComponentSystem::HasTimer(Work(building)));
}

TEST_F(AvailableTest, WithoutDurationItIsBuiltAtOnce) {
    auto building = Start(2);
    EXPECT_TRUE(BuildSystem::IsAvailable(*building));
    EXPECT_FALSE(AvailableComponentSystem::HasTimer(Work(building)));
    // Starting is still announced, but no finished event follows, because no tick ever ends this
    // build.
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"StartedEvent"}));
}

// Twice, because the save holds the countdown in two places and only one of them counts.
TEST_F(AvailableTest, ABuildGoesOnWhereItWasSaved) {
    auto building = Start(1);
    std::int64_t rest = 600'000;
    for (int load = 0; load < 2; ++load) {
        game.Advance(61'000);
        // In the second round this also shows that the countdown went on from the saved rest and
        // not from the full duration.
        EXPECT_LT(Work(building).actionTimer->restTime, rest);
        rest = Work(building).actionTimer->restTime;

        building = game.Reload<RateComponent>();
        // Moves the clock by a day without running the game. The rest must stay the same, so time
        // spent away does not count towards the build.
        game.clock.milliseconds += TimeHelper::OneDay;
        TakeHeard();
        // Loading alone does not resume the build. This call does, and it publishes the started
        // event again, which is why the events are cleared just before.
        BuildSystem::ContinueAvailable(*building);
        EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"StartedEvent"}));
        EXPECT_EQ(Work(building).actionTimer->restTime, rest);
        // Right after resuming, the price is the full one of the row in both rounds, although more
        // than a minute has been built. Progress is carried by restTime alone.
        EXPECT_EQ(Work(building).currencyInfo.value, 50);
    }
    game.Advance(600'000);
    EXPECT_TRUE(BuildSystem::IsAvailable(*building));
}

// A tick for a disposed owner would be logged as a failure.
TEST_F(AvailableTest, ALoadedBuildEndsWithItsOwner) {
    Start(1);
    BuildSystem::ContinueAvailable(*game.Reload<RateComponent>());
    game.Scene()->RemoveComponent<RateComponent>();
    game.Advance(5'000);
    // One started event comes from the start and one from resuming.
    EXPECT_EQ(TakeHeard().size(), 2);
}

// The gate that is asked for must exist and be passed. Gates before it may be missing, but one
// that is there and not passed blocks: "A" is available, "uA" is not, and "aM" is not started
// although its last gate is passed.
TEST_F(AvailableTest, FeatureGroupPassesGatesThatAreMissing) {
    struct Case {
        std::string_view gates;  // u: unlock, a: available, m: started; upper case: passed
        bool isAvailable, isManualAvailable;
    };
    for (Case test : {Case{"", false, false},
                      {"U", false, false},
                      {"A", true, false},
                      {"uA", false, false},
                      {"UA", true, false},
                      {"M", false, true},
                      {"UM", false, true},
                      {"uM", false, false},
                      {"aM", false, false},
                      {"UAm", true, false},
                      {"UaM", false, false},
                      {"UAM", true, true}}) {
        auto entity = game.Scene()->AddChild<UnitComponent>();
        for (char gate : test.gates) {
            // Upper-case letters come before 'a' in ASCII, so this tells "U" from "u".
            bool isPassed = gate < 'a';
            if (gate == 'u' || gate == 'U') entity->AddComponent<WrapUnlockComponent>()->isUnlock = isPassed;
            if (gate == 'a' || gate == 'A') entity->AddComponent<AvailableComponent>(1)->isAvailable = isPassed;
            if (gate == 'm' || gate == 'M') {
                entity->AddComponent<ManualAvailableComponent>()->isManualAvailable = isPassed;
            }
        }
        EXPECT_EQ(FeatureGroup::IsAvailable(*entity), test.isAvailable) << test.gates;
        EXPECT_EQ(FeatureGroup::IsManualAvailable(*entity), test.isManualAvailable) << test.gates;
    }
}

TEST_F(AvailableTest, AFeatureSwitchesOnOnce) {
    tables.Add(tables->TbFeature, {{.Id = 4, .ActiveId = 20, .ActiveValue = 10}});
    auto gate = game.Scene()->AddComponent<WrapFeatureComponent>(4);
    // Both numbers have to be reached. The first call fails on the id despite its high value, the
    // second on the value, and the third passes with an id above the one in the row. Once on,
    // neither Activate nor DoActivate reports success again.
    EXPECT_FALSE(WrapFeatureComponentSystem::Activate(*gate, 19, 100));
    EXPECT_FALSE(WrapFeatureComponentSystem::Activate(*gate, 20, 9));
    EXPECT_TRUE(WrapFeatureComponentSystem::Activate(*gate, 21, 10));
    EXPECT_FALSE(WrapFeatureComponentSystem::Activate(*gate, 21, 10));
    EXPECT_FALSE(WrapFeatureComponentSystem::DoActivate(*gate));
}

}  // namespace
