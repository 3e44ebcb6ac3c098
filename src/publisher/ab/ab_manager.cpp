#include "publisher/ab/ab_manager.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <nlohmann/json.hpp>
#include <utility>

#include "host/base/clock.h"
#include "publisher/ab/md5.h"
#include "publisher/ab/remote_config.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

using nlohmann::ordered_json;

constexpr const char* KEY_AB_GROUP = "AB_GROUP";
constexpr const char* KEY_AB_PARAMS_JSON = "AB_PARAMS_JSON";
constexpr const char* KEY_CUSTOM_DEVICE_ID = "AB_CUSTOM_DEVICE_ID";
constexpr const char* KEY_TEST_OVERRIDE_GROUP = "AB_TEST_OVERRIDE_GROUP";
constexpr const char* KEY_TEST_OVERRIDE_PARAMS = "AB_TEST_OVERRIDE_PARAMS";
constexpr const char* KEY_TEST_OVERRIDE_FIRST_VERSION = "AB_TEST_OVERRIDE_FIRST_VERSION";
constexpr const char* CONFIG_KEY = "ab_config_android_v2";

std::string NewId() {
    auto random = [] { return Host::GetClock().NewRandomSeed(); };
    std::uint32_t first = random(), second = random(), third = random(), last = random();
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-4%03x-%04x-%04x%08x", first, second >> 16, second & 0xfff,
                  0x8000 | (third >> 16 & 0x3fff), third & 0xffff, last);
    return text;
}

std::string DeviceId() {
    std::string id = Preferences::GetString(KEY_CUSTOM_DEVICE_ID);
    if (!id.empty()) return id;
    Preferences::SetString(KEY_CUSTOM_DEVICE_ID, id = NewId());
    SavePreferences();
    return id;
}

// From 0 to count - 1, always the same for this device. Developers see all groups in turn.
std::uint64_t Draw(const std::string& purpose, std::uint64_t count) {
    return (SDKBundle::IsEnableDevMode() ? Host::GetClock().NewRandomSeed() : Md5Start(DeviceId() + purpose)) % count;
}

int CompareVersion(std::string_view a, std::string_view b) {
    auto takePart = [](std::string_view& version) {
        std::size_t end = std::min(version.find('.'), version.size());
        std::string_view part = version.substr(0, end);
        version.remove_prefix(std::min(end + 1, version.size()));
        int number = 0;
        auto [stop, error] = std::from_chars(part.data(), part.data() + part.size(), number);
        return error == std::errc() && stop == part.data() + part.size() ? number : 0;
    };
    while (!a.empty() || !b.empty()) {
        int left = takePart(a), right = takePart(b);
        if (left != right) return left < right ? -1 : 1;
    }
    return 0;
}

std::string FirstAppVersion() {
    std::string overridden = Preferences::GetString(KEY_TEST_OVERRIDE_FIRST_VERSION);
    return SDKBundle::IsEnableDevMode() && !overridden.empty() ? overridden : SDKBundle::GetFirstAppVersion();
}

ordered_json At(const ordered_json& section, const char* name) {
    auto found = section.find(name);
    return found == section.end() ? ordered_json() : *found;
}

bool CheckCondition(const ordered_json& section) {
    ordered_json condition = At(section, "condition");
    if (condition.is_null()) return true;
    for (const char* unknown : {"country", "media_source"}) {
        if (!At(condition, unknown).empty()) {
            BKLog::LogW(ABManager::TAG, "[AB] condition.country / media_source 暂未接入数据源，配置被忽略（永远放行）");
        }
    }
    ordered_json range = At(condition, "first_app_version");
    std::string version = FirstAppVersion();
    if (range.is_null() || version.empty()) return true;
    std::string min = range.value("min", ""), max = range.value("max", "");
    return (min.empty() || CompareVersion(version, min) >= 0) && (max.empty() || CompareVersion(version, max) <= 0);
}

// The earlier a group stands, the lower its numbers of the draw. Empty if there is none to be in.
std::string SelectABGroup(const ordered_json& groups) {
    std::vector<std::pair<std::string, std::uint64_t>> eligible;
    std::uint64_t total = 0;
    for (const auto& [name, group] : groups.items()) {
        if (!CheckCondition(group)) continue;
        auto weight =
            static_cast<std::uint64_t>(std::max(std::int64_t{0}, group.value("ab_weight", std::int64_t{100})));
        eligible.emplace_back(name, weight);
        total += weight;
    }
    if (total == 0) return "";
    std::uint64_t drawn = Draw("_group", total), sum = 0;
    return std::ranges::find_if(eligible, [&](const auto& group) { return drawn < (sum += group.second); })->first;
}

std::string AllocateGroup(const ordered_json& config, const std::string& cachedGroup) {
    const ordered_json& defaults = config.at("default_config");
    if (!CheckCondition(defaults)) return "default";
    ordered_json groups = At(config, "ab_groups");
    if (!cachedGroup.empty() && cachedGroup != "default") {
        return groups.contains(cachedGroup) && CheckCondition(groups[cachedGroup]) ? cachedGroup : "default";
    }
    int ratio = defaults.value("ab_user_ratio", 0);
    if (ratio <= 0 || static_cast<int>(Draw("", 100)) >= ratio) return "default";
    std::string group = SelectABGroup(groups);
    return group.empty() ? "default" : group;
}

