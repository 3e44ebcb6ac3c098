/*
 * Checks the ways that vehicles take in the templates of three worlds. Collect walks the node tree
 * and fills houses with the ground that buildings cover and roads with the ways of the producers;
 * each test calls it first and then measures against these lists. No game runs here: the nodes
 * come from the built content and the tests read their names, order and positions.
 */
#include <gtest/gtest.h>

#include "host/assets/template.h"
#include "view/late_game.h"

using namespace Corvane;

namespace {

struct RoadsTest : testing::TestWithParam<int>, AuthoredWorlds {
    Host::Node world = Host::Instantiate("made/world_" + std::to_string(GetParam()));

    void Collect(Host::Node node) {
        const std::string& name = node.Name();
        Host::Vec2 at = node.WorldPosition().Flat();
        // The yards; all that is higher may hide a vehicle behind it.
        if (name.starts_with("Producer_")) houses.push_back({at.x - 2, at.y - 0.1f, 4, 1.3f});
        if (name.starts_with("Hub_") || name.starts_with("Station_")) houses.push_back({at.x - 2.2f, at.y, 4.4f, 1.3f});
        // The ends_with also lets in the longer name 调度点运输路劲, so those ways are held against the
        // houses too.
        bool hasPaths = node.Parent() && node.Parent().Name() == "已解锁" && name.ends_with("运输路劲");
        bool isRoad = hasPaths && node.Parent().Parent().Name().starts_with("Producer_");
        for (int i = 0; i < node.ChildCount(); ++i) {
            if (isRoad) roads.push_back(node.Child(i));
            Collect(node.Child(i));
        }
    }

    std::vector<Host::Rect> houses;
    std::vector<Host::Node> roads;
};

TEST_P(RoadsTest, VehiclesStayOffTheHouses) {
    Collect(world);
    // With too few roads the loops below would pass with little or nothing checked.
    ASSERT_GE(roads.size(), 9 * 2u);
    constexpr float halfWidth = 0.3f;
    for (Host::Node road : roads) {
        for (int i = 1; i < road.ChildCount(); ++i) {
            Host::Vec2 from = road.Child(i - 1).WorldPosition().Flat(), to = road.Child(i).WorldPosition().Flat();
            for (float part = 0; part <= 1; part += 0.05f) {
                Host::Vec2 point = Host::Lerp(from, to, part);
                for (const Host::Rect& house : houses) {
                    // A house grown by half a vehicle on each side lets a single point stand for
                    // the vehicle: 4 wide becomes 4.6.
                    Host::Rect taken{house.x - halfWidth, house.y - halfWidth, house.width + 2 * halfWidth,
                                     house.height + 2 * halfWidth};
                    ASSERT_FALSE(taken.Contains(point)) << road.Path() << " at " << point.x << ", " << point.y;
                }
            }
        }
    }
}

// A vehicle that passes within the distance of a queue would join it.
TEST_P(RoadsTest, BothHubsAreReachedByLanesOfTheirOwn) {
    Collect(world);
    for (Host::Node road : roads) {
        if (road.Parent().Name() != "运输路劲") continue;
        Host::Node end = road.Child(road.ChildCount() - 1), hub = world.Find("装货点").Child(road.SiblingIndex());
        EXPECT_LT((end.WorldPosition() - hub.WorldPosition()).Length(), 3) << road.Path();
        // This turns 0 into 1 and 1 into 0, so it relies on two lanes per producer, in the order
        // of the hubs.
        Host::Node other = road.Parent().Child(1 - road.SiblingIndex());
        EXPECT_GT((end.WorldPosition() - other.Child(other.ChildCount() - 1).WorldPosition()).Length(), 5);
    }
}

INSTANTIATE_TEST_SUITE_P(Worlds, RoadsTest, testing::Values(1, 2, 3));

}  // namespace
