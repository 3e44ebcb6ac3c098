#pragma once

#include "framework/entity/scene.h"
#include "model/events/app_events.h"
#include "model/events/store_events.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// Hands out the first free period, and thanks for the purchase.
struct UIGetVehicleSpeedUp : Widget {
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    GroupElement thanks{this, "Panel/Bg/Thanks"};
    LabelElement freeTime{this, "Panel/Bg/E_Free"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Offers to keep the speed-up for good. Opens by itself once after each free period.
struct UIVehicleSpeedUpPurchase : Widget {
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "Panel/ES_RealCurrencyBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;  // once it is bought, the window goes
};

void VehicleSpeedUpActionStopEventShowPuichaseUI(EntityScene& scene, const VehicleSpeedUpActionStopEvent& event);
void HideWindowEventShowVehicleSpeedPurchaseUI(EntityScene& scene, const HideWindowEvent& event);

}  // namespace Corvane
