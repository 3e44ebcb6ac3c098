#pragma once

#include "ui/kit/progress_bars.h"

namespace Corvane {

struct Producer;

// On a working producer: what it makes and how far it is.
struct ESProducerProcessInfo : Widget {
    Link<Producer> data;
    WidgetElement<ESProgressBar> esProgressBar{this, "Bg/ES_ProgressBar"};
    ImageElement E_IconImage{this, "Bg/IconBg/E_Icon"};
    LabelElement E_LevelRichTextPanel{this, "Bg/E_Level"};
    GroupElement EG_PerfectRectTransform{this, "Bg/EG_Perfect"};
    GroupElement EG_RushRectTransform{this, "Bg/EG_Rush"};
};

namespace ESProducerProcessInfoSystem {

void ShowWindow(ESProducerProcessInfo& self, Ref<Producer> producer);
void Refresh(ESProducerProcessInfo& self);
void Update(ESProducerProcessInfo& self);

}  // namespace ESProducerProcessInfoSystem

}  // namespace Corvane
