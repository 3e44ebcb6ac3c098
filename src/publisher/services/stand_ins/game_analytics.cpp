/*
 * Flattens progression and business events into parameters and notes them through service_.
 */
#include "publisher/services/stand_ins/game_analytics.h"

namespace Brasklo {

void GameAnalyticsStandIn::NewProgressionEvent(const Progression& event) {
    // The status is written as its number: 1 for Start, 2 for Complete, 3 for Fail. Custom fields
    // follow the fixed ones and replace none, even under the same name.
    Parameters parameters{{"status", static_cast<int>(event.status)}, {"progression01", event.progression01},
                          {"progression02", event.progression02},     {"progression03", event.progression03}};
    parameters.insert(parameters.end(), event.customFields.begin(), event.customFields.end());
    service_.Note("Progression", parameters);
}

void GameAnalyticsStandIn::NewBusinessEvent(const Business& event) {
    service_.Note("Business", {{"currency", event.currency},
                               {"amount", event.amount},
                               {"itemType", event.itemType},
                               {"itemId", event.itemId},
                               {"cartType", event.cartType}});
}

}  // namespace Brasklo
