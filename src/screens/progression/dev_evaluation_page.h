/*
 * Declares the score sheet window, its two kinds of row, the window with the claimed prizes and
 * the main-screen button. The score sheet is bound to the rating component and redraws its grades,
 * points and offers from it, while the row widgets each show a single point entry or grade. The
 * same reward row serves three places: the next grade's prize, the unlock list and the prize
 * window.
 */
#pragma once

#include "features/progression/dev_evaluation.h"
#include "shell/game_stats.h"
#include "ui/framework/rows.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// What one kind of deed has scored.
struct ESDevEvaluationPointItem : WidgetOf<DevEvaluationPoint> {
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_DescRichTextPanel{this, "BG/E_Desc"};
    LabelElement E_CountRichTextPanel{this, "BG/E_Count"};

    void Refresh() override;
};

// What a grade brings.
struct ESDevEvaluationRewardItem : WidgetOf<DevEvaluation> {
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_CountRichTextPanel{this, "BG/E_Count"};

    void Refresh() override;
};

// The score sheet of the company, its prizes, and the time that is left.
struct UIDevEvaluation : WidgetOf<DevEvaluationComponent> {
    ImageElement E_HighestIconImage{this, "UI_Fit/Panel/EG_Top/ScoreBg/E_HighestIcon"};
    LabelElement E_HighestScoreTextRichTextPanel{this, "UI_Fit/Panel/EG_Top/ScoreBg/E_HighestScoreText"};
    ImageElement E_CurIconImage{this, "UI_Fit/Panel/EG_Top/SceneNode/E_CurIcon"};
    LabelElement E_CurScoreRichTextPanel{this, "UI_Fit/Panel/EG_Top/SceneNode/E_CurScore"};
    WidgetElement<ESProgressBar> esProgressBar{this, "UI_Fit/Panel/EG_Top/SceneNode/ES_ProgressBar"};
    ImageElement E_NextIconImage{this, "UI_Fit/Panel/EG_Top/SceneNode/E_NextIcon"};
    // Shown only while there is a next grade with a reward; EG_NextNull below is shown only when
    // there is no next grade.
    GroupElement EG_CurRewardRectTransform{this, "UI_Fit/Panel/EG_Top/SceneNode/EG_CurReward"};
    // A single fixed widget rather than a list; it is given the next grade on each redraw that
    // finds one.
    WidgetElement<ESDevEvaluationRewardItem> esDevEvaluationRewardItem{
        this, "UI_Fit/Panel/EG_Top/SceneNode/EG_CurReward/ES_DevEvaluationRewardItem"};
    GroupElement EG_NextNullRectTransform{this, "UI_Fit/Panel/EG_Top/SceneNode/EG_NextNull"};
    WidgetElement<ESMoneyBar> esMoneyBar{this, "UI_Fit/Panel/EG_Top/ES_MoneyBar"};
    WidgetElement<ESGemBar> esGemBar{this, "UI_Fit/Panel/EG_Top/ES_GemBar"};
    WidgetElement<ESSettingBtn> esSettingBtn{this, "UI_Fit/Panel/EG_Top/ES_SettingBtn"};
    // Holds unlocked deeds only, and is emptied when the window hides.
    RowsElement<ESDevEvaluationPointItem> pointItems{
        this, "UI_Fit/Panel/EG_Middle/Bg/EG_ScrollView/Viewport/EG_Content", "ES_DevEvaluationPointItem"};
    // Holds only the grades that pay something, so it can be shorter than the unlock list of the
    // component.
    RowsElement<ESDevEvaluationRewardItem> unlockItems{this, "UI_Fit/Panel/Bottom/Image/EG_Rewards",
                                                       "ES_DevEvaluationRewardItem"};
    WidgetElement<ESGetBtn> esGetBtn{this, "UI_Fit/Panel/Bottom/ES_GetBtn"};
    GroupElement EG_TimeRectTransform{this, "UI_Fit/Panel/Bottom/EG_Time"};
    WidgetElement<ESTimeText> esTimeText{this, "UI_Fit/Panel/Bottom/EG_Time/ES_TimeText"};
    // Each offer spans two nodes, one button for the film and one for the free way, which are
    // switched together through ShowOffer.
    FilmOrFree longer{this, "UI_Fit/Panel/Bottom/ES_ContinueBtn", "UI_Fit/Panel/Bottom/ES_ContinueGetBtn"};
    FilmOrFree finish{this, "UI_Fit/Panel/Bottom/ES_FinishBtn", "UI_Fit/Panel/Bottom/ES_FinishGetBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/ES_CloseBtn"};

    void RegisterUIEvent() override;
    // Replaces the base behaviour of taking the shown entity: the component is looked up from the
    // scene instead.
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
    // Moves only the remaining time; scores and buttons change through Refresh.
    void Update() override;
};

// The prizes that were just taken.
struct UIGetRewardDevEvaluation : Widget {
    // Uses a row of its own name, not the one of the score sheet, though both are filled by the
    // same widget type.
    RowsElement<ESDevEvaluationRewardItem> rewardItems{this, "Panel/Bg/EG_Rewards", "ES_DevEvaluationRewardItemResult"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void HideWindow() override { rewardItems.Clear(); }
};

// Adds the current grade's icon and the progress bar to the common button. It is offered while the
// rating is active, and its red dot shows when no timer runs.
struct ESDevEvaBtn : MainButton {
    ESDevEvaBtn() : MainButton({.window = "UIDevEvaluation", .hasClicked = GameStatsType::HasClickDevEvaBtn}) {}
    ImageElement E_CurIconImage{this, "E_Button/E_CurIcon"};
    WidgetElement<ESProgressBar> esProgressBar{this, "E_Button/ES_ProgressBar"};

    void Refresh() override;

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
};

}  // namespace Corvane
