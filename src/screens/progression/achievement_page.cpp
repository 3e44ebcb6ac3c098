/*
 * Fills the achievements window, its entries and the button that leads there. The goals come from
 * the AchievementComponent of the current world. The window lists them, and each entry draws its
 * own progress and rewards. A reward that is taken flies off, then the entry has the whole window
 * drawn again.
 */
#include "screens/progression/achievement_page.h"

#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

// The widget must stand in a scene whose current world has this component, since both steps are
// followed without a test for null.
AchievementComponent& GoalsOf(const Widget& widget) {
    return *WorldHelper::GetCurrent(*widget.DomainScene())->GetComponent<AchievementComponent>();
}

void FlyRewards(ESAchievemenInfo& self) {
    Host::Vec3 start = self.rewardItems.GetNode().WorldPosition();
    for (const DocReward& reward : self.data->DocData().Rewards) {
        UIUtil::FlyReward(start, reward, reward.Type == ERewardType::Gem ? 5 : 10, "UIAchievement");
    }
}

void OnGet(ESAchievemenInfo& self) {
    // The data decides whether the reward is given. On a refusal there is no sound, no flight and
    // no redraw.
    if (!AchievementSystem::GetReward(*self.data)) return;
    PlayMoneySound();
    FlyRewards(self);
    self.GetParent<UIAchievement>()->Refresh();  // the next step takes its place
}

void OnClose(UIAchievement& self) {
    PlayUpgradeSound();
    // The closing animation runs on by itself; nothing here waits for its end.
    UIWindowSystem::AnimClose(Ref<Widget>(self)).Forget();
}

}  // namespace

void ESAchievemenInfo::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

void ESAchievemenInfo::Refresh() {
    const DocAchievement& row = data->DocData();
    std::string goal = NumberUnitConversion::ToUnit(AchievementSystem::GetAchievementPoint(*data));
    E_TotalPointRichTextPanel->SetText(goal);
    RichTextHelper::SetTextL10N(E_TitleTextRichTextPanel, row.Title);
    // The same shortened number stands in the total and is filled into the description, so the two
    // can't differ.
    RichTextHelper::SetTextL10N(E_DescTextRichTextPanel, row.Desc, {goal});
    SetFillAmount(esProgressBar, AchievementSystem::GetProgress(*data));

    rewardItems.Show(std::span(row.Rewards), [](ESGetRewardItem& item, const DocReward& reward) {
        ESGetRewardItemSystem::SetInfo(item, reward);
    });
    // The rewards vanish when the last step has been taken. With a step still to come they stay,
    // and the prize image shows beside them because hasGetReward is set.
    SetActive(rewardItems, !data->hasGetReward || AchievementSystem::HasNext(*data));
    SetActive(E_PrizeImage, data->hasGetReward);
    SetActive(esGetBtn, AchievementSystem::CanGetReward(*data));
    SetActive(esGrayGetBtn, !AchievementSystem::IsMax(*data));
}

void UIAchievement::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, OnClose);
}

void UIAchievement::Refresh() {
    // Built anew at each refresh, so the entries follow the component's list after a reward has
    // been taken.
    std::vector<Ref<Achievement>> shown;
    for (const auto& goal : GoalsOf(*this).childToUpgradeList) shown.emplace_back(goal);
    items.Show(shown);
}

bool ESAchievementBtn::IsOffered() const {
    // The button is offered once the feature of this component is active, and the component itself
    // decides about the red dot.
    return FeatureSystem::IsActivate(GoalsOf(*this));
}

bool ESAchievementBtn::HasRedDot() const {
    return AchievementComponentSystem::HasRedDot(GoalsOf(*this));
}

}  // namespace Corvane
