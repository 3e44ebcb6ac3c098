/*
 * Gives the nodes of a scene their names, tree, transforms and components. A Node is only an index
 * with a generation; what it stands for is a record in the scene's store, and the handle is alive
 * while both generations match. Changes to the local transform mark the record as moved, and
 * ToWorld brings the layout up to date before it hands out the world transform. Changes that can
 * affect a rectangle's layout mark the rectangle too, so a new setter has to do the same.
 */
#include "host/scene/node.h"

#include <algorithm>
#include <optional>

#include "host/scene/scene_store.h"
#include "host/ui/rect_transform.h"

namespace Host {

namespace {

// Half a turn about the upright axis swaps the sense of the turn before it.
struct Turn {
    float angle = 0;
    bool isFlipped = false;
    // The angles add up, but a flipped inner turn reverses the outer one: 30 around a flipped 10
    // gives -30 + 10 = -20. Two flips cancel out.
    Turn Then(Turn inner) const {
        return {(inner.isFlipped ? -angle : angle) + inner.angle, isFlipped != inner.isFlipped};
    }
};

Turn WorldTurn(Node node) {
    Turn turn;
    // Goes upwards, so each parent is put around what has been gathered so far. An empty node
    // gives no turn, which serves for the parent of a root.
    for (; node; node = node.Parent()) turn = Turn{node.LocalAngle(), node.IsFlipped()}.Then(turn);
    return turn;
}

// Multiplies each axis by itself. The effect scale isn't in it, so SetWorldPose doesn't make the
// shrinking of a pressed button permanent.
Vec2 WorldScale(Node node) {
    Vec2 scale{1, 1};
    for (; node; node = node.Parent()) scale = scale * node.LocalScale();
    return scale;
}

struct Pose {
    Vec3 position;
    Turn turn;
    Vec2 scale;
};

Pose WorldPose(Node node) {
    return {node.WorldPosition(), WorldTurn(node), WorldScale(node)};
}

void SetWorldPose(Node node, const Pose& pose) {
    Vec2 around = WorldScale(node.Parent());
    // Comes before the angle, because SetWorldAngle reads the flip to choose the sign of the
    // parent's angle.
    node.SetFlipped(pose.turn.isFlipped != WorldTurn(node.Parent()).isFlipped);
    node.SetWorldAngle(pose.turn.angle);
    // A world scale of 3 under a parent of 2 becomes 1.5. Under a parent squeezed to 0 there is
    // nothing to divide by, and the world scale is taken as it is.
    node.SetLocalScale({around.x != 0 ? pose.scale.x / around.x : pose.scale.x,
                        around.y != 0 ? pose.scale.y / around.y : pose.scale.y});
    node.SetWorldPosition(pose.position);
}

std::vector<std::string>& LayerNames() {
    // A layer's number is its place here, so names may only be added at the end.
    static std::vector<std::string> names{"Default", "UI", "Trigger2D"};
    return names;
}

}  // namespace

int LayerNumber(std::string_view name) {
    auto& names = LayerNames();
    auto found = std::find(names.begin(), names.end(), name);
    // An unknown name is added and gets the next number, 3 for the first one.
    if (found == names.end()) found = names.emplace(found, name);
    return static_cast<int>(found - names.begin());
}

Node Node::Make(std::string name) {
    return Make(std::move(name), {});
}

Node Node::Make(std::string name, Node parent) {
    Scene::CheckNewParent({}, parent);
    auto& store = Scene::All();
    // Copied once; a later SetLayer on the parent doesn't reach its children.
    int layer = parent == Node() ? 0 : parent.Layer();
    std::uint32_t index = store.TakeFree();
    auto& record = store[index];
    Node node(index, record.generation);
    record.name = std::move(name);
    record.layer = layer;
    record.parent = parent;
    // A new node is switched on itself, but is active only if its parent is.
    record.isActive = parent == Node() || parent.IsActive();
    Scene::Siblings(record).push_back(node);
    return node;
}

Node Node::FindRoot(std::string_view path) {
    if (path.starts_with('/')) path.remove_prefix(1);
    std::size_t slash = path.find('/');
    for (Node root : Scene::Roots()) {
        if (root.Name() != path.substr(0, slash)) continue;
        if (slash == path.npos) return root;
        // Several roots may share a name, so the search goes on if the rest of the path isn't
        // under this one.
        if (Node found = root.Find(path.substr(slash + 1))) return found;
    }
    return {};
}

bool Node::IsAlive() const {
    // Generation 0 belongs to the empty handle. Any other has to match the record, which tells an
    // old handle from a newer node at the same index.
    return generation_ != 0 && Scene::All()[index_].generation == generation_;
}

std::uint64_t Node::InstanceId() const {
    // The generation fills the upper 32 bits: generation 2 and index 5 give 2 * 4294967296 + 5 =
    // 8589934597.
    return std::uint64_t{generation_} << 32 | index_;
}

Node Node::OfInstance(std::uint64_t id) {
    Node node(static_cast<std::uint32_t>(id), static_cast<std::uint32_t>(id >> 32));
    return node.IsAlive() ? node : Node();
}

const std::string& Node::Name() const {
    return Scene::At(*this).name;
}

void Node::SetName(std::string name) const {
    Scene::At(*this).name = std::move(name);
}

std::string Node::Path() const {
    // Begins with a slash, as in "/A/B", which FindRoot accepts.
    return (Parent() ? Parent().Path() : std::string()) + "/" + Name();
}

int Node::Layer() const {
    return Scene::At(*this).layer;
}

void Node::SetLayer(int layer) const {
    Scene::At(*this).layer = layer;
}

bool Node::IsActiveSelf() const {
    return Scene::At(*this).isActiveSelf;
}

bool Node::IsActive() const {
    return Scene::At(*this).isActive;
}

void Node::SetActive(bool active) const {
    auto& record = Scene::At(*this);
    if (record.isActiveSelf == active) return;
    record.isActiveSelf = active;
    if (record.rect) record.rect->MarkChanged();
    Scene::RefreshActivity(*this);
}

Node Node::Parent() const {
    return Scene::At(*this).parent;
}

void Node::SetParent(Node parent, bool keepWorldPosition) const {
    auto& record = Scene::At(*this);
    if (record.parent == parent) return;
    Scene::CheckNewParent(*this, parent);
    std::optional<Pose> pose;
    // Read while the old parents still count and set again under the new ones. Without it the
    // local values stay and the node moves to wherever they lead there.
    if (keepWorldPosition) pose = WorldPose(*this);

    Scene::Unlink(*this);
    record.parent = parent;
    // The node becomes the last of its new siblings.
    Scene::Siblings(record).push_back(*this);
    Scene::MarkMoved(record);
    if (record.rect) record.rect->MarkChanged();
    if (pose) SetWorldPose(*this, *pose);
    Scene::RefreshActivity(*this);
}

// A node counts as under itself.
bool Node::IsUnder(Node ancestor) const {
    for (Node node = *this; node; node = node.Parent()) {
        if (node == ancestor) return true;
    }
    return false;
}

int Node::ChildCount() const {
    return static_cast<int>(Scene::At(*this).children.size());
}

Node Node::Child(int index) const {
    const auto& children = Scene::At(*this).children;
    if (index < 0 || index >= static_cast<int>(children.size())) {
        throw IndexOutOfRange(Path() + " has no child " + std::to_string(index));
    }
    return children[index];
}

int Node::SiblingIndex() const {
    const auto& siblings = Scene::Siblings(Scene::At(*this));
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), *this) - siblings.begin());
}

