/*
 * Checks the scene tree: handles to nodes and components, search by path, places in the world, the
 * life steps of scripts, scene loading and triggers. Noted and Felt scripts write what is called
 * on them into steps, and TakeSteps returns that text and empties it, so that both the calls and
 * their order can be compared. Many tests build a node while it is inactive, because scripts are
 * created only once their node is active, and their settings have to be in place by then.
 */
#include "host/scene/node.h"

#include "host/scene_fixture.h"

using namespace Host;

namespace {

std::string steps;

class NodeTest : public SceneTest {
protected:
    NodeTest() { steps.clear(); }
};

struct Noted : Script {
    explicit Noted(std::string name = "") : name(std::move(name)) {}
    std::string name;
    // Runs inside OnCreated, so it has to be set while the node is still inactive.
    std::function<void()> whenCreated;
    void OnCreated() override {
        steps += name + "+ ";
        if (whenCreated) whenCreated();
    }
    void OnActivated() override { steps += name + "on "; }
    void OnDeactivated() override { steps += name + "off "; }
    void OnStart() override { steps += name + "start "; }
    void OnFrame() override { steps += name + "frame "; }
    void OnDestroyed() override { steps += name + "- "; }
};

std::string TakeSteps() {
    return std::exchange(steps, "");
}

}  // namespace

TEST_F(NodeTest, DestroyedNodesReadAsNoneAndTheirPlaceIsReusedSafely) {
    Node node = Node::Make("A");
    auto image = node.Add<Image>();
    Node child = Node::Make("B", node);
    node.Destroy();
    // Destroying a node twice does no harm.
    node.Destroy();
    Node next = Node::Make("C");
    // Two nodes were destroyed and two are made, so both free places can be taken again. The old
    // handles must still read as none and not as C or D.
    Node::Make("D");
    EXPECT_FALSE(node);
    EXPECT_FALSE(child);
    EXPECT_FALSE(image);
    EXPECT_TRUE(next);
    EXPECT_THROW(node.Name(), NoneUsed);
    EXPECT_THROW(image->fillAmount = 1, NoneUsed);
    EXPECT_THROW(Node().SetActive(true), NoneUsed);
}

TEST_F(NodeTest, FindsByPathAndDeepInInactiveBranches) {
    Node root = Node::Make("World");
    Node left = Node::Make("左", root), right = Node::Make("Right", root);
    Node deep = Node::Make("Icon", Node::Make("Button", right));
    right.SetActive(false);
    EXPECT_EQ(Node::FindRoot("/World/Right/Button/Icon"), deep);
    EXPECT_EQ(root.Find("左"), left);
    // FindDeep lets the path begin at any depth, while Find begins with the direct children, so
    // Icon alone isn't found.
    EXPECT_EQ(root.FindDeep("Button/Icon"), deep);
    EXPECT_EQ(root.Find("Icon"), Node());
    EXPECT_EQ(deep.Path(), "/World/Right/Button/Icon");
    EXPECT_THROW(root.Child(2), IndexOutOfRange);
    // A node can't go under its own descendant, as the tree would become a loop.
    EXPECT_THROW(root.SetParent(deep), Failure);
}

TEST_F(NodeTest, TransformsComposeAndStayCurrentWhileInactive) {
    Node parent = Node::Make("Parent"), child = Node::Make("Child", parent);
    parent.SetActive(false);
    child.SetLocalPosition({2, 0});
    ExpectNear(child.WorldPosition(), {2, 0});
    parent.SetLocalPosition({10, 0});
    parent.SetLocalAngle(90);
    parent.SetLocalScale({2, 2});
    // (2, 0) doubled is (4, 0), turned by 90 degrees it is (0, 4), and with the parent's place it
    // is (10, 4).
    ExpectNear(child.WorldPosition(), {10, 4});
    EXPECT_FLOAT_EQ(child.WorldAngle(), 90);

    child.SetWorldPosition({10, 8});
    ExpectNear(child.LocalPosition(), {4, 0});
    child.SetWorldAngle(0);
    EXPECT_FLOAT_EQ(child.LocalAngle(), -90);

    parent.SetFlipped(true);
    // The flip mirrors x after the turn. At 90 degrees the child is straight above its parent, so
    // nothing changes; at 0 degrees its offset of 8 becomes -8, and 10 - 8 is 2.
    ExpectNear(child.WorldPosition(), {10, 8});
    parent.SetLocalAngle(0);
    ExpectNear(child.WorldPosition(), {2, 0});
}

TEST_F(NodeTest, ChangesParentWithAndWithoutItsPlaceInTheWorld) {
    Node a = Node::Make("A"), b = Node::Make("B"), node = Node::Make("Node", a);
    a.SetLocalPosition({5, 5});
    a.SetLocalAngle(30);
    b.SetLocalPosition({-3, 1});
    b.SetLocalScale({0.5f, 0.5f});
    b.SetFlipped(true);
    node.SetLocalPosition({1, 2});
    Affine before = node.ToWorld();
    node.SetParent(b, true);
    Affine after = node.ToWorld();
    // The origin and the ends of both axes settle an affine map completely, so these three points
    // prove that place, turn, scale and flip are all kept.
    for (Vec2 point : {Vec2{0, 0}, Vec2{1, 0}, Vec2{0, 1}}) ExpectNear(after.Apply(point), before.Apply(point));
    Vec3 local = node.LocalPosition();
    node.SetParent(a);
    EXPECT_EQ(node.LocalPosition(), local);

    Node first = Node::Make("First", b), second = Node::Make("Second", b);
    // Setting the parent it already has doesn't move a node to the end of the row.
    first.SetParent(b);
    EXPECT_EQ(first.SiblingIndex(), 0);
    // An index past the end means the last place.
    first.SetSiblingIndex(99);
    EXPECT_EQ(b.Child(0), second);
}

