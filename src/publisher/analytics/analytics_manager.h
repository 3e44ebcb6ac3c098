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
    bool Send(const std::string& what, std::function<void(GameAnalytics&)> call);

    State state_ = State::Waiting;
    HeldCalls heldEvents_;
};

}  // namespace Brasklo
