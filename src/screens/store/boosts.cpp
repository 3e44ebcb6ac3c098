#include "screens/store/boosts.h"

#include <map>

#include "config/rows/ad.h"
#include "shell/formats.h"
#include "ui/kit/films.h"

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

// Its start reaches the button by an event.
void OnBtn(ESSideBarAd& self) {
    PlayUpgradeSound();
    Ref<SideBarAd> boost = BoostOf(self);
    if (!HasFilms()) return SideBarAdSystem::StartAction(*boost);
    ShowRewarded(PlacementOf(self.type), &DocDesignEventConfig::SideBarAd,
                 [boost] { SideBarAdSystem::StartAction(*boost); }, {static_cast<int>(self.type)});
}

}  // namespace

void ESSideBarAd::RegisterUIEvent() {
    OnClick(esAdCountBtnSideBarAd, *this, OnBtn);
}

void ESSideBarAd::Refresh() {
    const SideBarAd& boost = BoostOf(*this);
    bool isRunning = SideBarAdSystem::IsAction(boost);
    SetActive(*this, SideBarAdSystem::IsActivate(boost) && !SideBarAdSystem::IsCoolingDown(boost));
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
