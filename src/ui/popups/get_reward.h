#pragma once

#include <vector>

#include "model/events/store_events.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/get_reward_item.h"

// The popups that tell players what they got. They only show it: whoever grants something has done so before.
namespace Corvane {

struct RewardPopup : Widget {
    GroupElement EG_RewardsRectTransform{this, "Panel/Bg/EG_Rewards"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    std::vector<Link<Widget>> rewardItems;  // the cells
};

namespace RewardPopupSystem {

void RegisterUIEvent(RewardPopup& self);  // the button closes the window, with a sound
void Clear(RewardPopup& self);

template <class Reward>
void LoadRewards(RewardPopup& self, std::string_view cell, const std::vector<Reward>& rewards) {
    Clear(self);
    for (const Reward& reward : rewards) {
        auto item = AddPooledWidget<ESGetRewardItem>(self, cell, self.EG_RewardsRectTransform.GetNode());
        ESGetRewardItemSystem::SetInfo(*item, reward);
        self.rewardItems.push_back(item);
    }
}

}  // namespace RewardPopupSystem

struct UIGetReward : RewardPopup {};
struct UIGetRewardBattlePass : RewardPopup {};

// Shows the engineers once, over their own window, which waits hidden.
struct UIGetRewardEngineer : Widget {
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
};
namespace UIGetRewardEngineerSystem {
void RegisterUIEvent(UIGetRewardEngineer& self);
}

namespace RewardViewHelper {

// Rewards that come while the popup is open take the place of the ones in it.
void ShowUIGetItems(ERewardType type, double count);
void ShowUIGetItems(const std::vector<RewardItem>& rewards);
void ShowUIGetItems(const std::vector<DocReward>& rewards);

// What a level of the battle pass gave. Currencies also fly to their counters. Nothing changes while it is open.
void ShowBattlePassRewards(const std::vector<DocReward>& rewards);

}  // namespace RewardViewHelper

void ListRewardPopups(WindowTable& windows);

void AdTicketStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const AdTicketStoreItemBuyEvent& event);
void GemStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const GemStoreItemBuyEvent& event);
void RemoveAdStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const RemoveAdStoreItemBuyEvent& event);

}  // namespace Corvane
