#include "publisher/analytics/analytics_manager.h"

#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

constexpr const char* TAG = "BraskloAnalytics";

}  // namespace

void AnalyticsManager::InstantiateGameAnalytics() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (settings.gameAnalyticsAndroidGameKey.empty()) {
        state_ = State::HasNoKey;
        heldEvents_.Drop();
        return BKLog::LogW(TAG, "GameAnalytics game key is empty, skip initialization.");
    }
    Outside::Instance().gameAnalytics->Initialize(settings.gameAnalyticsAndroidGameKey,
                                                  settings.gameAnalyticsAndroidSecretKey);
    BKLog::Log("BKSDKBundle", "Initializing GameAnalytics");
    state_ = State::Started;
    if (heldEvents_.Count() > 0) BKLog::Log(TAG, Host::Format("开始上传 {0} 个缓存的 GA 事件", {heldEvents_.Count()}));
    heldEvents_.Make(TAG, "上传缓存事件失败: ");
}

void AnalyticsManager::Send(const std::string& what, std::function<void(GameAnalytics&)> call) {
    auto send = [call = std::move(call)] { call(*Outside::Instance().gameAnalytics); };
    if (state_ == State::Started) {
        if (BKLog::Try(TAG, what + " failed: ", send)) BKLog::Log(TAG, "Sending event " + what + " to GameAnalytics");
    } else if (state_ == State::Waiting) {
        heldEvents_.Hold(send);
        BKLog::Log(TAG, "GA未初始化，缓存事件: " + what);
    }
}

void AnalyticsManager::TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values) {
    std::string name = eventName;
    for (const auto& value : values) name += ":" + Host::NumberText(value);
    Send(name, [name](GameAnalytics& service) { service.NewDesignEvent(name); });
}

void AnalyticsManager::TrackProgression(const GameAnalytics::Progression& event) {
    static constexpr const char* names[] = {"", "Start", "Complete", "Fail"};
    Send(names[static_cast<int>(event.status)] + (" " + event.progression01),
         [event](GameAnalytics& service) { service.NewProgressionEvent(event); });
}

void AnalyticsManager::TrackPurchaseEvent(const GameAnalytics::Business& event) {
    if (event.itemType.empty()) BKLog::LogE(TAG, "内购商品类型配置错误，检查IAPData");
    Send("purchase " + event.itemType, [event](GameAnalytics& service) { service.NewBusinessEvent(event); });
}

void AnalyticsManager::TrackAdShown(const std::string& adType, const std::string& placement) {
    Send(placement, [=](GameAnalytics& service) { service.NewAdShownEvent(adType, "MAX", placement); });
}

}  // namespace Brasklo
