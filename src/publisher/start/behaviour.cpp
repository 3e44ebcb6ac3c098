/*
 * Runs the start as a chain in which the end of one step calls the next: consent, tracking, age,
 * then the services. Three completed flags record which steps are over, and TryInitSDK goes on to
 * InitSDK when all are set. An answer may come inside the call that asks for it, so listeners are
 * added before the asking and OnCreated can run several steps at once. Meanwhile OnFrame counts
 * the waiting and forces the rest when it lasts too long.
 */
#include "publisher/start/behaviour.h"

#include <utility>

#include "host/assets/script_factory.h"
#include "host/base/clock.h"
#include "host/base/round.h"
#include "publisher/ab/local_groups.h"
#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/sdk_bundle.h"
#include "publisher/start/consent.h"
#include "publisher/start/overlay.h"
#include "publisher/start/tracking.h"
#include "publisher/time/sdk_time.h"
#include "publisher/tools/platform.h"

namespace Brasklo {

namespace {

// Limits one stretch of waiting, not the whole start: the count goes back to 0 when the consent
// answer comes. Consent after 50 seconds leaves another 60 for tracking and age, 110 in all.
constexpr float waitCallBackTime = 60;
constexpr int kQuietSeconds = 30, kSecondsBetweenLines = 10;  // of the waiting

// Without arguments the text skips Host::Format, so braces in it are no placeholders.
void Log(const std::string& text, const Host::FormatArguments& arguments = {}) {
    BKLog::Log(SDKBundle::TAG, arguments.empty() ? text : Host::Format(text, arguments));
}

void LogWarning(const std::string& text, const Host::FormatArguments& arguments = {}) {
    BKLog::LogW(SDKBundle::TAG, arguments.empty() ? text : Host::Format(text, arguments));
}

std::string StateOfTracking() {
    return NameOf(Tracking::Instance().CurrentATTState());
}

}  // namespace

const std::optional<AgeSignalsResult>& BKSDKBundleBehaviour::GetAgeSignalsResult() {
    return AgeSignalsMgr::Instance().CurrentResult();
}

// Doubt counts as adult: no result yet, or a result without a status, gives true. Once a status
// was shared, only Verified does, so Supervised, Declared and Unknown give false.
bool BKSDKBundleBehaviour::IsUserAdult() {
    const auto& result = GetAgeSignalsResult();
    return !result || result->IsVerifiedAdult() || !result->HasSharedStatus();
}

bool BKSDKBundleBehaviour::ShouldRestrictAds() {
    return AgeSignalsMgr::Instance().ShouldRestrictAds();
}

void BKSDKBundleBehaviour::OnCreated() {
    if (GetNode().Parent()) throw Host::Failure("the publisher layer has to stand at the root of the scene");
    if (LayerNode() != GetNode()) {  // a new scene brought another one
        LogWarning("检测到重复的BKSDKBundle实例，销毁当前对象");
        // A duplicate leaves before it loads settings or asks for consent, so its isWaitCallBack_
        // stays false and it forces no start.
        return GetNode().Destroy();
    }
    if (!SDKBundleSettings::Load()) throw Host::Failure("Can't find BKSDKBundle Settings file.");
    SetFirstBuildVersion();
    SetupManualBuildVersion();
    BKLog::Try(SDKBundle::TAG, "基础组件初始化失败: ", [this] { InitializeBaseComponents(); });
    Log("BKSDKBundle初始化开始");
}

void BKSDKBundleBehaviour::InitializeBaseComponents() {
    BKCoDelegator::Instance();
    BKSDKTime::Instance();
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (settings.enableFPS || settings.enableDevMode) DebugOverlay::Show();
    BKLog::Initialize(logLevel);
    Log("基础组件初始化完成");
    StartGDPRFlow();
}

// The consent may be known already: then the whole start has run when this returns.
void BKSDKBundleBehaviour::StartGDPRFlow() {
    // The waiting is armed before consent.Init, because InitSDK disarms it and may run within that
    // call. Armed afterwards, it would count on after a finished start.
    isWaitCallBack_ = true;
    curWaitCallBackTime_ = 0;
    Log("开始GDPR/UMP初始化流程");
    bool isGated = SDKBundle::IsIOSUmpATTConsentGateEnabled();
    Log("[UMP_ATT] runtime_mode={0}", {isGated ? "consent_gated" : "legacy_independent"});
    auto& consent = ConsentMgr::Instance();
    consentListener_ = consent.ConsentCallBackEvent.Add([this] { OnConsentCallBack(); });
    if (BKLog::Try(SDKBundle::TAG, "GDPR流程启动失败: ", [&] { consent.Init(); })) return;
    // Init threw: the listener goes, so that a later answer can't enter the chain beside the one
    // started here.
    consent.ConsentCallBackEvent.Remove(consentListener_);
    ContinueWithoutATT(isGated ? "ump_start_exception" : "legacy_ump_start_exception");
}

void BKSDKBundleBehaviour::OnConsentCallBack() {
    Log("收到GDPR/UMP回调");
    curWaitCallBackTime_ = 0;
    consentCompleted_ = true;
    ConsentMgr::Instance().ConsentCallBackEvent.Remove(consentListener_);
    if (!IsIOS()) return ContinueWithoutATT("legacy_non_ios");
    // Checked here because StartATTFlow has no such check; ContinueWithoutATT has its own.
    if (IsLate("late_consent_decision")) return;
    if (!SDKBundle::IsIOSUmpATTConsentGateEnabled()) return StartATTFlow("legacy_independent");
    const ConsentMgr& consent = ConsentMgr::Instance();
    consent.ShouldRequestATT() ? StartATTFlow(consent.ATTDecisionReason())
                               : ContinueWithoutATT(consent.ATTDecisionReason());
}

void BKSDKBundleBehaviour::StartATTFlow(const std::string& reason) {
    auto& tracking = Tracking::Instance();
    // The flag is never taken back, so one object asks for tracking at most once.
    if (std::exchange(attRequestStarted_, true)) {
        return LogWarning("[UMP_ATT] duplicate_att_request ignored=true, reason={0}, currentState={1}",
                          {reason, StateOfTracking()});
    }
    attCompleted_ = false;
    consentCompleted_ = true;
    // TryRequestTrackingSafe ends at once when the system is too old or the player has answered
    // before, and then OnTrackCallBack runs inside the call. So the listener and attCompleted_ =
    // false have to come first.
    trackingListener_ = tracking.callBackEvent.Add([this] { OnTrackCallBack(); });
    Log("[UMP_ATT] action=request_att reason={0}", {reason});
    Log("[UMP_ATT] att_request_start currentState={0}, reason={1}", {StateOfTracking(), reason});
    try {
        tracking.TryRequestTrackingSafe();
    } catch (const std::exception& failure) {
        tracking.callBackEvent.Remove(trackingListener_);
        BKLog::LogE(SDKBundle::TAG, Host::Format("[UMP_ATT] att_request_exception type={0}, message={1}",
                                                 {BKLog::TypeOf(failure), failure.what()}));
        RequestFallbackATT("att_request_exception");
    }
}

void BKSDKBundleBehaviour::OnTrackCallBack() {
    Tracking::Instance().callBackEvent.Remove(trackingListener_);
    // Only the log line is guarded: a state that can't be read must not keep attCompleted_ from
    // being set.
    try {
        Log("[UMP_ATT] att_callback state={0}, authorized={1}, continueSdkInit=true",
            {StateOfTracking(), BKLog::Text(Tracking::IsAdvertisingTrackingAuthorized())});
    } catch (const std::exception& failure) {
        BKLog::LogE(SDKBundle::TAG, Host::Format("[UMP_ATT] att_callback_status_exception type={0}, message={1}",
                                                 {BKLog::TypeOf(failure), failure.what()}));
    }
    attCompleted_ = true;
    if (!IsLate("late_att_callback")) TryStartAgeSignalsFlow();
}

void BKSDKBundleBehaviour::ContinueWithoutATT(const std::string& reason) {
    Log("[UMP_ATT] action=skip_att reason={0}, continueSdkInit=true", {reason});
    // Consent is marked too, since this path also serves a consent step that threw.
    attCompleted_ = consentCompleted_ = true;
    if (!IsLate("late_consent_decision")) TryStartAgeSignalsFlow();
}

// The services have been started without the answer.
bool BKSDKBundleBehaviour::IsLate(const char* what) const {
    // isInitialized_ is tested for holding a value, not for being true. A start that failed counts
    // as well: it leaves false there, while sdkInitStarted_ goes back to false.
    if (!sdkInitStarted_ && !isInitialized_) return false;
    Log("[UMP_ATT] {0} handled=true, sdkInitStarted={1}, sdkInitialized={2}",
        {what, BKLog::Text(sdkInitStarted_), isInitialized_ ? BKLog::Text(*isInitialized_) : ""});
    return true;
}

void BKSDKBundleBehaviour::TryStartAgeSignalsFlow() {
    if (!consentCompleted_ || !attCompleted_) {
        return Log("Age Signals流程启动条件未满足 - GDPR: {0}, ATT: {1}",
                   {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_)});
    }
    if (ageSignalsCompleted_) return Log("Age Signals流程已完成，跳过");
    Log("开始Age Signals流程");
    if (!enableAgeSignals) {
        Log("Age Signals已禁用，直接跳过");
        ageSignalsCompleted_ = true;
        return TryInitSDK();
    }
    // An exception in here, the one thrown below included, makes isAsked false; the age step then
    // counts as over and the start goes on without its answer.
    bool isAsked = BKLog::Try(SDKBundle::TAG, "Age Signals初始化失败: ", [this] {
        Log("初始化Age Signals管理器...");
        auto& ages = AgeSignalsMgr::Instance();
        ages.Init();
        if (!ages.IsInitialized()) throw Host::Failure("the shop's client can't be made");
        ageListener_ = ages.AgeSignalsCallBackEvent.Add([this] { OnAgeSignalsComplete(); });
        BKCoDelegator::Instance().Coroutine("RequestAgeSignals", [&](const FrameRoutine& routine) {
            return ages.RequestAgeSignalsCoroutine(routine, ageSignalsTimeout);
        });
    });
    if (isAsked) return;
    ageSignalsCompleted_ = true;
    TryInitSDK();
}

