#pragma once

#include <memory>

#include "publisher/services/ad_mediation.h"
#include "publisher/services/game_analytics.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// The clients of the services outside. A port to a phone puts the real ones here; until then stand-ins answer.
struct Outside : Singleton<Outside> {
    Outside();

    std::unique_ptr<AdMediation> ads;
    std::unique_ptr<GameAnalytics> gameAnalytics;
};

}  // namespace Brasklo
