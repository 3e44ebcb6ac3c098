#include "ui/logistics/tables.h"

#include "ui/logistics/hub_sale.h"
#include "ui/logistics/station_info.h"

namespace Corvane {

void ListLogisticsOverlays(OverlayTable& overlays) {
    ListHubSaleOverlays(overlays);
    ListStationOverlays(overlays);
}

}  // namespace Corvane
