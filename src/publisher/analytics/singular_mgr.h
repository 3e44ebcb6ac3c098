#pragma once

#include <string>

#include "publisher/services/attribution.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Events, earnings and purchases for Singular.
class SingularMgr : public Singleton<SingularMgr> {
public:
    static constexpr const char* TAG = "[Singular]";

    bool Init();  // false: it has to be tried again
    static void LogEvent(const std::string& eventName, const Parameters& args = {});
    static void InAppPurchase(const PaidGoods& product, const Parameters& attributes = {}, bool isRestored = false);

private:
    static void OnPaidEvent(const AdInfo& info);
    bool hearsOfRevenue_ = false;
};

}  // namespace Brasklo
