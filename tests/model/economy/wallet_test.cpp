#include "model/economy/wallet.h"

#include <limits>

#include "config/enums/equipment.h"
#include "config/enums/season.h"
#include "config/rows/offer.h"
#include "config/rows/reward.h"
#include "host/base/round.h"
#include "model/economy/formulas.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/price.h"
#include "model/economy/reward.h"
#include "model/events/wallet_events.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/world/world.h"

using namespace Corvane;

namespace {

// Outside the fixture because the event handlers are plain functions, named as template arguments,
// and can't reach a test's members.
std::vector<double> refreshed;

template <class E>
void NoteRefresh(EntityScene&, const E& event) {
    refreshed.push_back(event.newData);
}

struct WalletTest : testing::Test {
    // The body runs after the members are built, so anything published while the game came up is
    // dropped as well.
    WalletTest() { refreshed.clear(); }

    // The balances are read through the helper, not from the component, so this also covers the
    // way other code sees them.
    void Expect(double money, int gem, int coin, int adTicket) {
        EXPECT_EQ(NumericHelper::GetMoney(), money);
        EXPECT_EQ(NumericHelper::GetGem(), gem);
        EXPECT_EQ(NumericHelper::GetCoin(), coin);
        EXPECT_EQ(NumericHelper::GetAdTicket(), adTicket);
    }
    bool HasFlag(GameStatsType flag) {
        return GameStatsComponentSystem::GetBool(*game.Scene()->GetComponent<GameStatsComponent>(), flag);
    }

