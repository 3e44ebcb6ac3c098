/*
 * Fills a reward item from a config row or from a granted reward. Both SetInfo overloads end in
 * the same three setters, and those for amount and words hide their label when there is nothing to
 * show, so an item can be filled again.
 */
#include "ui/kit/get_reward_item.h"

#include "config/rows/reward.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/resources_path_wrap.h"

namespace Corvane::ESGetRewardItemSystem {

namespace {

const char* PictureOf(ERewardType type) {
    switch (type) {
        case ERewardType::Money:
            return ResourcesPathWrap::MoneySpritePath;
        case ERewardType::Gem:
            return ResourcesPathWrap::GemSpritePath;
        case ERewardType::Coin:
            return ResourcesPathWrap::CoinSpritePath;
        case ERewardType::AdTicket:
            return ResourcesPathWrap::AdTicketSpritePath;
        case ERewardType::RandomEquip:
            return ResourcesPathWrap::CardSpritePath;
        default:
            // SetInfo takes null as no picture and leaves the icon as it was.
            return nullptr;
    }
}

}  // namespace

void SetInfo(ESGetRewardItem& self, const DocReward& reward) {
    // Only the picture comes from what the reward is paid as; amount and words are the row's own.
    SetIcon(self, RewardHelper::PaidAs(reward).Image);
    SetCount(self, reward.Count);
    SetDesc(self, reward.Desc);
}

void SetInfo(ESGetRewardItem& self, const RewardItem& reward) {
    if (const char* picture = PictureOf(reward.rewardType)) SetIcon(self, picture);
    SetCount(self, reward.count);
    SetDesc(self, "");
}

void SetIcon(ESGetRewardItem& self, std::string_view picture) {
    self.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(picture);
}

void SetCount(ESGetRewardItem& self, double count) {
    // A count of 5 is shown, while 0 or -1 hides the label and leaves its old text.
    SetActive(self.E_CountRichTextPanel, count > 0);
    if (count > 0) self.E_CountRichTextPanel->SetText(NumberUnitConversion::ToUnit(count));
}

void SetDesc(ESGetRewardItem& self, const std::string& text) {
    SetActive(self.E_DescRichTextPanel, !text.empty());
    if (!text.empty()) self.E_DescRichTextPanel->SetText(text);
}

}  // namespace Corvane::ESGetRewardItemSystem
