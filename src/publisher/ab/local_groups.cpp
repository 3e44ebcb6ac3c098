/*
 * Gives an installed version of the game a suffix and reports the version with that suffix to the
 * analytics. The version seen at the last start is kept in the preferences; a later start compares
 * it with the present one and draws again after an update. A group forced for testing goes before
 * all this and leaves the stored values alone. With no suffixes in the settings, the bare version
 * is reported.
 */
#include "publisher/ab/local_groups.h"

#include "host/base/clock.h"
#include "host/text/trim.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* PREFS_KEY_LOCALAB_LAST_VERSION = "BKSDKBundle_LocalABLastVersion";

std::string LastVersion() {
    return Preferences::GetString(PREFS_KEY_LOCALAB_LAST_VERSION);
}

// A blank entry is named by its place in the list, counted from one in two digits: index 0 gives
// "01", index 11 gives "12".
std::string ResolveManualBuildSuffix(std::size_t index) {
    std::string suffix(Host::Trimmed(SDKBundle::SDKSettings().manualBuilds[index]));
    return suffix.empty() ? Host::Format("{0:D2}", {index + 1}) : suffix;
}

// The list must not be empty, since the remainder is taken by its size; SetupManualBuildVersion
// turns back before that.
std::string DrawSuffix() {
    return ResolveManualBuildSuffix(Host::GetClock().NewRandomSeed() % SDKBundle::SDKSettings().manualBuilds.size());
}

bool Report(const std::string& build, const char* otherwise) {
    return BKLog::Try(SDKBundle::TAG, otherwise,
                      [&] { Outside::Instance().gameAnalytics->SetBuildAllPlatforms(build); });
}

// The one that this version of the game has drawn, now or earlier.
std::string OwnSuffix() {
    const std::string& version = SDKBundle::AppVersion();
    std::string saved(Host::Trimmed(SDKBundle::GetBuildSuffix()));
    // Without a stored last version the first known one is compared, so a saved suffix survives if
    // the game has not been updated since.
    std::string last = LastVersion().empty() ? SDKBundle::GetFirstAppVersion() : LastVersion();
    std::string message = "使用已保存的后缀: ";
    if (saved.empty()) {
        message = "首次启动，随机选择后缀: ";
    } else if (last != version) {
        BKLog::Log(SDKBundle::TAG, "检测到版本更新 (" + last + " -> " + version + ")，重新分配后缀");
        message = "版本更新后的新后缀: ";
    }
    if (saved.empty() || last != version) SDKBundle::SetBuildSuffix(saved = DrawSuffix());
    // Written whether or not a suffix was drawn, so that the next start of the same version finds
    // the two equal and keeps the suffix.
    Preferences::SetString(PREFS_KEY_LOCALAB_LAST_VERSION, version);
    SavePreferences();
    BKLog::Log(SDKBundle::TAG, message + saved);
    return saved;
}

}  // namespace

void SetFirstBuildVersion() {
    SDKBundle::GetFirstAppVersion();  // which remembers it
}

void SetupManualBuildVersion() {
    if (!SDKBundle::IsLocalBuildConfigEnabled()) return BKLog::Log(SDKBundle::TAG, "跳过手动设置");
    const std::string& version = SDKBundle::AppVersion();
    if (SDKBundle::SDKSettings().manualBuilds.empty()) {
        BKLog::LogE(SDKBundle::TAG, "错误：manualBuilds 数组为空！使用默认版本号");
        Report(version, "上报失败: ");
        return;
    }
    SDKBundle::LoadLocalTestOverrides();
    // Returns before OwnSuffix, so a forced group neither draws a suffix nor touches the stored
    // version.
    if (std::string forced = SDKBundle::GetTestForcedGroupOrNull(); !forced.empty()) {
        BKLog::LogW(SDKBundle::TAG, "[AB][TEST] LocalAB 强制进组: " + forced + ", GA上报: " + version + forced);
        Report(version + forced, "强制进组上报失败: ");
        return;
    }
    std::string build = version + OwnSuffix();
    BKLog::Log(SDKBundle::TAG, "Local AB分组: " + SDKBundle::GetBuildSuffix() + ", GA上报版本: " + build);
    if (Report(build, "上报失败: ")) BKLog::Log(SDKBundle::TAG, "已上报GA版本号: " + build);
}

// With the suffix empty, OwnSuffix treats the next start as the first and draws again.
void ForgetLocalGroup() {
    Preferences::DeleteKey(PREFS_KEY_LOCALAB_LAST_VERSION);
    SDKBundle::SetBuildSuffix("");
}

std::string GetLocalSnapshot() {
    std::string forced = SDKBundle::GetTestForcedGroupOrNull();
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
