#pragma once

#include "features/flying_objects/air_drop.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// A crate that a helicopter left.
struct ESAirDropItem : WidgetOf<AirDrop> {
    GroupElement ready{this, "BG/EG_NoTimer"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/EG_NoTimer/Image/ES_GetBtn"};
    GroupElement waiting{this, "BG/EG_Timer"};
    WidgetElement<ESTimeText> time{this, "BG/EG_Timer/Image/ES_TimeText"};
    WidgetElement<ESGetBtn> esOpenUIBtn{this, "BG/EG_Timer/ES_OpenUIBtn"};
    GuideElement guide{this, "BG/EG_Guide"};
    GuideElement waitingGuide{this, "BG/EG_Guide1"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// Shows the player a crate that can be opened.
struct ESAirDropTipBtn : MainButton {
    ESAirDropTipBtn() : MainButton({.button = "E_Btn"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
};

// Brings the opening of a crate nearer.
struct UIKongTou : WidgetOf<AirDrop> {
    FilmOrFree skip{this, "Panel/Bg/Btns/ES_AdBtn", "Panel/Bg/Btns/ES_GetBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/Bg/ES_CloseBtn"};
    LabelElement desc{this, "Panel/Bg/E_Desc"};
    WidgetElement<ESTimeText> time{this, "Panel/Bg/ES_TimeText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

}  // namespace Corvane
