/*
 * Declares the engineers' button and window. UIEngineer owns two panels and splits one
 * EngineerComponent between them: the first works on the whole component, the second on its senior
 * engineer. Elements are bound to the scene by the paths given here, so a node renamed in the
 * template needs the same change in this place.
 */
#pragma once

#include "features/engineer/engineer.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// In the main window.
struct ESEngineerBtn : MainButton {
    // The statistic named here is the one OnTap reads to decide about the introduction.
    ESEngineerBtn() : MainButton({.window = "UIEngineer", .hasClicked = GameStatsType::HasClickEngineerBtn}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    void OnTap() override;  // the first time the engineers are introduced
};

// The engineers of a world: their level and how near the next one is.
struct ESEngineer : WidgetOf<EngineerComponent> {
    // Goes with the gray button below: Refresh gives both to ShowPrice together with whether the
    // level can be raised.
    WidgetElement<ESGemBtn> esGemBtn{this, "Buttons/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Buttons/ES_GemGrayBtn"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Buttons/ES_AdBtn"};
    WidgetElement<ESMaxBtn> esMaxBtn{this, "Buttons/ES_MaxBtn"};
    WidgetElement<ESProgressBar> esProgressBar{this, "ES_ProgressBar"};
    // Shows a speed in percent, despite its name.
    LabelElement E_TimeRichTextPanel{this, "Attribute/E_Time"};
    LabelElement E_LevelRichTextPanel{this, "E_Avatar/E_Level"};
    ImageElement E_EngineerIconImage{this, "E_EngineerIcon"};
    // Its children are the figures, switched on from the first one up to the number of engineers.
    GroupElement EG_EngineerRectTransform{this, "EG_Engineer"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The senior engineer, who works for a while after each film.
struct ESSeniorEngineer : WidgetOf<Engineer> {
    GroupElement EG_NoActionRectTransform{this, "EG_NoAction"};
    LabelElement E_DurationRichTextPanel{this, "EG_NoAction/E_Duration"};
    // Offered only while the senior engineer isn't working.
    FilmOrFree film{this, "EG_NoAction/ES_AdBtn", "EG_NoAction/ES_GetBtn"};
    GroupElement EG_ActionRectTransform{this, "EG_Action"};
    LabelElement E_CountDownRichTextPanel{this, "EG_Action/E_CountDown"};
    LabelElement E_TimeTextRichTextPanel{this, "Attribute/E_TimeText"};
    LabelElement E_SpeedTextRichTextPanel{this, "Avatar/E_SpeedText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

struct UIEngineer : WidgetOf<EngineerComponent> {
    WidgetElement<ESEngineer> esEngineer{this, "Panel/Bg/ES_Engineer"};
    WidgetElement<ESSeniorEngineer> esSeniorEngineer{this, "Panel/Bg/ES_SeniorEngineer"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override;
    void Refresh() override;
};

}  // namespace Corvane
