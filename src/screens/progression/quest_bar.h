#pragma once

#include "features/progression/quest.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// The quest that the player is at, and its reward once it is done.
struct ESQuestBar : Widget {
    Link<Quest> quest;  // the one shown

    WidgetElement<ESProgressBar> esProgressBar{this, "ES_ProgressBar"};
    ImageElement E_FinishBgImage{this, "E_FinishBg"};
    ImageElement E_RewardIconImage{this, "E_RewardGrid/E_RewardIcon"};
    LabelElement E_RewardNumRichTextPanel{this, "E_RewardGrid/E_RewardIcon/E_RewardNum"};
    LabelElement E_QuestNameRichTextPanel{this, "E_QuestName"};
    ImageElement E_IconImage{this, "E_Icon"};
    LabelElement E_ProgressTextRichTextPanel{this, "E_ProgressText"};
    ButtonElement E_ButtonButton{this, "E_Button"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

namespace ESQuestBarSystem {

void OnFinish(ESQuestBar& self, const Quest& quest);  // it was paid: its reward flies, the next one is shown

}  // namespace ESQuestBarSystem

void QuestFinishEventUIMainRefresh(EntityScene& scene, const QuestFinishEvent& event);

}  // namespace Corvane
