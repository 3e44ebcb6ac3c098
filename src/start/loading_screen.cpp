#include "start/loading_screen.h"

#include "shell/global.h"
#include "framework/time/timer_component.h"
#include "host/assets/template.h"
#include "host/ui/widgets.h"

namespace Corvane::LoadingScreen {

namespace {

Host::Node screen;

void Offer(const char* button, const std::function<void()>& action) {
    Host::Node node = screen.FindDeep(button);
    node.SetActive(static_cast<bool>(action));
    if (action) node.Get<Host::Button>()->AddListener(action);
}

}  // namespace

void Show() {
    if (!screen) screen = Host::Instantiate("windows/loading", Global::Instance->uiOtherRoot);
}

void Hide() {
    if (screen) screen.Destroy();
}

bool IsShown() {
    return static_cast<bool>(screen);
}

Host::Task<> Reach(float part) {
    Host::Node bar = screen.FindDeep("E_Progress");
    bar.Get<Host::Image>()->fillAmount = part;
    auto cart = screen.FindDeep("Cart").Get<Host::RectTransform>();
    cart->SetAnchoredPosition({(part - 0.5f) * bar.Get<Host::RectTransform>()->Size().x, cart->AnchoredPosition().y});
    // The frame that shows it is drawn after this one's steps.
    co_await TimerComponent::Instance().WaitFrameAsync();
}

void Show(const Failure& failure) {
    Show();
    screen.FindDeep("EG_Loading").SetActive(false);
    screen.FindDeep("EG_Failure").SetActive(true);
    screen.FindDeep("E_Reason").Get<Host::Label>()->SetText(failure.reason);
    Offer("E_RetryBtn", failure.retry);
    Offer("E_StartAnewBtn", failure.startAnew);
}

}  // namespace Corvane::LoadingScreen
