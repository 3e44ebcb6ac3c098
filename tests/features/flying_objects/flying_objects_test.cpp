/*
 * Tests a helicopter that lands at a helipad with offers, the bonuses and crates that the player
 * chooses from them, and how all this goes on after a save. A visit starts when the wait of 60
 * seconds ends or is skipped; the player selects offers, the helicopter leaves, and a new wait
 * begins unless a running bonus holds it back. The offers come from a pool of kinds,
 * tempFlyingObjects, which loses kinds that can't be drawn again and gets them back later. Since
 * the draw is random, Visit and Draw set offers or pool directly where a test needs known ones.
 */
#include <gmock/gmock.h>

#include <set>

#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/world.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/types.h"
#include "model/kit/feature.h"
#include "model/seams.h"
#include "model/small_economy.h"
#include "model/world/world.h"

using namespace Corvane;
using enum EFlyingObjectType;
using testing::AnyOf;
using testing::Each;
using testing::ElementsAre;

namespace {

// One helipad, two places for crates. Only workshops' speed can't be had twice.
struct SkyTables : SmallEconomy {
    SkyTables() {
        Tables& t = *operator->();
        // Unless UnlockHighest is called, a visit brings three offers, of which the player may
        // take two. The wait is in milliseconds, while the times of the crates are in seconds.
        Set(t.TbFlyingObjectConfig, {.FlyingObjectFeatureId = 1,
                                     .ResetCount = 1,
                                     .InitCount = 3,
                                     .HighestCount = 5,
                                     .InitRewardCount = 2,
                                     .HighestRewardCount = 3,
                                     .FlyingObjectSpawnDuration = 60000,
                                     .SBAirDropAppearDuration = 10,
                                     .LGAirDropAppearDuration = 100,
                                     .SBAirDropRewards = {{ERewardType::Gem, 5}, {ERewardType::Coin, 7}},
                                     .LGAirDropRewards = {{ERewardType::Gem, 50}},
                                     .SmallSkipAirDropDuration = 4,
                                     .LargeSkipAirDropDuration = 60});
        // A kind that isn't repeatable comes at most once in a visit. BounsTimes 2 lets kind 7
        // shorten two waits.
        Add(t.TbFlyingObject, {{.Id = 1, .Type = AllVehiclesSpeedUp, .Weight = 1, .Repeatable = true},
                               {.Id = 3, .Type = AllFacilitiesSpeedUp, .Weight = 1},
                               {.Id = 6, .Type = FreeGem, .Weight = 1, .Repeatable = true},
                               {.Id = 7, .Type = HelicopterResupplyTime, .BounsTimes = 2, .Weight = 1},
                               {.Id = 8, .Type = SmallAirDrop, .Weight = 1, .Repeatable = true},
                               {.Id = 10, .Type = LargeAirDrop, .Weight = 1, .Repeatable = true}});
        using enum FlyingObjectQualityType;
        // Kind 1 has two bonuses, one for five seconds and one for good, so tests can add them up.
        // The Gray crate has weight 0 and gets into a test only through SetInfo.
        Add(t.TbFlyingObjectBonusInfo,
            {{.Id = 1, .Type = AllVehiclesSpeedUp, .Weight = 1, .RewardDuration = 5, .RewardValue = 0.2f},
             {.Id = 2, .Type = AllVehiclesSpeedUp, .IsPermanently = true, .Weight = 1, .RewardValue = 0.1f},
             {.Id = 3, .Type = AllFacilitiesSpeedUp, .Weight = 1, .RewardDuration = 5, .RewardValue = 1},
             {.Id = 6, .Type = FreeGem, .Weight = 1, .RewardList = {3}},
             {.Id = 7, .Type = HelicopterResupplyTime, .Weight = 1, .RewardValue = 0.5f},
             {.Id = 8, .Type = SmallAirDrop, .QualityTyp = Blue, .Weight = 1},
             {.Id = 9, .Type = SmallAirDrop, .QualityTyp = Gray, .Weight = 0},
             {.Id = 10, .Type = LargeAirDrop, .QualityTyp = Golden, .Weight = 1}});
        // The helipad hangs on a feature of its own, opened by trigger 2 at the value 5. The
        // places for crates use feature 1 and can be there earlier.
        Add(t.TbFeature, {{.Id = 2, .ActiveId = 2, .ActiveValue = 5}});
        Add(t.TbFlyingObjectGroup, {{.Id = 1, .FeatureId = 2}});
        Add(t.TbAirDrop, {{.Id = 1, .NextId = 2, .FeatureId = 1}, {.Id = 2, .FeatureId = 1}});
        Change(t.TbWorld, 1).FlyingObjectGroupId = 1;
        Change(t.TbWorld, 1).AirDropId = 1;
    }
};

struct SkyTest : testing::Test {
    SkyTest()
        : game({.listTypes = RegisterFeatureTypes,
                .listEvents =
                    HearAll<FlyingObjectActivateEvent, FlyingObjectGroupActivateEvent, FlyingObjectActionStartEvent,
                            FlyingObjectActionStopEvent, FlyingObjectGroupStartReappearEvent, AirDropActionStopEvent>,
                .listTimers = [](TimerTable& timers) {
                    timers.On<TimerInvokeType::FlyingObjectStart, FlyingObjectAdStartTimer>();
                    timers.On<TimerInvokeType::FlyingObjectReappear, FlyingObjectGroupReappearTimer>();
                    timers.On<TimerInvokeType::AirDropReappear, AirDropStartTimer>();
                }}) {
        game.Scene()->AddComponent<WorldComponent>();
        FirstWorld().AddComponent<FlyingObjectComponent>();
        // Counts what is reported to the battle pass, so tests can tell a visit with a choice from
        // one without.
        Seams().addBattlePassTask = [this](TaskType, int count) { tasks += count; };
        TakeHeard();
    }

