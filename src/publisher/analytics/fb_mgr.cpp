/*
 * Brings up the Facebook SDK and passes it events and purchases, storing them until it is ready.
 * Init and each return to the game lead to TryInitialize, which starts the SDK or, if it is ready,
 * goes straight to CompleteInitialization. That applies the settings, sends what was stored and
 * lets the milestone and LTV trackers flush. Paid ads are logged as impressions, and their revenue
 * is added up until it is large enough to be logged as a purchase.
 */
#include "publisher/analytics/fb_mgr.h"

#include <algorithm>
#include <map>

#include "host/scene/application.h"
#include "host/text/trim.h"
#include "publisher/analytics/ad_revenue.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/ltv_tracker.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

Facebook& FacebookSdk() {
    return *Outside::Instance().facebook;
}

float GetCountryPurchaseThreshold() {
    static const std::map<std::string, float> thresholds{
        {"US", 0.05f}, {"GB", 0.03f}, {"DE", 0.03f}, {"BR", 0.02f}, {"FR", 0.02f}};
    auto found = thresholds.find(Outside::Instance().ads->CountryCode().value_or(""));
    // A country that is unknown or not listed gets the lowest threshold, 0.01.
    return found == thresholds.end() ? 0.01f : found->second;
}

}  // namespace

bool FBMgr::IsReady() const {
    return FacebookSdk().IsInitialized();
}

bool FBMgr::IsConfigured() {
    return !Host::Trimmed(SDKBundle::SDKSettings().facebookAppId).empty();
}

bool FBMgr::Init() {
    if (!IsConfigured()) {
        BKLog::LogW(TAG, "Facebook App ID is empty, skip initialization.");
        return true;
    }
    // Without this a return to the game would start an SDK that has no app ID.
    isRequested_ = true;
    Outside::Instance().ads->OnRevenuePaid(
        [this](AdFormat, const std::string&, const AdInfo& info) { OnPaidEvent(info); });
    TryInitialize();
    return true;  // the return to the game tries again what failed
}

void FBMgr::OnApplicationResume() {
    if (isRequested_) TryInitialize();
}

void FBMgr::TryInitialize() {
    // Runs the completion again at each return to the game, which gives purchases that failed
    // earlier another chance.
    if (IsReady()) return CompleteInitialization();
    // An attempt is still waiting for its callback, so a second Init call is avoided.
    if (isInitializing_) return;
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    isInitializing_ = true;  // before the call, which may answer at once
    // If the call throws, the flag is cleared and the next return may try again. If InitCallback
    // has already run inside the call, the flag is false by now and the &= keeps it so, where a
    // plain assignment would set it again.
    isInitializing_ &= BKLog::Try(TAG, "Failed to initialize the Facebook SDK: ", [&] {
        FacebookSdk().Init(
            std::string(Host::Trimmed(settings.facebookAppId)), settings.clientToken, [this] { InitCallback(); },
            OnHideHost);
    });
}

void FBMgr::InitCallback() {
    isInitializing_ = false;
    IsReady() ? CompleteInitialization() : BKLog::LogE(TAG, "Failed to initialize the Facebook SDK");
}

void FBMgr::OnHideHost(bool isGameShown) {
    // The game's time stands still while Facebook covers it.
    Host::Application::SetTimeScale(isGameShown ? 1 : 0);
}

void FBMgr::CompleteInitialization() {
    // A failure in these steps is contained here, so the stored events below are still sent.
    BKLog::Try(TAG, "", [] {
        FacebookSdk().SetAutoLogAppEventsEnabled(false);
        // IsReady holds here, so the request takes effect at once and the tracking choice is set
        // before ActivateApp.
        AnalyticsManager::Instance().InitFBAdvertiserTracking(true);
        FacebookSdk().ActivateApp();
    });
    SendStored();
    BKMilestoneTracker::FlushPending("FB");
    BKLtvTracker::Instance().FlushPending();
    BKLog::Log(TAG, "Initializing Facebook");
}

bool FBMgr::LogEvent(const std::string& eventName, const Parameters& parameters) {
    if (eventName.empty()) return false;
    if (HasNamelessParameter(parameters)) {
        BKLog::LogE(TAG, "LogEvent 调用参数不完整：eventName=" + eventName + " 传了 obj 但 param 为空，事件未上传");
        return false;
    }
    auto send = [=] { FacebookSdk().LogAppEvent(eventName, parameters); };
    // Events with and without parameters are stored apart, and SendStored sends the plain ones
    // first. The result tells whether the event was kept.
    if (!IsReady()) return (parameters.empty() ? storedEvents_ : storedComplexEvents_).Hold(send);
    return BKLog::Try(TAG, "LogAppEvent failed: ", send);
}

bool FBMgr::LogPurchase(double amount, const std::string& currency, const Parameters& parameters) {
    if (!IsConfigured() || Host::Trimmed(currency).empty()) {
        BKLog::LogE(TAG, std::string("LogPurchase failed: ") +
                             (IsConfigured() ? "currency is empty" : "Facebook App ID is not configured"));
        return false;
    }
    StoredPurchase purchase{amount, currency, parameters};
    if (IsReady()) return TrackPurchase(purchase);
    // A full store refuses the new purchase and keeps the older ones.
    if (storedPurchases_.size() >= MAX_STORED_EVENT_COUNT) return false;
    storedPurchases_.push_back(purchase);
    return true;
}

bool FBMgr::TrackPurchase(const StoredPurchase& purchase) {
    return BKLog::Try(TAG, "LogPurchase failed: ", [&] {
        FacebookSdk().LogPurchase(purchase.amount, purchase.currency, purchase.parameters);
    });
}

// A purchase that fails keeps itself and those after it for the next time.
void FBMgr::SendStored() {
    // The search does the sending and stops at the first failure. If the second of three fails,
    // the first is erased and the other two stay in order.
    auto unsent = std::ranges::find_if_not(storedPurchases_, [this](const auto& each) { return TrackPurchase(each); });
    storedPurchases_.erase(storedPurchases_.begin(), unsent);
    storedEvents_.Make(TAG, "LogAppEvent failed: ");
    storedComplexEvents_.Make(TAG, "LogAppEvent failed: ");
}

void FBMgr::OnPaidEvent(const AdInfo& info) {
    // Revenue that comes before Facebook is ready or after the last revenue day isn't added up
    // either.
    if (!IsReady() || !IsWithinRevenueLifetime()) return;
    LogEvent("AdImpression", {{"ad_platform", "AppLovin"},
                              {"ad_source", info.networkName},
                              {"ad_unit_name", info.adUnitIdentifier},
                              {"ad_format", info.adFormat},
                              {"value", info.revenue},
                              {"currency", "USD"}});
    // In the US, 0.03 kept from before and 0.025 now make 0.055, which passes 0.05 and is logged
    // as one purchase. The sum returns to 0 only if LogPurchase reports success.
    CollectRevenue("BK_FB_PURCHASE_ACCUM_REVENUE", info.revenue, GetCountryPurchaseThreshold(),
                   [this](double total) { return LogPurchase(total, "USD"); });
    SavePreferences();
}

}  // namespace Brasklo
