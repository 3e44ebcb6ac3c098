#pragma once

#include <functional>
#include <string>

#include "publisher/tools/singleton.h"

namespace Brasklo {

// Films for the game. Between interstitials, and after the start, there is a pause; asking for one too early does
// nothing.
class AdManager : public SingletonNodeScript<AdManager> {
public:
    static constexpr const char* NAME = "AdManager";
    static constexpr const char* TAG = "[AdManager]";

    using CallBack = std::function<void()>;

    void Init();

    bool IsInterstitialADReady() const;
    bool IsInterstitialCanShow() const;  // nor is it too early for one
    void ShowInterstitialAD(const std::string& adName = "");
    bool IsRewardADReady() const;
    // Calls one of the two once the film was watched or can't be shown; neither for a film that the player closed.
    void ShowRewardAD(const std::string& adName, CallBack doneCallBack, CallBack failedCallBack = nullptr);

    // A strip at the bottom of the screen, as soon as there is one.
    void ShowBannerAD();
    void HideBannerAD();
    void DestoryannerAD();
    bool IsBannerADReady() const;
    float GetBannerHeigh() const;  // what the game's canvas has to leave free

    void RemoveAds();  // the interstitials, for good
    // Also while one is on its way.
    bool IsPlayingAD() const { return isPlayingAD_ || restUntilAD_ > 0; }

    void OnFrame() override;

private:
    static float GetCurrentInterstitialInterval();
    void SetPlaying(bool isPlaying);
    void ResetInterTime();
    bool ShouldUseInterForHighEcpm() const;
    void OnRVRewardUser();
    void OnRVFailedToShow();
    void OnInterEnded();
    void RetryBanner();

    CallBack rewardDoneCallBack_, rewardFailedCallBack_;
    bool isPlayingAD_ = false, isRemoveAD_ = false;
    float restUntilAD_ = 0;  // seconds in which the one that was asked for may still come

    bool waitToShowBanner_ = false;
    float curWaitBannerTime_ = 0;  // seconds

    float cutdownOpenTime_ = 0;      // seconds of the pause after the start that are left
    float interIntervalTime_ = 0;    // between two interstitials
    float curInterTime_ = 0;         // of it, so far
    bool isReadyInterTime_ = false;  // it is over
};

}  // namespace Brasklo
