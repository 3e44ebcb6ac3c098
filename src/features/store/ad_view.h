#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "host/base/notice.h"

namespace Corvane {

// Asks for films, and keeps the game in step with the one on the screen.
struct AdViewComponent : Entity {
    struct Listener {
        Host::Notice<>* notice;
        int id;
    };
    std::vector<Listener> listeners;
    bool isShowing = false;
};
void Awake(AdViewComponent& self);

namespace AdViewComponentSystem {

void OnDestroy(AdViewComponent& self);

// Runs the action at once where films were removed or a ticket stands in for one, else when the film was watched.
// The other action runs when there is no film to be had now.
void ShowRewarded(const std::string& eventName, std::function<void()> successAction, std::function<void()> failAction);
bool ShowInterstitial();  // also for who removed them: the caller knows

}  // namespace AdViewComponentSystem

}  // namespace Corvane
