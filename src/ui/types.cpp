/*
 * Makes the parts of the UI known in four places: widget types that others are built from, scripts
 * for templates, windows with their layer, and overlays. Each function only fills the registry or
 * table that it works on, and they share no state, so the code here asks for no order among them.
 * A new part goes into the function of its kind.
 */
#include "ui/types.h"

#include "config/rows/reward.h"
#include "host/assets/script_factory.h"
#include "ui/framework/loop_scroll_view.h"
#include "ui/framework/scale_to_fit_parent.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/show_3d_view.h"
#include "ui/kit/world_name.h"
#include "ui/logistics/hub_sale.h"
#include "ui/logistics/order_item.h"
#include "ui/logistics/point_unlock_info.h"
#include "ui/logistics/rush.h"
#include "ui/logistics/speed_road_unlock_info.h"
#include "ui/logistics/station_info.h"
#include "ui/logistics/vehicle_emj.h"
#include "ui/logistics/vehicle_info.h"
#include "ui/main/main_window.h"
#include "ui/main/new_producer_unlock.h"
#include "ui/main/producer_available_info.h"
#include "ui/main/producer_manual_available_info.h"
#include "ui/main/producer_process_info.h"
#include "ui/main/producer_reset.h"
#include "ui/main/producer_unlock_info.h"
#include "ui/main/producer_upgrade_info.h"
#include "ui/main/production_line_info.h"
#include "ui/main/unlock_first_child.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"
#include "ui/side/camera_tips.h"
#include "ui/side/worlds.h"

namespace Corvane {

// Button, text and currency bar types come through register functions of their own; the other
// types are named here one by one.
void RegisterUiTypes(Types& types) {
    RegisterButtonTypes(types);
    RegisterTextTypes(types);
    RegisterCurrencyBarTypes(types);
    types.Add<WidgetLevelUpProgressImage>();
    types.Add<WidgetShow3DViewComponent>();
    types.Add<UIGetRewardImportData>();
    AddWidgets<ESProgressBar, ESProgressBarMul, ESMenu, ESMenuGroup, ESGetRewardItem>(types);
    AddWidgets<ESMainOrderItem, ESProducerAvailableInfo, ESProductionLineUnlockInfo, ESResetCondition>(types);
}

void RegisterUiScripts() {
    using Host::Field;
    using Loop = LoopVerticalScrollView;
    // Ties the property names to fields by pointers to members. A field can be renamed here alone,
    // but a changed string also has to change in the templates that use it. Both loop scripts take
    // this list, so a property added to it reaches both.
    std::vector<Host::Property> loop{
        Field("cell", &Loop::cell),
        Field("size", &Loop::cellSize),
        Field("spacing", &Loop::spacing),
        Field("count", &Loop::itemCount),
        Field("movement", &Loop::movementType),
        Field("deceleration", &Loop::deceleration),
        Field("elasticity", &Loop::elasticity),
        Field("max_drag", &Loop::maxDragValue),
        Field("elastic_range", &Loop::elasticrange),
    };
    Host::ScriptFactory::Add<Loop>("loop", loop, true);
    // The shared list points at members of Loop, so the grid has to remain a kind of Loop for
    // these properties to fit it.
    Host::ScriptFactory::Add<GirdScrollView>("grid_loop", loop, true);
    Host::ScriptFactory::Add<UIButton>(
        "hold", {Field("long_press", &UIButton::enableLongPress), Field("after", &UIButton::longPressTime)}, true);
    Host::ScriptFactory::Add<UIScaleToFitParent>(
        "fit_parent",
        {Field("width", &UIScaleToFitParent::width), Field("height", &UIScaleToFitParent::height),
         Field("top", &UIScaleToFitParent::top)},
        true);
    // The empty list means that this script has no properties for a template to set.
    Host::ScriptFactory::Add<WorldNameScript>("world_name", {}, true);
}

// The layer is fixed together with the type. Note that the plain reward window goes to Other while
// its two variants go to Normal, so they do not share a layer in spite of their names.
void ListUiWindows(WindowTable& windows) {
    using enum UIWindowType;
    windows.Add<UICurrencyBar>(Under);
    windows.Add<UIMain>(Normal);
    windows.Add<UINewProducerUnlock>(Fixed);
    windows.Add<UIProducerReset>(Normal);
    windows.Add<UIRush>(Normal);
    windows.Add<UIWorldUnlock>(Normal);
    windows.Add<UIGetRewardBattlePass>(Normal);
    windows.Add<UIGetRewardEngineer>(Normal);
    windows.Add<UIGetReward>(Other);
}

// Overlays are added by type alone, without a layer as windows have. The groups below only help
// the reader; the table gets one flat run of entries.
void ListUiOverlays(OverlayTable& overlays) {
    // On producers
    overlays.Add<ESUnlockFirstChild>();
    overlays.Add<ESProductionLineAvailableInfo>();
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
