#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct Item;
struct Vehicle;

// Sells more time for a rush good on its way.
struct UIRush : Widget {
    Link<Vehicle> data;
    ImageElement E_IconImage{this, "Panel/Bg/E_Icon"};
    LabelElement E_DescRichTextPanel{this, "Panel/Bg/E_Desc"};
    LabelElement E_TimeRichTextPanel{this, "Panel/Bg/E_Time"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Panel/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};  // once there are no advertisements
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
};

// A rush good that came in time lies at the hub until the player takes its price.
struct ESRushItem : Widget {
    Link<Item> item;
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_PriceRichTextPanel{this, "BG/E_Price"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};
};

void ListRushWindow(WindowTable& windows);
void ListRushItemOverlay(OverlayTable& overlays);

}  // namespace Corvane