void BKSDKBundleBehaviour::OnAgeSignalsComplete() {
    AgeSignalsMgr::Instance().AgeSignalsCallBackEvent.Remove(ageListener_);
    BKLog::Try(SDKBundle::TAG, "Age Signals回调处理异常: ", [] {
        const auto& result = GetAgeSignalsResult();
        Log("Age Signals检测完成");
        Log(" - 验证状态: {0}", {result ? result->StatusName() : "null"});
        Log(" - 年龄范围: {0}", {result ? result->GetAgeRangeDescription() : "N/A"});
        Log(" - 需要限制: {0}", {BKLog::Text(ShouldRestrictAds())});
    });
    ageSignalsCompleted_ = true;
    TryInitSDK();
}

// Each guard returns with its own log line, which tells what the start still waits for. The flags
// are checked here and not in InitSDK, so ForceTheStart has to set them itself before it goes
// there.
void BKSDKBundleBehaviour::TryInitSDK() {
    if (isInitialized_) return Log("SDK已经初始化过，跳过重复初始化");
    if (sdkInitStarted_) return Log("SDK初始化已经开始，跳过重复调用");
    if (!consentCompleted_) return Log("GDPR/UMP未完成，延迟SDK初始化");
    if (!attCompleted_) return Log("ATT流程未完成，延迟SDK初始化");
    if (!ageSignalsCompleted_) return Log("Age Signals流程未完成，延迟SDK初始化");
    Log("所有前置条件满足，开始初始化SDK");
    InitSDK();
}

