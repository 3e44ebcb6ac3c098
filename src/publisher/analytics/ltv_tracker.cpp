/*
 * Adds up what a player's films earn and tells Facebook, AppsFlyer and GameAnalytics when the sum
 * reaches a tier in the first days. Each paid event raises the stored total, then CheckTiers adds
 * the newly reached tiers to the pending list and flushes it. A tier is marked as done only when
 * the services it requires have taken it, and until then its place in the list keeps it from being
 * added twice.
 */
#include "publisher/analytics/ltv_tracker.h"

#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/services/outside.h"
#include "publisher/time/sdk_time.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* LTV_TOTAL_KEY = "BK_LTV_TOTAL_AD_REVENUE";
enum Platform { PLATFORM_FACEBOOK = 1, PLATFORM_APPSFLYER = 2, PLATFORM_GAMEANALYTICS = 4 };

constexpr struct {
    const char* eventName;
    float threshold;  // dollars
    int maxLivingDays;
} TIERS[] = {
    {"bk_ltv_1d_5", 0.05f, 1},  {"bk_ltv_1d_10", 0.10f, 1}, {"bk_ltv_1d_15", 0.15f, 1},
    {"bk_ltv_1d_20", 0.20f, 1}, {"bk_ltv_1d_30", 0.30f, 1}, {"bk_ltv_1d_40", 0.40f, 1},
    {"bk_ltv_1d_50", 0.50f, 1}, {"bk_ltv_1d_60", 0.60f, 1}, {"bk_ltv_2d_15", 0.15f, 2},
};

std::string DoneKey(const std::string& eventName) {
    return "BK_LTV_DONE_" + eventName;
}

Parameters ValueOf(double total) {
    return {{"value", total}, {"currency", "USD"}};
}

bool SendToFacebook(const std::string& eventName, double total) {
    return FBMgr::Instance().IsReady() && FBMgr::Instance().LogEvent(eventName, ValueOf(total));
}
bool SendToAppsFlyer(const std::string& eventName, double total) {
    return AppsFlyerMgr::Instance().LogEvent(eventName, ValueOf(total));
}
bool SendToGameAnalytics(const std::string& eventName, double) {
    return AnalyticsManager::Instance().IsGAReadyForUserValueEvent() &&
           AnalyticsManager::Instance().DispatchUserValueEventToGA(eventName);
}

// Asked when a tier is added, and then stored with it. If no service applies the result is 0, and
// the next flush counts the tier as arrived and marks it as done.
int GetApplicablePlatforms() {
    return (FBMgr::IsConfigured() ? PLATFORM_FACEBOOK : 0) | (AppsFlyerMgr::IsConfigured() ? PLATFORM_APPSFLYER : 0) |
           (AnalyticsManager::IsGAApplicableForUserValueEvent() ? PLATFORM_GAMEANALYTICS : 0);
}

}  // namespace

BKLtvTracker::BKLtvTracker()
    : pending_({.tag = TAG,
                .name = "ltv",
                .preference = "BK_LTV_PENDING_EVENTS",
                .schemaVersion = 1,
                .totalName = "TotalLtv",
                .services = {{PLATFORM_FACEBOOK, "FacebookSent", SendToFacebook},
                             {PLATFORM_APPSFLYER, "AppsFlyerSent", SendToAppsFlyer},
                             {PLATFORM_GAMEANALYTICS, "GameAnalyticsSent", SendToGameAnalytics}}}) {}

bool BKLtvTracker::Init() {
    Outside::Instance().ads->OnRevenuePaid([this](AdFormat, const std::string&, const AdInfo& info) {
        BKLog::Try(TAG, "OnPaidEvent failed: ", [&] { CheckTiers(IncreaseLtv(info.revenue)); });
    });
    return true;
}

float BKLtvTracker::IncreaseLtv(double revenue) {
    float total = Preferences::GetFloat(LTV_TOTAL_KEY) + static_cast<float>(revenue);
    Preferences::SetFloat(LTV_TOTAL_KEY, total);
    SavePreferences();
    return total;
}

// With a total of 0.16 on day 1, the one-day tiers of 5, 10 and 15 cents and bk_ltv_2d_15 are
// added together. On day 2 only the last one still can be.
void BKLtvTracker::CheckTiers(double totalLtv) {
    int days = BKSDKTime::Instance().LivingDays();
    // A negative number of days adds no tier and skips the flush too.
    if (days < 0) return;
    for (const auto& tier : TIERS) {
        bool isReached = days <= tier.maxLivingDays && totalLtv >= tier.threshold;
        if (!isReached || Preferences::HasKey(DoneKey(tier.eventName)) || pending_.Has(tier.eventName)) continue;
        pending_.Add(tier.eventName, totalLtv, GetApplicablePlatforms());
    }
    FlushPending();
}

void BKLtvTracker::FlushPending() {
    // The mark is set before the list drops the event and saves, so that one save covers both.
    pending_.Flush([](const std::string& eventName) { Preferences::SetInt(DoneKey(eventName), 1); });
}

}  // namespace Brasklo
