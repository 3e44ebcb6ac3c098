#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

#include "host/scene/math.h"

namespace Host {

// What the command line asks for.
struct Options {
    bool isHeadless = false;
    bool showsHelp = false;
    bool isDeveloper = false;
    std::string platform;                    // to pretend; empty: the real one
    std::filesystem::path data;              // empty: the usual place
    std::optional<std::int64_t> startTicks;  // 100 ns since 1970, UTC
    std::optional<std::uint32_t> seed;
    Vec2 screen{621, 1344};

    static const char* Help();
    static Options Parse(int argc, char** argv);  // throws Failure with what is wrong
};

}  // namespace Host
