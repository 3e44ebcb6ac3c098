#include "ui/types.h"

#include "host/assets/script_factory.h"
#include "ui/framework/loop_scroll_view.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/logistics/tables.h"
#include "ui/main/tables.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"
#include "ui/side/information.h"
#include "ui/side/tables.h"

namespace Corvane {

void RegisterUiTypes(Types& types) {
    RegisterButtonTypes(types);
    RegisterTextTypes(types);
    RegisterCurrencyBarTypes(types);
    AddWidgets<ESProgressBar, ESProgressBarMul, ESMenu, ESMenuGroup, ESGetRewardItem, ESSideBarInformation>(types);
}

void RegisterUiScripts() {
    using Host::Field;
    Host::ScriptFactory::Add<LoopScrollView>(
        "loop",
        {Field("cell", &LoopScrollView::cell), Field("size", &LoopScrollView::cellSize),
         Field("spacing", &LoopScrollView::spacing), Field("columns", &LoopScrollView::columns)},
        true);
    Host::ScriptFactory::Add<UIButton>(
        "hold", {Field("time", &UIButton::longPressTime), Field("long", &UIButton::enableLongPress)}, true);
}

void ListUiWindows(WindowTable& windows) {
    windows.Add<UICurrencyBar>(UIWindowType::Under)
        .Register<UICurrencyBarSystem::RegisterUIEvent>()
        .Show<UICurrencyBarSystem::Refresh>();
    ListRewardPopups(windows);
    ListMainWindows(windows);
    ListLogisticsWindows(windows);
    ListSideWindows(windows);
}

void ListUiOverlays(OverlayTable& overlays) {
    ListProducerOverlays(overlays);
    ListLogisticsOverlays(overlays);
    ListSideOverlays(overlays);
}

}  // namespace Corvane
