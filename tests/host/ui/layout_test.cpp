/*
 * Checks where templates put their nodes: by anchors, in rows, columns and grids, and through the
 * cameras. Each test parses a small YAML text, instantiates it below a fresh canvas and compares
 * rectangles in canvas units. Several then change the screen, a child or a position and measure
 * again, so they also cover that the layout follows changes.
 */
#include "host/assets/template.h"
#include "host/scene_fixture.h"

using namespace Host;

namespace {

class LayoutTest : public SceneTest {
protected:
    // Keeps the canvas in the fixture, as the camera test has to alter it, and returns the root of
    // the template.
    Node Make(const std::string& text) {
        canvas = Node::Make("Canvas");
        canvas.Add<Canvas>();
        return Template::Parse(Yaml::Parse(text, "test"), "Test")->Instantiate(canvas);
    }
    // A world unit is 100 canvas units and the world's origin lies in the middle of the screen, so
    // half of 1242 by 2688 is added. Rounding first allows exact comparison.
    Rect RectOf(Node node) {  // in canvas units from the lower left of the screen
        Rect world = node.Get<RectTransform>()->WorldRect();
        auto round = [](float value) { return std::round(value * 100); };
        return {round(world.x) + 621, round(world.y) + 1344, round(world.width), round(world.height)};
    }
    Node canvas;
};

}  // namespace

TEST_F(LayoutTest, PlacesByAnchorsAndFollowsTheParent) {
    Node root = Make(
        "/Top: {anchor: top, at: [0, -40], size: [fill-42, 100]}\n"
        "/Corner: {anchor: bottom-right, at: [-10, 20], size: [100, 50]}\n"
        "/Middle: {size: [200, 100]}\n"
        "/Rest: {}\n");
    // x is (1242 - 1200) / 2 = 21, and y is 2688 - 40 - 100 = 2548.
    EXPECT_EQ(RectOf(root.Find("Top")), (Rect{21, 2548, 1200, 100}));
    EXPECT_EQ(RectOf(root.Find("Corner")), (Rect{1132, 20, 100, 50}));
    EXPECT_EQ(RectOf(root.Find("Middle")), (Rect{521, 1294, 200, 100}));
    EXPECT_EQ(RectOf(root.Find("Rest")), (Rect{0, 0, 1242, 2688}));

    Screen::SetSize({1000, 1000});  // wider than the design: more room at the sides
    // The height stays at 2688 and the width follows the shape of the screen, here a square. Top
    // then gets 2688 - 42 = 2646.
    EXPECT_EQ(root.Get<RectTransform>()->Size(), (Vec2{2688, 2688}));
    EXPECT_EQ(root.Find("Top").Get<RectTransform>()->Size().x, 2646);
}

TEST_F(LayoutTest, ColumnsTakeInAndLeaveOutChildrenAsTheyAreShown) {
    Node root = Make(
        "/Outer:\n"
        "  anchor: top\n"
        "  size: [400, 0]\n"
        "  column: {spacing: 10, top: 20, fits: true, fills: true}\n"
        "  /A: {size: [10, 100]}\n"
        "  /Inner:\n"
        "    size: 0\n"
        "    column: {fits: true}\n"
        "    /B: {size: [50, 60]}\n"
        "    /C: {active: false, size: [50, 40]}\n"
        "  /D: {size: 30}\n"
        "  /Badge: {free: true, anchor: bottom, size: 5}\n");
    Node outer = root.Find("Outer");
    // 20 above, then 100, 60 and 30 with two gaps of 10 make 230. The hidden C and the free Badge
    // don't count.
    EXPECT_EQ(outer.Get<RectTransform>()->Size(), (Vec2{400, 230}));
    EXPECT_EQ(RectOf(outer.Find("A")), (Rect{421, 2568, 400, 100}));
    EXPECT_EQ(RectOf(outer.Find("D")).y, 2688 - 230);
    outer.Find("Inner/C").SetActive(true);
    // C adds its 40 to Inner, which passes the growth on to Outer.
    EXPECT_EQ(outer.Get<RectTransform>()->Size().y, 270);
    EXPECT_EQ(RectOf(outer.Find("Badge")).y, 2688 - 270);  // hangs on the edge that has moved
    outer.Find("A").Destroy();
    // A leaves with its gap: 270 - 110 = 160.
    EXPECT_EQ(RectOf(outer.Find("D")).y, 2688 - 160);
    outer.Find("D").SetSiblingIndex(0);
    // Now first in the column, D ends at 20 + 30 = 50 below the top.
    EXPECT_EQ(RectOf(outer.Find("D")).y, 2688 - 50);
}

