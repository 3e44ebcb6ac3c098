#pragma once

#include <array>
#include <concepts>
#include <string>
#include <type_traits>
#include <vector>

#include "app/shell/game_stats.h"
#include "app/shell/node_extension.h"
#include "app/shell/scene_node.h"
#include "framework/entity/entity.h"
#include "framework/systems/types.h"
#include "host/ui/widgets.h"

// The pattern of every window, widget and overlay; README.md has an example.
namespace Corvane {

class Element;
struct World;

// A piece of the interface on a node of a template. It lists what code uses of the template as fields, one line each.
struct Widget : Entity {
    Host::Node uiTransform;  // its root; cells of a recycling list move to others

private:
    friend class Element;
    Element* lastElement_ = nullptr;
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

protected:
    virtual ~Element() = default;
    Host::Node Find() const;
    bool IsFoundHere() const { return foundBelow_ == owner_.uiTransform; }  // not below an earlier root
    Widget& Owner() const { return owner_; }
    virtual void AddMissing(std::vector<std::string>& missing) const = 0;
    std::string Describe() const;

private:
    Widget& owner_;
    const char* path_;
    const Element* before_;
    mutable Host::Node foundBelow_;
};

// A component of the template. It reads as none while the node lacks it, and using none throws.
template <class T>
class PartElement : public Element {
public:
    using Element::Element;

    Host::Part<T> Part() const {
        if (!part_ || !IsFoundHere()) {
            Host::Node node = Find();
            part_ = node ? node.Get<T>() : Host::Part<T>();
        }
        return part_;
    }
    T* operator->() const { return Part().operator->(); }
    T& operator*() const { return *Part(); }
    explicit operator bool() const { return static_cast<bool>(Part()); }
    operator T&() const { return *Part(); }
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

// A widget inside the widget. It comes to life at its first use and ends with its owner.
template <class T>
class WidgetElement : public Element {
public:
    using Element::Element;

    T& operator*() const {
        bool isMade = widget_ && !widget_->IsDisposed();
        if (isMade && IsFoundHere()) return *widget_;
        Host::Node node = Find();
        if (!node) throw Host::NoneUsed("the template lacks " + Describe());
        if (!isMade) widget_ = Owner().template AddChild<T>();
        widget_->uiTransform = node;
        return *widget_;
    }
    T* operator->() const { return &**this; }
    operator T&() const { return **this; }

private:
    void AddMissing(std::vector<std::string>& missing) const override {
        if (!Find()) return missing.push_back(Describe());
        for (const std::string& inside : MissingIn(**this)) missing.push_back(Describe() + " > " + inside);
    }
    mutable Link<T> widget_;
};

// The entity types of widgets: AddWidgets<ESQuestBar, ESRushItem>(types). Those with hooks get a row of their own.
template <std::derived_from<Widget>... Widgets>
void AddWidgets(Types& types) {
    (types.Add<Widgets>(), ...);
}

// A widget on a node that is there already.
template <std::derived_from<Widget> T>
Ref<T> AddWidget(Entity& owner, Host::Node node) {
    Ref<T> widget = owner.AddChild<T>();
    widget->uiTransform = node;
    return widget;
}

// A cell on a node out of the pool, which gets it back when the cell ends.
template <std::derived_from<Widget> T>
Ref<T> AddPooledWidget(Entity& owner, std::string_view key, Host::Node parent) {
    Ref<T> widget = owner.AddChild<T>();
    auto node = widget->template AddComponent<SceneNodeComponent>();
    SceneNodeComponentSystem::Load(*node, key, parent);
    widget->uiTransform = node->sceneNode;
    return widget;
}

inline void SetActive(Widget& widget, bool active) {
    SetActive(widget.uiTransform, active);
}
inline void SetActive(const Element& element, bool active) {
    SetActive(element.GetNode(), active);
}
template <class T>
void SetActive(const WidgetElement<T>& element, bool active) {
    SetActive(*element, active);  // which may be more than its node
}

// Where the tutorial's hand may point: `self.EG_Guide.ShowFinger(!hasClicked)`.
class GuideElement : public GroupElement {
public:
    using GroupElement::GroupElement;
    void ShowFinger(bool isShown);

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

// The sound and the pulse of a tap that did something.
void PlayUpgradeSound();
void PlayMoneySound();  // of one that brought money

// What the player has done at least once. Fingers point at it until then.
bool HasDone(GameStatsType flag);
void SetDone(GameStatsType flag);
GameStatsType FlagOfWorld(const World& world, const std::array<GameStatsType, 3>& flags);  // they point in each anew

}  // namespace Corvane
