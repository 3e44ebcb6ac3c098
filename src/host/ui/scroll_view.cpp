/*
 * Scrolls content by dragging, inertia and a spring at the edges. OnCreated hangs the content from
 * the view's upper left corner, so that its anchored position is the whole scroll state, from
 * which Hidden and Overshoot tell how far it can go and how far it is beyond an edge. Drag moves
 * it at once and adds up the way, which OnAfterFrame turns into a speed; after EndDrag the content
 * runs on with that speed.
 */
#include <algorithm>
#include <cmath>

#include "host/base/clock.h"
#include "host/ui/widgets.h"

namespace Host {

namespace {

constexpr float kSlowest = 5;        // canvas units per second
constexpr float kElasticity = 0.4f;  // how far the content follows a finger beyond its edge

}  // namespace

void ScrollView::OnCreated() {
    auto rect = content ? content.Get<RectTransform>() : Part<RectTransform>();
    if (!rect) return;
    // Read before the anchors change, since the same size is to be kept in the direction of
    // scrolling.
    Vec2 size = rect->Size();
    if (vertical && !horizontal) {
        rect->SetAnchors({0, 1}, {1, 1});
        rect->SetSizeDelta({0, size.y});
    } else if (horizontal && !vertical) {
        rect->SetAnchors({0, 0}, {0, 1});
        rect->SetSizeDelta({size.x, 0});
    } else {
        rect->SetAnchors({0, 1}, {0, 1});
    }
    rect->SetPivot({0, 1});
    rect->SetAnchoredPosition({});
}

// The content's upper left corner lies `shift` from the view's; 0 shows the start, x down to -hidden.x and y up to
// hidden.y show the end.
Vec2 ScrollView::Hidden() const {
    Vec2 hidden = content.Get<RectTransform>()->Size() - GetNode().Get<RectTransform>()->Size();
    return {horizontal ? std::max(hidden.x, 0.0f) : 0, vertical ? std::max(hidden.y, 0.0f) : 0};
}

Vec2 ScrollView::Overshoot() const {
    Vec2 hidden = Hidden(), shift = content.Get<RectTransform>()->AnchoredPosition();
    return {shift.x - std::clamp(shift.x, -hidden.x, 0.0f), shift.y - std::clamp(shift.y, 0.0f, hidden.y)};
}

Vec2 ScrollView::NormalizedPosition() const {
    Vec2 hidden = Hidden(), shift = content.Get<RectTransform>()->AnchoredPosition();
    return {hidden.x > 0 ? -shift.x / hidden.x : 0, hidden.y > 0 ? 1 - shift.y / hidden.y : 1};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    Vec2 hidden = Hidden(), shift = content.Get<RectTransform>()->AnchoredPosition();
    Move(Vec2{-position.x * hidden.x, (1 - position.y) * hidden.y} - shift);
}

void ScrollView::Move(Vec2 canvasUnits) {
    if (canvasUnits == Vec2{}) return;
    auto rect = content.Get<RectTransform>();
    Vec2 hidden = Hidden(), shift = rect->AnchoredPosition() + canvasUnits;
    rect->SetAnchoredPosition(
        {std::clamp(shift.x, -hidden.x - slack, slack), std::clamp(shift.y, -slack, hidden.y + slack)});
    scrolled.Tell(NormalizedPosition());
}

void ScrollView::BeginDrag() {
    isDragged_ = true;
    speed_ = dragged_ = {};
}

void ScrollView::Drag(Vec2 canvasUnits) {
    Vec2 hidden = Hidden(), over = Overshoot();
    auto follow = [](float way, float hiddenLength, float overshoot) {
        if (hiddenLength <= 0) return 0.0f;
        // Further outwards, 10 units of the finger move the content by 4; back inwards they count
        // in full.
        return way * overshoot > 0 ? way * kElasticity : way;
    };
    Vec2 way{follow(canvasUnits.x, hidden.x, over.x), follow(canvasUnits.y, hidden.y, over.y)};
    dragged_ = dragged_ + way;
    Move(way);
}

void ScrollView::EndDrag() {
    isDragged_ = false;
}

void ScrollView::OnAfterFrame() {
    float delta = GetClock().unscaledFrameDelta;
    if (!content || delta <= 0) return;
    if (isDragged_) {
        // At 60 frames a second this goes a third of the way to the newest speed, so a finger that
        // rests before it lifts leaves little inertia.
        speed_ = Lerp(speed_, dragged_ * (1 / delta), std::min(1.0f, delta * 20));
        speed_ = {std::clamp(speed_.x, -fastest, fastest), std::clamp(speed_.y, -fastest, fastest)};
        dragged_ = {};
        return;
    }
    Vec2 over = Overshoot();
    // Beyond an edge only the spring moves the content.
    if (over.x != 0) speed_.x = 0;
    if (over.y != 0) speed_.y = 0;
    if (speed_ == Vec2{} && over == Vec2{}) return;
    // The exponent makes the return independent of the frame rate: at a springRate of 12 and 1/60
    // s it covers about 18 % of the way. The last half unit goes in one step, as the curve alone
    // would never arrive.
    Vec2 back = over.SquaredLength() < 0.25f ? over : over * (1 - std::exp(-springRate * delta));
    Move(speed_ * delta - back);
    speed_ = speed_.Length() < kSlowest ? Vec2{} : speed_ * std::exp(-slowdownRate * delta);
}

}  // namespace Host
