#pragma once

#include "ui/framework/overlay.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct SpeedRoad;

// On a speed road that can be unlocked, for a film or for money.
struct ESSpeedRoadUnlockInfo : Widget {
    Link<SpeedRoad> data;
    WidgetElement<ESAdBtn> esAdBtn{this, "BG/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};    // in place of the film, once there are none
    WidgetElement<ESGetBtn> esFreeBtn{this, "BG/ES_FreeBtn"};  // for a price of nothing
    GroupElement EG_PriceRectTransform{this, "BG/EG_Price"};   // holds both money buttons
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "BG/EG_Price/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "BG/EG_Price/ES_MoneyGrayBtn"};
};

void ListSpeedRoadOverlay(OverlayTable& overlays);

}  // namespace Corvane
