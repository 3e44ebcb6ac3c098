#include "screens/settings/rate.h"

#include "framework/core/log.h"

namespace Corvane {

namespace {

void OnNo(UIRate& self) {
    SetDone(GameStatsType::HasRate);
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

void OnYes(UIRate& self) {
    LogPrinter::Info("the player wants to rate the game; this device has no store that asks");
    OnNo(self);
}

}  // namespace

void UIRate::RegisterUIEvent() {
    OnClick(E_YesButton, *this, OnYes);
    OnClick(E_NoButton, *this, OnNo);
}

void RateFeatureActivateEventUIRateShow(EntityScene&, const RateFeatureActivateEvent&) {
    UIComponentSystem::ShowWindow<UIRate>();
}

}  // namespace Corvane
