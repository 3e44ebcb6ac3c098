/*
 * Tests the ground that widgets stand on: how elements find their nodes, how clicks and long
 * presses are told, how lists make and reuse rows, and which guide finger is seen. Small widgets
 * declared here take the place of real ones, and their nodes are built by hand. The lookups happen
 * on first use, so a fixture may make the widget first and its nodes afterwards. Time passes only
 * in Advance, in frames of 20 ms, which the counts of frames rely on.
 */
#include "ui/framework/widget.h"

#include "shell/assets.h"
#include "ui/framework/loop_scroll_view.h"
#include "ui/framework/rows.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/buttons.h"
#include "ui/kit/get_reward_item.h"
#include "ui_game.h"
#include "view/guide/guide_finger.h"
#include "view/types.h"

namespace Corvane {
namespace {

struct ESOwner : Widget {
    // The path names only the last two nodes. They lie inside the button's template, one level
    // deeper than the owner's own children.
    LabelElement E_Text{this, "E_GetButton/E_GetText"};
    // Has no node in these tests, to show what a missing element does.
    LabelElement E_None{this, "E_None"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    int taps = 0;
};

struct WidgetTest : UiTest {
    WidgetTest() : UiTest(ListUiWindows, nullptr, AddWidgets<ESOwner>) {
        // The widget is there before its child, so the elements must search when they are used and
        // not when they are made.
        owner = AddWidget<ESOwner>(*game.Scene(), Host::Node::Make("Owner", canvas));
        button = Host::Instantiate("kit/get_btn", owner->uiTransform);
        button.SetName("ES_GetBtn");
    }
    Ref<ESOwner> owner;
    Host::Node button;
};

TEST_F(WidgetTest, FindsItsElementsAtAnyDepth) {
    owner->E_Text->SetText("Hello");
    EXPECT_EQ(owner->esGetBtn->text->Text(), "Hello");
    // Asking twice must give the same inner widget, not a second one on the same node.
    EXPECT_EQ(&*owner->esGetBtn, &*owner->esGetBtn);
    // A missing element may be asked about, but using it throws.
    EXPECT_FALSE(owner->E_None);
    EXPECT_THROW(owner->E_None->SetText(""), Host::NoneUsed);
    EXPECT_EQ(Element::MissingIn(*owner), std::vector<std::string>{"ESOwner: E_None"});
}

TEST_F(WidgetTest, IsNothingAfterItsEnd) {
    Ref<ESGetBtn> inner = *owner->esGetBtn;
    owner->Dispose();
    EXPECT_TRUE(inner->IsDisposed());
    // Asking an element of a disposed widget gives nothing and leaves one error behind, but
    // doesn't throw.
    EXPECT_FALSE(owner->E_None);
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"uiTransform is null."});
}

TEST_F(WidgetTest, OneTapOneHandler) {
    auto tap = [](ESOwner& self) { ++self.taps; };
    // The later handler replaces this one: both together would make 101.
    OnClick(owner->esGetBtn, *owner, [](ESOwner& self) { self.taps += 100; });
    OnClick(owner->esGetBtn, *owner, tap);
    owner->esGetBtn->button->Click();
    EXPECT_EQ(owner->taps, 1);
    // Keeps hold of the button itself, whose node outlives the widget. A click on it then must not
    // reach the disposed owner.
    auto part = owner->esGetBtn->button.Part();
    owner->Dispose();
    part->Click();
    EXPECT_EQ(owner->taps, 1);
}

TEST_F(WidgetTest, WithoutItsNodeAnInnerOneCanStillBeHidden) {
    // The inner widget has lost its node before it was first asked for. Hiding it is allowed,
    // while touching its text throws.
    button.Destroy();
    SetActive(*owner->esGetBtn, false);
    EXPECT_THROW(owner->esGetBtn->text->SetText(""), Host::NoneUsed);
    EXPECT_FALSE(game.TakeErrors().empty());
}

struct HoldTest : WidgetTest {
    HoldTest() {
        hold = button.FindDeep("E_GetButton").Add<UIButton>();
        hold->enableLongPress = true;
        hold->pointDownAction.Add([this] { ++downs; });
        hold->pointUpAction.Add([this] { ++ups; });
        hold->longPressAction.Add([this] { ++frames; });
    }
    Host::Part<UIButton> hold;
    int downs = 0, ups = 0, frames = 0;
};

TEST_F(HoldTest, TellsEveryFrameOfALongPress) {
    hold->OnPointerDown();
    // A press of 200 ms ends before it counts as long. The wait afterwards shows that no late call
    // follows the release.
    Advance(200);
    hold->OnPointerUp();
    Advance(400);
    EXPECT_EQ(frames, 0) << "it was too short";
    EXPECT_FALSE(hold->WasLongPress());

    hold->OnPointerDown();
    Advance(340);
    EXPECT_GT(frames, 0);
    int before = frames;
    // Once the press is long, there is one call for each frame: 100 ms make 5.
    Advance(100);
    EXPECT_EQ(frames, before + 5);
    // Leaving stops the calls without a release, so ups stays at 1 from the first press. That it
    // was a long press is still remembered.
    hold->OnPointerExit();
    Advance(100);
    EXPECT_EQ(frames, before + 5);
    EXPECT_TRUE(hold->WasLongPress());
    EXPECT_EQ(downs, 2);
    EXPECT_EQ(ups, 1) << "leaving the button is no release";
}

TEST_F(HoldTest, EndsWithItsNode) {
    hold->OnPointerDown();
    Advance(340);
    // Switching the node off ends the press for good. Switching it on again must not take it up
    // where it stopped.
    button.SetActive(false);
    button.SetActive(true);
    int before = frames;
    Advance(400);
    EXPECT_EQ(frames, before);
}

struct ESRow : ESGetRewardItem {
    // The number last bound to this row.
    int shown = 0;
};
// Three ways to get rows: from the cells of a scrolling list, made from a named template, or from
// children that are already there.
struct ESList : Widget {
    RowsElement<ESRow> scrolled{this, "List"};
    RowsElement<ESRow> made{this, "Group", "ES_GetRewardItem"};
    RowsElement<ESRow> given{this, "Given"};
};

struct RowsTest : UiTest {
    RowsTest() : UiTest(ListUiWindows, nullptr, AddWidgets<ESRow, ESList>) {
        Host::Node root = Host::Node::Make("Root", canvas);
        list = AddWidget<ESList>(*game.Scene(), root);
        Host::Node::Make("Group", root).GetOrAdd<Host::RectTransform>();
        Host::Node given = Host::Node::Make("Given", root);
        for (int i = 0; i < 3; ++i) AssetManagementHelper::Instantiate("ES_GetRewardItem", given);

        Host::Node node = Host::Node::Make("List", root);
        // The view is 400 high, and a row takes 90 and a gap of 10. Four rows fit, and a fifth is
        // kept ready.
        node.GetOrAdd<Host::RectTransform>()->SetSize({300, 400});
        content = Host::Node::Make("Content", node);
        content.GetOrAdd<Host::RectTransform>();
        scroll = node.Add<Host::ScrollView>();
        scroll->content = content;
        loop = node.Add<LoopVerticalScrollView>();
        loop->cell = "ES_GetRewardItem";
        loop->cellSize = {100, 90};
        loop->spacing = {0, 10};
    }
    static void Bind(ESRow& row, int number) { row.shown = number; }
    static std::vector<int> Numbers(int count) {
        std::vector<int> numbers(static_cast<std::size_t>(count));
        for (int i = 0; i < count; ++i) numbers[static_cast<std::size_t>(i)] = i;
        return numbers;
    }
    // Collects the rows of all three lists, so a test fills one of them only. They are sorted
    // because reused cells don't keep the order of the numbers.
    std::vector<int> Shown() {
        std::vector<int> shown;
        for (auto& row : list->Children<ESRow>()) shown.push_back(row->shown);
        std::ranges::sort(shown);
        return shown;
    }

