/*
 * Plays the harbour game through its component: ships wait in rows, go to load points, and the
 * points scored turn into gems and coins. A play needs the feature activated, then InitLoad to lay
 * out ships and trucks, then Start, and it ends with ClaimRewards, which lets the world run again
 * and begins the pause before the next play. The tests change the component's state directly, with
 * no screen to move the ships, and check the events it publishes by name and order.
 */
#include "config/rows/ocean_trade.h"

#include "features/ocean_trade/ocean_trade.h"
#include "features/types.h"
#include "framework/core/random.h"
#include "model/kit/feature.h"
#include "model/small_economy.h"
#include "model/world/world.h"

using namespace Corvane;
using namespace OceanTradeComponentSystem;

namespace {

using Names = std::vector<std::string>;

// Two ships a row: red ones first, then blue, then green for ever.
struct PortTables : SmallEconomy {
    PortTables() {
        Tables& t = *operator->();
        // Every 10 points can be turned into 2 gems. Coins are counted in whole lots: 25 red
        // points hold two lots of 10 and give 2 * 3, and 7 gem rewards hold one lot of 5 and give
        // 4. CoolDownDuration is in seconds.
        Set(t.TbOceanTradeConfig, {.FeatureId = 1,
                                   .MaxDailyTimes = 2,
                                   .GetGemMaxPoint = 10,
                                   .RewardGemCount = 2,
                                   .CoinRewardAdMul = 2,
                                   .RedDeliver = 10,
                                   .RedDeliverCoinReward = 3,
                                   .GemDeliver = 5,
                                   .GemDeliverCoinReward = 4,
                                   .Duration = 90,
                                   .MaxAddGameTime = 20,
                                   .CoolDownDuration = 3,
                                   .ExtendTime = 30,
                                   .InitPortShipRow = 3,
                                   .InitRowShipCount = 2,
                                   .InitPortVehicleRow = 2});
        // Place 1 is open from the start; place 2 stays locked until it is paid for or unlocked
        // directly.
        Add(t.TbPortLoadPoint, {{.Id = 1, .UnlcokType = UnlcokType::Free},
                                {.Id = 2, .UnlcokType = UnlcokType::Currency, .UnlockCost = 2, .UnlockCostUnit = 3}});
        Add(t.TbPortShipRule, {{.RowNum = 1, .ColorList = {ColorType::Red}, .CapacityList = {4}},
                               {.RowNum = 2, .ColorList = {ColorType::Blue}, .CapacityList = {5}},
                               {.RowNum = 3, .ColorList = {ColorType::Green}, .CapacityList = {1}}});
        // The list gives the share of each ship row that a truck row brings: all of the 2 * 4 = 8
        // red and a quarter of the 2 * 5 = 10 blue. MaxCombo limits a run of one colour to two.
        Add(t.TbPortVehicleRule, {{.RowNum = 1, .PercrntList = {1, 0.25f}, .MinCombo = 1, .MaxCombo = 2}});
    }
};

struct OceanTradeTest : testing::Test {
    OceanTradeTest()
        : game({.listTypes = RegisterFeatureTypes,
                .listEvents = HearAll<OceanTradeActivateEvent, OceanTradeReappearStartEvent,
                                      OceanTradeReappearFinishEvent, AllPortShipMoveEvent, GenerateRowEvent>,
                .listTimers = [](TimerTable& timers) {
                    timers.On<TimerInvokeType::OceanTradeReappear, OceanTradeComponentReappearTimer>();
                }}) {
        game.Scene()->AddComponent<WorldComponent>();
        game.Scene()->AddComponent<OceanTradeComponent>();
        // Drops what was published while the scene was built, so each test compares only its own
        // events.
        TakeHeard();
    }

    OceanTradeComponent& Trade() { return *game.Scene()->GetComponent<OceanTradeComponent>(); }
    // Counts from 0, while the ids in the table start at 1; rows and columns in Ship start at 1 as
    // well.
    PortLoadPoint& Point(int index) { return *Trade().portLoadPointDict.Get(index + 1); }
    PortShip& Ship(int row, int column) { return *Trade().portShipRowDict.Get(row)->portShipDict.Get(column); }
    void Play() {
        FeatureSystem::Activate(Trade(), 2, 3);
        InitLoad(Trade());
        OceanTradeComponentSystem::Start(Trade());
    }
    void Send(PortShip& ship) {
        // Clears the place first, so that the single free one can take ship after ship. The place
        // and the ship then each get the other's id, and both halves are needed.
        Point(0).shipId = 0;
        PortLoadPointSystem::SetShipId(Point(0), ship.Id);
        PortShipSystem::SetPointId(ship, Point(0).Id);
    }

