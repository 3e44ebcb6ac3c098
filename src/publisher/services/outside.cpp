#include "publisher/services/outside.h"

#include "publisher/services/stand_ins/ad_mediation.h"
#include "publisher/services/stand_ins/analytics.h"
#include "publisher/services/stand_ins/device.h"
#include "publisher/services/stand_ins/permissions.h"

namespace Brasklo {

// Members are built in their order in the struct.
Outside::Outside()
    : lifecycle(new AppLifecycleStandIn),
      shop(new GameShopStandIn),
      consent(new ConsentStandIn),
      mobileAds(new MobileAdsStandIn),
      tracking(new TrackingPermissionStandIn),
      ageSignals(new AgeSignalsStandIn),
      ads(new AdMediationStandIn),
      gameAnalytics(new GameAnalyticsStandIn),
      firebase(new FirebaseStandIn),
      facebook(new FacebookStandIn),
      appsFlyer(new AppsFlyerStandIn),
      singular(new SingularStandIn),
      tikTok(new TikTokStandIn) {}

}  // namespace Brasklo
