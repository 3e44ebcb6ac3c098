#pragma once

#include <string>
#include <vector>

#include "host/assets/assets.h"

namespace Brasklo {

enum class BuildNumberConfigSource { Local, Remote };

struct AdBehaviorCdStageConfig {
    int triggerThreshold = -1;  // interstitials of this launch up to which it holds; -1: any number
    float cdMultiplier = 1;
};

struct AdBehaviorScoreTierConfig {
    std::string tierName;
    int minScore = 0, maxScore = -1;  // -1: no upper end
    float cdMultiplier = 1;
    std::vector<AdBehaviorCdStageConfig> stagedMultipliers = {};
};

// content/SDKBundle/Settings.yaml over these defaults. Keys of services never stand in the repository: a build for
// players brings its own file, and a service without its key isn't started.
struct SDKBundleSettings {
    bool enableFPS = false, enableDevMode = false;

    bool enableAutoBuildNumber = true;  // else players are put into groups, which the build number tells of
    BuildNumberConfigSource buildNumberConfigSource = BuildNumberConfigSource::Local;
    std::vector<std::string> manualBuilds;  // suffixes of the groups; an empty one stands for its number

    std::string gameAnalyticsAndroidGameKey, gameAnalyticsAndroidSecretKey;
    std::string facebookAppId, clientToken;
    std::string SingularAPIkey, SingularSecretkey;
    std::string appsFlyerDevKey;
    bool enableAppsFlyerDebug = false;
    bool enableAndroidTikTokIaaSdk = false, enableAndroidTikTokDebugMode = false, enableAndroidTikTokAutoIapTrack = false;
    std::string androidTikTokAppSecret, androidTikTokAppId, androidTikTokTTAppId;

    std::string androidRewardAdUnitID, androidInterstitialAdUnitID;
    bool enableAndroidInterstitialAsReward = true;
    // Seconds without interstitials: after the very first start, after any other, and between two.
    bool enableOpenIntervalTime = true;
    float firstOpenInterstitialIntervalTime = 60, OpenInterstitialIntervalTime = 60, interstitialIntervalTime = 60;

    // How players who put up with many films get fewer interstitials, and the others more time between them.
    bool enableAndroidAdBehaviorScoreTiering = false;
    int livingDaysAdScoreCalculateDays = 10;
    int livingDaysAdActionRecordMaxCount = 20, livingDaysAdActionRecordMinCount = 6, adCompletedRecordCount = 20;
    float highToleranceAdCompletedRate = 1, lowToleranceCdMultiplier = 1.2f;
    float adBehaviorMaxCdMultiplier = 3, adBehaviorFinalMaxCdMultiplier = 3.6f;
    std::vector<AdBehaviorScoreTierConfig> androidAdBehaviorScoreTierConfigs;

    static const SDKBundleSettings* Load();  // none without the file
    void EnsureAdBehaviorScoreDefaults();
};

struct SettingsFile : Host::Asset {
    SDKBundleSettings settings;

    static constexpr const char* kExtension = ".yaml";
    static std::shared_ptr<SettingsFile> Read(const std::filesystem::path& file, const std::string& path);
};

}  // namespace Brasklo
