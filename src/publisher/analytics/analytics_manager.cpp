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
    auto start = [](const char* what, auto&& init) {
        init();
        BKLog::Log("BKSDKBundle", std::string("Initializing ") + what);
    };
    start("FirebaseMgr", [] { FirebaseMgr::Instance().Init(); });
    start("Facebook", [] { FBMgr::Instance().Init(); });
    start("Singular", [] { SingularMgr::Init(); });
    start("attribution SDKs", [] { AppsFlyerMgr::Instance().Init(); });
    BKLtvTracker::Instance().Init();
}

void AnalyticsManager::SetBuild(const std::string& build) {
    BKLog::Log("BKSDKBundle", "SetGABuildNumber: " + build);
    BKLog::Try(TAG, "上报失败: ", [&] { Outside::Instance().gameAnalytics->SetBuildAllPlatforms(build); });
}

void AnalyticsManager::InstantiateGameAnalytics() {
    if (!SDKBundle::SDKSettings().enableAutoBuildNumber) SDKBundle::OnBeforeGameAnalyticsInitialize().Tell();
    const PhoneSettings& phone = SDKBundle::SDKSettings().Phone();
    if (phone.gameAnalyticsGameKey.empty()) {
        state_ = State::HasNoKey;
        heldEvents_.Drop();
        return BKLog::LogW(TAG, "GameAnalytics game key is empty, skip initialization.");
    }
    bool hasStarted = BKLog::Try(TAG, "GameAnalytics初始化失败: ", [&] {
        Outside::Instance().gameAnalytics->Initialize(phone.gameAnalyticsGameKey, phone.gameAnalyticsSecretKey);
    });
    if (!hasStarted) return;
    BKLog::Log("BKSDKBundle", "Initializing GameAnalytics");
    state_ = State::Started;
    FlushCachedGAEvents();
    BKMilestoneTracker::FlushPending("GA");
    BKLtvTracker::Instance().FlushPending();
    BKLog::Log(TAG, "GameAnalytics初始化完成");
}

void AnalyticsManager::FlushCachedGAEvents() {
    if (heldEvents_.Count() == 0) return;
    BKLog::Log(TAG, Host::Format("开始上传 {0} 个缓存的 GA 事件", {heldEvents_.Count()}));
    heldEvents_.Make(TAG, "上传缓存事件失败: ");
    BKLog::Log(TAG, "所有缓存的 GA 事件已上传完成");
}

bool AnalyticsManager::Send(const Event& event, std::function<void(GameAnalytics&)> call) {
    auto send = [call = std::move(call)] { call(*Outside::Instance().gameAnalytics); };
    if (state_ == State::HasNoKey) return false;
    if (state_ == State::Waiting) {
        BKLog::Log(TAG, Host::Format("GA未初始化，缓存 {0} 事件: {1}", {event.kind, event.name}));
        return heldEvents_.Hold(send, "上传缓存的 " + event.whenHeld);
    }
    if (!BKLog::Try(TAG, event.whenSent + " failed: ", send)) return false;
    BKLog::Log(TAG, Host::Format("Sending {0} to GameAnalytics", {event.whenSent}));
    return true;
}

bool AnalyticsManager::SendDesignEvent(const std::string& name) {
    return Send({"Design", name, "Design 事件: " + name, "event " + name},
                [name](GameAnalytics& service) { service.NewDesignEvent(name); });
}

bool AnalyticsManager::TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values) {
    std::string name = eventName;
    for (const auto& value : values) name += ":" + Host::NumberText(value);
    return SendDesignEvent(name);
}

bool AnalyticsManager::DispatchUserValueEventToGA(const std::string& eventName) {
    return SendDesignEvent("user_value_achieved:" + eventName);
}

void AnalyticsManager::TrackProgression(const GameAnalytics::Progression& event) {
    static constexpr const char* names[] = {"", "Start", "Complete", "Fail"};
    std::string status = names[static_cast<int>(event.status)], both = status + " " + event.progression01;
    Send({status, event.progression01, "Progression 事件: " + both, "event " + both},
         [event](GameAnalytics& service) { service.NewProgressionEvent(event); });
}

void AnalyticsManager::TrackPurchaseEvent(const GameAnalytics::Business& event) {
    if (event.itemType.empty()) BKLog::LogE(TAG, "内购商品类型配置错误，检查IAPData");
    Send({"Business", event.itemType, "Business 事件: " + event.itemType, "purchase event " + event.itemType},
         [event](GameAnalytics& service) { service.NewBusinessEvent(event); });
}

void AnalyticsManager::TrackAdShown(const std::string& adType, const std::string& placement) {
    Send({"Ad", placement, "Ad 事件: " + placement, "event " + placement},
         [=](GameAnalytics& service) { service.NewAdShownEvent(adType, "MAX", placement); });
}

}  // namespace Brasklo
