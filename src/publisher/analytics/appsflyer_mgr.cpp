/*
 * Starts AppsFlyer and sends it events, purchases, ad revenue and the Firebase messaging token it
 * uses to notice uninstalls. Init does nothing twice: it starts the SDK, subscribes to tokens and
 * revenue, sets isInitialized_ and only then flushes the milestone and LTV trackers. Events and
 * purchases that arrive before that flag is set are turned away, not stored. Clear undoes the
 * subscriptions and the flag, so that Init can run again. The dispatcher at the end forwards to
 * the single AppsFlyerMgr.
 */
#include "publisher/analytics/appsflyer_mgr.h"

#include <algorithm>
#include <exception>
#include <iterator>
#include <optional>
#include <utility>

#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/ltv_tracker.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/platform.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr int DEEP_LINK_TIMEOUT_MS = 60'000;
constexpr int LimitedAdShowEventMaxCount = 50;  // for the life of the installation

AppsFlyer& AppsFlyerSdk() {
    return *Outside::Instance().appsFlyer;
}

bool CanSendLimitedEvent(const std::string& eventName) {
    // Only these two names are counted; others pass without touching the preferences.
    if (eventName != "ad_Total_Reward_Showed" && eventName != "ad_Total_Interstitial_Showed") return true;
    std::string key = "BK_AF_EVENT_COUNT_" + eventName;
    int count = Preferences::GetInt(key);
    if (count >= LimitedAdShowEventMaxCount) return false;
    // Counted before the send, so an attempt that then fails uses up one of the 50 as well. The
    // 50th call finds 49 and passes; the 51st finds 50 and is refused.
    Preferences::SetInt(key, count + 1);
    return true;
}

std::optional<std::string> TryGetCountryCode() {
    std::optional<std::string> code;
    try {
        code = Outside::Instance().ads->CountryCode();
    } catch (const std::exception& failure) {
        // A failed lookup costs only the country, not the revenue report that asked for it.
        BKLog::LogW(AppsFlyerMgr::TAG, std::string("GetCountryCode failed: ") + failure.what());
    }
    return code;
}

// All as texts; what has no name is left out.
Parameters ConvertEventProperties(const Parameters& eventProperties) {
    Parameters converted;
    for (const auto& [name, value] : eventProperties) {
        if (!name.empty()) converted.emplace_back(name, Host::NumberText(value));
    }
    return converted;
}

void UpdateAppsFlyerUninstallToken(const std::string& token) {
    if (token.empty()) {
        return BKLog::LogW(AppsFlyerMgr::TAG,
                           "Firebase Messaging token is empty, skip AppsFlyer uninstall token update.");
    }
    BKLog::Try(AppsFlyerMgr::TAG, "Update uninstall token failed: ", [&] {
        AppsFlyerSdk().UpdateServerUninstallToken(token);
        BKLog::Log(AppsFlyerMgr::TAG, "AppsFlyer uninstall token updated.");
    });
}

}  // namespace

bool AppsFlyerMgr::IsConfigured() {
    return !SDKBundle::GetAppsFlyerDevKey().empty();
}

bool AppsFlyerMgr::Init() {
    if (isInitialized_) return true;
    if (!IsConfigured()) {
        BKLog::LogW(TAG, "AppsFlyer Dev Key is empty, skip initialization.");
        // True, so that AnalyticsManager doesn't queue a start that can't succeed without a key.
        return true;
    }
    bool hasStarted = BKLog::Try(TAG, "Init failed: ", [] {
        AppsFlyerSdk().SetIsDebug(SDKBundle::SDKSettings().enableAppsFlyerDebug);
        // The app ID is passed on iOS only.
        AppsFlyerSdk().Start(SDKBundle::GetAppsFlyerDevKey(), IsIOS() ? SDKBundle::GetAppsFlyerIosAppId() : "",
                             DEEP_LINK_TIMEOUT_MS);
    });
    // Leaves before anything is subscribed, so a retry doesn't register the listeners twice.
    if (!hasStarted) return false;
    RegisterUninstallTokenAfterFirebaseReady();
    revenueIds_ = Outside::Instance().ads->OnRevenuePaid(
        [this](AdFormat, const std::string& adUnitId, const AdInfo& info) { OnPaidEvent(adUnitId, info); });
    // LogEvent and InAppPurchase refuse while this is false, so it has to be set before the
    // trackers flush what they kept.
    isInitialized_ = true;
    BKLog::Log(TAG, "Initializing AppsFlyer SDK");
    BKMilestoneTracker::FlushPending("AF");
    BKLtvTracker::Instance().FlushPending();
    return true;
}

void AppsFlyerMgr::Clear() {
    Outside::Instance().ads->ForgetRevenuePaid(std::exchange(revenueIds_, {}));
    // Resetting the id to 0 lets RegisterUninstallTokenCallbacks subscribe again after the next
    // Init.
    Outside::Instance().firebase->messagingTokenReceived.Remove(std::exchange(tokenListener_, 0));
    isInitialized_ = false;
}

