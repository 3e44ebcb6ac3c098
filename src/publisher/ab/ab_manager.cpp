/*
 * Decides which test group this installation belongs to and which parameters it plays with.
 * Initialize fetches a remote document, draws or keeps a group, lays the group's parameters over
 * the default ones and stores both; if the document is missing or unreadable, the stored decision
 * is used, or else "default" with no parameters. A group forced by a developer skips the draw but
 * not the fetch. The paths meet in CompleteInitialization, which reports the group to analytics,
 * announces the update and calls back. Preferences carry the decision and the test overrides from
 * one run to the next.
 */
#include "publisher/ab/ab_manager.h"

#include <algorithm>
#include <utility>

#include "host/base/clock.h"
#include "host/storage/json.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/device_id.h"
#include "publisher/tools/md5.h"
#include "publisher/tools/preferences.h"
#include "publisher/tools/versions.h"

namespace Brasklo {

namespace {

using nlohmann::ordered_json;

// These are names of stored data. Under another name for either of the first two, an installed
// player would look like a new one and be drawn again.
constexpr const char* KEY_AB_GROUP = "AB_GROUP";
constexpr const char* KEY_AB_PARAMS_JSON = "AB_PARAMS_JSON";
constexpr const char* KEY_TEST_OVERRIDE_GROUP = "AB_TEST_OVERRIDE_GROUP";
constexpr const char* KEY_TEST_OVERRIDE_PARAMS = "AB_TEST_OVERRIDE_PARAMS";
constexpr const char* KEY_TEST_OVERRIDE_FIRST_VERSION = "AB_TEST_OVERRIDE_FIRST_VERSION";
constexpr float DEFAULT_FETCH_TIMEOUT = 40;  // seconds

// From 0 to count - 1, always the same for this device. Developers see all groups in turn.
std::uint64_t Draw(const std::string& purpose, std::uint64_t count) {
    // The purpose keeps the two draws apart. If both used the same number, with a ratio of 50 and
    // two groups of weight 50, those let in would have numbers 0 to 49 and the second group would
    // stay empty. The count must not be 0.
    if (!SDKBundle::IsEnableDevMode()) return Md5Start(DeviceId() + purpose) % count;
    std::uint64_t drawn = Host::GetClock().NewRandomSeed() % count;
    BKLog::Log(ABManager::TAG,
               purpose.empty()
                   ? Host::Format("[AB] 测试模式：使用真随机分桶，bucket={0}", {drawn})
                   : Host::Format("[AB] 测试模式：使用真随机选组，randomValue={0}, totalWeight={1}", {drawn, count}));
    return drawn;
}

// Both are written together by SaveAndFinish, so one without the other counts as no decision.
bool HasLocalCache() {
    return Preferences::HasKey(KEY_AB_GROUP) && Preferences::HasKey(KEY_AB_PARAMS_JSON);
}

std::string FirstAppVersion() {
    std::string overridden = Preferences::GetString(KEY_TEST_OVERRIDE_FIRST_VERSION);
    return SDKBundle::IsEnableDevMode() && !overridden.empty() ? overridden : SDKBundle::GetFirstAppVersion();
}

// Gives null for a missing name, and also when the section itself is null or no object, so lookups
// can be chained without checks between them. The result is a copy.
ordered_json At(const ordered_json& section, const char* name) {
    auto found = section.find(name);
    return found == section.end() ? ordered_json() : *found;
}

// A value that is no string throws. While a group is being allocated, that makes the whole
// document count as unreadable.
std::string TextAt(const ordered_json& section, const char* name) {
    ordered_json text = At(section, name);
    return text.is_null() ? "" : text.get<std::string>();
}

// Both ends of the range belong to it: with min 1.2.0 and max 1.4.0, a player who began with
// either of them passes. An empty or missing end is open.
bool CheckCondition(const ordered_json& section) {
    ordered_json condition = At(section, "condition");
    if (condition.is_null()) return true;
    for (const char* unknown : {"country", "media_source"}) {
        // These two are only warned about and don't change the answer. An empty list counts as not
        // set.
        if (!At(condition, unknown).empty()) {
            BKLog::LogW(ABManager::TAG, "[AB] condition.country / media_source 暂未接入数据源，配置被忽略（永远放行）");
        }
    }
    ordered_json range = At(condition, "first_app_version");
    std::string version = FirstAppVersion();
    // A player whose first version is unknown passes, as the range can only shut out a version
    // that is known.
    if (range.is_null() || version.empty()) return true;
    std::string min = TextAt(range, "min"), max = TextAt(range, "max");
    return (min.empty() || CompareNumbers(version, min) >= 0) && (max.empty() || CompareNumbers(version, max) <= 0);
}

// The earlier a group stands, the lower its numbers of the draw. Empty if there is none to be in.
std::string SelectABGroup(const ordered_json& groups) {
    std::vector<std::pair<std::string, std::uint64_t>> eligible;
    std::uint64_t total = 0;
    // ordered_json keeps the order of the document, and the numbers are dealt out in that order. A
    // group whose condition fails is left out of the total, so its share is spread over the
    // others.
    for (const auto& [name, group] : groups.items()) {
        if (!CheckCondition(group)) continue;
        // A missing weight counts as 100 and a negative one as 0, which can't be drawn. Weights
        // 100 and 300 make a total of 400: numbers 0 to 99 fall to the first group, 100 to 399 to
        // the second.
        auto weight =
            static_cast<std::uint64_t>(std::max(std::int64_t{0}, group.value("ab_weight", std::int64_t{100})));
        eligible.emplace_back(name, weight);
        total += weight;
    }
    // Keeps Draw from dividing by 0, and means that the search below finds a group: the drawn
    // number is below the total, which the running sum reaches at the last group.
    if (total == 0) return "";
    std::uint64_t drawn = Draw("_group", total), sum = 0;
    return std::ranges::find_if(eligible, [&](const auto& group) { return drawn < (sum += group.second); })->first;
}

std::string DefaultBecause(const std::string& reason) {
    BKLog::Log(ABManager::TAG, "[AB] " + reason);
    return "default";
}

// A group once given is kept while it exists and its condition holds, even if the ratio is lowered
// later. A stored "default" is not kept: a player with bucket 30 stays out at a ratio of 20 and
// comes in when it is raised to 40. A document without default_config throws, which the caller
// handles as unreadable.
std::string AllocateGroup(const ordered_json& config, const std::string& cachedGroup) {
    const ordered_json& defaults = config.at("default_config");
    // Stands before the look at the stored group, so this condition also takes out players who are
    // already in one.
    if (!CheckCondition(defaults)) return DefaultBecause("不满足 default_config.condition，进 default");
    ordered_json groups = At(config, "ab_groups");
    if (!cachedGroup.empty() && cachedGroup != "default") {
        if (!groups.contains(cachedGroup) || !CheckCondition(groups[cachedGroup])) {
            // There is no draw for another group in this run. In the next one the stored "default"
            // counts as no group, and the ratio and the draw apply again.
            return DefaultBecause("原分组 " + cachedGroup + " 已不存在或 condition 不再满足，切回default");
        }
        BKLog::Log(ABManager::TAG, "[AB] 保持原分组: " + cachedGroup + "（condition 复校通过），更新参数");
        return cachedGroup;
    }
    int ratio = defaults.value("ab_user_ratio", 0);
    if (ratio == 0) return DefaultBecause("新用户不进入AB (ratio=0)");
    // With a ratio of 30, buckets 0 to 29 go on to the draw of a group and 30 to 99 stay out; 100
    // lets everyone through.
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
    // Taken for "default", and for a forced group that the document doesn't have.
    if (!groups.contains(group)) return params;
    ordered_json own = At(groups[group], "params");
    if (!params.is_object() || !own.is_object()) throw Host::Failure("params of " + group + " are missing");
    // Works on the top level only: {a:1, b:2} with {b:3, c:4} over it gives {a:1, b:3, c:4}, but
    // an object inside is replaced as a whole, not merged.
    params.update(own);
    return params;
}

// What can't be read is as good as none.
std::map<std::string, std::string> ReadTestOverrideParams(const char* otherwise) {
    std::map<std::string, std::string> params;
    BKLog::Try(ABManager::TAG, otherwise, [&] {
        // A single value that is no string makes the conversion throw, and then none of the
        // overrides is taken.
        params = Host::ParseJson<ordered_json>(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS, "{}"))
                     .get<decltype(params)>();
    });
    return params;
}

void Warn(const std::string& message) {
    BKLog::LogW(ABManager::TAG, "[AB][TEST] " + message);
}

// An empty value is stored as no key at all. Saved at once, so that the change is there at the
// next start.
void SetOrDelete(const char* key, const std::string& value) {
    value.empty() ? Preferences::DeleteKey(key) : Preferences::SetString(key, value);
    SavePreferences();
}

}  // namespace

