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

    void TrackEvent(const std::string& eventName, const Parameters& eventData = {});
    void OnMaxSdkInitialized();

private:
    bool isMaxInitialized_ = false;
    HeldCalls storedSimpleEvents_, storedDataEvents_;
};

}  // namespace Brasklo
