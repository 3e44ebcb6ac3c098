#include "publisher/ab/remote_config.h"

#include <utility>

#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr float FETCH_TIMEOUT = 40, STEP_TIMEOUT = 10;
constexpr int MINIMUM_INTERVAL_MS = 43'200'000;

// Admits no player to a test.
constexpr const char* DEFAULT_CONFIG = "{\r\n  \"default_config\": {\r\n    \"ab_user_ratio\": 0\r\n  }\r\n}";

}  // namespace

void RemoteConfig::FetchConfig(const std::string& key, Answer answer) {
    if (state_ == State::Fetched || state_ == State::Failed) return answer(GetCachedConfig(key));
    waiting_[key].push_back(std::move(answer));
    if (std::exchange(state_, State::Fetching) == State::NotFetched) FetchAll().Forget();
}

std::optional<std::string> RemoteConfig::GetCachedConfig(const std::string& key) const {
    return state_ == State::Fetched ? Outside::Instance().firebase->GetConfigValue(key) : std::nullopt;
}

// A step that fails or takes too long is left behind.
Host::Task<bool> RemoteConfig::Try(const char* what, Host::Task<> step, float seconds) {
    std::vector<Host::Task<>> either{step, Wait(seconds)};
    co_await Host::WaitAny(either);
    std::string failure = Host::Format("no answer in {0} s", {seconds});
    try {
        if (step.IsDone()) {
            step.Result();
            co_return true;
        }
    } catch (const std::exception& thrown) {
        failure = thrown.what();
    }
    BKLog::LogW(TAG, std::string("[RC] ") + what + " 失败: " + failure);
    co_return false;
}

Host::Task<> RemoteConfig::FetchAll() {
    Firebase& service = *Outside::Instance().firebase;
    // Without its settings or defaults the rest still works.
    Host::Task<bool> step =
        Try("SDK 设置配置", service.SetConfigSettings(static_cast<int>(FETCH_TIMEOUT * 1000), MINIMUM_INTERVAL_MS),
            STEP_TIMEOUT);
    co_await step;
    step = Try("默认配置设置", service.SetConfigDefaults({{"ab_config_android", DEFAULT_CONFIG}}), STEP_TIMEOUT);
    co_await step;
    step = Try("FetchAsync", service.FetchConfig(), FETCH_TIMEOUT);
    bool isFetched = co_await step;
    if (isFetched) step = Try("ActivateAsync", service.ActivateConfig(), STEP_TIMEOUT);
    bool isActive = co_await step;
    End(isActive);
}

void RemoteConfig::End(bool succeeded) {
    state_ = succeeded ? State::Fetched : State::Failed;
    BKLog::Log(TAG, std::string("[RC] 全局 Fetch 完成: ") + (succeeded ? "成功" : "失败"));
    for (const auto& [key, answers] : std::exchange(waiting_, {})) {
        for (const Answer& answer : answers) {
            BKLog::Try(TAG, "[RC] Key 回调执行异常: ", [&] { answer(GetCachedConfig(key)); });
        }
    }
}

}  // namespace Brasklo