    // These accessors search anew at each call, which matters because a reload puts other objects
    // in place of the old ones.
    World& FirstWorld() { return *WorldHelper::GetChild(*game.Scene(), 1); }
    FlyingObjectComponent& Sky() { return *FlyingObjectHelper::GetComponent(FirstWorld()); }
    FlyingObjectGroup& Pad() { return *Sky().groupChildDict.Get(1); }
    AirDropComponent& Places() { return *Sky().GetComponent<AirDropComponent>(); }
    AirDrop& Place(int id) { return *Places().childDict.Get(id); }
    float Value(EFlyingObjectType type) { return FlyingObjectHelper::GetValue(FirstWorld(), type); }
    std::int64_t Rest() { return Pad().reappearTimer->restTime; }

    void Open() {
        FlyingObjectComponentSystem::Activate(Sky(), 2, 5);
        TakeHeard();
    }
    // A helicopter with these offers instead of what chance brings.
    void Visit(std::vector<int> bonusIds) {
        // Lets the helicopter come at once with random offers, then overwrites the first ones.
        // Places beyond the given bonuses keep what chance brought, and more bonuses than places
        // make at() throw.
        FlyingObjectGroupSystem::SkipReappear(Pad());
        for (std::size_t i = 0; i < bonusIds.size(); ++i) {
            const auto& bonus = tables->TbFlyingObjectBonusInfo.Get(bonusIds[i]);
            Pad().list.at(i)->info = {&FlyingObjectComponentSystem::GetChild(Sky(), bonus.Type)->DocData(), &bonus};
        }
    }
    void Choose(std::vector<std::size_t> places) {
        for (std::size_t place : places) FlyingObjectRewardItemSystem::Select(*Pad().list.at(place));
        // Claiming comes before Leave, which ends the visit and starts the next wait.
        FlyingObjectGroupSystem::ClaimSelectReward(Pad());
        FlyingObjectGroupSystem::Leave(Pad());
    }
    void Take(int bonusId) {
        Visit({bonusId});
        Choose({0});
    }
    // The bonuses of a visit from a pool of these kinds.
    std::vector<int> Draw(std::vector<int> kinds) {
        // Replaces the whole pool, so weights and limits act on these kinds alone.
        Sky().tempFlyingObjects.clear();
        for (int kind : kinds) Sky().tempFlyingObjects.push_back(&tables->TbFlyingObject.Get(kind));
        std::vector<int> bonuses;
        for (const auto& offer : FlyingObjectComponentSystem::RandomRewards(Sky())) bonuses.push_back(offer.bonus->Id);
        return bonuses;
    }
    std::vector<int> Offered() {
        std::vector<int> bonuses;
        for (const auto& offer : Pad().list) bonuses.push_back(offer->DocBonusInfo().Id);
        return bonuses;
    }
    void Restart() {
        game.Reload<WorldComponent>();
        GoOn();
    }
    void GoOn() {
        // Running bonuses go on first, then the wait for the helicopter, which such a bonus may
        // hold back.
        FlyingObjectComponentSystem::ContinueActionTimer(Sky());
        FlyingObjectComponentSystem::StartReappear(Sky());
    }

