/*
 * Waits for a quiet moment to interrupt the player with a break. The show event marks a break as
 * due and starts a countdown if no tracked window is open; when it runs out, RealShow opens
 * UIRest. A tracked window that opens meanwhile cancels the countdown but leaves the break due,
 * and hiding such a window tries RealShow again. The shared state is prepareToShow, isCountering
 * and the cancel token, all on one component below AdComponent.
 */
#include "screens/store/ad_interstitial_view.h"

#include <algorithm>

#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_view.h"
#include "features/store/ads.h"
#include "framework/core/time.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "publisher/purchases/purchase_service.h"
#include "screens/store/remove_ad.h"
#include "screens/store/rest.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

Ref<AdInterstitialViewComponent> GetView() {
    return AdComponent::Instance ? AdComponent::Instance->GetComponent<AdInterstitialViewComponent>() : nullptr;
}

// The warning itself has to be left out: if it counted as open, it could block the very break it
// announces.
bool IsTracked(std::string_view window) {
    return window != "UIMain" && window != "UICurrencyBar" && window != "UIAdInterstitialTip";
}

// Runs one warning from start to end. isCountering is set before the wait, so Show can't start a
// second one beside it.
Host::Task<> Warn(Ref<AdInterstitialViewComponent> self) {
    self->isCountering = true;
    UIComponentSystem::ShowWindow<UIAdInterstitialTip>();
    // Each warning gets a fresh token, since a cancelled one would end the next countdown too.
    // AddOpenedUI reaches it through the component.
    auto cancel = Host::CancelToken::Make();
    self->counteringCancellationToken = cancel;
    // The setting is in milliseconds: 3500 waits 3.5 s.
    co_await WaitRealTime(Config().TbAdConfig->AdInterstitialUITipDuration / 1000.f, cancel);
    // The component may have been destroyed during the wait, so this comes before any other use of
    // it.
    if (self->IsDisposed()) co_return;
    self->isCountering = false;
    // A cancelled warning leaves prepareToShow set, so the break can still come when a tracked
    // window is hidden.
    if (cancel.IsCancelled()) {
        UIComponentSystem::HideWindow<UIAdInterstitialTip>();
    } else {
        AdInterstitialViewComponentSystem::RealShow(*self);
    }
}

}  // namespace

void Awake(AdInterstitialViewComponent& self) {
    // Whatever film the player sees, the break that was due has had its own.
    for (auto shown : {ADSdkWrapper::OnRewardShownEvent, ADSdkWrapper::OnInterstitialShownEvent}) {
        self.listeners.push_back(shown([&self] { self.prepareToShow = false; }));
    }
    // The order of the two conditions matters: TakePayOffer uses up the pause between offers, so
    // it must be asked only once AddUICount has agreed.
    self.listeners.push_back(ADSdkWrapper::OnInterstitialCloseEvent([] {
        auto& breaks = AdComponentSystem::GetAdInterstitial(*AdComponent::Instance);
        auto& loop = AdInterstitialComponentSystem::GetAdInterstitialLoop(breaks);
        if (AdInterstitialLoopComponentSystem::AddUICount(loop) && AdInterstitialViewComponentSystem::TakePayOffer()) {
            UIComponentSystem::ShowWindow<UIRemoveAd>();
        }
    }));
}

