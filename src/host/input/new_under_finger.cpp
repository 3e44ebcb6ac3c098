/*
 * Remembers where the last tap was and what lies there: Tapped notes both, Step and IsNew look
 * again, and whatever has replaced the tapped node counts as new until its age reaches half a
 * second.
 */
#include "host/input/new_under_finger.h"

#include "host/input/input.h"
#include "host/scene/visuals.h"

namespace Host {

void NewUnderFinger::Tapped(Vec2 screen, Node taker) {
    point_ = screen;
    tapped_ = there_ = taker;
    idle_ = 0;
    // Starts as old, so what was there at the tap never counts as new.
    age_ = kWatched;
}

void NewUnderFinger::Look() {
    Node now = PressTaker(Input::ElementAt(point_));
    if (now == there_) return;
    there_ = now;
    age_ = 0;
}

bool NewUnderFinger::IsNew(Vec2 screen, Node taker) {
    constexpr float reach = 0.04f;  // of the screen's height, between two taps at one place
    constexpr float pause = 0.5f;
    bool isSamePlace = (screen - point_).Length() < reach * Screen::Size().y;
    if (idle_ >= kWatched || !isSamePlace || !taker || taker == tapped_) return false;
    Look();
    return age_ < pause;
}

void NewUnderFinger::Step(float seconds) {
    if (idle_ >= kWatched) return;
    idle_ += seconds;
    age_ += seconds;
    Look();
}

}  // namespace Host