    SkyTables tables;
    ModelGame game;
    int tasks = 0;
};

TEST_F(SkyTest, HelipadOpensOnlyWithItsOwnProducer) {
    FlyingObjectComponentSystem::Activate(Sky(), 3, 50);
    EXPECT_THAT(TakeHeard(), ElementsAre("FlyingObjectActivateEvent"));
    // Both places for crates are there although the helipad is still closed.
    EXPECT_EQ(AirDropComponentSystem::CountEmpty(Places()), 2);
    EXPECT_FALSE(FlyingObjectGroupSystem::HasReappearTimer(Pad()));
    FlyingObjectComponentSystem::Activate(Sky(), 2, 5);
    EXPECT_THAT(TakeHeard(), ElementsAre("FlyingObjectGroupStartReappearEvent", "FlyingObjectGroupActivateEvent"));
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, BonusesBringTheHelicopterSooner) {
    Seams().researchSum = [](auto&&...) { return 0.5f; };
    Seams().ceoStat = [](auto...) { return 0.5f; };
    Open();
    // The two bonuses are added before they divide the wait: 60000 / (1 + 0.5 + 0.5) = 30000.
    EXPECT_EQ(Rest(), 30000);

    Seams().researchSum = [](auto&&...) { return 0.f; };
    Seams().ceoStat = [](auto...) { return 0.f; };
    // Bonus 7 cuts the wait itself by half. It lasts for two waits, the one after this visit and
    // the one after the next; the third is full again.
    Take(7);
    EXPECT_EQ(Rest(), 30000);
    Take(6);
    EXPECT_EQ(Rest(), 30000);
    Take(6);
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, OffersAreOfUse) {
    Open();
    FlyingObjectComponentSystem::UnlockHighest(Sky());
    int twice = 0;
    for (int i = 0; i < 50; ++i) {
        auto offers = FlyingObjectComponentSystem::RandomRewards(Sky());
        // UnlockHighest raises the number of offers from three to five.
        ASSERT_EQ(offers.size(), 5U);
        auto crates = std::ranges::count_if(offers, [](const auto& offer) { return IsAirDrop(*offer.kind); });
        // There are two places for crates, so a third one in the same visit could not be put
        // anywhere.
        EXPECT_LE(crates, 2);
        std::multiset<int> kinds;
        for (const auto& offer : offers) kinds.insert(offer.kind->Id);
        if (kinds.count(6) > 1) ++twice;
        // Kinds 3 and 7 aren't repeatable, so neither may fill two places of one visit.
        for (int once : {3, 7}) EXPECT_LE(kinds.count(once), 1U);
    }
    EXPECT_GT(twice, 0);
    // Those that can't be had twice were drawn, and there is no room for crates.
    for (int id : {1, 2}) AirDropSystem::SetInfo(Place(id), SmallAirDrop, FlyingObjectQualityType::Blue);
    std::vector<int> ids;
    // With 3 and 7 out of the pool and both places full, only vehicle speed and gems are left.
    for (int i = 0; i < 20; ++i) ids.push_back(FlyingObjectComponentSystem::RandomRewardItemInfo(Sky(), {}).kind->Id);
    EXPECT_THAT(ids, Each(AnyOf(1, 6)));
}

TEST_F(SkyTest, OffersAreDrawnByWeightAlone) {
    Open();
    // Kind 1 now outweighs kind 6 by 9 to 1, and within kind 1 the timed bonus outweighs the
    // lasting one by 8 to 1.
    tables.Change(tables->TbFlyingObject, 1).Weight = 9;
    tables.Change(tables->TbFlyingObjectBonusInfo, 1).Weight = 8;
    std::multiset<int> bonuses;
    for (int i = 0; i < 300; ++i) {
        for (int bonus : Draw({1, 6})) bonuses.insert(bonus);
    }
    // 300 draws of three make 900 offers. Kind 1 gets 810 of them, split into 720 and 90, and kind
    // 6 gets 90. The margins are more than five standard deviations wide, so chance hardly ever
    // breaks the test.
    EXPECT_NEAR(bonuses.count(1), 720, 70);
    EXPECT_NEAR(bonuses.count(2), 90, 55);
    EXPECT_NEAR(bonuses.count(6), 90, 55);
}

TEST_F(SkyTest, ASoonerReturnIsOfferedOnlyOnce) {
    Open();
    tables.Change(tables->TbFlyingObject, 7).Repeatable = true;
    // The pool runs dry after one offer, so the visit has one instead of three.
    EXPECT_THAT(Draw({7}), ElementsAre(7));  // a second one would bring nothing
    Take(7);
    EXPECT_THAT(Draw({6, 7}), ElementsAre(6, 6, 6));  // nor would it now
}

TEST_F(SkyTest, WithoutOffersTheNextHelicopterIsAwaited) {
    Open();
    // With an empty pool the wait still ends, but no visit comes of it and the full time starts
    // over.
    Sky().tempFlyingObjects.clear();
    game.Advance(60000);
    EXPECT_FALSE(Pad().hasInfo);
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, BonusesForAWhileLengthenEachOther) {
    Open();
    Take(2);
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.1f);
    Take(1);
    Take(1);
    // The second timed bonus adds five seconds, not another 0.2: 0.1 + 0.2 = 0.3.
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.3f);
    Take(2);  // one for good comes on top
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.4f);
    EXPECT_TRUE(FlyingObjectHelper::HasTimer(FirstWorld(), AllVehiclesSpeedUp));
    // Nine seconds is more than one bonus lasts but less than the ten of both.
    game.Advance(9000);
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.4f);
    TakeHeard();
    game.Advance(1000);
    // The two lasting bonuses remain, 0.1 + 0.1, and the joined time ends with a single event.
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.2f);
    EXPECT_THAT(TakeHeard(), ElementsAre("FlyingObjectActionStopEvent"));
}

