#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "config/rows/app.h"

namespace Corvane {

// The store's offer to drive faster while a button is held: for good, or for a while.
struct SpeedUpOffer {
    bool hasBuy = false;
    bool hasOnceAction = false;  // a free period has begun once
    std::int64_t restTime = 0;   // ms of the free period; 0 while none runs
};

// What the interface asks of the features above it. Each answer is neutral until the owner fills it at start.
struct UiSeams {
    template <class Signature>
    using Ask = std::function<Signature>;

    Ask<bool()> isStoreActive = [] { return false; };
    Ask<void()> openGemStore = [] {};
    // Runs `reward` when the advertisement was watched, or at once when none is needed.
    Ask<void(const std::string& placement, std::function<void()> reward)> showRewarded = [](auto&&, auto reward) {
        reward();
    };
    Ask<SpeedUpOffer()> speedUpOffer = [] { return SpeedUpOffer(); };
    Ask<bool()> startFreeSpeedUp = [] { return false; };  // false: it ran already and got longer
    Ask<void(bool isHeld)> setSpeedUp = [](auto...) {};
    Ask<bool()> isGuideFinish = [] { return true; };
    Ask<bool(GuideType)> isGuideAt = [](auto...) { return false; };
    Ask<void()> countNoThanks = [] {};  // enough of them bring an advertisement
};

UiSeams& SeamsOfUi();

}  // namespace Corvane
