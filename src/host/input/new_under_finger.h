#pragma once

#include "host/scene/node.h"

namespace Host {

// Buttons come and go under a finger that taps again and again: a window opens, a price runs out and a film takes its
// place. What is new where the last tap was feels no touch for half a second, so that nobody taps what they never saw.
class NewUnderFinger {
public:
    void Tapped(Vec2 screen, Node taker);  // the button that felt it; none over the world
    void Forget() { idle_ = kWatched; }    // the finger went on its way
    bool IsNew(Vec2 screen, Node taker);
    void Step(float seconds);

private:
    static constexpr float kWatched = 1.5f;  // seconds after a tap

    void Look();

    Vec2 point_;
    Node tapped_, there_;
    float idle_ = kWatched;  // seconds since the tap
    float age_ = kWatched;   // seconds since something else lies there
};

// What of a touched element feels the press: a selectable or a pointer script. None if nothing does.
Node PressTaker(Node element);

}  // namespace Host
