#pragma once

#include "model/economy/reward.h"
#include "ui/framework/widget.h"

namespace Corvane {

struct DocReward;

// One reward of a list: a picture, an amount and perhaps a word about it.
struct ESGetRewardItem : Widget {
    ImageElement E_IconImage{this, "Bg/E_Icon"};
    LabelElement E_DescRichTextPanel{this, "Bg/E_Desc"};
    LabelElement E_CountRichTextPanel{this, "Bg/E_Count"};
};

namespace ESGetRewardItemSystem {

void SetInfo(ESGetRewardItem& self, const DocReward& reward);
void SetInfo(ESGetRewardItem& self, const RewardItem& reward);

void SetIcon(ESGetRewardItem& self, std::string_view picture);  // none for a key that isn't in the table
void SetCount(ESGetRewardItem& self, double count);             // hidden from 0 down
void SetDesc(ESGetRewardItem& self, const std::string& text);

}  // namespace ESGetRewardItemSystem

}  // namespace Corvane
