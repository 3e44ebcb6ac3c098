/*
 * Runs a timed break that pays the player some money. Refresh stops the interstitial loop, shows
 * the sum, picks one of the two buttons and starts the countdown that Update advances. Either
 * button, or the end of the countdown, leads to OnGet, which pays, restarts the loop and closes
 * the window.
 */
#include "screens/store/rest.h"

#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ads.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "screens/store/ad_interstitial_view.h"
#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

AdInterstitialLoopComponent& Loop() {
    return AdInterstitialComponentSystem::GetAdInterstitialLoop(
        AdComponentSystem::GetAdInterstitial(*AdComponent::Instance));
}

// The sum is so many seconds of income: with 20 a second and a HaveARestRewardValue of 60 it is
// 1200. It is worked out anew for the label and for the payout.
double GetReward() {
    return Formulas::GetTotalIncomeInSecond() * Config().TbAdConfig->HaveARestRewardValue;
}

bool CanShowInterstitialAD() {
    return ADSdkWrapper::IsInterstitialADReady() && AdComponentSystem::IsInterstitialAdEnable(*AdComponent::Instance);
}

void OnGet(UIRest& self) {
    constexpr int icons = 5;
    // Stops Update before paying, or the countdown could run out and pay again.
    self.isStart = false;
    NumericHelper::AddCurrency({.type = CurrencyType::Money, .doubleValue = GetReward()});
    UIUtil::FlyCurrency(self.esGetBtn->uiTransform.WorldPosition(), icons, CurrencyType::Money);
    PlayMoneySound();
    AdInterstitialLoopComponentSystem::ReStart(Loop());
    UIWindowSystem::Close(self);
}

// The money doesn't wait for the film.
void OnOpenAd(UIRest& self) {
    self.isStart = false;
    if (CanShowInterstitialAD()) AdInterstitialViewComponentSystem::RealShowInterstitial();
    OnGet(self);
}

}  // namespace

void UIRest::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
    OnClick(E_OpenAdBtnButton, *this, OnOpenAd);
}

void UIRestSystem::ShowReward(UIRest& self) {
    SetText(self.esMoneyText, GetReward(), false);
}

void UIRest::Refresh() {
    AdInterstitialLoopComponentSystem::Stop(Loop());
    UIRestSystem::ShowReward(*this);
    bool hasFilm = CanShowInterstitialAD();
    SetActive(E_OpenAdBtnButton, hasFilm);
    SetActive(esGetBtn, !hasFilm);
    // The config holds milliseconds: 15000 gives 15 seconds.
    duration = static_cast<float>(Config().TbAdConfig->HaveARestDuration) / 1000;
    countTime = 0;
    isStart = true;
}

void UIRest::Update() {
    if (!isStart) return;
    countTime += TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    // Goes this way without a film too, since OnOpenAd asks again whether one is ready and pays in
    // either case.
    if (countTime >= duration) OnOpenAd(*this);
}

}  // namespace Corvane
