/*
 * Covers the choice of a dispatch point for a vehicle, the start of stations through their
 * feature, and what loading keeps. The tests use world 1, where station 20 owns the points 1 to 3
 * and station 21 owns point 4.
 */
#include "model/logistics/dispatch.h"

#include "model/logistics/station_fixture.h"

using namespace Corvane;

namespace {

using Names = std::vector<std::string>;

struct DispatchTest : StationTest {
    DispatchPoint& Point(int id) { return *DispatchHelper::GetDispatchPoint(WorldOf(1), id); }
    // Gives 0 if station 20 has no open and empty point left.
    int NextPoint() {
        auto point = DispatchHelper::GetEmptyPoint(WorldOf(1), 20);
        return point ? point->configId : 0;
    }
};

TEST_F(DispatchTest, VehiclesTakeTheFirstOpenEmptyPointOfTheStation) {
    EXPECT_EQ(NextPoint(), 1);
    Point(1).isEmpty = false;
    // Point 2 is passed over because it is locked, not because it is in use; once unlocked it
    // comes before 3.
    EXPECT_EQ(NextPoint(), 3);
    EXPECT_TRUE(DispatchPointSystem::IsPreUnlock(Point(2)));
    EXPECT_FALSE(DispatchPointSystem::IsPreUnlock(Point(3)));
    DispatchPointSystem::Unlock(Point(2));
    EXPECT_TRUE(DispatchPointSystem::IsPreUnlock(Point(3)));
    EXPECT_EQ(NextPoint(), 2);
    Point(2).isEmpty = Point(3).isEmpty = false;
    // Point 4 is empty, but it belongs to station 21 and is not lent out.
    EXPECT_EQ(NextPoint(), 0);
    EXPECT_TRUE(DispatchSystem::IsDispatchPointMax(Station(20)));
    EXPECT_FALSE(DispatchHelper::GetDispatchPoint(WorldOf(1), 9));
}

TEST_F(DispatchTest, AStationWithoutPriceStartsWithItsFeature) {
    // Station 20 has no price and opens by itself, even before its 5 seconds of building are over.
    // Station 21 costs money and stays locked, though it is activated too.
    DispatchComponentSystem::Activate(*DispatchHelper::GetComponent(WorldOf(1)), 5, 2);
    EXPECT_EQ(TakeHeard(), (Names{"DispatchStartAvailableEvent", "DispatchUnlockEvent", "DispatchManualAvailableEvent",
                                  "DispatchActivateEvent", "DispatchActivateEvent"}));
    EXPECT_TRUE(DispatchSystem::IsManualAvailable(Station(20)));
    EXPECT_FALSE(DispatchSystem::IsUnlock(Station(21)));
    EXPECT_TRUE(DispatchSystem::IsPreManual(Station(21)));
    game.Advance(5'500);
    EXPECT_EQ(TakeHeard(), (Names{"DispatchFinishAvailableEvent"}));
}

TEST_F(DispatchTest, PositionInTheChain) {
    auto stations = DispatchHelper::GetComponent(WorldOf(1));
    EXPECT_EQ(DispatchComponentSystem::GetManualAvailablePathIndex(*stations, 21), 1);
    // An unknown station gives 0 as well, so 0 does not prove that the station exists.
    EXPECT_EQ(DispatchComponentSystem::GetManualAvailablePathIndex(*stations, 99), 0);
}

TEST_F(DispatchTest, LoadingEmptiesThePoints) {
    DispatchPointSystem::Unlock(Point(2));
    Point(1).isEmpty = false;
    game.Reload<WorldComponent>();
    EXPECT_EQ(NextPoint(), 1);
    Point(1).isEmpty = false;
    // Point 2 is still unlocked after loading; otherwise 3 would come next.
    EXPECT_EQ(NextPoint(), 2);
    EXPECT_EQ(Point(4).GetParent(), Station(21));
}

}  // namespace
