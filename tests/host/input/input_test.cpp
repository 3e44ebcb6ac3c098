/*
 * Plays made-up fingers into Input and checks which element answers. Make builds elements from
 * template text and gives their buttons listeners that write the node's name into heard; Holder
 * scripts add down, up and exit to the same log. Press, Move and Lift then act as a finger, and
 * Heard takes the log and empties it, so an expectation covers only what came since the last one.
 * Input is static, so the fixture lifts the fingers and drops the finger listeners when a test
 * ends. Screen y grows upwards.
 */
#include "host/input/input.h"

#include "host/assets/template.h"
#include "host/scene/application.h"
#include "host/scene_fixture.h"

using namespace Host;

namespace {

std::string heard;

// Press and release come with no step between them, so no time passes during a tap.
void Tap(Vec2 screen) {
    Input::Press(1, screen);
    Input::Lift(1, screen);
}

struct Holder : PointerScript {
    void OnPointerDown() override { heard += "down "; }
    void OnPointerUp() override { heard += "up "; }
    void OnPointerExit() override { heard += "exit "; }
};

class InputTest : public SceneTest {
protected:
    InputTest() {
        heard.clear();
        canvas = Node::Make("Canvas");
        canvas.SetLayer(LayerNumber("UI"));
        canvas.Add<Canvas>();
        ScriptFactory::Add<Holder>("holder");
    }
    // Fingers and listeners live in static state and would otherwise carry over into the next
    // test.
    ~InputTest() override {
        Input::LiftAll();
        Input::FingerDown().Clear();
        Input::FingerUp().Clear();
        Input::FingerMove().Clear();
        Application::Reset();
    }
    Node Make(const std::string& text) {
        Node root = Template::Parse(Yaml::Parse(text, "test"), "Test")->Instantiate(canvas);
        for (const auto& button : root.AllInChildren<Button>()) {
            // The name is copied here, so a later SetName doesn't change what the button logs.
            // Inactive buttons get a listener too, which tests rely on when they show one later.
            button->AddListener([name = button.GetNode().Name()] { heard += name + " "; });
        }
        return root;
    }
    std::string Heard() { return std::exchange(heard, ""); }
    // PointOf throws a Failure that tells why a node can't be touched. An empty answer means that
    // it can.
    std::string WhyNot(Node node) {
        try {
            Input::PointOf(node);
        } catch (const Failure& failure) {
            return failure.what();
        }
        return "";
    }
    Node canvas;
    const Vec2 middle = kDesignSize * 0.5f;
};

// An unfinished piece of YAML: the caller closes the brace and may first add more keys. Without a
// place of its own the button sits in the middle of its parent and reaches 100 to each side.
const std::string kButton = "size: 200, image: {color: '#ffffff'}, button: ";

TEST_F(InputTest, WhatIsNewUnderATappingFingerFeelsNothingYet) {
    Node buy = Make("{" + kButton + "}");
    buy.SetName("Buy");
    Tap(middle);
    Node film = Make("{" + kButton + "}");  // over it
    int taps = 0;
    film.Get<Button>()->AddListener([&] { ++taps; });
    Tap(middle + Vec2{10, 0});
    EXPECT_EQ(taps, 0);
    // 24 steps are 0.48 s, which is still too soon. The two steps further down make it 0.52 s, and
    // then the tap counts, so a tap that was held back doesn't start the wait again.
    for (int i = 0; i < 24; ++i) Application::Step(0.02f);
    Tap(middle);
    EXPECT_EQ(taps, 0) << "not even now";
    for (int i = 0; i < 2; ++i) Application::Step(0.02f);
    Tap(middle);
    EXPECT_EQ(taps, 1);

    // Coming back into view makes the button new again, but the last tap was 300 away from it, so
    // it answers at once.
    film.SetActive(false);
    Tap(middle + Vec2{0, 300});  // elsewhere
    film.SetActive(true);
    Tap(middle);
    EXPECT_EQ(taps, 2);
}

TEST_F(InputTest, WhatASwipeOverBareGroundBringsCanBeTappedAtOnce) {
    Input::Press(1, middle);
    // A way of 400 makes this a swipe and not a tap, so nothing that appears here afterwards is
    // held back.
    Input::Lift(1, middle + Vec2{0, 400});
    Make("/Plate: {" + kButton + "}\n");
    Application::Step(0.02f);
    Tap(middle);
    EXPECT_EQ(Heard(), "Plate ");
}

}  // namespace

