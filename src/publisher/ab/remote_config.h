#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "publisher/services/firebase.h"
#include "publisher/tools/co_delegator.h"

namespace Brasklo {

// Where the texts come from that the maker can change after the game is out.
class IRemoteConfigProvider {
public:
    using Answer = std::function<void(const std::optional<std::string>& text)>;

    virtual ~IRemoteConfigProvider() = default;
    virtual const char* Name() const = 0;  // for the log
    virtual bool IsInitialized() const = 0;
    virtual void FetchConfig(const std::string& key, Answer answer) = 0;  // one answer; none without the text
    virtual std::optional<std::string> GetCachedConfig(const std::string& key) const = 0;
    virtual bool HasCachedConfig(const std::string& key) const = 0;
    virtual void ClearAllCache() = 0;
};

// Fetches all texts once a run, for whoever asks first. All who ask meanwhile are answered when that ends, well or not.
class FirebaseRemoteConfigProvider : public IRemoteConfigProvider,
                                     public std::enable_shared_from_this<FirebaseRemoteConfigProvider> {
public:
    static constexpr const char* TAG = "[BKRC]";
    using AllAnswer = std::function<void(bool succeeded)>;

    explicit FirebaseRemoteConfigProvider(float fetchTimeoutSeconds) : fetchTimeout_(fetchTimeoutSeconds) {}

    const char* Name() const override { return "FirebaseRemoteConfigProvider"; }
    bool IsInitialized() const override { return true; }
    void FetchConfig(const std::string& key, Answer answer) override;
    std::optional<std::string> GetCachedConfig(const std::string& key) const override { return GetConfig(key); }
    bool HasCachedConfig(const std::string& key) const override { return HasConfig(key); }
    void ClearAllCache() override;  // whoever waits is forgotten, and the next one fetches anew

    void FetchAllConfigs(AllAnswer answer);
    std::optional<std::string> GetConfig(const std::string& key) const;
    bool HasConfig(const std::string& key) const;
    std::string GetConfigSource(const std::string& key) const;  // "RemoteValue"
    std::map<std::string, std::string> GetConfigs(const std::vector<std::string>& keys) const;
    void SetFetchTimeout(float seconds);

    // Whoever waits is told that there is nothing.
    void CancelFetch(const std::string& key);
    void CancelAllFetches();
    void CancelGlobalFetch();

private:
    enum class State { NotFetched, Fetching, Fetched, Failed };
    struct Preparation;
    struct Step;
    using Self = std::shared_ptr<FirebaseRemoteConfigProvider>;

    Host::Task<> PerformGlobalFetch(Self self, FrameRoutine routine);
    Host::Task<> Prepare(const Preparation& step, FrameRoutine routine);
    Host::Task<bool> Do(const Step& step, FrameRoutine routine);
    Host::Task<> GlobalTimeoutCoroutine(Self self, FrameRoutine routine);
    void CompleteGlobalFetch(bool succeeded);

    float fetchTimeout_;  // seconds
    State state_ = State::NotFetched;
    bool settingsConfigured_ = false, defaultsSet_ = false;
    FrameRoutine fetch_, globalTimeout_;
    std::vector<AllAnswer> fetchWaiters_;
    std::map<std::string, std::vector<Answer>> keyWaiters_;
};

}  // namespace Brasklo
