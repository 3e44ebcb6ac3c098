/*
 * Shows the current quest with its progress and reward, and hides when there is none. The quest is
 * asked from the seams at each refresh and again at each click. A click on a finished quest claims
 * it, plays the effects and refreshes the bar for whatever comes next.
 */
#include "ui/side/quest_bar.h"

#include "app/shell/assets.h"
#include "app/shell/formats.h"
#include "app/shell/rich_text.h"
#include "ui/popups/currency_bar.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

std::string ProgressText(const QuestState& quest) {
    // Quests of play time count down: at 150 of 600 seconds the text shows the 450 that remain.
    if (quest.row.Type == QuestType::GameTime) return TimeFormat::MinuteSecondFormat(quest.end - quest.progress);
    return NumberUnitConversion::ToUnit(quest.progress) + "/" + NumberUnitConversion::ToUnit(quest.end);
}

void FlyReward(ESQuestBar& self, const DocReward& reward) {
    constexpr int icons = 10;
    Host::Vec3 start = self.esProgressBar->uiTransform.WorldPosition();
    if (reward.Type == ERewardType::Money) UIUtil::FlyCurrency(start, icons, CurrencyType::Money);
    // Gems fly one icon each, money a fixed number, and other rewards none.
    if (reward.Type == ERewardType::Gem) UIUtil::FlyCurrency(start, reward.Count, CurrencyType::Gem);
}

void ClickFinish(ESQuestBar& self) {
    PlayUpgradeSound();
    auto quest = SeamsOfUi().currentQuest();
    // The bar may have been drawn earlier, so the quest is checked again before it is claimed.
    if (!quest || !quest->canFinish) return;
    SeamsOfUi().claimQuest();
    PlayMoneySound();
    SetDone(GameStatsType::HasFinishQuest);
    // Uses the quest fetched before the claim, since currentQuest may give another by now.
    FlyReward(self, quest->row.Reward);
    self.Refresh();
}

}  // namespace

void ESQuestBar::RegisterUIEvent() {
    OnClick(E_ButtonButton, *this, ClickFinish);
}

void ESQuestBar::Refresh() {
    auto quest = SeamsOfUi().currentQuest();
    SetActive(*this, quest.has_value());
    if (!quest) return;

    const DocQuest& row = quest->row;
    RichTextHelper::SetTextL10N(E_QuestNameRichTextPanel, row.Info);
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.RewardIcon);
    E_RewardIconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.Reward.Image);
    E_RewardNumRichTextPanel->SetText(NumberUnitConversion::ToUnit(row.Reward.Count));
    E_ProgressTextRichTextPanel->SetText(ProgressText(*quest));
    SetFillAmountAnim(esProgressBar, static_cast<float>(quest->progress / quest->end), true);
    SetActive(E_FinishBgImage, quest->canFinish);
    SetActive(E_ButtonButton, quest->canFinish);
    // The finger helps only until the first quest has been claimed.
    EG_GuideRectTransform.ShowFinger(quest->canFinish && !HasDone(GameStatsType::HasFinishQuest));
}

}  // namespace Corvane
