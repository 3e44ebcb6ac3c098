/*
 * Tells press, release and long press. OnPointerDown starts a timed wait; unless OnPointerUp
 * cancels it first, OnFrame then tells longPressAction every frame until the release.
 */
#include "ui/framework/ui_button.h"

#include "framework/time/timer_component.h"

namespace Corvane {

void UIButton::OnPointerDown() {
    wasLongPress_ = false;
    pointDownAction.Tell();
    if (!enableLongPress) return;
    longPressCancelToken_ = Host::CancelToken::Make();
    BeginLongPress(Host::Part<UIButton>(*this), longPressCancelToken_).Forget();
}

void UIButton::OnPointerUp() {
    pointUpAction.Tell();
    EndLongPress();
}

void UIButton::OnFrame() {
    if (!isLongPress_) return;
    wasLongPress_ = true;
    longPressAction.Tell();
}

Host::Task<> UIButton::BeginLongPress(Host::Part<UIButton> self, Host::CancelToken token) {
    co_await TimerComponent::Instance().WaitAsync(self->longPressTime, token);
    // A cancelled wait may come back here too, and the button may be gone by then.
    if (self && !token.IsCancelled()) self->isLongPress_ = true;
}

void UIButton::EndLongPress() {
    isLongPress_ = false;
    longPressCancelToken_.Cancel();
}

}  // namespace Corvane
