/*
 * Passes events, film earnings and purchases to Singular, provided that both of its keys are set.
 * Init subscribes to paid events and starts the service, and every call to the service goes
 * through Tell, which checks the keys and logs a failure.
 */
#include "publisher/analytics/singular_mgr.h"

#include <utility>

#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

bool IsConfigured() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    return !settings.SingularAPIkey.empty() && !settings.SingularSecretkey.empty();
}

// Without both keys the call is skipped and the answer is true, so that Init isn't tried again for
// a service that isn't set up.
template <class Call>
bool Tell(const std::string& otherwise, Call&& call) {
    return !IsConfigured() || BKLog::Try(SingularMgr::TAG, otherwise, [&] { call(*Outside::Instance().singular); });
}

}  // namespace

bool SingularMgr::Init() {
    if (!IsConfigured()) {
        BKLog::LogW(TAG, "Singular API key or secret is empty, skip initialization.");
        return true;
    }
    // Init can run again after a failure. The exchange gives the old value, so only the first run
    // subscribes, and a film's earnings aren't reported twice.
    if (!std::exchange(hearsOfRevenue_, true)) {
        Outside::Instance().ads->OnRevenuePaid(
            [](AdFormat, const std::string&, const AdInfo& info) { OnPaidEvent(info); });
    }
    return Tell("Init failed: ", [](Singular& service) {
        const SDKBundleSettings& settings = SDKBundle::SDKSettings();
        service.SetGlobalProperty("app version", SDKBundle::AppVersion());
        service.Initialize(
            {settings.SingularAPIkey, settings.SingularSecretkey, settings.facebookAppId, SDKBundle::PRICE_MUL});
        BKLog::Log(TAG, "Initializing SingularSDK");
    });
}

void SingularMgr::LogEvent(const std::string& eventName, const Parameters& args) {
    Tell("LogEvent failed: " + eventName + ", ", [&](Singular& service) { service.Event(eventName, args); });
}

void SingularMgr::OnPaidEvent(const AdInfo& info) {
    Tell("AdRevenue failed: ", [&](Singular& service) {
        service.LogAdRevenue(
            {.mediation = "AppLovin", .network = info.networkName, .currency = "USD", .revenue = info.revenue}, info);
    });
}

void SingularMgr::InAppPurchase(const PaidGoods& product, const Parameters& attributes, bool isRestored) {
    Tell("InAppPurchase failed: ", [&](Singular& service) { service.InAppPurchase(product, attributes, isRestored); });
}

}  // namespace Brasklo
