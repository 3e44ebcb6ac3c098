/*
 * Runs one shared fetch of the Firebase Remote Config and answers everybody who waits for it. The
 * state decides what a request does: it starts the fetch, joins a queue, or is answered at once.
 * The fetch is a coroutine that sets up the SDK, fetches and then activates, polling the SDK's
 * tasks between frames, while a second coroutine limits the total time. Success, failure, timeout
 * and cancelling all end in CompleteGlobalFetch, which sets the final state and empties the
 * queues. A finished state, good or bad, stays until ClearAllCache.
 */
#include "publisher/ab/remote_config.h"

#include <exception>
#include <utility>

#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

constexpr float SETTINGS_DEFAULTS_WAIT_TIME = 10, TIMEOUT_BUFFER = 5, POLL_INTERVAL = 0.1f;  // seconds
// The product handed to the SDK, 12 * 3,600,000 = 43,200,000, still fits an int.
constexpr int CACHE_EXPIRATION_HOURS = 12, kMillisecondsOfHour = 3'600'000;

// Admits no player to a test.
constexpr const char* DEFAULT_CONFIG = "{\r\n  \"default_config\": {\r\n    \"ab_user_ratio\": 0\r\n  }\r\n}";

Firebase& FirebaseSdk() {
    return *Outside::Instance().firebase;
}

// Follows nested exceptions inwards by calling itself, so a failure with a cause reads "Outer:
// text [Inner: Cause: text]". Without a nested one, rethrow_if_nested does nothing and the
// recursion ends.
std::string ExtractSingleException(const std::exception& failure) {
    std::string text = BKLog::TypeOf(failure);
    if (auto* coded = dynamic_cast<const FirebaseFailure*>(&failure)) {
        text += " (ErrorCode: " + std::to_string(coded->errorCode) + ")";
    }
    text += std::string(": ") + failure.what();
    try {
        std::rethrow_if_nested(failure);
    } catch (const std::exception& inner) {
        text += " [Inner: " + ExtractSingleException(inner) + "]";
    }
    return text;
}

// Empty if the task went well.
std::string ExtractFirebaseException(const Host::Task<>& task) {
    // An unfinished task gives a text too, so an empty result means both finished and successful.
    // Callers ask IsDone to tell a timeout from a failure.
    if (!task.IsDone()) return "Unknown error";
    std::string text;
    try {
        task.Result();
    } catch (const std::exception& failure) {
        text = ExtractSingleException(failure);
    }
    return text;
}

// Until the task is over, the time is, or somebody wants no more of it.
Host::Task<> WaitForTask(Host::Task<> task, float seconds, FrameRoutine routine, std::function<bool()> isWanted) {
    // Time is the sum of the pauses, not a clock reading, so slow frames stretch the limit: 10
    // seconds are about 100 polls. The reason for stopping is not returned; the caller has to look
    // at the task and the state again.
    for (float elapsed = 0; !task.IsDone() && elapsed < seconds && isWanted(); elapsed += POLL_INTERVAL) {
        co_await routine.Seconds(POLL_INTERVAL);
    }
}

}  // namespace

// Something that the rest does without.
struct FirebaseRemoteConfigProvider::Preparation {
    // Points at the provider's flag for this preparation, which lets Prepare skip one that has
    // already succeeded and mark it afterwards.
    bool FirebaseRemoteConfigProvider::*isDone;
    const char *name, *waitedFor, *startFailed;
    std::function<Host::Task<>()> start;
    std::string details = {};
};

// A part of the fetch that must succeed. The first cancel message is for a state that changed
// while the task was polled, the second for a change in the one frame after the task finished.
struct FirebaseRemoteConfigProvider::Step {
    const char *name, *cancelled, *cancelledAfterwards;
    std::function<Host::Task<>()> start;
    float seconds;
};

void FirebaseRemoteConfigProvider::FetchConfig(const std::string& key, Answer answer) {
    if (key.empty()) {
        BKLog::LogE(TAG, "[RC] 配置key不能为空");
        return answer(std::nullopt);
    }
    // A failed fetch is not repeated for later requests; they get nothing until ClearAllCache
    // resets the state.
    if (state_ == State::Failed) return answer(std::nullopt);
    if (state_ == State::Fetched) return answer(GetConfig(key));
    // Queued before the fetch is started, so the answer is already in place however early the
    // fetch ends.
    keyWaiters_[key].push_back(std::move(answer));
    if (state_ == State::NotFetched) FetchAllConfigs(nullptr);
}

