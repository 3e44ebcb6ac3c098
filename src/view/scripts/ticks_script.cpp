/*
 * Plays a sound when the node's angle has moved into another step of `every` degrees, at most once
 * in 0.06 unscaled seconds.
 */
#include "view/scripts/ticks_script.h"

#include <cmath>

#include "host/base/clock.h"
#include "view/audio/audio_player.h"

namespace Corvane {

int TicksScript::Passed() const {
    // Rounds to the nearest step, so a click falls halfway between two: with 60, 29 degrees give 0
    // and 31 give 1.
    return static_cast<int>(std::floor(GetNode().LocalAngle() / every + 0.5f));
}

void TicksScript::OnActivated() {
    passed_ = Passed();
}

void TicksScript::OnFrame() {
    constexpr float shortestPause = 0.06f;
    pause_ -= Host::GetClock().unscaledFrameDelta;
    if (pause_ > 0 || passed_ == Passed()) return;
    passed_ = Passed();
    pause_ = shortestPause;
    AudioPlayerViewComponentSystem::PlaySound(*AudioPlayerViewComponent::Instance, sound).Forget();
}

}  // namespace Corvane
