#pragma once

#include "publisher/tools/log.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Starts the layer by itself: it stands on a node of the scene and outlives it.
class BKSDKBundleBehaviour : public Host::Script {
public:
    BKLogLevel logLevel = BKLogLevel::Debug;

    void OnCreated() override;
};

void RegisterPublisherScripts();

}  // namespace Brasklo
