#include "publisher/sdk_bundle.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "publisher/ab/ab_manager.h"
#include "publisher/ab/local_groups.h"
#include "publisher/ab/remote_config.h"
#include "publisher/ads/max_event_tracker.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/analytics/singular_mgr.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/platform.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr std::size_t maxEventCount = 4;
constexpr int kLastLevelReported = 3000, kLastLevelFailed = 300;
constexpr const char* PREFS_KEY_BUILD_SUFFIX = "BKSDKBundle_BuildSuffix";
constexpr const char* PREFS_KEY_APP_VERSION = "BKSDKBundle_AppVersion";

void TrackLevel(const char* event, int level, int max, const SDKBundle::Values& values) {
    if (level < 0) return BKLog::LogW(SDKBundle::TAG, Host::Format("[GA][Level] 非法关卡ID {0}，已忽略上报", {level}));
    if (max < 1 || level <= max) SDKBundle::TrackCustomEvent(event, values);
}

int ToCeilMinutes(double seconds, int maxMinutes) {
    if (!(seconds > 0) || std::isinf(seconds)) return 0;
    double greatest = maxMinutes > 0 ? maxMinutes : std::numeric_limits<int>::max();
    return static_cast<int>(std::min(std::ceil(seconds / 60), greatest));
}

void TrackProgression(GAProgressionStatus status, int level, const LevelProgress& progress) {
    AnalyticsManager::Instance().TrackProgression({status, std::to_string(level), progress.progression02,
                                                   progress.progression03, progress.customFields,
                                                   progress.mergeFields});
}

bool IsTestAllowed(const char* api) {
    if (SDKBundle::IsEnableDevMode()) return true;
    BKLog::LogW(SDKBundle::TAG, std::string("[AB][TEST] 非 DevMode，测试接口 ") + api + " 已忽略");
    return false;
}

}  // namespace

void SDKBundle::TrackCustomEvent(const std::string& eventName, const Values& objs) {
    if (objs.size() > maxEventCount) {
        BKLog::LogE("Event Error",
                    Host::Format("More than  {0} events count, please use other methods!", {maxEventCount}));
    }
    AnalyticsManager::Instance().TrackCustomEvent(eventName, objs);
}

void SDKBundle::TrackCustomEvents(const std::string& eventName, const Parameters& eventProperties) {
    for (const auto& [name, value] : eventProperties)
        AnalyticsManager::Instance().TrackCustomEvent(eventName, {name, value});
}

void SDKBundle::TrackFirebaseCustomEvent(const std::string& eventName, const Parameters& parameters) {
    FirebaseMgr::Instance().Log_Event(eventName, parameters);
}
void SDKBundle::TrackSingularCustomEvent(const std::string& eventName, const Parameters& parameters) {
    SingularMgr::LogEvent(eventName, parameters);
}
void SDKBundle::TrackAppsFlyerCustomEvent(const std::string& eventName, const Parameters& parameters) {
    AppsFlyerMgr::Instance().LogEvent(eventName, parameters);
}
void SDKBundle::TrackFaceBookCustomEvent(const std::string& eventName, const Parameters& parameters) {
    FBMgr::Instance().LogEvent(eventName, parameters);
}

void SDKBundle::TrackFaceBookFakePurchaseEvent(double amount, const std::string& currency,
                                               const Parameters& parameters) {
    FBMgr::Instance().LogPurchase(amount, currency, parameters);
}

void SDKBundle::LevelTotalEvent() {
    TrackSingularCustomEvent("level_Total_Count");
}

void SDKBundle::TrackPurchaseEvent(const PaidGoods& product, double defaultPrice, const std::string& itemType,
                                   const std::string& cartType) {
    AnalyticsManager::Instance().TrackPurchaseEvent(
        {.currency = product.isoCurrencyCode,
         .amount = static_cast<int>(product.localizedPrice * 100 * PRICE_MUL),
         .itemType = itemType,
         .itemId = product.productId,
         .cartType = cartType});
    FirebaseMgr::Instance().Log_Purchase(product, defaultPrice);
    SingularMgr::InAppPurchase(product);
    AppsFlyerMgr::Instance().InAppPurchase(product);
}

