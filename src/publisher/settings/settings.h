#pragma once

#include <string>
#include <vector>

#include "host/assets/assets.h"
#include "host/scene/math.h"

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

// What Android and iOS have each for itself. The file names them apart: androidRewardAdUnitID and iOSRewardAdUnitID.
struct PhoneSettings {
    std::string gameAnalyticsGameKey, gameAnalyticsSecretKey;
    std::string admobAppID;  // for the phone's own part of the build
    std::string rewardAdUnitID, interstitialAdUnitID, bannerAdUnitID;
    bool enableBanner = false;
    bool enableInterstitialAsReward = true;  // when no rewarded film is ready, or the interstitial pays more

    // How players who put up with many films get fewer interstitials, and the others more time between them.
    bool enableAdBehaviorScoreTiering = false;
    std::vector<AdBehaviorScoreTierConfig> adBehaviorScoreTierConfigs = {};
};

// content/SDKBundle/Settings.yaml over these defaults. Keys of services never stand in the repository: a build for
// players brings its own file, and a service without its key isn't started.
struct SDKBundleSettings {
    PhoneSettings android, iOS;
    const PhoneSettings& Phone() const;  // all that isn't iOS counts as Android

    bool enableFPS = false, enableDevMode = false;
    std::string EditorIdfa;  // the advertising id of a developer's machine

    bool enableAutoBuildNumber = true;  // else players are put into groups, which the build number tells of
    BuildNumberConfigSource buildNumberConfigSource = BuildNumberConfigSource::Local;
    std::vector<std::string> manualBuilds;  // suffixes of the groups; an empty one stands for its number

    std::string facebookAppId, clientToken;
    std::string SingularAPIkey, SingularSecretkey;
    // The first one counts unless the switch puts the second in its place.
    std::string DefaultAppsFlyerDevKey, appsFlyerDevKey;
    bool enableAppsFlyerDevKeyOverride = false;
    std::string appsFlyerIosAppId;
    bool enableAppsFlyerDebug = false;
    bool enableAndroidTikTokIaaSdk = false, enableAndroidTikTokDebugMode = false,
         enableAndroidTikTokAutoIapTrack = false;
    std::string androidTikTokAppSecret, androidTikTokAppId, androidTikTokTTAppId;
    std::string maxSDKKey;  // of the ad mediation service, whose own part of the build takes it
    bool enableMaxEventTracking = true, enableMaxAdReview = false;
    // Watches what the advertisements of others show; nothing starts it yet.
    bool enableIronSourceAdQuality = false;
    std::string IronSourceAdQualityKey;

    bool enableIOSUmpAttConsentGate = false;  // asks for tracking only those who let their data be used

    // Seconds without interstitials: after the very first start, after any other, and between two.
    bool enableOpenIntervalTime = true;
    float firstOpenInterstitialIntervalTime = 60, OpenInterstitialIntervalTime = 60, interstitialIntervalTime = 60;

    Host::Color bannerBGColor{1, 1, 1, 1};
    // How the game fits its canvas to the screen, for the height of banners; 0 fits the width, 1 the height.
    float canvasDesignWidth = 750, canvasDesignHeight = 1334, canvasMatchWidthOrHeight = 0;

    int livingDaysAdScoreCalculateDays = 10;
    int livingDaysAdActionRecordMaxCount = 20, livingDaysAdActionRecordMinCount = 6, adCompletedRecordCount = 20;
    float highToleranceAdCompletedRate = 1, lowToleranceCdMultiplier = 1.2f;
    float adBehaviorMaxCdMultiplier = 3, adBehaviorFinalMaxCdMultiplier = 3.6f;

    static const SDKBundleSettings* Load();  // none without the file
    void EnsureAdBehaviorScoreDefaults();
};

struct SettingsFile : Host::Asset {
    SDKBundleSettings settings;

    static constexpr const char* kExtension = ".yaml";
    // What is wrong in the file is logged and keeps its default: the game goes on.
    static std::shared_ptr<SettingsFile> Read(const std::filesystem::path& file, const std::string& path);
};

}  // namespace Brasklo
