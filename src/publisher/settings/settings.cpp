/*
 * Turns the settings file into an SDKBundleSettings through tables that map each name in the file
 * to a function that sets one field. SettingsFile::Read parses the file, applies the entries one
 * by one so that a bad one costs only itself, and then fills in score tiers and limits that are
 * missing or unusable. Nested tiers and stages are read by the same means with tables of their
 * own. Load hands out the settings held by the assets, and Phone picks the half for the running
 * platform.
 */
#include "publisher/settings/settings.h"

#include <functional>
#include <map>

#include "host/assets/properties.h"
#include "publisher/tools/log.h"
#include "publisher/tools/platform.h"

namespace Brasklo {

namespace {

template <class Owner>
using Fields = std::map<std::string, std::function<void(Owner&, const Host::Yaml&)>, std::less<>>;

// Names must match exactly, including case. An unknown one throws, so a misspelt setting is
// reported instead of being silently ignored.
template <class Owner>
void ReadField(const Fields<Owner>& fields, Owner& owner, const std::string& name, const Host::Yaml& value) {
    auto field = fields.find(name);
    if (field == fields.end()) throw value.Expected("a setting other than " + name);
    field->second(owner, value);
}

// The first bad entry ends the reading of this object, and the exception passes to whoever reads
// the object around it.
template <class Owner>
void ReadFields(const Fields<Owner>& fields, Owner& owner, const Host::Yaml& text) {
    for (const auto& [name, value] : text.entries) ReadField(fields, owner, name, value);
}

// Makes the setter for one member. The overload of ReadValue is chosen by the member's type: the
// using declaration brings in those of Host, and those for this namespace's own types are found
// through their argument.
template <class Owner, class Value>
std::function<void(Owner&, const Host::Yaml&)> To(Value Owner::*field) {
    return [field](Owner& owner, const Host::Yaml& text) {
        using Host::ReadValue;
        // Read into a fresh value first, so a failure halfway leaves the member with its default.
        // The fresh value has the defaults of its type, which nested entries keep for names they
        // leave out.
        Value value{};
        ReadValue(text, value);
        owner.*field = std::move(value);
    };
}

}  // namespace

// Found by the reader of lists through their types.
static void ReadValue(const Host::Yaml& text, BuildNumberConfigSource& source) {
    if (text.scalar != "Local" && text.scalar != "Remote") throw text.Expected("Local or Remote");
    source = text.scalar == "Remote" ? BuildNumberConfigSource::Remote : BuildNumberConfigSource::Local;
}

// Has to stand in Brasklo itself: lookup through argument types doesn't see into the unnamed
// namespace. Being static keeps it local all the same.
static void ReadValue(const Host::Yaml& text, AdBehaviorCdStageConfig& stage) {
    using Stage = AdBehaviorCdStageConfig;
    static const Fields<Stage> fields{{"triggerThreshold", To(&Stage::triggerThreshold)},
                                      {"cdMultiplier", To(&Stage::cdMultiplier)}};
    ReadFields(fields, stage, text);
}

static void ReadValue(const Host::Yaml& text, AdBehaviorScoreTierConfig& tier) {
    using Tier = AdBehaviorScoreTierConfig;
    // Made on the first call and reused for every later tier. The stages in stagedMultipliers come
    // back through the overload above.
    static const Fields<Tier> fields{{"tierName", To(&Tier::tierName)},
                                     {"minScore", To(&Tier::minScore)},
                                     {"maxScore", To(&Tier::maxScore)},
                                     {"cdMultiplier", To(&Tier::cdMultiplier)},
                                     {"stagedMultipliers", To(&Tier::stagedMultipliers)}};
    ReadFields(fields, tier, text);
}

namespace {

// Each under the name that it has for Android and for iOS.
void AddPhoneFields(Fields<SDKBundleSettings>& fields) {
    using Phone = PhoneSettings;
    // Enters one member of PhoneSettings twice, once for each phone. For enableBanner, the name
    // "enableBanner" sets android.enableBanner and "enableIOSBanner" sets iOS.enableBanner.
    auto add = [&fields](const char* onAndroid, const char* onIOS, auto field) {
        for (auto [name, phone] :
             {std::pair(onAndroid, &SDKBundleSettings::android), {onIOS, &SDKBundleSettings::iOS}}) {
            // The setter outlives this loop, so it keeps its own copies of the inner setter and of
            // the pointer that picks the phone.
            fields[name] = [set = To(field), phone = phone](SDKBundleSettings& settings, const Host::Yaml& text) {
                set(settings.*phone, text);
            };
        }
    };
    // Both names are written out in full because they follow no single pattern: Ios, iOS and ios
    // all occur, and Android is sometimes left out.
    add("gameAnalyticsAndroidGameKey", "gameAnalyticsIosGameKey", &Phone::gameAnalyticsGameKey);
    add("gameAnalyticsAndroidSecretKey", "gameAnalyticsIosSecretKey", &Phone::gameAnalyticsSecretKey);
    add("androidAdmobAppID", "iOSAdmobAppID", &Phone::admobAppID);
    add("androidRewardAdUnitID", "iOSRewardAdUnitID", &Phone::rewardAdUnitID);
    add("androidInterstitialAdUnitID", "iOSInterstitialAdUnitID", &Phone::interstitialAdUnitID);
    add("androidBannerAdUnitID", "iOSBannerAdUnitID", &Phone::bannerAdUnitID);
    add("enableBanner", "enableIOSBanner", &Phone::enableBanner);
    add("enableAndroidInterstitialAsReward", "enableIOSInterstitialAsReward", &Phone::enableInterstitialAsReward);
    add("enableAndroidAdBehaviorScoreTiering", "enableIOSAdBehaviorScoreTiering", &Phone::enableAdBehaviorScoreTiering);
    add("androidAdBehaviorScoreTierConfigs", "iosAdBehaviorScoreTierConfigs", &Phone::adBehaviorScoreTierConfigs);
}

// A new setting needs its member in the struct and a line here; without the line its name in the
// file is reported as unknown and the default stays.
Fields<SDKBundleSettings> AllFields() {
    using S = SDKBundleSettings;
    Fields<S> fields{
        {"enableFPS", To(&S::enableFPS)},
        {"enableDevMode", To(&S::enableDevMode)},
        {"EditorIdfa", To(&S::EditorIdfa)},
        {"enableAutoBuildNumber", To(&S::enableAutoBuildNumber)},
        {"buildNumberConfigSource", To(&S::buildNumberConfigSource)},
        {"manualBuilds", To(&S::manualBuilds)},
        {"facebookAppId", To(&S::facebookAppId)},
        {"clientToken", To(&S::clientToken)},
        {"SingularAPIkey", To(&S::SingularAPIkey)},
        {"SingularSecretkey", To(&S::SingularSecretkey)},
        {"DefaultAppsFlyerDevKey", To(&S::DefaultAppsFlyerDevKey)},
        {"appsFlyerDevKey", To(&S::appsFlyerDevKey)},
        {"enableAppsFlyerDevKeyOverride", To(&S::enableAppsFlyerDevKeyOverride)},
        {"appsFlyerIosAppId", To(&S::appsFlyerIosAppId)},
        {"enableAppsFlyerDebug", To(&S::enableAppsFlyerDebug)},
        {"enableAndroidTikTokIaaSdk", To(&S::enableAndroidTikTokIaaSdk)},
        {"enableAndroidTikTokDebugMode", To(&S::enableAndroidTikTokDebugMode)},
        {"enableAndroidTikTokAutoIapTrack", To(&S::enableAndroidTikTokAutoIapTrack)},
        {"androidTikTokAppSecret", To(&S::androidTikTokAppSecret)},
        {"androidTikTokAppId", To(&S::androidTikTokAppId)},
        {"androidTikTokTTAppId", To(&S::androidTikTokTTAppId)},
        {"maxSDKKey", To(&S::maxSDKKey)},
        {"enableMaxEventTracking", To(&S::enableMaxEventTracking)},
        {"enableMaxAdReview", To(&S::enableMaxAdReview)},
        {"enableIronSourceAdQuality", To(&S::enableIronSourceAdQuality)},
        {"IronSourceAdQualityKey", To(&S::IronSourceAdQualityKey)},
        {"enableIOSUmpAttConsentGate", To(&S::enableIOSUmpAttConsentGate)},
        {"enableOpenIntervalTime", To(&S::enableOpenIntervalTime)},
        {"firstOpenInterstitialIntervalTime", To(&S::firstOpenInterstitialIntervalTime)},
        {"OpenInterstitialIntervalTime", To(&S::OpenInterstitialIntervalTime)},
        {"interstitialIntervalTime", To(&S::interstitialIntervalTime)},
        {"bannerBGColor", To(&S::bannerBGColor)},
        {"canvasDesignWidth", To(&S::canvasDesignWidth)},
        {"canvasDesignHeight", To(&S::canvasDesignHeight)},
        {"canvasMatchWidthOrHeight", To(&S::canvasMatchWidthOrHeight)},
        {"livingDaysAdScoreCalculateDays", To(&S::livingDaysAdScoreCalculateDays)},
        {"livingDaysAdActionRecordMaxCount", To(&S::livingDaysAdActionRecordMaxCount)},
        {"livingDaysAdActionRecordMinCount", To(&S::livingDaysAdActionRecordMinCount)},
        {"adCompletedRecordCount", To(&S::adCompletedRecordCount)},
        {"highToleranceAdCompletedRate", To(&S::highToleranceAdCompletedRate)},
        {"lowToleranceCdMultiplier", To(&S::lowToleranceCdMultiplier)},
        {"adBehaviorMaxCdMultiplier", To(&S::adBehaviorMaxCdMultiplier)},
        {"adBehaviorFinalMaxCdMultiplier", To(&S::adBehaviorFinalMaxCdMultiplier)},
    };
    // Phone names go into the same map, so a name used twice would replace the earlier setter.
    AddPhoneFields(fields);
    return fields;
}

}  // namespace

const PhoneSettings& SDKBundleSettings::Phone() const {
    return IsIOS() ? iOS : android;
}

const SDKBundleSettings* SDKBundleSettings::Load() {
    auto file = Host::Assets::Load<SettingsFile>("SDKBundle/Settings");  // which the assets keep
    // The pointer reaches into the asset without owning it. The local shared pointer ends here, so
    // the result is valid only while the assets hold the file.
    return file ? &file->settings : nullptr;
}

std::shared_ptr<SettingsFile> SettingsFile::Read(const std::filesystem::path& file, const std::string& path) {
    constexpr const char* tag = "BKSDKBundle";
    auto read = std::make_shared<SettingsFile>();
    // Built once, on the first read, and shared by all later ones.
    static const Fields<SDKBundleSettings> fields = AllFields();
    Host::Yaml text;
    // If the file can't be parsed, the text stays empty, the loop below has nothing to do and the
    // defaults are returned. The result is therefore never null.
    BKLog::Try(tag, "settings: ", [&] { text = Host::Yaml::Load(file, path + kExtension); });
    for (const auto& [name, value] : text.entries) {
        // One guard for each entry, so the ones after a bad entry still count. An error inside a
        // tier fails the whole list it belongs to; that list then stays empty and gets the
        // built-in tiers below.
        BKLog::Try(tag,
                   "settings: ", [&, &name = name, &value = value] { ReadField(fields, read->settings, name, value); });
    }
    // Must follow the loop: only then does an empty list or a number that isn't positive show what
    // the file left unset or set wrongly.
    read->settings.EnsureAdBehaviorScoreDefaults();
    return read;
}

void SDKBundleSettings::EnsureAdBehaviorScoreDefaults() {
    // An empty list in the file counts as no list, so tiers can't be removed that way. The
    // built-in ranges join without gaps: 0 to 2, 3 to 7, 8 to 15, and 16 upwards, where -1 leaves
    // the end open.
    if (iOS.adBehaviorScoreTierConfigs.empty()) {
        iOS.adBehaviorScoreTierConfigs = {
            {"VeryLow", 0, 2, 3.0f}, {"Low", 3, 7, 2.33f}, {"Middle", 8, 15, 1.67f}, {"High", 16, -1, 1.0f}};
    }
    if (android.adBehaviorScoreTierConfigs.empty()) {
        // Same ranges as on iOS with other multipliers, and stages for the highest tier: 2.0 up to
        // 5 interstitials, 1.5 up to 10, then 1.0, with -1 closing the list for any higher number.
        android.adBehaviorScoreTierConfigs = {{"VeryLow", 0, 2, 3.0f},
                                              {"Low", 3, 7, 2.67f},
                                              {"Middle", 8, 15, 2.33f},
                                              {"High", 16, -1, 1.0f, {{5, 2.0f}, {10, 1.5f}, {15, 1.0f}, {-1, 1.0f}}}};
    }
    // An untouched object supplies the defaults, so the numbers stand only in the struct.
    const SDKBundleSettings usual;
    auto ensure = [&](auto SDKBundleSettings::*field) {
        // Written as not greater than zero so that NaN is replaced, too. A
        // livingDaysAdScoreCalculateDays of 0 becomes 10, and an adBehaviorMaxCdMultiplier of -1
        // becomes 3.
        if (!(this->*field > 0)) this->*field = usual.*field;
    };
    ensure(&SDKBundleSettings::adBehaviorFinalMaxCdMultiplier);
    ensure(&SDKBundleSettings::adBehaviorMaxCdMultiplier);
    ensure(&SDKBundleSettings::livingDaysAdScoreCalculateDays);
    ensure(&SDKBundleSettings::livingDaysAdActionRecordMaxCount);
    ensure(&SDKBundleSettings::livingDaysAdActionRecordMinCount);
    ensure(&SDKBundleSettings::adCompletedRecordCount);
    ensure(&SDKBundleSettings::lowToleranceCdMultiplier);
}

}  // namespace Brasklo
