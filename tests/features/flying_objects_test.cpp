/*
 * Plays the helicopter's visits and the crates it drops against a small set of tables, with a
 * clock that the tests move by hand. A visit arrives, an offer is selected, its reward is claimed
 * and the helicopter leaves; then either the wait for the next visit begins or the timer of a
 * bonus that was taken runs first. The component holds the group that makes the visits, the kinds
 * that keep what was won, and beside them the crates with their own places and waits. The last
 * test reloads the world in the middle of all this to see which parts go on.
 */
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_group.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/start_producer.h"
#include "model/timer_invoke_type.h"
#include "model/world/world.h"
#include "model/world/world_parts.h"

namespace Corvane {

namespace {

using enum EFlyingObjectType;

// World 1 has a helicopter that brings three offers, of which one may be taken, and two places for crates.
struct FlyingObjectsTest : SmallEconomy, testing::Test {
    // The tables come before the WorldComponent, because Bind finds group 1 and the crates as soon
    // as the world has been added, so they are built from these rows at that moment.
    FlyingObjectsTest() {
        Tables& t = *operator->();
        // FlyingObjectSpawnDuration is in milliseconds, but the crate durations are in seconds:
        // the 30 of a small crate is over after Advance(31'000).
        Set(t.TbFlyingObjectConfig, {.FlyingObjectFeatureId = 1,
                                     .ResetCount = 1,
                                     .InitCount = 3,
                                     .HighestCount = 5,
                                     .InitRewardCount = 1,
                                     .HighestRewardCount = 2,
                                     .FlyingObjectSpawnDuration = 60'000,
                                     .SBAirDropAppearDuration = 30,
                                     .LGAirDropAppearDuration = 100,
                                     .SBAirDropRewards = {{ERewardType::Gem, 5}},
                                     .LGAirDropRewards = {{ERewardType::Gem, 40}},
                                     .SmallSkipAirDropDuration = 20,
                                     .LargeSkipAirDropDuration = 50});
        // Kinds 7 and 8 are given no weight, so a test that wants three different offers has to
        // set one first. The other tests put the kind they need into the visit through Offer.
        Add(t.TbFlyingObject, {{.Id = 1, .Type = AllVehiclesSpeedUp, .Weight = 1},
                               {.Id = 6, .Type = FreeGem, .Weight = 1, .Repeatable = true},
                               {.Id = 7, .Type = HelicopterResupplyTime, .BounsTimes = 2, .Repeatable = true},
                               {.Id = 8, .Type = SmallAirDrop, .Repeatable = true}});
        // Two rows belong to kind 1: row 1 gives 0.2 for 10 seconds, row 2 gives 0.1 for good.
        // Take(1, 1) and Take(1, 2) choose between them by the second number.
        Add(t.TbFlyingObjectBonusInfo,
            {{.Id = 1, .Type = AllVehiclesSpeedUp, .Weight = 1, .RewardDuration = 10, .RewardValue = 0.2f},
             {.Id = 2, .Type = AllVehiclesSpeedUp, .IsPermanently = true, .RewardValue = 0.1f},
             {.Id = 6, .Type = FreeGem, .Weight = 1, .RewardList = {3}},
             {.Id = 7, .Type = HelicopterResupplyTime, .RewardValue = 0.5f},
             {.Id = 8, .Type = SmallAirDrop, .QualityTyp = FlyingObjectQualityType::Blue}});
        Add(t.TbFlyingObjectGroup, {{.Id = 1, .FeatureId = 1}});
        // The two linked rows are the two places for crates; a third crate finds both taken.
        Add(t.TbAirDrop, {{.Id = 1, .NextId = 2, .FeatureId = 1}, {.Id = 2, .FeatureId = 1}});
        Change(t.TbWorld, 1).FlyingObjectGroupId = 1;
        Change(t.TbWorld, 1).AirDropId = 1;

        // WorldParts() is a list shared by the whole test program. The copy is made before the
        // push_back so that the destructor can put the old list back; otherwise worlds in later
        // tests would get this part too.
        parts = WorldParts();
        WorldParts().push_back(PartOfWorld<FlyingObjectComponent>);
        game.Scene()->AddComponent<WorldComponent>();
        Bind();
    }
    ~FlyingObjectsTest() { WorldParts() = parts; }

