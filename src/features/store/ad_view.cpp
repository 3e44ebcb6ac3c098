/*
 * Asks for films and holds the game still while one is on the screen. Awake ties a handler to each
 * film event: a shown film pauses the time and stops the countdown to the next break, and its
 * close or failure sets both going again. The handlers share isShowing, which tells a failed load
 * in the background from one with nothing on the screen. ShowRewarded tries the ways without a
 * film first.
 */
#include "features/store/ad_view.h"

#include "config/enums/season.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ads.h"
#include "framework/core/log.h"
#include "framework/entity/root.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/numeric_helper.h"
#include "model/events/app_events.h"
#include "model/seams.h"
#include "publisher/tools/rate_mgr.h"

namespace Corvane {

namespace {

AdInterstitialComponent& Breaks() {
    return AdComponentSystem::GetAdInterstitial(*AdComponent::Instance);
}

// Serves both kinds of film, so a reward film also clears the refusals counted so far.
void OnShown(AdViewComponent& self) {
    self.isShowing = true;
    TimeScaleComponentSystem::Pause(*TimeScaleComponent::Instance);
    AdInterstitialLoopComponentSystem::Stop(AdInterstitialComponentSystem::GetAdInterstitialLoop(Breaks()));
    AdInterstitialCounterComponentSystem::Reset(*Breaks().noThanksAdInterCounterComponent);
}

// Only reward films count for the battle pass, and they do so when they appear, not when they
// close.
void OnRewardShown(AdViewComponent& self) {
    OnShown(self);
    BattlePassHelper::AddTask(*self.DomainScene(), TaskType::WatchAd, 1);
}

// The countdown begins again from its full time, so a film of either kind pushes the next break
// back.
void GoOn() {
    TimeScaleComponentSystem::Restart(*TimeScaleComponent::Instance);
    AdInterstitialLoopComponentSystem::ReStart(AdInterstitialComponentSystem::GetAdInterstitialLoop(Breaks()));
    AdInterstitialCounterComponentSystem::Reset(*Breaks().noThanksAdInterCounterComponent);
}

// The next film is loaded while one is on the screen; when that fails, the game must not go on below it.
void OnLoadFailed(AdViewComponent& self) {
    // Example: a film appears, the load of the next one fails, and nothing happens here; the game
    // goes on when OnEnded comes for the first.
    if (!self.isShowing) GoOn();
}

void OnEnded(AdViewComponent& self) {
    self.isShowing = false;
    GoOn();
}

constexpr struct {
    ADSdkWrapper::FilmEvent event;
    void (*handler)(AdViewComponent&);
} handlers[] = {
    {ADSdkWrapper::OnRewardShownEvent, OnRewardShown},        {ADSdkWrapper::OnRewardLoadFailEvent, OnLoadFailed},
    {ADSdkWrapper::OnRewardFailedToShowEvent, OnEnded},       {ADSdkWrapper::OnRewardCloseEvent, OnEnded},
    {ADSdkWrapper::OnInterstitialShownEvent, OnShown},        {ADSdkWrapper::OnInterstitialLoadFailEvent, OnLoadFailed},
    {ADSdkWrapper::OnInterstitialFailedToShowEvent, OnEnded}, {ADSdkWrapper::OnInterstitialCloseEvent, OnEnded},
};

}  // namespace

void Awake(AdViewComponent& self) {
    for (const auto& [event, handler] : handlers) {
        // The action holds a reference to self, so the component must stay where it is until
        // OnDestroy has removed the listeners.
        self.listeners.push_back(event([&self, handler = handler] { handler(self); }));
    }
}

namespace AdViewComponentSystem {

void OnDestroy(AdViewComponent& self) {
    for (const auto& listener : self.listeners) listener.Remove();
}

bool ShowRewarded(const std::string& eventName, std::function<void()> successAction, std::function<void()> failAction,
                  bool doActionIfAdRemoved, bool notAffectedByRemovingAds) {
    if (eventName.empty()) {
        LogPrinter::Error("ShowRewarded eventName 不可为空!!!!!!!!!!!!!!!!!!!!!!!");
        return false;
    }
    // Wrapped once for all ways to the reward, so that the event follows it with or without a
    // film. The action must not be empty, since calling an empty std::function throws.
    successAction = [reward = std::move(successAction)] {
        reward();
        Publish(*Root::Instance().Scene(), RewardShownEvent{});
    };
    // With reward films switched off and the default arguments this is true; a caller that passes
    // notAffectedByRemovingAds still needs a ticket or a film.
    bool isFree = !Seams().isRewardAdEnable() && doActionIfAdRemoved && !notAffectedByRemovingAds;
    // The order matters: a ticket is spent only when the reward isn't free already.
    if (isFree || NumericHelper::CostCurrency({.type = CurrencyType::AdTicket, .value = 1})) {
        // No film appears on this path, so OnRewardShown won't count the task.
        Seams().addBattlePassTask(TaskType::WatchAd, 1);
        successAction();
        return true;
    }
    // Asked before the film is requested. The result says only that one was ready; the reward
    // itself comes later, through the action.
    bool isReady = ADSdkWrapper::IsRewardADReady();
    ADSdkWrapper::ShowRewardAD(eventName, std::move(successAction), std::move(failAction));
    return isReady;
}

bool ShowInterstitial() {
    if (!ADSdkWrapper::IsInterstitialADReady()) return false;
    ADSdkWrapper::ShowInterstitialAD();
    return true;
}

void ShowRate() {
    Brasklo::BKRateMgr::ShowRate();
}

}  // namespace AdViewComponentSystem

}  // namespace Corvane
