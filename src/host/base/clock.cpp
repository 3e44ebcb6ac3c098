/*
 * Reads time, UTC offset and seeds from the system, unless SetClock has put another clock in the
 * place that GetClock hands out.
 */
#include "host/base/clock.h"

#include <chrono>
#include <ctime>
#include <random>

namespace Host {

std::int64_t Clock::UtcTicks() const {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
    // One second after the epoch gives 10,000,000.
    return std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::int64_t Clock::UtcOffsetMilliseconds() const {
    std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    // tm_gmtoff is in seconds and includes daylight saving: 7200 becomes 7,200,000.
    return std::int64_t{local.tm_gmtoff} * 1000;
}

std::uint32_t Clock::NewRandomSeed() const {
    return std::random_device{}();
}

namespace {
Clock deviceClock;
Clock* clockInUse = &deviceClock;
}  // namespace

Clock& GetClock() {
    return *clockInUse;
}

void SetClock(Clock* clock) {
    clockInUse = clock ? clock : &deviceClock;
}

}  // namespace Host
