/*
 * Writes the length headers that tell ByteReader how much follows and in which form.
 */
#include "framework/serialize/byte_writer.h"

#include <limits>

#include "host/base/failure.h"
#include "host/text/utf8.h"

namespace Corvane {

void ByteWriter::PutCount(std::size_t count) {
    if (count > std::numeric_limits<std::int32_t>::max()) {
        throw Host::ArgumentOutOfRange("too many elements to save: " + std::to_string(count));
    }
    Put(static_cast<std::int32_t>(count));
}

void ByteWriter::PutText(std::string_view text) {
    // The complement of 0 is -1, which means none, so empty text goes out as a count of 0.
    if (text.empty()) return PutCount(0);
    if (text.size() > std::numeric_limits<std::int32_t>::max()) {
        throw Host::ArgumentOutOfRange("text too long to save: " + std::to_string(text.size()));
    }
    // Five bytes of text give -6, then the UTF-16 length, then the bytes.
    Put(~static_cast<std::int32_t>(text.size()));
    Put(std::int32_t{Host::Utf16Length(text)});
    bytes_.insert(bytes_.end(), text.begin(), text.end());
}

}  // namespace Corvane