    Ref<ESList> list;
    Host::Node content;
    Host::Part<Host::ScrollView> scroll;
    Host::Part<LoopVerticalScrollView> loop;
};

TEST_F(RowsTest, GridsHaveAsManyColumnsAsFit) {
    Host::Node node = loop.GetNode();
    auto grid = node.Add<GirdScrollView>();
    grid->cell = "ES_GetRewardItem";
    grid->cellSize = {90, 90};
    grid->spacing = {10, 10};
    int filled = 0;
    grid->SetRenderCellAction([&](int, Host::Node) { ++filled; });
    ScrollViewHelper::SetVisible(*grid, true, 20);
    // Three cells need 3 x 90 + 2 x 10 = 290 of the 300 in width, and a fourth wouldn't fit. Five
    // rows of three make 15.
    EXPECT_EQ(filled, 15) << "three beside each other, four rows and the next";
    // 20 cells make 7 rows, the last one not full: 7 x 90 + 6 x 10 = 690. The end row is one past
    // the last, so it is 5 at the top and 7 at the bottom.
    EXPECT_EQ(content.Get<Host::RectTransform>()->Size().y, 690);
    EXPECT_EQ(grid->GetStartCellRow(), 0);
    EXPECT_EQ(grid->GetEndCellRow(), 5);
    EXPECT_EQ(grid->GetMaxRow(), 7);
    scroll->SetNormalizedPosition({0, 0});
    Advance(20);
    EXPECT_EQ(grid->GetEndCellRow(), 7);
    grid->ClearCells();
    EXPECT_EQ(content.ChildCount(), 0);
    // Clearing also scrolls back to the top, which is 1, while 0 is the bottom.
    EXPECT_EQ(scroll->NormalizedPosition().y, 1);
}

TEST_F(RowsTest, ADragEndsSoonBeyondTheList) {
    list->scrolled.Show(Numbers(20), Bind);
    Advance(20);
    scroll->BeginDrag();
    scroll->Drag({0, -500});
    // The drag asks for 500 beyond the top, but the content stops at 30 and glides back after the
    // release.
    EXPECT_EQ(content.Get<Host::RectTransform>()->AnchoredPosition().y, -30);
    scroll->EndDrag();
    Advance(2000);
    EXPECT_EQ(content.Get<Host::RectTransform>()->AnchoredPosition().y, 0);
}

TEST_F(RowsTest, LongListsHaveRowsOnlyInSight) {
    list->scrolled.Show(Numbers(20), Bind);
    EXPECT_EQ(Shown(), (std::vector<int>{0, 1, 2, 3, 4}));
    // 20 x 90 + 19 x 10 = 1990.
    EXPECT_EQ(content.Get<Host::RectTransform>()->Size().y, 1990);
    // Kept to see what becomes of a row that scrolls out of sight: the cell is reused, but its
    // widget ends.
    Ref<ESRow> first = list->scrolled.Find(0);
    scroll->SetNormalizedPosition({0, 0});
    Advance(20);
    EXPECT_EQ(Shown(), (std::vector<int>{15, 16, 17, 18, 19}));
    EXPECT_EQ(content.ChildCount(), 5);
    EXPECT_TRUE(first->IsDisposed()) << "its cell shows another row now";

    list->scrolled.Show(Numbers(20), Bind);
    EXPECT_EQ(Shown(), (std::vector<int>{15, 16, 17, 18, 19})) << "it stays where the player was";
    // Seven rows are 690 high, so the old position lies far below their end. The list needs time
    // to come back to 290, where row 2 is the first to be seen.
    list->scrolled.Show(Numbers(7), Bind);
    Advance(3000);
    EXPECT_EQ(Shown(), (std::vector<int>{2, 3, 4, 5, 6}));
    list->scrolled.Clear();
    EXPECT_EQ(content.ChildCount(), 0);
    EXPECT_TRUE(Shown().empty());
}

TEST_F(RowsTest, ShowingAgainBindsTheSameRows) {
    // The same count, more and then fewer: rows are added or taken away until the children match
    // the numbers exactly.
    for (int count : {3, 3, 5, 2}) {
        list->made.Show(Numbers(count), Bind);
        EXPECT_EQ(Shown(), Numbers(count));
        EXPECT_EQ(list->made.GetNode().ChildCount(), count);
    }
    list->made.Show(Numbers(4), Bind);
    // A row may be ended from outside. The next Show replaces it, and the new one must stand
    // second among the children, not last.
    list->made.Find(1)->Dispose();
    list->made.Show(Numbers(4), Bind);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(list->made.GetNode().Child(i), list->made.Find(i)->uiTransform);

    list->Dispose();
    list->made.Show(Numbers(4), Bind);  // its data came too late
    EXPECT_TRUE(game.TakeErrors().empty());
}

TEST_F(RowsTest, ChildrenOfTheTemplateAreRowsToo) {
    Host::Node given = list->given.GetNode();
    list->given.Show(Numbers(2), Bind);
    EXPECT_EQ(Shown(), Numbers(2));
    EXPECT_TRUE(given.Child(1).IsActiveSelf());
    // A child without a number is only hidden, so it can serve again. More numbers than children
    // is a failure, since none are made here.
    EXPECT_FALSE(given.Child(2).IsActiveSelf());
    EXPECT_THROW(list->given.Show(Numbers(4), Bind), Host::Failure);
}

TEST_F(RowsTest, TheCheckOfTemplatesSeesTheirRows) {
    EXPECT_EQ(Element::MissingIn(*list), std::vector<std::string>());
    // Another template in the cell lacks three of the elements a row declares, and the check finds
    // them without any row being shown.
    loop->cell = "ES_SwitchLanguageItem";
    EXPECT_EQ(Element::MissingIn(*list).size(), 3u);
}

// The hands at several places, of which one at most is seen.
struct FingersTest : UiTest {
    FingersTest() : UiTest(ListUiWindows, nullptr, RegisterViewTypes) {}
    // Fingers are known by their place in the vector. Disposed ones stay in it, so the numbers of
    // the others don't shift.
    Host::Node Add(Host::Node parent, Host::Vec2 at = {}) {
        Host::Node place = Host::Node::Make("Place", parent);
        place.GetOrAdd<Host::RectTransform>()->SetAnchoredPosition(at);
        fingers.push_back(AddGuideFinger(*game.Scene(), place));
        return place;
    }
    int Shown() {  // -1: none, -2: several
        Advance(40);
        int shown = -1;
        for (int i = 0; i < static_cast<int>(fingers.size()); ++i) {
            if (fingers[i]->IsDisposed() || !fingers[i]->fingerSceneNode.IsActive()) continue;
            // A second visible finger turns the result into -2, and it stays so for any further
            // one.
            shown = shown == -1 ? i : -2;
        }
        return shown;
    }
    std::vector<Ref<BeginnerGuideFingerView>> fingers;
    Host::Node mainScreen = GuideFingersSystem::Get().mainScreen =
        Host::Node::Make("main", Global::Instance->uiNormalRoot);
    Host::Node window = Host::Node::Make("window", Global::Instance->uiNormalRoot);
};

TEST_F(FingersTest, OnlyTheMostImportantPoints) {
    Add(mainScreen);
    EXPECT_EQ(Shown(), 0);
    Add(mainScreen);
    EXPECT_EQ(Shown(), 0) << "it has only begun";
    Host::Node inWindow = Add(window);
    // A window goes before the main screen, even though its finger came last.
    EXPECT_EQ(Shown(), 2);
    inWindow.SetActive(false);
    // Which of the two on the main screen takes over isn't laid down here, only that the hidden
    // one doesn't.
    EXPECT_NE(Shown(), 2);
    fingers[0]->Dispose();
    EXPECT_EQ(Shown(), 1);
    fingers[1]->Dispose();
    EXPECT_EQ(Shown(), -1);
}

TEST_F(FingersTest, EachHasItsTurnAndNoneOutOfSight) {
    Add(mainScreen);
    Add(mainScreen, {5000, 0});
    Add(mainScreen);
    Add(canvas);  // of no window, as what stands in the world
    // Begins with a first reading, so that there is a last turn to compare with.
    std::vector<int> turns{Shown()};
    // 700 readings of 40 ms are 28 seconds. Only changes are noted, so a moment with no finger or
    // with several would show up as -1 or -2.
    for (int i = 0; i < 700; ++i) {
        int shown = Shown();
        if (shown != turns.back()) turns.push_back(shown);
    }
    // The finger outside any window begins, the two on the main screen follow, and it comes round
    // again. Number 1, far off the screen, gets no turn.
    EXPECT_EQ(turns, (std::vector<int>{3, 0, 2, 3}));
}

}  // namespace
}  // namespace Corvane
