/*
 * Runs two widgets over a cargo hub: one hands out the money waiting there, the other clears a
 * long queue of vehicles for a film or for free. Both decide in Refresh whether they show at all,
 * from the hub's data and, for the queue, from its view. A tap on the money empties the hub first
 * and refreshes last, so the amount, the visibility and the finger follow the new state.
 */
#include "ui/logistics/hub_sale.h"

#include "config/rows/ad.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "shell/formats.h"
#include "shell/game_stats.h"
#include "ui/framework/effects.h"
#include "ui/popups/currency_bar.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {

namespace {

void FlyMoney(ESCargoHubSale& self) {
    constexpr int icons = 10;
    Host::Vec3 start = UIUtil::ObjectPositionMapToUICoordsFromEntity(self.esMoneyBtn->uiTransform.WorldPosition());
    UIUtil::FlyCurrency(start, icons, CurrencyType::Money);
}

// The finger points here until the player is well on the way.
bool KnowsTheGame(const EntityScene& scene) {
    constexpr int lastLevelOfBeginners = 4;
    // Without a first producer the player counts as a beginner; with one, level 5 is the first
    // that is enough.
    auto first = ProducerHelper::GetFirst(scene);
    return first && ProducerSystem::GetLevel(*first) > lastLevelOfBeginners;
}

void OnSale(ESCargoHubSale& self) {
    // Set before the money is checked, and in time for the Refresh below, which then no longer
    // shows the finger.
    if (KnowsTheGame(*self.DomainScene())) SetDone(GameStatsType::HasClickGetMoney);
    // What was taken decides: with nothing at the hub there is no sound and no flying icons.
    if (CargoHubSystem::ClearMoney(*self.data) <= 0) return;
    PlayMoneySound();
    FlyMoney(self);
    self.Refresh();
}

bool IsQueueLong(const CargoHub& hub) {
    auto view = hub.GetComponent<CargoHubView>();
    // A hub without a view has no queue to count. A queue of exactly the configured number is
    // already long.
    return view && std::ssize(view->waitingVehicleList) >= Config().TbCargoHubConfig->CargHubWaitVehicleCount;
}

void SellQueue(CargoHub& hub) {
    // The view may be missing, but the reappearing is started either way.
    if (auto view = hub.GetComponent<CargoHubView>()) CargoHubViewQueueSyetem::ClearWaitingQueue(*view);
    CargoHubSystem::StartReappear(hub);
}

}  // namespace

void ESCargoHubSale::RegisterUIEvent() {
    OnClick(esMoneyBtn, *this, OnSale);
}

void ESCargoHubSale::Refresh() {
    SetActive(*this, data->saleMoney > 0);
    esMoneyBtn->text->SetText(NumberUnitConversion::ToUnit(data->saleMoney));
    EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickGetMoney));
}

void ESCargoHubClear::RegisterUIEvent() {
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::CargoHubClearVehicleReward,
          .event = &DocDesignEventConfig::CargoHubClearVehicleAd,
          .reward = SellQueue});
}

void ESCargoHubClear::Refresh() {
    // While the hub's timer runs the offer stays hidden, however long the queue is.
    SetActive(*this, IsQueueLong(*data) && !CargoHubSystem::HasTimer(*data));
    ShowOffer(film, true);
}

}  // namespace Corvane
