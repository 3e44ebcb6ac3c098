/*
 * Decides when an interstitial may be shown, picks the film for a reward request and brings the
 * answer back to the game. OnFrame counts the pause after the start, then the one between
 * interstitials, and ShowInterstitialAD refuses until both are over. What became of a film arrives
 * later, through the notices of AdsHandler that Init subscribes to; they end the playing state,
 * restart the pause or settle the stored reward callbacks. Init therefore has to run before the
 * rest.
 */
#include "publisher/ads/ad_manager.h"

#include <algorithm>
#include <utility>

#include "host/base/clock.h"
#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/ads/banner_handler.h"
#include "publisher/sdk_bundle.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr const char* AD_IS_FIRST_OPEN = "AD_IS_FIRST_OPEN";
constexpr const char* REMOVE_AD_KEY = "REMOVE_NO_KEY";
constexpr const char* REWARD_AD_COUNT = "PLAYER_AD_COUNT";
constexpr const char* INTERSTITIAL_AD_COUNT = "PLAYER_INTERSTITIAL_AD_COUNT";
constexpr float delayRewardTime = 0.1f;
constexpr float longestSilence = 3;  // a service that takes longer may never answer

void SetFlag(const char* key, bool value) {
    Preferences::SetInt(key, value ? 1 : -1);
}

void CountAd(const char* key, const char* name) {
    int count = Preferences::GetInt(key) + 1;
    Preferences::SetInt(key, count);
    // Only these totals are reported: the fifth rewarded film sends ad_Reward_Count_5, the sixth
    // nothing, and past 20 the count just goes on in the preferences.
    static constexpr int adCountList[] = {1, 5, 10, 15, 20};
    if (std::ranges::count(adCountList, count) == 0) return;
    std::string event = Host::Format("ad_{0}_Count_{1}", {name, count});
    SDKBundle::TrackFirebaseCustomEvent(event);
    SDKBundle::TrackSingularCustomEvent(event);
}

// Watched to the end.
void Score(LivingDaysAdActionType action) {
    AdBehaviorScoreService::Instance().AddLivingDaysAdRecord(action);
    AdBehaviorScoreService::Instance().RecordAdCompleted();
}

// Runs when a film is asked for, not when it appears. Reward and Shop give
// ad_aa_Reward_Showed:ad_Shop_Reward_Showed, even if an interstitial stands in.
void TrackShow(const std::string& kind, const std::string& adName) {
    SDKBundle::TrackCustomEvent("ad_aa_Total_Event",
                                {Host::Format("ad_aa_{0}_Showed:ad_{1}_{0}_Showed", {kind, adName})});
}

}  // namespace

void AdManager::Init() {
    GetNode().KeepAcrossScenes();
    AdBehaviorScoreService::Instance().OnColdStart();
    isRemoveAD_ = Preferences::GetInt(REMOVE_AD_KEY, -1) == 1;
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    bool isFirstOpen = Preferences::GetInt(AD_IS_FIRST_OPEN, 1) == 1;
    if (settings.enableOpenIntervalTime) {
        cutdownOpenTime_ =
            isFirstOpen ? settings.firstOpenInterstitialIntervalTime : settings.OpenInterstitialIntervalTime;
        interIntervalTime_ = cutdownOpenTime_;
        // Used up only while the pause after the start is switched on. With the setting off, the
        // flag is written back as true and the special first pause stays due.
        isFirstOpen = false;
    } else {
        interIntervalTime_ = GetCurrentInterstitialInterval();
    }
    // Starts full, so without a pause after the start an interstitial is due in the first counted
    // frame. With one, its length counts toward the interval: after 30 seconds at the start and an
    // interval of 40, about 10 more are needed.
    curInterTime_ = interIntervalTime_;
    SetFlag(AD_IS_FIRST_OPEN, isFirstOpen);
    SavePreferences();

    auto& ads = AdsHandler::Instance();
    ads.OnInterCloseEvent.Add([this] {
        // Scored before OnInterEnded, which asks the same service for the next pause, so this film
        // can already count in it.
        Score(LivingDaysAdActionType::ClosedInterAd);
        OnInterEnded();
    });
    for (auto* shown : {&ads.OnInterShownEvent, &ads.OnRVShownEvent}) shown->Add([this] { SetPlaying(true); });
    ads.OnRVCloseEvent.Add([this] { SetPlaying(false); });
    ads.OnRVRewardUserEvent.Add([this] { OnRVRewardUser(); });
    ads.OnRVFailedToShowEvent.Add([this] { OnRVFailedToShow(); });
    ads.OnInterFailedToShowEvent.Add([this] { OnInterEnded(); });
    ads.Init();
}

