#pragma once

#include "model/world/vehicle.h"
#include "ui/kit/buttons.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/texts.h"

namespace Corvane {

// On a vehicle with a special load: the extra price of a perfect good, or how long a rush good still counts as one.
// The time of rush goods runs here, so only while the vehicle can be seen on the map.
struct ESVehicleInfo : WidgetOf<Vehicle> {
    float colorTime = 0;  // the seconds left when the bar was last green

    GroupElement EG_PerfectRectTransform{this, "EG_Perfect"};
    LabelElement E_ExtraMoneyRichTextPanel{this, "EG_Perfect/BG/E_ExtraMoney"};
    GroupElement EG_RushRectTransform{this, "EG_Rush"};
    WidgetElement<ESProgressBar> esProgressBar{this, "EG_Rush/BG/ES_ProgressBar"};
    WidgetElement<ESTimeText> esTimeText{this, "EG_Rush/BG/ES_TimeText"};
    WidgetElement<ESGetBtn> esRushBtn{this, "EG_Rush/BG/ES_RushBtn"};
    GuideElement EG_GuideRectTransform{this, "EG_Rush/BG/EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
    void Hear(OverlayCall call) override;
};

}  // namespace Corvane
