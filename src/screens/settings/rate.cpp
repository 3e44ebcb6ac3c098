/*
 * Asks for a rating and remembers that it was asked. Either answer records HasRate and closes the
 * window; Yes does this through the No handler first, and then brings up the rating itself.
 */
#include "screens/settings/rate.h"

#include "features/store/ad_view.h"
#include "screens/announcements.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

void OnNo(UIRate& self) {
    SetDone(GameStatsType::HasRate);
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

void OnYes(UIRate& self) {
    OnNo(self);
    AdViewComponentSystem::ShowRate();
}

}  // namespace

void UIRate::RegisterUIEvent() {
    OnClick(E_YesButton, *this, OnYes);
    OnClick(E_NoButton, *this, OnNo);
}

void RateFeatureActivateEventUIRateShow(EntityScene& scene, const RateFeatureActivateEvent&) {
    Announce(scene, NameOf<UIRate>());
}

}  // namespace Corvane
