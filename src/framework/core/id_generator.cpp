#include "framework/core/id_generator.h"

#include <algorithm>
#include <chrono>
#include <string>

#include "framework/core/log.h"
#include "framework/core/time.h"

namespace Corvane {

namespace {

constexpr std::int64_t process = 1;
constexpr std::int64_t epoch2020 = 1'577'836'800'000;

constexpr IdSequence::Layout idLayout{.name = "id", .processShift = 16, .timeShift = 34, .end = 0xFFFF};
constexpr IdSequence::Layout instanceIdLayout{
    .name = "instanceid", .processShift = 18, .timeShift = 36, .end = 0x3FFFF};

// The year is the one of the device's calendar; its start is taken in UTC.
std::int64_t StartOfThisYear() {
    using namespace std::chrono;
    year_month_day today{floor<days>(sys_time<milliseconds>(milliseconds(TimeFunction::GetCurrentTime())))};
    return duration_cast<milliseconds>(sys_days(today.year() / January / 1).time_since_epoch()).count();
}

}  // namespace

IdSequence::IdSequence(const Layout& layout, std::int64_t epoch) : layout_(layout), epoch_(epoch), lastTime_(Now()) {
    if (lastTime_ == 0) lastTime_ = 1;  // an id of second 0 could be taken for none
}

std::uint32_t IdSequence::Now() const {
    return static_cast<std::uint32_t>((TimeHelper::ClientFrameTime() - epoch_) / 1000);
}

std::int64_t IdSequence::Next() {
    std::uint32_t now = Now();
    if (now > lastTime_) {
        lastTime_ = now;
        value_ = 0;
    } else if (++value_ == layout_.end) {
        value_ = 0;
        ++lastTime_;
        LogPrinter::Error(std::string(layout_.name) + " count per sec overflow: " + std::to_string(now) + " " +
                          std::to_string(lastTime_));
    }
    return static_cast<std::int64_t>(std::uint64_t{lastTime_} << layout_.timeShift) | process << layout_.processShift |
           value_;
}

void IdSequence::ContinueAfter(std::int64_t id) {
    auto time = static_cast<std::uint32_t>(static_cast<std::uint64_t>(id) >> layout_.timeShift);
    if (time < lastTime_) return;
    auto value = static_cast<std::uint32_t>(id & ((std::int64_t{1} << layout_.processShift) - 1));
    value_ = std::min(time > lastTime_ ? value : std::max(value, value_), layout_.end - 1);
    lastTime_ = time;
}

IdGenerator::IdGenerator() : ids_(idLayout, epoch2020), instanceIds_(instanceIdLayout, StartOfThisYear()) {}

}  // namespace Corvane
