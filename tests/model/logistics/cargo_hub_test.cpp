/*
 * Follows a cargo hub from its price through building and opening to sales, rush goods, unload
 * points and loading. The tests call the systems directly, move the clock where a timer is
 * involved, and compare the names of the events heard. TakeHeard returns the names since its last
 * call, so the order of these calls decides which step an event is counted for. Bonuses and quests
 * come in through seams that a test replaces.
 */
#include "model/logistics/cargo_hub.h"

#include "config/enums/research.h"
#include "model/logistics/station_fixture.h"
#include "model/world/item.h"

using namespace Corvane;

namespace {

using Names = std::vector<std::string>;

struct CargoHubTest : StationTest {
    Ref<Item> AddItem() { return game.Scene()->AddChild<Item>(1); }
};

TEST_F(CargoHubTest, LoadsGoRoundAsFarAsTheHubsAreOpenWithoutAGap) {
    struct Case {
        std::vector<int> open;
        std::vector<int> targets;
    };
    int worldId = 0;
    // Each case has a world of its own, so hubs opened for one do not count in the next. With 10
    // and 11 open the turn goes 10, 11, 10, 11; with 10 and 12 the closed hub 11 is a gap, and 12
    // is not reached.
    for (const Case& test : {Case{{10}, {10, 10, 10}}, {{10, 11}, {10, 11, 10, 11}}, {{10, 12}, {10, 10, 10}}}) {
        ++worldId;
        for (int id : test.open) Open(Hub(id, worldId));
        // 0 stands for no load sent yet and leads to the first hub.
        int last = 0;
        for (int target : test.targets) {
            last = CargoHubComponentSystem::GetNextManualAvailableConfigId(
                *CargoHubHelper::GetComponent(WorldOf(worldId)), last);
            EXPECT_EQ(last, target) << worldId;
        }
    }
}

TEST_F(CargoHubTest, PriceIsMoneyOrGems) {
    // 15 with unit 1 is 15 × 10 = 150. Money is kept in doubleValue, gems in the integer value.
    EXPECT_EQ(CargoHubSystem::GetUnlockCost(Hub(10)), (CurrencyInfo{.type = CurrencyType::Money, .doubleValue = 150}));
    EXPECT_EQ(CargoHubSystem::GetUnlockCost(Hub(11)), (CurrencyInfo{.type = CurrencyType::Gem, .value = 150}));
    // The row asks for coins, which are not a price for a hub; the result is zero money.
    EXPECT_EQ(CargoHubSystem::GetUnlockCost(Hub(12)), (CurrencyInfo{.type = CurrencyType::Money}));
    // 3 × 10^12 does not fit into an int, so the price stops at the largest one.
    EXPECT_EQ(StationPrice(CurrencyType::Gem, 3, 12).value, 2'147'483'647);
}

TEST_F(CargoHubTest, UnlocksBuildsAndStarts) {
    EXPECT_FALSE(CargoHubSystem::Unlock(Hub(11)));
    game.Give(CurrencyType::Gem, 160);
    EXPECT_TRUE(CargoHubSystem::CanUnlock(Hub(11)));
    EXPECT_TRUE(CargoHubSystem::Unlock(Hub(11)));
    // A second unlock is refused and takes nothing: 160 - 150 leaves 10 gems.
    EXPECT_FALSE(CargoHubSystem::Unlock(Hub(11)));
    EXPECT_EQ(NumericHelper::GetGem(), 10);
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubStartAvailableEvent", "CargoHubUnlockEvent"}));
    // This hub takes 5 seconds to build: not ready at 4.5, ready at 5.5.
    game.Advance(4'500);
    EXPECT_FALSE(CargoHubSystem::IsAvailable(Hub(11)));
    game.Advance(1'000);
    EXPECT_TRUE(CargoHubSystem::IsAvailable(Hub(11)));
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubFinishAvailableEvent"}));

    CargoHubSystem::ManualAvailable(Hub(11));
    // The repeated call is silent, so listeners hear of the opening once.
    CargoHubSystem::ManualAvailable(Hub(11));
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubManualAvailableEvent"}));
    // Asks whether the hub before is open, not the hub itself. 12 follows the open 11, 10 has none
    // before it, and 11 still waits for 10.
    EXPECT_TRUE(CargoHubSystem::IsPreManual(Hub(12)));
    EXPECT_TRUE(CargoHubSystem::IsPreManual(Hub(10)));
    EXPECT_FALSE(CargoHubSystem::IsPreManual(Hub(11)));

    // Sends the event again although the building has finished already.
    CargoHubSystem::OnAdAvailable(Hub(11));
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubFinishAvailableEvent"}));
}

TEST_F(CargoHubTest, AProducerSwitchesHubsAndPointsOnOnce) {
    auto hubs = CargoHubHelper::GetComponent(WorldOf(1));
    // The row of the feature asks for id 5 with value 2, so value 1 is too low and nothing is
    // sent.
    CargoHubComponentSystem::Activate(*hubs, 5, 1);
    EXPECT_EQ(TakeHeard(), Names());
    CargoHubComponentSystem::Activate(*hubs, 5, 2);
    Names once{"CargoHubActivateEvent", "UnloadPointActivateEvent", "UnloadPointActivateEvent",
               "UnloadPointActivateEvent"};
    Names all;
    // Hub by hub, each followed by its own three points: 3 × 4 = 12 events.
    for (int hub = 0; hub < 3; ++hub) all.insert(all.end(), once.begin(), once.end());
    EXPECT_EQ(TakeHeard(), all);
    CargoHubComponentSystem::Activate(*hubs, 6, 9);
    EXPECT_EQ(TakeHeard(), Names());
}

TEST_F(CargoHubTest, SalesWaitForThePlayer) {
    Seams().researchSum = [](World&, ResearchItemType type, int) {
        // A quarter more revenue makes 250 of the 200 added below.
        return type == ResearchItemType::CargoHubRevenue ? 0.25f : 0;
    };
    double quest = 0;
    Seams().addQuestProgress = [&](QuestType, double progress) { quest += progress; };
    EXPECT_EQ(CargoHubSystem::ClearMoney(Hub(10)), 0);
    CargoHubSystem::AddMoney(Hub(10), 100);
    CargoHubSystem::AddMoney(Hub(10), 100);
    // An infinite amount is dropped; added, it would swallow the sum for good.
    CargoHubSystem::AddMoney(Hub(10), std::numeric_limits<double>::infinity());
    // Drops the events of adding, so that just those of the clearing are compared.
    TakeHeard();
    EXPECT_EQ(CargoHubSystem::ClearMoney(Hub(10)), 250);
    // The hub is empty by now: it gives 0 and sends no event, which is why a single one is heard
    // for two calls.
    EXPECT_EQ(CargoHubSystem::ClearMoney(Hub(10)), 0);
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubClearSaleMoneyEvent"}));
    EXPECT_EQ(NumericHelper::GetMoney(), 250);
    EXPECT_EQ(quest, 250);
}

TEST_F(CargoHubTest, UnloadTimeFallsWithEveryBonusOrIsTheBoosts) {
    EXPECT_EQ(CargoHubSystem::GetUnloadTime(Hub(10)), 4);
    Seams().researchSum = [](World&, ResearchItemType type, int hubId) {
        return type == ResearchItemType::CargoHubUnloadSpeed && hubId == 10 ? 0.5f : 0;
    };
    Seams().flyingObjectValue = [](World&, EFlyingObjectType) { return 0.5f; };
    Seams().ceoStat = [](BonusType) { return 1.f; };
    // The bonuses are summed before dividing: 4 / (1 + 0.5 + 0.5 + 1) = 4 / 3. Multiplied one by
    // one they would give 4 / 4.5.
    EXPECT_FLOAT_EQ(CargoHubSystem::GetUnloadTime(Hub(10)), 4.f / 3);
    Seams().sideBarBoost = [](ESideBarAdType) { return 0.7f; };
    // The boost is the time itself, not a factor; the other bonuses, still active, no longer
    // matter.
    EXPECT_EQ(CargoHubSystem::GetUnloadTime(Hub(10)), 0.7f);
}

TEST_F(CargoHubTest, RushGoodsHoldTheirPlaceUntilTaken) {
    CargoHub& hub = Hub(10);
    Ref<Item> taken = AddItem(), late = AddItem();
    for (auto& item : {taken, late}) {
        EXPECT_TRUE(CargoHubHelper::CanAddRushItem(WorldOf(1), 10));
        // Keeps a place for goods still on the road. The limit is 2, so the hub is full before
        // anything has arrived, and no event is sent yet.
        CargoHubHelper::AddRushItem(WorldOf(1), 10, item);
    }
    EXPECT_FALSE(CargoHubSystem::CanAddRushItem(hub));
    EXPECT_EQ(TakeHeard(), Names());

    // On arrival the kept place becomes a used one. The count stays at 2 and must not rise to 3;
    // the hub becomes the parent of the item.
    CargoHubSystem::AddRushItem(hub, taken);
    EXPECT_EQ(taken->GetParent(), hub);
    EXPECT_FALSE(CargoHubSystem::CanAddRushItem(hub));
    // Selling disposes the item and frees its place; late still holds the other one.
    CargoHubSystem::RemoveRushItem(hub, taken);
    EXPECT_TRUE(taken->IsDisposed());
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubRushItemChangedEvent", "CargoHubRushItemChangedEvent"}));
    EXPECT_TRUE(CargoHubSystem::CanAddRushItem(hub));

    // One whose time ran out on the road is sold like any other, and gives its place back as well.
    CargoHubSystem::AddTempRushItem(hub, AddItem());
    EXPECT_FALSE(CargoHubSystem::CanAddRushItem(hub));
    // Disposing the item is enough to give the place back, without a call to the hub.
    late->Dispose();
    EXPECT_TRUE(CargoHubSystem::CanAddRushItem(hub));
    // A hub that the world does not have takes nothing.
    EXPECT_FALSE(CargoHubHelper::CanAddRushItem(WorldOf(1), 99));
}

TEST_F(CargoHubTest, VehiclesTakeTheFirstOpenEmptyPoint) {
    CargoHub& hub = Hub(10);
    // Point 1 needs an ad and is still locked, so the search passes over it to 2.
    auto first = CargoHubSystem::GetEmptyUnloadPoint(hub);
    EXPECT_EQ(first->configId, 2);
    first->isEmpty = false;
    EXPECT_EQ(CargoHubSystem::GetEmptyUnloadPoint(hub)->configId, 3);
    CargoHubSystem::GetUnloadPoint(hub, 3)->isEmpty = false;
    EXPECT_FALSE(CargoHubSystem::GetEmptyUnloadPoint(hub));

    auto locked = CargoHubSystem::GetUnloadPoint(hub, 1);
    // Looks at the point before, here the locked 1, although 3 itself is free and open.
    EXPECT_FALSE(CargoHubUnloadPointSystem::IsPreUnlock(*CargoHubSystem::GetUnloadPoint(hub, 3)));
    EXPECT_FALSE(CargoHubSystem::IsUnloadPointMax(hub));
    EXPECT_TRUE(CargoHubUnloadPointSystem::Unlock(*locked));
    EXPECT_FALSE(CargoHubUnloadPointSystem::Unlock(*locked));
    EXPECT_TRUE(CargoHubUnloadPointSystem::IsPreUnlock(*CargoHubSystem::GetUnloadPoint(hub, 3)));
    EXPECT_TRUE(CargoHubSystem::IsUnloadPointMax(hub));
    // Points 2 and 3 are still in use, so the newly opened one is the answer.
    EXPECT_EQ(CargoHubSystem::GetEmptyUnloadPoint(hub), locked);
}

TEST_F(CargoHubTest, SellingTheQueueNeedsAPause) {
    CargoHubSystem::StartReappear(Hub(10));
    EXPECT_TRUE(CargoHubSystem::HasTimer(Hub(10)));
    game.Advance(3'000);
    EXPECT_FALSE(CargoHubSystem::HasTimer(Hub(10)));
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubClearReappearFinishEvent"}));
}

TEST_F(CargoHubTest, LoadingKeepsWhatWasBoughtOnly) {
    Open(Hub(10));
    // DoUnlock asks for no price, which is why no gems are given here.
    CargoHubSystem::DoUnlock(Hub(11));
    CargoHubUnloadPointSystem::Unlock(*CargoHubSystem::GetUnloadPoint(Hub(10), 1));
    CargoHubSystem::GetUnloadPoint(Hub(10), 2)->isEmpty = false;
    CargoHubSystem::AddMoney(Hub(10), 5);
    CargoHubSystem::AddRushItem(Hub(10), AddItem());
    CargoHubSystem::StartReappear(Hub(10));
    // Empties the list, so that what is compared at the end was sent during or after loading.
    TakeHeard();

    game.Reload<WorldComponent>();
    // Looked up after loading and not before, since a reference to the old hub need not outlast
    // it.
    CargoHub& hub = Hub(10);
    EXPECT_TRUE(CargoHubSystem::IsManualAvailable(hub));
    EXPECT_EQ(hub.saleMoney, 0);
    EXPECT_TRUE(hub.rushItems.empty());
    EXPECT_FALSE(CargoHubSystem::HasTimer(hub));
    EXPECT_TRUE(CargoHubSystem::IsUnloadPointMax(hub));
    EXPECT_EQ(CargoHubSystem::GetEmptyUnloadPoint(hub)->configId, 1);
    EXPECT_EQ(CargoHubHelper::GetFirst(*game.Scene()), hub);

    // The second hub is still being built.
    game.Advance(5'500);
    EXPECT_TRUE(CargoHubSystem::IsAvailable(Hub(11)));
    // The start event is heard again although the hub was unlocked before loading: the building is
    // taken up anew.
    EXPECT_EQ(TakeHeard(), (Names{"CargoHubStartAvailableEvent", "CargoHubFinishAvailableEvent"}));
}

}  // namespace