void BKSDKBundleBehaviour::InitSDK() {
    // The exchange also stops a call that comes while the services are still being initialised.
    if (std::exchange(sdkInitStarted_, true)) return LogWarning("SDK已初始化，避免重复初始化");
    isInitialized_ = false;
    isWaitCallBack_ = false;
    Log("[UMP_ATT] sdk_init_start consentCompleted={0}, attCompleted={1}, ageSignalsCompleted={2}",
        {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_), BKLog::Text(ageSignalsCompleted_)});
    Log("=== 开始SDK核心初始化 ===");
    try {
        Log("正在初始化Analytics...");
        AnalyticsManager::Instance().Initialize();
        Log("Analytics初始化完成");
        Log("正在初始化Ads...");
        AdManager::Instance().Init();
        Log("Ads初始化完成");
        isInitialized_ = true;
        Log("=== SDK初始化完成 ===");
        Log("[UMP_ATT] sdk_init_complete success=true");
    } catch (const std::exception& failure) {
        // isInitialized_ stays false rather than empty, by which IsLate still knows that a start
        // was tried. If analytics threw, the ads were not reached.
        sdkInitStarted_ = false;
        BKLog::LogE(SDKBundle::TAG, std::string("SDK初始化失败: ") + failure.what());
        BKLog::LogE(SDKBundle::TAG,
                    "[UMP_ATT] sdk_init_complete success=false, exceptionType=" + BKLog::TypeOf(failure));
    }
}

void BKSDKBundleBehaviour::OnFrame() {
    HandleCallbackTimeout();
    if (SDKBundle::SDKSettings().enableFPS) UpdateFPS();
}

