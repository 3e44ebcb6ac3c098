#include "ui/side/boosts.h"

#include <map>

#include "app/shell/formats.h"
#include "config/tables.h"
#include "model/seams.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

double SecondsOf(std::int64_t milliseconds) {
    return static_cast<double>(milliseconds) / 1000;
}

}  // namespace

namespace ESSideBarAdSystem {

namespace {

AdPlacement PlacementOf(ESideBarAdType type) {
    static const std::map<ESideBarAdType, AdPlacement> placements{
        {ESideBarAdType::DoubleIncome, &DocAdEventConfig::SidebarAdDoubleIncomeReward},
        {ESideBarAdType::DoubleSpeed, &DocAdEventConfig::SidebarAdDoubleSpeedReward},
        {ESideBarAdType::VehicleSpeed, &DocAdEventConfig::SidebarAdVehicleSpeedReward},
        {ESideBarAdType::UnloadSpeed, &DocAdEventConfig::SidebarAdUnloadSpeedReward}};
    return placements.at(type);
}

void Refresh(ESSideBarAd& self) {
    BoostState boost = SeamsOfUi().sideBarAd(self.type);
    bool isRunning = boost.restTime > 0;
    SetActive(self, boost.isActivate && !boost.isCoolingDown);
    SetActive(self.esAdCountBtnSideBarAd, !isRunning);
    SetActive(self.EG_TimeInfoRectTransform, isRunning);
    SetActive(self.esAdCountBtnSideBarAd->E_AdIconImage, Seams().isRewardAdEnable());
}

void Update(ESSideBarAd& self) {
    std::int64_t rest = SeamsOfUi().sideBarAd(self.type).restTime;
    if (rest > 0) SetText(self.esTimeText, ETimeFormatType::Five, SecondsOf(rest));
}

void Start(ESSideBarAd& self) {
    SeamsOfUi().startSideBarAd(self.type);
    Refresh(self);
}

void OnBtn(ESSideBarAd& self) {
    PlayUpgradeSound();
    if (!Seams().isRewardAdEnable()) return Start(self);
    ShowRewarded(self, PlacementOf(self.type), &DocDesignEventConfig::SideBarAd, Start, {static_cast<int>(self.type)});
}

void RegisterUIEvent(ESSideBarAd& self) {
    OnClick(self.esAdCountBtnSideBarAd, self, OnBtn);
}

}  // namespace

}  // namespace ESSideBarAdSystem

namespace ESSpecialAdSystem {

namespace {

void Refresh(ESSpecialAd& self) {
    SetActive(self, SeamsOfUi().engineerAd().restTime > 0);
}

void Update(ESSpecialAd& self) {
    std::int64_t rest = SeamsOfUi().engineerAd().restTime;
    if (rest > 0) self.E_ActionTimeTextRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(SecondsOf(rest)));
}

}  // namespace

}  // namespace ESSpecialAdSystem

namespace {

template <class Boost>
void ListSideBarAd(OverlayTable& overlays) {
    overlays.Add<Boost>()
        .template Register<ESSideBarAdSystem::RegisterUIEvent>()
        .template Show<ESSideBarAdSystem::Refresh>()
        .template Update<ESSideBarAdSystem::Update>()
        .template On<OverlayCall::Refresh, ESSideBarAdSystem::Refresh>();
}

}  // namespace

void ListBoosts(OverlayTable& overlays) {
    ListSideBarAd<ESSideBarAdDoubleIncome>(overlays);
    ListSideBarAd<ESSideBarAdDoubleSpeed>(overlays);
    ListSideBarAd<ESSideBarAdVehicleSpeed>(overlays);
    ListSideBarAd<ESSideBarAdUnloadSpeed>(overlays);
    overlays.Add<ESSpecialAd>()
        .Show<ESSpecialAdSystem::Refresh>()
        .Update<ESSpecialAdSystem::Update>()
        .On<OverlayCall::Refresh, ESSpecialAdSystem::Refresh>();
}

}  // namespace Corvane