TEST_F(NodeTest, RunsLifeStepsInOrder) {
    Node node = Node::Make("Node");
    node.SetActive(false);
    Node child = Node::Make("Child", node);
    node.Add<Noted>("a");
    child.Add<Noted>("b");
    EXPECT_EQ(TakeSteps(), "");
    node.SetActive(true);
    // A script is created and activated before the next one's turn, and a parent's scripts come
    // before those of its children.
    EXPECT_EQ(TakeSteps(), "a+ aon b+ bon ");
    Scene::RunStarts();
    Scene::RunFrames();
    EXPECT_EQ(TakeSteps(), "astart bstart aframe bframe ");
    child.SetActive(false);
    Scene::RunFrames();
    child.SetActive(true);
    Scene::RunStarts();
    Scene::RunFrames();
    // Showing a node again activates its script but neither creates nor starts it a second time.
    EXPECT_EQ(TakeSteps(), "boff aframe bon aframe bframe ");
    node.Destroy();
    // Deactivation goes from the parent down, destruction from the child up.
    EXPECT_EQ(TakeSteps(), "aoff boff b- a- ");
    Scene::RunFrames();
    EXPECT_EQ(TakeSteps(), "");
}

TEST_F(NodeTest, ScriptsMayHideOrDestroyTheirOwnNode) {
    Node node = Node::Make("Node");
    node.SetActive(false);
    node.Add<Noted>("a")->whenCreated = [=] { node.SetActive(false); };
    node.SetActive(true);
    // The script hid its node while being created, so it is never told that it was activated, nor
    // that it was deactivated.
    EXPECT_EQ(TakeSteps(), "a+ ");

    Node other = Node::Make("Other");
    other.SetActive(false);
    auto script = other.Add<Noted>("b");
    script->whenCreated = [=] {
        // The running function is stored in the script that is being destroyed, so the script's
        // memory has to last until the call returns. OnDestroyed runs at once, before the next
        // line.
        other.Destroy();
        steps += "still here ";
    };
    other.SetActive(true);
    EXPECT_FALSE(other);
    EXPECT_EQ(TakeSteps(), "b+ b- still here ");
    EXPECT_TRUE(errors.empty());
}

TEST_F(NodeTest, AFailingStepIsLoggedAndTheOthersRun) {
    Node node = Node::Make("Node");
    node.SetActive(false);
    node.Add<Noted>("a")->whenCreated = [] { throw Failure("broken"); };
    node.Add<Noted>("b");
    node.SetActive(true);
    // The failure ends only the step that threw: the same script is still activated, and so is its
    // neighbour.
    EXPECT_EQ(TakeSteps(), "a+ aon b+ bon ");
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("broken"), std::string::npos);
}

TEST_F(NodeTest, LoadingASceneKeepsWhatIsKept) {
    Write("templates/scenes/Game.yaml", "/Global: {}\n/World:\n  active: false\n  /Line: {at: [1, 2]}\n");
    Node kept = Node::Make("Pool"), gone = Node::Make("Start");
    // Keeping a child keeps the whole tree up to its root, so Pool survives the load while Start
    // goes. With Global and World that makes three roots.
    Node::Make("Inside", kept).KeepAcrossScenes();
    Scene::Load("Game");
    EXPECT_TRUE(kept);
    EXPECT_FALSE(gone);
    EXPECT_EQ(Scene::Roots().size(), 3u);
    EXPECT_TRUE(Node::FindRoot("/Global").IsActive());
    // Line is not switched off itself; it counts as inactive because World is.
    EXPECT_FALSE(Node::FindRoot("/World/Line").IsActive());
}

namespace {

struct Felt : Script {
    void OnTriggerEnter(Node other) override { steps += GetNode().Name() + ">" + other.Name() + " "; }
    void OnTriggerStay(Node) override { steps += GetNode().Name() + "= "; }
    void OnTriggerExit(Node other) override { steps += GetNode().Name() + "<" + other.Name() + " "; }
};

Node MakeTrigger(const std::string& name, bool isZone) {
    Node node = Node::Make(name);
    // Held inactive until isZone is set and both components are there.
    node.SetActive(false);
    node.Add<Trigger>()->isZone = isZone;
    node.Add<Felt>();
    node.SetActive(true);
    return node;
}

}  // namespace

TEST_F(NodeTest, ZonesNoticeWhoEntersStaysAndLeaves) {
    MakeTrigger("zone", true);
    Node van = MakeTrigger("van", false), cart = MakeTrigger("cart", false);
    cart.SetWorldPosition({9, 0});
    StepTriggers();
    // Both sides are told, the zone first. Van and zone both lie at the origin, while the cart is
    // 9 away.
    EXPECT_EQ(TakeSteps(), "zone>van van>zone ");
    StepTriggers();
    EXPECT_EQ(TakeSteps(), "zone= van= ");
    // 1.5 is outside the zone and 0.9 inside. Van and cart are now only 0.6 apart, but neither is
    // a zone, so they don't notice each other.
    van.SetWorldPosition({1.5f, 0});
    cart.SetWorldPosition({0.9f, 0});
    StepTriggers();
    EXPECT_EQ(TakeSteps(), "zone<van van<zone zone>cart cart>zone ");
    cart.SetActive(false);
    // Hiding a node tells both sides of the exit at once, without waiting for the next trigger
    // step.
    EXPECT_EQ(TakeSteps(), "zone<cart cart<zone ");
    StepTriggers();
    EXPECT_EQ(TakeSteps(), "");
}
