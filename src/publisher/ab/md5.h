#pragma once

#include <cstdint>
#include <string_view>

namespace Brasklo {

// The first four bytes of a text's MD5 as a little-endian number: the same text gives the same on every device.
std::uint32_t Md5Start(std::string_view text);

}  // namespace Brasklo
