/*
 * Passes the game's events on to the analytics services and answers for settings and test groups.
 * Level events are checked and capped here before they go out, and a purchase is told to four
 * services in turn. For groups, the settings choose one of three modes: builds numbered
 * automatically, a group kept on the device, or one from ABManager; the functions for versions,
 * groups and readiness branch on that choice. The build suffix and the first version are kept in
 * Preferences, while overrides for tests are left to ABManager.
 */
#include "publisher/sdk_bundle.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <limits>

#include "host/text/trim.h"
#include "publisher/ab/local_groups.h"
#include "publisher/ads/max_event_tracker.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/analytics/singular_mgr.h"
#include "publisher/tools/platform.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr std::size_t maxEventCount = 4;
// Both bounds are inclusive and hold only for progression events. MaxEventTracker and the
// milestones still hear of level 3001, while a failure at level 301 goes nowhere.
constexpr int kLastLevelReported = 3000, kLastLevelFailed = 300;
constexpr const char* PREFS_KEY_BUILD_SUFFIX = "BKSDKBundle_BuildSuffix";
constexpr const char* PREFS_KEY_APP_VERSION = "BKSDKBundle_AppVersion";

void TrackLevel(const char* event, int level, int max, const SDKBundle::Values& values) {
    // Level 0 is valid; a negative one is dropped with a warning. A level past the limit is
    // dropped silently, since that is expected in a long game: with max 200, level 200 is sent and
    // 201 is not.
    if (level < 0) return BKLog::LogW(SDKBundle::TAG, Host::Format("[GA][Level] 非法关卡ID {0}，已忽略上报", {level}));
    if (max < 1 || level <= max) SDKBundle::TrackCustomEvent(event, values);
}

int ToCeilMinutes(double seconds, int maxMinutes) {
    // Written as a negation so that NaN ends here too, because every comparison with it is false.
    // Infinity also counts as 0 minutes and not as the maximum.
    if (!(seconds > 0) || std::isinf(seconds)) return 0;
    double greatest = maxMinutes > 0 ? maxMinutes : std::numeric_limits<int>::max();
    // Started minutes count in full: 61 seconds make 2. With a maximum of 60, 4000 seconds make 67
    // and are cut to 60. The cut is made on doubles, before the cast, because a number too great
    // for an int can't be converted.
    return static_cast<int>(std::min(std::ceil(seconds / 60), greatest));
}

void TrackProgression(GAProgressionStatus status, int level, const LevelProgress& progress) {
    AnalyticsManager::Instance().TrackProgression({status, std::to_string(level), progress.progression02,
                                                   progress.progression03, progress.customFields,
                                                   progress.mergeFields});
}

// The functions that set or clear overrides ask this first and do nothing on false. The name
// passed in serves only the warning.
bool EnsureTestAllowed(const char* api) {
    if (SDKBundle::IsEnableDevMode()) return true;
    BKLog::LogW(SDKBundle::TAG, std::string("[AB][TEST] 非 DevMode，测试接口 ") + api + " 已忽略");
    return false;
}

}  // namespace

std::string SDKBundle::GetExportName() {
    return std::string("SDKBundle_Max_Singular_AF_v") + Version;
}

void SDKBundle::TrackCustomEvent(const std::string& eventName, const Values& objs) {
    // Too many values only bring an error into the log; the event still goes on with all of them.
    if (objs.size() > maxEventCount) {
        BKLog::LogE("Event Error",
                    Host::Format("More than  {0} events count, please use other methods!", {maxEventCount}));
    }
    AnalyticsManager::Instance().TrackCustomEvent(eventName, objs);
}

void SDKBundle::TrackCustomEvents(const std::string& eventName, const Parameters& eventProperties) {
    // Each parameter becomes an event of its own with two values, its name and its content, so the
    // number of parameters doesn't matter to the limit above.
    for (const auto& [name, value] : eventProperties)
        AnalyticsManager::Instance().TrackCustomEvent(eventName, {name, value});
}

void SDKBundle::TrackFirebaseCustomEvent(const std::string& eventName) {
    FirebaseMgr::Instance().TrackEvent(eventName);
}
void SDKBundle::TrackFirebaseCustomEvent(const std::string& eventName, const std::string& param,
                                         const Host::FormatArgument& obj) {
    FirebaseMgr::Instance().Log_Event(eventName, param, obj);
}
void SDKBundle::TrackSingularCustomEvent(const std::string& eventName, const Parameters& parameters) {
    SingularMgr::LogEvent(eventName, parameters);
}
void SDKBundle::TrackAppsFlyerCustomEvent(const std::string& eventName, const Parameters& parameters) {
    AttributionDispatcher::LogEvent(eventName, parameters);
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
    AttributionDispatcher::InAppPurchase(product, {}, 1);
}

void SDKBundle::GameLevelEvent(int worldID, int level) {
    TrackCustomEvent("level", {worldID, level});
}
void SDKBundle::GameProductionEvent(int worldID, int index) {
    TrackCustomEvent("production", {worldID, index});
}