float AdManager::GetCurrentInterstitialInterval() {
    return AdBehaviorScoreService::IsEnabled() ? AdBehaviorScoreService::Instance().GetCurrentInterstitialCooldown()
                                               : SDKBundle::SDKSettings().interstitialIntervalTime;
}

// Runs when an interstitial is asked for, when it ends and after a reward, so the pause is counted
// from the latest of these.
void AdManager::ResetInterTime() {
    curInterTime_ = 0;
    isReadyInterTime_ = false;
    interIntervalTime_ = GetCurrentInterstitialInterval();
}

void AdManager::SetPlaying(bool isPlaying) {
    isPlayingAD_ = isPlaying;
    restUntilAD_ = 0;
}

void AdManager::OnFrame() {
    // Unscaled time, so IsPlayingAD stops waiting for a silent service after three seconds even if
    // the game has stopped its own time.
    restUntilAD_ = std::max(0.0f, restUntilAD_ - Host::GetClock().unscaledFrameDelta);
    // Stands before the return below, because a waiting banner must go on retrying when
    // interstitials are removed or already due.
    RetryBanner();
    if (!AdsHandler::Instance().IsInitSuccess() || isRemoveAD_ || isReadyInterTime_) return;
    float seconds = Host::GetClock().frameDelta;
    if (cutdownOpenTime_ > 0) {
        cutdownOpenTime_ = std::max(0.0f, cutdownOpenTime_ - seconds);
        if (cutdownOpenTime_ > 0) return;
        interIntervalTime_ = GetCurrentInterstitialInterval();
    }
    curInterTime_ += seconds;
    if (curInterTime_ < interIntervalTime_) return;
    curInterTime_ = 0;
    // The return above now keeps the count still until ResetInterTime, so a long wait doesn't save
    // up a second interstitial.
    isReadyInterTime_ = true;
}

bool AdManager::IsInterstitialADReady() const {
    return AdsHandler::Instance().IsInterstitialADReady();
}

bool AdManager::IsInterstitialCanShow() const {
    return cutdownOpenTime_ <= 0 && !isRemoveAD_ && isReadyInterTime_ && IsInterstitialADReady();
}

void AdManager::ShowInterstitialAD(const std::string& adName) {
    if (cutdownOpenTime_ > 0) return BKLog::Log(TAG, "Skip Inter, CutDown Open Time");
    if (isRemoveAD_ || !isReadyInterTime_) {
        return BKLog::Log(TAG, Host::Format("Skip Inter, IsRemoveAD_{0}:InterTime_{1}",
                                            {BKLog::Text(isRemoveAD_), BKLog::Text(isReadyInterTime_)}));
    }
    if (!IsInterstitialADReady()) return;
    if (!adName.empty()) TrackShow("Interstitial", adName);
    // Set before the call: an answer that came within it clears this through SetPlaying, and
    // setting it afterwards would claim a film for three seconds more.
    restUntilAD_ = longestSilence;
    AdsHandler::Instance().ShowInterstitialAD();
    CountAd(INTERSTITIAL_AD_COUNT, "Interstitial");
    ResetInterTime();
}

// RemoveAds has no say here: an interstitial may still stand in for a rewarded film.
bool AdManager::IsRewardADReady() const {
    return AdsHandler::Instance().IsRewardADReady() ||
           (SDKBundle::SDKSettings().Phone().enableInterstitialAsReward && IsInterstitialADReady());
}

// Both prices must be known, and a tie goes to the rewarded film: 0.02 against 0.01 picks the
// interstitial, 0.01 against 0.01 doesn't.
bool AdManager::ShouldUseInterForHighEcpm() const {
    auto& ads = AdsHandler::Instance();
    return ads.HasValidRewardRevenue() && ads.HasValidInterstitialRevenue() &&
           ads.GetInterstitialRevenue() > ads.GetRewardRevenue();
}

