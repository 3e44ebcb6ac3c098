#include "publisher/ab/local_groups.h"

#include "host/base/clock.h"
#include "host/text/trim.h"
#include "publisher/ab/ab_manager.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/sdk_bundle.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* PREFS_KEY_LOCALAB_LAST_VERSION = "BKSDKBundle_LocalABLastVersion";

std::string LastVersion() {
    return Preferences::GetString(PREFS_KEY_LOCALAB_LAST_VERSION);
}

std::string DrawSuffix(const std::vector<std::string>& builds) {
    std::size_t index = Host::GetClock().NewRandomSeed() % builds.size();
    std::string suffix(Host::Trimmed(builds[index]));
    return suffix.empty() ? Host::Format("{0:D2}", {index + 1}) : suffix;
}

// The one that this version of the game has drawn, now or earlier.
std::string OwnSuffix(const std::vector<std::string>& builds) {
    const std::string& version = SDKBundle::AppVersion();
    std::string saved(Host::Trimmed(SDKBundle::GetBuildSuffix()));
    std::string last = LastVersion().empty() ? SDKBundle::GetFirstAppVersion() : LastVersion();
    std::string message = "使用已保存的后缀: ";
    if (saved.empty()) {
        message = "首次启动，随机选择后缀: ";
    } else if (last != version) {
        BKLog::Log(SDKBundle::TAG, "检测到版本更新 (" + last + " -> " + version + ")，重新分配后缀");
        message = "版本更新后的新后缀: ";
    }
    if (saved.empty() || last != version) SDKBundle::SetBuildSuffix(saved = DrawSuffix(builds));
    Preferences::SetString(PREFS_KEY_LOCALAB_LAST_VERSION, version);
    SavePreferences();
    BKLog::Log(SDKBundle::TAG, message + saved);
    return saved;
}

}  // namespace

void SetUpLocalGroup() {
    if (!SDKBundle::IsLocalBuildConfigEnabled()) return BKLog::Log(SDKBundle::TAG, "跳过手动设置");
    const std::string& version = SDKBundle::AppVersion();
    const auto& builds = SDKBundle::SDKSettings().manualBuilds;
    if (builds.empty()) {
        BKLog::LogE(SDKBundle::TAG, "错误：manualBuilds 数组为空！使用默认版本号");
        return AnalyticsManager::Instance().SetBuild(version);
    }
    std::string suffix = ABManager::GetTestOverrideGroup();
    if (suffix.empty()) {
        suffix = OwnSuffix(builds);
        BKLog::Log(SDKBundle::TAG, "Local AB分组: " + suffix + ", GA上报版本: " + version + suffix);
    } else {
        BKLog::LogW(SDKBundle::TAG, "[AB][TEST] LocalAB 强制进组: " + suffix + ", GA上报: " + version + suffix);
    }
    AnalyticsManager::Instance().SetBuild(version + suffix);
}

void ForgetLocalGroup() {
    Preferences::DeleteKey(PREFS_KEY_LOCALAB_LAST_VERSION);
    SDKBundle::SetBuildSuffix("");
}

std::string GetLocalSnapshot() {
    std::string forced = ABManager::GetTestOverrideGroup();
    return Host::Format(
        "===== AB Decision Snapshot (LocalAB) =====\n"
        "mode             : LocalAB\n"
        "buildSuffix(real): {0}\n"
        "forcedGroup      : {1}\n"
        "effectiveGroup   : {2}\n"
        "localABLastVer   : {3}\n"
        "fullBuildVersion : {4}\n"
        "==========================================",
        {SDKBundle::GetBuildSuffix(), forced.empty() ? "(none)" : forced, SDKBundle::GetCurrentABGroup(), LastVersion(),
         SDKBundle::GetFullBuildVersion()});
}

}  // namespace Brasklo
