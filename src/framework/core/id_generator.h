#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "framework/core/game.h"

namespace Corvane {

// What an id is made of: the second in which it was issued, the process and a number within the second.

struct IdStruct {  // seconds since 2020
    IdStruct(std::uint32_t time, int process, std::uint16_t value) : Time(time), Process(process), Value(value) {}
    explicit IdStruct(std::int64_t id);
    std::int64_t ToLong() const;
    std::string ToString() const;
    std::int64_t IssueTime() const;  // UTC milliseconds since 1970

    std::uint32_t Time;
    int Process;
    std::uint16_t Value;
};

struct InstanceIdStruct {  // seconds since the year began
    InstanceIdStruct(std::uint32_t time, int process, std::uint32_t value)
        : Time(time), Process(process), Value(value) {}
    InstanceIdStruct(int process, std::uint32_t value) : InstanceIdStruct(0, process, value) {}
    explicit InstanceIdStruct(std::int64_t id);
    std::int64_t ToLong() const;
    std::string ToString() const;

    std::uint32_t Time;
    int Process;
    std::uint32_t Value;
};

struct UnitIdStruct {  // seconds since 2020; the zone has 10 bits
    UnitIdStruct(int zone, int process, std::uint32_t time, std::uint16_t value);
    explicit UnitIdStruct(std::int64_t id);
    std::int64_t ToLong() const;
    std::string ToString() const;
    static int GetUnitZone(std::int64_t unitId);

    std::uint32_t Time;
    std::uint16_t Zone;
    std::uint8_t ProcessMode;
    std::uint16_t Value;
};

// Counts ids as seconds and a number within the second. Too many in one second borrow the next one.
class IdSequence {
public:
    struct Names {
        std::string_view id;
        std::string_view lastTime;
    };
    struct Place {
        std::uint32_t time;
        std::uint32_t value;
    };

    // An id has room for so many bits of its second. Numbers within a second stay below the end.
    IdSequence(Names names, std::int64_t epoch, int timeBits, std::uint32_t end);
    Place Next();
    void ContinueAfter(Place place);  // later ones will be greater

private:
    std::uint32_t Now() const;

    Names names_;
    std::int64_t epoch_;  // UTC milliseconds
    int timeBits_;
    std::uint32_t end_;
    Place last_;
};

class IdGenerator : public Singleton<IdGenerator> {
public:
    static constexpr int MaxZone = 1024;

    IdGenerator();

    // No id is 0 or -1, but any may be negative: those of a date before 2020 or after 2036, and all that follow them.
    // For Entity::Id: unique in a save.
    std::int64_t GenerateId();
    // For Entity::InstanceId: unique in this run.
    std::int64_t GenerateInstanceId();
    // For things that are spread over zones.
    std::int64_t GenerateUnitId(int zone);

    // An id that a save already holds. Without this the ids would repeat after the device's clock was set back.
    void ContinueAfter(std::int64_t id);

private:
    IdSequence instanceIds_;
    IdSequence ids_;
    IdSequence unitIds_;
};

}  // namespace Corvane