void Node::SetSiblingIndex(int index) const {
    auto& record = Scene::At(*this);
    auto& siblings = Scene::Siblings(record);
    int last = static_cast<int>(siblings.size()) - 1;
    // An index out of range means the nearest end: -1 is the first place.
    int from = SiblingIndex(), to = std::clamp(index, 0, last);
    if (from == to) return;
    siblings.erase(siblings.begin() + from);
    // The place counts in the list without the node: in A B C D, moving A to 2 gives B C A D.
    siblings.insert(siblings.begin() + to, *this);
    if (record.rect) record.rect->MarkChanged();
}

// Goes down one level for each name and follows only the first child that bears it, without trying
// others of the same name. An empty path gives the node itself.
Node Node::Find(std::string_view path) const {
    Node node = *this;
    while (!path.empty()) {
        std::size_t slash = path.find('/');
        std::string_view name = path.substr(0, slash);
        const auto& children = Scene::At(node).children;
        auto child = std::find_if(children.begin(), children.end(), [&](Node each) { return each.Name() == name; });
        if (child == children.end()) return {};
        node = *child;
        path = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    }
    return node;
}

// The path may begin at any depth: from the root of A/B/C, "C" is found too. A match straight from
// this node comes first, then each child's whole branch in order.
Node Node::FindDeep(std::string_view path) const {
    if (Node found = Find(path)) return found;
    for (Node child : Scene::At(*this).children) {
        if (Node found = child.FindDeep(path)) return found;
    }
    return {};
}

Vec3 Node::LocalPosition() const {
    // The layout may still have to place a rectangle, so it runs before the position is read.
    RectTransform::UpdateLayout();
    return Scene::At(*this).position;
}

