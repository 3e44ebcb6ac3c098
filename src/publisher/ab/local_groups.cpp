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

std::string DrawSuffix(const std::vector<std::string>& builds) {
    std::size_t index = Host::GetClock().NewRandomSeed() % builds.size();
    std::string suffix(Host::Trimmed(builds[index]));
    return suffix.empty() ? Host::Format("{0:D2}", {index + 1}) : suffix;
}

}  // namespace

void SetUpLocalGroup() {
    if (!SDKBundle::IsLocalBuildConfigEnabled()) return;
    const std::string& version = SDKBundle::AppVersion();
    const auto& builds = SDKBundle::SDKSettings().manualBuilds;
    std::string suffix = ABManager::GetTestOverrideGroup();
    if (builds.empty()) {
        BKLog::LogE(SDKBundle::TAG, "错误：manualBuilds 数组为空！使用默认版本号");
    } else if (suffix.empty()) {
        suffix = Host::Trimmed(SDKBundle::GetBuildSuffix());
        std::string last = Preferences::GetString(PREFS_KEY_LOCALAB_LAST_VERSION, SDKBundle::GetFirstAppVersion());
        if (suffix.empty() || last != version) SDKBundle::SetBuildSuffix(suffix = DrawSuffix(builds));
        Preferences::SetString(PREFS_KEY_LOCALAB_LAST_VERSION, version);
        SavePreferences();
    }
    BKLog::Log(SDKBundle::TAG, "Local AB分组: " + suffix + ", GA上报版本: " + version + suffix);
    AnalyticsManager::Instance().SetBuild(version + suffix);
}

}  // namespace Brasklo
