#include "ui/framework/ui_button.h"

#include "framework/time/timer_component.h"

namespace Corvane {

void UIButton::OnPointerDown() {
    pointDownAction.Tell();
    if (!enableLongPress) return;
    longPressCancelToken_ = Host::CancelToken::Make();
    StartLongPress(Host::Part<UIButton>(*this), longPressCancelToken_).Forget();
}

Host::Task<> UIButton::StartLongPress(Host::Part<UIButton> self, Host::CancelToken cancel) {
    co_await TimerComponent::Instance().WaitAsync(self->longPressTime, cancel);
    if (self && !cancel.IsCancelled()) self->isLongPress_ = true;
}

void UIButton::OnPointerUp() {
    pointUpAction.Tell();
    EndLongPress();
}

void UIButton::OnFrame() {
    if (isLongPress_) longPressAction.Tell();
}

void UIButton::EndLongPress() {
    isLongPress_ = false;
    longPressCancelToken_.Cancel();
}

}  // namespace Corvane