// The provider must not be null. Its name is read from the member, because the parameter is empty
// after the move.
void ABManager::SetConfigProvider(std::shared_ptr<IRemoteConfigProvider> provider) {
    configProvider_ = std::move(provider);
    BKLog::Log(TAG, std::string("[AB] 已设置自定义配置提供者: ") + configProvider_->Name());
}

// Matters for a later FetchRemoteConfig; Initialize puts its own key in place of this one.
void ABManager::SetConfigKey(const std::string& key) {
    if (key.empty()) return;
    currentConfigKey_ = key;
    BKLog::Log(TAG, "[AB] 已设置配置Key: " + key);
}

// The default provider is made only at the first need, so one set before that is used instead.
// Also reached by the getters of cached configs, not only by a fetch.
IRemoteConfigProvider& ABManager::EnsureConfigProvider() {
    if (!configProvider_) {
        configProvider_ = std::make_shared<FirebaseRemoteConfigProvider>(DEFAULT_FETCH_TIMEOUT);
        BKLog::Log(TAG, "[AB] 使用默认Firebase配置提供者");
    }
    return *configProvider_;
}

// The callback, the key and the overrides are in place before the fetch begins, since its answer
// leads straight to completion.
void ABManager::Initialize(const std::string& configKey, Completed completed) {
    completed_ = std::move(completed);
    currentConfigKey_ = configKey;
    LoadTestOverrideParams();
    std::string forced = GetTestOverrideGroupOrNull();
    if (forced.empty()) return FetchRemoteConfig();
    Warn("强制进组 override 生效: " + forced + "，跳过常规分组决策");
    FetchConfigForTestOverride(forced);
}

