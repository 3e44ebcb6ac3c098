#include "publisher/sdk_bundle.h"

#include "publisher/analytics/analytics_manager.h"
#include "publisher/tools/log.h"

namespace Brasklo {

namespace {

constexpr std::size_t maxEventCount = 4;

}  // namespace

const SDKBundleSettings& SDKBundle::SDKSettings() {
    static const SDKBundleSettings none;
    const SDKBundleSettings* settings = SDKBundleSettings::Load();
    return settings ? *settings : none;
}

void SDKBundle::TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& objs) {
    if (objs.size() > maxEventCount) {
        BKLog::LogE("Event Error",
                    Host::Format("More than  {0} events count, please use other methods!", {maxEventCount}));
    }
    AnalyticsManager::Instance().TrackCustomEvent(eventName, objs);
}

}  // namespace Brasklo
