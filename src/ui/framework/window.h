#pragma once

#include <map>
#include <string>
#include <string_view>
#include <type_traits>

#include "ui/framework/widget_hooks.h"

// The windows of the game: full screens and popups. A window is made when it is first shown and kept afterwards.
namespace Corvane {

// The layers, from the back to the front.
enum class UIWindowType { Under, Normal, Fixed, PopUp, Other };

// The list of windows, each named by the type of its main component; the template of UIRush has the key "UI_Rush".
//
//     windows.Add<UIRush>(UIWindowType::Normal)
//         .Register<UIRushSystem::RegisterUIEvent>()
//         .Show<UIRushSystem::ShowWindow>();
class WindowTable {
public:
    struct Entry : WidgetHooks {
        UIWindowType layer{};
        std::string address;
        Ref<Widget> (*make)(Entity& window) = nullptr;
        void (*hide)(Widget& window) = nullptr;
    };

    template <std::derived_from<Widget> T>
    WidgetRow<T, Entry> Add(UIWindowType layer) {
        Entry entry{WidgetHooks::Of<T>(), layer};
        entry.make = [](Entity& window) -> Ref<Widget> { return window.AddComponent<T>(); };
        return WidgetRow<T, Entry>(Add(NameOf<T>(), std::move(entry)));
    }

    const std::map<std::string_view, Entry>& All() const { return entries_; }

private:
    Entry& Add(std::string_view name, Entry entry);  // throws KeyTaken

    std::map<std::string_view, Entry> entries_;
};

// Its main component, such as UIRush, is a component of it.
struct UIWindow : Entity {
    std::string_view WindowId;  // "UIRush"
    UIWindowType WindowType{};
    Host::Node UISceneNode;
    bool IsLoading = false;
};

struct UIComponent : Entity {
    static inline Link<UIComponent> Instance;

    WindowTable windows;
    std::map<std::string_view, Link<UIWindow>> allWindows;
    std::map<std::string_view, Link<UIWindow>> visibleWindowsDic;
};
void Awake(UIComponent& self, void (*listWindows)(WindowTable& windows));

// Adds the entity types of the windows and of what manages them.
void RegisterWindowTypes(Types& types, void (*listWindows)(WindowTable& windows));

//     UIComponentSystem::ShowWindow<UIRush>(vehicle);
//     if (auto main = UIComponentSystem::GetWindow<UIMain>()) UIMainSystem::Refresh(*main);
namespace UIComponentSystem {

// Does nothing for a window that is visible. By name for windows of higher layers. None if there is no such window.
Ref<UIWindow> ShowWindow(std::string_view window, Ref<Entity> context = {});
template <class T>
Ref<UIWindow> ShowWindow(Ref<Entity> context = {}) {
    return ShowWindow(NameOf<T>(), context);
}

// Does nothing for a window that isn't visible yet.
void HideWindow(std::string_view window);
template <class T>
void HideWindow() {
    HideWindow(NameOf<T>());
}
void CloseWindow(std::string_view window);  // and frees it

bool IsWindowInVisible(std::string_view window);

Ref<UIWindow> GetWindow(std::string_view window);  // none before it was first shown
template <class T>
Ref<T> GetWindow() {
    auto window = GetWindow(NameOf<T>());
    return window ? window->template GetComponent<T>() : nullptr;
}

}  // namespace UIComponentSystem

// An event that makes a window, also a hidden one, show anew what it tells of. In the table of events:
//
//     events.On<GemRefreshEvent, refreshes<UIMain, UIMainSystem::RefreshGem>>();
//
// is the handler GemRefreshEventUIMainRefresh. The function may also take the event.
template <class Window, auto Function>
struct WindowRefresh {
    template <class E>
    void operator()(EntityScene&, const E& event) const {
        Ref<Window> window = UIComponentSystem::GetWindow<Window>();
        if (!window) return;
        if constexpr (std::is_invocable_v<decltype(Function), Window&, const E&>) {
            Function(*window, event);
        } else {
            Function(*window);
        }
    }
    template <class E>
    static std::string_view Name() {
        static const std::string name = std::string(NameOf<E>()) + std::string(NameOf<Window>()) + "Refresh";
        return name;
    }
};
template <class Window, auto Function>
inline constexpr WindowRefresh<Window, Function> refreshes;

namespace UIWindowSystem {

void Close(UIWindow& self);
void Close(Widget& mainComponent);
// Plays "Close" of the node "Panel" first, if it can.
Host::Task<> AnimClose(Ref<UIWindow> self);
Host::Task<> AnimClose(Ref<Widget> mainComponent);

}  // namespace UIWindowSystem

}  // namespace Corvane
