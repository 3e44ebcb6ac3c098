#pragma once

#include <string>

#include "publisher/services/parameters.h"
#include "publisher/tools/held_calls.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Tells the ad mediation service what players do: "app_open", "ad_view", "level_start"... Before its start plain events
// wait in front of those with data.
class MaxEventTracker : public Singleton<MaxEventTracker> {
public:
    static constexpr const char* TAG = "[MaxEventTracker]";

    static bool IsEnabled();
    void TrackAdView() { TrackEvent("ad_view"); }
    void TrackAdClicked() { TrackEvent("ad_clicked"); }
    void TrackLevelStart(int level) { TrackEvent("level_start", {{"value", std::to_string(level)}}); }
    void TrackLevelComplete(int level) { TrackEvent("level_complete", {{"value", std::to_string(level)}}); }
    void TrackTutorialComplete() { TrackEvent("tutorial_complete"); }
    void TrackEnergyDepleted() { TrackEvent("energy_depleted"); }
    void TrackUseProp() { TrackEvent("use_prop"); }
    void TrackAppOpen() { TrackEvent("app_open"); }
    void TrackEvent(const std::string& eventName, const Parameters& eventData = {});
    void OnMaxSdkInitialized();

private:
    bool isMaxInitialized_ = false;
    HeldCalls storedSimpleEvents_, storedDataEvents_;
};

}  // namespace Brasklo
