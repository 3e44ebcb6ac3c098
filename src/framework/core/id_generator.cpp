/*
 * Makes 64-bit ids from a time in seconds, a process number and a count within that second. Each
 * of the three kinds has its own IdSequence, whose Next picks the time and count, and a struct
 * that packs them into bits and takes them apart again. Next follows the frame clock but doesn't
 * go back with it: if the clock stands still or is set back, it counts on in the last second used.
 * ContinueAfter moves the plain ids past one already in use, so it belongs before GenerateId.
 */
#include "framework/core/id_generator.h"

#include <algorithm>
#include <chrono>

#include "framework/core/log.h"
#include "framework/core/time.h"
#include "host/text/format.h"

namespace Corvane {

namespace {

constexpr int process = 1;
constexpr std::int64_t epoch2020 = 1'577'836'800'000;

// The year is the one of the device's calendar; its start is taken in UTC.
std::int64_t StartOfThisYear() {
    using namespace std::chrono;
    year_month_day newYear = TimeHelper::DateTimeNow().Date().year() / January / 1;
    return duration_cast<milliseconds>(sys_days(newYear).time_since_epoch()).count();
}

// `count` bits of the id from bit `first` on.
std::uint32_t Bits(std::int64_t id, int first, int count) {
    // Unsigned, so the shift brings in zeros even for a negative id. Example: the 18 bits from bit
    // 16 on of 0x12345 are 1.
    return static_cast<std::uint32_t>(static_cast<std::uint64_t>(id) >> first & ((std::uint64_t{1} << count) - 1));
}

std::int64_t Shifted(std::uint32_t time, int bits) {
    // At bit 34 a time of 2^29 seconds or more reaches the sign bit and the id turns negative;
    // Bits still reads it back whole.
    return static_cast<std::int64_t>(std::uint64_t{time} << bits);
}

}  // namespace

IdStruct::IdStruct(std::int64_t id)
    : Time(Bits(id, 34, 30)), Process(static_cast<int>(Bits(id, 16, 18))), Value(Bits(id, 0, 16)) {}

std::int64_t IdStruct::ToLong() const {
    // Time 1, process 1 and value 5 give 17,179,869,184 + 65,536 + 5 = 17,179,934,725.
    return Value | std::int64_t{Process} << 16 | Shifted(Time, 34);
}

std::string IdStruct::ToString() const {
    return Host::Format("process: {0}, time: {1}, value: {2}", {Process, Time, Value});
}

std::int64_t IdStruct::IssueTime() const {
    return epoch2020 + std::int64_t{1000} * Time;
}

InstanceIdStruct::InstanceIdStruct(std::int64_t id)
    : Time(Bits(id, 36, 28)), Process(static_cast<int>(Bits(id, 18, 18))), Value(Bits(id, 0, 18)) {}

std::int64_t InstanceIdStruct::ToLong() const {
    return Value | std::int64_t{Process} << 18 | Shifted(Time, 36);
}

std::string InstanceIdStruct::ToString() const {
    return Host::Format("process: {0}, value: {1} time: {2}", {Process, Value, Time});
}

UnitIdStruct::UnitIdStruct(int zone, int process, std::uint32_t time, std::uint16_t value)
    : Time(time),
      Zone(static_cast<std::uint16_t>(zone)),
      ProcessMode(static_cast<std::uint8_t>(process)),
      Value(value) {}

UnitIdStruct::UnitIdStruct(std::int64_t id)
    : Time(Bits(id, 34, 30)), Zone(Bits(id, 24, 10)), ProcessMode(Bits(id, 16, 8)), Value(Bits(id, 0, 16)) {}

// A zone beyond its bits would change the time.
std::int64_t UnitIdStruct::ToLong() const {
    return Value | std::int64_t{ProcessMode} << 16 | std::int64_t{Zone & 0x3FF} << 24 | Shifted(Time, 34);
}

std::string UnitIdStruct::ToString() const {
    return Host::Format("ProcessMode: {0}, value: {1} time: {2}", {ProcessMode, Value, Time});
}

int UnitIdStruct::GetUnitZone(std::int64_t unitId) {
    return UnitIdStruct(unitId).Zone;
}

// An id of second 0 could be taken for none.
IdSequence::IdSequence(Names names, std::int64_t epoch, int timeBits, std::uint32_t end)
    : names_(names), epoch_(epoch), timeBits_(timeBits), end_(end), last_{Now(), 0} {
    if (last_.time > 0) return;
    LogPrinter::Warning(Host::Format("{0} less than 0: {1}", {names.lastTime, 0}));
    // While the clock gives 0, Next counts on in second 1.
    last_.time = 1;
}

// Only what an id keeps of it: otherwise a second could count as later and still give the ids of an earlier one.
std::uint32_t IdSequence::Now() const {
    return Bits((TimeHelper::ClientFrameTime() - epoch_) / 1000, 0, timeBits_);
}

IdSequence::Place IdSequence::Next() {
    std::uint32_t now = Now();
    if (now > last_.time) {
        last_ = {now, 0};
    } else if (++last_.value == end_) {
        // Borrows the next second: with an end of 0xFFFF the values run to 65,534, and then the
        // time goes up by one and the value back to 0. Later calls count on there until the clock
        // has passed it.
        last_ = {last_.time + 1, 0};
        LogPrinter::Error(Host::Format("{0} count per sec overflow: {1} {2}", {names_.id, now, last_.time}));
    }
    return last_;
}

void IdSequence::ContinueAfter(Place place) {
    if (place.time < last_.time) return;
    if (place.time == last_.time) place.value = std::max(place.value, last_.value);
    // Next compares with == after adding one, so the value must stay below end_: 65,535 is cut to
    // 65,534, and the next id then moves to a new second.
    last_ = {place.time, std::min(place.value, end_ - 1)};
}

IdGenerator::IdGenerator()
    : instanceIds_({"instanceid", "lastInstanceIdTime"}, StartOfThisYear(), 28, 0x3FFFF),
      ids_({"id", "lastIdTime"}, epoch2020, 30, 0xFFFF),
      unitIds_({"unitid", "lastUnitIdTime"}, epoch2020, 30, 0xFFFF) {}

std::int64_t IdGenerator::GenerateId() {
    auto [time, value] = ids_.Next();
    return IdStruct(time, process, static_cast<std::uint16_t>(value)).ToLong();
}

std::int64_t IdGenerator::GenerateInstanceId() {
    auto [time, value] = instanceIds_.Next();
    return InstanceIdStruct(time, process, value).ToLong();
}

std::int64_t IdGenerator::GenerateUnitId(int zone) {
    // Checked before Next, so a refused zone uses up no place in the sequence.
    if (zone > MaxZone) throw Host::Failure(Host::Format("zone > MaxZone: {0}", {zone}));
    auto [time, value] = unitIds_.Next();
    return UnitIdStruct(zone, process, time, static_cast<std::uint16_t>(value)).ToLong();
}

void IdGenerator::ContinueAfter(std::int64_t id) {
    IdStruct parts(id);
    ids_.ContinueAfter({parts.Time, parts.Value});
}

}  // namespace Corvane
