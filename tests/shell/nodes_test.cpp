/*
 * Tests the shared pool of scene nodes and those who borrow from it: entities, effects and moves.
 * Nodes come from Fetch by key and go back through Recycle, through the entity's Dispose or by
 * themselves when an effect ends. The main rule is that a node has one user at a time and that a
 * dead one is never given out again. Time passes only when a test steps or advances it.
 */
#include "shell/effects.h"
#include "shell/scene_node.h"
#include "shell/scene_node_pool.h"
#include "shell/types.h"
#include "framework/fixture.h"
#include "host/scene/application.h"
#include "host/scene_fixture.h"

namespace Corvane {

struct NodesTest : Host::SceneTest {
    NodesTest() {
        Write("assets.yaml", "coin: templates/coin\nburst: templates/burst\n");
        Write("templates/coin.yaml", "{at: [3, 4]}");
        Write("templates/burst.yaml", "{/Sparks: {particles: {duration: 0.5}}}");
        Host::Assets::Open(folder);
        game.Scene()->AddComponent<SceneNodePoolContainer>();
        game.Scene()->AddComponent<TimeScaleComponent>();
    }

    Host::Node Fetch(Host::Node parent = {}) { return SceneNodePoolContainerSystem::Fetch("coin", parent); }

    RunningGame game{{.listTypes = RegisterShellTypes}};
};

TEST_F(NodesTest, TheLastNodeParkedIsTheNextGivenOut) {
    Host::Node place = Host::Node::Make("Place");
    place.SetWorldPosition({5, 5, 0});
    Host::Node a = Fetch(), b = Fetch(place);
    // Without a parent the node waits at a height of 1000, and with one it stands at the parent's
    // position. The template's own place, 3 and 4, is not used in either case.
    EXPECT_EQ(a.WorldPosition(), Host::Vec3(0, 1000, 0));
    EXPECT_EQ(b.WorldPosition(), Host::Vec3(5, 5, 0));

    SceneNodePoolContainerSystem::Recycle(a);
    SceneNodePoolContainerSystem::Recycle(b);
    SceneNodePoolContainerSystem::Recycle(b);  // again: must not be given to two
    EXPECT_FALSE(a.IsActive());
    // Last in, first out: b was parked after a. The third Fetch has to make a new node, because
    // the double Recycle stored b once only.
    EXPECT_EQ(Fetch(), b);
    EXPECT_EQ(Fetch(), a);
    EXPECT_NE(Fetch(), b);
}

TEST_F(NodesTest, CellsStandWhereTheirColumnPutsThem) {
    Write("templates/coin.yaml", "{size: [100, 100]}");
    Write("templates/column.yaml", "{size: [100, 300], column: {spacing: 10}}");
    Host::Assets::Open(folder);
    Host::Node column = Host::Instantiate("column", Host::Node::Make("Place"));
    // The second round gets parked cells, which must be laid out like new ones.
    for (int round = 0; round < 2; ++round) {
        std::vector<Host::Node> cells{Fetch(column), Fetch(column), Fetch(column)};
        for (std::size_t i = 0; i < cells.size(); ++i) {
            // The column is 300 high, so its top is at 150 and the first cell's centre at 100.
            // Each step is 100 + 10, which gives 100, -10 and -120.
            EXPECT_EQ(cells[i].LocalPosition().y, 100 - 110 * static_cast<float>(i));
        }
        for (Host::Node cell : cells) SceneNodePoolContainerSystem::Recycle(cell);
    }
}

TEST_F(NodesTest, NodesMayGoWithWhatTheyHangOn) {
    Host::Node place = Host::Node::Make("Place");
    Host::Node coin = Fetch(place);
    place.Destroy();
    // The coin died with its parent. Taking it back must not fail, and the next Fetch must still
    // give a living node.
    SceneNodePoolContainerSystem::Recycle(coin);
    EXPECT_TRUE(Fetch());
    EXPECT_THROW(SceneNodePoolContainerSystem::Fetch("nowhere"), Host::KeyMissing);
}

TEST_F(NodesTest, AnEntityGivesItsNodeBack) {
    auto entity = game.Scene()->AddChild<SceneNodeComponent>();
    SceneNodeComponentSystem::Load(*entity, "coin", {});
    Host::Node node = entity->sceneNode;
    SceneNodeComponentSystem::Load(*entity, "burst", {});
    // An entity that already has a node keeps it, so the second Load changes nothing.
    EXPECT_EQ(entity->sceneNode, node);
    entity->Dispose();
    // The pool hands out the same node, which shows that Dispose parked it and didn't destroy it.
    EXPECT_EQ(Fetch(), node);
}

TEST_F(NodesTest, EffectsParkThemselves) {
    Host::Node place = Host::Node::Make("Place");
    ParticleViewComponentSystem::PlayAsync("burst", place).Forget();
    PhysicsViewComponentSystem::PlayVfx("coin", place, {1, 2, 0}, 1, 3).Forget();
    // The burst's particles last half a second: it is there at 450 ms and gone at 550. The coin
    // stays until about one second, so it is gone at 1050.
    game.Advance(450);
    EXPECT_EQ(place.ChildCount(), 2);
    game.Advance(100);
    ASSERT_EQ(place.ChildCount(), 1);
    EXPECT_EQ(place.Child(0).WorldPosition(), Host::Vec3(1, 2, 0));
    game.Advance(500);
    EXPECT_EQ(place.ChildCount(), 0);
}

TEST_F(NodesTest, ACancelledMoveStopsWhereItIs) {
    Host::Node node = Host::Node::Make("Cart");
    Host::CancelToken cancel = Host::CancelToken::Make();
    auto move = MotionWrap::DoMoveWrap(node, {10, 0, 0}, 1, Host::Ease::Linear, cancel);
    // Ten steps of 0.05 are half of the one second the move takes, so the cart is well on its way.
    for (int i = 0; i < 10; ++i) Host::Application::Step(0.05f);
    float way = node.WorldPosition().x;
    EXPECT_GT(way, 1);
    cancel.Cancel();
    // Cancelling ends the task at once, without another frame, and the node neither jumps to the
    // goal nor moves on.
    EXPECT_TRUE(move.IsDone());
    Host::Application::Step(0.05f);
    EXPECT_EQ(node.WorldPosition().x, way);
}

}  // namespace Corvane
