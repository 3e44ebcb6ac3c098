/*
 * Draws small scenes in memory and reads single pixels, with no window. The fixture writes three
 * plain squares of 20 pixels and a camera, and its helpers put sprites into the world or images on
 * a canvas. Each call of At draws a whole frame, so tests that change something between two calls
 * also check that a later frame follows the change. Tests that depend on the first frame or on the
 * number of frames call Draw themselves or count the errors.
 */
#include "host/draw/renderer.h"

#include <SDL.h>

#include "host/scene_fixture.h"

using namespace Host;

namespace {

constexpr Pixel red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, black = 0xFF000000;

// A world of 100 by 100 pixels, one for each hundredth of a unit; its middle is at the camera.
class RendererTest : public SceneTest {
protected:
    RendererTest() {
        Screen::SetSize({100, 100});
        for (auto [name, color] : {std::pair("red", "#FF0000"), {"green", "#00FF00"}, {"blue", "#0000FF"}}) {
            Write("pictures/" + std::string(name) + ".svg",
                  "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='20' viewBox='0 0 20 20'>"
                  "<rect width='20' height='20' fill='" +
                      std::string(color) + "'/></svg>");
        }
        auto camera = Node::Make("Camera").Add<Camera>();
        camera->isMain = true;
        camera->orthographicSize = 0.5f;
        // No scene frames run here, so the activation is called by hand.
        camera->OnActivated();
    }

    ~RendererTest() override { SDL_Quit(); }  // frees the text of its last error

    Part<SpriteRenderer> Sprite(const std::string& picture, Vec2 at, Node parent = {}) {
        auto sprite = Node::Make(picture, parent).Add<SpriteRenderer>();
        sprite->picture = Assets::Load<Picture>("pictures/" + picture);
        sprite.GetNode().SetLocalPosition(Vec3(at));
        return sprite;
    }
    Part<Image> AddImage(const std::string& picture, Vec2 size, Node parent) {
        Node node = Node::Make(picture, parent);
        node.Add<RectTransform>()->SetSizeDelta(size);
        auto image = node.Add<Image>();
        image->picture = Assets::Load<Picture>("pictures/" + picture);
        return image;
    }
    Node AddCanvas() {
        Node node = Node::Make("Canvas");
        node.Add<RectTransform>();
        node.Add<Canvas>();
        return node;
    }
    Pixel At(int x, int y) { return renderer.Draw().Row(y)[x]; }

    Renderer renderer;
};

}  // namespace

TEST_F(RendererTest, DrawsSpritesWhereTheyStandInTheirOrder) {
    auto first = Sprite("red", {0.2f, 0.1f});
    Sprite("green", {0.2f, 0.1f});
    // 0.2 to the right is column 70, and 0.1 up is row 40, since rows count downwards. The square
    // covers columns 60 to 80 and rows 30 to 50. Of two equal orders the later one is on top.
    EXPECT_EQ(At(70, 40), green);
    EXPECT_EQ(At(61, 31), green);
    EXPECT_EQ(At(59, 40), black);
    first->order = 1;
    EXPECT_EQ(At(70, 40), red);
    first.GetNode().SetActive(false);
    EXPECT_EQ(At(70, 40), green);
}

TEST_F(RendererTest, AGroupStandsAsOnePiece) {
    Node vehicle = Node::Make("Vehicle");
    auto group = vehicle.Add<SortingGroup>();
    Sprite("red", {}, vehicle)->order = 100;
    auto road = Sprite("green", {});
    road->order = 1;
    // The 100 counts only inside the group. Outside, the group's own order is compared with the
    // road's 1.
    EXPECT_EQ(At(50, 50), green);
    group->order = 2;
    EXPECT_EQ(At(50, 50), red);
}

TEST_F(RendererTest, TurnsMirrorsAndScales) {
    auto sprite = Sprite("red", {});
    sprite.GetNode().SetLocalScale({3, 0.5f});
    // 20 by 20 becomes 60 by 10: columns 20 to 80 and rows 45 to 55. Turned by 90 degrees the two
    // change places.
    EXPECT_EQ(At(75, 50), red);
    EXPECT_EQ(At(50, 58), black);
    sprite.GetNode().SetLocalAngle(90);
    for (int frame = 0; frame < 5; ++frame) {  // first a turned copy, later its own picture
        EXPECT_EQ(At(50, 25), red);
        EXPECT_EQ(At(75, 50), black);
    }
}

