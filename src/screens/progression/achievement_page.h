/*
 * Declares the goals window and the main-screen button that leads to it. The window lists one row
 * widget for each goal, and a row binds its labels, progress bar, rewards and claim buttons to
 * child nodes by path. Those paths are plain strings, so a node that is moved or renamed has to be
 * changed here too.
 */
#pragma once

#include "features/progression/achievement.h"
#include "shell/game_stats.h"
#include "shell/resources_path_wrap.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/get_reward_item.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// One goal of the present world.
struct ESAchievemenInfo : WidgetOf<Achievement> {
    LabelElement E_TitleTextRichTextPanel{this, "Bg/TitleBg/E_TitleText"};
    LabelElement E_DescTextRichTextPanel{this, "Bg/E_DescText"};
    LabelElement E_TotalPointRichTextPanel{this, "Bg/E_TotalPoint"};
    WidgetElement<ESProgressBar> esProgressBar{this, "Bg/ES_ProgressBar"};
    RowsElement<ESGetRewardItem> rewardItems{this, "Bg/EG_Reward", ResourcesPathWrap::ESGetRewardItemAchievement};
    WidgetElement<ESGetBtn> esGetBtn{this, "Bg/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "Bg/ES_GrayGetBtn"};
    ImageElement E_PrizeImage{this, "Bg/E_Prize"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Shows of each kind of goal the step that the player is at.
struct UIAchievement : Widget {
    RowsElement<ESAchievemenInfo> items{this, "UIFit/Panel/EG_Content"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UIFit/Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The window is given by its name as text, so renaming UIAchievement must be followed here by
// hand; the compiler won't notice.
struct ESAchievementBtn : MainButton {
    ESAchievementBtn() : MainButton({.window = "UIAchievement", .hasClicked = GameStatsType::HasClickAchievementBtn}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
};

}  // namespace Corvane
