#pragma once

#include <cstdint>
#include <vector>

#include "features/store/ad_sdk_wrapper.h"
#include "framework/entity/scene.h"
#include "model/events/ad_events.h"
#include "model/events/app_events.h"
#include "ui/framework/widget.h"

namespace Corvane {

// Finds the moment for a break: never over another window, and not without a warning.
struct AdInterstitialViewComponent : Entity {
    bool prepareToShow = false;  // a break is due
    bool isCountering = false;   // the player is being warned
    Host::CancelToken counteringCancellationToken;
    std::vector<ADSdkWrapper::FilmListener> listeners;
    std::int64_t payOfferTime = 0;
};
void Awake(AdInterstitialViewComponent& self);

namespace AdInterstitialViewComponentSystem {

void OnDestroy(AdInterstitialViewComponent& self);

void Show(AdInterstitialViewComponent& self);      // warns, if this is the moment
void RealShow(AdInterstitialViewComponent& self);  // the break itself
// A window that is shown puts a break off until the last one is hidden.
void AddOpenedUI(AdInterstitialViewComponent& self, std::string_view window);
void RemoveOpenedUI(AdInterstitialViewComponent& self, std::string_view window);

bool CheckHasOpenUI();  // any but the main screen, its counters and the warning; the shop's and films too
void RealShowInterstitial();

// Whether something that costs money may offer itself now. The next one then waits a while.
bool TakePayOffer();

}  // namespace AdInterstitialViewComponentSystem

void AdInterstitialShowEventRefresh(EntityScene& scene, const AdInterstitialShowEvent& event);
void ShowWindowEventEventAdInterstitialShow(EntityScene& scene, const ShowWindowEvent& event);
void HideWindowEventAdInterstitialShow(EntityScene& scene, const HideWindowEvent& event);

// The warning.
struct UIAdInterstitialTip : Widget {
    ImageElement E_ProgressImage{this, "E_AdInterstitialTip/E_ProgressBg/E_Progress"};
    LabelElement E_CountdownRichTextPanel{this, "E_AdInterstitialTip/E_Countdown"};

    void Refresh() override;
};

}  // namespace Corvane
