/*
 * Shows the boosts that a film can start and the time they have left. The state is asked from the
 * seams on each call and not kept here. Refresh chooses between button and clock, while Update
 * only rewrites the clock, so a change of state shows after the next Refresh.
 */
#include "ui/side/boosts.h"

#include <map>

#include "app/shell/formats.h"
#include "config/tables.h"
#include "model/seams.h"
#include "ui/kit/films.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

double SecondsOf(std::int64_t milliseconds) {
    return static_cast<double>(milliseconds) / 1000;
}

AdPlacement PlacementOf(ESideBarAdType type) {
    static const std::map<ESideBarAdType, AdPlacement> placements{
        {ESideBarAdType::DoubleIncome, &DocAdEventConfig::SidebarAdDoubleIncomeReward},
        {ESideBarAdType::DoubleSpeed, &DocAdEventConfig::SidebarAdDoubleSpeedReward},
        {ESideBarAdType::VehicleSpeed, &DocAdEventConfig::SidebarAdVehicleSpeedReward},
        {ESideBarAdType::UnloadSpeed, &DocAdEventConfig::SidebarAdUnloadSpeedReward}};
    // Throws for a type that isn't in the map, so a new boost needs an entry here.
    return placements.at(type);
}

void OnBtn(ESSideBarAd& self) {
    PlayUpgradeSound();
    // The film may outlast the button. The type is therefore copied and the button held by a link:
    // the boost starts in either case, and only a living button is redrawn.
    auto start = [type = self.type, button = Link(self)] {
        SeamsOfUi().startSideBarAd(type);
        if (button && !button->IsDisposed()) button->Refresh();
    };
    // With rewarded films turned off, the boost starts at once.
    if (!Seams().isRewardAdEnable()) return start();
    ShowRewarded(PlacementOf(self.type), &DocDesignEventConfig::SideBarAd, start, {static_cast<int>(self.type)});
}

}  // namespace

void ESSideBarAd::RegisterUIEvent() {
    OnClick(esAdCountBtnSideBarAd, *this, OnBtn);
}

void ESSideBarAd::Refresh() {
    BoostState boost = SeamsOfUi().sideBarAd(type);
    bool isRunning = boost.restTime > 0;
    SetActive(*this, boost.isActivate && !boost.isCoolingDown);
    SetActive(esAdCountBtnSideBarAd, !isRunning);
    SetActive(EG_TimeInfoRectTransform, isRunning);
    SetActive(esAdCountBtnSideBarAd->E_AdIconImage, Seams().isRewardAdEnable());
}

void ESSideBarAd::Update() {
    std::int64_t rest = SeamsOfUi().sideBarAd(type).restTime;
    if (rest > 0) SetText(esTimeText, ETimeFormatType::Five, SecondsOf(rest));
}

void ESSpecialAd::Refresh() {
    SetActive(*this, SeamsOfUi().engineerAd().restTime > 0);
}

void ESSpecialAd::Update() {
    std::int64_t rest = SeamsOfUi().engineerAd().restTime;
    if (rest > 0) E_ActionTimeTextRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(SecondsOf(rest)));
}

}  // namespace Corvane
