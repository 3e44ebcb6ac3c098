#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "host/base/failure.h"
#include "host/scene/math.h"

namespace Host {

class Component;
class RectTransform;
class Scene;
template <class T>
class Part;
using Components = std::vector<std::unique_ptr<Component>>;

// A handle to one object of the scene. A destroyed node reads as none; using none throws NoneUsed.
// World space has x to the right and y up, in world units; z is kept but never drawn. Turning is about z, in degrees,
// counterclockwise. Transforms work on inactive nodes too.
class Node {
public:
    Node() {}

    // Active, the last child, on the layer of its parent.
    static Node Make(std::string name);
    static Node Make(std::string name, Node parent);
    // From a root of the scene: "/Global" or "/World/Line 1".
    static Node FindRoot(std::string_view path);

    bool IsAlive() const;
    explicit operator bool() const { return IsAlive(); }
    friend bool operator==(const Node&, const Node&) = default;

    std::uint64_t InstanceId() const;          // never used again for another node
    static Node OfInstance(std::uint64_t id);  // none once it is destroyed

    const std::string& Name() const;
    void SetName(std::string name) const;
    std::string Path() const;  // "/World/Line 1"
    int Layer() const;         // see LayerNumber
    void SetLayer(int layer) const;

    bool IsActiveSelf() const;
    bool IsActive() const;  // itself and every parent
    void SetActive(bool active) const;

    Node Parent() const;
    // As the last child; under its own parent it keeps its place. Keeps the local transform, or the world's.
    void SetParent(Node parent, bool keepWorldPosition = false) const;
    bool IsUnder(Node ancestor) const;  // or the same
    int ChildCount() const;
    Node Child(int index) const;  // throws IndexOutOfRange
    const std::vector<Node>& Children() const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index) const;       // past the end is the end
    Node Find(std::string_view path) const;      // children by name, "a/b/c"; none if absent
    Node FindDeep(std::string_view path) const;  // here, else in the first descendant that has it, depth first

    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position) const;
    Vec3 WorldPosition() const;
    void SetWorldPosition(Vec3 position) const;
    float LocalAngle() const;  // as it was set, also past a full turn
    void SetLocalAngle(float degrees) const;
    float WorldAngle() const;
    void SetWorldAngle(float degrees) const;
    Vec2 LocalScale() const;
    void SetLocalScale(Vec2 scale) const;
    // Seen from behind: half a turn about the upright axis, after the turn about z.
    bool IsFlipped() const;
    void SetFlipped(bool flipped) const;
    // For passing effects such as a pressed button, beside the scale that the game sets.
    void SetEffectScale(float scale) const;
    const Affine& ToWorld() const;  // from local space

    void KeepAcrossScenes() const;
    // At once, children first; a second call does nothing. The memory of its components lasts until the next frame,
    // so that a script may destroy its own node.
    void Destroy() const;

    template <class T, class... Args>
    Part<T> Add(Args&&... args) const;
    template <class T>
    Part<T> Get() const;  // none if absent
    template <class T>
    Part<T> GetOrAdd() const;
    template <class T>
    Part<T> GetInChildren() const;  // itself first, then depth first, inactive ones too
    template <class T>
    std::vector<Part<T>> AllInChildren() const;
    template <class T>
    Part<T> GetInParents() const;  // itself first
    const Components& AllComponents() const;
    const std::vector<Component*>& Visuals() const;  // the components that drawing does something with

private:
    friend class Scene;
    Node(std::uint32_t index, std::uint32_t generation) : index_(index), generation_(generation) {}
    void Attach(std::unique_ptr<Component> component, unsigned steps) const;

    std::uint32_t index_ = 0;
    std::uint32_t generation_ = 0;  // 0 is none
};

// "Default", "UI", "Trigger2D"...; a new name gets a new number.
int LayerNumber(std::string_view name);

// What the renderer does with a component.
enum class Visual { None, Sprite, Particles, Group, Canvas, Image, Label, CanvasGroup, Mask };

// Something a node carries: a picture, a label, a script. Lives as long as its node.
class Component {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    virtual ~Component() = default;

    virtual Visual Kind() const { return Visual::None; }

    Node GetNode() const { return node_; }
    bool IsActive() const { return node_.IsAlive() && node_.IsActive(); }

private:
    friend class Node;
    friend class Scene;
    Node node_;
    unsigned steps_ = 0;  // the life steps that the script has
};

// Behaviour of a node. The steps run only while the node is active; OnDestroyed runs once for every script that
// was created. A step that fails is logged and doesn't hold up the others.
class Script : public Component {
public:
    virtual void OnCreated() {}  // once, when first active; inside Instantiate for an active template
    virtual void OnActivated() {}
    virtual void OnDeactivated() {}
    virtual void OnStart() {}  // before the first frame step
    virtual void OnFrame() {}
    virtual void OnAfterFrame() {}
    virtual void OnDestroyed() {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnQuit() {}
    virtual void OnTriggerEnter(Node /*other*/) {}
    virtual void OnTriggerStay(Node /*other*/) {}
    virtual void OnTriggerExit(Node /*other*/) {}

private:
    friend class Scene;
    bool isCreated_ = false, isActivated_ = false, isStarted_ = false;
    unsigned listedSteps_ = 0;  // the frame lists that it stands in
};

// A checked reference to a component: none once its node is gone.
template <class T>
class Part {
public:
    Part() = default;
    Part(Node node, T* component) : node_(node), component_(component) {}
    explicit Part(T& component) : Part(component.GetNode(), &component) {}
    template <std::derived_from<T> Derived>
    Part(const Part<Derived>& other) : Part(other.GetNode(), other.Get()) {}

    T* Get() const { return component_ && node_.IsAlive() ? component_ : nullptr; }
    T* operator->() const { return Need(Get()); }
    T& operator*() const { return *Need(Get()); }
    explicit operator bool() const { return Get() != nullptr; }
    friend bool operator==(const Part&, const Part&) = default;
    Node GetNode() const { return node_; }

private:
    Node node_;
    T* component_ = nullptr;
};

}  // namespace Host

#include "host/scene/node_components.inl"
