#include "ui/logistics/hub_sale.h"

#include "app/shell/formats.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "ui/framework/effects.h"
#include "ui/popups/currency_bar.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {

namespace ESCargoHubSaleSystem {

namespace {

void Refresh(ESCargoHubSale& self) {
    double money = self.data->saleMoney;
    SetActive(self, money > 0);
    self.esMoneyBtn->text->SetText(NumberUnitConversion::ToUnit(money));
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickGetMoney));
}

void FlyMoney(ESCargoHubSale& self) {
    constexpr int icons = 10;
    Host::Vec3 start = UIUtil::ObjectPositionMapToUICoords(self.esMoneyBtn->uiTransform.WorldPosition());
    UIUtil::FlyCurrency(start, icons, CurrencyType::Money);
}

// The finger points here until the player is well on the way.
bool KnowsTheGame(const EntityScene& scene) {
    constexpr int lastLevelOfBeginners = 4;
    auto first = ProducerHelper::GetFirst(scene);
    return first && ProducerSystem::GetLevel(*first) > lastLevelOfBeginners;
}

void OnSale(ESCargoHubSale& self) {
    if (KnowsTheGame(*self.DomainScene())) SetDone(GameStatsType::HasClickGetMoney);
    if (CargoHubSystem::ClearMoney(*self.data) <= 0) return;
    PlayMoneySound();
    FlyMoney(self);
    Refresh(self);
}

void RegisterUIEvent(ESCargoHubSale& self) {
    OnClick(self.esMoneyBtn, self, OnSale);
}

void ShowWindow(ESCargoHubSale& self, Ref<CargoHub> hub) {
    if (!hub) return;
    self.data = hub;
    Refresh(self);
}

}  // namespace

}  // namespace ESCargoHubSaleSystem

namespace ESCargoHubClearSystem {

namespace {

bool IsQueueLong(const CargoHub& hub) {
    auto view = hub.GetComponent<CargoHubView>();
    return view && std::ssize(view->waitingVehicleList) >= Config().TbCargoHubConfig->CargHubWaitVehicleCount;
}

void Refresh(ESCargoHubClear& self) {
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self, IsQueueLong(*self.data) && !CargoHubSystem::HasTimer(*self.data));
    SetActive(self.esAdBtn, hasAds);
    SetActive(self.esGetBtn, !hasAds);
}

void Clear(ESCargoHubClear& self) {
    if (auto view = self.data->GetComponent<CargoHubView>()) CargoHubViewQueueSyetem::ClearWaitingQueue(*view);
    CargoHubSystem::StartReappear(*self.data);
    Refresh(self);
}

void OnGet(ESCargoHubClear& self) {
    PlayUpgradeSound();
    Clear(self);
}

void OnAd(ESCargoHubClear& self) {
    PlayUpgradeSound();
    ShowRewarded(self, &DocAdEventConfig::CargoHubClearVehicleReward, &DocDesignEventConfig::CargoHubClearVehicleAd,
                 Clear);
}

void RegisterUIEvent(ESCargoHubClear& self) {
    OnClick(self.esGetBtn, self, OnGet);
    OnClick(self.esAdBtn, self, OnAd);
}

void ShowWindow(ESCargoHubClear& self, Ref<CargoHub> hub) {
    self.data = hub;
    Refresh(self);
}

}  // namespace

}  // namespace ESCargoHubClearSystem

void ListHubSaleOverlays(OverlayTable& overlays) {
    overlays.Add<ESCargoHubSale>()
        .Register<ESCargoHubSaleSystem::RegisterUIEvent>()
        .Show<ESCargoHubSaleSystem::ShowWindow>()
        .On<OverlayCall::Refresh, ESCargoHubSaleSystem::Refresh>();
    overlays.Add<ESCargoHubClear>()
        .Register<ESCargoHubClearSystem::RegisterUIEvent>()
        .Show<ESCargoHubClearSystem::ShowWindow>()
        .On<OverlayCall::Refresh, ESCargoHubClearSystem::Refresh>();
}

}  // namespace Corvane
