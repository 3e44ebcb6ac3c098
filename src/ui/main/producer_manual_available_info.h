#pragma once

#include "host/scene/tween.h"
#include "model/production/producer.h"
#include "ui/kit/build_info.h"

namespace Corvane {

// On a producer that is unlocked and doesn't work yet.
struct ESProducerManualAvailableInfo : WidgetOf<Producer, BuildInfo> {
    Host::Tween tween;  // of the bar

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& producer) override;
    void Refresh() override;
    void Update() override;
    void Hear(OverlayCall call) override;
};

}  // namespace Corvane
