/*
 * Loads and shows one rewarded film and one interstitial through the mediation, and turns its
 * callbacks into notices for the rest of the program. Init sets the privacy flags and starts the
 * mediation; when that reports back, SetUp connects both units and loads them. A show ends in
 * OnHidden or OnFailedToDisplay, and both load the unit again. While currentRewardShowType_ isn't
 * None, the interstitial plays the part of a rewarded film and its events go out as rewarded ones.
 */
#include "publisher/ads/ads_handler.h"

#include <algorithm>
#include <cmath>

#include "host/base/clock.h"
#include "host/base/round.h"
#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/banner_handler.h"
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
    MaxEventTracker::Instance().TrackAdView();
}

const char* NameOf(RewardShowType type) {
    static constexpr const char* names[] = {"None", "Reward", "NotReady", "HighEcpm"};
    // Indexed by the enum's value, so the order must follow RewardShowType and a new value needs
    // its name here.
    return names[static_cast<int>(type)];
}

void LogType(const std::string& message, RewardShowType type) {
    BKLog::Log(AdsHandler::TAG, "InterAsReward " + message + ", type=" + NameOf(type));
}

void ReportPlayDuration(const std::string& placement, std::int64_t start, const AdInfo& info) {
    // A second has 1e7 ticks. The start is the moment of the show call, so the wait for the film
    // counts too. Halves go to the even number: 12.5 seconds are sent as 12, 180.4 as 180, and 181
    // as 180+.
    double seconds = Host::RoundToEven(static_cast<double>(Host::GetClock().UtcTicks() - start) / 1e7);
    std::string shown = seconds > AD_PLAY_DURATION_CAP_SECONDS ? std::to_string(AD_PLAY_DURATION_CAP_SECONDS) + "+"
                                                               : Host::NumberText(seconds);
    SDKBundle::TrackCustomEvent("ad_play_duration", {placement, info.networkName, shown});
}

}  // namespace

void AdsHandler::Init() {
    GetNode().KeepAcrossScenes();
    ApplyAgeSignalsSettings();
    TikTokIaaSdkMgr::Instance().Init();
    Mediation().initialized.Add([this] { OnSdkInitialized(); });
    Mediation().InitializeSdk();
    // Says that the start was asked for, not that the service has answered. From here on IsReady
    // asks the mediation, and AdManager begins to count its pauses.
    isInitSuccess_ = true;
    BKLog::Log(TAG, "Ads Initialized");
}

void AdsHandler::ApplyAgeSignalsSettings() {
    const auto& ages = AgeSignalsMgr::Instance();
    bool isAgeRestricted = ages.ShouldRestrictAds();
    // The branch only picks the log line; the restriction is applied below in either case.
    if (const auto& result = ages.CurrentResult(); result && result->HasSharedStatus()) {
        BKLog::Log(
            TAG, Host::Format("Age Signals applied: status={0}, restricted={1}, age={2}",
                              {result->StatusName(), BKLog::Text(isAgeRestricted), result->GetAgeRangeDescription()}));
    } else {
        BKLog::Log(TAG, "No Age Signals data, using default ad settings");
    }
    Mediation().SetHasUserConsent(!isAgeRestricted);
    Mediation().SetDoNotSell(isAgeRestricted);
}

// Has to run just once: each SetUp adds another set of callbacks, and a second run would have
// every event told twice.
void AdsHandler::OnSdkInitialized() {
    SetUp(interstitial_);
    SetUp(rewarded_);
    if (SDKBundle::SDKSettings().Phone().enableBanner) BannerHandler::Instance().Init();
    if (SDKBundle::IsEnableDevMode()) {
        Mediation().ShowMediationDebugger();
        Mediation().SetVerboseLogging(true);
    }
    MaxEventTracker::Instance().OnMaxSdkInitialized();
}

const std::string& AdsHandler::IdOf(const Unit& unit) {
    const PhoneSettings& phone = SDKBundle::SDKSettings().Phone();
    return unit.format == AdFormat::Rewarded ? phone.rewardAdUnitID : phone.interstitialAdUnitID;
}

bool AdsHandler::IsReady(AdFormat format) const {
    return isInitSuccess_ &&
           Mediation().IsReady(format, IdOf(format == AdFormat::Rewarded ? rewarded_ : interstitial_));
}

// False for a rewarded film and for an interstitial that stands in for one. The answer changes
// once the show type is cleared, so a handler must ask before that.
bool AdsHandler::IsPlain(const Unit& unit) const {
    return unit.format == AdFormat::Interstitial && currentRewardShowType_ == RewardShowType::None;
}

// The callbacks keep a reference to the unit, which is a member, so this object must live as long
// as they can be called.
void AdsHandler::SetUp(Unit& unit) {
    BKLog::Log(TAG, unit.log.setUp);
    auto& callbacks = Mediation().On(unit.format);
    callbacks.loaded.Add([&](const std::string&, const AdInfo& info) {
        // Stored before the notice, so a listener already reads the new price. It stays until the
        // next good load, also after a failed one.
        unit.revenue = info.revenue;
        unit.retryAttempt = 0;
        unit.loadSucceeded.Tell();
        BKLog::Log(TAG, unit.log.loaded);
    });
    callbacks.loadFailed.Add([&](const std::string&, const AdError& error) {
        unit.loadFailed.Tell();
        BKLog::Log(TAG, Host::Format("{0}:{1}_{2}", {unit.log.loadFailed, error.message, error.code}));
        Retry(unit);
    });
    callbacks.displayed.Add([&](const std::string&, const AdInfo&) { OnDisplayed(unit); });
    callbacks.displayFailed.Add([&](const std::string&, const AdError& error) { OnFailedToDisplay(unit, error); });
    callbacks.clicked.Add([&](const std::string&, const AdInfo& info) { OnClicked(unit, info); });
    callbacks.hidden.Add([&](const std::string&, const AdInfo& info) { OnHidden(unit, info); });
    callbacks.receivedReward.Add([this](const std::string&, const AdInfo&) {
        OnRVRewardUserEvent.Tell();
        BKLog::Log(TAG, "OnRewardedAdReceivedRewardEvent");
    });
    Load(unit);
}

