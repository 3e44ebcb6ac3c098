#include "framework/serialize/byte_writer.h"

#include <limits>

#include "host/base/failure.h"

namespace Corvane {

void ByteWriter::PutCount(std::size_t count) {
    if (count > std::numeric_limits<std::int32_t>::max()) {
        throw Host::ArgumentOutOfRange("too many elements to save: " + std::to_string(count));
    }
    Put(static_cast<std::int32_t>(count));
}

}  // namespace Corvane