void SDKBundle::GameLevelEvent(int worldID, int level) {
    TrackCustomEvent("level", {worldID, level});
}
void SDKBundle::GameProductionEvent(int worldID, int index) {
    TrackCustomEvent("production", {worldID, index});
}

void SDKBundle::OnGameStarted(int level, const LevelProgress& progress) {
    MaxEventTracker::Instance().TrackEvent("level_start", {{"value", std::to_string(level)}});
    if (level <= kLastLevelReported) TrackProgression(GAProgressionStatus::Start, level, progress);
}

void SDKBundle::GameSuccess(int level, const LevelProgress& progress) {
    MaxEventTracker::Instance().TrackEvent("level_complete", {{"value", std::to_string(level)}});
    BKMilestoneTracker::OnLevelPass(level);
    if (level <= kLastLevelReported) TrackProgression(GAProgressionStatus::Complete, level, progress);
}

void SDKBundle::GameFailed(int level, const LevelProgress& progress) {
    if (level <= kLastLevelFailed) TrackProgression(GAProgressionStatus::Fail, level, progress);
}

void SDKBundle::TutorialComplete() {
    MaxEventTracker::Instance().TrackEvent("tutorial_complete");
}
void SDKBundle::EnergyDepleted() {
    MaxEventTracker::Instance().TrackEvent("energy_depleted");
}
void SDKBundle::UseProp() {
    MaxEventTracker::Instance().TrackEvent("use_prop");
}

void SDKBundle::LevelSuccessTimeEvent(int level, double playSeconds, int max, int maxMinutes) {
    TrackLevel("level_play_time", level, max, {"success_time", level, ToCeilMinutes(playSeconds, maxMinutes)});
}
void SDKBundle::LevelTotalTimeEvent(int level, double totalSeconds, int max, int maxMinutes) {
    TrackLevel("level_play_time", level, max, {"total_time", level, ToCeilMinutes(totalSeconds, maxMinutes)});
}
void SDKBundle::LevelReliveEvent(int level, int max) {
    TrackLevel("level_relive", level, max, {level});
}
void SDKBundle::LevelHelpEvent(int level, int max) {
    TrackLevel("level_help", level, max, {level});
}
void SDKBundle::LevelLifeEvent(int level, int life, int max) {
    if (life < 0) BKLog::LogW(TAG, Host::Format("[GA][Level] 非法剩余生命值/步数 {0}，已按0上报", {life}));
    TrackLevel("level_life", level, max, {level, std::max(0, life)});
}

const SDKBundleSettings& SDKBundle::SDKSettings() {
    static const SDKBundleSettings none;
    const SDKBundleSettings* settings = SDKBundleSettings::Load();
    return settings ? *settings : none;
}

bool SDKBundle::IsIOSUmpATTConsentGateEnabled() {
    return IsIOS() && SDKSettings().enableIOSUmpAttConsentGate;
}

std::string& SDKBundle::AppVersion() {
    static std::string version = APP_VERSION;
    return version;
}

bool SDKBundle::IsLocalBuildConfigEnabled() {
    const SDKBundleSettings& settings = SDKSettings();
    return !settings.enableAutoBuildNumber && settings.buildNumberConfigSource == BuildNumberConfigSource::Local;
}
bool SDKBundle::IsRemoteBuildConfigEnabled() {
    return !SDKSettings().enableAutoBuildNumber && !IsLocalBuildConfigEnabled();
}

std::string SDKBundle::GetBuildSuffix() {
    return Preferences::GetString(PREFS_KEY_BUILD_SUFFIX);
}

void SDKBundle::SetBuildSuffix(const std::string& suffix) {
    Preferences::SetString(PREFS_KEY_BUILD_SUFFIX, suffix);
    SavePreferences();
}

std::string SDKBundle::GetFirstAppVersion() {
    if (!Preferences::HasKey(PREFS_KEY_APP_VERSION)) {
        Preferences::SetString(PREFS_KEY_APP_VERSION, AppVersion());
        SavePreferences();
    }
    return Preferences::GetString(PREFS_KEY_APP_VERSION);
}

