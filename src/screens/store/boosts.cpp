#include "screens/store/boosts.h"

#include <algorithm>
#include <map>

#include "config/rows/ad.h"
#include "shell/formats.h"
#include "ui/kit/films.h"
#include "ui/main/main_window.h"

namespace Corvane {

namespace {

double SecondsLeft(const WrapRepeatedRestTimer& timer) {
    return static_cast<double>(timer.restTime) / 1000;
}

AdPlacement PlacementOf(ESideBarAdType type) {
    static const std::map<ESideBarAdType, AdPlacement> placements{
        {ESideBarAdType::DoubleIncome, &DocAdEventConfig::SidebarAdDoubleIncomeReward},
        {ESideBarAdType::DoubleSpeed, &DocAdEventConfig::SidebarAdDoubleSpeedReward},
        {ESideBarAdType::VehicleSpeed, &DocAdEventConfig::SidebarAdVehicleSpeedReward},
        {ESideBarAdType::UnloadSpeed, &DocAdEventConfig::SidebarAdUnloadSpeedReward}};
    return placements.at(type);
}

SideBarAd& BoostOf(const ESSideBarAd& self) {
    return *SideBarAdComponentSystem::GetChild(*self.DomainScene()->GetComponent<SideBarAdComponent>(), self.type);
}

// Free ones are due.
bool HasSeveralOffers(const Widget& self) {
    auto boosts = self.DomainScene()->GetComponent<SideBarAdComponent>();
    return HasFilms() && boosts && std::ranges::count_if(boosts->childDict, [](const auto& boost) {
        return SideBarAdSystem::IsActivate(*boost) && !SideBarAdSystem::IsAction(*boost) &&
               !SideBarAdSystem::IsCoolingDown(*boost);
    }) > 1;
}

// Its start reaches the button by an event.
void OnBtn(ESSideBarAd& self) {
    PlayUpgradeSound();
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) UIMainSystem::FoldOffers(*main);
    Ref<SideBarAd> boost = BoostOf(self);
    if (!HasFilms()) return SideBarAdSystem::StartAction(*boost);
    ShowRewarded(PlacementOf(self.type), &DocDesignEventConfig::SideBarAd,
                 [boost] { SideBarAdSystem::StartAction(*boost); }, {static_cast<int>(self.type)});
}

}  // namespace

bool ESOffersBtn::AreFolded(const Widget& self) {
    auto main = UIComponentSystem::GetWindow<UIMain>();
    return main && !main->showsOffers && HasSeveralOffers(self);
}

bool ESOffersBtn::IsOffered() const {
    return HasSeveralOffers(*this);
}

void ESOffersBtn::OnTap() {
    UIMain& main = *UIComponentSystem::GetWindow<UIMain>();
    UIMainSystem::ShowOffers(main, !main.showsOffers);
}

void ESSideBarAd::RegisterUIEvent() {
    OnClick(esAdCountBtnSideBarAd, *this, OnBtn);
}

void ESSideBarAd::Refresh() {
    const SideBarAd& boost = BoostOf(*this);
    bool isRunning = SideBarAdSystem::IsAction(boost);
    SetActive(*this, SideBarAdSystem::IsActivate(boost) && !SideBarAdSystem::IsCoolingDown(boost) &&
                         (isRunning || !ESOffersBtn::AreFolded(*this)));
    SetActive(esAdCountBtnSideBarAd, !isRunning);
    SetActive(EG_TimeInfoRectTransform, isRunning);
    SetActive(esAdCountBtnSideBarAd->E_AdIconImage, HasFilms());
}

void ESSideBarAd::Update() {
    const SideBarAd& boost = BoostOf(*this);
    if (SideBarAdSystem::IsAction(boost)) SetText(esTimeText, ETimeFormatType::Five, SecondsLeft(*boost.actionTimer));
}

void ESSpecialAd::Refresh() {
    SetActive(*this, SpecialAdSystem::IsAction(SpecialAdHelper::GetEngineerAd(*this)));
}

void ESSpecialAd::Update() {
    const SpecialAd& engineer = SpecialAdHelper::GetEngineerAd(*this);
    if (!SpecialAdSystem::IsAction(engineer)) return;
    E_ActionTimeTextRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(SecondsLeft(*engineer.actionTimer)));
}

}  // namespace Corvane
