#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct World;

// Goes on to the next world, or offers it while it is locked.
struct ESNextWorldBtn : Widget {
    ButtonElement E_NextWorldButtonButton{this, "E_NextWorldButton"};
    GuideElement EG_GuideRectTransform{this, "E_NextWorldButton/EG_Guide"};
};

struct ESPreWorldBtn : Widget {
    ButtonElement E_PreWorldButtonButton{this, "E_PreWorldButton"};
};

struct UIWorldUnlock : Widget {
    Link<World> data;
    GroupElement EG_UnlockUIRectTransform{this, "Panel/EG_UnlockUI"};  // its children are one for each world
    GroupElement EG_BGRectTransform{this, "Panel/Bg/EG_BG"};           // so are these
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "Panel/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "Panel/ES_MoneyGrayBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
};

void ListWorldWindow(WindowTable& windows);
void ListWorldButtons(OverlayTable& overlays);

}  // namespace Corvane
