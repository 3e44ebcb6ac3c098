/*
 * Sends a named event to each of four services when a player's minutes or levels reach a threshold
 * within a window of days. TrySend leaves either a sent or a pending mark in the preferences, and
 * FlushPending later goes through the same tables for one service and sends what is still pending.
 * The marks are kept apart for each service, so one that starts late doesn't hold up the others.
 */
#include "publisher/analytics/milestone_tracker.h"

#include <string>
#include <vector>

#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/time/sdk_time.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

using Host::Format;

constexpr struct {
    const char* key;
    bool (*isReady)();
    bool (*send)(const std::string& eventName);
} CHANNELS[] = {
    {"AF", [] { return AppsFlyerMgr::Instance().IsInitialized(); },
     [](const std::string& name) { return AppsFlyerMgr::Instance().LogEvent(name); }},
    {"FB", [] { return FBMgr::Instance().IsReady(); },
     [](const std::string& name) { return FBMgr::Instance().LogEvent(name); }},
    {"FIREBASE", [] { return FirebaseMgr::Instance().IsInit(); },
     [](const std::string& name) { return FirebaseMgr::Instance().Log_Event(name); }},
    {"GA", [] { return AnalyticsManager::Instance().IsGAReadyForUserValueEvent(); },
     [](const std::string& name) { return AnalyticsManager::Instance().DispatchUserValueEventToGA(name); }},
};

// A list of levels or minutes that counts until the player has had the game for so many days.
struct Window {
    const char* name;  // of the events
    int maxLivingDays;
    std::vector<int> thresholds;
};
// The last day is included: with 6, living days 0 to 6 count. Thresholds have to rise within a
// window, as the search stops at the first one not reached. FlushPending builds the names from
// these tables, so a pending event whose name or threshold is changed here is no longer found.
const std::vector<Window> LEVELS{
    {"bk_level{0}_d90", 89, {2, 6, 10, 15, 20, 25, 30, 50, 80, 120, 200, 300, 500, 600, 700, 800}},
    {"bk_level{0}_d0", 0, {6, 7, 9, 12}},
    {"bk_level{0}_d2", 1, {7, 9, 11, 14}},
    {"bk_level{0}_d3", 2, {7, 9, 12, 15}},
    {"bk_level{0}_d7", 6, {8, 10, 14, 19}},
};
const std::vector<Window> MINUTES{
    {"bk_time{0}_d0", 0, {5, 7, 10, 16}},
    {"bk_time{0}_d2", 1, {5, 10, 15, 22}},
    {"bk_time{0}_d3", 2, {6, 10, 16, 25}},
    {"bk_time{0}_d7", 6, {6, 12, 20, 32}},
};

// Gives for example BK_MILESTONE_SENT_bk_level6_d0_GA. Another form would lose the marks of
// players who already have them, and their events could go out again.
std::string KeyOf(const char* prefix, const std::string& eventName, const char* channel) {
    return std::string(prefix) + eventName + "_" + channel;
}
std::string SentKey(const std::string& eventName, const char* channel) {
    return KeyOf("BK_MILESTONE_SENT_", eventName, channel);
}
std::string PendingKey(const std::string& eventName, const char* channel) {
    return KeyOf("BK_MILESTONE_PENDING_", eventName, channel);
}

// AppsFlyer was once the only one, with a shorter key.
bool IsSent(const std::string& eventName, const char* channel) {
    return Preferences::HasKey(SentKey(eventName, channel)) ||
           (std::string_view(channel) == "AF" && Preferences::HasKey("BK_MILESTONE_SENT_" + eventName));
}

template <class Channel>
void TrySend(const Channel& channel, const std::string& eventName) {
    if (IsSent(eventName, channel.key)) return;
    // Readiness comes first, since Firebase's Log_Event would hold an early event in memory, where
    // these marks can't follow it.
    if (channel.isReady() && channel.send(eventName)) {
        Preferences::SetInt(SentKey(eventName, channel.key), 1);
        Preferences::DeleteKey(PendingKey(eventName, channel.key));
    } else {
        Preferences::SetInt(PendingKey(eventName, channel.key), 1);
    }
    SavePreferences();
}

// Catches up on all that is reached, not just the newest threshold. Level 10 on day 0 gives 2, 6
// and 10 of the first window, 6, 7 and 9 of the second, 7 and 9 of the next two, and 8 and 10 of
// the last. What was sent before is dropped in TrySend.
void TrySendReached(const std::vector<Window>& windows, int count) {
    int days = BKSDKTime::Instance().LivingDays();
    if (days < 0) return;
    for (const Window& window : windows) {
        for (int threshold : window.thresholds) {
            if (days > window.maxLivingDays || threshold > count) break;
            for (const auto& channel : CHANNELS) TrySend(channel, Format(window.name, {threshold}));
        }
    }
}

}  // namespace

void BKMilestoneTracker::OnActiveMinutes(int totalActiveMinutes) {
    BKLog::Try(TAG, "OnActiveMinutes failed: ", [=] { TrySendReached(MINUTES, totalActiveMinutes); });
}

void BKMilestoneTracker::OnLevelPass(int level) {
    BKLog::Try(TAG, "OnLevelPass failed: ", [=] { TrySendReached(LEVELS, level); });
}

// Doesn't look at the days again, so an event reached in time still goes out if its service is
// ready only after the window has closed. An unknown key does nothing.
void BKMilestoneTracker::FlushPending(std::string_view key) {
    for (const auto& channel : CHANNELS) {
        if (channel.key != key) continue;
        for (const auto* windows : {&LEVELS, &MINUTES}) {
            for (const Window& window : *windows) {
                for (int threshold : window.thresholds) {
                    std::string eventName = Format(window.name, {threshold});
                    if (Preferences::HasKey(PendingKey(eventName, channel.key))) TrySend(channel, eventName);
                }
            }
        }
    }
}

}  // namespace Brasklo
