#pragma once

#include <memory>

#include "publisher/services/ad_mediation.h"
#include "publisher/services/attribution.h"
#include "publisher/services/device.h"
#include "publisher/services/firebase.h"
#include "publisher/services/game_analytics.h"
#include "publisher/services/permissions.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// The clients of the services outside. A port to a phone puts the real ones here; until then stand-ins answer.
struct Outside : Singleton<Outside> {
    Outside();

    std::unique_ptr<AppLifecycle> lifecycle;
    std::unique_ptr<GameShop> shop;
    std::unique_ptr<ConsentService> consent;
    std::unique_ptr<MobileAds> mobileAds;
    std::unique_ptr<TrackingPermission> tracking;
    std::unique_ptr<AgeSignalsService> ageSignals;
    std::unique_ptr<AdMediation> ads;
    std::unique_ptr<GameAnalytics> gameAnalytics;
    std::unique_ptr<Firebase> firebase;
    std::unique_ptr<Facebook> facebook;
    std::unique_ptr<AppsFlyer> appsFlyer;
    std::unique_ptr<Singular> singular;
    std::unique_ptr<TikTok> tikTok;
};

}  // namespace Brasklo
