#pragma once

#include <cstdint>

namespace Host {

// Where the program's time and its random seeds come from. The host's frame loop writes the two frame deltas;
// a test installs a clock of its own.
class Clock {
public:
    virtual ~Clock() = default;

    virtual std::int64_t UtcTicks() const;               // 100 ns since 1970-01-01 00:00 UTC
    virtual std::int64_t UtcOffsetMilliseconds() const;  // local time minus UTC, now
    virtual std::uint32_t NewRandomSeed() const;

    float frameDelta = 0;          // seconds, times the host's time scale
    float unscaledFrameDelta = 0;  // seconds
};

Clock& GetClock();
// None brings the device's clock back. The clock must outlive its use.
void SetClock(Clock* clock);

}  // namespace Host
