/*
 * Tests small helpers for nodes, stretched elements and flat geometry, and the rule that there is
 * one Global at a time. The node tests build their nodes by hand or from a template, while the
 * geometry tests need no scene and use numbers that can be checked on paper. Destroyed nodes are
 * passed in on purpose, since the helpers have to cope with them.
 */
#include "host/assets/template.h"
#include "host/scene_fixture.h"
#include "shell/global.h"
#include "shell/math_library.h"
#include "shell/node_extension.h"

namespace Corvane {

struct ExtensionsTest : Host::SceneTest {};

TEST_F(ExtensionsTest, NodesAreFoundSortedAndFollow) {
    Host::Node parent = Host::Node::Make("Parent");
    Host::Node a = Host::Node::Make("a", parent), b = Host::Node::Make("b", parent), gone = Host::Node::Make("gone");
    gone.Destroy();
    std::vector<Host::Node> nodes{b, a, gone};
    EXPECT_EQ(FindWithName(nodes, "a"), a);
    EXPECT_FALSE(FindWithName(nodes, "gone"));
    // A destroyed node is allowed in the list and sorts before the living ones.
    SortBySiblingIndex(nodes);
    EXPECT_EQ(nodes, (std::vector{gone, a, b}));

    b.SetWorldPosition({10, 0, 0});
    // The two numbers multiply to the part of the way covered: 2 * 0.25 is half, so a goes from 0
    // to 5. With 100 * 1 it stops at the target and doesn't shoot past it.
    Follow(a, b, 2, 0.25f);
    EXPECT_EQ(a.WorldPosition().x, 5);
    Follow(a, b, 100, 1);
    EXPECT_EQ(a.WorldPosition().x, 10);
    // A target that is gone must not make the call fail.
    Follow(a, gone, 1, 1);
    Clear(parent);
    EXPECT_FALSE(a || b);
    // One NaN component is enough, and infinity doesn't count as NaN.
    EXPECT_TRUE(IsNan({0, std::nanf(""), 0}));
    EXPECT_FALSE(IsNan({INFINITY, 0, 0}));
}

TEST_F(ExtensionsTest, AStretchedElementFillsItsParent) {
    Write("templates/page.yaml", "{size: [400, 300], /Field: {size: [10, 20], at: [50, 60]}}");
    Host::Assets::Open(folder);
    auto field = Host::Instantiate("page").Child(0).Get<Host::RectTransform>();
    Stretch(field);
    EXPECT_EQ(field->Size(), (Host::Vec2{400, 300}));
    EXPECT_EQ(field->AnchoredPosition(), Host::Vec2());
}

TEST(MathLibrary, SeesWhetherRectanglesOverlap) {
    using namespace MathLibrary;
    // Length of each component of a unit vector along the diagonal, about 0.707.
    const float half = std::sqrt(0.5f);
    Rectangle upright = GetRectangle({0, 0, 0}, {0, 1, 0}, {1, 0, 0}, {2, 2});
    EXPECT_EQ(upright.FR, Host::Vec3(1, 1, 0));
    // A square on its corner: its box reaches over the other's corner, it doesn't.
    Rectangle turned = GetRectangle({2.1f, 2.1f, 0}, {half, half, 0}, {half, -half, 0}, {2, 2});
    // The turned square's box starts at 2.1 - 1.41 = 0.69, which is inside the other's edge at 1.
    // Along the diagonal, though, its side lies at 2.97 - 1 = 1.97 and the upright corner only at
    // 1.41. With the centre at 1.5 the side comes to 1.12, and they meet.
    EXPECT_TRUE(BoxesOverlap(upright, turned));
    EXPECT_FALSE(RectanglesOverlap(upright, turned));
    turned = GetRectangle({1.5f, 1.5f, 0}, {half, half, 0}, {half, -half, 0}, {2, 2});
    EXPECT_TRUE(RectanglesOverlap(upright, turned));
    EXPECT_FALSE(BoxesOverlap(upright, GetRectangle({0, 0, 3}, {0, 1, 0}, {1, 0, 0}, {2, 2})));
    // Touching counts: the centres are 3 apart and the radii add up to 3.
    EXPECT_TRUE(CirclesIntersect({0, 0, 0}, 1, {3, 0, 0}, 2));
    EXPECT_FALSE(CirclesIntersect({0, 0, 0}, 1, {3, 0, 0}, 1.9f));
}

TEST_F(ExtensionsTest, ASecondGlobalSleeps) {
    Host::Node first = Host::Node::Make("Global"), second = Host::Node::Make("Global");
    first.Add<Global>();
    second.Add<Global>();
    EXPECT_EQ(Global::Instance.GetNode(), first);
    EXPECT_FALSE(second.IsActive());
    Global::Instance->GameShortenedName();
    EXPECT_EQ(errors.size(), 1u);
    first.Destroy();
    // Waking the second one doesn't make it the instance. Only a newly added Global takes the free
    // place.
    second.SetActive(true);
    EXPECT_FALSE(Global::Instance);
    Host::Node::Make("Global").Add<Global>();
    EXPECT_TRUE(Global::Instance);
}

}  // namespace Corvane
