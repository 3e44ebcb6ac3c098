/*
 * Holds the settings of a canvas element and answers questions about its size and place. Setters
 * store a value and mark the element only if it differs, so repeated calls cost no layout. The
 * getters for position, size and rectangles first let the pending layout run.
 */
#include "host/ui/rect_transform.h"

#include <algorithm>

namespace Host {

template <class Value>
static void Change(const RectTransform& rect, Value& field, const Value& value) {
    if (field == value) return;
    field = value;
    rect.MarkChanged();
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    Change(*this, anchorMin_, min);
    Change(*this, anchorMax_, max);
}

void RectTransform::SetPivot(Vec2 pivot) {
    Change(*this, pivot_, pivot);
}

Vec2 RectTransform::AnchoredPosition() const {
    UpdateLayout();
    return anchoredPosition_;
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    // With a layout due, storing is enough, since the layout sets the place.
    if (!GetNode() || isChanged_) {
        anchoredPosition_ = position;
        return;
    }
    // Nothing but the place differs, so no layout is needed.
    Vec3 local = GetNode().LocalPosition();
    GetNode().SetLocalPosition(local + Vec3(position - anchoredPosition_));
    anchoredPosition_ = position;
}

void RectTransform::SetSizeDelta(Vec2 size) {
    Change(*this, sizeDelta_, size);
}

Vec2 RectTransform::Size() const {
    UpdateLayout();
    return size_;
}

void RectTransform::SetSize(Vec2 size) {
    // Brings size_ in line with sizeDelta_ first: at -40 and a size of 960, asking for 500 gives
    // -40 + 500 - 960 = -500.
    UpdateLayout();
    SetSizeDelta(sizeDelta_ + size - size_);
}

Rect RectTransform::LocalRect() const {
    Vec2 size = Size();
    return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

Rect RectTransform::WorldRect() const {
    const Affine& world = GetNode().ToWorld();
    Rect local = LocalRect();
    Vec2 low = world.Apply({local.x, local.y}), high = low;
    // A turned element can have its extremes at any corner.
    for (Vec2 corner : {Vec2{1, 0}, Vec2{0, 1}, Vec2{1, 1}}) {
        Vec2 point = world.Apply(Vec2{local.x, local.y} + corner * local.Size());
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void RectTransform::SetGrow(float share) {
    Change(*this, grow_, share);
}

void RectTransform::SetIgnoresLayout(bool ignores) {
    Change(*this, ignoresLayout_, ignores);
}

}  // namespace Host
