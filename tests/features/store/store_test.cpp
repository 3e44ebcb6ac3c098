/*
 * Drives the game's store through events, clock steps and pretended restarts, over a few hand-made
 * table rows, and checks what the player ends up with. StoreTables fills the rows, then StoreTest
 * starts a game on them and adds the ads and the store to its scene. Purchases and midnights
 * arrive as published events, while cooldowns run on registered timers. Results are read from
 * NumericHelper, from the store's parts or from TakeHeard, which hands over the names of the heard
 * events and forgets them, so an earlier call decides what a later one can report.
 */
#include "config/rows/store.h"

#include "config/rows/equipment.h"
#include "config/rows/gate.h"
#include "config/rows/vehicle.h"
#include "features/store/ad_tickets.h"
#include "features/store/ads.h"
#include "features/store/gems.h"
#include "features/store/packs.h"
#include "features/store/remove_ads.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "features/types.h"
#include "framework/core/time.h"
#include "framework/events/publish.h"
#include "model/events/ad_events.h"
#include "model/fixture.h"
#include "model/kit/feature_gate.h"

namespace Corvane {
namespace {

using testing::Test;

// Gems 1 cost a film, gems 2 the product "gems".
struct StoreTables : TestTables {
    StoreTables() {
        Tables& all = *operator->();
        Add(all.TbFeature, {{.Id = 1, .ActiveId = 2, .ActiveValue = 5}});
        Set(all.TbSuitcaseConfig, {.FeatureId = 1});
        // Durations are in seconds while the test clock counts milliseconds: the 600 here is
        // passed by advancing 601'000.
        Set(all.TbInGameStoreConfig, {.InGameStoreFeatureId = 1,
                                      .DailyGemReward = 10,
                                      .DailyGemRewardCoolDuration = 4 * 3600,
                                      .FreeGemCooldown = 600,
                                      .BusSpeedUpId = 1,
                                      .DoubleRevenueId = 1,
                                      .HelicopterId = 2});
        const char* products[] = {"gems", "tickets", "no_breaks", "no_films", "speed", "double", "helicopter", "pack"};
        // Ids follow the order of the list, "gems" being 1 and "pack" 8. The IapDataId values
        // below rely on that, so a new product belongs at the end.
        for (int id = 1; const char* product : products) Add(all.TbIAPData, {{.Id = id++, .ProductId = product}});
        Add(all.TbGemStoreItem, {{.Id = 1, .GemCount = 5, .DayTimes = 3},
                                 {.Id = 2, .GemCount = 100, .CanDouble = true, .DayTimes = 1, .IapDataId = 1}});
        Add(all.TbAdTicketStoreItem, {{.Id = 1, .AdTicketCount = 5, .DayTimes = 1, .IapDataId = 2}});
        Add(all.TbRemoveAdStoreItem,
            {{.Id = 1, .RemoveInterstitial = true, .AdCount = 3, .IapDataId = 3},
             {.Id = 2, .RemoveInterstitial = true, .RemoveAll = true, .AdCount = 5, .GemCount = 100, .IapDataId = 4}});
        Add(all.TbBusSpeedUp, {{.Id = 1, .Duration = 60, .Cooldown = 300, .IapDataId = 5}});
        // The store config names these rows by id: DoubleRevenueId 1 leads to product 6, "double",
        // and HelicopterId 2 to product 7, "helicopter".
        Add(all.TbSpecialPack, {{.Id = 1, .IapDataId = 6}, {.Id = 2, .IapDataId = 7}});
        Add(all.TbOtherPack, {{.Id = 1, .IapDataId = 8, .Rewards = {{.Type = ERewardType::Gem, .Count = 7}}}});
    }
};

struct StoreTest : Test {
    StoreTest() {
        game.Scene()->AddComponent<AdComponent>();
        game.Scene()->AddComponent<InGameStoreComponent>();
        // Drops whatever was heard during the setup, so that each test starts with an empty list.
        TakeHeard();
    }

    template <class Part>
    Ref<Part> Get() {
        return InGameStoreHelper::Get<Part>(*game.Scene());
    }
    template <class Offer, class Shelf>
    Ref<Offer> OfferOf(int place) {
        return Get<Shelf>()->template Children<Offer>().at(place);
    }
    // Places count from 0 and row ids from 1: Gems(0) is the offer for a film, Gems(1) the one for
    // the product.
    Ref<GemStoreItem> Gems(int place) { return OfferOf<GemStoreItem, GemStoreComponent>(place); }
    // Every part registered for the event gets the product name and has to tell for itself whether
    // it sells it.
    void Buy(const std::string& product) { Publish(*game.Scene(), IAPPurchaseSuccessEvent{product, 1}); }
    void NewDay() { Publish(*game.Scene(), DailyMidnightCycleEvent{}); }

