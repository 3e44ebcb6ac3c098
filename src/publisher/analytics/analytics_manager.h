#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "publisher/services/game_analytics.h"
#include "publisher/tools/held_calls.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Leads events to the services that take them. What GameAnalytics gets before its start waits for it.
class AnalyticsManager : public Singleton<AnalyticsManager> {
public:
    static constexpr const char* TAG = "BraskloAnalytics";

    // All services but GameAnalytics, whose start Firebase decides. One that can't start keeps no other from it, and is
    // tried again when the player comes back to the game.
    void Initialize();
    void OnApplicationResume();
    void InitFBAdvertiserTracking(bool isATTCallback = false);  // now, or once Facebook is ready
    void InstantiateGameAnalytics();
    bool SetGABuildNumber(const std::string& buildNumber);
    bool IsGAReadyForUserValueEvent() const { return state_ == State::Started; }
    static bool IsGAApplicableForUserValueEvent() { return true; }  // unlike the others, which need a key to count

    // Each says whether the event was sent or kept.
    bool TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values);
    bool TrackDesignEvent(const std::string& name, float value);
    bool DispatchUserValueEventToGA(const std::string& eventName);
    void TrackProgression(const GameAnalytics::Progression& event);
    void TrackPurchaseEvent(const GameAnalytics::Business& event);
    void TrackAdShown(const std::string& adType, const std::string& placement);

private:
    enum class State { Waiting, Started, HasNoKey };
    struct Event {  // as the log calls it
        std::string kind, name;
        std::string whenHeld, whenSent;
        std::string whenFailed = "";
    };
    struct Start {
        const char* what;
        bool (*init)();  // false: it has to be tried again
    };
    void TryStart(const Start& start);
    bool StartGameAnalytics();  // false: it has to be tried again
    bool Send(const Event& event, std::function<void(GameAnalytics&)> call);
    bool SendDesignEvent(const std::string& name, std::optional<float> value = std::nullopt);
    void FlushCachedGAEvents();

    State state_ = State::Waiting;
    HeldCalls heldEvents_;
    std::vector<Start> failedStarts_;
    bool waitSetFBTrack_ = false;
};

}  // namespace Brasklo
