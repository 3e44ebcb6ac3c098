/*
 * Passes events, purchases and film earnings to Firebase, and holds events and purchases that come
 * before its dependency check has ended well. Init starts that check and subscribes to paid
 * events. A good result sets isInit_, sends what was held, then flushes the pending milestones and
 * revenue events. Good or bad, the result leads on to the start of GameAnalytics, by way of the
 * A/B system when remote configuration is on. From then on a paid film feeds impression events,
 * sums filtered by play time or age, and thresholds whose events go through the pending list.
 */
#include "publisher/analytics/firebase_mgr.h"

#include "publisher/ab/ab_manager.h"
#include "publisher/analytics/ad_revenue.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/time/sdk_time.h"

namespace Brasklo {

namespace {

constexpr int kFirebase = 1;  // in the preference of pending events

struct Threshold {
    float threshold;
    const char *eventName, *preference;
};
constexpr Threshold adRevenueThresholds[] = {
    {0.01f, "Total_Ads_Revenue_001", "AD_REVENUE_001"}, {0.02f, "Total_Ads_Revenue_002", "AD_REVENUE_002"},
    {0.03f, "Total_Ads_Revenue_003", "AD_REVENUE_003"}, {0.05f, "Total_Ads_Revenue_005", "AD_REVENUE_005"},
    {0.1f, "Total_Ads_Revenue_01", "AD_REVENUE_01"},
};

// Earnings of players who have stayed this long, told whenever they reach a cent.
constexpr float FILTERED_AD_REVENUE_MIN_VALUE = 0.01f;
struct FilteredEvent {
    double requiredSeconds;
    const char *eventName, *preference;
};
constexpr FilteredEvent playTimeEvents[] = {
    {600, "BK_Ad_Play10M", "BK_AD_PLAY_10M_REVENUE"},  {1200, "BK_Ad_Play20M", "BK_AD_PLAY_20M_REVENUE"},
    {1800, "BK_Ad_Play30M", "BK_AD_PLAY_30M_REVENUE"}, {2700, "BK_Ad_Play45M", "BK_AD_PLAY_45M_REVENUE"},
    {3600, "BK_Ad_Play1H", "BK_AD_PLAY_1H_REVENUE"},   {7200, "BK_Ad_Play2H", "BK_AD_PLAY_2H_REVENUE"},
    {10800, "BK_Ad_Play3H", "BK_AD_PLAY_3H_REVENUE"},
};
constexpr FilteredEvent afterFirstOpenEvents[] = {
    {86400, "BK_Ad_After24H_001", "BK_AD_AFTER_24H_REVENUE"},
    {172800, "BK_Ad_After48H_001", "BK_AD_AFTER_48H_REVENUE"},
};

bool LogRevenue(const std::string& eventName, double total) {
    return FirebaseMgr::Instance().Log_Event(eventName,
                                             {{"ad_platform", "AppLovin"}, {"value", total}, {"currency", "USD"}});
}

// Asks IsInit first because Log_Event would otherwise only hold the event in memory, and its
// answer would speak of holding, not of sending.
bool SendPending(const std::string& eventName, double total) {
    return FirebaseMgr::Instance().IsInit() && LogRevenue(eventName, total);
}

// Offers the same film to each event, and each has its own preference for its sum. The lambda
// gives true only if enough time has passed, the sum is large enough and the event was logged.
// After 1500 seconds of play the events for 600 and 1200 can go out, while the one for 1800 gives
// false.
template <std::size_t Count>
void CollectFiltered(const FilteredEvent (&events)[Count], double elapsedSeconds, double revenue) {
    for (const FilteredEvent& event : events) {
        CollectRevenue(event.preference, revenue, FILTERED_AD_REVENUE_MIN_VALUE, [&](double total) {
            return FirebaseMgr::ShouldFlushFilteredAdRevenue(elapsedSeconds, event.requiredSeconds, total) &&
                   LogRevenue(event.eventName, total);
        });
    }
}

}  // namespace

// Only Firebase has a bit here. A service with bit 0 is never asked to send, as required & ~sent &
// 0 is 0, but its flag is still written to each entry, as false. Firebase has to stay first,
// because entries with a schema below 3 are taken to be required by the first service.
FirebaseMgr::FirebaseMgr()
    : pendingRevenueEvents_({.tag = TAG,
                             .name = "revenue",
                             .preference = "BK_GRT_PENDING_REVENUE_EVENTS",
                             .schemaVersion = 3,
                             .totalName = "TotalRevenue",
                             .services = {{kFirebase, "FirebaseSent", SendPending},
                                          {0, "AppsFlyerSent"},
                                          {0, "FacebookSent"},
                                          {0, "GameAnalyticsSent"}}}) {}

// Returns true whatever the check finds, as nobody waits for it here. The subscription is made at
// once, but OnPaidEvent ignores films until isInit_ is set.
bool FirebaseMgr::Init() {
    CheckDependencies().Forget();
    Outside::Instance().ads->OnRevenuePaid(
        [this](AdFormat format, const std::string&, const AdInfo& info) { OnPaidEvent(format, info); });
    return true;
}

// Turns an exception into false, so that OnDependenciesChecked also runs after a failed check.
// Otherwise subscribers would wait on and GameAnalytics would not be started from here.
Host::Task<> FirebaseMgr::CheckDependencies() {
    bool isAvailable = true;
    try {
        co_await Outside::Instance().firebase->CheckAndFixDependencies();
    } catch (const std::exception& failure) {
        isAvailable = false;
        BKLog::LogE(TAG, std::string("Could not resolve all Firebase dependencies: ") + failure.what());
    }
    OnDependenciesChecked(isAvailable);
}

void FirebaseMgr::OnDependenciesChecked(bool isAvailable) {
    // Has to be set before Tell: a callback that subscribes again is then answered at once, and
    // not added to the list that Clear empties.
    isAvailable_ = isAvailable;
    dependenciesChecked_.Tell(isAvailable);
    dependenciesChecked_.Clear();
    if (isAvailable) {
        // Has to come before the three calls below. Held purchases go through Log_Event, which
        // would hold their events again, and the milestones and pending revenue both ask IsInit
        // before they send.
        isInit_ = true;
        BKLog::Log("BKSDKBundle", "Initializing Firebase");
        SendHeldEvents();
        BKMilestoneTracker::FlushPending("FIREBASE");
        pendingRevenueEvents_.Flush();
    }
    if (!isAvailable) BKLog::LogW(TAG, "Firebase初始化失败，执行降级处理");
    InitializeABAndGA();
}

// With local configuration GameAnalytics starts at once and no version is set here. With Firebase
// and remote configuration it waits for the A/B system. In the remaining cases, a failed Firebase
// among them, it gets the plain app version first.
void FirebaseMgr::InitializeABAndGA() {
    if (SDKBundle::IsLocalBuildConfigEnabled()) {
        BKLog::Log(TAG, isInit_ ? "LocalAB模式，版本号已设置，直接初始化GA"
                                : "LocalAB模式降级处理：保留已设置的分组版本号，直接初始化GA");
        return AnalyticsManager::Instance().InstantiateGameAnalytics();
    }
    if (isInit_ && SDKBundle::IsRemoteBuildConfigEnabled()) return InitializeABSystem();
    if (isInit_) BKLog::Log(TAG, "远程未启用，使用默认版本号初始化GA");
    InitializeGAWithDefaultVersion();
}

void FirebaseMgr::InitializeABSystem() {
    BKLog::Log(TAG, "RemoteConfig已启用，开始初始化AB系统");
    // Starts GameAnalytics on success and on failure alike, so a failed A/B start doesn't cost its
    // events.
    auto completed = [](bool succeeded) {
        succeeded ? BKLog::Log(TAG, "AB系统初始化成功 - 分组: " + SDKBundle::GetCurrentABGroup())
                  : BKLog::LogW(TAG, "AB系统初始化失败");
        AnalyticsManager::Instance().InstantiateGameAnalytics();
    };
    ABManager::Instance().Initialize(completed);
}

void FirebaseMgr::InitializeGAWithDefaultVersion() {
    // The version is set before GameAnalytics starts, and in a Try of its own, so that a failure
    // here is logged and the start still follows.
    BKLog::Try(TAG, "默认版本号设置失败: ", [] {
        Outside::Instance().gameAnalytics->SetBuildAllPlatforms(SDKBundle::AppVersion());
        BKLog::Log(TAG, "使用默认版本号: " + SDKBundle::AppVersion());
    });
    AnalyticsManager::Instance().InstantiateGameAnalytics();
}

void FirebaseMgr::SubscribeToDependencyCheck(std::function<void(bool)> callback) {
    // Tests whether there is an answer, not whether it is good: a failed check is also told at
    // once, and only a check still open puts the callback on the list.
    isAvailable_ ? callback(*isAvailable_) : static_cast<void>(dependenciesChecked_.Add(std::move(callback)));
}

// Goes by kind and not by time: a purchase held last still leaves before a plain event held first.
void FirebaseMgr::SendHeldEvents() {
    for (HeldCalls* held : {&heldPurchases_, &heldPlainEvents_, &heldDictionaries_, &heldEvents_}) {
        held->Make(TAG, "LogEvent failed: ");
    }
}

bool FirebaseMgr::Log_Event(const std::string& eventName, const Parameters& parameters) {
    if (eventName.empty()) return false;
    // Copies the name and parameters, since a held call runs after the caller's own are gone.
    auto send = [=] { Outside::Instance().firebase->LogEvent(eventName, parameters); };
    if (!isInit_) return (parameters.empty() ? heldPlainEvents_ : heldEvents_).Hold(send);
    return BKLog::Try(TAG, "LogEvent failed: ", send);
}

bool FirebaseMgr::Log_Event(const std::string& eventName, const std::string& param, const Host::FormatArgument& obj) {
    if (eventName.empty()) return false;
    if (!param.empty()) return TrackEvent(eventName, {{param, obj}});
    BKLog::LogE(TAG, "Log_Event 调用参数不完整：eventName=" + eventName + " 传了 obj 但 param 为空，事件未上传");
    return false;
}

bool FirebaseMgr::TrackEvent(const std::string& eventName) {
    return Log_Event(eventName);
}

// Two parameters make two events of the same name, and an empty list makes none. Log_Event with an
// empty list sends one plain event instead.
bool FirebaseMgr::TrackEvent(const std::string& eventName, const Parameters& eventParam) {
    auto send = [=] {
        for (const auto& [name, value] : eventParam) {
            Outside::Instance().firebase->LogEvent(eventName, {{name, Host::NumberText(value)}});
        }
    };
    return isInit_ ? BKLog::Try(TAG, "LogEvent failed: ", send) : heldDictionaries_.Hold(send);
}

// Not held when it comes too early, so a property has to be set once IsInit is true.
void FirebaseMgr::SetUserProperty(const std::string& name, const std::optional<std::string>& value) {
    if (!isInit_ || name.empty()) return;
    BKLog::Try(TAG, "SetUserProperty 失败: " + name + ", ",
               [&] { Outside::Instance().firebase->SetUserProperty(name, value); });
}

// Both events are held as one call and so stay together. The first tells the local price as text
// in the store's currency, the second the default price as a number in USD, each times PRICE_MUL.
void FirebaseMgr::Log_Purchase(const PaidGoods& product, double defaultPrice) {
    auto send = [=, this] {
        Log_Event("purchase", {{"transaction_id", product.transactionId},
                               {"affiliation", "Google Store"},
                               {"currency", product.isoCurrencyCode},
                               {"value", Host::NumberText(product.localizedPrice * SDKBundle::PRICE_MUL)},
                               {"tax", ""},
                               {"shipping", ""},
                               {"coupon", ""}});
        LogTotalRevenue(defaultPrice * SDKBundle::PRICE_MUL);
    };
    isInit_ ? send() : static_cast<void>(heldPurchases_.Hold(send));
}

void FirebaseMgr::LogTotalRevenue(double totalRevenue) {
    Log_Event("Total_Revenue", {{"value", totalRevenue}, {"currency", "USD"}});
}

void FirebaseMgr::LogRevenueEvent(const std::string& eventName, double totalRevenue) {
    // Add writes the event to the preference before Flush tries to send it, so it outlasts a
    // restart if Firebase can't take it now.
    pendingRevenueEvents_.Add(eventName, totalRevenue, kFirebase);
    pendingRevenueEvents_.Flush();
}

bool FirebaseMgr::IsWithinGrtUserLifetime() {
    return IsWithinRevenueLifetime();
}

bool FirebaseMgr::ShouldFlushFilteredAdRevenue(double elapsedSeconds, double requiredSeconds,
                                               double accumulatedRevenue) {
    return elapsedSeconds >= requiredSeconds && accumulatedRevenue >= FILTERED_AD_REVENUE_MIN_VALUE;
}

// Once the lifetime is over, Ad_Impression_Revenue and the sums after first open go on, while
// ad_impression, the play time sums and the thresholds stop.
void FirebaseMgr::OnPaidEvent(AdFormat format, const AdInfo& info) {
    if (!isInit_) return;
    Parameters parameters{
        {"ad_platform", "AppLovin"},  {"ad_source", info.networkName}, {"ad_unit_name", info.adUnitIdentifier},
        {"ad_format", info.adFormat}, {"value", info.revenue},         {"currency", "USD"}};
    bool isWithinLifetime = IsWithinGrtUserLifetime();
    if (isWithinLifetime) Log_Event("ad_impression", parameters);
    Log_Event("Ad_Impression_Revenue", parameters);
    // Has its own Try so that a failure in here doesn't keep the thresholds and the save below
    // from running.
    BKLog::Try(TAG, "Filtered Firebase ad revenue event failed: ", [&] {
        TrackFilteredEvents(format, info.revenue, isWithinLifetime);
    });
    if (isWithinLifetime) TrackThresholds(info.revenue);
    SavePreferences();
}

void FirebaseMgr::TrackFilteredEvents(AdFormat format, double revenue, bool isWithinLifetime) {
    auto& time = BKSDKTime::Instance();
    // The times are in units of 100 nanoseconds, and 1e7 of them make a second: a difference of
    // 864000000000 gives 86400, the first limit.
    CollectFiltered(afterFirstOpenEvents, static_cast<double>(BKSDKTime::UtcNow() - time.PreciseFirstOpenUtc()) / 1e7,
                    revenue);
    // Banners count for the sums after first open, but not for those of play time.
    if (isWithinLifetime && format != AdFormat::Banner)
        CollectFiltered(playTimeEvents, time.ActivePlaySeconds(), revenue);
}

void FirebaseMgr::TrackThresholds(double revenue) {
    for (const Threshold& threshold : adRevenueThresholds) {
        // A film of 0.03 is offered to all five sums, not just to the one of its size. The lambda
        // can give true without asking Firebase, because LogRevenueEvent has already put the event
        // in the pending list.
        CollectRevenue(threshold.preference, revenue, threshold.threshold, [&](double total) {
            LogRevenueEvent(threshold.eventName, total);
            LogTotalRevenue(total);
            return true;
        });
    }
}

}  // namespace Brasklo