void BKSDKBundleBehaviour::HandleCallbackTimeout() {
    if (!isWaitCallBack_) return;
    curWaitCallBackTime_ += Host::GetClock().frameDelta;
    int seconds = static_cast<int>(curWaitCallBackTime_);
    // At 40.02 seconds the whole part is 40, 40 % 10 is 0 and lastLogSec_ goes from 30 to 40, so a
    // line is written; at 40.04 it is 40 already and nothing is. The exchange stands last so that
    // only such seconds are stored.
    if (curWaitCallBackTime_ > kQuietSeconds && seconds % kSecondsBetweenLines == 0 &&
        std::exchange(lastLogSec_, seconds) != seconds) {
        Log("等待回调中... GDPR: {0}, ATT: {1}, AgeSignals: {2}, ATT状态: {3}, 已等待: {4:F1}秒",
            {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_), BKLog::Text(ageSignalsCompleted_),
             StateOfTracking(), curWaitCallBackTime_});
    }
    if (curWaitCallBackTime_ < waitCallBackTime) return;
    LogWarning("等待回调超时({0}秒)，执行强制初始化", {waitCallBackTime});
    HandleTimeout();
}

// If forcing throws, the start goes on by the ordinary path with consent and tracking counted as
// over, and the count begins again for it.
void BKSDKBundleBehaviour::HandleTimeout() {
    if (BKLog::Try(SDKBundle::TAG, "超时处理异常: ", [this] { ForceTheStart(); })) return;
    curWaitCallBackTime_ = 0;
    ContinueWithoutATT("timeout_handler_exception");
}

void BKSDKBundleBehaviour::ForceTheStart() {
    // The listeners go first: ForceCompleteATT tells callBackEvent, and OnTrackCallBack would
    // otherwise start the age step in the middle of giving up.
    ConsentMgr::Instance().ConsentCallBackEvent.Remove(consentListener_);
    Tracking::Instance().callBackEvent.Remove(trackingListener_);
    LogWarning("[UMP_ATT] flow_timeout consentCompleted={0}, attCompleted={1}, attState={2}, continueSdkInit=true",
               {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_), StateOfTracking()});
    if (!attCompleted_ && Tracking::Instance().CurrentATTState() == ATTState::Requesting) {
        LogWarning("强制完成ATT流程");
        Tracking::Instance().ForceCompleteATT();
    }
    if (!ageSignalsCompleted_) {
        LogWarning("强制完成Age Signals流程");
        // If consent and tracking are over, the age callback can reach InitSDK from here, and
        // after a start that worked the call below only warns. If either is open, TryInitSDK stops
        // and the call below does the start.
        AgeSignalsMgr::Instance().ForceComplete();  // which may start the services
    }
    isWaitCallBack_ = false;
    curWaitCallBackTime_ = 0;
    consentCompleted_ = attCompleted_ = ageSignalsCompleted_ = true;
    LogWarning("超时强制初始化SDK");
    InitSDK();
}

void BKSDKBundleBehaviour::UpdateFPS() {
    constexpr float updateInterval = 0.5f;
    ++intervalFrameCount_;
    elapsedIntervalTime_ += Host::GetClock().unscaledFrameDelta;
    if (elapsedIntervalTime_ < updateInterval) return;
    // Thirty frames in 0.5 seconds give 60.00 FPS and 16.67 ms. The interval is at least
    // updateInterval long here and holds at least one frame, so neither getter divides by zero;
    // both have to be read before the reset.
    DebugOverlay::fpsText = Host::Format("FPS: {0:F2} ({1:F2} ms)", {Host::RoundToEven(GetIntervalFPS(), 2),
                                                                     Host::RoundToEven(GetIntervalFrameMS(), 2)});
    elapsedIntervalTime_ = 0;
    intervalFrameCount_ = 0;
}

void BKSDKBundleBehaviour::OnPause(bool paused) {
    if (paused) return AdBehaviorScoreService::Instance().OnHostPause();
    Log("应用恢复前台，触发Analytics恢复事件");
    AnalyticsManager::Instance().OnApplicationResume();
    AdBehaviorScoreService::Instance().OnForegroundReturn();
}

// The factory knows the script and its settings by these strings, so the members can be renamed
// without changing them.
void RegisterPublisherScripts() {
    using Start = BKSDKBundleBehaviour;
    Host::ScriptFactory::Add<Start>(
        "sdk_bundle",
        {Host::Choice("log", &Start::logLevel,
                      {{"error", BKLogLevel::Error}, {"warning", BKLogLevel::Warning}, {"debug", BKLogLevel::Debug}}),
         Host::Field("age_signals", &Start::enableAgeSignals),
         Host::Field("age_signals_timeout", &Start::ageSignalsTimeout)});
}

}  // namespace Brasklo