TEST_F(RendererTest, AMirroredPictureIsThereInItsFirstFrame) {
    Write("pictures/half.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='20' viewBox='0 0 20 20'>"
          "<rect width='10' height='20' fill='#FF0000'/></svg>");
    Sprite("half", {}).GetNode().SetLocalScale({-1, 1});
    // Both pixels come from one Draw, as a second At would already look at the second frame.
    const Surface& first = renderer.Draw();
    EXPECT_EQ(first.Row(50)[45], black);
    // The red half is on the left in the file and has to be on the right here.
    EXPECT_EQ(first.Row(50)[55], red);
}

TEST_F(RendererTest, CanvasesCoverTheWorldAndMasksCutThem) {
    Sprite("red", {});
    Node canvas = AddCanvas();
    Vec2 design = canvas.Get<RectTransform>()->Size();
    Node list = Node::Make("List", canvas);
    list.Add<RectTransform>()->SetSizeDelta(design * 0.5f);
    list.Add<RectMask>();
    AddImage("blue", design, list);
    // The image is as large as the canvas, but the mask leaves the middle half, about 25 to 75
    // both ways. Column 20 lies outside it.
    EXPECT_EQ(At(50, 50), blue);
    EXPECT_EQ(At(74, 26), blue);
    EXPECT_EQ(At(20, 50), black);
    list.Add<CanvasGroup>()->alpha = 0;
    // An alpha of 0 on the list hides its child as well, and the sprite in the world shows again.
    EXPECT_EQ(At(50, 50), red);
}

TEST_F(RendererTest, BarsAndClocksFill) {
    Node canvas = AddCanvas();
    auto image = AddImage("blue", canvas.Get<RectTransform>()->Size(), canvas);
    image->fill = Image::Fill::Right;
    image->fillAmount = 0.3f;
    // 0.3 of the width ends at column 30, and the two pixels stand on either side of it.
    EXPECT_EQ(At(28, 50), blue);
    EXPECT_EQ(At(32, 50), black);
    image->fill = Image::Fill::Clockwise;
    image->fillAmount = 0.25f;
    // A quarter clockwise from the top is the upper right.
    EXPECT_EQ(At(75, 25), blue);
    EXPECT_EQ(At(25, 25), black);
    EXPECT_EQ(At(75, 75), black);
}

TEST_F(RendererTest, BordersKeepTheirSizeWhenStretched) {
    Write("pictures/panel.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='40' height='40' data-border='10 10 10 10'>"
          "<rect width='40' height='40' fill='#FF0000'/><rect x='10' y='10' width='20' height='20' fill='#00FF00'/>"
          "</svg>");
    auto panel = Sprite("panel", {});
    panel->size = {0.9f, 0.6f};
    // 0.9 by 0.6 is 90 by 60 pixels, from column 5 and row 20. A border kept at 10 ends at column
    // 15 and row 30. Stretched with the rest it would be 22.5 wide, and column 17 would be red.
    EXPECT_EQ(At(13, 50), red);
    EXPECT_EQ(At(17, 50), green);
    EXPECT_EQ(At(82, 50), green);
    EXPECT_EQ(At(87, 50), red);
    EXPECT_EQ(At(50, 28), red);
    EXPECT_EQ(At(50, 32), green);
}

TEST_F(RendererTest, TilesTouchAtEverySize) {
    Write("pictures/plank.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='180' height='360' viewBox='0 0 180 360'>"
          "<rect width='180' height='360' fill='#FF0000'/></svg>");
    auto wall = AddImage("plank", {kDesignSize.x, kDesignSize.y}, AddCanvas());
    wall->tiled = true;
    // Odd scales put the seams of the tiles between pixels, where a gap or a blend would show as
    // another colour.
    for (int width = 90; width < 130; ++width) {
        Screen::SetSize({static_cast<float>(width), 200});
        const Surface& drawn = renderer.Draw();
        int left = width, right = 0;  // the canvas may be narrower than the screen
        for (int x = 0; x < width; ++x) {
            if (drawn.Row(100)[x] != red) continue;
            left = std::min(left, x);
            right = std::max(right, x);
        }
        // If no red was found, left lies beyond right and the loop below would check nothing.
        ASSERT_GT(right - left, 40);
        for (int y = 6; y < 194; ++y) {
            for (int x = left; x <= right; ++x) ASSERT_EQ(drawn.Row(y)[x], red) << width << ": " << x << ", " << y;
        }
    }
}

