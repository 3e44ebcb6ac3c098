/*
 * Declares the touch listeners' component, the frame rate setting and the handlers that save on
 * focus loss or pause.
 */
#pragma once

#include <vector>

#include "framework/entity/entity.h"
#include "framework/events/framework_events.h"
#include "model/events/app_events.h"

namespace Corvane {

// Turns the player's fingers into events.
struct InputViewComponent : Entity {
    // Ids from the host's notices, kept because OnDestroy needs them to remove the listeners.
    int downListener = 0, moveListener = 0, upListener = 0;
};
void Awake(InputViewComponent& self);

namespace InputViewComponentSystem {
void OnDestroy(InputViewComponent& self);
}

namespace DeviceViewComponentSystem {
void SetFrameRate();  // 60 a second
}

void AppFocusEventSave(EntityScene& scene, const AppFocusEvent& event);
void AppPauseEventSave(EntityScene& scene, const AppPauseEvent& event);

}  // namespace Corvane
