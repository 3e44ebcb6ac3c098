#include "publisher/analytics/singular_mgr.h"

#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"

namespace Brasklo {

namespace {

template <class Call>
void Tell(const std::string& otherwise, Call&& call) {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (settings.SingularAPIkey.empty() || settings.SingularSecretkey.empty()) return;
    BKLog::Try(SingularMgr::TAG, otherwise, [&] { call(*Outside::Instance().singular); });
}

}  // namespace

void SingularMgr::Init() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    if (settings.SingularAPIkey.empty() || settings.SingularSecretkey.empty()) {
        return BKLog::LogW(TAG, "Singular API key or secret is empty, skip initialization.");
    }
    Outside::Instance().ads->OnRevenuePaid([](AdFormat, const AdInfo& info) {
        Tell("AdRevenue failed: ", [&](Singular& service) { service.AdRevenue(info); });
    });
    Tell("Init failed: ", [&](Singular& service) {
        service.SetGlobalProperty("app version", SDKBundle::AppVersion());
        service.Initialize(
            {settings.SingularAPIkey, settings.SingularSecretkey, settings.facebookAppId, SDKBundle::PRICE_MUL});
        BKLog::Log(TAG, "Initializing SingularSDK");
    });
}

void SingularMgr::LogEvent(const std::string& eventName, const Parameters& args) {
    Tell("LogEvent failed: " + eventName + ", ", [&](Singular& service) { service.Event(eventName, args); });
}

void SingularMgr::InAppPurchase(const PaidGoods& product) {
    Tell("InAppPurchase failed: ", [&](Singular& service) { service.InAppPurchase(product); });
}

}  // namespace Brasklo