    SmallEconomy tables;
    // Coins have no handler here, so their changes don't show up in refreshed.
    ModelGame game{{.listEvents = [](EventTable& events) {
        events.On<MoneyRefreshEvent, NoteRefresh<MoneyRefreshEvent>>();
        events.On<GemRefreshEvent, NoteRefresh<GemRefreshEvent>>();
        events.On<AdTicketRefreshEvent, NoteRefresh<AdTicketRefreshEvent>>();
    }}};
    Ref<PlayerInfoComponent> wallet = game.Scene()->GetComponent<PlayerInfoComponent>();
};

TEST_F(WalletTest, MoneyIsStoredWholeAndNeverNegative) {
    const struct {
        double value, stored, published;
    } cases[] = {{10.5, 10, 10}, {11.5, 12, 12}, {0.4, 0, 0}, {-2.5, 0, -2}, {-3.5, 0, -4}};
    // Halves go to the even number, and the stored value stops at zero while the published one
    // doesn't: -2.5 is stored as 0 but announced as -2.
    for (auto [value, stored, published] : cases) {
        PlayerInfoComponentSystem::SetMoney(*wallet, value);
        EXPECT_EQ(wallet->money, stored) << value;
        EXPECT_EQ(refreshed.back(), published) << value;
    }
}

TEST_F(WalletTest, PaysAllOrNothing) {
    // One more than there is: refused, with nothing taken.
    EXPECT_FALSE(NumericHelper::CostCurrency(MoneyPrice(1001)));
    Expect(1000, 0, 0, 0);
    EXPECT_TRUE(NumericHelper::CostCurrency(MoneyPrice(1000)));
    Expect(0, 0, 0, 0);
    // The wallet holds neither of these. The question whether they can be paid is answered with
    // yes, but paying fails and adding changes nothing.
    for (CurrencyType type : {CurrencyType::None, CurrencyType::Dollar}) {
        EXPECT_TRUE(NumericHelper::CanCurrencyCost({type, 5, 5}));
        EXPECT_FALSE(NumericHelper::CostCurrency({type, 5, 5}));
        NumericHelper::AddCurrency({type, 5, 5});
    }
    Expect(0, 0, 0, 0);
}

TEST_F(WalletTest, HoldsWhatNoNumberCanCount) {
    NumericHelper::AddCurrency(GemPrice(5));
    NumericHelper::AddCurrency(GemPrice(-20));
    // The event carries the plain sum, 5 - 20 = -15, while the balance stops at 0.
    EXPECT_EQ(refreshed, (std::vector<double>{5, -15}));
    Expect(1000, 0, 0, 0);

    NumericHelper::AddCurrency(GemPrice(std::numeric_limits<int>::max()));
    // Seven more than an int can hold: the balance stays at the limit instead of wrapping round to
    // a negative number.
    NumericHelper::AddCurrency(GemPrice(7));
    Expect(1000, std::numeric_limits<int>::max(), 0, 0);

    // Neither infinity nor NaN may reach the balance, as no later sum could bring it back to a
    // usable number.
    NumericHelper::AddCurrency(MoneyPrice(std::numeric_limits<double>::infinity()));
    NumericHelper::AddCurrency(MoneyPrice(std::numeric_limits<double>::quiet_NaN()));
    EXPECT_FALSE(NumericHelper::CostCurrency(MoneyPrice(std::numeric_limits<double>::quiet_NaN())));
    EXPECT_EQ(wallet->money, 1000);
    EXPECT_EQ(game.TakeErrors().size(), 2u);
}

TEST_F(WalletTest, TicketsBecomeGems) {
    game.Give(CurrencyType::Gem, 7);
    game.Give(CurrencyType::AdTicket, 3);
    refreshed.clear();
    NumericHelper::AdTicketToGem();
    Expect(1000, 10, 0, 0);
    // The 3 tickets join the 7 gems. The gems are announced first, then the emptied tickets.
    EXPECT_EQ(refreshed, (std::vector<double>{10, 0}));
}

TEST_F(WalletTest, RemembersWhatThePlayerEverHad) {
    EXPECT_FALSE(HasFlag(GameStatsType::HasGotMoney));  // the first money is no income
    // Both changes are payments and the balance ends at 0, yet the flag goes up. It follows later
    // changes of the money, not only gains.
    NumericHelper::CostCurrency(MoneyPrice(400));
    NumericHelper::CostCurrency(MoneyPrice(600));
    EXPECT_TRUE(HasFlag(GameStatsType::HasGotMoney));
    EXPECT_FALSE(HasFlag(GameStatsType::HasGotGem));
}

struct Granted {
    std::vector<QualityType> equips;
    std::vector<std::pair<int, int>> suitcases;
    int coinTasks = 0;
};
Granted granted;

struct RewardTest : WalletTest {
    RewardTest() {
        // The record outlives a single test, so it is emptied before each.
        granted = {};
        Seams().addEquip = [](QualityType quality) { granted.equips.push_back(quality); };
        Seams().addSuitcaseReward = [](int id, int count) { granted.suitcases.emplace_back(id, count); };
        Seams().addBattlePassTask = [](TaskType type, int count) {
            // Other kinds of task are left out of the count.
            if (type == TaskType::Coin) granted.coinTasks += count;
        };
    }
    EntityScene& Scene() { return *game.Scene(); }
};

TEST_F(RewardTest, OneIsDrawnByItsWeight) {
    const std::vector<DocReward> rewards{{.Type = ERewardType::Gem, .Count = 1},
                                         {.Type = ERewardType::Gem, .Count = 5}};
    // With weights 0 and 3 the first row can't be drawn, which makes the random choice certain: 5
    // gems.
    RewardHelper::GetWeightedRandomReward(Scene(), std::vector{0, 3}, rewards);
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    // Weights that add up to 0 leave nothing to draw from. No reward is given, and one error is
    // logged.
    RewardHelper::GetWeightedRandomReward(Scene(), std::vector{0, 0}, rewards);
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST_F(RewardTest, RowsGiveWhatTheyName) {
    // Param is the id of a suitcase, so Count 2 with Param 7 is recorded as {7, 2}. Research
    // changes nothing that is checked here.
    RewardHelper::GetRewards(Scene(), std::vector<DocReward>{{.Type = ERewardType::Money, .Count = 5},
                                                             {.Type = ERewardType::Research, .Count = 9},
                                                             {.Type = ERewardType::Gem, .Count = 2},
                                                             {.Type = ERewardType::Coin, .Count = 4},
                                                             {.Type = ERewardType::AdTicket, .Count = 3},
                                                             {.Type = ERewardType::Suitcase, .Count = 2, .Param = 7},
                                                             {.Type = ERewardType::BlueEquip, .Count = 1, .Param = 3},
                                                             {.Type = ERewardType::RandomEquip, .Count = 2}});
    Expect(1005, 2, 4, 3);
    // Coins from a reward also count towards the battle pass task, by their number.
    EXPECT_EQ(granted.coinTasks, 4);
    EXPECT_EQ(granted.suitcases, (std::vector<std::pair<int, int>>{{7, 2}}));
    // One blue piece, which is Rare, then two random ones, both Common in this economy.
    EXPECT_EQ(granted.equips, (std::vector{QualityType::Rare, QualityType::Common, QualityType::Common}));
}

TEST_F(RewardTest, EntriesGiveCurrenciesAndRandomEquipOnly) {
    std::vector<RewardItem> rewards;
    // Gems are whole, so 2.9 gives 2. Money keeps the fraction until it is stored: 1002.9 becomes
    // 1003.
    RewardHelper::AddRewardItem(rewards, ERewardType::Gem, 2.9);
    RewardHelper::AddRewardItem(rewards, ERewardType::Money, 2.9);
    RewardHelper::AddRewardItem(rewards, ERewardType::Suitcase, 1);
    // Less than one piece gives none. The suitcase above is left out because entries don't cover
    // that type.
    RewardHelper::AddRewardItem(rewards, ERewardType::RandomEquip, 0.9);
    RewardHelper::GetRewards(Scene(), rewards);
    Expect(1003, 2, 0, 0);
    EXPECT_TRUE(granted.equips.empty() && granted.suitcases.empty());
}

TEST_F(RewardTest, TicketsComeAsGemsOnceThereAreNoFilms) {
    // Without films a ticket would be of no use, so both ways of giving rewards pay a gem for
    // each: 3 from the row and 2 from the entry.
    Seams().isRewardAdEnable = [] { return false; };
    const DocReward tickets{.Type = ERewardType::AdTicket, .Image = "T_AdTicket", .Count = 3};
    RewardHelper::GetReward(Scene(), tickets);
    std::vector<RewardItem> crate;
    RewardHelper::AddRewardItem(crate, ERewardType::AdTicket, 2);
    RewardHelper::GetRewards(Scene(), crate);
    Expect(1000, 5, 0, 0);
    EXPECT_EQ(RewardHelper::PaidAs(tickets).Image, "T_Gem");  // as it is shown beforehand
}

struct OfflineRevenueTest : WalletTest {
    OfflineRevenueTest() {
        // Periods of 60 seconds, at most 7200 seconds in all, a factor of 2, and a factor of 3 for
        // watching a film.
        tables.Set(tables->TbOfflineRevenueConfig, {.OfflineRevenueCalDuration = 60,
                                                    .OfflineRevenueMaxDuration = 7200,
                                                    .OfflineRevenueMul = 2,
                                                    .OfflineRevenueAdMul = 3});
        // The revenue component already exists at this point, since members are built before this
        // body. It finds role, world and table when it is asked.
        auto scene = game.Scene();
        scene->AddComponent<RoleComponent>();
        scene->AddComponent<WorldComponent>();
        auto world = WorldHelper::GetCurrent(*scene);
        WorldSystem::UnlockAllProductionLine(*world);
        WorldSystem::UnlockFirstChild(*world);
        auto producer = ProducerHelper::GetFirst(*scene);
        // Unlocking alone earns nothing; the producer has to be started before there is an income
        // to measure.
        ProducerSystem::ManualAvailable(*producer);
        income = 2 * Formulas::GetIncome(*producer);
    }
    double RewardAfter(std::int64_t seconds) {
        // Both are cleared so that each call counts the whole absence anew instead of returning
        // the reward kept from the call before.
        revenue->cacheRewardValue = 0;
        revenue->countedUntil = 0;
        // The clock runs in milliseconds, the login time is in seconds.
        game.Scene()->GetComponent<RoleComponent>()->lastLoginTime = game.clock.milliseconds / 1000 - seconds;
        return OfflineRevenueComponentSystem::GetRewardValue(*revenue);
    }
    Ref<OfflineRevenueComponent> revenue = game.Scene()->AddComponent<OfflineRevenueComponent>();
    double income = 0;  // per second, with the factor of the table
};

TEST_F(OfflineRevenueTest, PaysWholePeriodsUpToALimit) {
    EXPECT_EQ(RewardAfter(59), 0);
    // 150 seconds hold two whole periods, and each pays the income of one second. The remaining 30
    // seconds pay nothing.
    EXPECT_DOUBLE_EQ(RewardAfter(150), income * 2);
    // Ten hours are cut to 7200 seconds, which are 120 periods.
    EXPECT_DOUBLE_EQ(RewardAfter(36'000), income * 120);
    EXPECT_EQ(RewardAfter(-600), 0);  // somebody set the clock back: no window is shown for it
    // A period of 0 would mean a division by zero; the reward has to be 0 instead.
    tables.Change(tables->TbOfflineRevenueConfig).OfflineRevenueCalDuration = 0;
    EXPECT_EQ(RewardAfter(150), 0);
}

TEST_F(OfflineRevenueTest, BoostsOfMinutesDontCountForHours) {
    Seams().flyingObjectLastingValue = [](auto&&...) { return 0.25f; };
    double lasting = income * 1.25;
    Seams().flyingObjectValue = [](auto&&...) { return 0.75f; };
    Seams().sideBarBoost = [](auto...) { return 2.f; };
    // Only the lasting share of 0.25 enters the reward; neither the 0.75 nor the doubling does.
    EXPECT_DOUBLE_EQ(RewardAfter(150), lasting * 2);
    // While playing, 0.75 takes the place of the lasting share, and the seam's 2 applies twice
    // because it answers the same for whichever boost is asked. The 2 on the left is the table's
    // factor, already part of income.
    EXPECT_DOUBLE_EQ(Formulas::GetTotalIncomeInSecond() * 2, income * 1.75 * 4);
}

TEST_F(OfflineRevenueTest, StaysUntilItIsTaken) {
    double reward = RewardAfter(150);
    game.clock.milliseconds += 600'000;
    // Ten minutes later the reward is still the one that was kept, not a new count.
    EXPECT_EQ(OfflineRevenueComponentSystem::GetRewardValue(*revenue), reward);
    // Away once more before it is taken: that counts too, each second once.
    for (int i = 0; i < 2; ++i) OfflineRevenueComponentSystem::CalRewardValue(*revenue);
    // The 600 seconds add ten periods once. The second pass finds them already counted and adds
    // nothing.
    EXPECT_DOUBLE_EQ(revenue->cacheRewardValue, reward + income * 10);
    reward = revenue->cacheRewardValue;
    double before = wallet->money;
    OfflineRevenueComponentSystem::ClaimAdReward(*revenue);
    // The film's factor of 3 applies to the kept reward, and the sum is rounded as the wallet
    // rounds when it stores money.
    EXPECT_EQ(wallet->money, Host::RoundToEven(before + reward * 3));
    // Emptied on payment, so the same absence can't be claimed twice.
    EXPECT_EQ(revenue->cacheRewardValue, 0);
}

}  // namespace
