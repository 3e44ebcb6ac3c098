/*
 * Keeps the player's history in the preferences and turns it into analytics events. OnCreatedAlone
 * loads the stored values, OnStart marks a first start, and from then on OnFrame feeds two
 * separate counts: whole minutes from the scaled frame time, which drive the events, and active
 * seconds from the unscaled one, which stand still during a pause or without focus. Loading has to
 * come before OnStart, since a minute count of -1 is what tells a first start. Days are UTC days.
 */
#include "publisher/time/sdk_time.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <optional>

#include "host/base/clock.h"
#include "host/text/format.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/sdk_bundle.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

using std::chrono::sys_days;
using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

constexpr const char* kFirstDay = "BKSDK_FIRST_TIME_KEY";
constexpr const char* kMinutes = "BKSDK_COUNT_MINUTE_KEY";
constexpr const char* kTenMinutes = "COUNT_TEN_MINUTE_KEY";
constexpr const char* kDay = "BKSDK_COUNT_DAY_KEY";
constexpr const char* kFirstOpen = "BKSDK_PRECISE_FIRST_OPEN_UTC_TICKS";
constexpr const char* kActiveSeconds = "BKSDK_ACTIVE_PLAY_SECONDS";

constexpr int kLastReportedMinute = 299, kLastMinuteOfFirstDay = 49;
constexpr double kWriteInterval = 300;
constexpr std::int64_t kLastTicks = 3'155'378'975'999'999'999;  // of the year 9999

// Zero is the start of the year 1, whereas sys_days counts from 1970. TicksOf(sys_days()) is
// therefore the distance between the two, 621,355,968,000,000,000, which UtcNow adds to the
// clock's ticks.
std::int64_t TicksOf(sys_days day) {
    static constexpr sys_days start = std::chrono::year(1) / 1 / 1;
    return std::chrono::duration_cast<Ticks>(day - start).count();
}

sys_days Today() {
    return sys_days(std::chrono::floor<std::chrono::days>(Ticks(Host::GetClock().UtcTicks())));
}

// ReadDay has to be able to read this back: 7 March 2024 becomes "3/7/2024 12:00:00 AM", month
// first.
std::string DayText(sys_days day) {
    std::chrono::year_month_day date = day;
    return Host::Format("{0}/{1}/{2} 12:00:00 AM", {static_cast<unsigned>(date.month()),
                                                    static_cast<unsigned>(date.day()), static_cast<int>(date.year())});
}

// sscanf is done after the year, so the time of day behind it is ignored. An empty text or a day
// that doesn't exist, such as 2/30/2024, gives nothing.
std::optional<sys_days> ReadDay(const std::string& text) {
    int month = 0, day = 0, year = 0;
    if (std::sscanf(text.c_str(), "%d/%d/%d", &month, &day, &year) != 3) return std::nullopt;
    auto date = std::chrono::year(year) / month / day;
    return date.ok() && year >= 1 && year <= 9999 ? std::optional<sys_days>(date) : std::nullopt;
}

// The whole text has to be the number: "12x", an empty text and a value out of range give nothing,
// and the callers fall back to an estimate.
template <class Number>
std::optional<Number> ReadNumber(const std::string& text) {
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Older versions knew only the day; its end is the latest moment that it can have been.
std::int64_t ReadFirstOpen() {
    if (auto ticks = ReadNumber<std::int64_t>(Preferences::GetString(kFirstOpen));
        ticks && *ticks >= 0 && *ticks <= kLastTicks) {
        return *ticks;
    }
    // With a stored first day of 3/7/2024 the result is the midnight that ends it, but on that day
    // itself it is the present moment, which is earlier. Storing the result keeps later starts
    // from moving it.
    std::int64_t firstOpen = BKSDKTime::UtcNow();
    if (auto day = ReadDay(Preferences::GetString(kFirstDay))) {
        firstOpen = std::min(firstOpen, TicksOf(*day + std::chrono::days(1)));
    }
    Preferences::SetString(kFirstOpen, std::to_string(firstOpen));
    return firstOpen;
}

double ReadActiveSeconds() {
    auto seconds = ReadNumber<double>(Preferences::GetString(kActiveSeconds));
    // from_chars also accepts "inf" and "nan", which would spoil the sum for good. Without a
    // usable value the minutes stand in: 12 counted ones give 720 seconds.
    if (seconds && std::isfinite(*seconds) && *seconds >= 0) return *seconds;
    double estimate = std::max(0, Preferences::GetInt(kMinutes)) * 60.0;
    Preferences::SetString(kActiveSeconds, Host::NumberText(estimate));
    return estimate;
}

}  // namespace

std::int64_t BKSDKTime::UtcNow() {
    return Host::GetClock().UtcTicks() + TicksOf(sys_days());
}

int BKSDKTime::LivingDays() const {
    return static_cast<int>((Today() - firstDay_).count());
}

