#pragma once

#include <string>
#include <vector>

#include "publisher/services/ad_mediation.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

enum class LivingDaysAdActionType {  // as stored
    None = 0,
    ClickRewardAdBtn = 2,
    GainRewardAd = 4,
    ClosedInterAd = 6,
    ClickAd = 8,
    AdQuitGame = 10,
    AdLeaveGame = 12,
};

// How sure it is that an advertisement led the player out of the game.
enum class AdQuitConfidence { None, Low, Medium, High };

// Learns from what the player does with films how long he should be left in peace between interstitials. Does nothing
// while the settings have it off.
class AdBehaviorScoreService : public Singleton<AdBehaviorScoreService> {
public:
    static constexpr const char* TAG = "[AdBehaviorScore]";

    static bool IsEnabled();
    void OnColdStart();

    void AddLivingDaysAdRecord(LivingDaysAdActionType actionType);
    void RecordAdPlay();
    void RecordAdPlayIncomplete() { RecordAdPlay(); }  // until it is completed
    void RecordAdCompleted();
    void IncrementSessionInterstitialShown() { ++sessionInterstitialShownCount_; }
    float GetCurrentInterstitialCooldown() const;  // seconds
    int GetLivingDaysAdActionScore() const;
    float GetAdCompletedRate() const;

    // Whether an advertisement leads out of the game: a click, and the game in the background right after it. The
    // device tells of the background before it may end the game, so the note of it is written by then.
    void OnAdClicked(const std::string& adFormat, const AdInfo& info);
    void OnHostPause();
    void OnForegroundReturn();

    void OnCreated() override;

private:
    struct ActionRecord {
        std::int64_t timestampUtcTicks;
        int livingDays;
        LivingDaysAdActionType actionType;
    };
    struct CompletedSample {
        std::int64_t timestampUtcTicks;
        bool completed = false;
        bool lockedIncomplete = false;  // the player left through the advertisement
    };
    struct ClickJump {
        std::int64_t clickUtcTicks = 0;  // 0: there was no click
        std::int64_t backgroundUtcTicks = 0, foregroundUtcTicks = 0;
        bool sawHostPauseAfterClick = false, sawNativeBackgroundAfterClick = false, sawForegroundReturn = false;
        AdQuitConfidence confidence = AdQuitConfidence::None;
        std::string sessionId;
        std::string adFormat, adUnitId, networkName, placement, creativeId;
    };

    void ResolvePendingAdClickJump();
    void ObserveLifecycle();
    void OnNativeBackground();
    void SeeBackground(bool ClickJump::*sign, const char* name);
    float GetTierMultiplier() const;
    void LockLatestIncompleteSample();
    void ReadProfile();
    std::string ProfileText() const;
    void SaveProfile();

    std::vector<ActionRecord> livingDaysAdRecords_;
    std::vector<CompletedSample> adCompletedSamples_;
    ClickJump pendingAdClickJump_;
    int sessionInterstitialShownCount_ = 0;
};

}  // namespace Brasklo
