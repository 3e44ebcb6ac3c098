#pragma once

#include "features/flying_objects/air_drop.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// On a crate: opens it, or shows how long it is still shut.
struct ESAirDropItem : WidgetOf<AirDrop> {
    GroupElement EG_NoTimerRectTransform{this, "BG/EG_NoTimer"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/EG_NoTimer/Image/ES_GetBtn"};
    GroupElement EG_TimerRectTransform{this, "BG/EG_Timer"};
    WidgetElement<ESTimeText> esTimeText{this, "BG/EG_Timer/Image/ES_TimeText"};
    WidgetElement<ESGetBtn> esOpenUIBtn{this, "BG/EG_Timer/ES_OpenUIBtn"};
    GuideElement EG_GuideRectTransform{this, "BG/EG_Guide"};
    GuideElement EG_Guide1RectTransform{this, "BG/EG_Guide1"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// In the main window: leads to a crate that can be opened.
struct ESAirDropTipBtn : MainButton {
    ESAirDropTipBtn() : MainButton({.button = "E_Btn"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
};

// Shortens the wait for a crate.
struct UIKongTou : WidgetOf<AirDrop> {
    FilmOrFree film{this, "Panel/Bg/Btns/ES_AdBtn", "Panel/Bg/Btns/ES_GetBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/Bg/ES_CloseBtn"};
    ImageElement E_BigImageImage{this, "Panel/Bg/E_BigImage"};
    LabelElement E_DescRichTextPanel{this, "Panel/Bg/E_Desc"};
    WidgetElement<ESTimeText> esTimeText{this, "Panel/Bg/ES_TimeText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

}  // namespace Corvane
