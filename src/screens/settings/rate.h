#pragma once

#include "framework/entity/scene.h"
#include "model/events/app_events.h"
#include "ui/framework/window.h"

namespace Corvane {

// Asks once whether the player wants to rate the game.
struct UIRate : Widget {
    ButtonElement E_YesButton{this, "Panel/E_YesButton"};
    ButtonElement E_NoButton{this, "Panel/E_NoButton"};

    void RegisterUIEvent() override;
};

void RateFeatureActivateEventUIRateShow(EntityScene& scene, const RateFeatureActivateEvent& event);

}  // namespace Corvane
