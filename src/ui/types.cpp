#include "ui/types.h"

#include "host/assets/script_factory.h"
#include "ui/framework/loop_scroll_view.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/logistics/hub_sale.h"
#include "ui/logistics/point_unlock_info.h"
#include "ui/logistics/rush.h"
#include "ui/logistics/speed_road_unlock_info.h"
#include "ui/logistics/station_info.h"
#include "ui/logistics/vehicle_emj.h"
#include "ui/logistics/vehicle_info.h"
#include "ui/main/main_window.h"
#include "ui/main/producer_manual_available_info.h"
#include "ui/main/producer_process_info.h"
#include "ui/main/producer_reset.h"
#include "ui/main/producer_unlock_info.h"
#include "ui/main/producer_upgrade_info.h"
#include "ui/main/unlock_first_child.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"
#include "ui/side/camera_tips.h"
#include "ui/side/worlds.h"

namespace Corvane {

void RegisterUiTypes(Types& types) {
    RegisterButtonTypes(types);
    RegisterTextTypes(types);
    RegisterCurrencyBarTypes(types);
    AddWidgets<ESProgressBar, ESProgressBarMul, ESMenu, ESMenuGroup, ESGetRewardItem>(types);
}

void RegisterUiScripts() {
    using Host::Field;
    Host::ScriptFactory::Add<LoopScrollView>(
        "loop",
        {Field("cell", &LoopScrollView::cell), Field("size", &LoopScrollView::cellSize),
         Field("spacing", &LoopScrollView::spacing), Field("columns", &LoopScrollView::columns)},
        true);
    Host::ScriptFactory::Add<UIButton>("hold", {}, true);
}

void ListUiWindows(WindowTable& windows) {
    using enum UIWindowType;
    windows.Add<UICurrencyBar>(Under);
    windows.Add<UIMain>(Normal);
    windows.Add<UIProducerReset>(Normal);
    windows.Add<UIRush>(Normal);
    windows.Add<UIWorldUnlock>(Normal);
    windows.Add<UIGetRewardBattlePass>(Normal);
    windows.Add<UIGetRewardEngineer>(Normal);
    windows.Add<UIGetReward>(Other);
}

void ListUiOverlays(OverlayTable& overlays) {
    // On producers
    overlays.Add<ESUnlockFirstChild>();
    overlays.Add<ESProducerUnlockInfo>();
    overlays.Add<ESProducerManualAvailableInfo>();
    overlays.Add<ESProducerProcessInfo>();
    overlays.Add<ESProducerUpgradeInfo>();
    // On hubs, stations, roads and vehicles
    overlays.Add<ESCargoHubSale>();
    overlays.Add<ESCargoHubClear>();
    overlays.Add<ESCargoHubUnlockInfo>();
    overlays.Add<ESCargoHubManualAvailableInfo>();
    overlays.Add<ESDispatchUnlockInfo>();
    overlays.Add<ESDispatchManualAvailableInfo>();
    overlays.Add<ESUnloadPointUnlockInfo>();
    overlays.Add<ESDispatchPointUnlockInfo>();
    overlays.Add<ESSpeedRoadUnlockInfo>();
    overlays.Add<ESVehicleInfo>();
    overlays.Add<ESVehicleEmj>();
    overlays.Add<ESRushItem>();
    // In the main window
    overlays.Add<ESNextWorldBtn>();
    overlays.Add<ESPreWorldBtn>();
    overlays.Add<ESNewProductionLineUnlockInfo>();
    overlays.Add<ESSpeedRoadTipBtn>();
}

}  // namespace Corvane
