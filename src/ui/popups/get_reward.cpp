/*
 * Fills the reward popups and opens them when something was bought or claimed. Store events and
 * direct callers go through RewardViewHelper to one shared window, while the battle pass popup
 * works out its rewards from the level it is shown with. Both fill their rows through ShowRewards,
 * whatever the type of the reward. The engineer popup has no rows and only gives way to the window
 * beneath it.
 */
#include "ui/popups/get_reward.h"

#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/store.h"
#include "features/battle_pass/battle_pass.h"
#include "features/store/packs.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

template <class Reward>
void ShowRewards(RewardPopup& popup, const std::vector<Reward>& rewards) {
    popup.rewards.Show(rewards,
                       [](ESGetRewardItem& row, const Reward& reward) { ESGetRewardItemSystem::SetInfo(row, reward); });
}

template <class Reward>
void Show(const std::vector<Reward>& rewards) {
    // The window is opened without data and filled afterwards, since its rows can be reached only
    // once GetWindow finds it.
    UIComponentSystem::ShowWindow<UIGetReward>();
    ShowRewards(*UIComponentSystem::GetWindow<UIGetReward>(), rewards);
}

}  // namespace

void RewardPopup::RegisterUIEvent() {
    ClosesWindow(esGetBtn, *this);
}

void UIGetReward::ShowWindow(const Ref<Entity>& shown) {
    // Without import data the rows are left alone, and Show above fills them.
    if (auto given = shown.As<UIGetRewardImportData>()) ShowRewards(*this, given->RewardList);
}

void Awake(UIGetRewardImportData& self, std::vector<DocReward> rewards) {
    self.RewardList = std::move(rewards);
}

Ref<UIGetRewardImportData> UIGetRewardImportDataFactory::New(Entity& parent, std::vector<DocReward> rewards) {
    return parent.AddChild<UIGetRewardImportData>(std::move(rewards));
}

void UIGetRewardBattlePass::ShowWindow(const Ref<Entity>& shown) {
    Ref<BattlePass> level = shown.As<BattlePass>();
    const DocBattlePass& row = level->DocData();
    // The level itself tells which of its two lists was claimed, so claimFree must still be that
    // of the latest claim when the window opens.
    const std::vector<DocReward>& claimed = level->claimFree ? row.FreeRewards : row.PremiumRewards;
    ShowRewards(*this, claimed);
    for (const DocReward& reward : claimed) {
        // Five is an upper limit: FlyReward lowers it to the count of the reward.
        UIUtil::FlyReward(uiTransform.WorldPosition(), reward, 5);
    }
}

void UIGetRewardEngineer::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIGetRewardEngineer& self) {
        PlayUpgradeSound();
        // The engineer window waits hidden and is made visible again before this one closes.
        if (auto engineers = UIComponentSystem::GetWindow("UIEngineer")) SetActive(engineers->UISceneNode, true);
        UIWindowSystem::Close(self);
    });
}

namespace RewardViewHelper {

void ShowUIGetItems(ERewardType type, double count) {
    Show(std::vector<RewardItem>{{type, count}});
}
void ShowUIGetItems(const std::vector<RewardItem>& rewards) {
    Show(rewards);
}
void ShowUIGetItems(const std::vector<DocReward>& rewards) {
    Show(rewards);
}

}  // namespace RewardViewHelper

void AdTicketStoreItemBuyEventUIGetRewardShow(EntityScene&, const AdTicketStoreItemBuyEvent& event) {
    RewardViewHelper::ShowUIGetItems(ERewardType::AdTicket, event.count);
}

void GemStoreItemBuyEventUIGetRewardShow(EntityScene&, const GemStoreItemBuyEvent& event) {
    RewardViewHelper::ShowUIGetItems(ERewardType::Gem, event.count);
}

void OtherPackItemBuyEventSUIGetRewardShow(EntityScene&, const OtherPackItemBuyEvent& event) {
    RewardViewHelper::ShowUIGetItems(event.data->DocData().Rewards);
}

void RemoveAdStoreItemBuyEventUIGetRewardShow(EntityScene&, const RemoveAdStoreItemBuyEvent& event) {
    std::vector<RewardItem> rewards;
    // A count of zero gets no row: 3 tickets and 0 gems show one row, and with both at zero no
    // window opens.
    if (event.adTicketCount >= 1) rewards.push_back({ERewardType::AdTicket, static_cast<double>(event.adTicketCount)});
    if (event.gemCount >= 1) rewards.push_back({ERewardType::Gem, static_cast<double>(event.gemCount)});
    if (!rewards.empty()) RewardViewHelper::ShowUIGetItems(rewards);
}

}  // namespace Corvane
