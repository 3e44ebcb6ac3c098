#pragma once

#include <functional>
#include <string>

namespace Corvane {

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
    Ask<bool()> isGuideFinish = [] { return true; };
    Ask<void()> countNoThanks = [] {};  // enough of them bring an advertisement
};

UiSeams& SeamsOfUi();

}  // namespace Corvane
