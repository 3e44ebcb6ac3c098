#pragma once

#include "model/production/producer.h"
#include "ui/kit/unlock_panel.h"

namespace Corvane {

// On a producer that is still locked. The first one of a world opens in other ways.
struct ESProducerUnlockInfo : WidgetOf<Producer, UnlockPanel> {
    GuideElement EG_Guide1RectTransform{this, "BG/EG_Guide1"};  // at the price

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
