#include "ui/main/main_window.h"

#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"
#include "view/common/touched.h"
#include "view/guide/guide_finger.h"

namespace Corvane {

void UIMain::ShowWindow(const Ref<Entity>&) {
    UIComponentSystem::ShowWindow<UICurrencyBar>();
    GuideFingersSystem::Get().mainScreen = uiTransform;
    Element::WakeGuests(*this);
    Refresh();
}

void UIMain::Refresh() {
    UIMainSystem::RunAll<&UIMain::esPreWorldBtn, &UIMain::esNextWorldBtn, &UIMain::esResearchBtn,
                         &UIMain::esNewProductionLineUnlockInfo, &UIMain::esAchievementBtn, &UIMain::esIllustratedBtn,
                         &UIMain::esSlewingBtn, &UIMain::esPiggyBankBtn, &UIMain::esQuestBar, &UIMain::esEngineerBtn>(
        *this);
}

void UIMain::HideWindow() {
    UIMainSystem::ClearSidebarInformation(*this);
}

namespace UIMainSystem {

void ClearSidebarInformation(UIMain& self) {
    self.esInformationGroup.Tell(OverlayCall::HideUI);
}

void RefreshAd(UIMain& self) {
    RunAll<&UIMain::esSideBarAdDoubleIncome, &UIMain::esSideBarAdDoubleSpeed, &UIMain::esSideBarAdVehicleSpeed,
           &UIMain::esSideBarAdUnloadSpeed, &UIMain::esSpecialAd, &UIMain::esOffersBtn, &UIMain::esRemoveAdBtn,
           &UIMain::esVehicleSpeedUpPurchaseTipBtn>(self);
}

void ShowOffers(UIMain& self, bool areShown) {
    if (self.showsOffers == areShown) return;
    self.showsOffers = areShown;
    RefreshAd(self);
}

void FoldOffers(UIMain& self) {
    ShowOffers(self, false);
}

void FoldOffersBeside(UIMain& self) {
    if (!IsWindowTouched()) FoldOffers(self);
}

}  // namespace UIMainSystem

}  // namespace Corvane
