#pragma once

#include <vector>

#include "model/events/store_events.h"
#include "shell/resources_path_wrap.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/get_reward_item.h"

// The popups that tell players what they got. They only show it: whoever grants something has done so before.
namespace Corvane {

struct BattlePass;

struct RewardPopup : Widget {
    RowsElement<ESGetRewardItem> rewards;
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;  // the button closes the window, with a sound
    void HideWindow() override { rewards.Clear(); }

protected:
    explicit RewardPopup(const char* cell) : rewards(this, "Panel/Bg/EG_Rewards", cell) {}
};
struct UIGetReward : RewardPopup {
    UIGetReward() : RewardPopup(ResourcesPathWrap::ESGetRewardItem) {}
    void ShowWindow(const Ref<Entity>& shown) override;  // of a UIGetRewardImportData, its rewards
};
// Rewards that a window can be shown with.
struct UIGetRewardImportData : Entity {
    std::vector<DocReward> RewardList;
};
void Awake(UIGetRewardImportData& self, std::vector<DocReward> rewards);
namespace UIGetRewardImportDataFactory {

Ref<UIGetRewardImportData> New(Entity& parent, std::vector<DocReward> rewards);

}  // namespace UIGetRewardImportDataFactory

// What a level of the season gave. Currencies also fly to their counters.
struct UIGetRewardBattlePass : RewardPopup {
    using Thing = BattlePass;
    UIGetRewardBattlePass() : RewardPopup(ResourcesPathWrap::ESGetRewardBpItem) {}
    void ShowWindow(const Ref<Entity>& shown) override;
};

// Shows the engineers once, over their own window, which waits hidden.
struct UIGetRewardEngineer : Widget {
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    void RegisterUIEvent() override;
};

namespace RewardViewHelper {

// Rewards that come while the popup is open take the place of the ones in it.
void ShowUIGetItems(ERewardType type, double count);
void ShowUIGetItems(const std::vector<RewardItem>& rewards);
void ShowUIGetItems(const std::vector<DocReward>& rewards);

}  // namespace RewardViewHelper

void AdTicketStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const AdTicketStoreItemBuyEvent& event);
void GemStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const GemStoreItemBuyEvent& event);
void OtherPackItemBuyEventSUIGetRewardShow(EntityScene& scene, const OtherPackItemBuyEvent& event);
void RemoveAdStoreItemBuyEventUIGetRewardShow(EntityScene& scene, const RemoveAdStoreItemBuyEvent& event);

}  // namespace Corvane
