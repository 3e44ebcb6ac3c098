/*
 * Checks how many spins the wheel allows in a day, which of them are free, and how prizes are
 * drawn and paid. WheelTest puts its rows into the tables of SmallEconomy and only then adds the
 * wheel to the scene. The tests call the wheel's functions directly and read its counters or the
 * player's gems and money.
 */
#include "config/rows/turntable.h"
#include "features/turntable/turntable.h"

#include "framework/core/random.h"
#include "model/economy/formulas.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/start_producer.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

struct WheelTest : SmallEconomy, testing::Test {
    WheelTest() {
        Set((*this)->TbTurntableConfig,
            {.LuckyTurntableId = 1, .RedoubleTurntableId = 1, .DailyMaxTimes = 3, .DailyFreeTimes = 1, .FeatureId = 1});
        // The first reward has weight 0, so index 0 must never be drawn.
        Add((*this)->TbTurntableReward, {{.Id = 1, .Rewards = {{.Weight = 0}, {.Weight = 5}, {.Weight = 5}}}});
        wheel = game.Scene()->AddComponent<TurntableComponent>();
    }
    ModelGame game{{.listTypes = [](Types& types) {
        types.Add<TurntableComponent>(3008);
        types.Add<LuckyTurntable>(3010);
        types.Add<RedoubleTurntable>(3009);
    }}};
    // Declared after the game, so this hold on the wheel is let go before the game ends.
    Ref<TurntableComponent> wheel;
};

}  // namespace

TEST_F(WheelTest, SomeSpinsADayAndTheFirstOnesFree) {
    using namespace TurntableComponentSystem;
    EXPECT_TRUE(IsFree(*wheel));
    AddTimes(*wheel);
    EXPECT_FALSE(IsFree(*wheel));
    // Without films to pay with, every spin of the day is free: the refresh raises the free ones
    // from 1 to DailyMaxTimes, 3.
    Seams().isRewardAdEnable = [] { return false; };
    EXPECT_TRUE(IsFree(*wheel));
    RefreshDailyFreeTimes(*wheel);
    EXPECT_EQ(wheel->dailyFreeTimes, 3);
    AddTimes(*wheel);
    EXPECT_TRUE(HasTimes(*wheel));
    // The third spin uses up the day, until the midnight handler starts the count again.
    AddTimes(*wheel);
    EXPECT_FALSE(HasTimes(*wheel));
    DailyMidnightResetEventTurntableDailyCountReset(*game.Scene(), {});
    EXPECT_TRUE(HasTimes(*wheel));
}

TEST_F(WheelTest, PrizesAreDrawnByWeightAndPaid) {
    const DocTurntable& table = wheel->GetComponent<LuckyTurntable>()->DocData();
    for (int i = 0; i < 50; ++i) EXPECT_NE(TurntableHelper::GetRandomReward(table), 0);

    game.Scene()->AddComponent<WorldComponent>();
    game.Scene()->AddComponent<NumericalCalculationComponent>();
    auto add = [&](TurntableRewardType type, float count, float redoubleCount) {
        return TurntableHelper::AddReward(*game.Scene(), {.Reward = {.Type = type, .Count = count}}, redoubleCount);
    };
    // The fraction is cut only after the doubling: 2.9 * 2 = 5.8 gives 5, not 4. Only the diamonds
    // become gems, 2 + 5 = 7.
    EXPECT_EQ(add(TurntableRewardType::Diamond, 2.9f, 1), 2);
    EXPECT_EQ(add(TurntableRewardType::Diamond, 2.9f, 2), 5);
    EXPECT_EQ(add(TurntableRewardType::Redouble, 2.9f, 1), 2);
    EXPECT_EQ(add(TurntableRewardType::Prop, 2.9f, 1), 0);
    EXPECT_THROW(add(TurntableRewardType{5}, 1, 1), Host::ArgumentOutOfRange);
    EXPECT_EQ(NumericHelper::GetGem(), 7);
    // Money prizes are counted in seconds of income, so something has to earn first.
    StartProducer(*ProducerHelper::GetFirst(*game.Scene()));
    double before = NumericHelper::GetMoney();
    add(TurntableRewardType::Money, 30, 1);
    EXPECT_NEAR(NumericHelper::GetMoney() - before,
                Formulas::GetTotalIncomeInSecond() * 30, 1);
}

}  // namespace Corvane
