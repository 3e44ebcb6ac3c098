/*
 * Turns the presses, moves and lifts of fingers into presses, drags and clicks on nodes. Each
 * finger has a Touch from Press to Lift; its press gives way to a drag once it goes far enough
 * over a list, or becomes a click if it is lifted while still on what it pressed. The touches and
 * fingers lists are shared by all of this and are filled and emptied together. Listeners and
 * scripts run in the middle of these steps and may press or lift fingers themselves, so a Touch is
 * looked up again by id after they were told.
 */
#include "host/input/input.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "host/base/clock.h"
#include "host/input/new_under_finger.h"
#include "host/scene/tween.h"
#include "host/ui/canvas.h"
#include "host/ui/widgets.h"

namespace Host {

namespace {

constexpr float kDragThreshold = 0.012f;  // of the screen's height; less is a finger that trembles
constexpr float kPressedScale = 0.94f;

// One finger from its touch to its release.
struct Touch {
    std::shared_ptr<Finger> finger;
    Vec2 start;
    // Kept even when the press is refused as too new, since a drag looks for its list from here
    // upwards.
    Node element;  // what it touched first
    // Empty once the press has ended, so a finger that went on to drag clicks nothing when lifted.
    Node pressed;  // what feels the press: a selectable or a pointer script
    Vec2 held;     // its point that was touched, in its own measures
    Node dragged;
    bool isInside = false;  // of the pressed one
};

// In order of arrival, while fingers is sorted by index.
std::vector<Touch> touches;
std::vector<FingerRef> fingers;
Notice<FingerRef> fingerDown, fingerMove, fingerUp;
Notice<Node> clicked;
Node selected;
NewUnderFinger newUnderFinger;

template <class Tell>
void TellPointerScripts(Node node, Tell&& tell) {
    // The node and the list are read anew each round, since a script may change the components
    // while it is told.
    for (std::size_t i = 0; node && i < node.AllComponents().size(); ++i) {
        auto* script = dynamic_cast<PointerScript*>(node.AllComponents()[i].get());
        if (script) Guarded("pointer", [&] { tell(*script); });
    }
}

void ShowPressed(Node node, bool pressed) {
    auto selectable = node ? node.Get<Selectable>() : Part<Selectable>();
    if (!selectable || selectable->isPressed == pressed) return;
    // Only pressing asks this. A release goes through even if the selectable was switched off
    // meanwhile, so it doesn't stay pressed.
    if (pressed && !selectable->CanBeTouched()) return;
    selectable->isPressed = pressed;
    auto* button = dynamic_cast<Button*>(selectable.Get());
    if (!button || !button->shrinksWhenPressed) return;
    // An earlier tween of this selectable would go on setting the same scale.
    Tween::KillAll(selectable);
    auto look = selectable->Target();
    Node shown = look ? look.GetNode() : node;
    float from = pressed ? 1 : kPressedScale, to = pressed ? kPressedScale : 1;
    // Captures copies, as it runs after this function has returned. Halfway through a press the
    // scale is 1 + (0.94 - 1) * 0.5 = 0.97.
    Tween::Start(selectable, 0.08f, [=](float part) { shown.SetEffectScale(Lerp(from, to, part)); }).UseRealTime();
}

bool TakesDrag(Node node, Vec2 way) {
    auto view = node.Get<ScrollView>();
    if (!view) return false;
    // The longer axis decides and a tie counts as vertical: a way of (3, -5) needs a list that
    // scrolls vertically.
    return std::abs(way.x) > std::abs(way.y) ? view->horizontal : view->vertical;
}

// The nearest fitting list wins, so a sideways drag inside a vertical list passes on to a
// horizontal one around it.
Node DragTaker(Node element, Vec2 way) {
    for (Node node = element; node; node = node.Parent()) {
        if (TakesDrag(node, way)) return node;
    }
    return {};
}

Vec2 LocalWay(Node node, Vec2 from, Vec2 to) {
    Affine toLocal = node.ToWorld().Inverse();
    // A way has no place, so only the linear part of the inverse counts: 10 on the canvas is 5 in
    // a list scaled by 2.
    return toLocal.ApplyVector((ScreenToCanvas(node, to) - ScreenToCanvas(node, from)).Flat());
}

void EndPress(Touch& touch) {
    // Emptied before the scripts run, so ending the same press twice tells them once.
    Node pressed = std::exchange(touch.pressed, {});
    ShowPressed(pressed, false);
    TellPointerScripts(pressed, [](PointerScript& script) { script.OnPointerUp(); });
}

void BeginDrag(Touch& touch, Node taker) {
    EndPress(touch);
    touch.dragged = taker;
    taker.Get<ScrollView>()->BeginDrag();
}

void Drag(Node taker, Vec2 from, Vec2 to) {
    Vec2 way = LocalWay(taker, from, to);
    auto view = taker.Get<ScrollView>();
    view->Drag({view->horizontal ? way.x : 0, view->vertical ? way.y : 0});
}

void EndDrag(Node taker) {
    // Lifting calls this for touches that never dragged too; their node is empty.
    if (taker) taker.Get<ScrollView>()->EndDrag();
}

void Click(Node node) {
    auto selectable = node.Get<Selectable>();
    // Asked again here, since the selectable may have been switched off between press and lift. A
    // node with only a pointer script gets no click.
    if (!selectable || !selectable->CanBeTouched()) return;
    clicked.Tell(node);
    if (auto* button = dynamic_cast<Button*>(selectable.Get()))
        button->Click();
    else if (auto* toggle = dynamic_cast<Toggle*>(selectable.Get()))
        toggle->SetOn(!toggle->IsOn());
}

bool IsDrag(const Touch& touch) {
    // Measured straight from the start, not along the path: on a screen 1000 high, more than 12
    // away. A finger that comes back is no drag by this test.
    return (touch.finger->screenPosition - touch.start).Length() > kDragThreshold * Screen::Size().y;
}

bool LiesInWorld(Node element) {
    auto canvas = element ? element.GetInParents<Canvas>() : Part<Canvas>();
    return canvas && canvas->space == Canvas::Space::World;
}

// A finger that stays where it came down keeps what it touched, even if that moves on below it, as things of the world
// do, or if the finger slips over the edge. Only what has come over the button takes it away.
bool IsOn(Node pressed, const Touch& touch) {
    if (!pressed || !pressed.IsActive()) return false;
    if (PressTaker(Input::ElementAt(touch.finger->screenPosition)) == pressed) return true;
    // Past the threshold only a direct hit, tested above, keeps the press.
    if (IsDrag(touch)) return false;
    // Where the touched point of the button is on the screen by now. If the button is still on top
    // there, it only moved or the finger slipped a little.
    Vec2 held = CanvasToScreen(pressed, pressed.ToWorld().Apply(touch.held));
    return PressTaker(Input::ElementAt(held)) == pressed;
}

// Acts only on a change. A finger that comes back shows the button pressed again, but the scripts
// get no second OnPointerDown.
void FollowPress(Touch& touch) {
    bool isInside = IsOn(touch.pressed, touch);
    if (isInside == touch.isInside) return;
    touch.isInside = isInside;
    ShowPressed(touch.pressed, isInside);
    if (!isInside) TellPointerScripts(touch.pressed, [](PointerScript& script) { script.OnPointerExit(); });
}

// The pointer goes into touches and is good only until a finger is added or removed.
Touch* TouchOf(int id) {
    auto found =
        std::find_if(touches.begin(), touches.end(), [id](const Touch& touch) { return touch.finger->id == id; });
    return found == touches.end() ? nullptr : &*found;
}

FingerRef AddFinger(int id, Vec2 screen) {
    // The first place whose entry has another index is the lowest free one: with 0 and 2 down the
    // loop stops at 1, and inserting there keeps the order.
    int index = 0;
    while (index < static_cast<int>(fingers.size()) && fingers[index]->index == index) ++index;
    // The touch and the list share this one object, so a position written through the touch shows
    // in ActiveFingers.
    auto finger = std::make_shared<Finger>(Finger{id, index, screen});
    fingers.insert(fingers.begin() + index, finger);
    touches.push_back({.finger = finger, .start = screen});
    return finger;
}

// The mouse wheel as a second finger that moves away from the first or towards it.
class WheelZoom {
public:
    void Turn(Vec2 screen, float steps) {
        if (idle_ < 0) {
            // A finger that is already down serves as the first.
            if (fingers.empty()) Touch(kFirst, screen);
            distance_ = Screen::Size().y / 4;
            Touch(kSecond, Place());
        }
        // On a screen 800 high the fingers start 200 apart and each step asks for 20 more. Step
        // covers that way bit by bit.
        wanted_ += steps * Screen::Size().y / 40;
        idle_ = 0;
    }
    void Step() {
        if (idle_ < 0) return;
        idle_ += GetClock().unscaledFrameDelta;
        // Place needs a first finger, so the gesture also ends when none is left.
        if (idle_ > 0.3f || fingers.empty()) return Stop();
        // At 60 frames a second this is a quarter of the way left (15 / 60). The limit of 1 keeps
        // a long frame from overshooting.
        float way = wanted_ * std::min(1.0f, GetClock().unscaledFrameDelta * 15);
        if (std::abs(way) < 0.01f) return;
        wanted_ -= way;
        distance_ = std::max(distance_ + way, 1.0f);
        Input::Move(kSecond, Place());
    }
    void Stop() {
        idle_ = -1;
        wanted_ = 0;
        // Each is lifted where it stands, so Lift has no move to tell. Lift ignores an id that
        // isn't down, as kFirst is when another finger served.
        for (int id : {kSecond, kFirst}) Input::Lift(id, TouchOf(id) ? TouchOf(id)->finger->screenPosition : Vec2{});
    }

private:
    static constexpr int kFirst = -1, kSecond = -2;

