#pragma once

#include <cstdint>
#include <cstring>
#include <optional>
#include <span>
#include <string>

#include "framework/serialize/byte_writer.h"
#include "host/base/failure.h"

namespace Corvane {

// The bytes are no save of this program, or the entities cannot be saved.
struct SaveFormatFailure : Host::Failure {
    using Failure::Failure;
};

// Reads what ByteWriter wrote. The bytes are outside input: every length is checked
// against what is left before anything is allocated for it.
class ByteReader {
public:
    explicit ByteReader(std::span<const std::uint8_t> bytes) : left_(bytes) {}

    template <PlainNumber T>
    T Get() {
        if constexpr (std::is_same_v<T, bool>) {
            return Get<std::uint8_t>() != 0;
        } else {
            T value;
            std::memcpy(&value, Skip(sizeof value), sizeof value);
            return value;
        }
    }

    // The number of elements that follow, or nothing when there is no collection.
    // `elementSize` is the least one element takes.
    std::optional<std::size_t> GetCount(std::size_t elementSize = 1);
    std::optional<std::string> GetText();

    std::size_t Left() const { return left_.size(); }

    int depth = 0;  // collections being read inside one another

private:
    const std::uint8_t* Skip(std::size_t size);

    std::span<const std::uint8_t> left_;
};

}  // namespace Corvane