// The group's own over the default ones.
ordered_json ParamsOf(const ordered_json& config, const std::string& group) {
    ordered_json params = At(config.at("default_config"), "params");
    ordered_json groups = At(config, "ab_groups");
    if (!groups.contains(group)) return params;
    ordered_json own = At(groups[group], "params");
    if (!params.is_object() || !own.is_object()) throw Host::Failure("params of " + group + " are missing");
    params.update(own);
    return params;
}

ordered_json TestOverrideParams() {
    auto params = ordered_json::parse(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS, "{}"), nullptr, false);
    return params.is_object() ? params : ordered_json::object();
}

void SetOrDelete(const char* key, const std::string& value) {
    value.empty() ? Preferences::DeleteKey(key) : Preferences::SetString(key, value);
    SavePreferences();
}

}  // namespace

void ABManager::Initialize(std::function<void()> completed) {
    completed_ = std::move(completed);
    RemoteConfig::Instance().FetchConfig(CONFIG_KEY, [this](const auto& text) {
        if (!text || text->empty()) return UseLocalConfig("获取配置失败");
        if (!BKLog::Try(TAG, "[AB] 解析RemoteConfig失败: ", [&] { OnFetched(*text); })) UseLocalConfig("解析失败");
    });
}

void ABManager::OnFetched(const std::string& text) {
    ordered_json config = ordered_json::parse(text);
    std::string forced = GetTestOverrideGroup();
    std::string group = forced.empty() ? AllocateGroup(config, Preferences::GetString(KEY_AB_GROUP)) : forced;
    std::string params = ParamsOf(config, group).dump();
    Preferences::SetString(KEY_AB_GROUP, group);
    Preferences::SetString(KEY_AB_PARAMS_JSON, params);
    SavePreferences();
    Finish(group, params);
}

// What was decided when there was a document; without any the player is in no group.
void ABManager::UseLocalConfig(const std::string& reason) {
    BKLog::LogW(TAG, "[AB] Fallback: " + reason);
    std::string forced = GetTestOverrideGroup();
    Finish(forced.empty() ? Preferences::GetString(KEY_AB_GROUP, "default") : forced,
           Preferences::GetString(KEY_AB_PARAMS_JSON, "{}"));
}

void ABManager::Finish(const std::string& group, const std::string& params) {
    currentGroup_ = group;
    params_ = params;
    if (SDKBundle::IsEnableDevMode()) {
        auto all = ordered_json::parse(params, nullptr, false);
        if (!all.is_object()) all = ordered_json::object();
        all.update(TestOverrideParams());
        params_ = all.dump();
    }
    isInitialized_ = true;
    BKLog::Log(TAG, "[AB] 分配完成: Group=" + group + ", Params=" + params);
    AnalyticsManager::Instance().SetBuild(GetResolvedBuildVersion());
    ReportExposure();
    SDKBundle::OnRemoteConfigUpdated().Tell();
    if (completed_) completed_();
}

std::string ABManager::GetResolvedBuildVersion() const {
    if (currentGroup_ == "default") return SDKBundle::AppVersion();
    return currentGroup_.find('.') == std::string::npos ? SDKBundle::AppVersion() + currentGroup_ : currentGroup_;
}

void ABManager::ReportExposure() const {
    auto& firebase = FirebaseMgr::Instance();
    if (currentGroup_ == "default") return firebase.SetUserProperty("ab_group", std::nullopt);
    firebase.Log_Event("ab_exposure", {{"ab_group", currentGroup_}});
    firebase.SetUserProperty("ab_group", currentGroup_);
}

void ABManager::SetTestOverrideGroup(const std::string& group) {
    SetOrDelete(KEY_TEST_OVERRIDE_GROUP, group);
}

void ABManager::SetTestOverrideFirstVersion(const std::string& version) {
    SetOrDelete(KEY_TEST_OVERRIDE_FIRST_VERSION, version);
}

void ABManager::SetTestOverrideParam(const std::string& key, const std::string& value) {
    if (key.empty()) return;
    ordered_json params = TestOverrideParams();
    params[key] = value;
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, params.dump());
}

void ABManager::ClearTestOverrideParams() {
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, "");
}

std::string ABManager::GetTestOverrideGroup() {
    return SDKBundle::IsEnableDevMode() ? Preferences::GetString(KEY_TEST_OVERRIDE_GROUP) : "";
}

void ABManager::ClearLocalData() {
    SetOrDelete(KEY_AB_GROUP, "");
    SetOrDelete(KEY_AB_PARAMS_JSON, "");
}

std::string ABManager::GetDecisionSnapshot() const {
    auto orNone = [](const std::string& text) { return text.empty() ? "(none)" : text; };
    return Host::Format(
        "===== AB Decision Snapshot =====\n"
        "initialized      : {0}\n"
        "currentGroup     : {1}\n"
        "configKey        : {2}\n"
        "firstAppVersion  : {3} (real: {4})\n"
        "buildVersion     : {5}\n"
        "deviceBucket(100): {6}\n"
        "overrideGroup    : {7}\n"
        "overrideParams   : {8}\n"
        "params: {9}\n"
        "================================",
        {isInitialized_ ? "True" : "False", currentGroup_, CONFIG_KEY, FirstAppVersion(),
         SDKBundle::GetFirstAppVersion(), SDKBundle::AppVersion(), Md5Start(DeviceId()) % 100,
         orNone(GetTestOverrideGroup()), orNone(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS)), params_});
}

}  // namespace Brasklo