void Node::SetLocalPosition(Vec3 position) const {
    auto& record = Scene::At(*this);
    if (record.rect) {
        RectTransform::UpdateLayout();
        // Shifts the anchored position by the same way, so the next layout keeps the node there:
        // from x 10 to 15 it grows by 5. The layout has to be up to date, or the difference would
        // start from an old position.
        record.rect->anchoredPosition_ = record.rect->anchoredPosition_ + (position - record.position).Flat();
    }
    if (record.position == position) return;
    record.position = position;
    Scene::MarkMoved(record);
}

Vec3 Node::WorldPosition() const {
    const Affine& world = ToWorld();
    // The flat transform knows no depth, so z comes from the record.
    return {world.x0, world.y0, Scene::At(*this).worldZ};
}

void Node::SetWorldPosition(Vec3 position) const {
    if (Node parent = Parent()) {
        Vec2 local = parent.ToWorld().Inverse().Apply(position.Flat());
        // Depth only adds up, without scale: a world z of 7 under a parent at 5 is 2.
        position = Vec3(local, position.z - parent.WorldPosition().z);
    }
    SetLocalPosition(position);
}

float Node::LocalAngle() const {
    return Scene::At(*this).angle;
}

void Node::SetLocalAngle(float degrees) const {
    auto& record = Scene::At(*this);
    if (record.angle == degrees) return;
    record.angle = degrees;
    Scene::MarkMoved(record);
}

float Node::WorldAngle() const {
    return WorldTurn(*this).angle;
}

void Node::SetWorldAngle(float degrees) const {
    float around = WorldTurn(Parent()).angle;
    // Undoes Turn::Then. Under a parent at 30, a world angle of 50 needs 20, or 80 if this node is
    // flipped, as -30 + 80 = 50.
    SetLocalAngle(degrees - (IsFlipped() ? -around : around));
}

Vec2 Node::LocalScale() const {
    return Scene::At(*this).scale;
}

void Node::SetLocalScale(Vec2 scale) const {
    auto& record = Scene::At(*this);
    if (record.scale == scale) return;
    record.scale = scale;
    Scene::MarkMoved(record);
}

bool Node::IsFlipped() const {
    return Scene::At(*this).isFlipped;
}

void Node::SetFlipped(bool flipped) const {
    auto& record = Scene::At(*this);
    if (record.isFlipped == flipped) return;
    record.isFlipped = flipped;
    Scene::MarkMoved(record);
}

void Node::SetEffectScale(float scale) const {
    auto& record = Scene::At(*this);
    if (record.effectScale == scale) return;
    // Kept apart from the scale, so an effect can come and go without losing the node's own size.
    record.effectScale = scale;
    Scene::MarkMoved(record);
}

const Affine& Node::ToWorld() const {
    RectTransform::UpdateLayout();
    return Scene::WorldOf(Scene::At(*this));
}

void Node::KeepAcrossScenes() const {
    Node root = *this;
    while (root.Parent()) root = root.Parent();
    // The mark goes on the root of the tree, not on this node.
    Scene::At(root).isKept = true;
}

void Node::Destroy() const {
    // A dead handle or a node already on its way out is left alone, so destroying twice does no
    // harm.
    if (!IsAlive() || Scene::At(*this).isDying) return;
    SetActive(false);
    // Tested again, since switching off may run code that destroys the node first.
    if (IsAlive()) Scene::DestroyTree(*this);
}

const std::vector<Node>& Node::Children() const {
    return Scene::At(*this).children;
}

// Takes the pointer kept in the record instead of searching the components.
template <>
Part<RectTransform> Node::Get<RectTransform>() const {
    return {*this, Scene::At(*this).rect};
}

const Components& Node::AllComponents() const {
    return Scene::At(*this).components;
}

const std::vector<Component*>& Node::Visuals() const {
    return Scene::At(*this).visuals;
}

void Node::Attach(std::unique_ptr<Component> component, unsigned steps) const {
    auto& record = Scene::At(*this);
    component->node_ = *this;
    component->steps_ = steps;
    Component& added = *component;
    record.components.push_back(std::move(component));
    // A plain pointer into components, which owns the object; the two lists have to change
    // together.
    if (added.Kind() != Visual::None) record.visuals.push_back(&added);
    if (auto* rect = dynamic_cast<RectTransform*>(&added)) {
        if (record.rect) throw KeyTaken(Path() + " has a rectangle already");
        record.rect = rect;
    }
    // Any component added to a node with a rectangle marks it, not just the rectangle itself.
    if (record.rect) record.rect->MarkChanged();
    // The flag alone vouches that this is a Script; the static_cast checks nothing, so steps must
    // fit the component's type.
    if (steps & Detail::IsScript) Scene::RefreshScript({*this, static_cast<Script*>(&added)});
}

}  // namespace Host