void ABManager::FetchRemoteConfig() {
    BKLog::Log(TAG,
               Host::Format("[AB] 开始获取RemoteConfig: {0}, 有本地缓存: {1}, 缓存分组: {2}",
                            {currentConfigKey_, BKLog::Text(HasLocalCache()), Preferences::GetString(KEY_AB_GROUP)}));
    // The answer comes back to this object, so the manager has to live until then. An empty text
    // is handled like a failed fetch.
    EnsureConfigProvider().FetchConfig(currentConfigKey_, [this](const std::optional<std::string>& text) {
        if (text && !text->empty()) return ProcessRemoteConfig(*text);
        UseLocalConfig("[AB] 远程获取失败，使用本地缓存", "获取配置失败");
    });
}

void ABManager::ProcessRemoteConfig(const std::string& text) {
    BKLog::Log(TAG, "[AB] 获取到RemoteConfig: " + text);
    std::string group;
    ordered_json params;
    // Group and parameters count only together: if ParamsOf throws after a group was found, that
    // group is dropped and the stored decision is used.
    bool isRead = BKLog::Try(TAG, "[AB] 解析RemoteConfig失败: ", [&] {
        ordered_json config = Host::ParseJson<ordered_json>(text);
        group = AllocateGroup(config, HasLocalCache() ? Preferences::GetString(KEY_AB_GROUP) : "");
        params = ParamsOf(config, group);
    });
    isRead ? SaveAndFinish(group, params) : UseLocalConfig("[AB] 解析失败，使用本地缓存", "解析失败");
}

// No condition and no chance keeps a developer out of his group.
void ABManager::FetchConfigForTestOverride(const std::string& group) {
    // The group is captured as a copy, because the caller's string may be gone when the answer
    // comes.
    EnsureConfigProvider().FetchConfig(currentConfigKey_, [=, this](const std::optional<std::string>& text) {
        ordered_json params = ordered_json::object();
        if (!text || text->empty()) {
            Warn("强制进组拉取配置失败，用空 params");
            return SaveAndFinish(group, params);
        }
        try {
            ordered_json config = Host::ParseJson<ordered_json>(*text);
            if (!At(config, "ab_groups").contains(group)) {
                Warn("强制组 " + group + " 在远程配置中不存在，仅用 default params");
            }
            // If this throws, params is still the empty object from above, and the developer
            // enters the group without parameters.
            params = ParamsOf(config, group);
        } catch (const std::exception& failure) {
            BKLog::LogE(TAG, std::string("[AB][TEST] 强制进组解析配置失败: ") + failure.what() + "，用空 params");
        }
        // The forced group is stored like a drawn one. Once the override is cleared, the next
        // normal run therefore keeps it, as long as the document has it and its condition holds;
        // ClearLocalData removes it.
        SaveAndFinish(group, params);
    });
}

