#pragma once

#include "publisher/services/attribution.h"
#include "publisher/services/firebase.h"
#include "publisher/services/game_analytics.h"
#include "publisher/services/stand_ins/stand_in.h"

// Listeners that only write down what they hear. Keys are never written.
namespace Brasklo {

class GameAnalyticsStandIn : public GameAnalytics {
public:
    void SetBuildAllPlatforms(const std::string& build) override { service_.Note("SetBuild", {{"build", build}}); }
    // The keys have no parameter names here, so they can't slip into the note.
    void Initialize(const std::string&, const std::string&) override { service_.Note("Initialize"); }
    void NewDesignEvent(const std::string& name, std::optional<float> value) override;
    void NewProgressionEvent(const Progression& event) override;
    void NewBusinessEvent(const Business& event) override;
    void NewAdShownEvent(const std::string& adType, const std::string& sdkName, const std::string& placement) override {
        service_.Note("Ad", {{"action", "Show"}, {"type", adType}, {"sdk", sdkName}, {"placement", placement}});
    }

private:
    StandIn service_{"game_analytics"};
};

// Besides taking notes, it answers questions about configuration, from defaults_ and active_.
class FirebaseStandIn : public Firebase {
public:
    Host::Task<> CheckAndFixDependencies() override { return service_.Ask("CheckDependencies"); }
    void LogEvent(const std::string& name, const Parameters& parameters) override { service_.Note(name, parameters); }
    void SetUserProperty(const std::string& name, const std::optional<std::string>& value) override {
        // The property's own name becomes the parameter's name. Clearing one looks the same in the
        // notes as setting it to an empty text.
        service_.Note("SetUserProperty", {{name, value.value_or("")}});
    }
    Host::Task<std::string> GetMessagingToken() override;

    // Both times are ignored, so no fetch is held back for coming too soon after the last.
    Host::Task<> SetConfigSettings(int, int) override { return service_.Ask("SetConfigSettings"); }
    Host::Task<> SetConfigDefaults(const std::map<std::string, std::string>& defaults) override {
        // Kept before the answer comes, so the defaults hold at once, whatever the task brings.
        // The whole map is replaced: keys of an earlier call that are missing now are gone.
        defaults_ = defaults;
        return service_.Ask("SetConfigDefaults");
    }
    // Reads no values. The folder is read in ActivateConfig, so a file changed between the two
    // calls still counts.
    Host::Task<> FetchConfig() override { return service_.Ask("FetchConfig"); }
    Host::Task<> ActivateConfig() override;
    ConfigValue GetConfigValue(const std::string& key) const override;

private:
    using Texts = std::map<std::string, std::string>;
    StandIn service_{"firebase"};
    // Kept apart, since a key may be in both and GetConfigValue must name the source.
    Texts defaults_, active_;
};

// Events are noted whether or not Init has succeeded; the caller has to ask IsInitialized.
class FacebookStandIn : public Facebook {
public:
    void Init(const std::string&, const std::string&, std::function<void()> completed,
              std::function<void(bool)>) override;
    bool IsInitialized() const override { return isInitialized_; }
    // The braces make a number of the bool, so the note says 1 or 0.
    void SetAutoLogAppEventsEnabled(bool enabled) override { service_.Note("SetAutoLog", {{"enabled", int{enabled}}}); }
    void SetAdvertiserTrackingEnabled(bool enabled) override {
        service_.Note("SetAdvertiserTracking", {{"enabled", int{enabled}}});
    }
    void ActivateApp() override { service_.Note("ActivateApp"); }
    void LogAppEvent(const std::string& name, const Parameters& parameters) override {
        service_.Note(name, parameters);
    }
    void LogPurchase(double amount, const std::string& currency, const Parameters&) override {
        // Only the amount and the currency are noted; the further parameters are dropped.
        service_.Note("Purchase", {{"amount", amount}, {"currency", currency}});
    }

private:
    StandIn service_{"facebook"};
    // False until Init is answered with success; a later Init that fails sets it back.
    bool isInitialized_ = false;
};

class AppsFlyerStandIn : public AppsFlyer {
public:
    void SetIsDebug(bool) override {}
    void Start(const std::string&, const std::string&, int) override { service_.Note("Start"); }
    void SendEvent(const std::string& name, const Parameters& parameters) override { service_.Note(name, parameters); }
    void LogAdRevenue(const AdRevenue& revenue, const Parameters& parameters) override;
    // Notes that a token came, but not the token.
    void UpdateServerUninstallToken(const std::string&) override { service_.Note("UpdateServerUninstallToken"); }

private:
    StandIn service_{"appsflyer"};
};

class SingularStandIn : public Singular {
public:
    void SetGlobalProperty(const std::string& key, const std::string& value) override {
        // As with Firebase's user properties, the key becomes the name of the parameter.
        service_.Note("SetGlobalProperty", {{key, value}});
    }
    void Initialize(const Settings&) override { service_.Note("Initialize"); }
    void Event(const std::string& name, const Parameters& parameters) override { service_.Note(name, parameters); }
    void LogAdRevenue(const AdRevenue& revenue, const AdInfo& info) override;
    void InAppPurchase(const PaidGoods& goods, const Parameters& attributes, bool isRestored) override;

private:
    StandIn service_{"singular"};
};

class TikTokStandIn : public TikTok {
public:
    void InitializeSdk(const Settings&, std::function<void(const std::string&)> answer) override;
    // The revenue comes as finished parameters, so it is noted as it is, in the caller's order.
    void TrackAdRevenue(const Parameters& revenue) override { service_.Note("AdRevenue", revenue); }

private:
    StandIn service_{"tiktok"};
};

}  // namespace Brasklo
