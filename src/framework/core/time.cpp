#include "framework/core/time.h"

#include <algorithm>

#include "host/base/clock.h"

namespace Corvane {

void TimeInfo::Update() {
    std::int64_t now = TimeHelper::ClientNow();
    WaitTime += std::max<std::int64_t>(0, now - FrameTime);
    FrameTime = now;
}

namespace TimeHelper {

std::int64_t ClientNow() {
    return Host::GetClock().UtcTicks() / 10'000;
}

std::int64_t ClientNowSeconds() {
    return ClientNow() / 1000;
}

std::int64_t ClientFrameTime() {
    return TimeInfo::Instance().FrameTime;
}

}  // namespace TimeHelper

namespace TimeFunction {

std::int64_t GetCurrentTime() {
    return TimeHelper::ClientNow() + Host::GetClock().UtcOffsetMilliseconds();
}

std::int64_t GetMidnight() {
    std::int64_t now = GetCurrentTime();
    return now - now % TimeHelper::OneDay;
}

std::int64_t GetTomorrowMidnightTime() {
    return GetMidnight() + TimeHelper::OneDay;
}

std::int64_t GetTargetTimeStamp(int addDays, int addHours) {
    if (addHours < 0 || addHours > 23) throw Host::ArgumentOutOfRange("Input hours must between 0 and 23");
    return GetMidnight() + addDays * TimeHelper::OneDay + addHours * TimeHelper::Hour;
}

}  // namespace TimeFunction

}  // namespace Corvane
