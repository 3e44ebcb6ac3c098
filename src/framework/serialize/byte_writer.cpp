#include "framework/serialize/byte_writer.h"

#include <limits>

#include "host/base/failure.h"

namespace Corvane {

namespace {

// Continuation bytes add nothing; a character beyond the basic plane takes two units.
std::int32_t Utf16Length(std::string_view text) {
    std::int32_t units = 0;
    for (unsigned char byte : text) {
        units += (byte & 0xC0) != 0x80;
        units += byte >= 0xF0;
    }
    return units;
}

}  // namespace

void ByteWriter::PutCount(std::size_t count) {
    if (count > std::numeric_limits<std::int32_t>::max()) {
        throw Host::ArgumentOutOfRange("too many elements to save: " + std::to_string(count));
    }
    Put(static_cast<std::int32_t>(count));
}

void ByteWriter::PutText(std::string_view text) {
    if (text.empty()) return PutCount(0);
    if (text.size() > std::numeric_limits<std::int32_t>::max()) {
        throw Host::ArgumentOutOfRange("text too long to save: " + std::to_string(text.size()));
    }
    Put(~static_cast<std::int32_t>(text.size()));
    Put(Utf16Length(text));
    bytes_.insert(bytes_.end(), text.begin(), text.end());
}

}  // namespace Corvane