void FirebaseRemoteConfigProvider::FetchAllConfigs(AllAnswer answer) {
    auto tell = [&](bool succeeded) {
        if (answer) answer(succeeded);
    };
    switch (state_) {
        case State::Failed:
            BKLog::LogW(TAG, "[RC] 配置获取已失败");
            return tell(false);
        case State::Fetched:
            BKLog::Log(TAG, "[RC] 配置已获取，直接返回");
            return tell(true);
        case State::Fetching:
            BKLog::Log(TAG, "[RC] 配置正在获取中，加入等待队列");
            // An empty answer may get into the queue here; CompleteGlobalFetch skips it.
            return fetchWaiters_.push_back(std::move(answer));
        case State::NotFetched:
            break;
    }
    BKLog::Log(TAG, "[RC] 开始全局 Fetch Remote Config（轮询模式）");
    // Set before the coroutine starts, so that a request coming in from now on joins the queue and
    // does not start a second fetch.
    state_ = State::Fetching;
    fetchWaiters_.push_back(std::move(answer));
    // The coroutine holds a shared pointer to the provider, which keeps it alive between frames.
    // For this the provider must itself be owned by a shared_ptr.
    fetch_ = BKCoDelegator::Instance().Coroutine("PerformGlobalFetch", [this](const FrameRoutine& routine) {
        return PerformGlobalFetch(shared_from_this(), routine);
    });
}

Host::Task<> FirebaseRemoteConfigProvider::PerformGlobalFetch(Self self, FrameRoutine routine) {
    Preparation settings{&FirebaseRemoteConfigProvider::settingsConfigured_, "SDK 设置配置", "SDK 设置",
                         "[RC] 配置 SDK 设置异常: ", [this] {
                             // The SDK is given milliseconds: a timeout of 8 seconds becomes 8000.
                             return FirebaseSdk().SetConfigSettings(static_cast<int>(fetchTimeout_ * 1000),
                                                                    CACHE_EXPIRATION_HOURS * kMillisecondsOfHour);
                         }};
    settings.details = Host::Format(" (超时: {0}s, 缓存: {1}h)", {fetchTimeout_, CACHE_EXPIRATION_HOURS});
    co_await Prepare(settings, routine);
    Preparation defaults{&FirebaseRemoteConfigProvider::defaultsSet_, "默认配置设置", "默认配置",
                         "[RC] 设置默认配置异常: ", [] {
                             return FirebaseSdk().SetConfigDefaults(
                                 {{"ab_config_android", DEFAULT_CONFIG}, {"ab_config_iOS", DEFAULT_CONFIG}});
                         }};
    co_await Prepare(defaults, routine);

    co_await routine.Frame();
    // Started after the preparations, so their waiting, up to about 10 seconds each, does not use
    // up the time for fetching and activating.
    globalTimeout_ = BKCoDelegator::Instance().Coroutine(
        "GlobalTimeout", [&](const FrameRoutine& guard) { return GlobalTimeoutCoroutine(self, guard); });
    BKLog::Log(TAG, "[RC] 开始 FetchAsync（轮询模式）...");
    Step fetch{"FetchAsync", "Fetch 被外部取消或超时", "全局 Fetch 已超时或取消",
               [] { return FirebaseSdk().FetchConfig(); }, fetchTimeout_};
    Host::Task<bool> fetching = Do(fetch, routine);
    bool succeeded = co_await fetching;
    // Do has already completed the fetch or found it completed by others, so there is nothing left
    // to tell the waiters.
    if (!succeeded) co_return;
    BKLog::Log(TAG, "[RC] FetchAsync 成功，开始 Activate...");
    co_await routine.Frame();
    Step activation{"ActivateAsync", "Activate 被外部取消", "全局 Activate 已超时",
                    [] { return FirebaseSdk().ActivateConfig(); }, SETTINGS_DEFAULTS_WAIT_TIME};
    Host::Task<bool> activating = Do(activation, routine);
    succeeded = co_await activating;
    if (!succeeded) co_return;
    BKLog::Log(TAG, "[RC] 全局 Remote Config 获取并激活成功（轮询模式）");
    CompleteGlobalFetch(true);
}

