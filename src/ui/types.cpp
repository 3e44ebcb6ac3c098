#include "ui/types.h"

#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

void RegisterUiTypes(Types& types) {
    RegisterButtonTypes(types);
    RegisterTextTypes(types);
    RegisterCurrencyBarTypes(types);
    AddWidgets<ESProgressBar, ESProgressBarMul, ESMenu, ESMenuGroup>(types);
}

void RegisterUiScripts() {}

void ListUiWindows(WindowTable& windows) {
    windows.Add<UICurrencyBar>(UIWindowType::Under)
        .Register<UICurrencyBarSystem::RegisterUIEvent>()
        .Show<UICurrencyBarSystem::Refresh>();
}

void ListUiOverlays(OverlayTable&) {}

}  // namespace Corvane
