#include "ui/types.h"

#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"

namespace Corvane {

void RegisterUiTypes(Types& types) {
    RegisterButtonTypes(types);
    RegisterTextTypes(types);
    RegisterCurrencyBarTypes(types);
    AddWidgets<ESProgressBar, ESProgressBarMul, ESMenu, ESMenuGroup, ESGetRewardItem>(types);
}

void RegisterUiScripts() {}

void ListUiWindows(WindowTable& windows) {
    windows.Add<UICurrencyBar>(UIWindowType::Under)
        .Register<UICurrencyBarSystem::RegisterUIEvent>()
        .Show<UICurrencyBarSystem::Refresh>();
    ListRewardPopups(windows);
}

void ListUiOverlays(OverlayTable&) {}

}  // namespace Corvane
