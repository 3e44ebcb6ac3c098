/*
 * Makes, shows, hides and frees windows. UIComponent keeps the made ones in allWindows and those
 * whose show step has finished in visibleWindowsDic. ShowWindow instantiates a template at first
 * use, binds its main component through Load and hands over to RealShowWindow;
 * ShowWindowFromCatalog waits for the template first and then joins the same path. Hiding goes
 * through Leave and keeps the window, while CloseWindow also disposes of it, which releases its
 * node. Awake must come before showing or hiding, as both need UIComponent::Instance.
 */
#include "ui/framework/window.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "framework/core/log.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "host/clips/clip_player.h"
#include "host/ui/canvas.h"
#include "model/events/app_events.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "shell/resources_path_wrap.h"

namespace Corvane {

void WindowTable::Add(std::string_view name, Entry entry) {
    // "UIRush" loses its first two letters and becomes "UI_Rush". The map keeps a view of the
    // name, whose characters must outlive the table.
    entry.address = "UI_" + std::string(name.substr(2));
    bool isNew = entries_.emplace(name, std::move(entry)).second;
    if (!isNew) throw Host::KeyTaken("a window stands twice in the table: " + std::string(name));
}

void Awake(UIComponent& self, void (*listWindows)(WindowTable& windows)) {
    UIComponent::Instance = self;
    listWindows(self.windows);
}

namespace {

Host::Part<Host::Animator> PanelOf(const UIWindow& window) {
    Host::Node panel = window.UISceneNode.FindDeep("Panel");
    return panel ? panel.Get<Host::Animator>() : Host::Part<Host::Animator>();
}

// The panel and the shade below it come and go together.
void Play(const UIWindow& window, std::string_view look) {
    for (const char* name : {"Panel", "E_BlackBG"}) {
        Host::Node part = window.UISceneNode.FindDeep(name);
        if (!part) continue;
        if (auto animator = part.Get<Host::Animator>()) animator->Play(look);
    }
}

// Who taps one that closes means what lies behind it.
void SetTouchable(const UIWindow& window, bool isTouchable) {
    window.UISceneNode.GetOrAdd<Host::CanvasGroup>()->blocksTouches = isTouchable;
}

void ReleaseNode(UIWindow& window) {
    AssetManagementHelper::ReleaseInstance(window.UISceneNode);
    window.UISceneNode.Destroy();
}

Host::Node RootOf(UIWindowType layer) {
    const Global& global = *Global::Instance;
    switch (layer) {
        case UIWindowType::Under:
            return global.uiUnderRoot;
        case UIWindowType::Normal:
            return global.uiNormalRoot;
        case UIWindowType::Fixed:
            return global.uiFixedRoot;
        case UIWindowType::PopUp:
            return global.uiPopupRoot;
        case UIWindowType::Other:
            return global.uiOtherRoot;
    }
    throw Host::ArgumentOutOfRange("windowType");
}

// The first component that is a Widget counts. While a window loads it has none yet, so this
// throws.
Ref<Widget> MainComponent(const UIWindow& window) {
    for (const Ref<Entity>& component : window.Components()) {
        if (auto widget = component.As<Widget>()) return widget;
    }
    throw Host::NoneUsed(std::string(window.WindowId) + " is not loaded");
}

void Leave(UIWindow& window) {
    // The token leaves the field before it is cancelled, so an AnimClose that wakes from its wait
    // finds its own copy cancelled and does not close the window again.
    std::exchange(window.closing, {}).Cancel();
    SetActive(window.UISceneNode, false);
    // A broken one must not stay for good.
    LogPrinter::Guarded(window.WindowId, [&] { MainComponent(window)->HideWindow(); });
    UIComponent::Instance->visibleWindowsDic.erase(window.WindowId);
}

// Entered as loading before it has a node, so that a second call for the name finds it and makes
// no other. WindowId and the map key are views: pass the table's own key, not a caller's string.
Ref<UIWindow> AddWindow(std::string_view name, UIWindowType layer) {
    Ref<UIWindow> window = UIComponent::Instance->AddChild<UIWindow>();
    window->WindowId = name;
    window->WindowType = layer;
    window->IsLoading = true;
    UIComponent::Instance->allWindows[name] = window;
    return window;
}

void Load(UIWindow& window, const WindowTable::Entry& entry, Host::Node node) {
    window.UISceneNode = node;
    Bind(*entry.make(window), window.UISceneNode);
    // Comes last: if making or binding throws, the window still counts as loading and the callers
    // close it.
    window.IsLoading = false;
}

Host::Task<> RealShowWindow(Ref<UIWindow> window, Ref<Entity> context) {
    constexpr int last = std::numeric_limits<int>::max();
    window->UISceneNode.SetSiblingIndex(last);  // in front of windows that were made after it
    SetActive(window->UISceneNode, true);
    // AnimClose may have switched touches off the last time.
    SetTouchable(*window, true);
    Play(*window, "Open");
    Ref<Widget> main = MainComponent(*window);  // held while it waits
    try {
        co_await main->ShowWindowAsync(context);
    } catch (...) {  // half a window must not stand before the game
        SetActive(window->UISceneNode, false);
        Publish(*UIComponent::Instance, HideWindowEvent{window->WindowId, window});
        throw;
    }
    // It may have been closed during the wait. A first showing counts as visible only from here
    // on.
    if (!window->IsDisposed()) UIComponent::Instance->visibleWindowsDic[window->WindowId] = window;
}

}  // namespace

void RegisterWindowTypes(Types& types, void (*listWindows)(WindowTable& windows)) {
    types.Add<UIComponent>();
    types.Add<UIWindow>().Destroy<ReleaseNode>();
    WindowTable windows;
    listWindows(windows);
    for (const auto& [_, entry] : windows.All()) entry.addType(types);
}

namespace UIComponentSystem {

Ref<UIWindow> GetWindow(std::string_view window) {
    auto found = UIComponent::Instance->allWindows.find(window);
    return found == UIComponent::Instance->allWindows.end() ? nullptr : Ref<UIWindow>(found->second);
}

bool IsWindowInVisible(std::string_view window) {
    return UIComponent::Instance->visibleWindowsDic.contains(window);
}

bool HasWindowInVisible() {
    return !UIComponent::Instance->visibleWindowsDic.empty();
}

bool IsCovered(const UIWindow& window) {
    // Pairs compare by layer first, then by place among siblings: PopUp at 0 is (3, 0) and lies
    // over Normal at 5, which is (1, 5). The window itself gives an equal pair, so it does not
    // cover itself.
    auto place = [](const UIWindow& each) { return std::pair(each.WindowType, each.UISceneNode.SiblingIndex()); };
    return std::ranges::any_of(UIComponent::Instance->visibleWindowsDic,
                               [&](const auto& other) { return place(*other.second) > place(window); });
}

Ref<UIWindow> ShowWindow(std::string_view name, Ref<Entity> context) {
    UIComponent& self = *UIComponent::Instance;
    Ref<UIWindow> window = GetWindow(name);
    // Leave takes it out of visibleWindowsDic; otherwise the next check would return it while it
    // is still closing.
    if (window && window->closing.Exists()) Leave(*window);  // for others it has never been gone
    if (IsWindowInVisible(name)) return window;

    if (!window) {
        auto entry = self.windows.All().find(name);
        if (entry == self.windows.All().end()) return nullptr;
        const WindowTable::Entry& row = entry->second;
        window = AddWindow(entry->first, row.layer);
        try {
            Load(*window, row, AssetManagementHelper::Instantiate(row.address, RootOf(row.layer)));
        } catch (...) {  // the next tap may try again
            CloseWindow(name);
            throw;
        }
    }
    // ShowWindowFromCatalog is still waiting for the template and will show the window itself,
    // with the context it was given.
    if (window->IsLoading) return window;

    Publish(self, ShowWindowEvent{window->WindowId, window});
    RealShowWindow(window, context).Forget();
    return window;
}

Host::Task<Ref<UIWindow>> ShowWindowFromCatalog(std::string name, Ref<Entity> context) {
    auto entry = UIComponent::Instance->windows.All().find(name);
    bool isNew = !GetWindow(name) && entry != UIComponent::Instance->windows.All().end();
    if (!isNew) co_return ShowWindow(name, context);
    const WindowTable::Entry& row = entry->second;
    Ref<UIWindow> window = AddWindow(entry->first, row.layer);
    Host::Task<Host::Node> loading = AssetManagementHelper::InstantiateAsync(row.address, RootOf(row.layer), true);
    Host::Node node;
    try {
        node = co_await loading;
        // If it was closed meanwhile, the node has no window to belong to and is released below.
        if (!window->IsDisposed()) Load(*window, row, node);
    } catch (...) {
        // Closing goes by name, which may belong to a newer window by now, so a disposed one is
        // left alone.
        if (!window->IsDisposed()) CloseWindow(name);
        throw;
    }
    if (window->IsDisposed()) {
        AssetManagementHelper::ReleaseInstance(node);
        co_return nullptr;
    }
    co_return ShowWindow(name, context);
}

void HideWindow(std::string_view name) {
    if (!IsWindowInVisible(name)) return;
    // Held here, since Leave erases the map entry and the event still needs the window.
    Ref<UIWindow> window = UIComponent::Instance->visibleWindowsDic[name];
    if (!window || window->IsDisposed()) return;
    Leave(*window);
    Publish(*window, HideWindowEvent{window->WindowId, window});
}

// Hides first, so that the main component's HideWindow runs while it and its node still exist. A
// window that isn't visible skips that step and is just disposed of.
void CloseWindow(std::string_view name) {
    HideWindow(name);
    Ref<UIWindow> window = GetWindow(name);
    if (!window) return;
    UIComponent::Instance->allWindows.erase(name);
    window->Dispose();
}

}  // namespace UIComponentSystem

namespace UIWindowSystem {

// Just hides: the window stays in allWindows and can be shown again without loading.
void Close(UIWindow& self) {
    UIComponentSystem::HideWindow(self.WindowId);
}

void Close(Widget& mainComponent) {
    Close(*mainComponent.GetParent<UIWindow>());
}

Host::Task<> AnimClose(Ref<UIWindow> self) {
    if (self->closing.Exists() || !UIComponentSystem::IsWindowInVisible(self->WindowId)) co_return;
    if (PanelOf(*self)) {
        Host::CancelToken closing = self->closing = Host::CancelToken::Make();
        SetTouchable(*self, false);
        Play(*self, ResourcesPathWrap::UICloseAnim);
        co_await WaitRealTime(0.5f, closing);
        // If it was shown again 0.2 seconds into the wait, it has already been through Leave, and
        // going on would close the new showing.
        if (closing.IsCancelled()) co_return;
        self->closing = {};
    }
    if (!self->IsDisposed()) Close(*self);
}

Host::Task<> AnimClose(Ref<Widget> mainComponent) {
    return AnimClose(mainComponent->GetParent<UIWindow>());
}

}  // namespace UIWindowSystem

}  // namespace Corvane