TEST_F(LayoutTest, RowsShareTheRoomAndGridsWrap) {
    Node root = Make(
        "/Row:\n"
        "  size: [500, 100]\n"
        "  row: {spacing: 10}\n"
        "  /A: {size: [100, 50]}\n"
        "  /B: {size: [100, 50], grow: 1}\n"
        "/Grid:\n"
        "  size: [330, 0]\n"
        "  grid: {cell: [100, 80], spacing: 10, fits: true}\n"
        "  /C$n: {repeat: 4}\n");
    // B takes what A and the gap leave: 500 - 100 - 10.
    EXPECT_EQ(root.Find("Row/B").Get<RectTransform>()->Size().x, 390);
    EXPECT_EQ(RectOf(root.Find("Row/B")).x, 371 + 110);
    // Three cells and two gaps need 320 of the 330, so the fourth wraps, and two rows make 80 + 10
    // + 80.
    EXPECT_EQ(root.Find("Grid").Get<RectTransform>()->Size().y, 170);
    Rect first = RectOf(root.Find("Grid/C1")), last = RectOf(root.Find("Grid/C4"));
    EXPECT_EQ(first.x, last.x);
    EXPECT_EQ(first.y - last.y, 90);
}

TEST_F(LayoutTest, MovingByCodeAndByAnchorsAgree) {
    Node root = Make("/A: {anchor: top-left, at: [10, -10], size: 100}\n");
    Node a = root.Find("A");
    auto rect = a.Get<RectTransform>();
    Vec3 place = a.WorldPosition();
    rect->SetAnchoredPosition(rect->AnchoredPosition() + Vec2{100, 0});
    ExpectNear(a.WorldPosition(), place + Vec3{1, 0});
    a.SetWorldPosition(place);
    // The position is that of the middle: a square of 100 placed 10 from the corner has it at 60.
    ExpectNear(rect->AnchoredPosition(), {60, -60});
}

TEST_F(LayoutTest, TheWorldMapsOntoTheCanvasThroughBothCameras) {
    Node root = Make("/A: {size: 10}\n");
    Node eye = Node::Make("UICamera");
    eye.SetLocalPosition({100, 50});
    // The canvas is off while it gets its camera, so it comes on with the camera already in place.
    canvas.SetActive(false);
    canvas.Get<Canvas>()->worldCamera = eye.Add<Camera>();
    canvas.SetActive(true);
    Node main = Node::Make("Main");
    main.SetLocalPosition({3, 4});
    auto camera = main.Add<Camera>();
    camera->orthographicSize = 5;
    Screen::SetSize({621, 1344});

    ExpectNear(camera->ScreenToWorld({310.5f, 672}), {3, 4});
    // orthographicSize is half the visible height, so 5 above the camera is the upper edge of the
    // screen.
    ExpectNear(camera->WorldToScreen({3, 9}), {310.5f, 1344});
    Node element = root.Find("A");
    element.SetWorldPosition(WorldToCanvas(element, {3, 9}, *camera));
    // The upper edge is half of 2688 above the middle, although the UI camera stands far from the
    // origin.
    ExpectNear(element.Get<RectTransform>()->AnchoredPosition(), {0, 1344});
    EXPECT_FLOAT_EQ(canvas.Get<Canvas>()->worldCamera->orthographicSize, 13.44f);
}
