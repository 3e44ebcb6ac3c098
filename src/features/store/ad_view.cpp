#include "features/store/ad_view.h"

#include "features/battle_pass/battle_pass_task.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ads.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/numeric_helper.h"
#include "model/seams.h"
#include "publisher/ads/ads_handler.h"

namespace Corvane {

namespace {

using Brasklo::AdsHandler;

AdInterstitialComponent& Breaks() {
    return AdComponentSystem::GetAdInterstitial(*AdComponent::Instance);
}

void OnShown(AdViewComponent& self) {
    self.isShowing = true;
    TimeScaleComponentSystem::Pause(*TimeScaleComponent::Instance);
    AdInterstitialLoopComponentSystem::Stop(AdInterstitialComponentSystem::GetAdInterstitialLoop(Breaks()));
    AdInterstitialCounterComponentSystem::Reset(*Breaks().noThanksAdInterCounterComponent);
}

void OnRewardShown(AdViewComponent& self) {
    OnShown(self);
    BattlePassHelper::AddTask(*self.DomainScene(), TaskType::WatchAd, 1);
}

void GoOn() {
    TimeScaleComponentSystem::Restart(*TimeScaleComponent::Instance);
    AdInterstitialLoopComponentSystem::ReStart(AdInterstitialComponentSystem::GetAdInterstitialLoop(Breaks()));
    AdInterstitialCounterComponentSystem::Reset(*Breaks().noThanksAdInterCounterComponent);
}

// The next film is loaded while one is on the screen; when that fails, the game must not go on below it.
void OnLoadFailed(AdViewComponent& self) {
    if (!self.isShowing) GoOn();
}

void OnEnded(AdViewComponent& self) {
    self.isShowing = false;
    GoOn();
}

constexpr struct {
    Host::Notice<> AdsHandler::*event;
    void (*handler)(AdViewComponent&);
} handlers[] = {
    {&AdsHandler::OnRVShownEvent, OnRewardShown},     {&AdsHandler::OnRVLoadFailedEvent, OnLoadFailed},
    {&AdsHandler::OnRVFailedToShowEvent, OnEnded},    {&AdsHandler::OnRVCloseEvent, OnEnded},
    {&AdsHandler::OnInterShownEvent, OnShown},        {&AdsHandler::OnInterLoadFailEvent, OnLoadFailed},
    {&AdsHandler::OnInterFailedToShowEvent, OnEnded}, {&AdsHandler::OnInterCloseEvent, OnEnded},
};

}  // namespace

void Awake(AdViewComponent& self) {
    for (const auto& [event, handler] : handlers) {
        Host::Notice<>& notice = AdsHandler::Instance().*event;
        self.listeners.push_back({&notice, notice.Add([&self, handler = handler] { handler(self); })});
    }
}

namespace AdViewComponentSystem {

void OnDestroy(AdViewComponent& self) {
    for (const auto& [notice, id] : self.listeners) notice->Remove(id);
}

void ShowRewarded(const std::string& eventName, std::function<void()> successAction, std::function<void()> failAction) {
    if (eventName.empty()) throw Host::Failure("ShowRewarded eventName 不可为空!!!!!!!!!!!!!!!!!!!!!!!");
    if (!Seams().isRewardAdEnable() || NumericHelper::CostCurrency({.type = CurrencyType::AdTicket, .value = 1})) {
        return successAction();
    }
    ADSdkWrapper::ShowRewardAD(eventName, std::move(successAction), std::move(failAction));
}

bool ShowInterstitial() {
    if (!ADSdkWrapper::IsInterstitialADReady()) return false;
    ADSdkWrapper::ShowInterstitialAD();
    return true;
}

}  // namespace AdViewComponentSystem

}  // namespace Corvane
