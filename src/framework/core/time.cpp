#include "framework/core/time.h"

#include <algorithm>

#include "host/base/clock.h"

namespace Corvane {

void TimeInfo::Update() {
    std::int64_t now = ClientNow();
    WaitTime += std::max<std::int64_t>(0, now - FrameTime);
    FrameTime = now;
}

std::int64_t TimeInfo::ClientNow() const {
    return Host::GetClock().UtcTicks() / DateTime::TicksPerMillisecond;
}

void TimeInfo::SetTimeZone(int hours) {
    timeZone_ = hours;
    dt_ = dt1970.AddHours(hours);
}

std::int64_t TimeInfo::Transition(DateTime date) const {
    return (date.ticks - dt_.ticks) / DateTime::TicksPerMillisecond;
}

DateTime TimeInfo::ReverseTransition(std::int64_t milliseconds) const {
    return {ToDateTime(milliseconds).ticks, DateTime::Kind::Unspecified};
}

DateTime TimeInfo::ToDateTime(std::int64_t milliseconds) const {
    return dt_.AddTicks(milliseconds * DateTime::TicksPerMillisecond);
}

namespace TimeHelper {

std::int64_t ClientNow() {
    return TimeInfo::Instance().ClientNow();
}

std::int64_t ClientNowSeconds() {
    return ClientNow() / 1000;
}

std::int64_t ClientFrameTime() {
    return TimeInfo::Instance().ClientFrameTime();
}

std::int64_t ServerNow() {
    return TimeInfo::Instance().ServerNow();
}

std::int64_t ServerFrameTime() {
    return TimeInfo::Instance().ServerFrameTime();
}

DateTime DateTimeNow() {
    const Host::Clock& clock = Host::GetClock();
    std::int64_t local = clock.UtcTicks() + clock.UtcOffsetMilliseconds() * DateTime::TicksPerMillisecond;
    return {TimeInfo::dt1970.ticks + local, DateTime::Kind::Local};
}

}  // namespace TimeHelper

namespace TimeFunction {

DateTime GetMidnight() {
    return {TimeHelper::DateTimeNow().Date(), DateTime::Kind::Local};
}

DateTime GetDateTime(std::int64_t timestamp) {
    return TimeInfo::Instance().ReverseTransition(timestamp);
}

std::int64_t GetCurrentTime() {
    return TimeInfo::Instance().Transition(TimeHelper::DateTimeNow());
}

std::int64_t GetTomorrowMidnightTime() {
    return GetTargetTimeStamp(1, 0);
}

std::int64_t GetTargetTimeStamp(int addDays, int addHours) {
    if (addHours < 0 || addHours > 23) throw Host::ArgumentOutOfRange("Input hours must between 0 and 23");
    return TimeInfo::Instance().Transition(GetMidnight().AddDays(addDays).AddHours(addHours));
}

}  // namespace TimeFunction

}  // namespace Corvane