std::string SDKBundle::GetFullBuildVersion() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().GetResolvedBuildVersion();
    std::string group = GetCurrentABGroup();
    return IsLocalBuildConfigEnabled() && group != "default" ? AppVersion() + group : AppVersion();
}

std::string SDKBundle::GetCurrentABGroup() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().GetCurrentGroup();
    if (!IsLocalBuildConfigEnabled()) return AppVersion();
    std::string forced = ABManager::GetTestOverrideGroup();
    std::string suffix = forced.empty() ? GetBuildSuffix() : forced;
    return suffix.empty() ? "default" : suffix;
}

int SDKBundle::GetCurrentABGroupIndex(int defaultValue) {
    std::string group = GetCurrentABGroup();
    std::size_t digits = group.find_last_not_of("0123456789") + 1;
    int index = 0;
    auto [end, error] = std::from_chars(group.data() + digits, group.data() + group.size(), index);
    return error == std::errc() ? index : defaultValue;
}

bool SDKBundle::IsABInitialized() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().IsInitialized();
    return !IsLocalBuildConfigEnabled() || SDKSettings().manualBuilds.empty() || !GetBuildSuffix().empty();
}

void SDKBundle::SetGABuildNumber(const std::string& buildNumber) {
    if (!SDKSettings().enableAutoBuildNumber) AnalyticsManager::Instance().SetBuild(buildNumber);
}

Host::Notice<>& SDKBundle::OnBeforeGameAnalyticsInitialize() {
    static Host::Notice<> notice;
    return notice;
}

Host::Notice<>& SDKBundle::OnRemoteConfigUpdated() {
    static Host::Notice<> notice;
    return notice;
}

std::optional<std::string> SDKBundle::GetRemoteText(const std::string& key) {
    auto params = nlohmann::json::parse(ABManager::Instance().GetParams(), nullptr, false);
    if (!params.is_object() || !params.contains(key) || params[key].is_null()) return std::nullopt;
    return params[key].is_string() ? params[key].get<std::string>() : params[key].dump();
}

std::optional<std::string> SDKBundle::GetRemoteConfigJson(const std::string& key) {
    return RemoteConfig::Instance().GetCachedConfig(key);
}

void SDKBundle::ShowRate() {
    BKLog::Try(TAG, "ShowRate failed: ", [] { Outside::Instance().shop->ShowRate(); });
}

void SDKBundle::TestForceABGroup(const std::string& group) {
    if (IsTestAllowed("TestForceABGroup")) ABManager::Instance().SetTestOverrideGroup(group);
}
void SDKBundle::TestOverrideRemoteParam(const std::string& key, const std::string& value) {
    if (IsTestAllowed("TestOverrideRemoteParam")) ABManager::Instance().SetTestOverrideParam(key, value);
}
void SDKBundle::TestClearOverrideParams() {
    if (IsTestAllowed("TestClearOverrideParams")) ABManager::Instance().ClearTestOverrideParams();
}
void SDKBundle::TestSetFirstAppVersion(const std::string& version) {
    if (IsTestAllowed("TestSetFirstAppVersion")) ABManager::Instance().SetTestOverrideFirstVersion(version);
}

void SDKBundle::TestResetAB() {
    if (!IsTestAllowed("TestResetAB")) return;
    ABManager& groups = ABManager::Instance();
    groups.ClearLocalData();
    groups.SetTestOverrideGroup("");
    groups.ClearTestOverrideParams();
    groups.SetTestOverrideFirstVersion("");
    ForgetLocalGroup();
    BKLog::LogW(TAG, "[AB][TEST] 已重置 AB 本地状态与所有 override");
}

std::string SDKBundle::TestGetABSnapshot() {
    if (!IsEnableDevMode()) return "[AB][TEST] 非 DevMode，快照不可用";
    return IsLocalBuildConfigEnabled() ? GetLocalSnapshot() : ABManager::Instance().GetDecisionSnapshot();
}

}  // namespace Brasklo
