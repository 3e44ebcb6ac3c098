#include "publisher/ab/remote_config.h"

#include <utility>

#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr float FETCH_TIMEOUT = 40, STEP_TIMEOUT = 10;  // seconds
constexpr int CACHE_EXPIRATION_HOURS = 12, kMillisecondsOfHour = 3'600'000;

// Admits no player to a test.
constexpr const char* DEFAULT_CONFIG = "{\r\n  \"default_config\": {\r\n    \"ab_user_ratio\": 0\r\n  }\r\n}";

Firebase& FirebaseSdk() {
    return *Outside::Instance().firebase;
}

// What went wrong with a step that was given so much time; empty if nothing did.
Host::Task<std::string> FailureOf(Host::Task<> step, float seconds) {
    std::vector<Host::Task<>> either{step, Wait(seconds)};
    co_await Host::WaitAny(either);
    if (!step.IsDone()) co_return Host::Format("轮询超时 ({0}s)", {seconds});
    std::string failure;
    try {
        step.Result();
    } catch (const std::exception& thrown) {
        failure = std::string("失败: ") + thrown.what();
    }
    co_return failure;
}

}  // namespace

void RemoteConfig::FetchConfig(const std::string& key, Answer answer) {
    if (key.empty()) {
        BKLog::LogE(TAG, "[RC] 配置key不能为空");
        return answer(std::nullopt);
    }
    if (state_ == State::Fetched || state_ == State::Failed) return answer(GetCachedConfig(key));
    waiting_[key].push_back(std::move(answer));
    if (std::exchange(state_, State::Fetching) == State::NotFetched) FetchAll().Forget();
}

std::optional<std::string> RemoteConfig::GetCachedConfig(const std::string& key) const {
    if (state_ != State::Fetched) {
        BKLog::LogW(TAG, "[RC] 配置尚未 Fetch，无法获取 " + key);
        return std::nullopt;
    }
    Firebase::ConfigValue value;
    BKLog::Try(TAG, "[RC] 获取配置异常: " + key + ", ", [&] { value = FirebaseSdk().GetConfigValue(key); });
    return value.source == Firebase::ConfigSource::StaticValue ? std::nullopt : std::optional(value.text);
}

Host::Task<> RemoteConfig::FetchAll() {
    BKLog::Log(TAG, "[RC] 开始全局 Fetch Remote Config（轮询模式）");
    bool succeeded = false;
    try {
        Host::Task<bool> fetch = Fetch();
        succeeded = co_await fetch;
    } catch (const std::exception& failure) {
        BKLog::LogE(TAG, std::string("[RC] FetchAsync 启动异常: ") + failure.what());
    }
    End(succeeded);
}

Host::Task<bool> RemoteConfig::Fetch() {
    // Without its settings or defaults the rest still works.
    Host::Task<std::string> step =
        FailureOf(FirebaseSdk().SetConfigSettings(static_cast<int>(FETCH_TIMEOUT * 1000),
                                                  CACHE_EXPIRATION_HOURS * kMillisecondsOfHour),
                  STEP_TIMEOUT);
    std::string failure = co_await step;
    if (failure.empty()) {
        BKLog::Log(TAG, Host::Format("[RC] SDK 设置配置成功 (超时: {0}s, 缓存: {1}h)",
                                     {FETCH_TIMEOUT, CACHE_EXPIRATION_HOURS}));
    } else {
        BKLog::LogW(TAG, "[RC] SDK 设置配置" + failure);
    }
    step = FailureOf(
        FirebaseSdk().SetConfigDefaults({{"ab_config_android", DEFAULT_CONFIG}, {"ab_config_iOS", DEFAULT_CONFIG}}),
        STEP_TIMEOUT);
    failure = co_await step;
    failure.empty() ? BKLog::Log(TAG, "[RC] 默认配置设置成功") : BKLog::LogW(TAG, "[RC] 默认配置设置" + failure);

    BKLog::Log(TAG, "[RC] 开始 FetchAsync（轮询模式）...");
    step = FailureOf(FirebaseSdk().FetchConfig(), FETCH_TIMEOUT);
    failure = co_await step;
    if (!failure.empty()) {
        BKLog::LogE(TAG, "[RC] FetchAsync " + failure);
        co_return false;
    }
    BKLog::Log(TAG, "[RC] FetchAsync 成功，开始 Activate...");
    step = FailureOf(FirebaseSdk().ActivateConfig(), STEP_TIMEOUT);
    failure = co_await step;
    if (!failure.empty()) {
        BKLog::LogE(TAG, "[RC] ActivateAsync " + failure);
        co_return false;
    }
    BKLog::Log(TAG, "[RC] 全局 Remote Config 获取并激活成功（轮询模式）");
    co_return true;
}

void RemoteConfig::End(bool succeeded) {
    state_ = succeeded ? State::Fetched : State::Failed;
    auto waiting = std::exchange(waiting_, {});
    BKLog::Log(
        TAG, Host::Format("[RC] 全局 Fetch 完成: {0}, 待回调数量: {1}", {succeeded ? "成功" : "失败", waiting.size()}));
    for (const auto& [key, answers] : waiting) {
        for (const Answer& answer : answers) {
            BKLog::Try(TAG, "[RC] Key 回调执行异常: ", [&] { answer(GetCachedConfig(key)); });
        }
    }
}

}  // namespace Brasklo
