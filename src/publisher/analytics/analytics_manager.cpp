#include "publisher/analytics/analytics_manager.h"

#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/ltv_tracker.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/analytics/singular_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

void AnalyticsManager::Initialize() {
    FirebaseMgr::Instance().Init();
    FBMgr::Instance().Init();
    SingularMgr::Init();
    AppsFlyerMgr::Instance().Init();
    BKLtvTracker::Instance().Init();
}

void AnalyticsManager::SetBuild(const std::string& build) {
    BKLog::Log("BKSDKBundle", "SetGABuildNumber: " + build);
    BKLog::Try(TAG, "上报失败: ", [&] { Outside::Instance().gameAnalytics->SetBuildAllPlatforms(build); });
}

void AnalyticsManager::InstantiateGameAnalytics() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (settings.gameAnalyticsAndroidGameKey.empty()) {
        state_ = State::HasNoKey;
        heldEvents_.Drop();
        return BKLog::LogW(TAG, "GameAnalytics game key is empty, skip initialization.");
    }
    bool hasStarted = BKLog::Try(TAG, "GameAnalytics初始化失败: ", [&] {
        Outside::Instance().gameAnalytics->Initialize(settings.gameAnalyticsAndroidGameKey,
                                                      settings.gameAnalyticsAndroidSecretKey);
    });
    if (!hasStarted) return;
    BKLog::Log("BKSDKBundle", "Initializing GameAnalytics");
    state_ = State::Started;
    if (heldEvents_.Count() > 0) BKLog::Log(TAG, Host::Format("开始上传 {0} 个缓存的 GA 事件", {heldEvents_.Count()}));
    heldEvents_.Make(TAG, "上传缓存事件失败: ");
    BKMilestoneTracker::FlushPending("GA");
    BKLtvTracker::Instance().FlushPending();
}

bool AnalyticsManager::Send(const std::string& what, std::function<void(GameAnalytics&)> call) {
    auto send = [call = std::move(call)] { call(*Outside::Instance().gameAnalytics); };
    if (state_ == State::HasNoKey) return false;
    if (state_ == State::Waiting) {
        BKLog::Log(TAG, "GA未初始化，缓存事件: " + what);
        return heldEvents_.Hold(send);
    }
    BKLog::Log(TAG, "Sending event " + what + " to GameAnalytics");
    return BKLog::Try(TAG, what + " failed: ", send);
}

bool AnalyticsManager::TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values) {
    std::string name = eventName;
    for (const auto& value : values) name += ":" + Host::NumberText(value);
    return Send(name, [name](GameAnalytics& service) { service.NewDesignEvent(name); });
}

bool AnalyticsManager::DispatchUserValueEventToGA(const std::string& eventName) {
    return TrackCustomEvent("user_value_achieved", {eventName});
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
