#pragma once

#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>

#include "publisher/ab/remote_config.h"

namespace Brasklo {

// Puts the player into one group of a test that the maker runs, and keeps him there as long as the remote document has
// the group and he fits it. Each group has values for parameters of the game.
class ABManager : public Singleton<ABManager> {
public:
    static constexpr const char* TAG = "[BKAB]";
    using Completed = std::function<void(bool succeeded)>;

    void Initialize(Completed completed) { Initialize(currentConfigKey_, std::move(completed)); }
    void Initialize(const std::string& configKey, Completed completed);
    bool IsInitialized() const { return isInitialized_; }
    void SetConfigProvider(std::shared_ptr<IRemoteConfigProvider> provider);
    void SetConfigKey(const std::string& key);
    const std::string& GetCurrentConfigKey() const { return currentConfigKey_; }

    const std::string& GetCurrentGroup() const { return currentGroup_; }  // "default": none
    std::string GetResolvedBuildVersion() const;

    // A parameter of the group: a text, number or truth value, whichever way it is written.
    template <class T>
    T Get(const std::string& key, const T& defaultValue = {}) const;
    // The same for all that reads itself from JSON.
    template <class T>
    T GetObject(const std::string& key, const T& defaultValue = {}) const;

    // Any document of the maker, once documents have been fetched.
    std::optional<std::string> GetRemoteConfigJson(const std::string& key);
    template <class T>
    T GetRemoteConfigJson(const std::string& key);
    bool HasRemoteConfig(const std::string& key);

    void ClearLocalData(bool clearDeviceId);

    // For developers. A parameter holds at once, the others from the next start on.
    void SetTestOverrideGroup(const std::string& group);  // an empty one ends it
    void ClearTestOverrideGroup();
    void SetTestOverrideParam(const std::string& key, const std::string& value);
    void ClearTestOverrideParams();
    void SetTestOverrideFirstVersion(const std::string& version);  // an empty one ends it
    void ClearTestOverrideFirstVersion();
    void LoadTestOverridesForLocalMode() { LoadTestOverrideParams(); }
    static std::string GetTestOverrideGroupOrNull();
    std::string GetDecisionSnapshot() const;

private:
    using Json = nlohmann::ordered_json;

    IRemoteConfigProvider& EnsureConfigProvider();
    void FetchRemoteConfig();
    void ProcessRemoteConfig(const std::string& text);
    void FetchConfigForTestOverride(const std::string& group);
    void UseLocalConfig(const char* message, const char* otherwise);
    void SaveAndFinish(const std::string& group, const Json& params);
    void CompleteInitialization();
    void SetGAVersion(const std::string& version) const;
    void ReportExposure() const;
    void LoadTestOverrideParams();

    const std::string* TestOverrideOf(const std::string& key) const;  // or none
    const Json* Find(const std::string& key) const;
    template <class T>
    static T Convert(const Json& value);

    Completed completed_;
    bool isInitialized_ = false;
    std::string currentGroup_ = "default";
    Json params_ = Json::object();
    std::map<std::string, std::string> testOverrideParams_;
    std::string currentConfigKey_ = "ab_config_android_v2";
    std::shared_ptr<IRemoteConfigProvider> configProvider_;
};

template <class T>
T ABManager::Convert(const Json& value) {
    if constexpr (std::is_same_v<T, std::string>) {
        return value.is_string() ? value.get<std::string>() : value.dump();
    } else {
        Json plain = value.is_string() ? Json::parse(value.get<std::string>()) : value;
        bool fits = std::is_same_v<T, bool> ? plain.is_boolean()
                    : std::is_integral_v<T> ? plain.is_number_integer()
                                            : plain.is_number();
        if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
            fits = fits && std::in_range<T>(plain.get<std::int64_t>());
        }
        if (!fits) throw Host::BadCast("unexpected " + plain.dump());
        return plain.get<T>();
    }
}

template <class T>
T ABManager::Get(const std::string& key, const T& defaultValue) const {
    T value = defaultValue;
    BKLog::Try(TAG, "[AB] 获取参数失败: " + key + ", ", [&] {
        if (const std::string* overridden = TestOverrideOf(key)) {
            value = Convert<T>(*overridden);
        } else if (const Json* own = Find(key)) {
            value = Convert<T>(*own);
        }
    });
    return value;
}

template <class T>
T ABManager::GetObject(const std::string& key, const T& defaultValue) const {
    T value = defaultValue;
    if (const std::string* overridden = TestOverrideOf(key)) {
        if (BKLog::Try(TAG, "[AB][TEST] 覆盖参数反序列化失败: " + key + ", ",
                       [&] { value = Json::parse(*overridden).get<T>(); })) {
            return value;
        }
    }
    BKLog::Try(TAG, "[AB] 获取参数失败: " + key + ", ", [&] {
        const Json* own = Find(key);
        if (!own) return;
        bool isText = own->is_string() && !std::is_same_v<T, std::string>;
        value = (isText ? Json::parse(own->get<std::string>()) : *own).get<T>();
    });
    return value;
}

template <class T>
T ABManager::GetRemoteConfigJson(const std::string& key) {
    T value{};
    auto text = GetRemoteConfigJson(key);
    if (!text) {
        BKLog::LogW(TAG, "[AB] 远程配置不存在: " + key);
        return value;
    }
    BKLog::Try(TAG, "[AB] 远程配置解析失败: " + key + ", ", [&] { value = Json::parse(*text).get<T>(); });
    return value;
}

}  // namespace Brasklo
