#include "publisher/services/outside.h"

#include "publisher/services/stand_ins/ad_mediation.h"
#include "publisher/services/stand_ins/game_analytics.h"

namespace Brasklo {

Outside::Outside() : ads(new AdMediationStandIn), gameAnalytics(new GameAnalyticsStandIn) {}

}  // namespace Brasklo
