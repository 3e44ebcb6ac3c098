/*
 * Checks vehicles on their ways: queues, loading order, giving way, speed roads, pooling and
 * parking. Tests set vehicles down with Place, passing false for one that is still driving, then
 * hand them to the queue and process systems or publish events, and look at the views afterwards.
 * The last test moves a bare node and needs no world.
 */
#include "config/rows/station.h"
#include "view/common/movement.h"
#include "view/scripts/entity_id_script.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct VehicleTest : ViewTest {
    VehicleTest() { LoadViews(); }
};

TEST_F(VehicleTest, JoinsBehindTheNearestOfTheQueue) {
    using namespace WaitingQueueSystem;
    SmallEconomy::Change(tables->TbCargoHubConfig).VehicleQueueDistance = 3;
    ProducerView& queue = ViewOf(ProducerOf(1));
    auto newcomer = Place({});
    auto join = [&] { return TryGetEarlyJoinWaitingQueueIndex(queue, *newcomer->data, {}); };
    EXPECT_EQ(join(), std::nullopt);  // nobody to stand behind
    // Index -1 appends. Seen from the origin, indices 1 and 2 are equally near; the answer is 2,
    // the place right behind index 1.
    for (float x : {2.0f, 1.0f, -1.0f, 9.0f}) InsertVehicle(queue, *Place({x, 0})->data, -1);
    EXPECT_EQ(join(), 2);  // as near as the next one, but earlier
    // The nearest is over 5 away, more than the queue distance of 3. From {10, 0} the last one is
    // 1 away, so the answer is 4, the end of the queue.
    EXPECT_EQ(TryGetEarlyJoinWaitingQueueIndex(queue, *newcomer->data, {0, 5}), std::nullopt);
    EXPECT_EQ(TryGetEarlyJoinWaitingQueueIndex(queue, *newcomer->data, {10, 0}), 4);

    // Only earlier places count, and index 0 has none. Index 1 at x = 5 is 3 from the one at 2,
    // and exactly the queue distance is still too close. Index 3 is 7 from the nearest before it.
    EXPECT_FALSE(IsTooCloseToEarlierWaitingVehicles(queue, 0, {2, 0}));
    EXPECT_TRUE(IsTooCloseToEarlierWaitingVehicles(queue, 1, {5, 0}));
    EXPECT_FALSE(IsTooCloseToEarlierWaitingVehicles(queue, 3, {9, 0}));

    EXPECT_TRUE(InsertVehicle(queue, *newcomer->data, 1));
    EXPECT_FALSE(InsertVehicle(queue, *newcomer->data, 0));
    EXPECT_EQ(TryGetWaitingIndex(queue, *newcomer->data), 1);
    EXPECT_EQ(join(), std::nullopt);
}

TEST_F(VehicleTest, TheFirstThatHasArrivedIsLoaded) {
    Producer& producer = ProducerOf(1);
    ProducerView& view = ViewOf(producer);
    auto driving = Place({}, false), first = Place({}), second = Place({});
    using namespace ProducerViewProductionQueueSystem;
    // The vehicle entered twice takes one place, so the list has 3. The driving one leads the list
    // and is passed over, since it has not arrived.
    for (const auto& vehicle : {driving, first, second, first}) Enqueue(view, *vehicle->data);
    EXPECT_EQ(view.waitingVehicleList.size(), 3u);
    ASSERT_EQ(producer.dispatchVehicles.size(), 1u);  // the second waits for the first to be loaded
    EXPECT_EQ(producer.dispatchVehicles[0], first->data);
    RemoveQueue(view, *first->data);
    EXPECT_EQ(producer.dispatchVehicles.back(), second->data);
}

