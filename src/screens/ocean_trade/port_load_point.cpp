/*
 * Draws the cover of a place at the quay and wires the two ways to lift it, by a film or by money.
 * The buttons act on the PortLoadPoint, and Refresh shows its state.
 */
#include "screens/ocean_trade/port_load_point.h"

#include "config/enums/station.h"
#include "config/rows/ad.h"
#include "config/rows/ocean_trade.h"

namespace Corvane {

void ESPortLoadPoint::RegisterUIEvent() {
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::OceanTradeUnloadPointReward,
          .event = &DocDesignEventConfig::OceanTradeUnloadPointAd,
          .reward = PortLoadPointSystem::Unlock});
    OnClick(esMoneyBtn, *this, [](ESPortLoadPoint& self) {
        PlayMoneySound();
        PortLoadPointSystem::CostUnlock(*self.data);
    });
}

void ESPortLoadPoint::Refresh() {
    SetActive(EG_LockRectTransform, !data->isUnlock);
    // The offers lie below the cover, so an unlocked point has nothing more to draw.
    if (data->isUnlock) return;
    bool isForFilm = data->DocData().UnlcokType == UnlcokType::Ad;
    ShowOffer(film, isForFilm);
    ShowPrice(esMoneyBtn, esMoneyGrayBtn, PortLoadPointSystem::CanCost(*data),
              PortLoadPointSystem::GetUnlockCost(*data).doubleValue);
    if (!isForFilm) return;
    // Must follow ShowPrice, which works on both money buttons, so that a point opened by a film
    // ends up with neither.
    SetActive(esMoneyBtn, false);
    SetActive(esMoneyGrayBtn, false);
}

}  // namespace Corvane
