#include "publisher/ads/ads_handler.h"

#include <algorithm>
#include <cmath>

#include "host/base/clock.h"
#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/max_event_tracker.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/tiktok_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/start/age_signals.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr const char* AD_TOTAL_EVENT = "ad_aa_Total_Event";
constexpr int AD_PLAY_DURATION_CAP_SECONDS = 180;
constexpr float AD_RELOAD_DELAY_AFTER_CLOSE = 0.3f;

AdMediation& Mediation() {
    return *Outside::Instance().ads;
}

void ReportShown(const std::string& adType, const std::string& event) {
    SDKBundle::TrackCustomEvent(AD_TOTAL_EVENT, {event});
    AnalyticsManager::Instance().TrackAdShown(adType, event);
    SDKBundle::TrackFirebaseCustomEvent(event);
    SDKBundle::TrackSingularCustomEvent(event);
    SDKBundle::TrackAppsFlyerCustomEvent(event);
    MaxEventTracker::Instance().TrackEvent("ad_view");
}

void ReportPlayDuration(const std::string& placement, std::int64_t start, const AdInfo& info) {
    double seconds = Host::RoundToEven(static_cast<double>(Host::GetClock().UtcTicks() - start) / 1e7);
    std::string shown = seconds > AD_PLAY_DURATION_CAP_SECONDS ? std::to_string(AD_PLAY_DURATION_CAP_SECONDS) + "+"
                                                               : Host::NumberText(seconds);
    SDKBundle::TrackCustomEvent("ad_play_duration", {placement, info.networkName, shown});
}

}  // namespace

void AdsHandler::Init() {
    bool isAgeRestricted = AgeSignalsMgr::Instance().ShouldRestrictAds();
    Mediation().SetHasUserConsent(!isAgeRestricted);
    Mediation().SetDoNotSell(isAgeRestricted);
    TikTokIaaSdkMgr::Instance().Init();
    Mediation().initialized.Add([this] {
        SetUp(interstitial_);
        SetUp(rewarded_);
        MaxEventTracker::Instance().OnMaxSdkInitialized();
    });
    Mediation().InitializeSdk();
    isInitSuccess_ = true;
    BKLog::Log(TAG, "Ads Initialized");
}

const std::string& AdsHandler::IdOf(const Unit& unit) {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    return unit.format == AdFormat::Rewarded ? settings.androidRewardAdUnitID : settings.androidInterstitialAdUnitID;
}

bool AdsHandler::IsReady(AdFormat format) const {
    return isInitSuccess_ &&
           Mediation().IsReady(format, IdOf(format == AdFormat::Rewarded ? rewarded_ : interstitial_));
}

bool AdsHandler::IsPlain(const Unit& unit) const {
    return unit.format == AdFormat::Interstitial && currentRewardShowType_ == RewardShowType::None;
}

void AdsHandler::SetUp(Unit& unit) {
    auto& callbacks = Mediation().On(unit.format);
    callbacks.loaded.Add([&](const AdInfo& info) {
        unit.revenue = info.revenue;
        unit.retryAttempt = 0;
        unit.loadSucceeded.Tell();
    });
    callbacks.loadFailed.Add([&](const AdError& error) {
        BKLog::Log(TAG, Host::Format("{0} failed to load:{1}_{2}", {unit.name, error.message, error.code}));
        unit.loadFailed.Tell();
        Retry(unit);
    });
    callbacks.displayed.Add([&](const AdInfo&) { OnDisplayed(unit); });
    callbacks.displayFailed.Add([&](const AdError& error) { OnFailedToDisplay(unit, error); });
    callbacks.clicked.Add([&](const AdInfo& info) { OnClicked(unit, info); });
    callbacks.hidden.Add([&](const AdInfo& info) { OnHidden(unit, info); });
    callbacks.receivedReward.Add([this](const AdInfo&) { OnRVRewardUserEvent.Tell(); });
    Load(unit);
}

