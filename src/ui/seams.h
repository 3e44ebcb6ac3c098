#pragma once

#include <functional>
#include <optional>
#include <string>

#include "config/rows/app.h"
#include "config/rows/quest.h"

namespace Corvane {

// The quest that the player is at.
struct QuestState {
    const DocQuest& row;
    double progress = 0, end = 1;  // for GameTime in seconds
    bool canFinish = false;
};

// What the interface asks of the features above it. Each answer is neutral until the owner fills it at start.
struct UiSeams {
    template <class Signature>
    using Ask = std::function<Signature>;

    // Runs `reward` when the advertisement was watched, or at once when none is needed.
    Ask<void(const std::string& placement, std::function<void()> reward)> showRewarded = [](auto&&, auto reward) {
        reward();
    };
    Ask<std::optional<QuestState>()> currentQuest = [] { return std::nullopt; };
    Ask<void()> claimQuest = [] {};
};

UiSeams& SeamsOfUi();

}  // namespace Corvane