void SDKBundle::OnGameStarted(int level, const LevelProgress& progress) {
    MaxEventTracker::Instance().TrackLevelStart(level);
    if (level <= kLastLevelReported) TrackProgression(GAProgressionStatus::Start, level, progress);
}

void SDKBundle::GameSuccess(int level, const LevelProgress& progress) {
    MaxEventTracker::Instance().TrackLevelComplete(level);
    BKMilestoneTracker::OnLevelPass(level);
    if (level <= kLastLevelReported) TrackProgression(GAProgressionStatus::Complete, level, progress);
}

void SDKBundle::GameFailed(int level, const LevelProgress& progress) {
    if (level <= kLastLevelFailed) TrackProgression(GAProgressionStatus::Fail, level, progress);
}

void SDKBundle::TutorialComplete() {
    MaxEventTracker::Instance().TrackTutorialComplete();
}
void SDKBundle::EnergyDepleted() {
    MaxEventTracker::Instance().TrackEnergyDepleted();
}
void SDKBundle::UseProp() {
    MaxEventTracker::Instance().TrackUseProp();
}

void SDKBundle::LevelSuccessTimeEvent(int level, double playSeconds, int max, int maxMinutes) {
    // Both times share one event name, and the first value tells them apart: level 12 won in 61
    // seconds gives "success_time", 12, 2.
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
    // A negative rest is sent as 0, so the event isn't lost. The level is still checked on its own
    // and can stop it.
    TrackLevel("level_life", level, max, {level, std::max(0, life)});
}

const SDKBundleSettings& SDKBundle::SDKSettings() {
    // Static, because the function returns a reference that must outlive the call.
    static const SDKBundleSettings none;
    const SDKBundleSettings* settings = SDKBundleSettings::Load();
    return settings ? *settings : none;
}

bool SDKBundle::IsIOSUmpATTConsentGateEnabled() {
    return IsIOS() && SDKSettings().enableIOSUmpAttConsentGate;
}

std::string SDKBundle::GetAppsFlyerDevKey() {
    const SDKBundleSettings& settings = SDKSettings();
    std::string_view own = Host::Trimmed(settings.appsFlyerDevKey);
    // The switch alone is not enough: with an override of nothing but blanks, the default key is
    // still used.
    bool isOverridden = settings.enableAppsFlyerDevKeyOverride && !own.empty();
    return std::string(isOverridden ? own : Host::Trimmed(settings.DefaultAppsFlyerDevKey));
}

std::string SDKBundle::GetAppsFlyerIosAppId() {
    std::string_view id = Host::Trimmed(SDKSettings().appsFlyerIosAppId);
    // The size is checked before the letters are read, so an empty or one-letter id passes
    // unchanged. The second trimming is for a gap after the prefix: "ID 123456" becomes "123456".
    if (id.size() >= 2 && std::tolower(id[0]) == 'i' && std::tolower(id[1]) == 'd') id = Host::Trimmed(id.substr(2));
    return std::string(id);
}

std::string& SDKBundle::AppVersion() {
    // Callers get the variable itself, so a change lasts until the program ends and reaches
    // everything that builds on the version.
    static std::string version = APP_VERSION;
    return version;
}

bool SDKBundle::IsLocalBuildConfigEnabled() {
    const SDKBundleSettings& settings = SDKSettings();
    // Automatic numbering wins over any source. Without it, Local means this mode and every other
    // source counts as remote, so exactly one of the three modes holds at a time.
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
    // Only the first call writes. If that was under 1.2, the answer remains 1.2 after an update to
    // 1.3, so call it early: an update before the first call would be taken for the first version.
    if (!Preferences::HasKey(PREFS_KEY_APP_VERSION)) {
        Preferences::SetString(PREFS_KEY_APP_VERSION, AppVersion());
        SavePreferences();
    }
    return Preferences::GetString(PREFS_KEY_APP_VERSION);
}

std::string SDKBundle::GetEffectiveBuildSuffix() {
    // A forced group covers the stored suffix without overwriting it, so the stored one counts
    // again once the force is cleared.
    std::string forced = GetTestForcedGroupOrNull();
    return forced.empty() ? GetBuildSuffix() : forced;
}

std::string SDKBundle::GetFullBuildVersion() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().GetResolvedBuildVersion();
    // In local mode version 1.2.0 with suffix B gives "1.2.0B", and without a suffix the bare
    // version. Automatic numbering also leaves the version bare.
    return IsLocalBuildConfigEnabled() ? AppVersion() + GetEffectiveBuildSuffix() : AppVersion();
}

std::string SDKBundle::GetCurrentABGroup() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().GetCurrentGroup();
    if (!IsLocalBuildConfigEnabled()) return AppVersion();
    std::string suffix = GetEffectiveBuildSuffix();
    // An empty suffix gets a name here, so that players without a group can still be told apart in
    // reports.
    return suffix.empty() ? "default" : suffix;
}

