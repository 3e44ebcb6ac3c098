#pragma once

#include "model/production/producer.h"
#include "ui/kit/films.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// Skips the build of a workshop, for a film or for its price.
struct ESProducerAvailableInfo : WidgetOf<Producer> {
    WidgetElement<ESAdBtn> esAdSkipBtn{this, "BG/ES_AdSkipBtn"};
    WidgetElement<ESProgressBar> esProgressBar{this, "BG/ES_ProgressBar"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

namespace ESProducerAvailableInfoSystem {

void OnGem(ESProducerAvailableInfo& self);

}  // namespace ESProducerAvailableInfoSystem

}  // namespace Corvane