    // Has to be called again after each Reload, since the three refs were taken from the world
    // that the reload replaces.
    void Bind() {
        component = FlyingObjectHelper::GetComponent(*WorldHelper::GetCurrent(*game.Scene()));
        group = component->groupChildDict.Get(1);
        crates = component->GetComponent<AirDropComponent>();
    }
    // The pair 2, 3 opens the component and its helicopter group alike, while 4, 3 leaves the
    // group closed, as the first test shows.
    void Activate() { FlyingObjectComponentSystem::Activate(*component, 2, 3); }
    Ref<FlyingObject> Kind(EFlyingObjectType type) { return FlyingObjectComponentSystem::GetChild(*component, type); }
    // Ends the wait at once, so a test gets its visit without moving the clock.
    void Arrive() { FlyingObjectGroupSystem::SkipReappear(*group); }
    // The offer of that kind, or any other turned into it.
    FlyingObjectRewardItem& Offer(int kindId, int bonusId) {
        // Needs a helicopter that has arrived, as front() on an empty list is undefined.
        // Overwriting the first offer in place makes the test independent of the random draw.
        FlyingObjectRewardItemSystem::Reset(*group->list.front(), {kindId, bonusId});
        return *group->list.front();
    }
    // One whole visit. Leave must come last, as it starts the wait for the next visit unless a
    // timed bonus holds it back.
    void Take(int kindId, int bonusId) {
        Arrive();
        FlyingObjectRewardItemSystem::Select(Offer(kindId, bonusId));
        FlyingObjectGroupSystem::ClaimSelectReward(*group);
        FlyingObjectGroupSystem::Leave(*group);
    }

    std::vector<WorldPart> parts;
    ModelGame game{{.listTypes =
                        [](Types& types) {
                            types.Add<FlyingObjectComponent>(7003).Deserialize<FlyingObjectComponentSystem::Complete>();
                            types.Add<FlyingObjectGroup>(7004).Deserialize<FlyingObjectGroupSystem::Complete>();
                            // The offers get neither a number nor a Deserialize step, unlike the
                            // types around them; a visit is not carried over a restart.
                            types.Add<FlyingObjectRewardItem>();
                            types.Add<FlyingObject>(7005).Deserialize<FlyingObjectSystem::Complete>();
                            types.Add<AirDropComponent>(7006).Deserialize<AirDropComponentSystem::Complete>();
                            types.Add<AirDrop>(7007).Deserialize<AirDropSystem::Complete>();
                        },
                    .listTimers =
                        [](TimerTable& timers) {
                            // Advance does its work through these handlers: when a timer runs out,
                            // the one listed for its type is called.
                            timers.On<TimerInvokeType::FlyingObjectStart, FlyingObjectAdStartTimer>();
                            timers.On<TimerInvokeType::FlyingObjectReappear, FlyingObjectGroupReappearTimer>();
                            timers.On<TimerInvokeType::AirDropReappear, AirDropStartTimer>();
                        }}};
    Ref<FlyingObjectComponent> component;
    Ref<FlyingObjectGroup> group;
    Ref<AirDropComponent> crates;
};

}  // namespace

// The wait of 60 seconds starts with the activation: after 59 there is no visit, after 61 there is
// one with InitCount = 3 offers.
TEST_F(FlyingObjectsTest, TheHelicopterComesByTheClockOnceItsProducerIsThere) {
    FlyingObjectComponentSystem::Activate(*component, 4, 3);  // a later producer opens all but the helicopter
    EXPECT_TRUE(FeatureSystem::IsActivate(*component));
    EXPECT_FALSE(FlyingObjectGroupSystem::IsActivate(*group));
    Activate();
    game.Advance(59'000);
    EXPECT_FALSE(group->hasInfo);
    game.Advance(2000);
    EXPECT_TRUE(group->hasInfo);
    EXPECT_EQ(group->list.size(), 3u);
}

TEST_F(FlyingObjectsTest, AVisitGivesWhatWasChosen) {
    Activate();
    Arrive();
    FlyingObjectRewardItem& gems = Offer(6, 6);
    FlyingObjectRewardItemSystem::Select(gems);
    // InitRewardCount is 1, so this second choice is not added to the first.
    FlyingObjectRewardItemSystem::Select(*group->list.back());
    EXPECT_EQ(group->selectItems.size(), 1u);
    // Reset must leave the offers alone once one is selected, or the player would lose the choice.
    FlyingObjectGroupSystem::Reset(*group);
    EXPECT_TRUE(gems.isSelect);
    FlyingObjectGroupSystem::ClaimSelectReward(*group);
    FlyingObjectGroupSystem::Leave(*group);
    FlyingObjectGroupSystem::ClaimAllReward(*group);  // the film for it ended late
    // The 3 comes from the RewardList of bonus 6 and is paid once: the claim after Leave adds
    // nothing.
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(*group));
}

TEST_F(FlyingObjectsTest, AVisitOffersNoKindTwiceWhileThereAreOthers) {
    // With a weight for all four kinds there are enough to fill three offers without a repeat.
    for (int id : {7, 8}) {
        Change((*this)->TbFlyingObject, id).Weight = 1;
        Change((*this)->TbFlyingObjectBonusInfo, id).Weight = 1;
    }
    Activate();
    // The draw is random, so one good visit would prove little. A kind drawn twice would leave
    // fewer than three ids in the set.
    for (int visit = 0; visit < 20; ++visit) {
        std::set<int> kinds;
        for (const auto& offer : FlyingObjectComponentSystem::RandomRewards(*component)) {
            kinds.insert(offer.docFlyingObjectId);
        }
        EXPECT_EQ(kinds.size(), 3u);
    }
}

TEST_F(FlyingObjectsTest, WhatWorksForAWhileHoldsItsHelicopterBack) {
    Activate();
    // Bonus 2 is permanent and has no time to run out, so the wait for the next visit starts
    // straight away.
    Take(1, 2);
    EXPECT_FLOAT_EQ(FlyingObjectSystem::GetValue(*Kind(AllVehiclesSpeedUp)), 0.1f);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(*group));
    // The bonuses of one kind add up, 0.1 + 0.2 = 0.3, and the group waits with an action timer
    // for the 10 seconds to end.
    Take(1, 1);
    EXPECT_FLOAT_EQ(FlyingObjectSystem::GetValue(*Kind(AllVehiclesSpeedUp)), 0.3f);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasActionTimer(*group));
    EXPECT_FALSE(FlyingObjectGroupSystem::HasReappearTimer(*group));
    // After 11 seconds the 0.2 is gone, the permanent 0.1 stays, and only now does the wait for
    // the helicopter begin.
    game.Advance(11'000);
    EXPECT_FLOAT_EQ(FlyingObjectSystem::GetValue(*Kind(AllVehiclesSpeedUp)), 0.1f);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(*group));
}

