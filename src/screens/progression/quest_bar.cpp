/*
 * Shows the current quest on the main screen and pays it out on a tap. Refresh looks up the quest,
 * stores it in the bar and redraws name, reward and progress, and a tap claims that stored quest.
 * When a finish event arrives, the bar lets the reward fly and then refreshes to the quest that is
 * current by then.
 */
#include "screens/progression/quest_bar.h"

#include "config/rows/quest.h"
#include "config/rows/reward.h"
#include "framework/entity/scene.h"
#include "model/economy/reward.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

// Playtime quests count down, others show done and goal. With progress 120 of 300, the first kind
// formats the 180 that are left, the second joins 120 and 300 with a slash.
std::string ProgressText(const Quest& quest) {
    double end = QuestSystem::EndProgress(quest);
    if (quest.DocData().Type == QuestType::GameTime) return TimeFormat::MinuteSecondFormat(end - quest.progress);
    return NumberUnitConversion::ToUnit(quest.progress) + "/" + NumberUnitConversion::ToUnit(end);
}

void ClickFinish(ESQuestBar& self) {
    PlayUpgradeSound();
    // A local reference keeps hold of this quest during the payment, even if a Refresh puts
    // another one into the bar.
    Ref<Quest> quest = self.quest;
    if (quest && QuestSystem::CanFinish(*quest)) QuestHelper::GetQuestReward(*self.DomainScene(), quest->configId);
}

}  // namespace

void ESQuestBar::RegisterUIEvent() {
    OnClick(E_ButtonButton, *this, ClickFinish);
}

void ESQuestBar::Refresh() {
    quest = QuestHelper::GetCurQuest(*DomainScene());
    const bool isLeft = quest && !quest->isFinish;  // the last one stays when all are paid
    SetActive(*this, isLeft);
    if (!isLeft) return;

    const DocQuest& row = quest->DocData();
    const DocReward reward = RewardHelper::PaidAs(row.Reward);
    bool canFinish = QuestSystem::CanFinish(*quest);
    RichTextHelper::SetTextL10N(E_QuestNameRichTextPanel, row.Info);
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.RewardIcon);
    E_RewardIconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(reward.Image);
    E_RewardNumRichTextPanel->SetText(NumberUnitConversion::ToUnit(reward.Count));
    E_ProgressTextRichTextPanel->SetText(ProgressText(*quest));
    SetFillAmountAnim(esProgressBar, QuestSystem::GetProgressPercentage(*quest), true);
    // Must stand before the SetActive below: the background still tells the previous state, so the
    // icon is punched only when the quest turns claimable, not on every redraw.
    if (canFinish && !E_FinishBgImage.GetNode().IsActiveSelf()) ParticleHelper::Punch(E_RewardIconImage.GetNode());
    SetActive(E_FinishBgImage, canFinish);
    SetActive(E_ButtonButton, canFinish);
    EG_GuideRectTransform.ShowFinger(canFinish && !HasDone(GameStatsType::HasFinishQuest));
}

// The flag is set before Refresh, so the finger no longer shows. The flight starts before it too,
// as Refresh may hide the bar, and the last punch hits the icon of the new quest.
void ESQuestBarSystem::OnFinish(ESQuestBar& self, const Quest& quest) {
    PlayMoneySound();
    SetDone(GameStatsType::HasFinishQuest);
    constexpr int icons = 10;
    const DocReward reward = RewardHelper::PaidAs(quest.DocData().Reward);
    UIUtil::FlyReward(self.esProgressBar->uiTransform.WorldPosition(), reward,
                      reward.Type == ERewardType::Gem ? reward.Count : icons);
    self.Refresh();
    ParticleHelper::Punch(self.E_IconImage.GetNode());
}

void QuestFinishEventUIMainRefresh(EntityScene&, const QuestFinishEvent& event) {
    if (auto bar = MainScreen::Find<ESQuestBar>()) ESQuestBarSystem::OnFinish(*bar, *event.data);
}

}  // namespace Corvane
