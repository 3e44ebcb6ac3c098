#pragma once

#include <functional>
#include <string>

#include "config/enums.h"

namespace Corvane {

// What the interface asks of the features above it. Each answer is neutral until the owner fills it at start.
struct UiSeams {
    template <class Signature>
    using Ask = std::function<Signature>;

    // Runs `reward` when the advertisement was watched, or at once when none is needed.
    Ask<void(const std::string& placement, std::function<void()> reward)> showRewarded = [](auto&&, auto reward) {
        reward();
    };
};

UiSeams& SeamsOfUi();

}  // namespace Corvane
