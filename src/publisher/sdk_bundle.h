#pragma once

#include <charconv>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "host/base/notice.h"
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

    using Values = std::vector<Host::FormatArgument>;
    static constexpr double PRICE_MUL = 0.8;  // what the shop leaves of a price

    // --- Events. GameAnalytics writes them as "name:value:value".
    static void TrackCustomEvent(const std::string& eventName, const Values& objs = {});
    static void TrackCustomEvents(const std::string& eventName, const Parameters& eventProperties);  // one for each
    static void TrackFirebaseCustomEvent(const std::string& eventName, const Parameters& parameters = {});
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

    // Up to a greatest level and, for times, to a greatest number of minutes; a level below 1 is none.
    static void LevelSuccessTimeEvent(int level, double playSeconds, int max = 200, int maxMinutes = 60);
    static void LevelTotalTimeEvent(int level, double totalSeconds, int max = 200, int maxMinutes = 60);
    static void LevelReliveEvent(int level, int max = 200);
    static void LevelHelpEvent(int level, int max = 200);
    static void LevelLifeEvent(int level, int life, int max = 200);

    // --- Settings
    static const SDKBundleSettings& SDKSettings();  // the defaults if there is no file
    static bool IsEnableDevMode() { return SDKSettings().enableDevMode; }
    static bool IsIOSUmpATTConsentGateEnabled();
    static std::string& AppVersion();  // as installed; tests change it

    // --- Test groups: none, drawn on the device, or by a remote document
    static bool IsLocalBuildConfigEnabled();
    static bool IsRemoteBuildConfigEnabled();
    static std::string GetBuildSuffix();
    static void SetBuildSuffix(const std::string& suffix);
    static std::string GetFirstAppVersion();  // that the player ever had; remembered from the first call on
    static std::string GetFullBuildVersion();
    static std::string GetCurrentABGroup();
    static int GetCurrentABGroupIndex(int defaultValue);  // 12 for "groupB12"
    static bool IsABInitialized();
    static void SetGABuildNumber(const std::string& buildNumber);  // unless the service numbers builds by itself
    static Host::Notice<>& OnBeforeGameAnalyticsInitialize();      // the last moment for that
    static Host::Notice<>& OnRemoteConfigUpdated();

    // A parameter of the player's group: a text, number or truth value.
    template <class T>
    static T GetRemoteValue(const std::string& key, const T& defaultValue) {
        auto text = GetRemoteText(key);
        if constexpr (std::is_same_v<T, std::string>) {
            return text.value_or(defaultValue);
        } else if constexpr (std::is_same_v<T, bool>) {
            return text == "true" || (text != "false" && defaultValue);
        } else {
            T value{};
            if (!text) return defaultValue;
            auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), value);
            return error == std::errc() && end == text->data() + text->size() ? value : defaultValue;
        }
    }
    static std::optional<std::string> GetRemoteText(const std::string& key);
    static std::optional<std::string> GetRemoteConfigJson(const std::string& key);  // any document of the maker

    static void ShowRate();  // lets the shop that the game came from ask for stars

    // --- For developers; only in developer mode
    static void TestForceABGroup(const std::string& group);  // an empty one ends it
    static void TestOverrideRemoteParam(const std::string& key, const std::string& value);
    static void TestClearOverrideParams();
    static void TestSetFirstAppVersion(const std::string& version);
    static void TestResetAB();
    static std::string TestGetABSnapshot();
};

}  // namespace Brasklo
