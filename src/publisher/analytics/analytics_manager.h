#pragma once

#include <functional>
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

    void Initialize();  // all services but GameAnalytics, whose start Firebase decides
    void InstantiateGameAnalytics();
    void SetBuild(const std::string& build);
    bool IsGAReadyForUserValueEvent() const { return state_ == State::Started; }

    // Each says whether the event was sent or kept.
    bool TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values);
    bool DispatchUserValueEventToGA(const std::string& eventName);
    void TrackProgression(const GameAnalytics::Progression& event);
    void TrackPurchaseEvent(const GameAnalytics::Business& event);
    void TrackAdShown(const std::string& adType, const std::string& placement);

private:
    enum class State { Waiting, Started, HasNoKey };
    struct Event {  // as the log calls it
        std::string kind, name;
        std::string whenHeld, whenSent;
    };
    bool Send(const Event& event, std::function<void(GameAnalytics&)> call);
    bool SendDesignEvent(const std::string& name);
    void FlushCachedGAEvents();

    State state_ = State::Waiting;
    HeldCalls heldEvents_;
};

}  // namespace Brasklo
