#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "config/rows/app.h"
#include "config/rows/offer.h"
#include "config/rows/quest.h"

namespace Corvane {

// The store's offer to drive faster while a button is held: for good, or for a while.
struct SpeedUpOffer {
    bool hasBuy = false;
    bool hasOnceAction = false;  // a free period has begun once
    std::int64_t restTime = 0;   // ms of the free period; 0 while none runs
};

// The quest that the player is at.
struct QuestState {
    const DocQuest& row;
    double progress = 0, end = 1;  // for GameTime in seconds
    bool canFinish = false;
};

// A boost for watching a film.
struct BoostState {
    bool isActivate = false;
    bool isCoolingDown = false;
    std::int64_t restTime = 0;  // ms; 0 while it doesn't run
};

// A visitor who has something to give, or news.
struct InformationState {
    const DocSideBarInformation& row;
    double reward = 0, adReward = 0;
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
    Ask<std::optional<QuestState>()> currentQuest = [] { return std::nullopt; };
    Ask<void()> claimQuest = [] {};

    Ask<BoostState(ESideBarAdType)> sideBarAd = [](auto...) { return BoostState(); };
    Ask<void(ESideBarAdType)> startSideBarAd = [](auto...) {};
    Ask<BoostState()> engineerAd = [] { return BoostState(); };
    Ask<void()> startEngineerAd = [] {};

    Ask<std::vector<int>()> shownInformation = [] { return std::vector<int>(); };  // ids of rows
    Ask<InformationState(int id)> information;                                     // only of those
    Ask<void(int id)> hideInformation = [](auto...) {};


    Ask<void()> countNoThanks = [] {};  // enough of them bring an advertisement
};

UiSeams& SeamsOfUi();

}  // namespace Corvane
