#include "ui/logistics/speed_road_unlock_info.h"

#include "model/production/speed_road.h"
#include "model/seams.h"

namespace Corvane {

namespace ESSpeedRoadUnlockInfoSystem {

namespace {

void Refresh(ESSpeedRoadUnlockInfo& self) {
    const SpeedRoad& road = *self.data;
    SetActive(self, SpeedRoadSystem::CanUnlock(road));
    if (!self.uiTransform.IsActiveSelf()) return;

    bool isForFilm = road.DocData().IsAdUnlock;
    bool hasAds = Seams().isRewardAdEnable();
    double price = SpeedRoadSystem::GetUnlockCost(road).doubleValue;
    bool isSold = !isForFilm && price > 0;
    ShowPrice(self.esMoneyBtn, self.esMoneyGrayBtn, SpeedRoadSystem::CanCost(road), price);
    SetActive(self.EG_PriceRectTransform, isSold);
    SetActive(self.esFreeBtn, !isForFilm && !isSold);
    SetActive(self.esAdBtn, isForFilm && hasAds);
    SetActive(self.esGetBtn, isForFilm && !hasAds && !SpeedRoadSystem::HasTimer(road));
}

void ShowWindow(ESSpeedRoadUnlockInfo& self, Ref<SpeedRoad> road) {
    self.data = road;
    Refresh(self);
}

void AdUnlock(ESSpeedRoadUnlockInfo& self) {
    SpeedRoadSystem::AdUnlock(*self.data);
}

void OnAd(ESSpeedRoadUnlockInfo& self) {
    PlayUpgradeSound();
    ShowRewarded(self, &DocAdEventConfig::SpeedRoadReward, &DocDesignEventConfig::SpeedRoadAd, AdUnlock);
}

void OnGet(ESSpeedRoadUnlockInfo& self) {
    PlayUpgradeSound();
    AdUnlock(self);
    SpeedRoadSystem::AddRemoveAdCount(*self.data);
}

void OnMoney(ESSpeedRoadUnlockInfo& self) {
    PlayUpgradeSound();
    SpeedRoadSystem::Unlock(*self.data);
}

void RegisterUIEvent(ESSpeedRoadUnlockInfo& self) {
    OnClick(self.esAdBtn, self, OnAd);
    OnClick(self.esGetBtn, self, OnGet);
    OnClick(self.esFreeBtn, self, OnMoney);
    OnClick(self.esMoneyBtn, self, OnMoney);
}

}  // namespace

}  // namespace ESSpeedRoadUnlockInfoSystem

void ListSpeedRoadOverlay(OverlayTable& overlays) {
    overlays.Add<ESSpeedRoadUnlockInfo>()
        .Register<ESSpeedRoadUnlockInfoSystem::RegisterUIEvent>()
        .Show<ESSpeedRoadUnlockInfoSystem::ShowWindow>()
        .On<OverlayCall::Refresh, ESSpeedRoadUnlockInfoSystem::Refresh>();
}

}  // namespace Corvane
