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
    void InstantiateGameAnalytics();
    bool IsGAReadyForUserValueEvent() const { return state_ == State::Started; }

    void TrackCustomEvent(const std::string& eventName, const std::vector<Host::FormatArgument>& values);
    void TrackProgression(const GameAnalytics::Progression& event);
    void TrackPurchaseEvent(const GameAnalytics::Business& event);
    void TrackAdShown(const std::string& adType, const std::string& placement);

private:
    enum class State { Waiting, Started, HasNoKey };
    void Send(const std::string& what, std::function<void(GameAnalytics&)> call);

    State state_ = State::Waiting;
    HeldCalls heldEvents_;
};

}  // namespace Brasklo
