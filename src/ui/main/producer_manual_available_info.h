#pragma once

#include "host/scene/tween.h"
#include "ui/kit/build_info.h"

namespace Corvane {

struct Producer;

// On a producer that is unlocked and doesn't work yet.
struct ESProducerManualAvailableInfo : BuildInfo {
    Link<Producer> data;
    Host::Tween tween;  // of the bar
};

namespace ESProducerManualAvailableInfoSystem {

void RegisterUIEvent(ESProducerManualAvailableInfo& self);
void ShowWindow(ESProducerManualAvailableInfo& self, Ref<Producer> producer);
void Refresh(ESProducerManualAvailableInfo& self);
void Update(ESProducerManualAvailableInfo& self);
void SetFillAmount(ESProducerManualAvailableInfo& self);
void PlayAvailableTimerRunProgressAnim(ESProducerManualAvailableInfo& self);

}  // namespace ESProducerManualAvailableInfoSystem

}  // namespace Corvane
