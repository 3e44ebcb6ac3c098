/*
 * Shows the boosts of the main screen as offers or as running time, and folds them behind one
 * button when there are several. A tap claims the reward directly when HasFilms is false, and
 * otherwise hands the claim to ShowRewarded as a callback. Refresh decides what is visible from
 * the boost's state, while Update just rewrites the remaining time.
 */
#include "screens/store/boosts.h"

#include <algorithm>

#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/kit/films.h"
#include "ui/main/main_screen.h"

namespace Corvane {

namespace {

// Converts before dividing, so 1500 ms stays 1.5 s.
double SecondsLeft(const WrapRepeatedRestTimer& timer) {
    return static_cast<double>(timer.restTime) / 1000;
}

// Needs a scene that has the SideBarAdComponent, unlike HasSeveralOffers, which copes without one.
SideBarAd& BoostOf(const ESSideBarAd& self) {
    return *SideBarAdComponentSystem::GetChild(*self.DomainScene()->GetComponent<SideBarAdComponent>(), self.type);
}

// Free ones are due.
bool HasSeveralOffers(const Widget& self) {
    // One open offer is not worth folding; two are. Running and cooling boosts don't count, and
    // without films the answer is false, so free boosts are never folded away.
    auto boosts = self.DomainScene()->GetComponent<SideBarAdComponent>();
    return HasFilms() && boosts && std::ranges::count_if(boosts->childDict, [](const auto& boost) {
                                       return SideBarAdSystem::IsActivate(*boost) &&
                                              !SideBarAdSystem::IsAction(*boost) &&
                                              !SideBarAdSystem::IsCoolingDown(*boost);
                                   }) > 1;
}

// Its start reaches the button by an event.
void OnBtn(ESSideBarAd& self) {
    PlayUpgradeSound();
    MainScreen::ShowOffers(false);
    // The callback keeps the boost rather than the widget, as the reward belongs to the boost and
    // may be claimed after the film.
    Ref<SideBarAd> boost = BoostOf(self);
    if (!HasFilms()) {
        CountFilm();
        return SideBarAdSystem::ClaimAdReward(*boost);
    }
    ShowRewarded(boost->adRewardEvent, &DocDesignEventConfig::SideBarAd,
                 [boost] { SideBarAdSystem::ClaimAdReward(*boost); }, {static_cast<int>(self.type)});
}

// The engineer comes with a visitor.
bool IsOffered(const SpecialAd& ad) {
    // An ad of type Engineer therefore never gets the button here; its widget appears just while
    // it is running.
    return ad.DocData().Type != ESpecialAdType::Engineer && SpecialAdSystem::IsActivate(ad) &&
           !SpecialAdSystem::IsCoolingDown(ad) && !SpecialAdSystem::IsAction(ad);
}

void OnAd(ESSpecialAd& self) {
    PlayUpgradeSound();
    Ref<SpecialAd> ad = self.data;
    const DocSpecialAd& row = ad->DocData();
    ShowRewarded(ad->adRewardEvent, &DocDesignEventConfig::SpecialAd, [ad] { SpecialAdSystem::ClaimReward(*ad); },
                 {row.Id, static_cast<int>(row.Type)});
}

}  // namespace

// Without a main screen nothing is folded, so the boosts stay visible.
bool ESOffersBtn::AreFolded(const Widget& self) {
    return MainScreen::Get() && !MainScreen::AreOffersShown() && HasSeveralOffers(self);
}

bool ESOffersBtn::IsOffered() const {
    return HasSeveralOffers(*this);
}

void ESOffersBtn::OnTap() {
    MainScreen::ShowOffers(!MainScreen::AreOffersShown());
}

void ESSideBarAd::RegisterUIEvent() {
    OnClick(esAdCountBtnSideBarAd, *this, OnBtn);
}

// A running boost stays on screen even when the offers are folded, so its time can be seen; an
// offer that still waits is hidden. A boost that is cooling down is hidden in either case.
void ESSideBarAd::Refresh() {
    const SideBarAd& boost = BoostOf(*this);
    bool isRunning = SideBarAdSystem::IsAction(boost);
    SetActive(*this, SideBarAdSystem::IsActivate(boost) && !SideBarAdSystem::IsCoolingDown(boost) &&
                         (isRunning || !ESOffersBtn::AreFolded(*this)));
    SetActive(esAdCountBtnSideBarAd, !isRunning);
    SetActive(EG_TimeInfoRectTransform, isRunning);
    // The film icon goes when the tap gives the boost without a film.
    SetActive(esAdCountBtnSideBarAd->E_AdIconImage, HasFilms());
}

void ESSideBarAd::Update() {
    const SideBarAd& boost = BoostOf(*this);
    // The timer is read only while the boost runs; the switch between button and time is left to
    // Refresh.
    if (SideBarAdSystem::IsAction(boost)) SetText(esTimeText, ETimeFormatType::Five, SecondsLeft(*boost.actionTimer));
}

void ESSpecialAd::RegisterUIEvent() {
    OnClick(E_SpecialAdsBtnButton, *this, OnAd);
}

// Fetches the ad anew each time, so the widget follows if the helper returns another one. Either
// the button or the running effect is shown, never both, since IsOffered rules out a running ad.
void ESSpecialAd::Refresh() {
    data = SpecialAdHelper::GetEngineerAd(*this);
    bool isRunning = SpecialAdSystem::IsAction(*data), isOffered = IsOffered(*data);
    SetActive(*this, isRunning || isOffered);
    SetActive(E_SpecialAdsBtnButton, isOffered);
    SetActive(E_AdImgImage, HasFilms());
    SetActive(EG_SpecialAdsEffectRectTransform, isRunning);
    RichTextHelper::SetTextByKey(E_TimeTextRichTextPanel, {TimeFormat::MinFormat(data->DocData().RewardDuration)});
}

void ESSpecialAd::Update() {
    // data is empty until the first Refresh, and the timer matters only while the ad runs.
    if (!data || !SpecialAdSystem::IsAction(*data)) return;
    E_ActionTimeTextRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(SecondsLeft(*data->actionTimer)));
}

}  // namespace Corvane
