/*
 * Animates, finds, orders, places and empties scene nodes, testing each handle before using it.
 */
#include "shell/node_extension.h"

#include <algorithm>

#include "host/scene/tween.h"

namespace Corvane {

void DoPunch(Host::Node node) {
    if (!node) return;
    // Running tweens end before the scale is reset; otherwise they could go on changing it, and a
    // repeated punch would start from a swollen size.
    Host::Tween::KillAll(node, true);
    node.SetLocalScale({1, 1});
    Host::PunchScale(node, 0.3f, 0.3f, 1, 1);
}

Host::Node FindWithName(const std::vector<Host::Node>& nodes, std::string_view name) {
    auto found = std::ranges::find_if(nodes, [&](Host::Node node) { return node && node.Name() == name; });
    return found == nodes.end() ? Host::Node() : *found;
}

void SortBySiblingIndex(std::vector<Host::Node>& nodes) {
    // A missing node gets -1, below any real index. Nodes with equal indices, such as children of
    // different parents, keep their order.
    std::ranges::stable_sort(nodes, {}, [](Host::Node node) { return node ? node.SiblingIndex() : -1; });
}

void Stretch(const Host::Part<Host::RectTransform>& rect) {
    if (!rect) return;
    rect->SetAnchors({0, 0}, {1, 1});
    rect->SetSizeDelta({});
    rect->SetAnchoredPosition({});
}

void ResetLocal(Host::Node node) {
    if (!node) return;
    node.SetLocalPosition({});
    node.SetFlipped(false);
    node.SetLocalAngle(0);
}

void Follow(Host::Node node, Host::Node target, float speed, float seconds) {
    constexpr float near = 1e-10f;
    if (!node || !target) return;
    Host::Vec3 from = node.WorldPosition(), to = target.WorldPosition();
    // The limit is for the squared distance, so the node rests once it is within 0.00001 of the
    // target.
    if ((to - from).SquaredLength() < near) return;
    // Speed 5 over 0.1 seconds covers half of the remaining way. Over 0.3 seconds it would be 1.5,
    // which the clamp cuts to 1 so that the node doesn't overshoot.
    node.SetWorldPosition(Host::Lerp(from, to, std::clamp(speed * seconds, 0.0f, 1.0f)));
}

void Clear(Host::Node node) {
    while (node && node.ChildCount() > 0) node.Child(0).Destroy();
}

}  // namespace Corvane
