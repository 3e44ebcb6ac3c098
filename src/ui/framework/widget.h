#pragma once

#include <array>
#include <concepts>
#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "framework/systems/types.h"
#include "host/base/task.h"
#include "host/ui/widgets.h"
#include "shell/node_extension.h"

// The pattern of every window, widget and overlay; README.md has an example.
namespace Corvane {

class Element;
enum class GameStatsType;
enum class OverlayCall;
struct World;

// A piece of the interface on a node of a template. It lists what code uses of the template as fields, one line each,
// and overrides those steps of its life in which it does something.
struct Widget : Entity {
    Host::Node uiTransform;  // its root

    virtual void RegisterUIEvent() {}  // once, when it is made: says what its buttons do
    // Every time it is shown, with what it is about, if anything. `ShowWindowAsync` takes its place where that waits.
    virtual void ShowWindow(const Ref<Entity>& /*shown*/) { Refresh(); }
    virtual Host::Task<> ShowWindowAsync(Ref<Entity> shown);
    virtual void Refresh() {}              // shows the model as it is now
    virtual void HideWindow() {}           // of a window, after it went out of sight
    virtual void BeforeUnload() {}         // it ends: the widgets in it are gone already, its nodes are not
    virtual void Update() {}               // every frame, also while it is hidden
    virtual void Hear(OverlayCall call);   // what the world's views tell an overlay; refreshes at a `Refresh`
    virtual void Activate(bool isActive);  // what SetActive(widget, isActive) does to it

private:
    friend class Element;
    Element* lastElement_ = nullptr;
};

// A widget about something of the model, on which it refreshes when it is shown. It keeps what it has when it is shown
// with something else. The header of T must be known. `Base` may be a widget of the kit.
template <class T, std::derived_from<Widget> Base = Widget>
struct WidgetOf : Base {
    using Thing = T;
    Link<T> data;

    void ShowWindow(const Ref<Entity>& shown) override {
        Ref<T> thing = shown.As<T>();
        if (!thing) return;
        data = thing;
        this->Refresh();
    }
};

// Something below a widget's root: a path of names, found at any depth at its first use.
class Element {
public:
    Element(Widget* owner, const char* path) : owner_(*owner), path_(path), before_(owner->lastElement_) {
        owner->lastElement_ = this;
    }
    Element(const Element&) = delete;
    Element& operator=(const Element&) = delete;

    Host::Node GetNode() const { return Find(); }  // none if the template has none

    // What the template lacks of all that the widget and the widgets in it list. For tests.
    static std::vector<std::string> MissingIn(const Widget& widget);

    // Brings to life what has no use in the code that would do it: the guests, in the order of the list.
    static void WakeGuests(const Widget& widget);

protected:
    virtual ~Element() = default;
    Host::Node Find() const;
    Host::Node Need() const;  // throws NoneUsed with the names of widget and path
    Widget& Owner() const { return owner_; }
    virtual void AddMissing(std::vector<std::string>& missing) const = 0;
    virtual void WakeGuest() const {}
    void AddMissingInside(std::vector<std::string>& missing, const Ref<Widget>& sample, Host::Node node) const;
    std::string Describe() const;

private:
    Widget& owner_;
    const char* path_;
    const Element* before_;
};

// A component of the template. It reads as none while the node lacks it, and using none throws.
template <class T>
class PartElement : public Element {
public:
    using Element::Element;

    Host::Part<T> Part() const {
        if (!part_) {
            Host::Node node = Find();
            part_ = node ? node.Get<T>() : Host::Part<T>();
        }
        return part_;
    }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!Part()) throw Host::NoneUsed("the template lacks " + Describe());
        return *part_;
    }
    explicit operator bool() const { return static_cast<bool>(Part()); }
    operator T&() const { return **this; }
    template <class Base>
    requires std::derived_from<T, Base>
    operator Host::Part<Base>() const { return Part(); }

private:
    void AddMissing(std::vector<std::string>& missing) const override {
        if (!Part()) missing.push_back(Describe());
    }
    mutable Host::Part<T> part_;
};

using ButtonElement = PartElement<Host::Button>;
using ImageElement = PartElement<Host::Image>;
using LabelElement = PartElement<Host::Label>;
using GroupElement = PartElement<Host::RectTransform>;
using ScrollElement = PartElement<Host::ScrollView>;
using ToggleElement = PartElement<Host::Toggle>;

