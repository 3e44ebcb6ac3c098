#pragma once

#include "model/production/speed_road.h"
#include "ui/kit/films.h"

namespace Corvane {

// On a speed road that can be unlocked, for a film or for money.
struct ESSpeedRoadUnlockInfo : WidgetOf<SpeedRoad> {
    FilmOrFree film{this, "BG/ES_AdBtn", "BG/ES_GetBtn"};
    WidgetElement<ESGetBtn> esFreeBtn{this, "BG/ES_FreeBtn"};  // for a price of nothing
    GroupElement EG_PriceRectTransform{this, "BG/EG_Price"};   // holds both money buttons
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "BG/EG_Price/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "BG/EG_Price/ES_MoneyGrayBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
