/*
 * Runs the button that starts a world. A click records itself, unlocks the production lines and
 * then the first child, and refreshes the widget, which hides once that child is available for
 * manual work.
 */
#include "ui/main/unlock_first_child.h"

#include "model/kit/available.h"
#include "model/world/production_line.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

GameStatsType StartFlagOf(const World& world) {
    return FlagOfWorld(world,
                       {GameStatsType::HasClickUnlockFirstChildBtn, GameStatsType::HasClickUnlockFirstChildWorld2Btn,
                        GameStatsType::HasClickUnlockFirstChildWorld3Btn});
}

void OnUnlock(ESUnlockFirstChild& self) {
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickUnlockFirstChildBtn);
    // Refresh points the finger for as long as this flag is unset, so it is set before the refresh
    // below.
    SetDone(StartFlagOf(*self.data));
    WorldSystem::UnlockAllProductionLine(*self.data);
    WorldSystem::UnlockFirstChild(*self.data);
    self.Refresh();
}

}  // namespace

void ESUnlockFirstChild::RegisterUIEvent() {
    OnClick(E_UnlockBtnButton, *this, OnUnlock);
}

void ESUnlockFirstChild::Refresh() {
    const auto& lines = *data->GetComponent<ProductionLineComponent>();
    SetActive(*this, !FeatureGroup::IsManualAvailable(*ProductionLineComponentSystem::GetFirstChild(lines)));
    EG_GuideRectTransform.ShowFinger(!HasDone(StartFlagOf(*data)));
}

}  // namespace Corvane
