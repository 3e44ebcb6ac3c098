#pragma once

#include <chrono>
#include <cstdint>

namespace Corvane {

// What a calendar and a clock show, in steps of 100 nanoseconds since the year 1. The kind says whose clock it was;
// adding never changes it, and knows no summer time.
struct DateTime {
    enum class Kind { Unspecified, Utc, Local };

    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerHour = 3'600'000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr DateTime(std::int64_t ticks, Kind kind) : ticks(ticks), kind(kind) {}
    constexpr DateTime(std::chrono::year_month_day date, Kind kind)
        : DateTime((std::chrono::sys_days(date) - yearOne).count() * TicksPerDay, kind) {}

    constexpr DateTime AddTicks(std::int64_t more) const { return {ticks + more, kind}; }
    constexpr DateTime AddDays(int days) const { return AddTicks(days * TicksPerDay); }
    constexpr DateTime AddHours(int hours) const { return AddTicks(hours * TicksPerHour); }

    constexpr std::chrono::year_month_day Date() const {
        return yearOne + std::chrono::days(static_cast<int>(ticks / TicksPerDay));
    }

    friend constexpr bool operator==(const DateTime&, const DateTime&) = default;

    std::int64_t ticks;
    Kind kind;

private:
    static constexpr std::chrono::sys_days yearOne{std::chrono::year{1} / 1 / 1};
};

}  // namespace Corvane
