/*
 * Slides the knob of a toggle towards its end of the track. A change of the toggle moves just the
 * target, OnFrame closes part of the gap, and MoveTo keeps fill and text in step with the knob.
 */
#include "screens/settings/slide_toggle.h"

#include <algorithm>

#include "host/base/clock.h"

namespace Corvane {

void SlideToggleController::OnCreated() {
    auto toggle = GetNode().Get<Host::Toggle>();
    // Takes over the knob's laid-out height; later changes touch x alone. The MoveTo below then
    // puts the knob in place at once, without a slide.
    targetPosition_ = handleRect->AnchoredPosition();
    OnToggleValueChanged(toggle->IsOn());
    MoveTo(targetPosition_);
    toggle->AddListener([self = Host::Part<SlideToggleController>(*this)](bool isOn) {
        if (self) self->OnToggleValueChanged(isOn);
    });
}

void SlideToggleController::OnFrame() {
    // At speed 10 a frame of 0.02 s covers 0.2 of the remaining way. A frame of 0.1 s or more
    // lands on the target, where without the clamp it would overshoot.
    float share = std::clamp(Host::GetClock().frameDelta * animationSpeed, 0.0f, 1.0f);
    Host::Vec2 position = handleRect->AnchoredPosition();
    MoveTo(position + (targetPosition_ - position) * share);
}

void SlideToggleController::MoveTo(Host::Vec2 position) {
    handleRect->SetAnchoredPosition(position);
    if (!isOnImage) return;
    // With a track of 100 and a knob of 40 the travel is 60, so x = 30 fills half.
    float share = std::clamp(position.x / Travel(), 0.0f, 1.0f);
    isOnImage->fillAmount = share;
    if (isOnText) isOnText->color.a = share;
}

}  // namespace Corvane
