#pragma once

#include <bit>
#include <cstdint>
#include <cstring>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Corvane {

static_assert(std::endian::native == std::endian::little, "the save file is little-endian and copied as it stands");

template <class T>
concept PlainNumber = std::is_arithmetic_v<T> || std::is_enum_v<T>;

// Appends values to a growing buffer, packed and little-endian.
class ByteWriter {
public:
    template <PlainNumber T>
    void Put(T value) {
        auto* raw = reinterpret_cast<const std::uint8_t*>(&value);
        bytes_.insert(bytes_.end(), raw, raw + sizeof value);
    }

    // The count that stands ahead of every collection; throws when it does not fit.
    void PutCount(std::size_t count);
    void PutNone() { Put(std::int32_t{-1}); }
    void PutText(std::string_view text);

    std::vector<std::uint8_t> Take() { return std::exchange(bytes_, {}); }

    int depth = 0;  // collections being written inside one another

private:
    std::vector<std::uint8_t> bytes_;
};

}  // namespace Corvane
