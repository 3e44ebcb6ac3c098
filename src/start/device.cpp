/*
 * Passes the host's finger notices on as game events and saves the game when the player leaves it.
 * Awake adds three listeners and keeps their ids in the component; OnDestroy takes the same three
 * away. The save handlers answer focus and pause events.
 */
#include "start/device.h"

#include <cmath>

#include "framework/core/log.h"
#include "framework/events/publish.h"
#include "host/input/input.h"
#include "host/scene/application.h"
#include "start/save.h"

namespace Corvane {

namespace {

using Host::Input;

// Some devices lift a finger at a place that there isn't.
bool IsNowhere(const Host::Finger& finger) {
    // One infinite coordinate is enough to reject the place.
    return std::isinf(finger.screenPosition.x) || std::isinf(finger.screenPosition.y);
}

// Every touch is told twice; what listens is tuned to that.
template <class E>
int TellTouches(InputViewComponent& self, Host::Notice<Host::FingerRef>& notice) {
    // The listener holds a reference to self, so it must be removed before the component is gone.
    return notice.Add([&self](const Host::FingerRef& finger) {
        // Down and move events skip this test; a rejected lift is logged and published zero times
        // instead of twice.
        if (std::is_same_v<E, TouchFingerUpEvent> && IsNowhere(*finger)) return LogPrinter::Info("坐标非法");
        for (int i = 0; i < 2; ++i) Publish(self, E{finger->screenPosition, finger});
    });
}

}  // namespace

void Awake(InputViewComponent& self) {
    self.downListener = TellTouches<TouchFingerDownEvent>(self, Input::FingerDown());
    self.moveListener = TellTouches<TouchFingerMoveEvent>(self, Input::FingerMove());
    self.upListener = TellTouches<TouchFingerUpEvent>(self, Input::FingerUp());
}

void InputViewComponentSystem::OnDestroy(InputViewComponent& self) {
    Input::FingerDown().Remove(self.downListener);
    Input::FingerMove().Remove(self.moveListener);
    Input::FingerUp().Remove(self.upListener);
}

void DeviceViewComponentSystem::SetFrameRate() {
    Host::Application::SetTargetFrameRate(60);
}

void AppFocusEventSave(EntityScene&, const AppFocusEvent& event) {
    // Regaining focus saves nothing. Instance must already exist.
    if (!event.isFocus) SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
}

void AppPauseEventSave(EntityScene&, const AppPauseEvent& event) {
    // The flag runs the other way from isFocus: true means leaving.
    if (event.isPause) SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
}

}  // namespace Corvane
