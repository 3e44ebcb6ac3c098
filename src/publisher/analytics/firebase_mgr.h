#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>

#include "host/base/task.h"
#include "publisher/analytics/pending_events.h"
#include "publisher/services/ad_mediation.h"
#include "publisher/services/attribution.h"
#include "publisher/tools/held_calls.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Events and film revenue for Firebase. Its start also decides when A/B groups and GameAnalytics begin.
class FirebaseMgr : public Singleton<FirebaseMgr> {
public:
    static constexpr const char* TAG = "[Firebase]";

    FirebaseMgr();
    bool Init();
    bool IsInit() const { return isInit_; }
    void SubscribeToDependencyCheck(std::function<void(bool isAvailable)> callback);

    // What comes too early is kept. False: Firebase didn't take it.
    bool Log_Event(const std::string& eventName, const Parameters& parameters = {});  // one event with all of them
    bool Log_Event(const std::string& eventName, const std::string& param, const Host::FormatArgument& obj);
    bool TrackEvent(const std::string& eventName);
    bool TrackEvent(const std::string& eventName, const Parameters& eventParam);  // one event for each, as texts
    void SetUserProperty(const std::string& name, const std::optional<std::string>& value);
    void Log_Purchase(const PaidGoods& product, double defaultPrice);
    void LogTotalRevenue(double totalRevenue);
    void LogRevenueEvent(const std::string& eventName, double totalRevenue);  // surely, if later

    static bool IsWithinGrtUserLifetime();  // of the days on which earnings are told in full
    static bool ShouldFlushFilteredAdRevenue(double elapsedSeconds, double requiredSeconds, double accumulatedRevenue);

private:
    Host::Task<> CheckDependencies();
    void OnDependenciesChecked(bool isAvailable);
    void InitializeABAndGA();
    void InitializeABSystem();
    void InitializeGAWithDefaultVersion();
    void SendHeldEvents();
    void OnPaidEvent(AdFormat format, const AdInfo& info);
    void TrackThresholds(double revenue);
    void TrackFilteredEvents(AdFormat format, double revenue, bool isWithinLifetime);

    bool isInit_ = false;
    std::optional<bool> isAvailable_;
    Host::Notice<bool> dependenciesChecked_;
    HeldCalls heldPurchases_, heldPlainEvents_, heldDictionaries_, heldEvents_;  // sent in this order
    PendingEvents pendingRevenueEvents_;
};

}  // namespace Brasklo
