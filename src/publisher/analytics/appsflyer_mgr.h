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

    bool Init();   // false: it has to be tried again
    void Clear();  // hears of nothing any more, until the next start
    bool IsInitialized() const { return isInitialized_; }
    static bool IsConfigured();

    bool LogEvent(const std::string& eventName, const Parameters& eventProperties = {});
    void InAppPurchase(const PaidGoods& product, const Parameters& attributes = {}, int count = 1);

private:
    void OnPaidEvent(const std::string& adUnitId, const AdInfo& info);
    void RegisterUninstallTokenAfterFirebaseReady();
    void RegisterUninstallTokenCallbacks();
    Host::Task<> RefreshCurrentUninstallToken();

    bool isInitialized_ = false;
    AdMediation::RevenueIds revenueIds_{};
    int tokenListener_ = 0;
};

// The way to whichever service finds out what brought the player.
struct AttributionDispatcher {
    static bool Init() { return AppsFlyerMgr::Instance().Init(); }
    static void LogEvent(const std::string& eventName, const Parameters& eventProperties);
    static void InAppPurchase(const PaidGoods& product, const Parameters& attributes, int count);
};

}  // namespace Brasklo
