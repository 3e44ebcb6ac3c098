/*
 * Drives the window that covers the start: a bar with a cart riding on it, or a reason with
 * buttons if the start fails. The start code uses the LoadingScreen functions, which find the
 * window through the UI system, so Show has to come before Reach.
 */
#include "start/loading_screen.h"

#include "shell/effects.h"
#include "framework/time/timer_component.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

Ref<UILoading> Window() {
    return UIComponentSystem::GetWindow<UILoading>();
}

void ShowProgress(UILoading& self, float part) {
    self.E_ProgressImage->fillAmount = part;
    // The cart sits at the end of the filled part, measured from the middle of the bar. With a
    // length of 600, a part of 0.1 puts it at -240, 0.5 at 0 and 1 at 300.
    float length = self.E_ProgressImage.GetNode().Get<Host::RectTransform>()->Size().x;
    self.cart->SetAnchoredPosition({(part - 0.5f) * length, self.cart->AnchoredPosition().y});
}

void Offer(const ButtonElement& button, const std::function<void()>& action) {
    // A button without an action is hidden and gets no listener, as calling an empty std::function
    // would throw.
    SetActive(button, static_cast<bool>(action));
    if (action) button->AddListener(action);
}

}  // namespace

void UILoading::ShowWindow(const Ref<Entity>&) {
    isShow = true;
    ShowProgress(*this, 0);
}

void UILoading::HideWindow() {
    isShow = false;
}

// Not a coroutine itself: the flag and the full bar are set during the call, and the caller waits
// on the task of the fade.
Host::Task<> UILoadingSystem::DoFadeWindow(Ref<UILoading> self) {
    constexpr float seconds = 1;
    self->isShow = false;
    ShowProgress(*self, 1);
    return MotionWrap::DoFadeWrap(self->E_WhiteLightImage.Part(), 1, seconds);
}

void LoadingScreen::Show() {
    UIComponentSystem::ShowWindow<UILoading>();
}

void LoadingScreen::Hide() {
    UIComponentSystem::HideWindow<UILoading>();
}

bool LoadingScreen::IsShown() {
    // May be asked before the UI component exists; the answer is then no.
    return UIComponent::Instance && UIComponentSystem::IsWindowInVisible(NameOf<UILoading>());
}

Host::Task<> LoadingScreen::Reach(float part) {
    ShowProgress(*Window(), part);
    // The frame that shows it is drawn after this one's steps.
    co_await TimerComponent::Instance().WaitFrameAsync();
}

void LoadingScreen::Show(const Failure& failure) {
    // Shows the window first, since the lines below need it to be there.
    Show();
    UILoading& window = *Window();
    SetActive(window.EG_LoadingRectTransform, false);
    SetActive(window.EG_FailureRectTransform, true);
    window.reason->SetText(failure.reason);
    Offer(window.retry, failure.retry);
    Offer(window.startAnew, failure.startAnew);
}

}  // namespace Corvane