template <std::derived_from<Widget> T>
void UpdateWidget(T& widget) {
    widget.Update();
}
template <std::derived_from<Widget> T>
void UnloadWidget(T& widget) {
    widget.BeforeUnload();
}
template <std::derived_from<Widget> T>
void AddWidgetType(Types& types) {
    auto row = types.Add<T>();
    constexpr bool updates = !std::same_as<decltype(&T::Update), void (Widget::*)()>;
    constexpr bool unloads = !std::same_as<decltype(&T::BeforeUnload), void (Widget::*)()>;
    if constexpr (updates) row.template Update<UpdateWidget<T>>();
    if constexpr (unloads) row.template Destroy<UnloadWidget<T>>();
}

// The entity types of widgets: AddWidgets<ESQuestBar, ESRushItem>(types). Windows and overlays come with their tables.
template <std::derived_from<Widget>... Widgets>
void AddWidgets(Types& types) {
    (AddWidgetType<Widgets>(types), ...);
}

// Gives a new widget its node and says what its buttons do. One that fails in this is gone again.
void Bind(Widget& widget, Host::Node node);

// A widget on a node that is there already.
template <std::derived_from<Widget> T>
Ref<T> AddWidget(Entity& owner, Host::Node node) {
    Ref<T> widget = owner.AddChild<T>();
    Bind(*widget, node);
    return widget;
}

// A widget inside the widget. It comes to life at its first use and ends with its owner.
template <class T>
class WidgetElement : public Element {
public:
    using Element::Element;

    // Where the template lacks its node it has none either: using its elements fails, hiding it does nothing.
    T& operator*() const {
        if (!widget_ || widget_->IsDisposed()) {
            Host::Node node = Find();
            widget_ = node ? AddWidget<T>(Owner(), node) : Owner().template AddChild<T>();
        }
        return *widget_;
    }
    T* operator->() const { return &**this; }
    operator T&() const { return **this; }

private:
    void AddMissing(std::vector<std::string>& missing) const override {
        AddMissingInside(missing, Owner().template AddChild<T>(), Find());
    }
    mutable Link<T> widget_;
};

inline void SetActive(Widget& widget, bool active) {
    widget.Activate(active);
}
inline void SetActive(const Element& element, bool active) {
    SetActive(element.GetNode(), active);
}
template <class T>
void SetActive(const WidgetElement<T>& element, bool active) {
    SetActive(*element, active);  // which may be more than its node
}

// Where the tutorial's hand may point: `guide.ShowFinger(!HasDone(flag))`. `isIgnoreParent`: see AddGuideFinger.
class GuideElement : public GroupElement {
public:
    using GroupElement::GroupElement;
    void ShowFinger(bool isShown, bool isIgnoreParent = false);

private:
    Link<Entity> finger_;
};

// Runs `handler(self)` at every tap, in place of whatever the button did. The handler may be a task, and it may end the
// widget and the button.
template <std::derived_from<Entity> T, class Handler>
void OnClick(Host::Button& button, T& self, Handler handler) {
    button.RemoveAllListeners();
    button.AddListener([link = Link<T>(Ref<T>(self)), handler] {
        Ref<T> alive = link;
        if (alive && !alive->IsDisposed()) static_cast<void>(handler(*alive));
    });
}
// These choose among functions of one name.
template <std::derived_from<Entity> T>
void OnClick(Host::Button& button, T& self, void (*handler)(T&)) {
    OnClick<T, void (*)(T&)>(button, self, handler);
}
template <std::derived_from<Entity> T>
void OnClick(Host::Button& button, T& self, Host::Task<> (*handler)(T&)) {
    OnClick<T, Host::Task<> (*)(T&)>(button, self, handler);
}

// The sound and the pulse of a tap that did something.
void PlayUpgradeSound();
void PlayMoneySound();  // of one that brought money

// What the player has done at least once. Fingers point at it until then.
bool HasDone(GameStatsType flag);
void SetDone(GameStatsType flag);
GameStatsType FlagOfWorld(const World& world, const std::array<GameStatsType, 3>& flags);  // they point in each anew

}  // namespace Corvane