TEST_F(SkyTest, ABonusThatCannotBeHadTwiceHoldsTheHelicopterBack) {
    Open();
    Take(3);
    // While the bonus runs, a new visit could bring it again, so the wait starts only when its
    // five seconds are over.
    EXPECT_FALSE(FlyingObjectGroupSystem::HasReappearTimer(Pad()));
    game.Advance(5000);
    EXPECT_FALSE(FlyingObjectGroupSystem::HasActionTimer(Pad()));
    EXPECT_EQ(Rest(), 60000);

    // A bonus without a duration has no end to wait for, so it must not hold the helicopter back.
    tables.Change(tables->TbFlyingObjectBonusInfo, 3).RewardDuration = 0;  // nothing would ever end it
    Take(3);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(Pad()));
}

TEST_F(SkyTest, ThePlayerTakesSomeOrAll) {
    Open();
    Visit({6, 1, 6});
    FlyingObjectRewardItemSystem::Select(*Pad().list[0]);
    // Selecting the same offer again must not use up the second choice, or IsMax would be true
    // here.
    FlyingObjectRewardItemSystem::Select(*Pad().list[0]);
    EXPECT_FALSE(FlyingObjectGroupSystem::IsMax(Pad()));
    Choose({1, 2});  // the last is one too many
    // One offer of gems and the vehicle speed were taken; the second offer of gems came after the
    // limit of two. The visit counts as one task however many offers were chosen.
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    EXPECT_FLOAT_EQ(Value(AllVehiclesSpeedUp), 0.2f);
    EXPECT_EQ(tasks, 1);

    Visit({6, 6, 6});
    FlyingObjectGroupSystem::ClaimAllReward(Pad());
    FlyingObjectGroupSystem::Leave(Pad());
    // Claiming everything ignores the limit of two: 3 + 3 * 3 = 12.
    EXPECT_EQ(NumericHelper::GetGem(), 12);
    EXPECT_EQ(tasks, 2);

    Visit({3});
    // The pool is emptied so that kind 3 can only be in it afterwards if leaving without a choice
    // puts it back.
    Sky().tempFlyingObjects.clear();
    Choose({});
    EXPECT_EQ(tasks, 2);
    EXPECT_TRUE(std::ranges::count(Sky().tempFlyingObjects, &tables->TbFlyingObject.Get(3)));  // comes again
}