namespace AdInterstitialViewComponentSystem {

// The listeners from Awake hold a bare reference to the component and must not outlive it.
void OnDestroy(AdInterstitialViewComponent& self) {
    for (const auto& listener : self.listeners) listener.Remove();
}

// When it declines, prepareToShow stays as it is, and RemoveOpenedUI can bring the break later.
void Show(AdInterstitialViewComponent& self) {
    bool canWarn = AdComponentSystem::IsInterstitialAdEnable(*AdComponent::Instance) && self.prepareToShow &&
                   !self.isCountering && !CheckHasOpenUI();
    if (canWarn) Warn(self).Forget();
}

// The flag is cleared before UIRest opens, because UIRest is a tracked window too: hiding it leads
// back here, and a flag still set would open it again.
void RealShow(AdInterstitialViewComponent& self) {
    if (!self.prepareToShow || CheckHasOpenUI()) return;
    self.prepareToShow = false;
    UIComponentSystem::ShowWindow<UIRest>();
}

void AddOpenedUI(AdInterstitialViewComponent& self, std::string_view window) {
    if (IsTracked(window)) self.counteringCancellationToken.Cancel();
}

void RemoveOpenedUI(AdInterstitialViewComponent& self, std::string_view window) {
    if (IsTracked(window)) RealShow(self);
}

// Many windows close by the tap that brings a film, a moment before it is there.
bool CheckHasOpenUI() {
    if (Brasklo::PurchaseService::IsAsking() || ADSdkWrapper::IsPlayingAD()) return true;
    return std::ranges::any_of(UIComponent::Instance->visibleWindowsDic,
                               [](const auto& window) { return IsTracked(window.first); });
}

// If no film can be shown, the restart of time and loop and the reset of the counter are done
// right here.
void RealShowInterstitial() {
    if (AdViewComponentSystem::ShowInterstitial()) return;
    auto& breaks = AdComponentSystem::GetAdInterstitial(*AdComponent::Instance);
    TimeScaleComponentSystem::Restart(*TimeScaleComponent::Instance);
    AdInterstitialLoopComponentSystem::ReStart(AdInterstitialComponentSystem::GetAdInterstitialLoop(breaks));
    AdInterstitialCounterComponentSystem::Reset(*breaks.noThanksAdInterCounterComponent);
}

// A true answer also takes the turn, so ask only when the offer will really be shown. The pause is
// 300000 ms: after an offer at 1000000, a call at 1299999 is refused and one at 1300000 passes.
// Through std::abs a clock set back by more than the pause passes as well, instead of blocking
// offers until it has caught up.
bool TakePayOffer() {
    constexpr std::int64_t pause = 5 * 60 * 1000;
    auto view = GetView();
    const std::int64_t now = TimeHelper::ClientFrameTime();
    if (!view || std::abs(now - view->payOfferTime) < pause) return false;
    view->payOfferTime = now;
    return true;
}

}  // namespace AdInterstitialViewComponentSystem

void AdInterstitialShowEventRefresh(EntityScene&, const AdInterstitialShowEvent&) {
    auto self = GetView();
    if (!self) return;
    // Must be set before Show, which does nothing unless a break is due.
    self->prepareToShow = true;
    AdInterstitialViewComponentSystem::Show(*self);
}

void ShowWindowEventEventAdInterstitialShow(EntityScene&, const ShowWindowEvent& event) {
    if (auto self = GetView()) AdInterstitialViewComponentSystem::AddOpenedUI(*self, event.window);
}

void HideWindowEventAdInterstitialShow(EntityScene&, const HideWindowEvent& event) {
    if (auto self = GetView()) AdInterstitialViewComponentSystem::RemoveOpenedUI(*self, event.window);
}

namespace {

Host::Task<> HideAfter(float seconds) {
    co_await WaitRealTime(seconds);
    UIComponentSystem::HideWindow<UIAdInterstitialTip>();
}

}  // namespace

// Works in whole seconds: 3500 ms gives 3 for the bar, the number and the hiding alike.
void UIAdInterstitialTip::Refresh() {
    const int seconds = Config().TbAdConfig->AdInterstitialUITipDuration / 1000;
    E_ProgressImage->fillAmount = 1;
    Host::FillTo(E_ProgressImage.Part(), 0, static_cast<float>(seconds)).SetEase(Host::Ease::Linear);
    Host::CountTo(E_CountdownRichTextPanel.GetNode(), seconds, 0, static_cast<float>(seconds), [this](double rest) {
        // Rounded up, so 2.4 s left reads 3, and 0 appears only at the very end.
        RichTextHelper::SetTextByKey(E_CountdownRichTextPanel, {static_cast<int>(std::ceil(rest))});
    }).SetEase(Host::Ease::Linear);
    HideAfter(static_cast<float>(seconds)).Forget();
}

}  // namespace Corvane
