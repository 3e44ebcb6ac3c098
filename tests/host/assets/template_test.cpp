/*
 * Writes small YAML templates, styles and pictures into a temporary folder, builds nodes from them
 * and looks at the result. Tests of mistakes go through FailureOf, which turns a failed build into
 * its message, while missing pictures are gathered in the errors list and do not stop a build.
 * Other tests cover the loading of assets by type and path and the check that goes over the whole
 * folder.
 */
#include "host/assets/template.h"

#include "host/assets/check.h"
#include "host/scene_fixture.h"

using namespace Host;

namespace {

class TemplateTest : public SceneTest {
protected:
    // Each call overwrites the same bad.yaml and opens the folder again before building. If
    // nothing fails the result is empty, so a search for the expected words finds nothing and the
    // test fails.
    std::string FailureOf(const std::string& text) {
        Write("templates/bad.yaml", text);
        Assets::Open(folder);
        try {
            Instantiate("bad");
        } catch (const Failure& failure) {
            return failure.what();
        }
        return "";
    }
};

// Notes in OnCreated how many prices it has by then, which shows whether settings come before or
// after that call.
struct Paid : Script {
    std::vector<int> prices;
    Node shown;
    Rect area;
    int pricesWhenCreated = 0;
    void OnCreated() override { pricesWhenCreated = static_cast<int>(prices.size()); }
};

}  // namespace

TEST_F(TemplateTest, NamesColoursAndTextStyles) {
    Write("styles.yaml", "colors: {ink: '#102030'}\ntexts: {note: {size: 30, bold: true, color: ink}}\n");
    Write("templates/note.yaml", "/Plain: {label: {style: note}}\n/Big: {label: {style: note, size: 60}}\n");
    Node note = Instantiate("note");
    auto plain = note.Find("Plain").Get<Label>(), big = note.Find("Big").Get<Label>();
    EXPECT_EQ(plain->size, 30);
    // The style names the colour ink, #102030, whose bytes are 16, 32 and 48.
    EXPECT_EQ(plain->color, (Color{16 / 255.f, 32 / 255.f, 48 / 255.f, 1}));
    EXPECT_EQ(big->size, 60);
    // The label's own size replaces the 30 of the style, while the rest of the style stays.
    EXPECT_TRUE(big->bold);
    EXPECT_NE(FailureOf("label: {style: none}").find("bad.yaml:1"), std::string::npos);
    EXPECT_NE(FailureOf("label: {color: none}").find("bad.yaml:1"), std::string::npos);
}

TEST_F(TemplateTest, SharesFragmentsWithParametersAndChanges) {
    WritePicture("ui/blue", 300, 100);
    WritePicture("ui/green", 320, 110);
    // $4 is no parameter and has to stay in the text as it is, next to $text, which is replaced.
    Write("templates/kit/button.yaml",
          "params: {text: OK, picture: ui/blue}\n"
          "image: $picture\n"
          "button:\n"
          "/E_Text:\n"
          "  label: {text: '$text! $4', size: 52}\n"
          "  /Icon: {image: $picture}\n");
    // Plain takes the defaults. Buy gives other parameters and then changes single properties: a
    // size of 40 in place of 52 leaves the text alone, a path such as /E_Text/Icon reaches deeper
    // nodes, and an unknown node such as /New is added.
    Write("templates/window.yaml",
          "/Plain: {use: kit/button}\n"
          "/Buy:\n"
          "  use: kit/button\n"
          "  with: {text: Buy, picture: ui/green}\n"
          "  button: {interactable: false}\n"
          "  /E_Text: {label: {size: 40}}\n"
          "  /E_Text/Icon: {active: false}\n"
          "  /New: {}\n");
    Node window = Instantiate("window");
    Node plain = window.Find("Plain"), buy = window.Find("Buy");
    EXPECT_EQ(plain.Find("E_Text").Get<Label>()->Text(), "OK! $4");
    EXPECT_EQ(buy.Find("E_Text").Get<Label>()->Text(), "Buy! $4");
    EXPECT_EQ(buy.Find("E_Text").Get<Label>()->size, 40);
    EXPECT_EQ(buy.Get<Image>()->picture->path, "pictures/ui/green");
    // With no size given, the rectangle takes the size of the picture Buy asked for.
    EXPECT_EQ(buy.Get<RectTransform>()->Size(), (Vec2{320, 110}));
    EXPECT_FALSE(buy.Get<Button>()->interactable);
    // What Buy changes must not leak into the other use of the same fragment.
    EXPECT_TRUE(plain.Get<Button>()->interactable);
    EXPECT_FALSE(buy.Find("E_Text/Icon").IsActiveSelf());
    EXPECT_TRUE(buy.Find("New"));
    EXPECT_TRUE(errors.empty());
}

TEST_F(TemplateTest, RepeatsNodesByNumberListAndNamedValues) {
    // $n counts from 1, $each stands for the whole element of the list, and the keys of a map
    // become parameters of their own, here name and x.
    Write("templates/world.yaml",
          "params: {first: 7}\n"
          "/Star$n: {repeat: 3}\n"
          "/P$n: {repeat: [[1, 2], [3, 4]], at: $each}\n"
          "/$name:\n"
          "  repeat: [{name: 果园, x: -3}, {name: Dairy, x: 3}]\n"
          "  at: [$x, $first]\n");
    // Only parameters that the template declares may be given from outside.
    EXPECT_THROW(Instantiate("world", {}, {{"last", "1"}}), Failure);
    Node world = Instantiate("world", {}, {{"first", "9"}});
    // Three stars, two P and two named nodes.
    EXPECT_EQ(world.ChildCount(), 7);
    EXPECT_TRUE(world.Find("Star3"));
    // Children stand in the order of the file: the stars are 0 to 2, so 4 is the second P, with
    // [3, 4].
    EXPECT_EQ(world.Child(4).LocalPosition(), (Vec3{3, 4}));
    // The 9 from outside replaces the default 7, which the later call without parameters gets.
    EXPECT_EQ(world.Find("果园").LocalPosition(), (Vec3{-3, 9}));
    EXPECT_EQ(Instantiate("world").Find("Dairy").LocalPosition(), (Vec3{3, 7}));
}