void BKSDKTime::OnCreatedAlone() {
    GetNode().KeepAcrossScenes();
    firstOpenTicks_ = ReadFirstOpen();
    activePlaySeconds_ = ReadActiveSeconds();
    // The two reads above may just have stored an estimate.
    SavePreferences();
    firstDay_ = ReadDay(Preferences::GetString(kFirstDay)).value_or(Today());
    countDay_ = Preferences::GetInt(kDay);
    countMinutes_ = Preferences::GetInt(kMinutes, -1);
    count10Minutes_ = Preferences::GetInt(kTenMinutes, -1);
}

void BKSDKTime::SetFirstTime(sys_days day) {
    firstDay_ = day;
    Preferences::SetString(kFirstDay, DayText(day));
}

void BKSDKTime::SetCountDayKey(int day) {
    Preferences::SetInt(kDay, countDay_ = day);
}

void BKSDKTime::SetCountMinutes(int minutes) {
    Preferences::SetInt(kMinutes, countMinutes_ = minutes);
}

void BKSDKTime::SetCount10Minutes(int steps) {
    Preferences::SetInt(kTenMinutes, count10Minutes_ = steps);
}

void BKSDKTime::OnStart() {
    // Storing 0 keeps later starts out of this branch. The event for minute 0 goes out here,
    // because CountMinute begins with 1.
    if (countMinutes_ < 0) {
        SetFirstTime(Today());
        SetCountMinutes(0);
        SendMinuteEvents();
    }
    RefreshDay();
}

// Looks again as long as the stored day is 0 or less; the first positive one stays, however far
// LivingDays grows.
void BKSDKTime::RefreshDay() {
    if (countDay_ <= 0) SetCountDayKey(LivingDays());
}

void BKSDKTime::OnFrame() {
    secondsOfMinute_ += Host::GetClock().frameDelta;
    if (secondsOfMinute_ >= 60) CountMinute();
    CountActivePlayTime();
}

void BKSDKTime::CountMinute() {
    secondsOfMinute_ = 0;
    SetCountMinutes(countMinutes_ + 1);
    BKMilestoneTracker::OnActiveMinutes(countMinutes_);
    if (countMinutes_ % 10 == 0) {
        SetCount10Minutes(count10Minutes_ + 1);
        SDKBundle::TrackSingularCustomEvent("minutes_10");
    }
    // From minute 300 on only the milestones and the ten-minute steps continue. The events go out
    // before RefreshDay, so the minute that first sees a new day still belongs to the first one:
    // if that is minute 30, "minutes" is sent with 30 but not with 31.
    if (countMinutes_ > kLastReportedMinute) return;
    SendMinuteEvents();
    RefreshDay();
}

void BKSDKTime::SendMinuteEvents() const {
    SDKBundle::TrackCustomEvent("minutes_thousand", {countMinutes_});
    if (countDay_ <= 0 && countMinutes_ <= kLastMinuteOfFirstDay)
        SDKBundle::TrackCustomEvent("minutes", {countMinutes_});
}

// A frame that leads from 599.98 to 600.01 crosses 600 and the next one doesn't, so a mark causes
// one write and not one per frame.
bool BKSDKTime::CrossedActivePlayTimeFlushBoundary(double previous, double current) {
    static constexpr double boundaries[] = {600, 1200, 1800, 2700, 3600, 7200, 10800};
    return std::ranges::any_of(boundaries, [=](double each) { return CrossedBoundary(previous, current, each); });
}

void BKSDKTime::CountActivePlayTime() {
    // The flag is cleared only in a frame that is neither paused nor unfocused, so it lasts until
    // both are over. That frame is left out because its delta may span the rest.
    if (isPaused_ || isUnfocused_ || std::exchange(skipsNextFrame_, false)) return;
    double seconds = Host::GetClock().unscaledFrameDelta;
    if (!(seconds > 0) || !std::isfinite(seconds)) return;
    double previous = activePlaySeconds_;
    activePlaySeconds_ += seconds;
    unwrittenSeconds_ += seconds;
    // Limits what a crash can lose to about 300 seconds. Counting from 500, the writes come at
    // 600, 900 and 1200, because each one starts the interval anew.
    if (unwrittenSeconds_ >= kWriteInterval || CrossedActivePlayTimeFlushBoundary(previous, activePlaySeconds_)) {
        WriteActivePlayTime();
    }
}

void BKSDKTime::WriteActivePlayTime() {
    if (unwrittenSeconds_ == 0) return;
    unwrittenSeconds_ = 0;
    Preferences::SetString(kActiveSeconds, Host::NumberText(activePlaySeconds_));
    SavePreferences();
}

// isAway is the caller's own flag, isPaused_ or isUnfocused_. Leaving writes at once, since a
// program in the background may be ended without OnQuit; if both events come, the second finds
// nothing left to write.
void BKSDKTime::Rest(bool& isAway, bool away) {
    isAway = away;
    away ? WriteActivePlayTime() : static_cast<void>(skipsNextFrame_ = true);
}

void BKSDKTime::OnPause(bool paused) {
    Rest(isPaused_, paused);
}

void BKSDKTime::OnFocus(bool focused) {
    Rest(isUnfocused_, !focused);
}

void BKSDKTime::OnQuit() {
    WriteActivePlayTime();
}

}  // namespace Brasklo
