#include "publisher/ab/ab_manager.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "host/base/clock.h"
#include "publisher/ab/md5.h"
#include "publisher/ab/remote_config.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/tools/device_id.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"
#include "publisher/tools/versions.h"

namespace Brasklo {

namespace {

using nlohmann::ordered_json;

constexpr const char* KEY_AB_GROUP = "AB_GROUP";
constexpr const char* KEY_AB_PARAMS_JSON = "AB_PARAMS_JSON";
constexpr const char* KEY_TEST_OVERRIDE_GROUP = "AB_TEST_OVERRIDE_GROUP";
constexpr const char* KEY_TEST_OVERRIDE_PARAMS = "AB_TEST_OVERRIDE_PARAMS";
constexpr const char* KEY_TEST_OVERRIDE_FIRST_VERSION = "AB_TEST_OVERRIDE_FIRST_VERSION";
constexpr const char* CONFIG_KEY = "ab_config_android_v2";

// From 0 to count - 1, always the same for this device. Developers see all groups in turn.
std::uint64_t Draw(const std::string& purpose, std::uint64_t count) {
    if (!SDKBundle::IsEnableDevMode()) return Md5Start(DeviceId() + purpose) % count;
    std::uint64_t drawn = Host::GetClock().NewRandomSeed() % count;
    BKLog::Log(ABManager::TAG,
               purpose.empty()
                   ? Host::Format("[AB] 测试模式：使用真随机分桶，bucket={0}", {drawn})
                   : Host::Format("[AB] 测试模式：使用真随机选组，randomValue={0}, totalWeight={1}", {drawn, count}));
    return drawn;
}

bool HasLocalConfig() {
    return Preferences::HasKey(KEY_AB_GROUP) && Preferences::HasKey(KEY_AB_PARAMS_JSON);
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
    return (min.empty() || CompareNumbers(version, min) >= 0) && (max.empty() || CompareNumbers(version, max) <= 0);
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

std::string DefaultBecause(const std::string& reason) {
    BKLog::Log(ABManager::TAG, "[AB] " + reason);
    return "default";
}

std::string AllocateGroup(const ordered_json& config, const std::string& cachedGroup) {
    const ordered_json& defaults = config.at("default_config");
    if (!CheckCondition(defaults)) return DefaultBecause("不满足 default_config.condition，进 default");
    ordered_json groups = At(config, "ab_groups");
    if (!cachedGroup.empty() && cachedGroup != "default") {
        if (!groups.contains(cachedGroup) || !CheckCondition(groups[cachedGroup])) {
            return DefaultBecause("原分组 " + cachedGroup + " 已不存在或 condition 不再满足，切回default");
        }
        BKLog::Log(ABManager::TAG, "[AB] 保持原分组: " + cachedGroup + "（condition 复校通过），更新参数");
        return cachedGroup;
    }
    int ratio = defaults.value("ab_user_ratio", 0);
    if (ratio == 0) return DefaultBecause("新用户不进入AB (ratio=0)");
    if (int bucket = static_cast<int>(Draw("", 100)); bucket >= ratio) {
        return DefaultBecause(Host::Format("未进入AB: bucket={0}, ratio={1}", {bucket, ratio}));
    }
    std::string group = SelectABGroup(groups);
    if (group.empty()) return DefaultBecause("AB组为空，fallback到default");
    BKLog::Log(ABManager::TAG, "[AB] 进入AB组: " + group);
    return group;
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
    ordered_json params;
    BKLog::Try(ABManager::TAG, "[AB][TEST] 读取参数覆盖失败: ", [&] {
        params = ordered_json::parse(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS, "{}"));
    });
    return params.is_object() ? params : ordered_json::object();
}

void Warn(const std::string& message) {
    BKLog::LogW(ABManager::TAG, "[AB][TEST] " + message);
}

void SetOrDelete(const char* key, const std::string& value) {
    value.empty() ? Preferences::DeleteKey(key) : Preferences::SetString(key, value);
    SavePreferences();
}

}  // namespace

void ABManager::Initialize(std::function<void()> completed) {
    completed_ = std::move(completed);
    std::string forced = GetTestOverrideGroup();
    if (!forced.empty()) {
        Warn("强制进组 override 生效: " + forced + "，跳过常规分组决策");
        return RemoteConfig::Instance().FetchConfig(CONFIG_KEY,
                                                    [=, this](const auto& text) { OnFetchedForTest(forced, text); });
    }
    BKLog::Log(TAG, Host::Format("[AB] 开始获取RemoteConfig: {0}, 有本地缓存: {1}, 缓存分组: {2}",
                                 {CONFIG_KEY, BKLog::Text(HasLocalConfig()), Preferences::GetString(KEY_AB_GROUP)}));
    RemoteConfig::Instance().FetchConfig(CONFIG_KEY, [this](const auto& text) { OnFetched(text); });
}

void ABManager::OnFetched(const std::optional<std::string>& text) {
    if (!text || text->empty()) {
        if (HasLocalConfig()) BKLog::Log(TAG, "[AB] 远程获取失败，使用本地缓存");
        return UseLocalConfig("获取配置失败");
    }
    BKLog::Log(TAG, "[AB] 获取到RemoteConfig: " + *text);
    std::string group, params;
    bool isRead = BKLog::Try(TAG, "[AB] 解析RemoteConfig失败: ", [&] {
        ordered_json config = ordered_json::parse(*text);
        group = AllocateGroup(config, HasLocalConfig() ? Preferences::GetString(KEY_AB_GROUP) : "");
        params = ParamsOf(config, group).dump();
    });
    if (isRead) return SaveAndFinish(group, params);
    if (HasLocalConfig()) BKLog::Log(TAG, "[AB] 解析失败，使用本地缓存");
    UseLocalConfig("解析失败");
}

// No condition and no chance keeps a developer out of his group.
void ABManager::OnFetchedForTest(const std::string& group, const std::optional<std::string>& text) {
    std::string params = "{}";
    if (!text) {
        Warn("强制进组拉取配置失败，用空 params");
    } else {
        BKLog::Try(TAG, "[AB][TEST] 强制进组解析配置失败: ", [&] {
            ordered_json config = ordered_json::parse(*text);
            if (!At(config, "ab_groups").contains(group)) {
                Warn("强制组 " + group + " 在远程配置中不存在，仅用 default params");
            }
            params = ParamsOf(config, group).dump();
        });
    }
    SaveAndFinish(group, params);
}

// What was decided when there was a document; without any the player is in no group.
void ABManager::UseLocalConfig(const std::string& otherwise) {
    if (!HasLocalConfig()) {
        BKLog::LogW(TAG, "[AB] Fallback到Default: " + otherwise);
        return SaveAndFinish("default", "{}");
    }
    currentGroup_ = Preferences::GetString(KEY_AB_GROUP, "default");
    params_ = Preferences::GetString(KEY_AB_PARAMS_JSON, "{}");
    BKLog::Log(TAG, "[AB] 加载本地配置: Group=" + currentGroup_ + ", Params=" + params_);
    CompleteInitialization();
}

void ABManager::SaveAndFinish(const std::string& group, const std::string& params) {
    currentGroup_ = group;
    params_ = params;
    Preferences::SetString(KEY_AB_GROUP, group);
    Preferences::SetString(KEY_AB_PARAMS_JSON, params);
    SavePreferences();
    BKLog::Log(TAG, "[AB] 分配完成: Group=" + group + ", Params=" + params);
    CompleteInitialization();
}

void ABManager::CompleteInitialization() {
    isInitialized_ = true;
    std::string version = GetResolvedBuildVersion();
    BKLog::Log(TAG, "[AB] 设置GA版本号: " + version + ", AB分组: " + currentGroup_);
    AnalyticsManager::Instance().SetBuild(version);
    ReportExposure();
    SDKBundle::OnRemoteConfigUpdated().Tell();
    BKLog::Log(TAG, "[AB] AB配置更新事件已触发");
    if (completed_) completed_();
}

std::string ABManager::GetParams() const {
    ordered_json params = ordered_json::parse(params_, nullptr, false);
    if (!params.is_object()) params = ordered_json::object();
    if (SDKBundle::IsEnableDevMode()) params.update(TestOverrideParams());
    return params.dump();
}

std::string ABManager::GetResolvedBuildVersion() const {
    if (currentGroup_ == "default") return SDKBundle::AppVersion();
    return currentGroup_.find('.') == std::string::npos ? SDKBundle::AppVersion() + currentGroup_ : currentGroup_;
}

void ABManager::ReportExposure() const {
    auto& firebase = FirebaseMgr::Instance();
    if (currentGroup_ == "default") {
        firebase.SetUserProperty("ab_group", std::nullopt);
        return BKLog::Log(TAG, "[AB] 回落 default，已复位 ab_group User Property");
    }
    firebase.Log_Event("ab_exposure", {{"ab_group", currentGroup_}});
    firebase.SetUserProperty("ab_group", currentGroup_);
    BKLog::Log(TAG, "[AB] 曝光上报: ab_group=" + currentGroup_);
}

void ABManager::SetTestOverrideGroup(const std::string& group) {
    SetOrDelete(KEY_TEST_OVERRIDE_GROUP, group);
    Warn(group.empty() ? "已清除强制进组 override" : "已设置强制进组: " + group + "（下次启动/Initialize 生效）");
}

void ABManager::SetTestOverrideFirstVersion(const std::string& version) {
    SetOrDelete(KEY_TEST_OVERRIDE_FIRST_VERSION, version);
    Warn(version.empty() ? "已清除首装版本覆盖" : "已设置首装版本覆盖: " + version + "（下次启动/Initialize 生效）");
}

void ABManager::SetTestOverrideParam(const std::string& key, const std::string& value) {
    if (key.empty()) return;
    ordered_json params = TestOverrideParams();
    params[key] = value;
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, params.dump());
    Warn("已设置参数覆盖: " + key + "=" + value);
}

