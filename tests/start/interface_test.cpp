#include <set>

#include "shell/assets.h"
#include "shell/global.h"
#include "start/game_test.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/feature_gate.h"
#include "model/world/world.h"
#include "ui/framework/window.h"

namespace Corvane {

using InterfaceTest = GameTest;

// Whoever writes a window or an overlay gets this check for nothing.
TEST_F(InterfaceTest, TemplatesHaveWhatCodeUses) {
    Start();
    for (const auto& [name, entry] : UIComponent::Instance->windows.All()) {
        auto window = Scene().AddChild<UIWindow>();
        window->UISceneNode = AssetManagementHelper::Instantiate(entry.address, Global::Instance->uiNormalRoot);
        entry.make(*window)->uiTransform = window->UISceneNode;
    }
    std::vector<Ref<Widget>> widgets;
    for (const auto& [_, entity] : Root::Instance().AllEntities()) {
        if (auto widget = Ref(*entity).As<Widget>()) widgets.push_back(widget);
    }
    std::set<std::string> missing;
    for (const auto& widget : widgets) {
        for (const std::string& element : Element::MissingIn(*widget)) missing.insert(element);
    }
    EXPECT_EQ(missing, std::set<std::string>());
}

TEST_F(InterfaceTest, TheNextWorldIsBoughtAndVisited) {
    Start();
    auto isCurrent = [](int id) { return WorldHelper::GetCurrent(Scene())->ConfigId() == id; };
    EXPECT_FALSE(Shown("E_NextWorldButton") || Shown("E_PreWorldButton"));
    auto next = WorldHelper::GetChild(Scene(), 2);
    WrapFeatureComponentSystem::DoActivate(*next->GetComponent<WrapFeatureComponent>());
    NumericHelper::AddCurrency({CurrencyType::Money, 1});
    Click("E_NextWorldButton");
    EXPECT_TRUE(Shown("E_MoneyGrayButton"));
    Click("E_CloseButton");
    EXPECT_TRUE(isCurrent(1));

    NumericHelper::AddCurrency(WorldSystem::GetUnlockCost(*next));
    Click("E_NextWorldButton");
    Click("E_MoneyButton");
    EXPECT_TRUE(isCurrent(2));
    EXPECT_FALSE(Shown("E_MoneyButton") || Shown("E_NextWorldButton"));
    Click("E_PreWorldButton");
    EXPECT_TRUE(isCurrent(1));
    Click("E_NextWorldButton");
    EXPECT_TRUE(isCurrent(2));
}

}  // namespace Corvane
