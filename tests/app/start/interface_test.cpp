/*
 * Builds every registered window from its template, then collects the elements that the widgets
 * use but their templates lack.
 */
#include <set>

#include "app/shell/assets.h"
#include "app/shell/global.h"
#include "app/start/game_test.h"
#include "ui/framework/window.h"

namespace Corvane {

using InterfaceTest = GameTest;

// Whoever writes a window or an overlay gets this check for nothing.
TEST_F(InterfaceTest, TemplatesHaveWhatCodeUses) {
    Start();
    for (const auto& [name, entry] : UIComponent::Instance->windows.All()) {
        auto window = Scene().AddChild<UIWindow>();
        window->UISceneNode = AssetManagementHelper::Instantiate(entry.address, Global::Instance->uiNormalRoot);
        // The window needs its scene node before make builds the content on it.
        entry.make(*window)->uiTransform = window->UISceneNode;
    }
    std::vector<Ref<Widget>> widgets;
    // Goes over all entities rather than the windows just made, so overlays that are alive are
    // checked too.
    for (const auto& [_, entity] : Root::Instance().AllEntities()) {
        if (auto widget = Ref(*entity).As<Widget>()) widgets.push_back(widget);
    }
    // An element missing in several widgets is named once, and a failure prints the names.
    std::set<std::string> missing;
    for (const auto& widget : widgets) {
        for (const std::string& element : Element::MissingIn(*widget)) missing.insert(element);
    }
    EXPECT_EQ(missing, std::set<std::string>());
}

}  // namespace Corvane
