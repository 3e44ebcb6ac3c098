/*
 * Declares the window that stands before a play and the main-screen button that leads to it. Each
 * finds its elements by paths below its own root and shows the state of the OceanTradeComponent.
 * Refresh picks the groups that fit this state, while the window's Update keeps the countdown
 * going between refreshes.
 */
#pragma once

#include "features/ocean_trade/ocean_trade.h"
#include "shell/game_stats.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// The way to the port: how long a play lasts, how many are left today, and the pause between them.
struct UIOceanTradeEnter : WidgetOf<OceanTradeComponent> {
    GroupElement EG_EnterRectTransform{this, "Panel/EG_Enter"};
    LabelElement E_TimeTextRichTextPanel{this, "Panel/EG_Enter/E_TimeText"};
    LabelElement E_RemainTimesRichTextPanel{this, "Panel/EG_Enter/E_RemainTimes"};
    WidgetElement<ESGetBtn> esEnterBtn{this, "Panel/EG_Enter/ES_EnterBtn"};
    GroupElement EG_CoolRectTransform{this, "Panel/EG_Cool"};
    WidgetElement<ESTimeText> esCoolTime{this, "Panel/EG_Cool/ES_CoolTime"};
    // Both forms of the offer lie below EG_Cool, so they belong to the pause and go away with that
    // group.
    FilmOrFree skip{this, "Panel/EG_Cool/ES_AdSkipBtn", "Panel/EG_Cool/ES_SkipBtn"};
    GroupElement EG_NoTimesRectTransform{this, "Panel/EG_NoTimes"};
    GuideElement EG_GuideRectTransform{this, "Panel/EG_Guide"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// Gives MainButton a window name and a click flag, but overrides OnTap because the window has to
// be opened with the component.
struct ESOceanTradeBtn : MainButton {
    ESOceanTradeBtn()
        : MainButton({.window = "UIOceanTradeEnter", .hasClicked = GameStatsType::HasClickOpenOceanTradeBtn}) {}
    GroupElement EG_CoolRectTransform{this, "E_Button/EG_Cool"};
    WidgetElement<ESTimeText> esTimeText{this, "E_Button/EG_Cool/ES_TimeText"};
    GroupElement EG_EnterRectTransform{this, "E_Button/EG_Enter"};

    void Refresh() override;

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    void OnTap() override;
};

}  // namespace Corvane
