#include "ui/main/main_window.h"

#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane::UIMainSystem {

namespace {

// The order in which they appear.
constexpr GuestElement UIMain::*parts[] = {
    &UIMain::esNewProductionLineUnlockInfo,
    &UIMain::esResearchBtn,
    &UIMain::esSideBarAdDoubleIncome,
    &UIMain::esSideBarAdDoubleSpeed,
    &UIMain::esSideBarAdVehicleSpeed,
    &UIMain::esSideBarAdUnloadSpeed,
    &UIMain::esSpecialAd,
    &UIMain::esAchievementBtn,
    &UIMain::esPiggyBankBtn,
    &UIMain::esSlewingBtn,
    &UIMain::esQuestBar,
    &UIMain::esEngineerBtn,
    &UIMain::esVehicleSpeedUpBtn,
    &UIMain::esStoreBtn,
    &UIMain::esCeoBtn,
    &UIMain::esDevEvaBtn,
    &UIMain::esPreWorldBtn,
    &UIMain::esNextWorldBtn,
    &UIMain::esOceanTradeBtn,
    &UIMain::esVehicleSpeedUpPurchaseTipBtn,
    &UIMain::esRemoveAdBtn,
    &UIMain::esSpeedRoadTipBtn,
    &UIMain::esFlyObjectTipBtn,
    &UIMain::esAirDropTipBtn,
};

}  // namespace

void ShowWindow(UIMain& self) {
    UIComponentSystem::ShowWindow<UICurrencyBar>();
    for (auto part : parts) (self.*part).Get();
    Refresh(self);
}

void Refresh(UIMain& self) {
    RefreshPart<&UIMain::esPreWorldBtn, &UIMain::esNextWorldBtn, &UIMain::esResearchBtn,
                &UIMain::esNewProductionLineUnlockInfo, &UIMain::esAchievementBtn, &UIMain::esSlewingBtn,
                &UIMain::esPiggyBankBtn, &UIMain::esQuestBar, &UIMain::esEngineerBtn>(self);
}

}  // namespace Corvane::UIMainSystem
