#include "publisher/start/behaviour.h"

#include <utility>

#include "host/assets/script_factory.h"
#include "host/base/clock.h"
#include "publisher/ab/local_groups.h"
#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/start/age_signals.h"
#include "publisher/start/consent.h"
#include "publisher/start/overlay.h"
#include "publisher/start/tracking.h"
#include "publisher/time/sdk_time.h"
#include "publisher/tools/platform.h"

namespace Brasklo {

namespace {

constexpr float waitCallBackTime = 60, ageSignalsTimeout = 5;
constexpr int kQuietSeconds = 30, kSecondsBetweenLines = 10;  // of the waiting

void Log(const std::string& text, const Host::FormatArguments& arguments = {}) {
    BKLog::Log(SDKBundle::TAG, arguments.empty() ? text : Host::Format(text, arguments));
}

}  // namespace

void BKSDKBundleBehaviour::OnCreated() {
    if (GetNode().Parent()) throw Host::Failure("the publisher layer has to stand at the root of the scene");
    if (LayerNode() != GetNode()) {  // a new scene brought another one
        BKLog::LogW(SDKBundle::TAG, "检测到重复的BKSDKBundle实例，销毁当前对象");
        return GetNode().Destroy();
    }
    const SDKBundleSettings* settings = SDKBundleSettings::Load();
    if (!settings) throw Host::Failure("Can't find BKSDKBundle Settings file.");
    BKLog::level = logLevel;
    SDKBundle::GetFirstAppVersion();
    SetUpLocalGroup();
    BKSDKTime::Instance();
    if (settings->enableFPS || settings->enableDevMode) DebugOverlay::Show();
    Log("基础组件初始化完成");
    StartGDPRFlow();
    Log("BKSDKBundle初始化开始");
}

void BKSDKBundleBehaviour::StartGDPRFlow() {
    Log("开始GDPR/UMP初始化流程");
    bool isGated = SDKBundle::IsIOSUmpATTConsentGateEnabled();
    Log("[UMP_ATT] runtime_mode={0}", {isGated ? "consent_gated" : "legacy_independent"});
    if (BKLog::Try(SDKBundle::TAG,
                   "GDPR流程启动失败: ", [this] { ConsentMgr::Instance().Init([this] { OnConsentCallBack(); }); })) {
        return;
    }
    ContinueWithoutATT(isGated ? "ump_start_exception" : "legacy_ump_start_exception");
}

void BKSDKBundleBehaviour::OnConsentCallBack() {
    Log("收到GDPR/UMP回调");
    curWaitCallBackTime_ = 0;
    if (!IsIOS()) return ContinueWithoutATT("legacy_non_ios");
    if (!SDKBundle::IsIOSUmpATTConsentGateEnabled()) return StartATTFlow("legacy_independent");
    if (ConsentMgr::Instance().ATTDecision() == ATTConsentDecision::RequestATT) return StartATTFlow("consent_given");
    ContinueWithoutATT("consent_not_given");
}

void BKSDKBundleBehaviour::StartATTFlow(const std::string& reason) {
    if (sdkInitStarted_) return ContinueWithoutATT(reason);
    consentCompleted_ = true;
    Log("[UMP_ATT] action=request_att reason={0}", {reason});
    if (BKLog::Try(SDKBundle::TAG, "[UMP_ATT] att_request_exception message=", [this] {
            Tracking::Instance().TryRequestTrackingSafe([this] { OnTrackCallBack(); });
        })) {
        return;
    }
    ContinueWithoutATT("att_request_exception");
}

void BKSDKBundleBehaviour::OnTrackCallBack() {
    Log("[UMP_ATT] att_callback state={0}, authorized={1}, continueSdkInit=true",
        {NameOf(Tracking::Instance().CurrentATTState()), BKLog::Text(Tracking::IsAdvertisingTrackingAuthorized())});
    attCompleted_ = true;
    if (!sdkInitStarted_) StartAgeSignalsFlow();
}

void BKSDKBundleBehaviour::ContinueWithoutATT(const std::string& reason) {
    Log("[UMP_ATT] action=skip_att reason={0}, continueSdkInit=true", {reason});
    attCompleted_ = consentCompleted_ = true;
    if (!sdkInitStarted_) return StartAgeSignalsFlow();
    Log("[UMP_ATT] late_consent_decision handled=true, sdkInitStarted=True, sdkInitialized=True");
}

void BKSDKBundleBehaviour::StartAgeSignalsFlow() {
    Log("开始Age Signals流程");
    if (enableAgeSignals) {
        return AgeSignalsMgr::Instance().RequestAgeSignals(ageSignalsTimeout, [this] { OnAgeSignalsComplete(); });
    }
    Log("Age Signals已禁用，直接跳过");
    ageSignalsCompleted_ = true;
    InitSDK();
}

void BKSDKBundleBehaviour::OnAgeSignalsComplete() {
    const AgeSignalsMgr& manager = AgeSignalsMgr::Instance();
    Log("Age Signals检测完成");
    const auto& result = manager.CurrentResult();
    Log(" - 验证状态: {0}", {result ? result->StatusName() : "null"});
    Log(" - 年龄范围: {0}", {result ? result->GetAgeRangeDescription() : "N/A"});
    Log(" - 需要限制: {0}", {BKLog::Text(manager.ShouldRestrictAds())});
    ageSignalsCompleted_ = true;
    InitSDK();
}

// Analytics that can't start don't keep films from the players.
void BKSDKBundleBehaviour::InitSDK() {
    if (std::exchange(sdkInitStarted_, true)) return Log("SDK初始化已经开始，跳过重复调用");
    Log("[UMP_ATT] sdk_init_start consentCompleted={0}, attCompleted={1}, ageSignalsCompleted={2}",
        {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_), BKLog::Text(ageSignalsCompleted_)});
    Log("=== 开始SDK核心初始化 ===");
    Log("正在初始化Analytics...");
    bool succeeded = BKLog::Try(SDKBundle::TAG, "SDK初始化失败: ", [] { AnalyticsManager::Instance().Initialize(); });
    if (succeeded) Log("Analytics初始化完成");
    Log("正在初始化Ads...");
    succeeded &= BKLog::Try(SDKBundle::TAG, "SDK初始化失败: ", [] {
        AdManager::Instance().Init();
        Log("Ads初始化完成");
    });
    Log("=== SDK初始化完成 ===");
    Log("[UMP_ATT] sdk_init_complete success={0}", {succeeded ? "true" : "false"});
}

