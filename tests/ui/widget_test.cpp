#include "ui/framework/widget.h"

#include "ui/framework/loop_scroll_view.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/buttons.h"
#include "ui_game.h"

namespace Corvane {
namespace {

struct ESOwner : Widget {
    LabelElement E_Text{this, "E_GetButton/E_GetText"};
    LabelElement E_None{this, "E_None"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    int taps = 0;
};

struct WidgetTest : UiTest {
    WidgetTest() : UiTest(ListUiWindows, nullptr, AddWidgets<ESOwner>) {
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
    EXPECT_EQ(&*owner->esGetBtn, &*owner->esGetBtn);
    EXPECT_FALSE(owner->E_None);
    EXPECT_THROW(owner->E_None->SetText(""), Host::NoneUsed);
    EXPECT_EQ(Element::MissingIn(*owner), std::vector<std::string>{"ESOwner: E_None"});
}

TEST_F(WidgetTest, FollowsItsRootToAnotherNode) {
    owner->esGetBtn->text->SetText("first");
    Host::Node other = Host::Node::Make("Other", canvas);
    Host::Instantiate("kit/get_btn", other).SetName("ES_GetBtn");
    owner->uiTransform = other;
    owner->esGetBtn->text->SetText("second");
    EXPECT_EQ(button.FindDeep("E_GetText").Get<Host::Label>()->Text(), "first");
    EXPECT_EQ(other.FindDeep("E_GetText").Get<Host::Label>()->Text(), "second");
}

TEST_F(WidgetTest, IsNothingAfterItsEnd) {
    Ref<ESGetBtn> inner = *owner->esGetBtn;
    owner->Dispose();
    EXPECT_TRUE(inner->IsDisposed());
    EXPECT_FALSE(owner->E_None);
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"uiTransform is null."});
}

TEST_F(WidgetTest, OneTapOneHandler) {
    auto tap = [](ESOwner& self) { ++self.taps; };
    OnClick(owner->esGetBtn, *owner, [](ESOwner& self) { self.taps += 100; });
    OnClick(owner->esGetBtn, *owner, tap);
    owner->esGetBtn->button->Click();
    EXPECT_EQ(owner->taps, 1);
    auto part = owner->esGetBtn->button.Part();
    owner->Dispose();
    part->Click();
    EXPECT_EQ(owner->taps, 1);
}

struct HoldTest : UiTest {
    HoldTest() {
        node.GetOrAdd<Host::RectTransform>()->SetSize({200, 200});
        node.Add<Host::Image>();
        hold = node.Add<UIButton>();
        hold->pointDownAction.Add([this] { ++downs; });
        hold->pointUpAction.Add([this] { ++ups; });
        hold->longPressAction.Add([this] { ++holds; });
    }
    Host::Node node = Host::Node::Make("Hold", canvas);
    Host::Part<UIButton> hold;
    int downs = 0, ups = 0, holds = 0;
    Host::Vec2 middle = Host::kDesignSize * 0.5f;
};

TEST_F(HoldTest, LongPressesTellEveryFrame) {
    hold->enableLongPress = true;
    Host::Input::Press(1, middle);
    Advance(200);
    EXPECT_EQ(holds, 0);
    Advance(200);
    EXPECT_GT(holds, 2);
    Host::Input::Move(1, {5, 5});
    int before = holds;
    Advance(100);
    EXPECT_EQ(holds, before) << "the finger has left it";
    Host::Input::Lift(1, {5, 5});
    EXPECT_EQ(downs, 1);
}

TEST_F(HoldTest, ShortOnesDont) {
    for (bool enabled : {false, true}) {
        hold->enableLongPress = enabled;
        Host::Input::Press(1, middle);
        Advance(100);
        Host::Input::Lift(1, middle);
        Advance(500);
    }
    EXPECT_EQ(downs, 2);
    EXPECT_EQ(ups, 2);
    EXPECT_EQ(holds, 0);
}

TEST_F(UiTest, LongListsHaveNodesOnlyInSight) {
    Host::Node node = Host::Node::Make("List", canvas);
    node.GetOrAdd<Host::RectTransform>()->SetSize({300, 400});
    Host::Node content = Host::Node::Make("Content", node);
    content.GetOrAdd<Host::RectTransform>();
    auto scroll = node.Add<Host::ScrollView>();
    scroll->content = content;
    auto list = node.Add<LoopScrollView>();
    list->cell = "ES_GetRewardItem";
    list->cellSize = {100, 90};
    list->spacing = {0, 10};
    std::vector<int> shown;
    list->SetRenderCellAction([&](int index, Host::Node) { shown.push_back(index); });

    list->SetCount(20);
    EXPECT_EQ(shown, (std::vector<int>{0, 1, 2, 3, 4}));
    EXPECT_EQ(content.Get<Host::RectTransform>()->Size().y, 1990);
    shown.clear();
    scroll->SetNormalizedPosition({0, 0});
    Advance(20);
    EXPECT_EQ(shown, (std::vector<int>{15, 16, 17, 18, 19}));
    EXPECT_EQ(content.ChildCount(), 5);

    shown.clear();
    list->columns = 3;
    list->SetCount(7);
    EXPECT_EQ(shown.size(), 7u);
    list->ClearCells();
    EXPECT_EQ(content.ChildCount(), 0);
}

}  // namespace
}  // namespace Corvane
