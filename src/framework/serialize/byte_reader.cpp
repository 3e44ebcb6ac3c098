#include "framework/serialize/byte_reader.h"

namespace Corvane {

const std::uint8_t* ByteReader::Skip(std::size_t size) {
    if (size > left_.size()) {
        throw SaveFormatFailure("Sequence reached end, reader can not provide more buffer.");
    }
    const std::uint8_t* start = left_.data();
    left_ = left_.subspan(size);
    return start;
}

std::optional<std::size_t> ByteReader::GetCount(std::size_t elementSize) {
    std::int64_t count = Get<std::int32_t>();
    if (count == -1) return std::nullopt;
    if (count < 0 || static_cast<std::uint64_t>(count) * elementSize > left_.size()) {
        throw SaveFormatFailure("Length header size is larger than buffer size, length: " + std::to_string(count) +
                                ".");
    }
    return static_cast<std::size_t>(count);
}

}  // namespace Corvane