// What was decided when there was a document; without any the player is in no group.
void ABManager::UseLocalConfig(const char* message, const char* otherwise) {
    if (!HasLocalCache()) {
        BKLog::LogW(TAG, std::string("[AB] Fallback到Default: ") + otherwise);
        return SaveAndFinish("default", ordered_json::object());
    }
    BKLog::Log(TAG, message);
    currentGroup_ = Preferences::GetString(KEY_AB_GROUP, "default");
    std::string text = Preferences::GetString(KEY_AB_PARAMS_JSON, "{}");
    // Set before the attempt, so that unreadable text leaves an empty object and not the
    // parameters of an earlier run.
    params_ = ordered_json::object();
    BKLog::Try(TAG, "[AB] 解析本地参数失败: ", [&] { params_ = Host::ParseJson<ordered_json>(text); });
    BKLog::Log(TAG, "[AB] 加载本地配置: Group=" + currentGroup_ + ", Params=" + text);
    CompleteInitialization();
}

// Stores the decision before completing, so whoever is told of the update finds members and
// Preferences in agreement.
void ABManager::SaveAndFinish(const std::string& group, const ordered_json& params) {
    currentGroup_ = group;
    params_ = params;
    std::string text = params.dump();
    Preferences::SetString(KEY_AB_GROUP, group);
    Preferences::SetString(KEY_AB_PARAMS_JSON, text);
    SavePreferences();
    BKLog::Log(TAG, "[AB] 分配完成: Group=" + group + ", Params=" + text);
    CompleteInitialization();
}

// The callback comes last, when the group is in force and reported. It gets true after a fallback
// as well: a decision has been made, not necessarily from a fetched document. It is kept, so a
// further fetch calls it again.
void ABManager::CompleteInitialization() {
    isInitialized_ = true;
    std::string version = GetResolvedBuildVersion();
    BKLog::Log(TAG, "[AB] 设置GA版本号: " + version + ", AB分组: " + currentGroup_);
    SetGAVersion(version);
    // A failure in the report is only logged; the update event and the callback still follow.
    BKLog::Try(TAG, "[AB] 曝光上报异常: ", [this] { ReportExposure(); });
    SDKBundle::RemoteConfigUpdated();
    BKLog::Log(TAG, "[AB] AB配置更新事件已触发");
    if (completed_) completed_(true);
}

// A group's name may be no version that the service takes.
void ABManager::SetGAVersion(const std::string& version) const {
    auto set = [](const std::string& build, const std::string& message, const char* otherwise) {
        return BKLog::Try(TAG, otherwise, [&] {
            Outside::Instance().gameAnalytics->SetBuildAllPlatforms(build);
            BKLog::Log(TAG, message + build);
        });
    };
    // The plain app version is tried only when the first one was refused. If that fails too, it is
    // logged and the start goes on.
    if (set(version, "[AB] GameAnalytics版本号已设置: ", "[AB] 设置GameAnalytics版本号失败: ")) return;
    set(SDKBundle::AppVersion(), "[AB] 使用保底版本号: ", "[AB] 保底版本号设置也失败: ");
}

// A null value counts as missing. The pointer leads into params_ and holds only until the
// parameters are replaced.
const ABManager::Json* ABManager::Find(const std::string& key) const {
    auto found = params_.find(key);
    return found == params_.end() || found->is_null() ? nullptr : &*found;
}

const std::string* ABManager::TestOverrideOf(const std::string& key) const {
    auto found = testOverrideParams_.find(key);
    return found == testOverrideParams_.end() ? nullptr : &found->second;
}

// Asks the provider's cache, not the parameters of the group. Nothing is returned if the provider
// throws.
std::optional<std::string> ABManager::GetRemoteConfigJson(const std::string& key) {
    std::optional<std::string> text;
    BKLog::Try(TAG, "[AB] 获取远程配置失败: " + key + ", ",
               [&] { text = EnsureConfigProvider().GetCachedConfig(key); });
    return text;
}

bool ABManager::HasRemoteConfig(const std::string& key) {
    bool has = false;
    BKLog::Try(TAG, "[AB] 检查远程配置失败: " + key + ", ", [&] { has = EnsureConfigProvider().HasCachedConfig(key); });
    return has;
}

std::string ABManager::GetResolvedBuildVersion() const {
    if (currentGroup_ == "default") return SDKBundle::AppVersion();
    return currentGroup_.find('.') == std::string::npos ? SDKBundle::AppVersion() + currentGroup_ : currentGroup_;
}