TEST_F(VehicleTest, HoldsBehindThoseAheadInTheQueue) {
    Open(1);
    auto* hub = Hub(1).GetComponent<CargoHubView>().Get();
    // Half a unit before the end of the way; with a queue distance of 1 the next van has to stop
    // at 8.5.
    auto waiting = Place({9.5f, 0}, false);
    WaitingQueueSystem::InsertVehicle(*hub, *waiting->data, -1);
    Start(1);
    game.Advance(10'000);
    auto held = ProducerOf(1).vehicles.at(0)->GetComponent<VehicleView>();
    EXPECT_NEAR(held->templateObjTransform.WorldPosition().x, 8.5f, 0.2f);
    EXPECT_TRUE(held->inWaitQueue);
    WaitingQueueSystem::RemoveVehicle(*hub, *waiting->data);
    game.Advance(5000);
    EXPECT_GT(Hub(1).saleMoney, 0);
}

TEST_F(VehicleTest, TakesTurnsWhereWaysMeet) {
    std::vector<Ref<VehicleView>> views{Place({-6, 2}, false), Place({-6, -2}, false)};  // equally far from there
    auto place = [&](int i) { return views[i]->templateObjTransform.WorldPosition(); };
    for (auto& view : views) {
        ProducerViewProductionProcessSystem::StartDispatchTransportationh(ViewOf(ProducerOf(1)), *view->data);
    }
    EXPECT_EQ(place(0), Host::Vec3(-6, 2));  // drives from where it stands
    for (int frame = 0; frame < 1000; ++frame) {
        ASSERT_GT((place(0) - place(1)).Length(), 0.7f);
        game.Frame();
    }
    EXPECT_NE(views[0]->isArrived, views[1]->isArrived);  // the other one waits behind it
}

TEST_F(VehicleTest, KeepsTheFirstSpeedRoadUntilItLeavesOne) {
    auto view = Place({});
    // Entering 8 while on 7 keeps 7. Leaving 8 then ends the speed-up although 7 was kept, and
    // leaving 7 after that changes nothing. The value -1 stands for no road.
    struct {
        int road;
        bool enters;
        float speed;
        int kept;
    } steps[] = {{7, true, 2, 7},   {8, true, 2, 7},   {8, false, 1, -1},
                 {7, false, 1, -1}, {-9, true, 2, -9}, {8, true, 2, -9}};  // ids have either sign
    for (const auto& step : steps) {
        Publish(Scene(), VehiclePassSpeedRoadEvent{step.road, view->InstanceId(), step.enters});
        EXPECT_EQ(view->speedMul, step.speed);
        EXPECT_EQ(view->speedRoadId, step.kept);
    }
    Publish(Scene(), VehiclePassSpeedRoadEvent{7, ProducerOf(1).InstanceId(), true});  // no vehicle
}

TEST_F(VehicleTest, LeavesThePoolAsItCame) {
    auto view = Place({});
    Host::Node node = view->templateObjTransform;
    Publish(Scene(), VehicleSetOrderLayerEvent{50, view->InstanceId(), false});
    EXPECT_EQ(view->sortingGroup->order, 50);
    view->Dispose();
    // The pool hands out the same node, so the order must be back from 50 to 3 and the id must
    // name the new view.
    view = Place({});
    ASSERT_EQ(view->templateObjTransform, node);
    EXPECT_EQ(view->originalSortLayer, 3);
    EXPECT_EQ(node.Get<SceneNodeEntityIdComponent>()->EntityInstanceId, view->InstanceId());
}

TEST_F(VehicleTest, StartsInThePoseOfItsPlace) {
    Start(1);
    auto view = ProducerOf(1).vehicles.at(0)->GetComponent<VehicleView>();
    EXPECT_LT(view->templateObjTransform.LocalPosition().y, 0);  // rolls in from behind
    // Jumps to the end of the roll-in instead of waiting for it; the pose comes from vehicle_place
    // in SmallWorld.
    view->parking.Kill(true);
    EXPECT_EQ(view->templateObjTransform.LocalPosition(), Host::Vec3(0, 0.5f));
    EXPECT_EQ(view->car.LocalAngle(), 90);
}

TEST(Movement, GoesStraightAndStopsAtTheTarget) {
    Host::Node node = Host::Node::Make("Car");
    // The target is 5 away, so a step of 2 covers 2/5 of the way, to (1.2, 1.6). 3 remain, and the
    // later step of 3.1 ends on the target, not beyond it.
    EXPECT_FALSE(MoveToward(node, {3, 4}, 2));
    EXPECT_NEAR(node.WorldPosition().x, 1.2f, 1e-5f);
    EXPECT_NEAR(node.WorldPosition().y, 1.6f, 1e-5f);
    EXPECT_FALSE(MoveToward(node, {3, 4}, 0));
    EXPECT_TRUE(MoveToward(node, {3, 4}, 3.1f));
    EXPECT_EQ(node.WorldPosition(), Host::Vec3(3, 4));
    EXPECT_TRUE(MoveToward(node, {3, 4}, 0));

    node.SetWorldAngle(170);
    TurnToward(node, {-1, -1}, 10);  // to 225, by the short way
    EXPECT_NEAR(Host::FullTurnAngle(node.WorldAngle()), 180, 1e-3f);
    // 45 degrees remain, so a step of 100 stops at 225. The next call has no direction and leaves
    // the angle as it is.
    TurnToward(node, {-1, -1}, 100);
    EXPECT_NEAR(Host::FullTurnAngle(node.WorldAngle()), 225, 1e-3f);
    TurnToward(node, {}, 100);
    EXPECT_NEAR(Host::FullTurnAngle(node.WorldAngle()), 225, 1e-3f);
    node.Destroy();
}

}  // namespace
