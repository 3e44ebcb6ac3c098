#pragma once

#include "ui/framework/overlay.h"

namespace Corvane {

// Buttons that show the player something in the world that can be bought now. A tap moves the camera there.

struct ESNewProductionLineUnlockInfo : Widget {
    ButtonElement E_NewProductionLineUnlockInfoButtonButton{this, "E_NewProductionLineUnlockInfoButton"};
    GuideElement EG_GuideRectTransform{this, "E_NewProductionLineUnlockInfoButton/EG_Guide"};
};

struct ESSpeedRoadTipBtn : Widget {
    ButtonElement E_BtnButton{this, "E_Btn"};
};

void ListCameraTips(OverlayTable& overlays);

}  // namespace Corvane