    // As after a restart of the game.
    void Restart(int hoursClosed = 0) {
        // The bytes must be taken before the component is removed, since removal ends it. Only the
        // store goes through the save; the ads and the currencies live on.
        auto bytes = ParcelHelper::Serialize(*InGameStoreHelper::GetComponent(*game.Scene()));
        game.Scene()->RemoveComponent<InGameStoreComponent>();
        game.clock.milliseconds += hoursClosed * TimeHelper::Hour;
        // The clock was moved by hand, and the frame time follows only with a frame. It passes
        // while the scene has no store, as when the game is closed.
        game.Frame();
        game.Scene()->AddComponent(ParcelHelper::Deserialize<InGameStoreComponent>(bytes));
        InGameStoreComponentSystem::ContinueActionTimer(*InGameStoreHelper::GetComponent(*game.Scene()));
    }

    // Declared before the game, so the rows exist when the game is built and are still there when
    // it ends.
    StoreTables tables;
    ModelGame game{
        {.listTypes = RegisterFeatureTypes,
         .listEvents =
             [](EventTable& events) {
                 events.On<IAPPurchaseSuccessEvent, grants<AdTicketStoreComponent>, grants<GemStoreComponent>,
                           grants<RemoveAdStoreComponent>, grants<VehicleSpeedUpComponent>,
                           grants<DoubleRevenueComponent>, grants<HelicopterComponent>, grants<OtherPackComponent>>();
                 events.On<DailyMidnightCycleEvent, DailyMidnightCycleEventInGameStoreReset>();
                 HearAll<InGameStoreFeatureActivateEvent, VehicleSpeedUpActionStartEvent, VehicleSpeedUpActionStopEvent,
                         VehicleSpeedUpReappearFinishEvent, VehicleSpeedUpBuyEvent, HelicopterBuyEvent,
                         DoubleRevenueBuyEvent, DailyGemRewardReappearFinishEvent>(events);
             },
         .listTimers =
             [](TimerTable& timers) {
                 using namespace TimerInvokeType;
                 timers.On<GemStoreItemCooldown, GemStoreItemCooldownTimer>();
                 timers.On<DailyGemRewardComponentReappear, DailyGemRewardComponentReappearTimer>();
                 timers.On<VehicleSpeedUpComponentStart, VehicleSpeedUpComponentStartTimer>();
                 timers.On<VehicleSpeedUpComponentReappear, VehicleSpeedUpComponentReappearTimer>();
             }}};
};

TEST_F(StoreTest, OpensWithItsProducerAndStaysOpen) {
    auto store = InGameStoreHelper::GetComponent(*game.Scene());
    // The feature row asks for the value 5 at id 2, so 4 is too little. The later 6 meets an open
    // store and must not publish the event a second time.
    InGameStoreComponentSystem::Activate(*store, 2, 4);
    EXPECT_FALSE(InGameStoreComponentSystem::IsActivate(*store));
    InGameStoreComponentSystem::Activate(*store, 2, 5);
    InGameStoreComponentSystem::Activate(*store, 2, 6);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"InGameStoreFeatureActivateEvent"});
    Restart();
    EXPECT_TRUE(InGameStoreComponentSystem::IsActivate(*InGameStoreHelper::GetComponent(*game.Scene())));
}

TEST_F(StoreTest, TheFirstPurchaseGivesTwiceAsMuchAndWhatIsPaidIsAlwaysGranted) {
    Buy("nobody sells this");
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    // Both first purchases count double: 2 * 100 gems and 2 * 5 tickets. The second ones add the
    // plain 100 and 5, although DayTimes is 1 and already used up, because the money has been
    // paid.
    Buy("gems");
    Buy("tickets");
    EXPECT_EQ(NumericHelper::GetGem(), 200);
    EXPECT_EQ(NumericHelper::GetAdTicket(), 10);
    EXPECT_TRUE(GemStoreItemSystem::IsDayMax(*Gems(1)));
    Buy("gems");
    Buy("tickets");
    EXPECT_EQ(NumericHelper::GetGem(), 300);
    EXPECT_EQ(NumericHelper::GetAdTicket(), 15);

    Restart();
    EXPECT_TRUE(GemStoreItemSystem::IsDayMax(*Gems(1)));
    // Midnight gives back the day's count but not the doubling, so the next purchase adds 100 to
    // the 300.
    NewDay();
    EXPECT_FALSE(GemStoreItemSystem::IsDayMax(*Gems(1)));
    EXPECT_FALSE(GemStoreItemSystem::CanDiscount(*Gems(1)));
    Buy("gems");
    EXPECT_EQ(NumericHelper::GetGem(), 400);
}

TEST_F(StoreTest, AnOfferWithoutItsRowDoesNotHideTheOthers) {
    // No row has the id 99. The broken offer stands before the one for "gems", so the purchase
    // reaches its goal only if the search goes on past it.
    Gems(0)->configId = 99;
    Restart();
    Buy("gems");
    EXPECT_EQ(NumericHelper::GetGem(), 200);
}