TEST_F(InputTest, TheTopmostElementTakesTheTap) {
    // Later siblings lie on top: Cover over High over Low. Cover is not touchable, and High starts
    // hidden, so the first tap goes through to Low.
    Node root = Make("/Low: {" + kButton + ", /Text: {label: Hi}}\n" +  //
                     "/High: {" + kButton + ", active: false}\n" +      //
                     "/Cover: {image: {touchable: false}}\n");
    Node low = root.Find("Low"), high = root.Find("High");
    Tap(middle);
    EXPECT_EQ(Heard(), "Low ");
    EXPECT_EQ(Input::Selected(), low);
    // A label inside a button doesn't count as covering it; a touch on the text reaches the
    // button.
    EXPECT_EQ(Input::PointOf(low.Find("Text")), middle);
    high.SetActive(true);
    // The last tap was in the middle, where High has just appeared, so High would ignore the next
    // one. A tap in the bare corner first takes the finger away from there.
    Tap({5, 5});
    Tap(middle);
    EXPECT_EQ(Heard(), "High ");
    EXPECT_NE(WhyNot(low).find("covered by /Canvas/Test/High"), std::string::npos);
    high.Get<Button>()->interactable = false;  // still catches the touch
    Tap(middle);
    EXPECT_EQ(Heard(), "");
    high.Add<CanvasGroup>()->blocksTouches = false;
    // Low is uncovered only now, under the last tap, so the finger has to go elsewhere again.
    Tap({5, 5});
    Tap(middle);
    EXPECT_EQ(Heard(), "Low ");
    // A tap on bare ground also takes the selection away.
    Tap({5, 5});
    EXPECT_FALSE(Input::Selected());
    low.SetActive(false);
    EXPECT_NE(WhyNot(low).find("hidden"), std::string::npos);
}

TEST_F(InputTest, AClickIsAPressAndAReleaseOnTheSameButton) {
    Make("/A: {" + kButton + ", holder: }\n");
    Input::Press(1, middle);
    Input::Move(1, middle + Vec2{500, 0});
    Input::Lift(1, middle + Vec2{500, 0});
    // The script that got the press also gets the release, though the finger has left it by then.
    // The click is missing because the finger was no longer on the button.
    EXPECT_EQ(Heard(), "down exit up ");
    Input::Press(1, middle + Vec2{500, 0});
    Input::Lift(1, middle);
    // A press that began elsewhere gives the button nothing on release, not even an up.
    EXPECT_EQ(Heard(), "");
    Input::Press(1, middle);
    // Lifting all fingers ends the press but is no click.
    Input::LiftAll();
    EXPECT_EQ(Heard(), "down up ");
}

TEST_F(InputTest, ATremblingFingerClicksWhatItTouched) {
    Node root = Make("/Edge: {" + kButton + ", holder: }\n/Other: {" + kButton + ", at: [200, 0]}\n");
    Node button = root.Find("Edge");
    // The button ends at 100, so 98 is on it and 103 is already on Other, which spans 100 to 300.
    // Such a small way still counts as staying on Edge: no exit is told and Other hears nothing.
    Vec2 edge = middle + Vec2{98, 0}, beside = edge + Vec2{5, 0};
    Input::Press(1, edge);
    Input::Move(1, beside);
    Input::Lift(1, beside);
    EXPECT_EQ(Heard(), "down up Edge ") << "it slipped over the edge";

    auto place = button.Get<RectTransform>();
    Input::Press(1, middle);
    // Here the button leaves and the finger stays. The press belongs to the button, not to the
    // place, so it still clicks.
    place->SetAnchoredPosition({0, 400});
    Input::Move(1, middle + Vec2{3, 0});
    Input::Lift(1, middle);
    EXPECT_EQ(Heard(), "down up Edge ") << "it went on its way";

    Input::Press(1, middle + Vec2{0, 400});
    Node cover = Make("/Window: {image: {color: '#000000'}, size: fill}");
    Input::Lift(1, middle + Vec2{0, 400});
    EXPECT_EQ(Heard(), "down up ") << "something came between";
    cover.SetActive(false);
    Input::Press(1, middle + Vec2{0, 400});
    // Hiding the pressed button gives it its up, but no click.
    button.SetActive(false);
    Input::Lift(1, middle + Vec2{0, 400});
    EXPECT_EQ(Heard(), "down up ");
}

