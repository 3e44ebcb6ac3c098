#pragma once

#include <source_location>
#include <stdexcept>
#include <string>

namespace Host {

// Every failure of the program is one of these. Loops catch `Failure`, log it and go on.
struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct NoneUsed : Failure {  // a missing, destroyed or null thing was used
    using Failure::Failure;
};
struct BadCast : Failure {
    using Failure::Failure;
};
struct KeyMissing : Failure {
    using Failure::Failure;
};
struct KeyTaken : Failure {
    using Failure::Failure;
};
struct IndexOutOfRange : Failure {
    using Failure::Failure;
};
struct ArgumentOutOfRange : Failure {
    using Failure::Failure;
};
struct InputOutputFailure : Failure {
    using Failure::Failure;
};
struct AccessDenied : Failure {
    using Failure::Failure;
};

// Reads through a pointer that may be none: `Need(hub)->sales` throws instead of crashing.
template <class Pointer>
decltype(auto) Need(Pointer&& pointer, std::source_location where = std::source_location::current()) {
    if (!pointer) {
        throw NoneUsed(std::string("none used at ") + where.file_name() + ":" + std::to_string(where.line()));
    }
    return std::forward<Pointer>(pointer);
}

}  // namespace Host
