/*
 * Stands in for the analytics service by handing calls and their values to a StandIn, which logs
 * them and throws while this service is set to fail.
 */
#pragma once

#include "publisher/services/game_analytics.h"
#include "publisher/services/stand_ins/stand_in.h"

namespace Brasklo {

class GameAnalyticsStandIn : public GameAnalytics {
public:
    // The log line says SetBuild, not the method's name.
    void SetBuildAllPlatforms(const std::string& build) override { service_.Note("SetBuild", {{"build", build}}); }
    // Both strings stay unnamed and are dropped, so neither gets into the log.
    void Initialize(const std::string&, const std::string&) override { service_.Note("Initialize"); }
    void NewDesignEvent(const std::string& name) override { service_.Note("Design", {{"name", name}}); }
    void NewProgressionEvent(const Progression& event) override;
    void NewBusinessEvent(const Business& event) override;
    void NewAdShownEvent(const std::string& adType, const std::string& sdkName, const std::string& placement) override {
        service_.Note("Ad", {{"action", "Show"}, {"type", adType}, {"sdk", sdkName}, {"placement", placement}});
    }

private:
    StandIn service_{"game_analytics"};
};

}  // namespace Brasklo
