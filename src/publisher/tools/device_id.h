#pragma once

#include <string>

namespace Brasklo {

// The same player draws the same groups at every start, and after installing the game anew where the system knows its
// device. Elsewhere an id is made once and kept.
std::string DeviceId();
void ForgetDeviceId();  // the made one

}  // namespace Brasklo
