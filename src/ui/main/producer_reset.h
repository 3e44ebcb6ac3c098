#pragma once

#include "model/production/producer.h"
#include "ui/kit/films.h"

namespace Corvane {

// Offers a new stage for a producer at its greatest level: it earns more from then on.
struct UIProducerReset : WidgetOf<Producer> {
    LabelElement E_StageRichTextPanel{this, "Panel/E_Stage"};
    LabelElement E_NextStageRichTextPanel{this, "Panel/E_NextStage"};
    LabelElement E_IncomeRichTextPanel{this, "Panel/MiddleArea/Bg/E_Income"};
    ImageElement E_CurIconImage{this, "Panel/MiddleArea/Bg/Cur/E_CurIcon"};
    FilmOrFree film{this, "Panel/DownBarArea/ES_AdBtn", "Panel/DownBarArea/ES_GetBtn"};
    WidgetElement<ESGemBtn> esGemBtn{this, "Panel/DownBarArea/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Panel/DownBarArea/ES_GemGrayBtn"};
    GroupElement EG_GemIncomeRectTransform{this, "Panel/EG_GemIncome"};
    LabelElement E_NowRichTextPanel{this, "Panel/EG_GemIncome/E_Now"};
    LabelElement E_ThenRichTextPanel{this, "Panel/EG_GemIncome/E_Then"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// One thing that is asked for before that, and how much of it there is.
struct ESResetCondition : Widget {
    LabelElement E_CountRichTextPanel{this, "E_Count"};
    LabelElement E_TextRichTextPanel{this, "E_Text"};
    ImageElement E_IconImage{this, "E_Icon"};
};
void SetText(ESResetCondition& self, int count, int needed);

}  // namespace Corvane
