/*
 * Offers a locked speed road for a film, for money or for nothing. Refresh hides the widget while
 * the road can't be unlocked and otherwise picks the offer from the road's row and its price. The
 * film hands out its reward through AdUnlock, while the free button and the money button both end
 * in OnMoney.
 */
#include "ui/logistics/speed_road_unlock_info.h"

#include "config/rows/ad.h"
#include "config/rows/speed_road.h"

namespace Corvane {

namespace {

void OnMoney(ESSpeedRoadUnlockInfo& self) {
    PlayUpgradeSound();
    SpeedRoadSystem::Unlock(*self.data);
}

}  // namespace

void ESSpeedRoadUnlockInfo::RegisterUIEvent() {
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::SpeedRoadReward,
          .event = &DocDesignEventConfig::SpeedRoadAd,
          .reward = SpeedRoadSystem::AdUnlock,
          .countFree = [](SpeedRoad& road) { SpeedRoadSystem::AddRemoveAdCount(road); }});
    OnClick(esFreeBtn, *this, OnMoney);
    OnClick(esMoneyBtn, *this, OnMoney);
}

void ESSpeedRoadUnlockInfo::Refresh() {
    const SpeedRoad& road = *data;
    SetActive(*this, SpeedRoadSystem::CanUnlock(road));
    if (!uiTransform.IsActiveSelf()) return;

    bool isForFilm = road.DocData().IsAdUnlock;
    double price = SpeedRoadSystem::GetUnlockCost(road).doubleValue;
    // A price of 50 shows the price group and hides the free button, a price of 0 turns that
    // round. A road for a film shows neither.
    bool isSold = !isForFilm && price > 0;
    ShowPrice(esMoneyBtn, esMoneyGrayBtn, SpeedRoadSystem::CanCost(road), price);
    SetActive(EG_PriceRectTransform, isSold);
    SetActive(esFreeBtn, !isForFilm && !isSold);
    ShowOffer(film, isForFilm, SpeedRoadSystem::HasTimer(road));
}

}  // namespace Corvane
