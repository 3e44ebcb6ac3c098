/*
 * Runs the whole game and checks its interface from outside, through the nodes that are shown and
 * what lies under a point of the screen. Two tests walk over every registered window, so a new one
 * is covered as soon as it is in the table. The others play short scenes: the bottom bar, the
 * workshop's panel and the way to the next world. Each begins with Start, and time passes where a
 * test calls Advance.
 */
#include <algorithm>
#include <regex>
#include <set>

#include "features/equipment/ceo.h"
#include "host/input/input.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/feature.h"
#include "model/kit/feature_gate.h"
#include "model/production/producer_component.h"
#include "model/start_producer.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "start/game_test.h"
#include "ui/framework/window.h"
#include "view/producer/producer_view.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

using InterfaceTest = GameTest;

// Whoever writes a window or an overlay gets this check for nothing.
TEST_F(InterfaceTest, TemplatesHaveWhatCodeUses) {
    Start();
    for (const auto& [name, entry] : UIComponent::Instance->windows.All()) {
        auto window = Scene().AddChild<UIWindow>();
        // The node from the template has to exist before make is called, since what make returns
        // is tied to it in the same step.
        window->UISceneNode = AssetManagementHelper::Instantiate(entry.address, Global::Instance->uiNormalRoot);
        entry.make(*window)->uiTransform = window->UISceneNode;
    }
    // The widgets are gathered first and examined afterwards, so nothing that MissingIn does can
    // disturb the walk over the entities.
    std::vector<Ref<Widget>> widgets;
    for (const auto& [_, entity] : Root::Instance().AllEntities()) {
        if (auto widget = Ref(*entity).As<Widget>()) widgets.push_back(widget);
    }
    std::set<std::string> missing;
    for (const auto& widget : widgets) {
        for (const std::string& element : Element::MissingIn(*widget)) missing.insert(element);
    }
    // Comparing whole sets prints all missing elements in one failure, each of them once.
    EXPECT_EQ(missing, std::set<std::string>());
}

// No "Free for {0} minutes!", whose amount nobody wrote.
TEST_F(InterfaceTest, TextsHaveTheirAmountsInEveryWindow) {
    Start();
    SkipGuide();
    StartProducer(*ProducerHelper::GetFirst(*WorldHelper::GetCurrent(Scene())));
    EquipmentHelper::AddEquip(Scene());
    Advance(5'000);  // until a vehicle has goods
    // With the first thing of its kind that has something to tell: not every vehicle has goods.
    auto open = [this](std::string_view window, std::string_view thing) {
        // A window that needs no thing gets one null reference, so that any_of below still makes
        // one try. Otherwise the list begins empty and takes the entities whose type has that
        // name.
        std::vector<Ref<Entity>> things(thing.empty() ? 1 : 0);
        for (const auto& [_, entity] : Root::Instance().AllEntities()) {
            if (entity->Type().name == thing) things.emplace_back(*entity);
        }
        return std::ranges::any_of(things, [&](const auto& each) {
            UIComponentSystem::ShowWindow(window, each);
            bool isOpen = UIComponentSystem::IsWindowInVisible(window);
            // A try that opens nothing may have reported errors; they are taken away before the
            // next thing is tried.
            if (!isOpen) TakeErrors();
            return isOpen;
        });
    };
    for (const auto& [name, entry] : UIComponent::Instance->windows.All()) {
        // Windows that are open already are checked as they stand and left open; the others are
        // closed again after their check.
        bool wasOpen = UIComponentSystem::IsWindowInVisible(name);
        EXPECT_TRUE(wasOpen || open(name, entry.thing)) << name;
        Advance(20);
        for (const auto& label : Host::Node::FindRoot("/UI").AllInChildren<Host::Label>()) {
            // Finds a brace with a digit behind it: "Free for {0} minutes!" fails, "Free for 5
            // minutes!" passes.
            bool isFilled = !std::regex_search(label->Text(), std::regex(R"(\{\d)"));
            // Labels that are not active may keep their placeholder, for nobody sees it.
            EXPECT_TRUE(isFilled || !label.GetNode().IsActive()) << label.GetNode().Path() << ": " << label->Text();
        }
        if (!wasOpen) UIComponentSystem::CloseWindow(name);
    }
}

TEST_F(InterfaceTest, TheBottomBarHidesTheWorldFromFingers) {
    Start();
    SkipGuide();
    FeatureSystem::Activate(Get<CEOComponent>(), 33, 100);
    Host::Node boss = Host::Need(Shown("ES_CeoBtn/E_Button"));
    // Tries a point every 10 units, at x = 5, 15, 25 and so on, so that a gap in the bar shows
    // with its place.
    for (float x = 5; x < Host::Screen::Size().x; x += 10) {
        auto canvas = Host::Need(Host::Input::ElementAt({x, 5})).GetInParents<Host::Canvas>();
        EXPECT_EQ(canvas->space, Host::Canvas::Space::Screen) << x;
    }
    // The label's place is turned from canvas to screen coordinates, which ElementAt takes.
    // Whatever is hit there must belong to the button.
    Host::Vec2 word = Host::CanvasToScreen(boss, boss.FindDeep("Word").WorldPosition().Flat());
    EXPECT_TRUE(Host::Input::ElementAt(word).IsUnder(boss));
}

TEST_F(InterfaceTest, TipsThatLeadElsewhereCloseTheWorkshopsPanel) {
    Start();
    SkipGuide();
    auto producer = ProducerHelper::GetFirst(*WorldHelper::GetCurrent(Scene()));
    StartProducer(*producer);
    ProducerViewSystem::OnOpenUpgradeUI(*producer->GetComponent<ProducerView>());
    Advance(200);
    // The panel must be seen open first, or its absence below would prove nothing.
    EXPECT_TRUE(Shown("ES_ProducerUpgradeInfo"));
    ProducerUpgrade3DViewControlSystem::LeaveFor(Scene(), {});
    Advance(200);
    EXPECT_FALSE(Shown("ES_ProducerUpgradeInfo"));
}

TEST_F(InterfaceTest, TheNextWorldIsBoughtAndVisited) {
    Start();
    auto isCurrent = [](int id) { return WorldHelper::GetCurrent(Scene())->ConfigId() == id; };
    EXPECT_FALSE(Shown("E_NextWorldButton") || Shown("E_PreWorldButton"));
    auto next = WorldHelper::GetChild(Scene(), 2);
    WrapFeatureComponentSystem::DoActivate(*next->GetComponent<WrapFeatureComponent>());
    // Too little for the price, so the window offers the gray button and the world stays the
    // first.
    NumericHelper::AddCurrency({CurrencyType::Money, 1});
    Click("E_NextWorldButton");
    EXPECT_TRUE(Shown("E_MoneyGrayButton"));
    Click("E_CloseButton");
    EXPECT_TRUE(isCurrent(1));

    // The whole price comes on top of the 1 from before, so it is surely covered.
    NumericHelper::AddCurrency(WorldSystem::GetUnlockCost(*next));
    Click("E_NextWorldButton");
    Click("E_MoneyButton");
    EXPECT_TRUE(isCurrent(2));
    EXPECT_FALSE(Shown("E_MoneyButton") || Shown("E_NextWorldButton"));
    Click("E_PreWorldButton");
    EXPECT_TRUE(isCurrent(1));
    // The second visit needs no tap on E_MoneyButton: the world is bought already.
    Click("E_NextWorldButton");
    EXPECT_TRUE(isCurrent(2));
}

}  // namespace Corvane