TEST_F(InputTest, FingersHaveTheLowestFreeIndexAndCountUntilTheirReleaseIsTold) {
    Make("/A: {" + kButton + "}\n");
    Input::FingerUp().Add([](const FingerRef& finger) {
        // The listener runs before the finger leaves the list and before the click: index 0, three
        // fingers still down, and the name A only after that.
        heard += "up" + std::to_string(finger->index) + "/" + std::to_string(Input::ActiveFingers().size()) +
                 (Input::Selected() ? "selected " : " ");
    });
    Input::Press(7, middle);
    Input::Press(8, {0, 0});
    EXPECT_EQ(Input::ActiveFingers()[1]->index, 1);
    Input::Press(9, middle);
    Input::Lift(7, middle);
    EXPECT_EQ(Heard(), "up0/3selected A ");
    // Index 0 is free again while 8 and 9 keep 1 and 2, so the new finger takes it and stands
    // first in the list.
    Input::Press(7, middle);
    EXPECT_EQ(Input::ActiveFingers()[0]->id, 7);
    Input::LiftAll();
    EXPECT_TRUE(Input::ActiveFingers().empty());
}

TEST_F(InputTest, AButtonMayDestroyItselfAndChangeItsListeners) {
    Node root = Make("/A: {" + kButton + "}\n");
    auto button = root.Find("A").Get<Button>();
    // Takes away the listener from Make, so that only the two below write to the log.
    button->RemoveAllListeners();
    button->AddListener([=] {
        heard += "first ";
        button.GetNode().Destroy();
        // Frees the node while its own listener is still running. The click must get through this
        // without touching the button again, and the second listener must not run.
        Scene::FreeDestroyed();
    });
    button->AddListener([] { heard += "second "; });
    Tap(middle);
    EXPECT_EQ(Heard(), "first ");
    EXPECT_TRUE(errors.empty());
}

TEST_F(InputTest, DraggingAListScrollsItAndDoesntClick) {
    Node root = Make(
        "/List:\n"
        "  size: [400, 500]\n"
        "  scroll: {content: Content}\n"
        "  /Content:\n"
        "    size: [400, 0]\n"
        "    column: {fits: true}\n"
        "    /Row$n: {repeat: 10, size: [400, 100], image: {color: '#ffffff'}, button: }\n");
    auto view = root.Find("List").Get<ScrollView>();
    // 1 is the top and 0 the bottom. Ten rows of 100 in a view of 500 leave 500 to scroll.
    EXPECT_EQ(view->NormalizedPosition(), (Vec2{0, 1}));
    EXPECT_NE(WhyNot(root.Find("List/Content/Row9")), "");  // below the edge

    Input::Press(1, middle);
    Application::Step(0.016f);
    Input::Move(1, middle + Vec2{0, 100});
    Application::Step(0.016f);
    Input::Move(1, middle + Vec2{0, 200});
    Application::Step(0.016f);
    // Only the second 100 moves the content: 100 of 500 is 0.2, and 1 - 0.2 is 0.8.
    EXPECT_NEAR(view->NormalizedPosition().y, 0.8f, 0.01f);  // the first way was the decision to drag
    Input::Lift(1, middle + Vec2{0, 200});
    EXPECT_EQ(Heard(), "");
    for (int i = 0; i < 300; ++i) Application::Step(0.016f);
    float rest = view->NormalizedPosition().y;
    EXPECT_LT(rest, 0.7f);  // it ran on
    EXPECT_GE(rest, 0);

    view->SetNormalizedPosition({0, 0});
    EXPECT_EQ(WhyNot(root.Find("List/Content/Row9")), "");
    view->BeginDrag();
    // Pulls past the bottom, which a held list allows; once let go it springs back to 0.
    view->Drag({0, 300});
    EXPECT_LT(view->NormalizedPosition().y, 0);
    view->EndDrag();
    for (int i = 0; i < 100; ++i) Application::Step(0.016f);
    EXPECT_NEAR(view->NormalizedPosition().y, 0, 1e-3f);

    root.Find("List/Content").SetActive(false);
    EXPECT_EQ(Input::ElementAt(middle), root.Find("List"));  // where no row is
}

