#pragma once

#include <functional>
#include <string>
#include <vector>

#include "features/store/ad_sdk_wrapper.h"
#include "framework/entity/entity.h"

namespace Corvane {

// Asks for films, and keeps the game in step with the one on the screen.
struct AdViewComponent : Entity {
    std::vector<ADSdkWrapper::FilmListener> listeners;
    bool isShowing = false;
};
void Awake(AdViewComponent& self);

namespace AdViewComponentSystem {

void OnDestroy(AdViewComponent& self);

// Runs the action at once where films were removed or a ticket stands in for one, else when the film was watched.
// The other action runs when there is no film to be had now; then, or without a name, the result is false.
bool ShowRewarded(const std::string& eventName, std::function<void()> successAction, std::function<void()> failAction,
                  bool doActionIfAdRemoved = true, bool notAffectedByRemovingAds = false);
bool ShowInterstitial();  // also for who removed them: the caller knows
void ShowRate();          // the shop that the game came from asks for stars

}  // namespace AdViewComponentSystem

}  // namespace Corvane
