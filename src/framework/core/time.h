#pragma once

#include <cstdint>

#include "framework/core/game.h"

namespace Corvane {

// Samples the clock once per frame, so that all of a frame happens at one instant.
class TimeInfo : public Singleton<TimeInfo> {
public:
    TimeInfo() { TimeInfo::Update(); }
    void Update() override;

    std::int64_t FrameTime = 0;
    // For waits: as fast as the clock, but it stands still when the player sets the device's clock back.
    std::int64_t WaitTime = 0;
};

// UTC milliseconds since 1970.
namespace TimeHelper {

inline constexpr std::int64_t OneDay = 86'400'000;
inline constexpr std::int64_t Hour = 3'600'000;
inline constexpr std::int64_t Minute = 60'000;

std::int64_t ClientNow();
std::int64_t ClientNowSeconds();
std::int64_t ClientFrameTime();
constexpr std::int64_t DaysToMilliseconds(int days) {
    return days * OneDay;
}

}  // namespace TimeHelper

// Local milliseconds: what the device's calendar and clock show, counted since 1970 as if it were UTC.
// Never compare them with UTC milliseconds.
namespace TimeFunction {

std::int64_t GetCurrentTime();
std::int64_t GetMidnight();  // the last one
std::int64_t GetTomorrowMidnightTime();
std::int64_t GetTargetTimeStamp(int addDays, int addHours);  // from the last midnight; throws unless 0 <= hours < 24

}  // namespace TimeFunction

}  // namespace Corvane