int SDKBundle::GetCurrentABGroupIndex(int defaultValue) {
    // A group without a number at its end, such as "default", gives the caller's value.
    return TryParseABGroupIndex(GetCurrentABGroup()).value_or(defaultValue);
}

std::optional<int> SDKBundle::TryParseABGroupIndex(const std::string& group) {
    auto read = [&](std::size_t start) -> std::optional<int> {
        int index = 0;
        auto [end, error] = std::from_chars(group.data() + start, group.data() + group.size(), index);
        // Success needs the number to reach the very end of the text, so "12b" is refused and not
        // read as 12. An empty rest or a number too great for an int gives none as well.
        return error == std::errc() && end == group.data() + group.size() ? std::optional(index) : std::nullopt;
    };
    auto whole = read(0);
    // The whole text comes first, which lets "-3" keep its sign. Otherwise only the digits after
    // the last other character count: in "groupB12" that is the B, and 12 is read. If all are
    // digits, the search finds nothing and npos + 1 wraps to 0, so the start is still valid.
    return whole ? whole : read(group.find_last_not_of("0123456789") + 1);
}

bool SDKBundle::IsABInitialized() {
    if (IsRemoteBuildConfigEnabled()) return ABManager::Instance().IsInitialized();
    // Automatic numbering has nothing to wait for. Local mode is ready once a suffix is stored, or
    // at once if the settings list no builds to choose from.
    return !IsLocalBuildConfigEnabled() || SDKSettings().manualBuilds.empty() || !GetBuildSuffix().empty();
}

void SDKBundle::SetGABuildNumber(const std::string& buildNumber) {
    if (!SDKSettings().enableAutoBuildNumber) AnalyticsManager::Instance().SetGABuildNumber(buildNumber);
}

Host::Notice<>& SDKBundle::OnBeforeGameAnalyticsInitialize() {
    static Host::Notice<> notice;
    return notice;
}

void SDKBundle::BeforeGameAnalyticsInitialize() {
    // With automatic numbering nobody is told, as SetGABuildNumber would ignore a number set in
    // answer.
    if (!SDKSettings().enableAutoBuildNumber) OnBeforeGameAnalyticsInitialize().Tell();
}

Host::Notice<>& SDKBundle::OnRemoteConfigUpdated() {
    static Host::Notice<> notice("[AB] AB配置更新事件触发异常");
    return notice;
}

void SDKBundle::RemoteConfigUpdated() {
    // In the other two modes a new document has no say over the group, so listeners hear nothing.
    if (IsRemoteBuildConfigEnabled()) OnRemoteConfigUpdated().Tell();
}

std::string SDKBundle::GetTestForcedGroupOrNull() {
    return ABManager::GetTestOverrideGroupOrNull();
}

void SDKBundle::LoadLocalTestOverrides() {
    ABManager::Instance().LoadTestOverridesForLocalMode();
}

void SDKBundle::TestForceABGroup(const std::string& group) {
    if (EnsureTestAllowed("TestForceABGroup")) ABManager::Instance().SetTestOverrideGroup(group);
}
void SDKBundle::TestClearForceABGroup() {
    if (EnsureTestAllowed("TestClearForceABGroup")) ABManager::Instance().ClearTestOverrideGroup();
}
void SDKBundle::TestOverrideRemoteParam(const std::string& key, const std::string& value) {
    if (EnsureTestAllowed("TestOverrideRemoteParam")) ABManager::Instance().SetTestOverrideParam(key, value);
}
void SDKBundle::TestClearOverrideParams() {
    if (EnsureTestAllowed("TestClearOverrideParams")) ABManager::Instance().ClearTestOverrideParams();
}
void SDKBundle::TestSetFirstAppVersion(const std::string& version) {
    if (!EnsureTestAllowed("TestSetFirstAppVersion")) return;
    ABManager::Instance().SetTestOverrideFirstVersion(version);
    BKLog::LogW(TAG, "[AB][TEST] 已伪造首装版本: " + version + "（下次启动生效）");
}

void SDKBundle::TestResetAB() {
    if (!EnsureTestAllowed("TestResetAB")) return;
    ABManager& groups = ABManager::Instance();
    // The mode isn't asked for: what ABManager keeps and the local group are both cleared, so the
    // reset also holds after the settings switch modes.
    groups.ClearLocalData(false);
    groups.ClearTestOverrideGroup();
    groups.ClearTestOverrideParams();
    groups.ClearTestOverrideFirstVersion();
    ForgetLocalGroup();
    BKLog::LogW(TAG, "[AB][TEST] 已重置 AB 本地状态与所有 override");
}

std::string SDKBundle::TestGetABSnapshot() {
    // The refusal is returned as text and not logged, since the caller expects something to
    // display.
    if (!IsEnableDevMode()) return "[AB][TEST] 非 DevMode，快照不可用";
    return IsLocalBuildConfigEnabled() ? GetLocalSnapshot() : ABManager::Instance().GetDecisionSnapshot();
}

}  // namespace Brasklo
