/*
 * Lays out the season's strip button and the window behind it, with each element bound to a path
 * in its widget's tree. The window holds a list of levels and two lists of tasks; a row keeps the
 * entity it shows and acts on it when tapped. The window's own state decides when the bar rolls
 * over and when the task sheet may move.
 */
#pragma once

#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "host/clips/clip_player.h"
#include "shell/game_stats.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// The season in the strip at the top of the screen.
struct ESBattlePassBar : MainButton {
    ESBattlePassBar() : MainButton({.window = "UIBattlePass", .hasClicked = GameStatsType::HasClickBattlePassBar}) {}
    LabelElement E_LevelRichTextPanel{this, "E_Icon/E_Level"};
    WidgetElement<ESProgressBarMul> esProgressBarMul{this, "ES_ProgressBarMul"};

    void Refresh() override;

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    bool NeedsFinger() const override { return HasRedDot(); }
};

// One thing that a level gives.
struct ESBattlePassRewardItem : Widget {
    ImageElement E_IconImage{this, "E_Icon"};
    ImageElement E_LightBgImage{this, "E_LightBg"};
    LabelElement E_CountRichTextPanel{this, "E_Count"};
    // Switched by the level's row, as this widget does not know whether its reward was taken.
    GroupElement EG_ClaimedRectTransform{this, "EG_Claimed"};
};

// A level of the season.
struct ESBattlePassItem : WidgetOf<BattlePass> {
    // Goes by the level alone, unlike E_Lock below: an unlocked level without the pass shows only
    // E_Lock.
    GroupElement EG_LockRectTransform{this, "EG_Lock"};
    ImageElement E_UnlockStarImage{this, "EG_Progress/E_UnlockStar"};
    ImageElement E_LockStarImage{this, "EG_Progress/E_LockStar"};
    LabelElement E_LevelRichTextPanel{this, "EG_Progress/E_Level"};
    // Set directly in ShowWindow and animated by Refresh, so a newly shown row does not fill up
    // from an old value.
    WidgetElement<ESProgressBar> esProgressBar{this, "EG_Progress/ES_ProgressBar"};
    RowsElement<ESBattlePassRewardItem> freeItems{this, "EG_Free/EG_FreeReward"};
    RowsElement<ESBattlePassRewardItem> premiumItems{this, "EG_Premium/EG_PremiumReward"};
    WidgetElement<ESGetBtn> esFreeBtn{this, "EG_Free/ES_FreeBtn"};
    // Stays until the premium reward is claimed, even without the pass, as a tap then leads to the
    // purchase.
    WidgetElement<ESGetBtn> esPremiumBtn{this, "EG_Premium/ES_PremiumBtn"};
    GroupElement E_LockRectTransform{this, "EG_Premium/E_Lock"};  // the pass is not bought
    GuideElement EG_GuideRectTransform{this, "EG_Free/EG_Guide"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

// A row of the daily or the growth list. A claimable task shows esGetBtn, one neither claimable
// nor claimed shows the grey button, and a claimed one shows EG_Complete.
struct ESBattlePassTaskItem : WidgetOf<BattlePassTask> {
    LabelElement E_DescRichTextPanel{this, "E_Desc"};
    ImageElement E_StarIconImage{this, "E_StarIcon"};
    LabelElement E_ExpRichTextPanel{this, "E_StarIcon/E_Exp"};
    // Hidden unless the multiplier is above 1; 2 gives "x2".
    LabelElement E_MulRichTextPanel{this, "E_StarIcon/E_Mul"};
    ImageElement E_CanClaimBgImage{this, "E_CanClaimBg"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "ES_GrayGetBtn"};
    GroupElement EG_CompleteRectTransform{this, "EG_Complete"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The levels of the season, and its tasks on a sheet that slides over them.
struct UIBattlePass : Widget {
    Link<BattlePassComponent> data;  // none while it is hidden
    // The level seen by the last Refresh. When the current one differs, the bar fills to its end
    // before it starts anew.
    Link<BattlePass> currentBattlePass;
    // Changes only when a slide has finished, so during one it still holds the old state.
    bool isTaskOpen = false;
    Host::CancelToken taskAnim;  // while the sheet slides

    LabelElement E_DateRichTextPanel{this, "Header/Date/E_Date"};
    // Where the stars of a claimed task fly to.
    ImageElement E_StarIconImage{this, "Header/Bar/E_StarIcon"};
    LabelElement E_LevelRichTextPanel{this, "Header/Bar/E_StarIcon/E_Level"};
    LabelElement E_ExpRichTextPanel{this, "Header/Bar/E_Exp"};
    WidgetElement<ESProgressBarMul> esProgressBarMul{this, "Header/Bar/ES_ProgressBarMul"};
    WidgetElement<ESGetBtn> esPremiumBtn{this, "Header/Offers/ES_PremiumBtn"};
    WidgetElement<ESGetBtn> esLevelBtn{this, "Header/Offers/ES_LevelBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Header/ES_CloseBtn"};
    RowsElement<ESBattlePassItem> levels{this, "EG_ScrollView"};

    PartElement<Host::Animator> EG_TaskAnimator{this, "EG_Task"};
    WidgetElement<ESGetBtn> esOpenTaskBtn{this, "EG_Task/Sheet/ES_OpenTaskBtn"};
    WidgetElement<ESGetBtn> esCloseTaskBtn{this, "EG_Task/Sheet/ES_CloseTaskBtn"};
    // Speaks for the tasks only; an unclaimed level reward does not light it.
    GroupElement E_ReddotRectTransform{this, "EG_Task/Sheet/E_Reddot"};
    ScrollElement dailyScroll{this, "EG_Task/Sheet/DailyTask/ScrollView"};
    ScrollElement growthScroll{this, "EG_Task/Sheet/GrowthTask/ScrollView"};
    RowsElement<ESBattlePassTaskItem> dailyTasks{this, "DailyTask/ScrollView/EG_Daily", "ES_BattlePassTaskItem"};
    RowsElement<ESBattlePassTaskItem> growthTasks{this, "GrowthTask/ScrollView/EG_Growth", "ES_BattlePassTaskItem"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override;
    void Refresh() override;
    void Update() override;
};

namespace UIBattlePassSystem {

void LoadTasks(UIBattlePass& self);  // the lists themselves have changed
// For changes within the tasks: redraws the rows without sorting them again or moving the scroll.
void RefreshTaskItem(UIBattlePass& self);

}  // namespace UIBattlePassSystem

}  // namespace Corvane
