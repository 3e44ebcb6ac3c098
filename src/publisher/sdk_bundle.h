#pragma once

#include <optional>
#include <string>
#include <vector>

#include "host/base/notice.h"
#include "publisher/ab/ab_manager.h"
#include "publisher/services/attribution.h"
#include "publisher/services/parameters.h"
#include "publisher/settings/settings.h"

namespace Brasklo {

// What GameAnalytics may know of a level besides its number.
struct LevelProgress {
    std::string progression02 = {}, progression03 = {};
    Parameters customFields = {};
    bool mergeFields = false;
};

// The door to the publisher layer for events, settings and test groups. Nothing here waits or fails: what a service
// can't take is logged, and the caller goes on.
struct SDKBundle {
    static constexpr const char* TAG = "BKSDKBundle";
    static constexpr const char* Version = "1.8.4.1.3";
    static std::string GetExportName();

    using Values = std::vector<Host::FormatArgument>;
    static constexpr double PRICE_MUL = 0.8;  // what the shop leaves of a price

    // --- Events. GameAnalytics writes them as "name:value:value".
    static void TrackCustomEvent(const std::string& eventName, const Values& objs = {});
    static void TrackCustomEvents(const std::string& eventName, const Parameters& eventProperties);  // one for each
    static void TrackFirebaseCustomEvent(const std::string& eventName);
    static void TrackFirebaseCustomEvent(const std::string& eventName, const std::string& param,
                                         const Host::FormatArgument& obj);
    static void TrackSingularCustomEvent(const std::string& eventName, const Parameters& parameters = {});
    static void TrackAppsFlyerCustomEvent(const std::string& eventName, const Parameters& parameters = {});
    static void TrackFaceBookCustomEvent(const std::string& eventName, const Parameters& parameters = {});
    static void TrackFaceBookFakePurchaseEvent(double amount, const std::string& currency,
                                               const Parameters& parameters = {});
    static void LevelTotalEvent();
    static void TrackPurchaseEvent(const PaidGoods& product, double defaultPrice, const std::string& itemType,
                                   const std::string& cartType);

    static void GameLevelEvent(int worldID, int level);
    static void GameProductionEvent(int worldID, int index);
    static void OnGameStarted(int level, const LevelProgress& progress = {});
    static void GameSuccess(int level, const LevelProgress& progress = {});
    static void GameFailed(int level, const LevelProgress& progress = {});
    static void TutorialComplete();
    static void EnergyDepleted();
    static void UseProp();

    // Up to a greatest level and, for times, to a greatest number of minutes; one below 1 is no limit.
    static void LevelSuccessTimeEvent(int level, double playSeconds, int max = 200, int maxMinutes = 60);
    static void LevelTotalTimeEvent(int level, double totalSeconds, int max = 200, int maxMinutes = 60);
    static void LevelReliveEvent(int level, int max = 200);
    static void LevelHelpEvent(int level, int max = 200);
    static void LevelLifeEvent(int level, int life, int max = 200);

    // --- Settings
    static const SDKBundleSettings& SDKSettings();  // the defaults if there is no file
    static bool IsEnableDevMode() { return SDKSettings().enableDevMode; }
    static bool IsIOSUmpATTConsentGateEnabled();
    static bool IsEnableAdReview() { return false; }  // this build has no part for it
    static std::string GetAppsFlyerDevKey();
    static std::string GetAppsFlyerIosAppId();  // as the shop's number alone, though people like to write "id123456"
    static std::string& AppVersion();           // as installed; tests change it

    // --- Test groups: none, drawn on the device, or by a remote document
    static bool IsLocalBuildConfigEnabled();
    static bool IsRemoteBuildConfigEnabled();
    static std::string GetBuildSuffix();
    static std::string GetEffectiveBuildSuffix();  // a developer's choice comes first
    static void SetBuildSuffix(const std::string& suffix);
    static std::string GetFirstAppVersion();  // that the player ever had; remembered from the first call on
    static std::string GetFullBuildVersion();
    static std::string GetCurrentABGroup();
    static int GetCurrentABGroupIndex(int defaultValue);
    static std::optional<int> TryParseABGroupIndex(const std::string& group);  // 12 for "groupB12"
    static bool IsABInitialized();
    static void SetGABuildNumber(const std::string& buildNumber);  // unless the service numbers builds by itself
    static Host::Notice<>& OnBeforeGameAnalyticsInitialize();      // the last moment for that
    static void BeforeGameAnalyticsInitialize();
    static Host::Notice<>& OnRemoteConfigUpdated();
    static void RemoteConfigUpdated();

    // A parameter of the player's group: a text, number or truth value, or anything that reads itself from JSON.
    template <class T>
    static T GetRemoteValue(const std::string& key, const T& defaultValue = {}) {
        return ABManager::Instance().Get<T>(key, defaultValue);
    }
    template <class T>
    static T GetRemoteObject(const std::string& key, const T& defaultValue = {}) {
        return ABManager::Instance().GetObject<T>(key, defaultValue);
    }
    // Any document of the maker.
    static std::optional<std::string> GetRemoteConfigJson(const std::string& key) {
        return ABManager::Instance().GetRemoteConfigJson(key);
    }
    template <class T>
    static T GetRemoteConfigJson(const std::string& key) {
        return ABManager::Instance().GetRemoteConfigJson<T>(key);
    }

    // --- For developers; only in developer mode
    static std::string GetTestForcedGroupOrNull();  // empty: none
    static void LoadLocalTestOverrides();
    static void TestForceABGroup(const std::string& group);
    static void TestClearForceABGroup();
    static void TestOverrideRemoteParam(const std::string& key, const std::string& value);
    static void TestClearOverrideParams();
    static void TestSetFirstAppVersion(const std::string& version);
    static void TestResetAB();
    static std::string TestGetABSnapshot();
};

}  // namespace Brasklo
