#pragma once

#include <functional>
#include <string>

#include "publisher/services/ad_mediation.h"
#include "publisher/services/parameters.h"

// Services that find out which advertisement brought a player, and what he earned them.
namespace Brasklo {

// What a player paid for.
struct PaidGoods {
    std::string productId, transactionId;
    std::string isoCurrencyCode;
    double localizedPrice = 0;
};

// What an advertisement earned, for services that hear of many mediators and currencies.
struct AdRevenue {
    std::string mediation, network, currency;
    double revenue = 0;
};

class Facebook {
public:
    virtual ~Facebook() = default;
    virtual void Init(const std::string& appId, const std::string& clientToken, std::function<void()> completed,
                      std::function<void(bool isGameShown)> hidden) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void SetAutoLogAppEventsEnabled(bool enabled) = 0;
    virtual void SetAdvertiserTrackingEnabled(bool enabled) = 0;
    virtual void ActivateApp() = 0;
    virtual void LogAppEvent(const std::string& name, const Parameters& parameters) = 0;
    virtual void LogPurchase(double amount, const std::string& currency, const Parameters& parameters) = 0;
};

class AppsFlyer {
public:
    virtual ~AppsFlyer() = default;
    virtual void SetIsDebug(bool isDebug) = 0;
    // The number is the game's in the shop of iOS; nothing elsewhere.
    virtual void Start(const std::string& developerKey, const std::string& iosAppId,
                       int deepLinkTimeoutMilliseconds) = 0;
    virtual void SendEvent(const std::string& name, const Parameters& parameters) = 0;
    virtual void LogAdRevenue(const AdRevenue& revenue, const Parameters& parameters) = 0;
    virtual void UpdateServerUninstallToken(const std::string& token) = 0;
};

class Singular {
public:
    struct Settings {
        std::string apiKey, secretKey, facebookAppId;
        double priceMul = 1;
    };
    virtual ~Singular() = default;
    virtual void SetGlobalProperty(const std::string& key, const std::string& value) = 0;
    virtual void Initialize(const Settings& settings) = 0;
    virtual void Event(const std::string& name, const Parameters& parameters) = 0;
    virtual void LogAdRevenue(const AdRevenue& revenue, const AdInfo& info) = 0;
    virtual void InAppPurchase(const PaidGoods& goods, const Parameters& attributes, bool isRestored) = 0;
};

class TikTok {
public:
    struct Settings {
        std::string appSecret, appId, tikTokAppId;
        bool isDebug = false, tracksPurchases = false;
    };
    virtual ~TikTok() = default;
    // Answers on a thread of its own, with the reason of a failure or an empty text.
    virtual void InitializeSdk(const Settings& settings, std::function<void(const std::string& failure)> answer) = 0;
    virtual void TrackAdRevenue(const Parameters& revenue) = 0;
};

}  // namespace Brasklo
