#pragma once

#include <optional>
#include <string>

#include "host/base/notice.h"
#include "publisher/services/ad_mediation.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Why an interstitial stands in for a rewarded film.
enum class RewardShowType { None, Reward, NotReady, HighEcpm };

// Keeps one rewarded film and one interstitial ready, shows them, and tells what becomes of them. An interstitial that
// stands in for a rewarded film looks like one from outside. RV is a rewarded film.
class AdsHandler : public SingletonNodeScript<AdsHandler> {
public:
    static constexpr const char* NAME = "AdsHandler";
    static constexpr const char* TAG = "[AdsHandler]";

    Host::Notice<> OnInterLoadEvent, OnInterLoadSucceedEvent, OnInterLoadFailEvent;
    Host::Notice<> OnInterShownEvent, OnInterFailedToShowEvent, OnInterCloseEvent, OnInterClickEventEvent;
    Host::Notice<> OnRVLoadSucceedEvent, OnRVLoadFailedEvent;
    Host::Notice<> OnRVShownEvent, OnRVFailedToShowEvent, OnRVCloseEvent, OnRVClickEevent, OnRVRewardUserEvent;
    Host::Notice<> OnInterRewardUserEvent, OnRVStartEvent, OnRVEndEvent;  // this service knows no such moments

    void Init();
    bool IsInitSuccess() const { return isInitSuccess_; }

    bool IsInterstitialADReady() const { return IsReady(AdFormat::Interstitial); }
    bool IsRewardADReady() const { return IsReady(AdFormat::Rewarded); }
    void ShowInterstitialAD();
    void ShowRewardAD();
    void ShowInterstitialAsReward(RewardShowType type);
    void ClearInterAsRewardContext();

    // Of the last loaded ones; -1 while unknown.
    double GetInterstitialRevenue() const { return interstitial_.revenue; }
    double GetRewardRevenue() const { return rewarded_.revenue; }
    bool HasValidInterstitialRevenue() const { return GetInterstitialRevenue() >= 0; }
    bool HasValidRewardRevenue() const { return GetRewardRevenue() >= 0; }

private:
    struct LogTexts {
        const char *setUp, *load, *loaded, *loadFailed, *displayed, *clicked, *hidden;
    };
    struct Unit {
        AdFormat format;
        std::string name;  // for reports
        LogTexts log;
        Host::Notice<>&loadSucceeded, &loadFailed;
        double revenue = -1;
        int retryAttempt = 0;      // failed loads since the last good one
        std::int64_t shownAt = 0;  // ticks of the call
    };

    static const std::string& IdOf(const Unit& unit);
    bool IsReady(AdFormat format) const;
    void SetUp(Unit& unit);
    void ApplyAgeSignalsSettings();
    void OnSdkInitialized();
    void Load(Unit& unit);
    void Retry(Unit& unit);
    bool Show(Unit& unit);

    void OnDisplayed(Unit& unit);
    void OnFailedToDisplay(Unit& unit, const AdError& error);
    void OnHidden(Unit& unit, const AdInfo& info);
    void OnClicked(Unit& unit, const AdInfo& info);
    bool IsPlain(const Unit& unit) const;  // an interstitial that is nothing else

    Unit interstitial_{
        AdFormat::Interstitial,
        "Interstitial",
        {"InitializeInterstitialAds", "OnInterLoadEvent", "OnInterLoadSucceedEvent", "OnInterstitiaLoadlFailedEvent",
         "OnInterSucceedShownEvent", "OnInterClickEventEvent", "OnInterstitialHideEvent"},
        OnInterLoadSucceedEvent,
        OnInterLoadFailEvent};
    Unit rewarded_{AdFormat::Rewarded,
                   "Rewarded",
                   {"InitializeRewardedAds", "LoadRewardedAd", "OnRewardedAdLoadedEvent", "OnRewardedAdFailedEvent",
                    "OnRewardedAdDisplayedEvent", "OnRewardedAdClickedEvent", "OnRewardedAdHideEvent"},
                   OnRVLoadSucceedEvent,
                   OnRVLoadFailedEvent};
    RewardShowType currentRewardShowType_ = RewardShowType::None;
    bool interAsRewardDisplayed_ = false;
    bool isInitSuccess_ = false;
};

}  // namespace Brasklo
