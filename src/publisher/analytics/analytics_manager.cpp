/*
 * Starts the analytics services one by one and routes game events to GameAnalytics. Each tracking
 * method builds a log description and a call, and Send decides by state_ whether to run the call,
 * hold it or refuse it. StartGameAnalytics moves state_ out of Waiting and then either flushes or
 * drops what was held. Starts that fail collect in failedStarts_, which OnApplicationResume works
 * through again.
 */
#include "publisher/analytics/analytics_manager.h"

#include <utility>

#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/ltv_tracker.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/analytics/singular_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/start/tracking.h"
#include "publisher/tools/platform.h"

namespace Brasklo {

void AnalyticsManager::Initialize() {
    static constexpr Start starts[] = {
        {"FirebaseMgr", [] { return FirebaseMgr::Instance().Init(); }},
        {"Facebook", [] { return FBMgr::Instance().Init(); }},
        {"Singular", [] { return SingularMgr::Instance().Init(); }},
        {"attribution SDKs", [] { return AttributionDispatcher::Init(); }},
        {"BKLtvTracker", [] { return BKLtvTracker::Instance().Init(); }},
    };
    // The order of the table is the order of the starts, and a failure doesn't end the loop.
    for (const Start& start : starts) TryStart(start);
}

void AnalyticsManager::TryStart(const Start& start) {
    bool hasStarted = false;
    // hasStarted stays false both when init returns false and when it throws, so either way the
    // start is queued for another attempt.
    BKLog::Try(TAG, std::string(start.what) + " failed: ", [&] { hasStarted = start.init(); });
    hasStarted ? BKLog::Log("BKSDKBundle", std::string("Initializing ") + start.what) : failedStarts_.push_back(start);
}

void AnalyticsManager::OnApplicationResume() {
    FBMgr::Instance().OnApplicationResume();
    // The list is emptied before the loop, so a start that fails again is added to a fresh list
    // and not to the one being walked.
    for (const Start& start : std::exchange(failedStarts_, {})) TryStart(start);
}

// iOS has asked the player by now, or he has answered while the game was in the background.
void AnalyticsManager::InitFBAdvertiserTracking(bool isATTCallback) {
    waitSetFBTrack_ |= isATTCallback;
    // While Facebook isn't ready the exchange isn't reached, so the request stays set for a later
    // call. Once it is ready, the request is used up and the setting is made once per request.
    if (!FBMgr::Instance().IsReady() || !std::exchange(waitSetFBTrack_, false)) return;
    BKLog::Log("BKSDKBundle", "Initializing FBAdvertiserTracking");
    // Outside iOS this is true without asking for the authorization.
    Outside::Instance().facebook->SetAdvertiserTrackingEnabled(!IsIOS() || Tracking::IsAdvertisingTrackingAuthorized());
}

bool AnalyticsManager::SetGABuildNumber(const std::string& buildNumber) {
    BKLog::Log("BKSDKBundle", "SetGABuildNumber: " + buildNumber);
    return BKLog::Try(TAG, "上报失败: ", [&] { Outside::Instance().gameAnalytics->SetBuildAllPlatforms(buildNumber); });
}

void AnalyticsManager::InstantiateGameAnalytics() {
    if (StartGameAnalytics()) return;
    // A plain function pointer can't capture this, so the retry goes through Instance().
    failedStarts_.push_back({"GameAnalytics", [] { return AnalyticsManager::Instance().StartGameAnalytics(); }});
}

bool AnalyticsManager::StartGameAnalytics() {
    SDKBundle::BeforeGameAnalyticsInitialize();
    const PhoneSettings& phone = SDKBundle::SDKSettings().Phone();
    if (phone.gameAnalyticsGameKey.empty()) {
        state_ = State::HasNoKey;
        // Nothing will ever take these events, and from now on Send refuses new ones.
        heldEvents_.Drop();
        BKLog::LogW(TAG, "GameAnalytics game key is empty, skip initialization.");
        // True although nothing started: a missing key isn't worth a retry at each return to the
        // game.
        return true;
    }
    bool hasStarted = BKLog::Try(TAG, "GameAnalytics初始化失败: ", [&] {
        Outside::Instance().gameAnalytics->Initialize(phone.gameAnalyticsGameKey, phone.gameAnalyticsSecretKey);
    });
    // state_ is still Waiting here, so events go on being held until a retry succeeds.
    if (!hasStarted) return false;
    BKLog::Log("BKSDKBundle", "Initializing GameAnalytics");
    // Must come before the flushes: IsGAReadyForUserValueEvent answers from it, and an event
    // passed to Send while it is Waiting would be held again.
    state_ = State::Started;
    FlushCachedGAEvents();
    BKMilestoneTracker::FlushPending("GA");
    BKLtvTracker::Instance().FlushPending();
    BKLog::Log(TAG, "GameAnalytics初始化完成");
    return true;
}

void AnalyticsManager::FlushCachedGAEvents() {
    if (heldEvents_.Count() == 0) return;
    BKLog::Log(TAG, Host::Format("开始上传 {0} 个缓存的 GA 事件", {heldEvents_.Count()}));
    heldEvents_.Make(TAG, "上传缓存事件失败: ");
    BKLog::Log(TAG, "所有缓存的 GA 事件已上传完成");
}

bool AnalyticsManager::Send(const Event& event, std::function<void(GameAnalytics&)> call) {
    // The service is looked up when the call runs, not when it is made, so the same closure serves
    // for sending now and for holding.
    auto send = [call = std::move(call)] { call(*Outside::Instance().gameAnalytics); };
    if (state_ == State::HasNoKey) return false;
    if (state_ == State::Waiting) {
        BKLog::Log(TAG, Host::Format("GA未初始化，缓存 {0} 事件: {1}", {event.kind, event.name}));
        return heldEvents_.Hold(send, "上传缓存的 " + event.whenHeld);
    }
    if (!BKLog::Try(TAG, event.whenFailed.empty() ? event.whenSent + " failed: " : event.whenFailed, send))
        return false;
    BKLog::Log(TAG, Host::Format("Sending {0} to GameAnalytics", {event.whenSent}));
    return true;
}

bool AnalyticsManager::SendDesignEvent(const std::string& name, std::optional<float> value) {
    // This text is only for the log of a held event; the value itself travels in the closure
    // below.
    std::string held = value ? Host::Format("Design 事件 (带值): {0} = {1}", {name, *value}) : "Design 事件: " + name;
    return Send({"Design", name, held, "event " + name, "NewDesignEvent failed: "},
                [=](GameAnalytics& service) { service.NewDesignEvent(name, value); });
}

bool AnalyticsManager::TrackDesignEvent(const std::string& name, float value) {
    return SendDesignEvent(name, value);
}

bool AnalyticsManager::TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values) {
    std::string name = eventName;
    // Values become further parts of the name: "shop" with 3 and 7 is sent as "shop:3:7".
    for (const auto& value : values) name += ":" + Host::NumberText(value);
    return SendDesignEvent(name);
}

bool AnalyticsManager::DispatchUserValueEventToGA(const std::string& eventName) {
    std::string name = "user_value_achieved:" + eventName;
    // True also for an event that was merely held, since Send counts that as accepted.
    if (!SendDesignEvent(name)) return false;
    BKLog::Log(TAG, "Sending user value event " + name + " to GameAnalytics");
    return true;
}

void AnalyticsManager::TrackProgression(const GameAnalytics::Progression& event) {
    // Indexed by the numeric status, so the order must match that enum. Status 1 with
    // progression01 "L5" is logged as "Start L5".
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
    // Captures copies, because a held call runs after the caller's strings may be gone.
    Send({"Ad", placement, "Ad 事件: " + placement, "event " + placement},
         [=](GameAnalytics& service) { service.NewAdShownEvent(adType, "MAX", placement); });
}

}  // namespace Brasklo
