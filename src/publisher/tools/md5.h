#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Brasklo {

// Spreads texts evenly, the same on every device; it keeps no secret.
std::string Md5Text(std::string_view text);     // "900150983cd24fb0d6963f7d28e17f72" for "abc"
std::uint32_t Md5Start(std::string_view text);  // its first four bytes as a little-endian number

}  // namespace Brasklo
