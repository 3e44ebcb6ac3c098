#include "ui/main/unlock_first_child.h"

#include "model/kit/available.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane::ESUnlockFirstChildSystem {

namespace {

GameStatsType StartFlagOf(const World& world) {
    return FlagOfWorld(world,
                       {GameStatsType::HasClickUnlockFirstChildBtn, GameStatsType::HasClickUnlockFirstChildWorld2Btn,
                        GameStatsType::HasClickUnlockFirstChildWorld3Btn});
}

void OnUnlock(ESUnlockFirstChild& self) {
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickUnlockFirstChildBtn);
    SetDone(StartFlagOf(*self.data));
    WorldSystem::UnlockAllProductionLine(*self.data);
    WorldSystem::UnlockFirstChild(*self.data);
    Refresh(self);
}

}  // namespace

void RegisterUIEvent(ESUnlockFirstChild& self) {
    OnClick(self.E_UnlockBtnButton, self, OnUnlock);
}

void ShowWindow(ESUnlockFirstChild& self, Ref<World> world) {
    if (!world) return;
    self.data = world;
    Refresh(self);
}

void Refresh(ESUnlockFirstChild& self) {
    const auto& lines = *self.data->GetComponent<ProductionLineComponent>();
    SetActive(self, !FeatureGroup::IsManualAvailable(*ProductionLineComponentSystem::GetFirstChild(lines)));
    self.EG_GuideRectTransform.ShowFinger(!HasDone(StartFlagOf(*self.data)));
}

}  // namespace Corvane::ESUnlockFirstChildSystem