void AdManager::ShowRewardAD(const std::string& adName, CallBack doneCallBack, CallBack failedCallBack) {
    auto& ads = AdsHandler::Instance();
    bool isRewardReady = ads.IsRewardADReady();
    if (!IsRewardADReady()) {  // what an earlier film still has to bring stays promised
        BKLog::Log(TAG, "ShowRewardAD -> Failed, nothing ready");
        if (failedCallBack) failedCallBack();
        return;
    }
    // A film closed without a reward leaves both callbacks here, uncalled, until the next request
    // replaces them.
    rewardDoneCallBack_ = std::move(doneCallBack);
    rewardFailedCallBack_ = std::move(failedCallBack);
    AdBehaviorScoreService::Instance().AddLivingDaysAdRecord(LivingDaysAdActionType::ClickRewardAdBtn);
    TrackShow("Reward", adName);
    restUntilAD_ = longestSilence;

    bool canReplace = SDKBundle::SDKSettings().Phone().enableInterstitialAsReward && ads.IsInterstitialADReady();
    if (!isRewardReady) {
        ads.ShowInterstitialAsReward(RewardShowType::NotReady);
        BKLog::Log(TAG, "ShowRewardAD -> InterAsReward(NotReady)");
    } else if (canReplace && ShouldUseInterForHighEcpm()) {
        ads.ShowInterstitialAsReward(RewardShowType::HighEcpm);
        BKLog::Log(TAG, "ShowRewardAD -> InterAsReward(HighEcpm)");
    } else {
        ads.ShowRewardAD();
        BKLog::Log(TAG, "ShowRewardAD -> Reward");
    }
}

// The service may still have its film on the screen, so the game gets its word a moment later. The pause comes last: it
// depends on whether the film was watched.
void AdManager::OnRVRewardUser() {
    rewardFailedCallBack_ = nullptr;
    // The callback moves into the delayed step, so a new request within that 0.1 seconds can't
    // replace it.
    AfterRealTime(delayRewardTime, [this, done = std::exchange(rewardDoneCallBack_, nullptr)] {
        // Each step is tried by itself, so an exception in the game's callback doesn't cost the
        // count, the score or the new pause.
        if (done) BKLog::Try(TAG, "Reward callback exception: ", done);
        BKLog::Try(TAG, "Reward count exception: ", [] { CountAd(REWARD_AD_COUNT, "Reward"); });
        BKLog::Try(TAG, "Reward score record exception: ", [] { Score(LivingDaysAdActionType::GainRewardAd); });
        ResetInterTime();
    });
}

void AdManager::OnRVFailedToShow() {
    SetPlaying(false);
    rewardDoneCallBack_ = nullptr;
    // Emptied before the call, because the game may ask for another film inside it, and the
    // callbacks of that one must survive.
    if (auto failed = std::exchange(rewardFailedCallBack_, nullptr)) failed();
}

void AdManager::OnInterEnded() {
    SetPlaying(false);
    ResetInterTime();
}

void AdManager::ShowBannerAD() {
    // Until the banner service is up only the wish is noted, and RetryBanner repeats this call
    // about once a second.
    waitToShowBanner_ = !BannerHandler::Instance().BannerInitialize();
    if (!waitToShowBanner_) BannerHandler::Instance().ShowBanner();
}

void AdManager::RetryBanner() {
    constexpr float secondsBetween = 1;
    if (!waitToShowBanner_) return;
    curWaitBannerTime_ += Host::GetClock().frameDelta;
    if (curWaitBannerTime_ < secondsBetween) return;
    curWaitBannerTime_ = 0;
    ShowBannerAD();
}

void AdManager::HideBannerAD() {
    // Without this, a banner still waiting for its service would appear after the game had hidden
    // it.
    waitToShowBanner_ = false;
    curWaitBannerTime_ = 0;
    BannerHandler::Instance().HideBanner();
}

void AdManager::DestoryannerAD() {
    HideBannerAD();
    BannerHandler::Instance().DestroyBanner();
}

bool AdManager::IsBannerADReady() const {
    return BannerHandler::Instance().IsBannerLoad();
}

float AdManager::GetBannerHeigh() const {
    return BannerHandler::Instance().GetBannerHeigh();
}

void AdManager::RemoveAds() {
    isRemoveAD_ = true;
    SetFlag(REMOVE_AD_KEY, true);
    SavePreferences();
    BKLog::Log(TAG, "Remove Inter AD Success!");
}

}  // namespace Brasklo
