#pragma once

#include "model/production/producer.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// On a working producer: what it makes and how far it is.
struct ESProducerProcessInfo : WidgetOf<Producer> {
    WidgetElement<ESProgressBar> esProgressBar{this, "Bg/ES_ProgressBar"};
    ImageElement E_IconImage{this, "Bg/IconBg/E_Icon"};
    LabelElement E_LevelRichTextPanel{this, "Bg/E_Level"};
    GroupElement EG_PerfectRectTransform{this, "Bg/EG_Perfect"};
    GroupElement EG_RushRectTransform{this, "Bg/EG_Rush"};

    void ShowWindow(const Ref<Entity>& producer) override;
    void Refresh() override;
    void Update() override;
};

}  // namespace Corvane
