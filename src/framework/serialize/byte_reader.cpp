/*
 * Takes counts and texts off the front of a byte span. Every read passes through Skip, which alone
 * moves the position. A signed 32-bit header leads each count or text, and -1 there means that
 * none was stored.
 */
#include "framework/serialize/byte_reader.h"

#include "host/text/utf8.h"

namespace Corvane {

namespace {

bool IsHighSurrogate(char32_t unit) {
    return unit >= 0xD800 && unit < 0xDC00;
}
bool IsLowSurrogate(char32_t unit) {
    return unit >= 0xDC00 && unit < 0xE000;
}

std::string Utf16ToUtf8(const std::uint8_t* bytes, std::size_t units) {
    auto unitAt = [&](std::size_t i) -> char32_t { return bytes[2 * i] | (bytes[2 * i + 1] << 8); };
    std::string text;
    for (std::size_t i = 0; i < units; i++) {
        char32_t character = unitAt(i);
        // A surrogate without its partner becomes U+FFFD below.
        if (IsHighSurrogate(character) && i + 1 < units && IsLowSurrogate(unitAt(i + 1))) {
            // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600; the ++i consumes the second
            // unit.
            character = 0x10000 + ((character - 0xD800) << 10) + (unitAt(++i) - 0xDC00);
        } else if (IsHighSurrogate(character) || IsLowSurrogate(character)) {
            character = 0xFFFD;
        }
        Host::AppendUtf8(text, character);
    }
    return text;
}

}  // namespace

const std::uint8_t* ByteReader::Skip(std::size_t size) {
    // Checked before the position moves, so a failed read consumes nothing.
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
    // The product is taken in 64 bits: 1000 elements of 4 bytes with 100 bytes left fail here,
    // before the caller makes room for them.
    if (count < 0 || static_cast<std::uint64_t>(count) * elementSize > left_.size()) {
        throw SaveFormatFailure("Length header size is larger than buffer size, length: " + std::to_string(count) +
                                ".");
    }
    return static_cast<std::size_t>(count);
}

std::optional<std::string> ByteReader::GetText() {
    std::int32_t header = Get<std::int32_t>();
    if (header == -1) return std::nullopt;
    // A header from 0 up counts UTF-16 units, so 3 takes 6 bytes.
    if (header >= 0) {
        std::size_t units = header;
        return Utf16ToUtf8(Skip(units * 2), units);
    }
    Get<std::int32_t>();  // the length in UTF-16 units: only a hint for readers that store such text
    // A header below -1 is the complement of the size in UTF-8 bytes: -6 gives 5.
    std::size_t size = ~header;
    return std::string(reinterpret_cast<const char*>(Skip(size)), size);
}

}  // namespace Corvane
