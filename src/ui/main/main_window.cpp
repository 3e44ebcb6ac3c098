#include "ui/main/main_window.h"

#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"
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

namespace UIMainSystem {

void RefreshAd(UIMain& self) {
    RunAll<&UIMain::esSideBarAdDoubleIncome, &UIMain::esSideBarAdDoubleSpeed, &UIMain::esSideBarAdVehicleSpeed,
           &UIMain::esSideBarAdUnloadSpeed>(self);
}

}  // namespace UIMainSystem

void MoneyRefreshEventEventUIMainRefresh(EntityScene& scene, const MoneyRefreshEvent& event) {
    refreshesMain<&UICurrencyBar::Refresh, &UIMain::Refresh, &UIMain::esSpeedRoadTipBtn>(scene, event);
}

void GemRefreshEventEventUIMainRefresh(EntityScene& scene, const GemRefreshEvent& event) {
    refreshesMain<&UIMain::esResearchBtn, &UIMain::esEngineerBtn, &UIMain::esStoreBtn, &UICurrencyBar::Refresh>(scene,
                                                                                                                event);
}

void ProducerResetUpEventUIMainRefresh(EntityScene& scene, const ProducerResetEvent& event) {
    refreshesMain<UICurrencyBarSystem::RefreshPerSecondTotalIncome>(scene, event);
}

void QuestFeatureActivateEventUIMainRefresh(EntityScene& scene, const QuestAvailableEvent& event) {
    refreshesMain<&UIMain::esQuestBar>(scene, event);
}

void SpecialAdSpawnEventUIMainRefresh(EntityScene& scene, const SpecialAdReappearFinishEvent& event) {
    refreshesMain<&UIMain::esSpecialAd>(scene, event);
}

void PiggyBankActivateUIMainRefresh(EntityScene& scene, const PiggyBankActive& event) {
    refreshesMain<&UIMain::esPiggyBankBtn>(scene, event);
}

void ResetDailyTimesEventUIMainRefresh(EntityScene& scene, const TurntableResetDailyTimesEvent& event) {
    refreshesMain<&UIMain::esSlewingBtn>(scene, event);
}

}  // namespace Corvane
