#pragma once

#include <optional>
#include <string>

#include "publisher/start/age_signals.h"

namespace Brasklo {

// Starts the layer by itself: first the player's consent, leave to track him and age, one after the other; then
// analytics and advertisements. Whoever doesn't answer is left behind after a while. It stands on a node of the scene
// and outlives it.
class BKSDKBundleBehaviour : public Host::Script {
public:
    BKLogLevel logLevel = BKLogLevel::Debug;
    bool enableAgeSignals = true;
    float ageSignalsTimeout = 5;  // seconds

    static const std::optional<AgeSignalsResult>& GetAgeSignalsResult();
    static bool IsUserAdult();  // as far as anybody knows
    static bool ShouldRestrictAds();

    // Of the time since the meter last told.
    float GetIntervalFPS() const { return static_cast<float>(intervalFrameCount_) / elapsedIntervalTime_; }
    float GetIntervalFrameMS() const { return elapsedIntervalTime_ * 1000 / static_cast<float>(intervalFrameCount_); }

    void OnCreated() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

private:
    void InitializeBaseComponents();
    void StartGDPRFlow();
    void OnConsentCallBack();
    void StartATTFlow(const std::string& reason);
    void OnTrackCallBack();
    void ContinueWithoutATT(const std::string& reason);
    void RequestFallbackATT(const std::string& reason) { ContinueWithoutATT(reason); }
    void TryStartAgeSignalsFlow();
    void OnAgeSignalsComplete();
    void TryInitSDK();
    void InitSDK();

    bool IsLate(const char* what) const;
    void HandleCallbackTimeout();
    void HandleTimeout();
    void ForceTheStart();
    void UpdateFPS();

    std::optional<bool> isInitialized_;  // none: never started; false: it goes on, or failed
    bool sdkInitStarted_ = false;
    bool consentCompleted_ = false, attCompleted_ = false, ageSignalsCompleted_ = false, attRequestStarted_ = false;
    int consentListener_ = 0, trackingListener_ = 0, ageListener_ = 0;

    bool isWaitCallBack_ = false;
    float curWaitCallBackTime_ = 0;  // seconds since the start or the consent
    int lastLogSec_ = -1;

    float elapsedIntervalTime_ = 0;
    int intervalFrameCount_ = 0;
};

void RegisterPublisherScripts();

}  // namespace Brasklo
