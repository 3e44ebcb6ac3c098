#pragma once

#include <cstdint>
#include <string_view>

#include "framework/core/game.h"

namespace Corvane {

// Counts ids as seconds and a number within the second. Too many in one second borrow the next one.
class IdSequence {
public:
    struct Layout {
        std::string_view name;
        int processShift;   // the process number stands above the number within the second
        int timeShift;      // the seconds stand above that
        std::uint32_t end;  // numbers within a second stay below it
    };

    IdSequence(const Layout& layout, std::int64_t epoch);
    std::int64_t Next();
    // Later ids will be greater than this one.
    void ContinueAfter(std::int64_t id);

private:
    std::uint32_t Now() const;

    const Layout& layout_;
    std::int64_t epoch_;  // UTC milliseconds
    std::uint32_t lastTime_;
    std::uint32_t value_ = 0;
};

class IdGenerator : public Singleton<IdGenerator> {
public:
    IdGenerator();

    // For Entity::Id: unique in a save.
    std::int64_t GenerateId() { return ids_.Next(); }
    // For Entity::InstanceId: unique in this run.
    std::int64_t GenerateInstanceId() { return instanceIds_.Next(); }

    // An id that a save already holds. Without this the ids would repeat after the device's clock was set back.
    void ContinueAfter(std::int64_t id) { ids_.ContinueAfter(id); }

private:
    IdSequence ids_;
    IdSequence instanceIds_;
};

}  // namespace Corvane