    // Stands before the game because members are built in the order of their declaration, and the
    // game has to find the tables filled.
    PortTables tables;
    ModelGame game;
};

TEST_F(OceanTradeTest, ADayHasPlaysWithPausesBetweenThem) {
    Play();
    EXPECT_TRUE(WorldHelper::IsWorldPaused(*game.Scene()));
    EXPECT_EQ(Trade().dailyTimes, 1);
    // A second Start during a play must not use up another of the day's plays.
    OceanTradeComponentSystem::Start(Trade());  // runs already
    EXPECT_EQ(Trade().dailyTimes, 1);

    ClaimRewards(Trade());
    EXPECT_FALSE(WorldHelper::IsWorldPaused(*game.Scene()));
    EXPECT_TRUE(HasTimer(Trade()));
    // The pause is CoolDownDuration = 3 seconds, so its timer is gone after exactly 3000
    // milliseconds.
    game.Advance(3000);
    EXPECT_FALSE(HasTimer(Trade()));
    EXPECT_EQ(TakeHeard(),
              (Names{"OceanTradeActivateEvent", "OceanTradeReappearStartEvent", "OceanTradeReappearFinishEvent"}));

    Play();
    ClaimRewards(Trade());
    EXPECT_FALSE(HasTimer(Trade()));  // it was the last one
    // MaxDailyTimes is 2, so this third try does not start.
    Play();
    EXPECT_FALSE(Trade().isStart);
    ResetDailyTimes(Trade());
    EXPECT_EQ(Trade().dailyTimes, 2);
}

TEST_F(OceanTradeTest, PointsBecomeGemsAndCoins) {
    Play();
    AddPoint(Trade(), ColorType::Red, 25);
    AddPoint(Trade(), ColorType::Blue, 4);  // worth nothing in these tables
    // 25 + 4 = 29 points pay for two rewards of 10 and leave 9, too few for a third; the gems are
    // 2 * 2 = 4.
    EXPECT_TRUE(CanGetGemReward(Trade()));
    EXPECT_TRUE(CanGetGemReward(Trade()));
    EXPECT_FALSE(CanGetGemReward(Trade()));
    EXPECT_EQ(Trade().currentPoint, 9);
    EXPECT_EQ(NumericHelper::GetGem(), 4);

    Trade().getGemCount = 7;
    EXPECT_EQ(GetTotalCoinReward(Trade()), 10);  // 2 * 3 + 4
    // Doubles by CoinRewardAdMul, so the 10 coins become 20 when they are claimed.
    DoubleReward(Trade());
    ClaimRewards(Trade());
    EXPECT_EQ(NumericHelper::GetCoin(), 20);
    EXPECT_EQ(GetTotalCoinReward(Trade()), 1);  // nobody goes home with nothing
}

TEST_F(OceanTradeTest, EachColumnOfShipsIsAQueue) {
    Play();
    EXPECT_FALSE(PortShipSystem::HasObstacle(Ship(1, 1)));
    // The ship at (2, 1) is blocked by the one before it in its own column only: sending (1, 1)
    // frees it, but (2, 2) still waits behind (1, 2).
    EXPECT_TRUE(PortShipSystem::HasObstacle(Ship(2, 1)));
    Send(Ship(1, 1));
    EXPECT_FALSE(PortShipSystem::HasObstacle(Ship(2, 1)));
    EXPECT_TRUE(PortShipSystem::HasObstacle(Ship(2, 2)));
    EXPECT_EQ(Trade().currentMaxRow, 3);

    TakeHeard();
    // With both ships of row 1 gone, the rows move up and one more is made at the back: ship rows
    // go from 3 to 4, truck rows from 2 to 3.
    Send(Ship(1, 2));
    EXPECT_EQ(TakeHeard(), (Names{"AllPortShipMoveEvent", "GenerateRowEvent"}));
    EXPECT_EQ(Trade().currentRow, 2);
    EXPECT_EQ(Trade().currentMaxRow, 4);
    EXPECT_EQ(Trade().currentPortVehicleMaxRow, 3);
    EXPECT_EQ(Ship(4, 1).color, ColorType::Green);  // like the last row of the table
}

TEST_F(OceanTradeTest, APlaceIsFreeUntilItsShipHasArrived) {
    Play();
    EXPECT_EQ(OceanTradeHelper::GetLockPortLoadPoint(Trade())->configId, 2);
    Send(Ship(1, 1));
    // The two questions differ: GetEmpty asks for a place that no ship has been given, HasEmpty
    // still counts a place whose ship is on its way. Only waitLoad, set when the ship is there,
    // makes the second one false.
    EXPECT_FALSE(OceanTradeHelper::GetEmptyPortLoadPoint(Trade()));
    EXPECT_TRUE(OceanTradeHelper::HasEmptyPortLoadPoint(Trade()));
    Ship(1, 1).waitLoad = true;
    EXPECT_FALSE(OceanTradeHelper::HasEmptyPortLoadPoint(Trade()));

    // Without enough money the call changes nothing, and the place stays locked.
    PortLoadPointSystem::CostUnlock(Point(1));
    EXPECT_FALSE(Point(1).isUnlock);
    game.Give(CurrencyType::Money, 1000);
    PortLoadPointSystem::CostUnlock(Point(1));
    EXPECT_TRUE(OceanTradeHelper::HasEmptyPortLoadPoint(Trade()));
    EXPECT_EQ(NumericHelper::GetMoney(), 0);

    PortShipSystem::Leave(Ship(1, 1));
    EXPECT_TRUE(PortLoadPointSystem::IsEmpty(Point(0)));
}

// Of the second row it brings a quarter: 2.5 containers of 10, which are 2.
TEST_F(OceanTradeTest, TrucksBringTheSharesOfTheirRowsInRuns) {
    // The order of the trucks is random, so it is tried with twenty seeds; the counts must be the
    // same for each of them.
    for (int seed = 0; seed < 20; seed++) {
        RandomGenerator::Seed(seed);
        InitLoad(Trade());
        std::string colors;
        for (const auto& vehicle : Trade().portVehicleRowDict.Get(1)->portVehicleDict) {
            colors += vehicle->color == ColorType::Red ? 'r' : 'b';
        }
        EXPECT_EQ(std::ranges::count(colors, 'r'), 8);
        EXPECT_EQ(std::ranges::count(colors, 'b'), 2);
        // Only the part up to the last blue is checked for runs. Two blues can part at most three
        // runs of two reds, which is 6 of the 8, so the reds left over at the end may have to
        // stand in a longer run.
        std::size_t lastBlue = colors.rfind('b');
        EXPECT_EQ(colors.substr(0, lastBlue).find("rrr"), std::string::npos) << colors;
    }
}

TEST_F(OceanTradeTest, OnlyPlacesAndTheDaySurviveARestart) {
    Play();
    Send(Ship(1, 1));
    PortLoadPointSystem::Unlock(Point(1));
    AddPoint(Trade(), ColorType::Red, 10);
    EXPECT_FALSE(AddGameTime(Trade(), 25));
    ClaimRewards(Trade());
    Play();
    ClaimRewards(Trade());

    game.Reload<OceanTradeComponent>();
    EXPECT_TRUE(Point(1).isUnlock);
    // The ships are not kept, so the place must not come back with the id of a ship that no longer
    // exists.
    EXPECT_TRUE(PortLoadPointSystem::IsEmpty(Point(0)));
    EXPECT_EQ(Trade().dailyTimes, 0);
    // The added time is kept over the restart: 90 + 25 = 115.
    EXPECT_EQ(GetDuration(Trade()), 115);
    EXPECT_EQ(Trade().portShipRowDict.Count(), 0);
    EXPECT_FALSE(Trade().isStart);
    ContinueActionTimer(Trade());
    game.Advance(3000);
    EXPECT_FALSE(HasTimer(Trade()));
}

}  // namespace
