#pragma once

#include "host/base/device.h"

namespace Brasklo {

// Where it isn't iOS, the layer behaves as on Android: `--platform iOS` shows the difference.
inline bool IsIOS() {
    return Host::PlatformName() == "iOS";
}

}  // namespace Brasklo
