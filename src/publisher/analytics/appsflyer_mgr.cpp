#include "publisher/analytics/appsflyer_mgr.h"

#include <algorithm>
#include <cctype>

#include "host/text/trim.h"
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
    if (eventName != "ad_Total_Reward_Showed" && eventName != "ad_Total_Interstitial_Showed") return true;
    std::string key = "BK_AF_EVENT_COUNT_" + eventName;
    int count = Preferences::GetInt(key);
    if (count >= LimitedAdShowEventMaxCount) return false;
    Preferences::SetInt(key, count + 1);
    return true;
}

// As the shop's number alone, though people like to write "id123456".
std::string IosAppId() {
    if (!IsIOS()) return "";
    std::string_view id = Host::Trimmed(SDKBundle::SDKSettings().appsFlyerIosAppId);
    if (id.size() >= 2 && std::tolower(id[0]) == 'i' && std::tolower(id[1]) == 'd') id = Host::Trimmed(id.substr(2));
    return std::string(id);
}

void UpdateUninstallToken(const std::string& token) {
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
    return !Host::Trimmed(SDKBundle::SDKSettings().appsFlyerDevKey).empty();
}

void AppsFlyerMgr::Init() {
    if (isInitialized_) return;
    if (!IsConfigured()) return BKLog::LogW(TAG, "AppsFlyer Dev Key is empty, skip initialization.");
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    bool hasStarted = BKLog::Try(TAG, "Init failed: ", [&] {
        AppsFlyerSdk().SetIsDebug(settings.enableAppsFlyerDebug);
        AppsFlyerSdk().Start(std::string(Host::Trimmed(settings.appsFlyerDevKey)), IosAppId(), DEEP_LINK_TIMEOUT_MS);
    });
    if (!hasStarted) return;
    RegisterUninstallToken();
    Outside::Instance().ads->OnRevenuePaid([this](AdFormat, const AdInfo& info) { OnPaidEvent(info); });
    isInitialized_ = true;
    BKLog::Log(TAG, "Initializing AppsFlyer SDK");
    BKMilestoneTracker::FlushPending("AF");
    BKLtvTracker::Instance().FlushPending();
}

bool AppsFlyerMgr::LogEvent(const std::string& eventName, const Parameters& eventProperties) {
    if (eventName.empty() || !isInitialized_ || !CanSendLimitedEvent(eventName)) return false;
    return BKLog::Try(TAG, "sendEvent failed: ", [&] { AppsFlyerSdk().SendEvent(eventName, eventProperties); });
}

void AppsFlyerMgr::InAppPurchase(const PaidGoods& product, int count) {
    if (!isInitialized_) return;
    count = std::max(1, count);
    double netPrice = product.localizedPrice * SDKBundle::PRICE_MUL;
    BKLog::Try(TAG, "InAppPurchase failed: ", [&] {
        AppsFlyerSdk().SendEvent("af_purchase", {{"af_content_id", product.productId},
                                                 {"af_receipt_id", product.transactionId},
                                                 {"af_currency", product.isoCurrencyCode},
                                                 {"af_price", netPrice},
                                                 {"af_quantity", count},
                                                 {"af_revenue", netPrice * count}});
    });
}

void AppsFlyerMgr::OnPaidEvent(const AdInfo& info) {
    Parameters parameters{{"ad_unit", info.adUnitIdentifier},
                          {"ad_type", info.adFormat},
                          {"placement", info.placement},
                          {"ad_unit_id", info.adUnitIdentifier},
                          {"revenue_precision", info.revenuePrecision}};
    if (auto country = Outside::Instance().ads->CountryCode()) parameters.emplace_back("country", *country);
    BKLog::Try(TAG, "AdRevenue failed: ", [&] {
        AppsFlyerSdk().LogAdRevenue(info.networkName.empty() ? "AppLovin" : info.networkName, info.revenue, parameters);
    });
}

// Tells AppsFlyer whom a silent message no longer reaches.
void AppsFlyerMgr::RegisterUninstallToken() {
    FirebaseMgr::Instance().SubscribeToDependencyCheck([this](bool isAvailable) {
        if (!isAvailable) {
            return BKLog::LogW(TAG,
                               "Firebase dependencies not available, skip AppsFlyer uninstall token registration.");
        }
        Outside::Instance().firebase->messagingTokenReceived.Add(UpdateUninstallToken);
        RefreshUninstallToken().Forget();
    });
}

Host::Task<> AppsFlyerMgr::RefreshUninstallToken() {
    try {
        std::string token = co_await Outside::Instance().firebase->GetMessagingToken();
        UpdateUninstallToken(token);
    } catch (const std::exception&) {
        BKLog::LogW(TAG, "Get Firebase Messaging token failed.");
    }
}

}  // namespace Brasklo