// Returns normally on failure as well, and the fetch goes on. The flag then stays false, so the
// next fetch tries this preparation again.
Host::Task<> FirebaseRemoteConfigProvider::Prepare(const Preparation& step, FrameRoutine routine) {
    if (this->*step.isDone) co_return;
    Host::Task<> task;
    if (!BKLog::Try(TAG, step.startFailed, [&] { task = step.start(); })) co_return;
    Host::Task<> waiting = WaitForTask(task, SETTINGS_DEFAULTS_WAIT_TIME, routine, [] { return true; });
    co_await waiting;
    std::string failure = ExtractFirebaseException(task);
    this->*step.isDone = failure.empty();
    if (failure.empty()) {
        BKLog::Log(TAG, std::string("[RC] ") + step.name + "成功" + step.details);
    } else if (task.IsDone()) {
        BKLog::LogW(TAG, std::string("[RC] ") + step.name + "失败: " + failure);
    } else {
        BKLog::LogW(TAG, Host::Format("[RC] Task 轮询超时 ({0}s)", {SETTINGS_DEFAULTS_WAIT_TIME}));
        BKLog::LogW(TAG,
                    Host::Format("[RC] 等待{0}超时 ({1}s)，继续 Fetch", {step.waitedFor, SETTINGS_DEFAULTS_WAIT_TIME}));
    }
}

// False: the fetch is over.
Host::Task<bool> FirebaseRemoteConfigProvider::Do(const Step& step, FrameRoutine routine) {
    Host::Task<> task;
    std::string name = std::string("[RC] ") + step.name;
    if (!BKLog::Try(TAG, name + " 启动异常: ", [&] { task = step.start(); })) {
        CompleteGlobalFetch(false);
        co_return false;
    }
    // Also stops polling once the state is no longer Fetching, which is how a cancel or the global
    // timeout reaches this coroutine.
    Host::Task<> waiting = WaitForTask(task, step.seconds, routine, [this] { return state_ == State::Fetching; });
    co_await waiting;
    // Must be asked before the timeout: whoever changed the state has already answered the
    // waiters, and completing again would overwrite that result.
    if (state_ != State::Fetching) {
        BKLog::LogW(TAG, std::string("[RC] ") + step.cancelled);
        co_return false;
    }
    if (!task.IsDone()) {
        BKLog::LogW(TAG, Host::Format("{0} 轮询超时 ({1}s)", {name, step.seconds}));
        CompleteGlobalFetch(false);
        co_return false;
    }
    co_await routine.Frame();
    // Others may have run during the frame just awaited, so the state is checked once more before
    // the result is used.
    if (state_ != State::Fetching) {
        BKLog::LogW(TAG, std::string("[RC] ") + step.cancelledAfterwards);
        co_return false;
    }
    std::string failure = ExtractFirebaseException(task);
    if (failure.empty()) co_return true;
    BKLog::LogE(TAG, name + " 失败: " + failure);
    CompleteGlobalFetch(false);
    co_return false;
}

// Fetching and activating together take no longer than this.
Host::Task<> FirebaseRemoteConfigProvider::GlobalTimeoutCoroutine(Self self, FrameRoutine routine) {
    // With a fetch timeout of 10 seconds the guard fires after 15. A fetch that needs nearly all
    // of its time therefore leaves the activation about 5 seconds, not its own 10.
    float seconds = fetchTimeout_ + TIMEOUT_BUFFER;
    BKLog::Log(TAG, Host::Format("[RC] 启动全局超时保护: {0}s", {seconds}));
    co_await routine.Seconds(seconds);
    if (self->state_ != State::Fetching) co_return;
    BKLog::LogW(TAG, Host::Format("[RC] 全局保护超时触发 ({0}s)", {seconds}));
    CompleteGlobalFetch(false);
}

void FirebaseRemoteConfigProvider::CompleteGlobalFetch(bool succeeded) {
    BKCoDelegator::Instance().StopCoroutineEx(globalTimeout_);
    // The state is set and both queues are emptied before anyone is answered. A callback that asks
    // again is then answered from the final state and cannot change a list that is being walked
    // through.
    state_ = succeeded ? State::Fetched : State::Failed;
    auto fetchWaiters = std::exchange(fetchWaiters_, {});
    auto keyWaiters = std::exchange(keyWaiters_, {});
    BKLog::Log(TAG, Host::Format("[RC] 全局 Fetch 完成: {0}, 待回调数量: {1}",
                                 {succeeded ? "成功" : "失败", fetchWaiters.size()}));
    for (const AllAnswer& answer : fetchWaiters) {
        if (answer) BKLog::Try(TAG, "[RC] 全局回调执行异常: ", [&] { answer(succeeded); });
    }
    for (const auto& [key, answers] : keyWaiters) {
        auto value = succeeded ? GetConfig(key) : std::nullopt;
        // Each callback runs in its own Try, so one that throws does not keep the others from
        // their answer.
        for (const Answer& answer : answers) BKLog::Try(TAG, "[RC] Key 回调执行异常: ", [&] { answer(value); });
    }
}