    // Goes past Press, so these fingers look up no element and press or select nothing.
    static void Touch(int id, Vec2 screen) { fingerDown.Tell(AddFinger(id, screen)); }
    Vec2 Place() const { return fingers.front()->screenPosition + Vec2{distance_, 0}; }

    // A negative idle_ means that no wheel gesture is under way.
    float distance_ = 0, wanted_ = 0, idle_ = -1;
};

WheelZoom wheelZoom;

}  // namespace

Node PressTaker(Node element) {
    for (Node node = element; node; node = node.Parent()) {
        if (node.Get<Selectable>() || node.Get<PointerScript>()) return node;
    }
    return {};
}

Notice<FingerRef>& Input::FingerDown() {
    return fingerDown;
}
Notice<FingerRef>& Input::FingerMove() {
    return fingerMove;
}
Notice<FingerRef>& Input::FingerUp() {
    return fingerUp;
}
const std::vector<FingerRef>& Input::ActiveFingers() {
    return fingers;
}

Notice<Node>& Input::Clicked() {
    return clicked;
}

Node Input::Selected() {
    return selected ? selected : Node();
}

void Input::Select(Node node) {
    selected = node;
}

void Input::Press(int id, Vec2 screen) {
    // A finger that is already down is moved instead, so an id never has two touches.
    if (TouchOf(id)) return Move(id, screen);
    auto finger = AddFinger(id, screen);
    fingerDown.Tell(finger);
    Node element = ElementAt(screen);
    auto selectable = element ? element.GetInParents<Selectable>() : Part<Selectable>();
    Select(selectable.GetNode());
    // Null if a listener of FingerDown has lifted the finger again.
    Touch* touch = TouchOf(id);
    Node taker = PressTaker(element);
    // Must come before Tapped, which overwrites the place and node that IsNew compares with.
    bool isNew = newUnderFinger.IsNew(screen, taker);
    if (!isNew) newUnderFinger.Tapped(screen, taker);
    if (!touch || !element) return;
    touch->element = element;
    if (auto list = element.GetInParents<ScrollView>()) list->StopMoving();
    if (isNew) return;  // it can still be dragged
    touch->isInside = true;
    Node pressed = touch->pressed = taker;
    // For an unscaled button at (100, 50), a touch at (110, 55) is kept as (10, 5) and moves along
    // with the button.
    if (pressed) touch->held = pressed.ToWorld().Inverse().Apply(ScreenToCanvas(pressed, screen).Flat());
    ShowPressed(pressed, true);
    TellPointerScripts(pressed, [](PointerScript& script) { script.OnPointerDown(); });
}

void Input::Move(int id, Vec2 screen) {
    Touch* touch = TouchOf(id);
    if (!touch) return;
    Vec2 from = std::exchange(touch->finger->screenPosition, screen);
    if (from == screen) return;
    fingerMove.Tell(touch->finger);
    // A listener may have changed the list, which leaves the old pointer stale.
    touch = TouchOf(id);
    if (!touch) return;
    if (touch->dragged) return Drag(touch->dragged, from, screen);
    if (IsDrag(*touch)) {
        newUnderFinger.Forget();
        // The whole way since the touch gives the direction. This move only begins the drag; the
        // list follows from the next one on.
        if (Node taker = DragTaker(touch->element, screen - touch->start)) return BeginDrag(*touch, taker);
        if (LiesInWorld(touch->pressed)) EndPress(*touch);  // the finger moves the world
    }
    if (touch->pressed) FollowPress(*touch);
}

void Input::Lift(int id, Vec2 screen) {
    if (!TouchOf(id)) return;
    // Judges the last stretch first, so a finger that leaves the button with its lift still counts
    // as gone.
    Move(id, screen);
    if (Touch* touch = TouchOf(id)) fingerUp.Tell(touch->finger);
    Touch* found = TouchOf(id);
    if (!found) return;
    // A copy, because the entry is erased before the scripts hear of the end and may call back in
    // here.
    Touch touch = *found;
    std::erase(fingers, touch.finger);
    touches.erase(touches.begin() + (found - touches.data()));
    EndDrag(touch.dragged);
    Node pressed = touch.pressed;
    EndPress(touch);
    // Asked after OnPointerUp, so a button that its script has just hidden isn't clicked.
    if (IsOn(pressed, touch)) Click(pressed);
}

void Input::LiftAll() {
    newUnderFinger.Forget();
    while (!touches.empty()) {
        // Takes the last one afresh each round, since listeners may change the list.
        Touch touch = touches.back();
        fingerUp.Tell(touch.finger);
        std::erase(fingers, touch.finger);
        std::erase_if(touches, [&](const Touch& each) { return each.finger == touch.finger; });
        EndDrag(touch.dragged);
        EndPress(touch);
    }
}

void Input::Wheel(Vec2 screen, float steps) {
    Node element = ElementAt(screen);
    auto view = element ? element.GetInParents<ScrollView>() : Part<ScrollView>();
    if (view) {
        float way = -steps * 120;
        // One step drags a vertical list by (0, -120) and a horizontal one by (120, 0).
        view->Drag(view->vertical ? Vec2{0, way} : Vec2{-way, 0});
    } else {
        wheelZoom.Turn(screen, steps);
    }
}

bool Input::IsNewUnderFinger(Vec2 screen) {
    return newUnderFinger.IsNew(screen, PressTaker(ElementAt(screen)));
}

void Input::Step() {
    // Unscaled time, so the wait doesn't grow when the game is slowed down.
    newUnderFinger.Step(GetClock().unscaledFrameDelta);
    wheelZoom.Step();
}

}  // namespace Host
