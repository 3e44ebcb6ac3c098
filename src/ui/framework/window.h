#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "ui/framework/widget.h"

// The windows of the game: full screens and popups. A window is made when it is first shown and kept afterwards.
namespace Corvane {

// The layers, from the back to the front.
enum class UIWindowType { Under, Normal, Fixed, PopUp, Other };

// The list of windows, each named by the type of its main component; the template of UIRush has the key "UI_Rush".
//
//     windows.Add<UIRush>(UIWindowType::Normal);
class WindowTable {
public:
    struct Entry {
        UIWindowType layer{};
        std::string address;
        std::string_view thing;  // the type of what it is about, if anything
        void (*addType)(Types& types) = nullptr;
        Ref<Widget> (*make)(Entity& window) = nullptr;
    };

    template <std::derived_from<Widget> T>
    void Add(UIWindowType layer) {
        Entry entry{.layer = layer, .addType = AddWidgets<T>, .make = [](Entity& window) -> Ref<Widget> {
                        return window.AddComponent<T>();
                    }};
        if constexpr (requires { typename T::Thing; }) entry.thing = NameOf<typename T::Thing>();
        Add(NameOf<T>(), std::move(entry));
    }

    const std::map<std::string_view, Entry>& All() const { return entries_; }

private:
    void Add(std::string_view name, Entry entry);  // throws KeyTaken

    std::map<std::string_view, Entry> entries_;
};

// Its main component, such as UIRush, is a component of it.
struct UIWindow : Entity {
    std::string_view WindowId;  // "UIRush"
    UIWindowType WindowType{};
    Host::Node UISceneNode;
    bool IsLoading = false;
    Host::CancelToken closing;  // exists while it plays its end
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
//     if (auto main = UIComponentSystem::GetWindow<UIMain>()) main->Refresh();
namespace UIComponentSystem {

// Does nothing for a window that is visible, unless it is about to close. By name for windows of higher layers. None if
// there is no such window.
Ref<UIWindow> ShowWindow(std::string_view window, Ref<Entity> context = {});
template <class T>
Ref<UIWindow> ShowWindow(Ref<Entity> context = {}) {
    return ShowWindow(NameOf<T>(), context);
}

// The same for one whose template the catalogue loads while the game goes on.
Host::Task<Ref<UIWindow>> ShowWindowFromCatalog(std::string window, Ref<Entity> context = {});

// Does nothing for a window that isn't visible yet.
void HideWindow(std::string_view window);
template <class T>
void HideWindow() {
    HideWindow(NameOf<T>());
}
void CloseWindow(std::string_view window);  // and frees it

bool IsWindowInVisible(std::string_view window);
bool HasWindowInVisible();
bool IsCovered(const UIWindow& window);  // another one lies in front of it

Ref<UIWindow> GetWindow(std::string_view window);  // none before it was first shown
template <class T>
Ref<T> GetWindow() {
    auto window = GetWindow(NameOf<T>());
    return window ? window->template GetComponent<T>() : nullptr;
}

}  // namespace UIComponentSystem

// An event that makes a window, also a hidden one, show anew what it tells of. In the table of events:
//
//     events.On<BattlePassLevelUpEvent, refreshes<UIBattlePass>>();
//     events.On<GemRefreshEvent, refreshes<UIMain, UIMainSystem::RefreshGem>>();
//
// The latter is the handler GemRefreshEventUIMainRefresh. The function may also take the event.
template <class Window, auto Function>
struct WindowRefresh {
    template <class E>
    void operator()(EntityScene&, const E& event) const {
        if constexpr (std::is_invocable_v<decltype(Function), Window&, const E&>) {
            if (auto window = UIComponentSystem::GetWindow<Window>()) std::invoke(Function, *window, event);
        } else {
            Refresh();
        }
    }
    static void Refresh() {
        if (auto window = UIComponentSystem::GetWindow<Window>()) std::invoke(Function, *window);
    }
    static std::string Name(std::string_view event) {
        return std::string(event).append(NameOf<Window>()).append("Refresh");
    }
};
template <class Window, auto Function = &Window::Refresh>
inline constexpr WindowRefresh<Window, Function> refreshes;

// An event that opens a window, with what it tells of. In the table of events:
//
//     events.On<BattlePassLevelUpEvent, shows<UIBattlePassUpgrade>>();
//
// is the handler BattlePassLevelUpEventShowUI.
template <class Window>
struct WindowShow {
    template <class E>
    void operator()(EntityScene&, const E& event) const {
        if constexpr (requires { event.data; }) {
            UIComponentSystem::ShowWindow<Window>(event.data.template As<Entity>());
        } else {
            UIComponentSystem::ShowWindow<Window>();
        }
    }
    static std::string Name(std::string_view event) { return std::string(event).append("ShowUI"); }
};
template <class Window>
inline constexpr WindowShow<Window> shows;

namespace UIWindowSystem {

void Close(UIWindow& self);
void Close(Widget& mainComponent);
// Plays "Close" of the node "Panel" first, if it can.
Host::Task<> AnimClose(Ref<UIWindow> self);
Host::Task<> AnimClose(Ref<Widget> mainComponent);

}  // namespace UIWindowSystem

}  // namespace Corvane
