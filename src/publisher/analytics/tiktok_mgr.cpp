/*
 * Starts the TikTok SDK on Android and sends it what films earn. Init checks the settings and asks
 * for the start, and the answer comes back through the main thread. Only a good answer sets
 * isInitialized_, and until then TrackMaxAdRevenue drops what it is given.
 */
#include "publisher/analytics/tiktok_mgr.h"

#include "host/text/trim.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/main_thread_dispatcher.h"
#include "publisher/tools/platform.h"

namespace Brasklo {

void TikTokIaaSdkMgr::Init() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    // initRequested_ keeps a second start from being made while one is under way or has succeeded.
    if (IsIOS() || initRequested_ || !settings.enableAndroidTikTokIaaSdk) return;
    auto trimmed = [](const std::string& text) { return std::string(Host::Trimmed(text)); };
    TikTok::Settings start{trimmed(settings.androidTikTokAppSecret), trimmed(settings.androidTikTokAppId),
                           trimmed(settings.androidTikTokTTAppId), settings.enableAndroidTikTokDebugMode,
                           settings.enableAndroidTikTokAutoIapTrack};
    // The texts are trimmed by now, so one of nothing but spaces counts as empty too.
    if (start.appSecret.empty() || start.appId.empty() || start.tikTokAppId.empty()) {
        return BKLog::LogE(TAG, "Init skipped: App Secret, App ID or TikTok App ID is empty.");
    }
    std::function<void(const std::string&)> answer = [this](const std::string& failure) {
        // An empty text means success. A failure clears both flags, so Init can be called again.
        isInitialized_ = initRequested_ = failure.empty();
        failure.empty() ? BKLog::Log(TAG, "Init success.") : BKLog::LogE(TAG, "Init failed: " + failure);
    };
    initRequested_ = BKLog::Try(
        TAG, "Init failed: ", [&] { Outside::Instance().tikTok->InitializeSdk(start, OnMainThread(answer)); });
    if (initRequested_) BKLog::Log(TAG, "Init requested.");
}

void TikTokIaaSdkMgr::TrackMaxAdRevenue(const std::string& adUnitId, const AdInfo& info) {
    if (!isInitialized_) return;
    Parameters revenue{{"revenue", info.revenue}};
    const std::pair<const char*, std::string> texts[] = {
        {"network_name", info.networkName},
        {"ad_unit_id", adUnitId.empty() ? info.adUnitIdentifier : adUnitId},
        {"ad_format", info.adFormat},
        {"placement", info.placement},
        {"network_placement", info.networkPlacement},
        {"device_ad_mediation_platform", "applovin_max_sdk"},
        {"revenue_precision", info.revenuePrecision},
        {"country_code", Outside::Instance().ads->CountryCode().value_or("")},
    };
    // Leaves out empty texts, so an unknown country gives no country_code at all. The revenue is
    // already in the list and goes out even if it is 0.
    for (const auto& [name, text] : texts) {
        if (!text.empty()) revenue.emplace_back(name, text);
    }
    BKLog::Try(TAG, "TrackAdRevenue failed: ", [&] { Outside::Instance().tikTok->TrackAdRevenue(revenue); });
}

}  // namespace Brasklo
