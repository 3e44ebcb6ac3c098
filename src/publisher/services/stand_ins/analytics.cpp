#include "publisher/services/stand_ins/analytics.h"

namespace Brasklo {

namespace {

Parameters Joined(Parameters first, const Parameters& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

}  // namespace

void GameAnalyticsStandIn::NewProgressionEvent(const Progression& event) {
    static constexpr const char* names[] = {"", "Start", "Complete", "Fail"};
    service_.Note("Progression", Joined({{"status", names[static_cast<int>(event.status)]},
                                         {"progression01", event.progression01},
                                         {"progression02", event.progression02},
                                         {"progression03", event.progression03}},
                                        event.customFields));
}

void GameAnalyticsStandIn::NewBusinessEvent(const Business& event) {
    service_.Note("Business", {{"currency", event.currency},
                               {"amount", event.amount},
                               {"itemType", event.itemType},
                               {"itemId", event.itemId},
                               {"cartType", event.cartType}});
}

Host::Task<std::string> FirebaseStandIn::GetMessagingToken() {
    co_await service_.Ask("GetMessagingToken");
    co_return "stand-in";
}

std::optional<std::string> FirebaseStandIn::GetConfigValue(const std::string& key) const {
    auto found = defaults_.find(key);
    return found == defaults_.end() ? std::nullopt : std::optional(found->second);
}

void FacebookStandIn::Init(const std::string&, const std::string&, std::function<void()> completed,
                           std::function<void(bool)>) {
    service_.Ask("Init", {}, [=, this](bool succeeded) {
        isInitialized_ = succeeded;
        completed();
    });
}

void AppsFlyerStandIn::LogAdRevenue(const std::string& network, double revenue, const Parameters& parameters) {
    service_.Note("AdRevenue", Joined({{"network", network}, {"revenue", revenue}}, parameters));
}

void TikTokStandIn::InitializeSdk(const Settings&, std::function<void(const std::string&)> answer) {
    service_.Ask("InitializeSdk", {}, [=](bool succeeded) { answer(succeeded ? "" : "1_no answer"); });
}

}  // namespace Brasklo
