#include "start/device.h"

#include "start/save.h"
#include "framework/events/publish.h"
#include "host/input/input.h"

namespace Corvane {

namespace {

using Host::Input;

// Every touch is told twice; what listens is tuned to that.
template <class E>
int TellTouches(InputViewComponent& self, Host::Notice<Host::FingerRef>& notice) {
    return notice.Add([&self](const Host::FingerRef& finger) {
        for (int i = 0; i < 2; ++i) Publish(self, E{finger->screenPosition, finger->id});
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

void AppFocusEventSave(EntityScene&, const AppFocusEvent& event) {
    if (!event.isFocus) SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
}

void AppPauseEventSave(EntityScene&, const AppPauseEvent& event) {
    if (event.isPause) SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
}

}  // namespace Corvane