TEST_F(SkyTest, OtherOffersLeaveTheChosenOnes) {
    Open();
    Visit({1, 8, 8});
    FlyingObjectRewardItemSystem::Select(*Pad().list[0]);
    // With one kind in the pool the new offers are certain: the chosen first one stays and the two
    // crates become gems.
    Sky().tempFlyingObjects = {&tables->TbFlyingObject.Get(6)};
    FlyingObjectGroupSystem::Reset(Pad());
    EXPECT_THAT(Offered(), ElementsAre(1, 6, 6));
    // Another kind in the pool would show if the second Reset still drew something, since
    // ResetCount allows only one.
    Sky().tempFlyingObjects = {&tables->TbFlyingObject.Get(1)};
    FlyingObjectGroupSystem::Reset(Pad());  // once a visit
    EXPECT_THAT(Offered(), ElementsAre(1, 6, 6));
}

TEST_F(SkyTest, CratesOpenAfterAWhile) {
    Open();
    Take(8);
    // Claiming before the time is up gives nothing and must leave the crate in its place.
    AirDropSystem::CliamRewards(Place(1));
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    // The skip takes 4 of the 10 seconds, which isn't enough to open the crate, hence false. The
    // dot appears after the other 6.
    EXPECT_FALSE(AirDropSystem::SkipTime(Place(1)));
    game.Advance(5000);
    EXPECT_FALSE(AirDropComponentSystem::HasReddot(Places()));
    game.Advance(1000);
    EXPECT_TRUE(AirDropComponentSystem::HasReddot(Places()));
    // The second claim finds an empty place, so 5 gems and 7 coins are paid once.
    for (int i = 0; i < 2; ++i) AirDropSystem::CliamRewards(Place(1));
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    EXPECT_EQ(NumericHelper::GetCoin(), 7);
    EXPECT_EQ(AirDropComponentSystem::CountEmpty(Places()), 2);

    AirDropSystem::SetInfo(Place(1), SmallAirDrop, FlyingObjectQualityType::Gray);  // holds nothing
    AirDropSystem::CliamRewards(Place(1));
    EXPECT_EQ(NumericHelper::GetGem(), 5);
}

