#pragma once

#include "model/logistics/cargo_hub.h"
#include "ui/kit/films.h"

namespace Corvane {

// The money that waits at a hub. A tap brings it into the wallet.
struct ESCargoHubSale : WidgetOf<CargoHub> {
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "ES_MoneyBtn"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Offers to sell the goods of all that wait before a hub, once there are many of them.
struct ESCargoHubClear : WidgetOf<CargoHub> {
    FilmOrFree film{this, "BG/ES_AdBtn", "BG/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
