/*
 * Shows the main window, passes refreshes on to its widgets and gives other features access to it.
 * MainScreen looks the window up at each call, so its functions also work before there is one: Get
 * and Find then return null, AreOffersShown returns false and ShowOffers does nothing.
 */
#include "ui/main/main_window.h"

#include "ui/framework/window.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"
#include "view/common/touched.h"
#include "view/guide/guide_finger.h"

namespace Corvane {

void UIMain::ShowWindow(const Ref<Entity>&) {
    UIComponentSystem::ShowWindow<UICurrencyBar>();
    GuideFingersSystem::Get().mainScreen = uiTransform;
    // The guests are woken before Refresh, which passes the call on to them.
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

// Refresh doesn't include these widgets, so whoever changes showsOffers has to call this as well.
void RefreshAd(UIMain& self) {
    RunAll<&UIMain::esSideBarAdDoubleIncome, &UIMain::esSideBarAdDoubleSpeed, &UIMain::esSideBarAdVehicleSpeed,
           &UIMain::esSideBarAdUnloadSpeed, &UIMain::esSpecialAd, &UIMain::esOffersBtn, &UIMain::esRemoveAdBtn,
           &UIMain::esVehicleSpeedUpPurchaseTipBtn>(self);
}

void FoldOffersBeside(UIMain&) {
    if (!IsWindowTouched()) MainScreen::ShowOffers(false);
}

}  // namespace UIMainSystem

namespace MainScreen {

Ref<Widget> Get() {
    return UIComponentSystem::GetWindow<UIMain>();
}

Ref<Entity> Find(const TypeInfo& guest) {
    auto main = Get();
    if (!main) return nullptr;
    for (const Ref<Entity>& child : main->Children()) {
        // Compares the type objects by address, so a child of a derived type isn't found. Of
        // several children of the type the first is returned.
        if (&child->Type() == &guest) return child;
    }
    return nullptr;
}

bool AreOffersShown() {
    auto main = UIComponentSystem::GetWindow<UIMain>();
    return main && main->showsOffers;
}

void ShowOffers(bool areShown) {
    auto main = UIComponentSystem::GetWindow<UIMain>();
    // Leaves early if nothing changes, so repeated calls while a finger moves don't refresh the
    // offers each time.
    if (!main || main->showsOffers == areShown) return;
    main->showsOffers = areShown;
    UIMainSystem::RefreshAd(*main);
}

}  // namespace MainScreen

}  // namespace Corvane
