#pragma once

#include "publisher/tools/log.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Starts the layer by itself: first the player's consent and age, then analytics, then advertisements. Whoever doesn't
// answer is left behind after a while. It stands on a node of the scene and outlives it.
class BKSDKBundleBehaviour : public Host::Script {
public:
    BKLogLevel logLevel = BKLogLevel::Debug;
    bool enableAgeSignals = true;

    void OnCreated() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

private:
    void OnConsentCallBack();
    void InitSDK();

    float waitedSeconds_ = 0;
    bool hasStarted_ = false;
};

void RegisterPublisherScripts();

}  // namespace Brasklo
