/*
 * Fills the tables of windows and overlays for logistics by handing them on to the list functions
 * of rush, hub sales, stations, points, speed roads and vehicles. What exactly is entered is
 * decided in those functions.
 */
#include "ui/logistics/tables.h"

#include "ui/logistics/hub_sale.h"
#include "ui/logistics/point_unlock_info.h"
#include "ui/logistics/rush.h"
#include "ui/logistics/speed_road_unlock_info.h"
#include "ui/logistics/station_info.h"
#include "ui/logistics/vehicle_emj.h"
#include "ui/logistics/vehicle_info.h"

namespace Corvane {

void ListLogisticsWindows(WindowTable& windows) {
    ListRushWindow(windows);
}

void ListLogisticsOverlays(OverlayTable& overlays) {
    ListHubSaleOverlays(overlays);
    ListStationOverlays(overlays);
    ListPointOverlays(overlays);
    ListSpeedRoadOverlay(overlays);
    ListVehicleInfoOverlay(overlays);
    ListVehicleEmjOverlay(overlays);
    ListRushItemOverlay(overlays);
}

}  // namespace Corvane
