#include "publisher/start/behaviour.h"

#include "host/assets/script_factory.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/time/sdk_time.h"

namespace Brasklo {

void BKSDKBundleBehaviour::OnCreated() {
    if (LayerNode() != GetNode()) return GetNode().Destroy();  // a new scene brought another one
    BKLog::level = logLevel;
    BKSDKTime::Instance();
    AnalyticsManager::Instance().InstantiateGameAnalytics();
    AdManager::Instance().Init();
}

void RegisterPublisherScripts() {
    Host::ScriptFactory::Add<BKSDKBundleBehaviour>(
        "sdk_bundle",
        {Host::Choice("log", &BKSDKBundleBehaviour::logLevel,
                      {{"error", BKLogLevel::Error}, {"warning", BKLogLevel::Warning}, {"debug", BKLogLevel::Debug}})});
}

}  // namespace Brasklo
