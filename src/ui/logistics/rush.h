#pragma once

#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "ui/kit/films.h"

namespace Corvane {

// Sells more time for a rush good on its way.
struct UIRush : WidgetOf<Vehicle> {
    ImageElement E_IconImage{this, "Panel/Bg/E_Icon"};
    LabelElement E_DescRichTextPanel{this, "Panel/Bg/E_Desc"};
    LabelElement E_TimeRichTextPanel{this, "Panel/Bg/E_Time"};
    FilmOrFree film{this, "Panel/ES_AdBtn", "Panel/ES_GetBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// A rush good that came in time lies at the hub until the player takes its price.
struct ESRushItem : WidgetOf<Item> {
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_PriceRichTextPanel{this, "BG/E_Price"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
