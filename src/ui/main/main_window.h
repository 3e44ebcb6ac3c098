#pragma once

#include "framework/events/event_table.h"
#include "ui/framework/overlay.h"

namespace Corvane {

// Everything that stays over the world while the player plays. It only arranges: each widget decides itself whether it
// is seen and what it shows.
struct UIMain : Widget {
    GuestElement esNewProductionLineUnlockInfo{this, "Panel/ES_NewProductionLineUnlockInfo"};
    GuestElement esResearchBtn{this, "Panel/EG_BottomGroup/ES_ResearchBtn"};
    GuestElement esSideBarAdDoubleIncome{this, "Panel/EG_RightGroup2/ES_SideBarAdDoubleIncome"};
    GuestElement esSideBarAdDoubleSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdDoubleSpeed"};
    GuestElement esSideBarAdVehicleSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdVehicleSpeed"};
    GuestElement esSideBarAdUnloadSpeed{this, "Panel/EG_RightGroup2/ES_SideBarAdUnloadSpeed"};
    GuestElement esSpecialAd{this, "Panel/EG_RightGroup/ES_SpecialAd"};
    GuestElement esAchievementBtn{this, "Panel/EG_BottomGroup/ES_AchievementBtn"};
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
    GroupElement EG_LeftGroupRectTransform{this, "Panel/EG_LeftGroup"};  // where news of the day hang too
};

namespace UIMainSystem {

void ShowWindow(UIMain& self);
void Refresh(UIMain& self);

// One or more of its widgets: RefreshPart<&UIMain::esStoreBtn>. In the table of events this is
// refreshes<UIMain, UIMainSystem::RefreshPart<&UIMain::esStoreBtn>>.
template <auto... Parts>
void RefreshPart(UIMain& self) {
    ((self.*Parts).Refresh(), ...);
}

}  // namespace UIMainSystem

// What keeps the main window and the wallet's counters up to date.
void ListMainWindowEvents(EventTable& events);

}  // namespace Corvane
