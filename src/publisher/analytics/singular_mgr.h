#pragma once

#include <string>

#include "publisher/services/attribution.h"

namespace Brasklo {

// Events, earnings and purchases for Singular.
struct SingularMgr {
    static constexpr const char* TAG = "[Singular]";

    static void Init();
    static void LogEvent(const std::string& eventName, const Parameters& args = {});
    static void InAppPurchase(const PaidGoods& product);
};

}  // namespace Brasklo