void AdsHandler::Load(Unit& unit) {
    if (unit.format == AdFormat::Interstitial) OnInterLoadEvent.Tell();
    BKLog::Log(TAG, "Load " + unit.name);
    Mediation().Load(unit.format, IdOf(unit));
}

// After 2, 4, 8... seconds, never more than 64.
void AdsHandler::Retry(Unit& unit) {
    unit.retryAttempt = std::min(unit.retryAttempt + 1, 6);
    After(std::exp2(static_cast<float>(unit.retryAttempt)), [&] { Load(unit); });
}

bool AdsHandler::Show(Unit& unit) {
    if (!isInitSuccess_) {
        BKLog::Log(TAG, "Max not Initialize");
        return false;
    }
    unit.shownAt = Host::GetClock().UtcTicks();
    Mediation().Show(unit.format, IdOf(unit));
    return true;
}

void AdsHandler::ShowInterstitialAD() {
    if (IsInterstitialADReady()) Show(interstitial_);
}

void AdsHandler::ShowRewardAD() {
    Show(rewarded_);
}

void AdsHandler::ShowInterstitialAsReward(RewardShowType type) {
    if (!Show(interstitial_)) return;
    currentRewardShowType_ = type;
    interAsRewardDisplayed_ = false;
}

void AdsHandler::OnDisplayed(Unit& unit) {
    bool isStandIn = unit.format == AdFormat::Interstitial && !IsPlain(unit);
    if (isStandIn && !std::exchange(interAsRewardDisplayed_, true)) OnRVRewardUserEvent.Tell();
    AdBehaviorScoreService::Instance().RecordAdPlay();
    if (IsPlain(unit)) {
        AdBehaviorScoreService::Instance().IncrementSessionInterstitialShown();
        OnInterShownEvent.Tell();
        return ReportShown("Interstitial", "ad_Total_Interstitial_Showed");
    }
    OnRVShownEvent.Tell();
    ReportShown("RewardedVideo", "ad_Total_Reward_Showed");
    if (!isStandIn) return;
    const char* reason = currentRewardShowType_ == RewardShowType::NotReady ? "NotReady" : "HighEcpm";
    SDKBundle::TrackCustomEvent(AD_TOTAL_EVENT, {"ad_Total_Replace_Rewarded_Showed", reason});
}

void AdsHandler::OnFailedToDisplay(Unit& unit, const AdError& error) {
    BKLog::Log(TAG, Host::Format("{0} failed to display:{1}_{2}", {unit.name, error.message, error.code}));
    if (IsPlain(unit)) {
        OnInterFailedToShowEvent.Tell();
    } else if (unit.format == AdFormat::Rewarded) {
        if (SDKBundle::SDKSettings().enableAndroidInterstitialAsReward && IsInterstitialADReady()) {
            ShowInterstitialAsReward(RewardShowType::NotReady);
        } else {
            OnRVFailedToShowEvent.Tell();
        }
    } else {
        auto type = std::exchange(currentRewardShowType_, RewardShowType::None);
        interAsRewardDisplayed_ = false;
        type == RewardShowType::HighEcpm&& IsRewardADReady() ? ShowRewardAD() : OnRVFailedToShowEvent.Tell();
    }
    Load(unit);
}

void AdsHandler::OnHidden(Unit& unit, const AdInfo& info) {
    ReportPlayDuration(unit.name, unit.shownAt, info);
    bool isPlain = IsPlain(unit);
    if (unit.format == AdFormat::Interstitial) {
        currentRewardShowType_ = RewardShowType::None;
        interAsRewardDisplayed_ = false;
    }
    (isPlain ? OnInterCloseEvent : OnRVCloseEvent).Tell();
    After(AD_RELOAD_DELAY_AFTER_CLOSE, [&] { Load(unit); });
}

void AdsHandler::OnClicked(Unit& unit, const AdInfo& info) {
    (IsPlain(unit) ? OnInterClickEventEvent : OnRVClickEevent).Tell();
    MaxEventTracker::Instance().TrackEvent("ad_clicked");
    AdBehaviorScoreService::Instance().OnAdClicked(info);
}

}  // namespace Brasklo
