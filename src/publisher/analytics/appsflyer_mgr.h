#pragma once

#include <string>

#include "host/base/task.h"
#include "publisher/services/attribution.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Events, earnings and purchases for AppsFlyer.
class AppsFlyerMgr : public Singleton<AppsFlyerMgr> {
public:
    static constexpr const char* TAG = "[AppsFlyer]";

    void Init();
    bool IsInitialized() const { return isInitialized_; }
    static bool IsConfigured();

    bool LogEvent(const std::string& eventName, const Parameters& eventProperties = {});
    void InAppPurchase(const PaidGoods& product, int count = 1);

private:
    void OnPaidEvent(const AdInfo& info);
    void RegisterUninstallToken();
    Host::Task<> RefreshUninstallToken();

    bool isInitialized_ = false;
};

}  // namespace Brasklo
