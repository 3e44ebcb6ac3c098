/*
 * Enters the store's user interface into the tables of the framework. Widgets and view components
 * go into the types, windows get their window type, and the buttons of the main screen go into the
 * overlays. A new store screen needs its entry here beside its own class.
 */
#include "screens/store/types.h"

#include "screens/store/ad_interstitial_view.h"
#include "screens/store/boosts.h"
#include "screens/store/information.h"
#include "screens/store/offline_revenue.h"
#include "screens/store/piggy_bank.h"
#include "screens/store/rest.h"
#include "screens/store/store_btn.h"
#include "screens/store/store_window.h"
#include "screens/store/thanks.h"
#include "screens/store/vehicle_speed_up.h"
#include "screens/store/vehicle_speed_up_btn.h"

namespace Corvane {

void RegisterStoreWidgets(Types& types) {
    AddWidgets<ESGemList, ESGemItem, ESDailyGemItem, ESAdTicketList, ESAdTicketItemDollar>(types);
    AddWidgets<ESOtherPacksList, ESVehicleSpeedUpStoreItem, ESDoubleRevenueStoreItem, ESHelicopterStoreItem,
               ESOtherPackItem>(types);
    types.Add<OfflineRevenueViewComponent>();
    // This component brings its own OnDestroy, which has to be named here to be hooked up.
    types.Add<AdInterstitialViewComponent>().Destroy<AdInterstitialViewComponentSystem::OnDestroy>();
    AddWidgets<ESAdRemoveList, ESAdRemoveItem, ESSideBarInformation>(types);
}

void ListStoreWindows(WindowTable& windows) {
    windows.Add<UIAdInterstitialTip>(UIWindowType::Normal);
    // The break and the piggy bank are entered as PopUp, the other windows here as Normal.
    windows.Add<UIRest>(UIWindowType::PopUp);
    // ESStoreBtn opens this one through the string "UIInGameStore", so the compiler won't notice
    // if a rename misses that place.
    windows.Add<UIInGameStore>(UIWindowType::Normal);
    windows.Add<UIRemoveAd>(UIWindowType::Normal);
    windows.Add<UIGetVehicleSpeedUp>(UIWindowType::Normal);
    // This and the next one add nothing to UIThanks, but as types of their own they can be entered
    // and shown separately.
    windows.Add<UIGetDoubleRevenue>(UIWindowType::Normal);
    windows.Add<UIGetHelicopter>(UIWindowType::Normal);
    windows.Add<UIVehicleSpeedUpPurchase>(UIWindowType::Normal);
    windows.Add<UISideBarInformation>(UIWindowType::Normal);
    windows.Add<UISideBarInformationNews>(UIWindowType::Normal);
    windows.Add<UIPiggyBank>(UIWindowType::PopUp);
    windows.Add<UIOfflineRevenue>(UIWindowType::Normal);
}

void ListStoreButtons(OverlayTable& overlays) {
    overlays.Add<ESStoreBtn>();
    overlays.Add<ESRemoveAdBtn>();
    overlays.Add<ESPiggyBankBtn>();
    overlays.Add<ESVehicleSpeedUpBtn>();
    overlays.Add<ESVehicleSpeedUpPurchaseTipBtn>();
    overlays.Add<ESOffersBtn>();
    overlays.Add<ESSideBarAdDoubleIncome>();
    overlays.Add<ESSideBarAdDoubleSpeed>();
    overlays.Add<ESSideBarAdVehicleSpeed>();
    overlays.Add<ESSideBarAdUnloadSpeed>();
    overlays.Add<ESSpecialAd>();
    overlays.Add<ESInformationGroup>();
}

}  // namespace Corvane