void AdsHandler::Load(Unit& unit) {
    if (unit.format == AdFormat::Interstitial) OnInterLoadEvent.Tell();
    BKLog::Log(TAG, unit.log.load);
    Mediation().Load(unit.format, IdOf(unit));
}

// After 2, 4, 8... seconds, never more than 64.
void AdsHandler::Retry(Unit& unit) {
    unit.retryAttempt = std::min(unit.retryAttempt + 1, 6);
    After(std::exp2(static_cast<float>(unit.retryAttempt)), [&] { Load(unit); });
}

// True only means that the request went to the mediation; the callbacks tell whether the film
// appears. After false no notice follows.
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
    if (IsInterstitialADReady() && Show(interstitial_)) BKLog::Log(TAG, "ShowInterAD");
}

void AdsHandler::ShowRewardAD() {
    Show(rewarded_);
}

void AdsHandler::ShowInterstitialAsReward(RewardShowType type) {
    if (!Show(interstitial_)) return;
    currentRewardShowType_ = type;
    interAsRewardDisplayed_ = false;
    BKLog::Log(TAG, std::string("ShowInterstitialAsReward, type=") + NameOf(type));
}

void AdsHandler::ClearInterAsRewardContext() {
    currentRewardShowType_ = RewardShowType::None;
    interAsRewardDisplayed_ = false;
}

void AdsHandler::OnDisplayed(Unit& unit) {
    bool isStandIn = unit.format == AdFormat::Interstitial && !IsPlain(unit);
    if (isStandIn && !std::exchange(interAsRewardDisplayed_, true)) OnRVRewardUserEvent.Tell();
    AdBehaviorScoreService::Instance().RecordAdPlay();
    if (IsPlain(unit)) {
        AdBehaviorScoreService::Instance().IncrementSessionInterstitialShown();
        OnInterShownEvent.Tell();
        BKLog::Log(TAG, unit.log.displayed);
        return ReportShown("Interstitial", "ad_Total_Interstitial_Showed");
    }
    OnRVShownEvent.Tell();
    ReportShown("RewardedVideo", "ad_Total_Reward_Showed");
    if (!isStandIn) return BKLog::Log(TAG, unit.log.displayed);
    SDKBundle::TrackCustomEvent(AD_TOTAL_EVENT, {"ad_Total_Replace_Rewarded_Showed", NameOf(currentRewardShowType_)});
    LogType("DisplayedEvent", currentRewardShowType_);
}

// Tries the other kind of film before the game hears of a failure. The longest way: an
// interstitial shown as HighEcpm fails, the rewarded film fails, the interstitial fails again as
// NotReady, and then OnRVFailedToShowEvent is told. NotReady never leads back to the rewarded
// film, which ends the chain.
void AdsHandler::OnFailedToDisplay(Unit& unit, const AdError& error) {
    if (IsPlain(unit)) {
        OnInterFailedToShowEvent.Tell();
    } else if (unit.format == AdFormat::Rewarded) {
        BKLog::Log(TAG, Host::Format("OnRewardedAdFailedToDisplayEvent:{0}_{1}", {error.message, error.code}));
        if (SDKBundle::SDKSettings().Phone().enableInterstitialAsReward && IsInterstitialADReady()) {
            BKLog::Log(TAG, "Reward FailedToDisplay, fallback to InterAsReward(NotReady)");
            ShowInterstitialAsReward(RewardShowType::NotReady);
        } else {
            OnRVFailedToShowEvent.Tell();
        }
    } else {
        auto type = currentRewardShowType_;
        ClearInterAsRewardContext();
        LogType("FailedToDisplay", type);
        if (type == RewardShowType::HighEcpm && IsRewardADReady()) {
            BKLog::Log(TAG, "InterAsReward HighEcpm failed, fallback to Reward");
            ShowRewardAD();
        } else {
            OnRVFailedToShowEvent.Tell();
        }
    }
    Load(unit);
}

void AdsHandler::OnHidden(Unit& unit, const AdInfo& info) {
    ReportPlayDuration(unit.name, unit.shownAt, info);
    bool isPlain = IsPlain(unit);
    if (unit.format == AdFormat::Interstitial && !isPlain) {
        LogType(std::string("HideEvent, displayed=") + BKLog::Text(interAsRewardDisplayed_), currentRewardShowType_);
        ClearInterAsRewardContext();
    }
    (isPlain ? OnInterCloseEvent : OnRVCloseEvent).Tell();
    BKLog::Log(TAG, unit.log.hidden);
    // The unit gets its next film only after this short wait, so until that has loaded IsReady can
    // be false.
    After(AD_RELOAD_DELAY_AFTER_CLOSE, [&] { Load(unit); });
}

void AdsHandler::OnClicked(Unit& unit, const AdInfo& info) {
    bool isStandIn = unit.format == AdFormat::Interstitial && !IsPlain(unit);
    (IsPlain(unit) ? OnInterClickEventEvent : OnRVClickEevent).Tell();
    BKLog::Log(TAG, isStandIn ? "InterAsReward ClickedEvent -> RVClick" : unit.log.clicked);
    MaxEventTracker::Instance().TrackAdClicked();
    AdBehaviorScoreService::Instance().OnAdClicked(unit.name, info);
}

}  // namespace Brasklo