bool AppsFlyerMgr::LogEvent(const std::string& eventName, const Parameters& eventProperties) {
    // The limit is checked last because the check itself counts; an event refused for its empty
    // name or before the start doesn't use up the allowance.
    if (eventName.empty() || !isInitialized_ || !CanSendLimitedEvent(eventName)) return false;
    return BKLog::Try(TAG, "sendEvent failed: ", [&] {
        AppsFlyerSdk().SendEvent(eventName, ConvertEventProperties(eventProperties));
    });
}

void AppsFlyerMgr::InAppPurchase(const PaidGoods& product, const Parameters& attributes, int count) {
    if (!isInitialized_) return;
    // A count of zero or less is treated as one item.
    count = std::max(1, count);
    // The price is per item and the revenue for all of them. If PRICE_MUL were 0.7, a price of 10
    // and a count of 3 would give af_price 7 and af_revenue 21.
    double netPrice = product.localizedPrice * SDKBundle::PRICE_MUL;
    Parameters parameters{{"af_content_id", product.productId},
                          {"af_receipt_id", product.transactionId},
                          {"af_currency", product.isoCurrencyCode},
                          {"af_price", netPrice},
                          {"af_quantity", count},
                          {"af_revenue", netPrice * count}};
    // Works on a copy taken before the caller's attributes are added, since parameters grows while
    // the check is in use.
    auto isFixed = [fixed = parameters](const auto& attribute) {
        return std::ranges::count(fixed, attribute.first, &Parameters::value_type::first) > 0;
    };
    // A caller's attribute that bears one of the fixed names is dropped, so it can't replace the
    // price or receipt. The rest go in front in their own order.
    std::ranges::remove_copy_if(attributes, std::inserter(parameters, parameters.begin()), isFixed);
    BKLog::Try(TAG, "InAppPurchase failed: ", [&] {
        AppsFlyerSdk().SendEvent("af_purchase", ConvertEventProperties(parameters));
    });
}

void AppsFlyerMgr::OnPaidEvent(const std::string& adUnitId, const AdInfo& info) {
    Parameters parameters{{"ad_unit", info.adUnitIdentifier},
                          {"ad_type", info.adFormat},
                          {"placement", info.placement},
                          {"ad_unit_id", adUnitId},
                          {"revenue_precision", info.revenuePrecision}};
    // Without a country the parameter is left out, not sent empty.
    if (auto country = TryGetCountryCode()) parameters.emplace_back("country", *country);
    BKLog::Try(TAG, "AdRevenue failed: ", [&] {
        AppsFlyerSdk().LogAdRevenue({.mediation = "AppLovin MAX",
                                     .network = info.networkName.empty() ? "AppLovin" : info.networkName,
                                     .currency = "USD",
                                     .revenue = info.revenue},
                                    parameters);
    });
}

// Tells AppsFlyer whom a silent message no longer reaches.
void AppsFlyerMgr::RegisterUninstallTokenAfterFirebaseReady() {
    FirebaseMgr::Instance().SubscribeToDependencyCheck([this](bool isAvailable) {
        if (!isAvailable) {
            return BKLog::LogW(TAG,
                               "Firebase dependencies not available, skip AppsFlyer uninstall token registration.");
        }
        try {
            // Listens first and asks for the current token second, so a token that changes in
            // between still arrives through the listener.
            RegisterUninstallTokenCallbacks();
            // Nobody waits for this task; it handles a failed token request itself.
            RefreshCurrentUninstallToken().Forget();
        } catch (const std::exception& failure) {
            BKLog::LogW(TAG, std::string("Uninstall token registration failed: ") + failure.what());
        }
    });
}

void AppsFlyerMgr::RegisterUninstallTokenCallbacks() {
    // A nonzero id means the listener is already in place, and a second one would send each token
    // twice.
    if (tokenListener_ != 0) return;
    tokenListener_ = Outside::Instance().firebase->messagingTokenReceived.Add(UpdateAppsFlyerUninstallToken);
}

Host::Task<> AppsFlyerMgr::RefreshCurrentUninstallToken() {
    std::string token;
    try {
        token = co_await Outside::Instance().firebase->GetMessagingToken();
    } catch (const std::exception&) {
        BKLog::LogW(TAG, "Get Firebase Messaging token failed.");
        co_return;
    }
    UpdateAppsFlyerUninstallToken(token);
}

void AttributionDispatcher::LogEvent(const std::string& eventName, const Parameters& eventProperties) {
    AppsFlyerMgr::Instance().LogEvent(eventName, eventProperties);
}

void AttributionDispatcher::InAppPurchase(const PaidGoods& product, const Parameters& attributes, int count) {
    AppsFlyerMgr::Instance().InAppPurchase(product, attributes, count);
}

}  // namespace Brasklo