void ABManager::ClearTestOverrideParams() {
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, "");
    Warn("已清除所有参数覆盖");
}

std::string ABManager::GetTestOverrideGroup() {
    return SDKBundle::IsEnableDevMode() ? Preferences::GetString(KEY_TEST_OVERRIDE_GROUP) : "";
}

void ABManager::ClearLocalData() {
    SetOrDelete(KEY_AB_GROUP, "");
    SetOrDelete(KEY_AB_PARAMS_JSON, "");
    BKLog::Log(TAG, "[AB] 本地数据已清除（保留自定义设备ID）");
}

std::string ABManager::GetDecisionSnapshot() const {
    auto orNone = [](const std::string& text) { return text.empty() ? "(none)" : text; };
    std::string params;
    ordered_json all = ordered_json::parse(GetParams());
    for (const auto& [name, value] : all.items()) {
        params += Host::Format("  {0} = {1}\n", {name, value.dump()});
    }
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
        "params:\n{9}"
        "================================",
        {BKLog::Text(isInitialized_), currentGroup_, CONFIG_KEY, FirstAppVersion(), SDKBundle::GetFirstAppVersion(),
         SDKBundle::AppVersion(), Md5Start(DeviceId()) % 100, orNone(GetTestOverrideGroup()),
         orNone(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS)), params});
}

}  // namespace Brasklo
