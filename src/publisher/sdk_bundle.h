#pragma once

#include <string>
#include <vector>

#include "publisher/services/parameters.h"
#include "publisher/settings/settings.h"

namespace Brasklo {

// The door to the publisher layer for events and settings. Nothing here waits or fails: what a service can't take is
// logged, and the caller goes on.
struct SDKBundle {
    static const SDKBundleSettings& SDKSettings();  // the defaults if there is no file

    // To GameAnalytics, as "name:value:value".
    static void TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& objs = {});
};

}  // namespace Brasklo
