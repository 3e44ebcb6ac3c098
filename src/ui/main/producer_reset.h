#pragma once

#include "ui/kit/buttons.h"

namespace Corvane {

struct Producer;

// Offers a new stage for a producer at its greatest level: it earns more from then on.
struct UIProducerReset : Widget {
    Link<Producer> data;
    LabelElement E_StageRichTextPanel{this, "Panel/E_Stage"};
    LabelElement E_NextStageRichTextPanel{this, "Panel/E_NextStage"};
    LabelElement E_IncomeRichTextPanel{this, "Panel/MiddleArea/Bg/E_Income"};
    ImageElement E_CurIconImage{this, "Panel/MiddleArea/Bg/Cur/E_CurIcon"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Panel/DownBarArea/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/DownBarArea/ES_GetBtn"};
    WidgetElement<ESGemBtn> esGemBtn{this, "Panel/DownBarArea/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Panel/DownBarArea/ES_GemGrayBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
};

namespace UIProducerResetSystem {

void RegisterUIEvent(UIProducerReset& self);
void ShowWindow(UIProducerReset& self, Ref<Producer> producer);

}  // namespace UIProducerResetSystem

}  // namespace Corvane