TEST_F(RendererTest, APictureThatCannotBeDrawnIsToldOnceAndShowsNothing) {
    Write("pictures/lost.svg", "<svg width='20' height='20'/>");
    Sprite("lost", {});
    // The picture was loaded while its file was there, so the failure comes only when it is drawn.
    std::filesystem::remove(folder / "pictures/lost.svg");
    Sprite("red", {0.3f, 0});
    for (int frame = 0; frame < 3; ++frame) EXPECT_EQ(At(80, 50), red);
    // Three frames, one message, and the other sprite was drawn in each of them.
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(RendererTest, DrawsOnlyWhatChanged) {
    // Draws one frame and adds up the reported areas, so each call compares with the call before.
    auto changed = [&] {
        renderer.Draw();
        int pixels = 0;
        for (const PixelRect& area : renderer.Changed()) pixels += area.width * area.height;
        return pixels;
    };
    auto below = Sprite("red", {0.3f, 0.3f}), above = Sprite("green", {0.3f, 0.3f});
    EXPECT_EQ(changed(), 100 * 100);
    EXPECT_EQ(changed(), 0);
    // One pixel to the right, which uncovers column 70 of the sprite below.
    above.GetNode().SetLocalPosition({0.31f, 0.3f});
    EXPECT_GT(changed(), 0);
    EXPECT_LT(changed(), 100 * 100);
    below.GetNode().SetActive(false);
    // Only that uncovered column shows the lower sprite, so hiding it still has to be noticed.
    EXPECT_GT(changed(), 0);
    Screen::SetSize({100, 90});
    EXPECT_EQ(changed(), 100 * 90);
}

TEST_F(RendererTest, LabelsShowTheirTextInsideTheirRectangle) {
    Screen::SetSize({300, 100});
    Node canvas = AddCanvas();
    Vec2 size = canvas.Get<RectTransform>()->Size();
    Node node = Node::Make("Label", canvas);
    node.Add<RectTransform>()->SetSizeDelta({size.x / 2, size.y});
    auto label = node.Add<Label>();
    label->size = size.y / 4;
    auto inkedColumns = [&] {
        const Surface& picture = renderer.Draw();
        // Starts with an impossible range, so a second of -1 means that nothing was drawn.
        std::pair<int, int> columns{300, -1};
        for (int x = 0; x < 300; ++x) {
            for (int y = 0; y < 100; ++y) {
                if (picture.Row(y)[x] == black) continue;
                columns.first = std::min(columns.first, x);
                columns.second = x;
            }
        }
        return columns;
    };
    EXPECT_EQ(inkedColumns().second, -1);
    label->SetText("12");
    auto narrow = inkedColumns();
    // Centred text has its middle at column 150, so first and last add up to about 300.
    EXPECT_NEAR(narrow.first + narrow.second, 300, 8);
    label->SetText("升级果园 Đường Сыр 1234567890");
    auto full = inkedColumns();
    // The label is half as wide as the screen, columns 75 to 225, with one pixel of play. The long
    // text in several scripts must stay inside and still fill most of it.
    EXPECT_GE(full.first, 74);
    EXPECT_LE(full.second, 226);
    EXPECT_GT(full.second - full.first, 120);
}

TEST_F(RendererTest, HolesAreCutOutOfAPlainImage) {
    Node canvas = AddCanvas();
    Node shade = Node::Make("Shade", canvas);
    // Larger than the screen, so whatever is not red is a hole.
    shade.Add<RectTransform>()->SetSizeDelta({4000, 4000});
    auto image = shade.Add<Image>();
    image->isPlain = true;
    image->color = {1, 0, 0, 1};
    Node hole = Node::Make("Hole", shade);
    hole.Add<RectTransform>()->SetSizeDelta({1000, 500});
    // The node alone cuts nothing; it takes the Unmask.
    EXPECT_EQ(At(50, 50), red);
    hole.Add<Unmask>()->OnActivated();
    EXPECT_EQ(At(50, 50), black);
    // Below the hole and, in the next line, left of it the shade stays whole.
    EXPECT_EQ(At(50, 80), red);
    EXPECT_EQ(At(5, 50), red);
    hole.SetActive(false);
    EXPECT_EQ(At(50, 50), red);
}
