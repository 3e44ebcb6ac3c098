#pragma once

#include <string>

namespace Brasklo {

// Groups without a remote document: each installed version draws one of the suffixes of the settings once, and the
// build version that is reported ends with it.
void SetFirstBuildVersion();
void SetupManualBuildVersion();
void ForgetLocalGroup();
std::string GetLocalSnapshot();  // for developers

}  // namespace Brasklo
