#pragma once

#include <cstdint>

#include "framework/core/date_time.h"
#include "framework/core/game.h"

namespace Corvane {

// Samples the clock once per frame, so that all of a frame happens at one instant. Times are UTC milliseconds since
// 1970; a server's clock may be ahead of the device's by some of them.
class TimeInfo : public Singleton<TimeInfo> {
public:
    static constexpr DateTime dt1970{std::chrono::year{1970} / 1 / 1, DateTime::Kind::Utc};

    TimeInfo() { TimeInfo::Update(); }
    void Update() override;

    std::int64_t ClientNow() const;
    std::int64_t ClientFrameTime() const { return FrameTime; }
    std::int64_t ServerNow() const { return ClientNow() + ServerMinusClientTime; }
    std::int64_t ServerFrameTime() const { return FrameTime + ServerMinusClientTime; }

    int TimeZone() const { return timeZone_; }
    void SetTimeZone(int hours);  // moves the start from which the next three count

    std::int64_t Transition(DateTime date) const;  // takes what the clock shows, whatever its kind
    DateTime ReverseTransition(std::int64_t milliseconds) const;
    DateTime ToDateTime(std::int64_t milliseconds) const;  // the same, known as UTC

    std::int64_t FrameTime = 0;
    std::int64_t ServerMinusClientTime = 0;
    // For waits: as fast as the clock, but it stands still when the player sets the device's clock back.
    std::int64_t WaitTime = 0;

private:
    int timeZone_ = 0;
    DateTime dt_ = dt1970;
};

// UTC milliseconds since 1970.
namespace TimeHelper {

inline constexpr std::int64_t OneDay = 86'400'000;
inline constexpr std::int64_t Hour = 3'600'000;
inline constexpr std::int64_t Minute = 60'000;

std::int64_t ClientNow();
std::int64_t ClientNowSeconds();
std::int64_t ClientFrameTime();
std::int64_t ServerNow();
std::int64_t ServerFrameTime();
DateTime DateTimeNow();  // local
constexpr std::int64_t DaysToMilliseconds(int days) {
    return days * OneDay;
}

}  // namespace TimeHelper

// Local milliseconds: what the device's calendar and clock show, counted since 1970 as if it were UTC.
// Never compare them with UTC milliseconds.
namespace TimeFunction {

DateTime GetMidnight();  // the last one
DateTime GetDateTime(std::int64_t timestamp);
std::int64_t GetCurrentTime();
std::int64_t GetTomorrowMidnightTime();
std::int64_t GetTargetTimeStamp(int addDays, int addHours);  // from the last midnight; throws unless 0 <= hours < 24

}  // namespace TimeFunction

}  // namespace Corvane
