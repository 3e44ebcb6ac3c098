#pragma once

#include "model/events/ad_events.h"
#include "model/events/bonus_events.h"
#include "model/events/producer_events.h"
#include "model/events/quest_events.h"
#include "model/events/store_events.h"
#include "model/events/wallet_events.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

// Everything that stays over the world while the player plays. It only arranges: each widget decides itself whether it
// is seen and what it shows. They appear in this order.
struct UIMain : Widget {
    bool showsOffers = false;  // a tap has unfolded them

    GuestElement esNewProductionLineUnlockInfo{this, "Panel/ES_NewProductionLineUnlockInfo"};
    GuestElement esResearchBtn{this, "Panel/EG_BottomGroup/ES_ResearchBtn"};
    GuestElement esOffersBtn{this, "Panel/EG_RightGroup2/ES_OffersBtn"};
    GuestElement esSideBarAdDoubleIncome{this, "Panel/EG_RightGroup2/ES_SideBarAdDoubleIncome"};
    GuestElement esSideBarAdDoubleSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdDoubleSpeed"};
    GuestElement esSideBarAdVehicleSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdVehicleSpeed"};
    GuestElement esSideBarAdUnloadSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdUnloadSpeed"};
    GuestElement esSpecialAd{this, "Panel/EG_RightGroup/ES_SpecialAd"};
    GuestElement esAchievementBtn{this, "Panel/EG_BottomGroup/ES_AchievementBtn"};
    GuestElement esIllustratedBtn{this, "Panel/EG_BottomGroup/ES_IllustratedBtn"};
    GuestElement esPiggyBankBtn{this, "Panel/EG_RightGroup/ES_PiggyBankBtn"};
    GuestElement esSlewingBtn{this, "Panel/EG_RightGroup/ES_SlewingBtn"};
    GuestElement esQuestBar{this, "Panel/ES_QuestBar"};
    GuestElement esEngineerBtn{this, "Panel/EG_BottomGroup/ES_EngineerBtn"};
    GuestElement esVehicleSpeedUpBtn{this, "Panel/ES_VehicleSpeedUpBtn"};
    GuestElement esStoreBtn{this, "Panel/EG_BottomGroup/ES_StoreBtn"};
    GuestElement esCeoBtn{this, "Panel/EG_BottomGroup/ES_CeoBtn"};
    GuestElement esDevEvaBtn{this, "Panel/EG_LeftGroup/ES_DevEvaBtn"};
    GuestElement esPreWorldBtn{this, "Panel/ES_PreWorldBtn"};
    GuestElement esNextWorldBtn{this, "Panel/ES_NextWorldBtn"};
    GuestElement esOceanTradeBtn{this, "Panel/ES_OceanTradeBtn"};
    GuestElement esVehicleSpeedUpPurchaseTipBtn{this, "Panel/EG_LeftGroup/ES_VehicleSpeedUpPurchaseTipBtn"};
    GuestElement esRemoveAdBtn{this, "Panel/EG_LeftGroup/ES_RemoveAdBtn"};
    GuestElement esSpeedRoadTipBtn{this, "Panel/EG_LeftGroup/ES_SpeedRoadTipBtn"};
    GuestElement esFlyObjectTipBtn{this, "Panel/EG_LeftGroup/ES_FlyObjectTipBtn"};
    GuestElement esAirDropTipBtn{this, "Panel/EG_LeftGroup/ES_AirDropTipBtn"};
    GuestElement esInformationGroup{this, "Panel/EG_LeftGroup/ES_InformationGroup"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
};

namespace UIMainSystem {

void RefreshAd(UIMain& self);
void ClearSidebarInformation(UIMain& self);  // the visitors at the edge, until a world is shown
void FoldOffersBeside(UIMain& self);         // when a finger moves that came down on the world

// A step of a refresh: one of the widgets, or what this window or that of the wallet's counters does.
inline void Run(UIMain& self, GuestElement UIMain::*widget) {
    (self.*widget).Refresh();
}
template <class Window>
void Run(UIMain&, void (*refresh)(Window&)) {
    if (auto window = UIComponentSystem::GetWindow<Window>()) refresh(*window);
}
template <class Window>
void Run(UIMain&, void (Window::*refresh)()) {
    if (auto window = UIComponentSystem::GetWindow<Window>()) ((*window).*refresh)();
}
template <auto... Steps>
void RunAll(UIMain& self) {
    (Run(self, Steps), ...);
}

}  // namespace UIMainSystem

// In the table of events: events.On<EquipmentNewEvent, refreshesMain<&UIMain::esCeoBtn>>();
template <auto... Steps>
inline constexpr auto refreshesMain = refreshes<UIMain, UIMainSystem::RunAll<Steps...>>;

}  // namespace Corvane
