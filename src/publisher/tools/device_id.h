#pragma once

#include <string>

namespace Brasklo {

// Made once and kept: the same player draws the same groups at every start.
std::string DeviceId();

}  // namespace Brasklo
