#include "publisher/settings/settings.h"

#include <functional>
#include <map>

#include "host/assets/properties.h"

namespace Brasklo {

namespace {

template <class Owner>
using Fields = std::map<std::string, std::function<void(Owner&, const Host::Yaml&)>, std::less<>>;

template <class Owner>
void ReadFields(const Fields<Owner>& fields, Owner& owner, const Host::Yaml& text) {
    for (const auto& [name, value] : text.entries) {
        auto field = fields.find(name);
        if (field == fields.end()) throw value.Expected("a setting other than " + name);
        field->second(owner, value);
    }
}

template <class Owner, class Value>
std::function<void(Owner&, const Host::Yaml&)> To(Value Owner::*field) {
    return [field](Owner& owner, const Host::Yaml& text) {
        using Host::ReadValue;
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

static void ReadValue(const Host::Yaml& text, AdBehaviorCdStageConfig& stage) {
    using Stage = AdBehaviorCdStageConfig;
    static const Fields<Stage> fields{{"triggerThreshold", To(&Stage::triggerThreshold)},
                                      {"cdMultiplier", To(&Stage::cdMultiplier)}};
    ReadFields(fields, stage, text);
}

static void ReadValue(const Host::Yaml& text, AdBehaviorScoreTierConfig& tier) {
    using Tier = AdBehaviorScoreTierConfig;
    static const Fields<Tier> fields{{"tierName", To(&Tier::tierName)},
                                     {"minScore", To(&Tier::minScore)},
                                     {"maxScore", To(&Tier::maxScore)},
                                     {"cdMultiplier", To(&Tier::cdMultiplier)},
                                     {"stagedMultipliers", To(&Tier::stagedMultipliers)}};
    ReadFields(fields, tier, text);
}

namespace {

const Fields<SDKBundleSettings>& AllFields() {
    using S = SDKBundleSettings;
    static const Fields<S> fields{
        {"enableFPS", To(&S::enableFPS)},
        {"enableDevMode", To(&S::enableDevMode)},
        {"enableAutoBuildNumber", To(&S::enableAutoBuildNumber)},
        {"buildNumberConfigSource", To(&S::buildNumberConfigSource)},
        {"manualBuilds", To(&S::manualBuilds)},
        {"gameAnalyticsAndroidGameKey", To(&S::gameAnalyticsAndroidGameKey)},
        {"gameAnalyticsAndroidSecretKey", To(&S::gameAnalyticsAndroidSecretKey)},
        {"facebookAppId", To(&S::facebookAppId)},
        {"clientToken", To(&S::clientToken)},
        {"SingularAPIkey", To(&S::SingularAPIkey)},
        {"SingularSecretkey", To(&S::SingularSecretkey)},
        {"appsFlyerDevKey", To(&S::appsFlyerDevKey)},
        {"enableAppsFlyerDebug", To(&S::enableAppsFlyerDebug)},
        {"enableAndroidTikTokIaaSdk", To(&S::enableAndroidTikTokIaaSdk)},
        {"enableAndroidTikTokDebugMode", To(&S::enableAndroidTikTokDebugMode)},
        {"enableAndroidTikTokAutoIapTrack", To(&S::enableAndroidTikTokAutoIapTrack)},
        {"androidTikTokAppSecret", To(&S::androidTikTokAppSecret)},
        {"androidTikTokAppId", To(&S::androidTikTokAppId)},
        {"androidTikTokTTAppId", To(&S::androidTikTokTTAppId)},
        {"androidRewardAdUnitID", To(&S::androidRewardAdUnitID)},
        {"androidInterstitialAdUnitID", To(&S::androidInterstitialAdUnitID)},
        {"enableAndroidInterstitialAsReward", To(&S::enableAndroidInterstitialAsReward)},
        {"enableOpenIntervalTime", To(&S::enableOpenIntervalTime)},
        {"firstOpenInterstitialIntervalTime", To(&S::firstOpenInterstitialIntervalTime)},
        {"OpenInterstitialIntervalTime", To(&S::OpenInterstitialIntervalTime)},
        {"interstitialIntervalTime", To(&S::interstitialIntervalTime)},
        {"enableAndroidAdBehaviorScoreTiering", To(&S::enableAndroidAdBehaviorScoreTiering)},
        {"livingDaysAdScoreCalculateDays", To(&S::livingDaysAdScoreCalculateDays)},
        {"livingDaysAdActionRecordMaxCount", To(&S::livingDaysAdActionRecordMaxCount)},
        {"livingDaysAdActionRecordMinCount", To(&S::livingDaysAdActionRecordMinCount)},
        {"adCompletedRecordCount", To(&S::adCompletedRecordCount)},
        {"highToleranceAdCompletedRate", To(&S::highToleranceAdCompletedRate)},
        {"lowToleranceCdMultiplier", To(&S::lowToleranceCdMultiplier)},
        {"adBehaviorMaxCdMultiplier", To(&S::adBehaviorMaxCdMultiplier)},
        {"adBehaviorFinalMaxCdMultiplier", To(&S::adBehaviorFinalMaxCdMultiplier)},
        {"androidAdBehaviorScoreTierConfigs", To(&S::androidAdBehaviorScoreTierConfigs)},
    };
    return fields;
}

}  // namespace

const SDKBundleSettings* SDKBundleSettings::Load() {
    auto file = Host::Assets::Load<SettingsFile>("SDKBundle/Settings");  // which the assets keep
    return file ? &file->settings : nullptr;
}

std::shared_ptr<SettingsFile> SettingsFile::Read(const std::filesystem::path& file, const std::string& path) {
    auto read = std::make_shared<SettingsFile>();
    ReadFields(AllFields(), read->settings, Host::Yaml::Load(file, path + kExtension));
    read->settings.EnsureAdBehaviorScoreDefaults();
    return read;
}

void SDKBundleSettings::EnsureAdBehaviorScoreDefaults() {
    auto& tiers = androidAdBehaviorScoreTierConfigs;
    if (tiers.empty()) {
        tiers = {{"VeryLow", 0, 2, 3.0f},
                 {"Low", 3, 7, 2.67f},
                 {"Middle", 8, 15, 2.33f},
                 {"High", 16, -1, 1.0f, {{5, 2.0f}, {10, 1.5f}, {15, 1.0f}, {-1, 1.0f}}}};
    }
    const SDKBundleSettings usual;
    auto ensure = [&](auto SDKBundleSettings::*field) {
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