TEST_F(FlyingObjectsTest, ComesBackSoonerSomeTimes) {
    Activate();
    // BounsTimes = 2 and RewardValue = 0.5 halve the wait twice, 60'000 * 0.5 = 30'000. The Leave
    // inside Take uses up the first of these, so the third wait is a full one again.
    Take(7, 7);  // the first of two has begun
    EXPECT_EQ(group->reappearTimer->duration, 30'000);
    Arrive();
    FlyingObjectGroupSystem::Leave(*group);
    EXPECT_EQ(group->reappearTimer->duration, 30'000);
    Arrive();
    FlyingObjectGroupSystem::Leave(*group);
    EXPECT_EQ(group->reappearTimer->duration, 60'000);
}

TEST_F(FlyingObjectsTest, CratesWaitAndAreOpened) {
    Activate();
    // The first two crates go to places 1 and 2 and pay nothing yet; the third pays its 5 gems on
    // the spot.
    for (int i = 0; i < 3; ++i) FlyingObjectSystem::ClaimAirDropReward(*Kind(SmallAirDrop), 8);
    EXPECT_EQ(NumericHelper::GetGem(), 5);  // the third found no room
    AirDrop& first = *crates->childDict.Get(1);
    // Each skip takes 20 seconds off a wait of 30: after the first, 10 are left and a claim gives
    // nothing; the second makes the crate ready.
    EXPECT_FALSE(AirDropSystem::SkipTime(first));
    AirDropSystem::CliamRewards(first);
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    EXPECT_TRUE(AirDropSystem::SkipTime(first));
    AirDropSystem::CliamRewards(first);
    // A crate pays once, so this repeated claim leaves the gems at 5 + 5 = 10.
    AirDropSystem::CliamRewards(first);
    EXPECT_EQ(NumericHelper::GetGem(), 10);
    // Crate 2 has waited its own 30 seconds without a skip, and crate 1 no longer counts as ready
    // because it has been opened.
    game.Advance(31'000);
    EXPECT_EQ(AirDropComponentSystem::GetReady(*crates), crates->childDict.Get(2));
}

TEST_F(FlyingObjectsTest, ARestartGoesOnWithAllButTheVisit) {
    Activate();
    FlyingObjectSystem::ClaimAirDropReward(*Kind(SmallAirDrop), 8);
    Take(1, 1);
    // The bonus of 10 seconds has 4 behind it at the reload and ends in the 7 that follow. The
    // crate needs 30 and has had 4 + 7 + 20 = 31 by the time it is checked.
    game.Advance(4000);
    game.Reload<WorldComponent>();
    Bind();
    // The bonus is taken up first and the helicopter's wait second; with the bonus still running,
    // the group is back on its action timer.
    FlyingObjectComponentSystem::ContinueActionTimer(*component);
    FlyingObjectComponentSystem::StartReappear(*component);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasActionTimer(*group));
    game.Advance(7000);
    EXPECT_FALSE(FlyingObjectSystem::HasTimer(*Kind(AllVehiclesSpeedUp)));
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(*group));
    Arrive();
    game.Advance(20'000);
    EXPECT_TRUE(AirDropSystem::IsReady(*crates->childDict.Get(1)));

    // This time the reload falls into a visit, as there was no Leave after Arrive. The visit is
    // dropped and a full wait of 60'000 starts.
    game.Reload<WorldComponent>();
    Bind();
    FlyingObjectComponentSystem::ContinueActionTimer(*component);
    FlyingObjectComponentSystem::StartReappear(*component);
    EXPECT_FALSE(group->hasInfo);
    EXPECT_EQ(group->reappearTimer->restTime, 60'000);
}

}  // namespace Corvane