std::optional<std::string> FirebaseRemoteConfigProvider::GetConfig(const std::string& key) const {
    if (state_ != State::Fetched) {
        BKLog::LogW(TAG, "[RC] 配置尚未 Fetch，无法获取 " + key);
        return std::nullopt;
    }
    Firebase::ConfigValue value;
    BKLog::Try(TAG, "[RC] 获取配置异常: " + key + ", ", [&] { value = FirebaseSdk().GetConfigValue(key); });
    // StaticValue means that Firebase has neither a remote nor a default value for the key, which
    // counts as no text. An empty text from another source is still returned.
    return value.source == Firebase::ConfigSource::StaticValue ? std::nullopt : std::optional(value.text);
}

std::string FirebaseRemoteConfigProvider::GetConfigSource(const std::string& key) const {
    // Indexed by the number of the source, so the order must match Firebase::ConfigSource.
    static constexpr const char* names[] = {"StaticValue", "RemoteValue", "DefaultValue"};
    if (state_ != State::Fetched) return "NotFetched";
    std::string source = "Error";
    BKLog::Try(TAG, "[RC] 获取配置异常: " + key + ", ",
               [&] { source = names[static_cast<int>(FirebaseSdk().GetConfigValue(key).source)]; });
    return source;
}

bool FirebaseRemoteConfigProvider::HasConfig(const std::string& key) const {
    std::string source = GetConfigSource(key);
    // A default set in the game counts as present; "StaticValue", "NotFetched" and "Error" do not.
    return source == "RemoteValue" || source == "DefaultValue";
}

std::map<std::string, std::string> FirebaseRemoteConfigProvider::GetConfigs(
    const std::vector<std::string>& keys) const {
    std::map<std::string, std::string> texts;
    for (const std::string& key : keys) {
        if (auto text = GetConfig(key)) texts[key] = *text;
    }
    return texts;
}

void FirebaseRemoteConfigProvider::SetFetchTimeout(float seconds) {
    fetchTimeout_ = seconds;
    // Makes the next fetch send the settings again, since Prepare would otherwise skip them as
    // done.
    settingsConfigured_ = false;
}

void FirebaseRemoteConfigProvider::ClearAllCache() {
    // The coroutines are stopped before the state is reset. An old one left running would see the
    // Fetching of a later fetch and take it for its own.
    for (const FrameRoutine& routine : {fetch_, globalTimeout_}) BKCoDelegator::Instance().StopCoroutineEx(routine);
    state_ = State::NotFetched;
    fetchWaiters_.clear();
    keyWaiters_.clear();
    defaultsSet_ = settingsConfigured_ = false;
    BKLog::Log(TAG, "[RC] 已清除所有状态");
}

void FirebaseRemoteConfigProvider::CancelFetch(const std::string& key) {
    // Taken out of the map before the answers are given, so a callback may ask for the same key
    // again. The fetch itself goes on for the others.
    auto waiters = keyWaiters_.extract(key);
    if (!waiters) return;
    for (const Answer& answer : waiters.mapped()) {
        BKLog::Try(TAG, "[RC] 取消回调执行异常: ", [&] { answer(std::nullopt); });
    }
    BKLog::Log(TAG, "[RC] 已取消配置获取: " + key);
}

void FirebaseRemoteConfigProvider::CancelAllFetches() {
    // Walks over a copy, because CancelFetch removes entries from the map.
    for (const auto& [key, _] : std::map(keyWaiters_)) CancelFetch(key);
}

void FirebaseRemoteConfigProvider::CancelGlobalFetch() {
    if (state_ != State::Fetching) return;
    BKLog::Log(TAG, "[RC] 取消全局 Fetch");
    // Leaves the state at Failed, so later requests get nothing until ClearAllCache.
    CompleteGlobalFetch(false);
}

}  // namespace Brasklo
