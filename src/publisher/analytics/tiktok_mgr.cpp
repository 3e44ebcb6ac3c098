#include "publisher/analytics/tiktok_mgr.h"

#include "host/text/trim.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/main_thread_dispatcher.h"

namespace Brasklo {

void TikTokIaaSdkMgr::Init() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (initRequested_ || !settings.enableAndroidTikTokIaaSdk) return;
    auto trimmed = [](const std::string& text) { return std::string(Host::Trimmed(text)); };
    TikTok::Settings start{trimmed(settings.androidTikTokAppSecret), trimmed(settings.androidTikTokAppId),
                           trimmed(settings.androidTikTokTTAppId), settings.enableAndroidTikTokDebugMode,
                           settings.enableAndroidTikTokAutoIapTrack};
    if (start.appSecret.empty() || start.appId.empty() || start.tikTokAppId.empty()) {
        return BKLog::LogE(TAG, "Init skipped: App Secret, App ID or TikTok App ID is empty.");
    }
    std::function<void(const std::string&)> answer = [this](const std::string& failure) {
        initRequested_ = failure.empty();
        failure.empty() ? BKLog::Log(TAG, "Init success.") : BKLog::LogE(TAG, "Init failed: " + failure);
    };
    initRequested_ = BKLog::Try(
        TAG, "Init failed: ", [&] { Outside::Instance().tikTok->InitializeSdk(start, OnMainThread(answer)); });
}

}  // namespace Brasklo
