#pragma once

#include <memory>
#include <vector>

#include "host/base/notice.h"
#include "host/scene/node.h"

// Touches. The mouse is a finger too. Screen points have y up, see Screen.
namespace Host {

struct Finger {
    int id = 0;     // given by the device
    int index = 0;  // the lowest that was free
    Vec2 screenPosition;
};
using FingerRef = std::shared_ptr<const Finger>;

class Input {
public:
    // Every finger, over the interface or not. A lifted one still counts as active while FingerUp tells of it, and its
    // click follows after that.
    static Notice<FingerRef>& FingerDown();
    static Notice<FingerRef>& FingerMove();
    static Notice<FingerRef>& FingerUp();
    static const std::vector<FingerRef>& ActiveFingers();  // by index
    static Notice<Node>& Clicked();                        // a button or toggle, before it does anything

    // The button or other selectable touched last; none once a touch went elsewhere.
    static Node Selected();
    static void Select(Node node);

    // The topmost element that catches touches there; none over the bare world.
    static Node ElementAt(Vec2 screen);
    // Where to tap a node. Throws a Failure that says why a finger can't reach it: hidden, off screen or covered.
    static Vec2 PointOf(Node node);

    // What has just come where somebody taps feels no touch yet.
    static bool IsNewUnderFinger(Vec2 screen);

    // From the device.
    static void Press(int id, Vec2 screen);
    static void Move(int id, Vec2 screen);
    static void Lift(int id, Vec2 screen);
    static void LiftAll();  // without clicks, when the window loses the fingers
    // Scrolls the list under the mouse; over the world it moves a second finger, so that the world zooms.
    static void Wheel(Vec2 screen, float steps);
    static void Step();  // of the frame loop
};

// A script that feels the finger on its node or on a child that nobody else takes.
class PointerScript : public Script {
public:
    virtual void OnPointerDown() {}
    virtual void OnPointerUp() {}  // wherever the finger is by then
    virtual void OnPointerExit() {}
};

}  // namespace Host
