/*
 * Ties the settings window, the language window and its rows to their nodes by path. The windows
 * keep no settings of their own: Refresh takes them from the scene's component or the language
 * table, and the handlers bound in RegisterUIEvent write them back.
 */
#pragma once

#include "config/enums/language.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// The settings, and the languages behind them.
struct UISetting : Widget {
    ToggleElement E_MusicSettingToggleToggle{this, "Panel/MiddleArea/E_MusicSettingToggle"};
    ToggleElement E_SoundSettingToggleToggle{this, "Panel/MiddleArea/E_SoundSettingToggle"};
    ToggleElement E_VibrationSettingToggleToggle{this, "Panel/MiddleArea/E_VibrationSettingToggle"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};  // to the languages
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

struct ESSwitchLanguageItem : Widget {
    // Filled from the table row by SetInfo and read by OnChoose at the tap, so it has to match the
    // name on show.
    LanguageType language{};
    ButtonElement E_BtnButton{this, "E_Btn"};
    LabelElement E_TextText{this, "E_Btn/E_Text"};
    ImageElement E_SelectImage{this, "E_Btn/E_Select"};  // on the language in use

    void RegisterUIEvent() override;
};

struct UISwitchLanguage : Widget {
    RowsElement<ESSwitchLanguageItem> rows{this, "Panel/E_ScrollView/Viewport/EG_Content", "ES_SwitchLanguageItem"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
