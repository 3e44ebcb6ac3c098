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
#include "publisher/time/sdk_time.h"

namespace Brasklo {

namespace {

constexpr float waitCallBackTime = 60, ageSignalsTimeout = 5;

}  // namespace

void BKSDKBundleBehaviour::OnCreated() {
    if (LayerNode() != GetNode()) return GetNode().Destroy();  // a new scene brought another one
    const SDKBundleSettings* settings = SDKBundleSettings::Load();
    if (!settings) throw Host::Failure("Can't find BKSDKBundle Settings file.");
    BKLog::level = logLevel;
    BKLog::Log(SDKBundle::TAG, "BKSDKBundle初始化开始");
    SDKBundle::GetFirstAppVersion();
    SetUpLocalGroup();
    BKSDKTime::Instance();
    if (settings->enableFPS || settings->enableDevMode) DebugOverlay::Show();
    if (!BKLog::Try(SDKBundle::TAG,
                    "GDPR流程启动失败: ", [this] { ConsentMgr::Instance().Init([this] { OnConsentCallBack(); }); })) {
        OnConsentCallBack();
    }
}

void BKSDKBundleBehaviour::OnConsentCallBack() {
    if (hasStarted_) return;
    waitedSeconds_ = 0;
    if (!enableAgeSignals) return InitSDK();
    AgeSignalsMgr::Instance().RequestAgeSignals(ageSignalsTimeout, [this] { InitSDK(); });
}

void BKSDKBundleBehaviour::InitSDK() {
    if (std::exchange(hasStarted_, true)) return;
    BKLog::Try(SDKBundle::TAG, "SDK初始化失败: ", [] { AnalyticsManager::Instance().Initialize(); });
    BKLog::Try(SDKBundle::TAG, "SDK初始化失败: ", [] { AdManager::Instance().Init(); });
    BKLog::Log(SDKBundle::TAG, "=== SDK初始化完成 ===");
}

void BKSDKBundleBehaviour::OnFrame() {
    if (hasStarted_) return;
    waitedSeconds_ += Host::GetClock().frameDelta;
    if (waitedSeconds_ < waitCallBackTime) return;
    BKLog::LogW(SDKBundle::TAG, Host::Format("等待回调超时({0}秒)，执行强制初始化", {waitCallBackTime}));
    InitSDK();
}

void BKSDKBundleBehaviour::OnPause(bool paused) {
    if (paused) return AdBehaviorScoreService::Instance().OnHostPause();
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
