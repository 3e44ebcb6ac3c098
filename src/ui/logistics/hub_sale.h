#pragma once

#include "ui/framework/overlay.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct CargoHub;

// The money that waits at a hub. A tap brings it into the wallet.
struct ESCargoHubSale : Widget {
    Link<CargoHub> data;
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "ES_MoneyBtn"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};
};

// Offers to sell the goods of all that wait before a hub, once there are many of them.
struct ESCargoHubClear : Widget {
    Link<CargoHub> data;
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};  // once there are no advertisements
    WidgetElement<ESAdBtn> esAdBtn{this, "BG/ES_AdBtn"};
};

void ListHubSaleOverlays(OverlayTable& overlays);

}  // namespace Corvane