TEST_F(InputTest, WorldCanvasesAreTouchedThroughTheMovingCamera) {
    Node eye = Node::Make("Eye");
    // The node stays inactive until isMain is set, so the camera is already the main one when it
    // becomes active.
    eye.SetActive(false);
    auto camera = eye.Add<Camera>();
    camera->isMain = true;
    eye.SetActive(true);
    Node house = Node::Make("House");
    house.SetLocalPosition({20, 3});
    house = Template::Parse(Yaml::Parse("canvas: {space: world}\n/Up: {" + kButton + "}\n", "test"), "3DCanvas")
                ->Instantiate(house);
    house.Find("Up").Get<Button>()->AddListener([] { heard += "Up "; });
    EXPECT_NE(WhyNot(house.Find("Up")).find("off the screen"), std::string::npos);
    eye.SetLocalPosition({20, 5});
    camera->orthographicSize = 4;
    // The view is 8 units high, with 336 pixels to a unit. The house is 2 units below the camera,
    // so the button is 672 pixels below the middle at 1344.
    ExpectNear(Input::PointOf(house.Find("Up")), {621, 1344 - 672});
    Tap({621 + 330, 672});  // 100 canvas units are 336 pixels here
    EXPECT_EQ(Heard(), "Up ");
    Input::Press(1, {621, 672});
    // 40 pixels stay well within the button, which reaches 336 to each side, so it is the movement
    // that prevents the tap.
    Input::Move(1, {621, 712});
    Input::Lift(1, {621, 712});
    EXPECT_EQ(Heard(), "") << "a finger that moves the world taps nothing there";
    Make("/Window: {image: {color: '#000000'}}\n");
    Tap({621, 672});
    EXPECT_EQ(Heard(), "");
}

TEST_F(InputTest, AShadeLetsTouchesThroughOneOfItsHoles) {
    Make("/Below: {" + kButton + "}\n");
    // Both holes lie over the button, but the filter names only Hole. With that one hidden, Other
    // doesn't let the touch through.
    Node shade = Make(
        "/Shade:\n  size: fill\n  image: {color: '#00000080'}\n  unmask_filter: {target: Hole}\n"
        "  /Hole: {size: 100, unmask: }\n  /Other: {size: 100, unmask: }\n");
    Tap(middle);
    EXPECT_EQ(Heard(), "Below ");
    shade.Find("Shade/Hole").SetActive(false);
    Tap(middle);
    EXPECT_EQ(Heard(), "");
}

TEST_F(InputTest, TheWheelZoomsWithASecondFinger) {
    std::vector<float> distances;
    Input::FingerMove().Add([&](const FingerRef&) {
        // The wheel is played as two fingers, and both must be down whenever a move is told. The
        // second one goes away from the middle for a positive turn, and both are lifted at the
        // end.
        ASSERT_EQ(Input::ActiveFingers().size(), 2u);
        distances.push_back((Input::ActiveFingers()[1]->screenPosition - middle).Length());
    });
    Input::Wheel(middle, 1);
    for (int i = 0; i < 60; ++i) Application::Step(0.016f);
    ASSERT_GT(distances.size(), 3u);
    EXPECT_GT(distances.back(), distances.front());
    EXPECT_TRUE(Input::ActiveFingers().empty());
}