void ABManager::ReportExposure() const {
    auto& firebase = FirebaseMgr::Instance();
    if (currentGroup_ == "default") {
        // Takes the property back, so that a player who has left a group is no longer counted in
        // it.
        firebase.SetUserProperty("ab_group", std::nullopt);
        return BKLog::Log(TAG, "[AB] 回落 default，已复位 ab_group User Property");
    }
    firebase.Log_Event("ab_exposure", "ab_group", currentGroup_);
    firebase.SetUserProperty("ab_group", currentGroup_);
    BKLog::Log(TAG, "[AB] 曝光上报: ab_group=" + currentGroup_);
}

// Stored in any mode, but it forces a group only in developer mode.
void ABManager::SetTestOverrideGroup(const std::string& group) {
    if (group.empty()) return ClearTestOverrideGroup();
    SetOrDelete(KEY_TEST_OVERRIDE_GROUP, group);
    Warn("已设置强制进组: " + group + "（下次启动/Initialize 生效）");
}

void ABManager::ClearTestOverrideGroup() {
    SetOrDelete(KEY_TEST_OVERRIDE_GROUP, "");
    Warn("已清除强制进组 override");
}

void ABManager::SetTestOverrideFirstVersion(const std::string& version) {
    if (version.empty()) return ClearTestOverrideFirstVersion();
    SetOrDelete(KEY_TEST_OVERRIDE_FIRST_VERSION, version);
    Warn("已设置首装版本覆盖: " + version + "（下次启动/Initialize 生效）");
}

void ABManager::ClearTestOverrideFirstVersion() {
    SetOrDelete(KEY_TEST_OVERRIDE_FIRST_VERSION, "");
    Warn("已清除首装版本覆盖");
}

// Starts from the stored overrides, so those set earlier are kept. Unlike a forced group, the new
// value is in force at once, as the member is replaced too.
void ABManager::SetTestOverrideParam(const std::string& key, const std::string& value) {
    if (key.empty()) return;
    auto params = ReadTestOverrideParams("[AB][TEST] 读取参数覆盖失败: ");
    params[key] = value;
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, ordered_json(params).dump());
    testOverrideParams_ = std::move(params);
    Warn("已设置参数覆盖: " + key + "=" + value);
}

void ABManager::ClearTestOverrideParams() {
    SetOrDelete(KEY_TEST_OVERRIDE_PARAMS, "");
    testOverrideParams_.clear();
    Warn("已清除所有参数覆盖");
}

void ABManager::LoadTestOverrideParams() {
    // Cleared before the mode is checked, so that nothing from an earlier load remains when there
    // is nothing to load now.
    testOverrideParams_.clear();
    std::string text = Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS);
    if (!SDKBundle::IsEnableDevMode() || text.empty()) return;
    testOverrideParams_ = ReadTestOverrideParams("[AB][TEST] 参数覆盖解析失败: ");
    if (!testOverrideParams_.empty()) Warn("参数级覆盖生效: " + text);
}

std::string ABManager::GetTestOverrideGroupOrNull() {
    return SDKBundle::IsEnableDevMode() ? Preferences::GetString(KEY_TEST_OVERRIDE_GROUP) : "";
}

// The running session keeps its group and parameters; only the next Initialize finds no decision
// and draws anew. Test overrides stay. Outside developer mode, a device that keeps its id gets the
// same numbers again.
void ABManager::ClearLocalData(bool clearDeviceId) {
    Preferences::DeleteKey(KEY_AB_GROUP);
    Preferences::DeleteKey(KEY_AB_PARAMS_JSON);
    if (clearDeviceId) ForgetDeviceId();
    BKLog::Log(TAG,
               clearDeviceId ? "[AB] 本地数据已清除（包括自定义设备ID）" : "[AB] 本地数据已清除（保留自定义设备ID）");
    SavePreferences();
}

std::string ABManager::GetDecisionSnapshot() const {
    auto orNone = [](const std::string& text) { return text.empty() ? "(none)" : text; };
    std::string params;
    for (const auto& [name, value] : params_.items()) {
        params += Host::Format("  {0} = {1}\n", {name, Convert<std::string>(value)});
    }
    // The bucket is worked out from the device id, as Draw does for players. In developer mode the
    // real draw is random, so this number need not be the one that decided. The overrides are
    // shown as stored, even where the mode keeps them from working.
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
        {BKLog::Text(isInitialized_), currentGroup_, currentConfigKey_, FirstAppVersion(),
         SDKBundle::GetFirstAppVersion(), SDKBundle::AppVersion(), Md5Start(DeviceId()) % 100,
         orNone(Preferences::GetString(KEY_TEST_OVERRIDE_GROUP)),
         orNone(Preferences::GetString(KEY_TEST_OVERRIDE_PARAMS)), params});
}

}  // namespace Brasklo