TEST_F(SkyTest, OpenedCratesMakeRoomForNewOnes) {
    Open();
    for (int id : {1, 2}) AirDropSystem::SetInfo(Place(id), SmallAirDrop, FlyingObjectQualityType::Blue);
    // The pool is looked at after a load with both places full, when it must contain no crates.
    game.Reload<WorldComponent>();
    GoOn();
    auto offersCrates = [&] {
        return std::ranges::any_of(Sky().tempFlyingObjects, [](auto* kind) { return IsAirDrop(*kind); });
    };
    EXPECT_FALSE(offersCrates());
    game.Advance(10'000);
    // Emptying a place puts the crates back into the pool without waiting for a new visit.
    AirDropSystem::CliamRewards(Place(1));
    EXPECT_TRUE(offersCrates());
}

TEST_F(SkyTest, WhatWasChosenIsThePlayersAtOnce) {
    Open();
    Visit({6, 6, 1});
    FlyingObjectRewardItemSystem::Select(*Pad().list[0]);
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    FlyingObjectGroupSystem::ClaimAllReward(Pad());  // the others after a film
    // The offer that was paid on selection isn't paid again: only the second 3 gems are added.
    EXPECT_EQ(NumericHelper::GetGem(), 6);
}

TEST_F(SkyTest, GoesOnAfterLoading) {
    Open();
    // Bonus 3 runs for five seconds. Two pass before the save, so three are left after it.
    Take(3);
    AirDropSystem::SetInfo(Place(1), SmallAirDrop, FlyingObjectQualityType::Blue);
    AirDropSystem::SetInfo(Place(2), LargeAirDrop, FlyingObjectQualityType::Golden);
    game.Advance(2000);
    Pad().flyingObjectTypes.push_back(static_cast<int>(FreeGem));  // of a save in which it blocked the helipad
    game.Reload<WorldComponent>();
    // Only the clock moves, as it does while no frames run. The bonus must not lose this time, but
    // the crates count it.
    game.clock.milliseconds += 20000;  // while the game was closed
    game.Frame();
    GoOn();
    EXPECT_FLOAT_EQ(Value(AllFacilitiesSpeedUp), 1);
    // The list is made up again from the bonuses that really run, which drops the entry added
    // above.
    EXPECT_THAT(Pad().flyingObjectTypes, ElementsAre(static_cast<int>(AllFacilitiesSpeedUp)));
    EXPECT_TRUE(AirDropSystem::IsReady(Place(1)));
    // 100 seconds less the 2 played and the 20 while closed; the small one needed only 10 and is
    // ready.
    EXPECT_NEAR(Place(2).appearTimer->restTime, 78000, 50);
    game.Advance(3000);
    EXPECT_EQ(Value(AllFacilitiesSpeedUp), 0);
    EXPECT_EQ(Rest(), 60000);

    game.Advance(10000);
    game.Reload<WorldComponent>();
    GoOn();
    // Ten seconds of the wait had passed before the save, and the rest goes on from there.
    EXPECT_EQ(Rest(), 50000);
    game.Advance(50000);
    ASSERT_TRUE(Pad().hasInfo);
    Restart();
    // A visit that nobody called or changed isn't kept; the full wait starts instead.
    EXPECT_FALSE(Pad().hasInfo) << "it came by itself";
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, AVisitThatWasCalledGoesOnAfterLoading) {
    Open();
    FlyingObjectGroupSystem::SkipReappear(Pad());
    std::vector<int> offered = Offered();
    // Loads twice, so that a save made right after loading has to keep the visit as well.
    for (int i = 0; i < 2; ++i) Restart();
    ASSERT_TRUE(Pad().hasInfo);
    EXPECT_EQ(Offered(), offered);
    EXPECT_FALSE(FlyingObjectGroupSystem::HasReappearTimer(Pad()));
    EXPECT_TRUE(FlyingObjectGroupSystem::CanReset(Pad()));
    // Leaving ends the called visit for good, so the next load finds only the wait.
    Choose({});
    Restart();
    EXPECT_FALSE(Pad().hasInfo);
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, LoadingGivesNoChoiceTwice) {
    Open();
    Visit({3, 6, 6});
    FlyingObjectRewardItemSystem::Select(*Pad().list[0]);  // holds the next helicopter back, not this one
    Restart();
    ASSERT_THAT(Offered(), ElementsAre(3, 6, 6));
    // Place 0 was taken before the save, place 1 uses the second choice and place 2 is one too
    // many, so only 3 gems come in.
    Choose({0, 1, 2});
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    game.Advance(5000);
    // A second grant of bonus 3 would have lengthened it to ten seconds, and it would still run
    // here.
    EXPECT_EQ(Value(AllFacilitiesSpeedUp), 0);

    Visit({6, 6, 6});
    for (int place : {0, 1}) FlyingObjectRewardItemSystem::Select(*Pad().list[place]);
    // Both choices are used up, so loading ends the visit although the third offer is still open.
    Restart();
    EXPECT_FALSE(Pad().hasInfo) << "nothing is left to choose";
    EXPECT_EQ(Rest(), 60000);
}

TEST_F(SkyTest, OtherOffersThatWereAskedForAreKeptToo) {
    Open();
    // This helicopter comes by itself; only the Reset that follows makes its visit one that a save
    // keeps.
    game.Advance(60000);
    Sky().tempFlyingObjects = {&tables->TbFlyingObject.Get(6)};
    FlyingObjectGroupSystem::Reset(Pad());
    std::vector<int> offered = Offered();
    Restart();
    EXPECT_EQ(Offered(), offered);
    // The used Reset is saved too, so loading doesn't give another one.
    EXPECT_FALSE(FlyingObjectGroupSystem::CanReset(Pad()));
}

}  // namespace
