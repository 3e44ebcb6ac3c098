#pragma once

#include <string>
#include <vector>

#include "publisher/services/ad_mediation.h"
#include "publisher/tools/held_calls.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Events for Facebook, and earnings from films as purchases once they reach an amount that depends on the country.
class FBMgr : public Singleton<FBMgr> {
public:
    static constexpr const char* TAG = "[Facebook]";

    bool Init();                 // false: it has to be tried again
    void OnApplicationResume();  // tries a failed start again
    bool IsReady() const;
    static bool IsConfigured();

    bool LogEvent(const std::string& eventName, const Parameters& parameters = {});
    bool LogPurchase(double amount, const std::string& currency, const Parameters& parameters = {});

private:
    static constexpr std::size_t MAX_STORED_EVENT_COUNT = 200;
    struct StoredPurchase {
        double amount;
        std::string currency;
        Parameters parameters;
    };

    void TryInitialize();
    void InitCallback();
    static void OnHideHost(bool isGameShown);
    void CompleteInitialization();
    bool TrackPurchase(const StoredPurchase& purchase);
    void SendStored();
    void OnPaidEvent(const AdInfo& info);

    bool isRequested_ = false, isInitializing_ = false;
    std::vector<StoredPurchase> storedPurchases_;
    HeldCalls storedEvents_{MAX_STORED_EVENT_COUNT}, storedComplexEvents_{MAX_STORED_EVENT_COUNT};
};

}  // namespace Brasklo
