/*
 * Finds the element that a touch at a screen point reaches and, the other way round, the point at
 * which a node can be touched. ElementAt goes through the canvases from the last to the first,
 * turns the point into world coordinates for each and lets TopmostIn search the tree. PointOf asks
 * ElementAt about the node's middle and throws a Failure if the touch would go elsewhere.
 */
#include "host/input/input.h"
#include "host/ui/canvas.h"
#include "host/ui/widgets.h"

namespace Host {

namespace {

bool Contains(Node element, Vec2 world) {
    auto rect = element.Get<RectTransform>();
    return rect && rect->LocalRect().Contains(element.ToWorld().Inverse().Apply(world));
}

bool LetsThrough(const Component& component, Vec2 world) {
    auto* filter = dynamic_cast<const UnmaskFilter*>(&component);
    return filter && filter->target && filter->target.GetNode().IsActive() &&
           Contains(filter->target.GetNode(), world);
}

// The last element drawn is the first to catch a touch.
Node TopmostIn(Node node, Vec2 world) {
    if (!node.IsActiveSelf()) return {};
    bool catches = false, isCut = false;
    for (const auto& component : node.AllComponents()) {
        // Leaving here shuts out the children too, as does a mask that the point misses.
        if (auto* group = dynamic_cast<CanvasGroup*>(component.get()); group && !group->blocksTouches) return {};
        bool scrolls = dynamic_cast<ScrollView*>(component.get());
        bool isMask = scrolls || dynamic_cast<RectMask*>(component.get());
        if (isMask && !Contains(node, world)) return {};
        auto* image = dynamic_cast<Image*>(component.get());
        catches |= scrolls || (image && image->touchable);  // a list can be dragged between its rows too
        isCut |= LetsThrough(*component, world);
    }
    // Children are asked before their parent, the last child first. A hole made by an UnmaskFilter
    // only affects the node itself, so its children can still catch the touch.
    for (int i = node.ChildCount() - 1; i >= 0; --i) {
        if (Node found = TopmostIn(node.Child(i), world)) return found;
    }
    return catches && !isCut && Contains(node, world) ? node : Node();
}

// Buttons feel the touches of all that lies on them.
Node TakerOf(Node element) {
    auto taker = element.GetInParents<Selectable>();
    return taker ? taker.GetNode() : element;
}

Vec2 MiddleOnScreen(Node node) {
    auto canvas = node.GetInParents<Canvas>();
    if (canvas) return canvas->WorldToScreen().Apply(Need(node.Get<RectTransform>())->WorldRect().Center());
    return Need(Camera::Main())->WorldToScreen(node.WorldPosition());
}

}  // namespace

Node Input::ElementAt(Vec2 screen) {
    const auto& canvases = Canvas::Active();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        Vec2 world = (*canvas)->WorldToScreen().Inverse().Apply(screen);
        if (Node found = TopmostIn(canvas->GetNode(), world)) return found;
    }
    return {};
}

Vec2 Input::PointOf(Node node) {
    if (!node.IsActive()) throw Failure(node.Path() + " is hidden");
    Vec2 point = MiddleOnScreen(node), screen = Screen::Size();
    if (!Rect{0, 0, screen.x, screen.y}.Contains(point)) throw Failure(node.Path() + " is off the screen");
    Node top = ElementAt(point);
    bool isOnCanvas = static_cast<bool>(node.GetInParents<Canvas>());
    if (isOnCanvas && !top) throw Failure(node.Path() + " feels no touches");
    // A label on a button may lie on top, as may a neighbour under the same Selectable. For a node
    // outside the canvases an empty `top` is fine: no element covers it.
    if (top && !top.IsUnder(node) && TakerOf(top) != TakerOf(node)) {
        throw Failure(node.Path() + " is covered by " + top.Path());
    }
    return point;
}

}  // namespace Host