std::string BKSDKBundleBehaviour::Progress() const {
    return Host::Format("GDPR: {0}, ATT: {1}, AgeSignals: {2}, ATT状态: {3}",
                        {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_), BKLog::Text(ageSignalsCompleted_),
                         NameOf(Tracking::Instance().CurrentATTState())});
}

void BKSDKBundleBehaviour::OnFrame() {
    if (sdkInitStarted_) return;
    curWaitCallBackTime_ += Host::GetClock().frameDelta;
    int seconds = static_cast<int>(curWaitCallBackTime_);
    if (seconds >= kQuietSeconds && seconds % kSecondsBetweenLines == 0 &&
        std::exchange(lastLogSec_, seconds) != seconds) {
        Log("等待回调中... {0}, 已等待: {1:F1}秒", {Progress(), curWaitCallBackTime_});
    }
    if (curWaitCallBackTime_ >= waitCallBackTime) HandleTimeout();
}

void BKSDKBundleBehaviour::HandleTimeout() {
    BKLog::LogW(SDKBundle::TAG, Host::Format("等待回调超时({0}秒)，执行强制初始化", {waitCallBackTime}));
    BKLog::LogW(SDKBundle::TAG,
                Host::Format("[UMP_ATT] flow_timeout consentCompleted={0}, attCompleted={1}, attState={2}, "
                             "continueSdkInit=true",
                             {BKLog::Text(consentCompleted_), BKLog::Text(attCompleted_),
                              NameOf(Tracking::Instance().CurrentATTState())}));
    Tracking::Instance().ForceCompleteATT();  // which may start the age request
    AgeSignalsMgr::Instance().ForceComplete();
    consentCompleted_ = attCompleted_ = ageSignalsCompleted_ = true;
    if (sdkInitStarted_) return;
    BKLog::LogW(SDKBundle::TAG, "超时强制初始化SDK");
    InitSDK();
}

void BKSDKBundleBehaviour::OnPause(bool paused) {
    if (paused) return AdBehaviorScoreService::Instance().OnHostPause();
    Log("应用恢复前台，触发Analytics恢复事件");
    FBMgr::Instance().OnApplicationResume();
    AdBehaviorScoreService::Instance().OnForegroundReturn();
}

void RegisterPublisherScripts() {
    using Start = BKSDKBundleBehaviour;
    Host::ScriptFactory::Add<Start>(
        "sdk_bundle",
        {Host::Choice("log", &Start::logLevel,
                      {{"error", BKLogLevel::Error}, {"warning", BKLogLevel::Warning}, {"debug", BKLogLevel::Debug}}),
         Host::Field("age_signals", &Start::enableAgeSignals)});
}

}  // namespace Brasklo
