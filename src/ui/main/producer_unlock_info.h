#pragma once

#include "ui/framework/overlay.h"
#include "ui/kit/unlock_panel.h"

namespace Corvane {

struct Producer;

// On a producer that is still locked. The first one of a world opens in other ways.
struct ESProducerUnlockInfo : UnlockPanel {
    Link<Producer> data;
    GuideElement EG_Guide1RectTransform{this, "BG/EG_Guide1"};  // at the price
};

namespace ESProducerUnlockInfoSystem {

void RegisterUIEvent(ESProducerUnlockInfo& self);
void ShowWindow(ESProducerUnlockInfo& self, Ref<Producer> producer);
void Refresh(ESProducerUnlockInfo& self);
void OnOpenUnlockUI(ESProducerUnlockInfo& self);
void HideUI(ESProducerUnlockInfo& self);

}  // namespace ESProducerUnlockInfoSystem

}  // namespace Corvane
