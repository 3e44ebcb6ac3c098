#pragma once

#include <optional>
#include <string>

#include "publisher/tools/log.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Starts the layer by itself: first the player's consent, leave to track him and age, one after the other; then
// analytics and advertisements. Whoever doesn't answer is left behind after a while. It stands on a node of the scene
// and outlives it.
class BKSDKBundleBehaviour : public Host::Script {
public:
    BKLogLevel logLevel = BKLogLevel::Debug;
    bool enableAgeSignals = true;

    void OnCreated() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

private:
    void StartGDPRFlow();
    void OnConsentCallBack();
    void StartATTFlow(const std::string& reason);
    void OnTrackCallBack();
    void ContinueWithoutATT(const std::string& reason);
    void StartAgeSignalsFlow();
    void OnAgeSignalsComplete();
    void InitSDK();
    void HandleTimeout();
    std::string Progress() const;

    bool consentCompleted_ = false, attCompleted_ = false, ageSignalsCompleted_ = false;
    bool sdkInitStarted_ = false;
    float curWaitCallBackTime_ = 0;  // seconds since the start or the consent
    int lastLogSec_ = -1;
};

void RegisterPublisherScripts();

}  // namespace Brasklo