TEST_F(TemplateTest, ScriptsOfHigherLayersGetTheirSettingsBeforeTheyWakeUp) {
    ScriptFactory::Add<Paid>(
        "paid", {Field("prices", &Paid::prices), Field("shown", &Paid::shown), Field("area", &Paid::area)});
    // Deep stands in another branch and further down than the script that refers to it, so the
    // name can be resolved only once the later nodes exist.
    Write("templates/shop.yaml",
          "layer: UI\n/A: {paid: {prices: [5, 6], shown: Deep, area: [1, 2, 30, 40]}}\n/B:\n  /Deep: {}\n");
    Node shop = Instantiate("shop");
    auto paid = shop.Find("A").Get<Paid>();
    EXPECT_EQ(paid->pricesWhenCreated, 2);
    EXPECT_EQ(paid->shown, shop.Find("B/Deep"));
    EXPECT_EQ(paid->area, (Rect{1, 2, 30, 40}));
    EXPECT_EQ(paid->shown.Layer(), LayerNumber("UI"));
}

TEST_F(TemplateTest, MistakesNameFileLineAndWhatWasExpected) {
    struct {
        std::string text, expected;
    } cases[] = {
        {"/A:\n  scale: wide\n", "templates/bad.yaml:2: expected [x, y] or one number for both, found 'wide'"},
        {"/A: {imagee: x}\n", "templates/bad.yaml:1: no component or property of a node is called 'imagee'"},
        {"/A:\n  image:\n    filll: up\n", "templates/bad.yaml:3: 'image' has no property 'filll'"},
        {"/A:\n\n  use: kit/none\n", "templates/bad.yaml:3: expected the path of a template"},
        {"/A: {at: [$x, 1]}\n", "templates/bad.yaml:1: nothing gives the parameter $x"},
        {"/A: {use: bad}\n", "uses itself"},
        {"/A: [1\n", "templates/bad.yaml:2: "},
        {"/A: {scroll: {content: Nobody}}\n", "templates/bad.yaml:1: expected the path of a node"},
        {"/A: {}\n/A: {}\n", "'/A' stands here twice"},
    };
    for (const auto& each : cases)
        EXPECT_NE(FailureOf(each.text).find(each.expected), std::string::npos) << each.text << FailureOf(each.text);
    // A build that fails half way must leave no nodes behind.
    EXPECT_TRUE(Scene::Roots().empty());
    EXPECT_THROW(Instantiate("none"), KeyMissing);
}

TEST_F(TemplateTest, AMissingOrBrokenPictureIsLoggedAndShowsNothing) {
    Write("pictures/broken.svg", "not a picture");
    Write("templates/tree.yaml", "/A: {sprite: world/tree}\n/B: {sprite: broken}\n");
    Node tree = Instantiate("tree");
    // Built twice, yet there are two errors in all, one for each picture: a fault is told the
    // first time only.
    Instantiate("tree");
    EXPECT_EQ(tree.Find("A").Get<SpriteRenderer>()->picture, nullptr);
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_EQ(errors[0], "templates/tree.yaml:1: there is no pictures/world/tree.svg");
}

TEST_F(TemplateTest, AssetsAreLoadedOnceByTypeAndPath) {
    Write("assets.yaml", "金币: pictures/gem\n");
    Assets::Open(folder);
    EXPECT_EQ(Assets::Keys().at("金币"), "pictures/gem");
    // A failed search is not remembered: once the file is written, the same path loads.
    EXPECT_EQ(Assets::Load<Picture>("pictures/gem"), nullptr);
    WritePicture("gem", 64, 32);
    auto gem = Assets::Load<Picture>("pictures/gem");
    ASSERT_TRUE(gem);
    EXPECT_EQ(gem->size, (Vec2{64, 32}));
    EXPECT_EQ(Assets::Load<Picture>("pictures/gem"), gem);
    // The type is part of the key, so the loaded picture is not handed out as Bytes.
    EXPECT_EQ(Assets::Load<Bytes>("pictures/gem"), nullptr);
    EXPECT_EQ(gem->Name(), "gem");
}

TEST_F(TemplateTest, TheCheckNamesAllThatIsMissing) {
    WritePicture("gem", 10, 10);
    Write("assets.yaml", "Gem: pictures/gem\nShop: templates/shop\nGone: pictures/gone\n");
    Write("templates/shop.yaml", "/A: {image: none}\n/B:\n  /C: {image: gem}\n");
    Write("templates/kit/bad.yaml", "oops: 1\n");
    Assets::Open(folder);
    auto faults = CheckTemplates();
    std::string all;
    for (const auto& fault : faults) all += fault + "\n";
    // Gem, Shop and the picture of /C are in order; the unknown property, the missing picture and
    // the dead entry in assets.yaml make three.
    EXPECT_EQ(faults.size(), 3u) << all;
    for (const char* part : {"templates/kit/bad.yaml:1: no component", "shop.yaml:1: there is no pictures/none.svg",
                             "'Gone' leads to nothing"}) {
        EXPECT_NE(all.find(part), std::string::npos) << part << "\n" << all;
    }
    // Whatever the check builds on its way has to be gone afterwards.
    EXPECT_TRUE(Scene::Roots().empty());
}