TEST_F(StoreTest, GemsForAFilmBecomeFreeWithAPause) {
    // Films are still on, so the call alone neither pays nor starts a pause.
    GemStoreItemSystem::Buy(*Gems(0));
    EXPECT_FALSE(GemStoreItemSystem::IsCooldown(*Gems(0)));
    Buy("no_films");
    GemStoreItemSystem::Buy(*Gems(0));
    // The pause lasts 600 s: after 590 s it still holds, after 601 s it is over.
    game.Advance(590'000);
    EXPECT_TRUE(GemStoreItemSystem::IsCooldown(*Gems(0)));
    game.Advance(11'000);
    EXPECT_FALSE(GemStoreItemSystem::IsCooldown(*Gems(0)));

    GemStoreItemSystem::Buy(*Gems(0));
    Restart(1);  // also while the game is closed
    game.Advance(1'100);
    EXPECT_FALSE(GemStoreItemSystem::IsCooldown(*Gems(0)));
}

TEST_F(StoreTest, DailyGemsComeBackByTheClock) {
    using namespace DailyGemRewardComponentSystem;
    // The second call falls into the cooldown and adds nothing to the 10 gems.
    GetReward(*Get<DailyGemRewardComponent>());
    GetReward(*Get<DailyGemRewardComponent>());
    EXPECT_EQ(NumericHelper::GetGem(), 10);
    // One hour played and two closed make three of the four, so 3600 s remain. Two more closed
    // hours go past the end.
    game.Advance(3'600'000);
    Restart(2);
    EXPECT_NEAR(GetRemainTime(*Get<DailyGemRewardComponent>()), 3600, 1);
    EXPECT_TRUE(HasGetReward(*Get<DailyGemRewardComponent>()));
    TakeHeard();
    Restart(2);
    EXPECT_FALSE(HasGetReward(*Get<DailyGemRewardComponent>()));
}

TEST_F(StoreTest, WithoutFilmsTicketsBecomeGems) {
    auto ads = game.Scene()->GetComponent<AdComponent>();
    Buy("no_breaks");
    EXPECT_TRUE(ads->isRemoveInterstitial);
    EXPECT_FALSE(ads->isRemoveReward);
    // With the 3 tickets of "no_breaks" there are now 30. "no_films" turns them into 30 gems and
    // then gives its own 5 tickets and 100 gems, hence 10 + 30 + 100 = 140. The second arrival of
    // the same purchase must change nothing.
    game.Give(CurrencyType::AdTicket, 27);
    game.Give(CurrencyType::Gem, 10);
    for (int arrival = 0; arrival < 2; ++arrival) {
        Buy("no_films");
        EXPECT_TRUE(ads->isRemoveReward);
        EXPECT_EQ(NumericHelper::GetAdTicket(), 5);
        EXPECT_EQ(NumericHelper::GetGem(), 140);
    }
}

TEST_F(StoreTest, PacksAreGrantedOnceAndForGood) {
    // The pack's 7 gems are paid for the first arrival only.
    Buy("pack");
    Buy("pack");
    EXPECT_EQ(NumericHelper::GetGem(), 7);
    Buy("helicopter");
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"HelicopterBuyEvent"});
    Restart();
    EXPECT_TRUE(Get<HelicopterComponent>()->hasBuy);
    EXPECT_FALSE(Get<DoubleRevenueComponent>()->hasBuy);
}

TEST_F(StoreTest, TheSpeedUpRunsPausesAndIsBoughtForGood) {
    using namespace VehicleSpeedUpComponentSystem;
    // Fetches the component anew on each call, because Restart replaces it and a kept reference
    // would point to the old one.
    auto offer = [this]() -> VehicleSpeedUpComponent& { return *Get<VehicleSpeedUpComponent>(); };
    EXPECT_TRUE(StartAction(offer()));
    EXPECT_FALSE(StartAction(offer()));
    // The run measured here takes 120 s: 90 s of play leave 30, a closed day takes nothing off,
    // and 31 s more end it.
    game.Advance(90'000);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"VehicleSpeedUpActionStartEvent"});
    Restart(24);  // it waits for the player
    EXPECT_EQ(GetActionRemainTime(offer()), 30);
    TakeHeard();

    game.Advance(31'000);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"VehicleSpeedUpActionStopEvent"});
    // The end of the run starts the pause of 300 s, which one closed hour more than covers.
    EXPECT_TRUE(offer().needShowUI && offer().reappearTimer->hasTimer);
    Restart(1);  // the pause doesn't
    EXPECT_FALSE(offer().reappearTimer->hasTimer);

    StartAction(offer());
    TakeHeard();
    Buy("speed");
    // Bought in the middle of a run, the speed-up publishes no stop event in the time that
    // follows.
    game.Advance(90'000);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"VehicleSpeedUpBuyEvent"});
    EXPECT_TRUE(CanShowSpeedUpBtn(offer()));
}

}  // namespace
}  // namespace Corvane
