/*
 * Checks the overlays that belong to hubs, bays, speed roads and vehicles. A test shows an overlay
 * for a model object, changes the model, tells the overlay to refresh and looks at which parts are
 * shown; clicks then go the other way, from the overlay into the model and the wallet. Where a
 * film would be needed, the tests hold one open, pay with a ticket or switch films off.
 */
#include "config/rows/app.h"
#include "config/rows/production.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/tables.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/speed_road.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "ui/held_film.h"
#include "ui/logistics/hub_sale.h"
#include "ui/logistics/point_unlock_info.h"
#include "ui/logistics/rush.h"
#include "ui/logistics/speed_road_unlock_info.h"
#include "ui/logistics/station_info.h"
#include "ui/logistics/vehicle_emj.h"
#include "ui/logistics/vehicle_info.h"
#include "ui/overlays.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane {
namespace {

// Activates all the hubs before each test, so that a test can pick one by its id and start from
// there.
struct HubWidgets : OverlayTest {
    HubWidgets() {
        for (auto& each : CargoHubHelper::GetComponent(*world)->chidDict.All()) StationSystem::DoActivate(*each);
    }
    Ref<CargoHub> Hub(int id) { return CargoHubHelper::GetCargoHub(*world, id); }
    // Makes a vehicle that carries one item of the given price. Both are children of the scene,
    // and the price is set directly instead of coming from the item's row.
    Ref<Vehicle> LoadedVehicle(double price) {
        auto vehicle = game.Scene()->AddChild<Vehicle>(1);
        vehicle->item = game.Scene()->AddChild<Item>(1);
        vehicle->item->price = price;
        return vehicle;
    }
};

TEST_F(HubWidgets, MoneyOfAHubComesIntoTheWalletByATap) {
    auto sale = Show<ESCargoHubSale>("widgets/cargo_hub_sale", *Hub(1));
    EXPECT_FALSE(IsShown(sale));
    CargoHubSystem::AddMoney(*Hub(1), 1500);
    // The overlay is told after the money was added, as the test changes the hub directly.
    Tell(sale, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(sale));
    EXPECT_EQ(sale->esMoneyBtn->text->Text(), "1.5K");

    sale->esMoneyBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetMoney(), 1500);
    EXPECT_FALSE(IsShown(sale));
    EXPECT_FALSE(HasDone(GameStatsType::HasClickGetMoney));  // beginners are shown it again

    // At level 5 the player no longer counts as a beginner, so the same click is now remembered.
    SetLevel(Get(1), 5);
    CargoHubSystem::AddMoney(*Hub(1), 100);
    Tell(sale, OverlayCall::Refresh);
    sale->esMoneyBtn->button->Click();
    EXPECT_TRUE(HasDone(GameStatsType::HasClickGetMoney));
    EXPECT_EQ(NumericHelper::GetMoney(), 1600);
}

TEST_F(HubWidgets, ALongQueueIsSoldAtOnceAndThenNotForAWhile) {
    auto hub = Hub(1);
    auto clear = Show<ESCargoHubClear>("widgets/cargo_hub_clear", *hub);
    EXPECT_FALSE(IsShown(clear));
    auto view = hub->AddComponent<CargoHubView>();
    view->data = hub;
    // The length that makes a queue long comes from the configuration, so the test follows it when
    // it changes.
    int needed = Config().TbCargoHubConfig->CargHubWaitVehicleCount;
    for (int i = 0; i < needed; ++i) {
        // Looked at before each vehicle is added, so the button has to stay hidden for every
        // shorter queue and appear only with the last one.
        EXPECT_FALSE(IsShown(clear));
        view->waitingVehicleList.push_back(LoadedVehicle(10));
        Tell(clear, OverlayCall::Refresh);
    }
    EXPECT_TRUE(IsShown(clear));

    // Made only now, as the film must still be running when the button is clicked and the money is
    // checked.
    HeldFilm film;
    clear->film.esAdBtn->button->Click();
    EXPECT_EQ(hub->saleMoney, 0);  // the film isn't over
    clear->Dispose();              // the reward is the hub's
    film.End();
    // The reward comes a little after the film's end, and it reaches the hub although the overlay
    // is gone. A new one is shown for the rest of the test.
    Advance(200);
    clear = Show<ESCargoHubClear>("widgets/cargo_hub_clear", *hub);
    EXPECT_EQ(hub->saleMoney, 10 * needed);
    EXPECT_TRUE(view->waitingVehicleList.empty());

    // The queue is as long as before, so only the pause after a sale can keep the button hidden.
    // FinishReappear ends that pause without waiting for it.
    for (int i = 0; i < needed; ++i) view->waitingVehicleList.push_back(LoadedVehicle(10));
    Tell(clear, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(clear));
    CargoHubSystem::FinishReappear(*hub);
    Tell(clear, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(clear));
}

TEST_F(HubWidgets, TheFirstHubIsAPresentAndTheOthersOpenTheirPrices) {
    auto first = Show<ESCargoHubUnlockInfo>("kit/unlock_panel", *Hub(1));
    EXPECT_TRUE(IsShown(first->esGetBtn));
    EXPECT_FALSE(IsShown(first->esAdBtn)) << "nobody watches a film for a present";
    // For a present one tap unlocks the hub; for the next hub the same button only opens the
    // prices.
    first->E_BtnButton->Click();
    EXPECT_TRUE(CargoHubSystem::IsUnlock(*Hub(1)));

    auto second = Show<ESCargoHubUnlockInfo>("kit/unlock_panel", *Hub(2));
    second->E_BtnButton->Click();
    Advance(320);
    EXPECT_TRUE(second->unlockUIShow);
    EXPECT_FALSE(HasDone(GameStatsType::HasClickCargoHubOpenUnlockUI));
    EXPECT_TRUE(IsShown(second->esMoneyGrayBtn));
    EXPECT_TRUE(IsShown(second->esAdBtn));
    EXPECT_FALSE(IsShown(second->esMoneyBtn));
    // The wallet is empty, so the gray button is shown and a click on it must not unlock anything.
    second->esMoneyGrayBtn->button->Click();
    EXPECT_FALSE(CargoHubSystem::IsUnlock(*Hub(2)));

    // Exactly the price is given, so that 0 left over proves the hub was paid for in full.
    NumericHelper::AddCurrency(StationSystem::GetUnlockCost(*Hub(2)));
    Tell(second, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(second->esMoneyBtn));
    second->esMoneyBtn->button->Click();
    EXPECT_TRUE(CargoHubSystem::IsUnlock(*Hub(2)));
    EXPECT_EQ(NumericHelper::GetMoney(), 0);
    // The overlay has nothing left to offer and hides with the next refresh.
    Tell(second, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(second));
}

TEST_F(HubWidgets, AHubIsBuiltAndThenStarted) {
    auto hub = Hub(2);
    CargoHubSystem::DoUnlock(*hub);
    auto info = Show<ESCargoHubManualAvailableInfo>("kit/build_info", *hub);
    Advance(20);
    EXPECT_TRUE(IsShown(info->EG_AvailableRectTransform));
    EXPECT_EQ(info->esProgressBar->E_ProgressImage->fillAmount, 1);
    // The timer is called by hand ten times. The bar starts full and falls, so it shows the time
    // that is left.
    for (int second = 0; second < 10; ++second) CargoHubAvailableTimer(*hub);
    Advance(20);
    EXPECT_LT(info->esProgressBar->E_ProgressImage->fillAmount, 1);

    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    info->skip.esAdBtn->button->Click();
    Tell(info, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(info->EG_ManualRectTransform));
    EXPECT_FALSE(IsShown(info->EG_AvailableRectTransform));
    // Skipping the wait doesn't start the hub by itself; it takes this second click.
    info->esManualBtn->button->Click();
    EXPECT_TRUE(CargoHubSystem::IsManualAvailable(*hub));
    EXPECT_TRUE(HasDone(GameStatsType::HasClickCargoHubManulBtn));
    Tell(info, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(info));
}

TEST_F(HubWidgets, BaysAreTakenWithoutFilmsOnlySoOften) {
    Seams().isRewardAdEnable = [] { return false; };
    auto worlds = game.Scene()->GetComponent<WorldComponent>();
    // One below the limit, so a single bay can still be taken without a film.
    worlds->removeAdCount = Config().TbCommonConfig->RemoveAdGetCount - 1;
    std::vector<Ref<UnloadPoint>> locked;
    for (auto& point : Hub(1)->unloadPointDict.All()) {
        if (!point->isUnlock) locked.push_back(point);
    }
    // The test needs one bay to take and another one to compare it with.
    ASSERT_GE(locked.size(), 2u);
    for (auto& point : locked) CargoHubUnloadPointSystem::Activate(*point, 1000, 1000);
    auto next = Show<ESUnloadPointUnlockInfo>("widgets/point_unlock_info", *locked[0]);
    auto later = Show<ESUnloadPointUnlockInfo>("widgets/point_unlock_info", *locked[1]);
    EXPECT_TRUE(IsShown(next) && IsShown(next->film.esGetBtn));
    // Only one of the locked bays is offered at a time. The later one appears when the first has
    // been taken, but by then the limit is reached and its button stays hidden.
    EXPECT_FALSE(IsShown(later));

    next->film.esGetBtn->button->Click();
    EXPECT_TRUE(locked[0]->isUnlock);
    Tell(later, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(later));
    EXPECT_FALSE(IsShown(later->film.esGetBtn));  // the pause has begun
}

TEST_F(HubWidgets, SpeedRoadsAreSoldOrFree) {
    for (int id : {1, 2}) StartWorking(id);
    auto road = Get(2)->GetComponent<SpeedRoadComponent>()->chidDict.All().front();
    auto info = Show<ESSpeedRoadUnlockInfo>("widgets/speed_road_unlock_info", *road);
    EXPECT_FALSE(IsShown(info));
    // The road is offered only from its unlock level on, so nothing was shown before this.
    SetLevel(Get(2), road->DocData().UnlockLevel);
    Get(1)->GetComponent<SpeedRoadComponent>()->chidDict.All().front()->isUnlock = true;
    Tell(info, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(info) && IsShown(info->esMoneyGrayBtn));
    EXPECT_FALSE(IsShown(info->film.esAdBtn) || IsShown(info->esFreeBtn));
    // Just the price is given, so the wallet must be empty after the purchase.
    NumericHelper::AddCurrency(SpeedRoadSystem::GetUnlockCost(*road));
    Tell(info, OverlayCall::Refresh);
    info->esMoneyBtn->button->Click();
    EXPECT_TRUE(road->isUnlock);
    EXPECT_EQ(NumericHelper::GetMoney(), 0);

    auto freeRoad = Get(1)->GetComponent<SpeedRoadComponent>()->chidDict.All().front();
    // This road was marked as unlocked above and has to be locked again to be offered.
    freeRoad->isUnlock = false;
    SetLevel(Get(1), freeRoad->DocData().UnlockLevel);
    EXPECT_TRUE(IsShown(Show<ESSpeedRoadUnlockInfo>("widgets/speed_road_unlock_info", *freeRoad)->esFreeBtn));
}

// Starts each test with a rush already running. The members are made before the constructor's
// body, in the order they are declared: the vehicle must come first, as its overlay is shown for
// it. Only then is the item marked, the vehicle started and the overlay told.
struct RushOrders : HubWidgets {
    RushOrders() {
        ItemSystem::SetRush(*vehicle->item, true);
        VehicleSystem::StartRush(*vehicle);
        Tell(info, OverlayCall::StartRush);
    }
    Ref<Vehicle> vehicle = LoadedVehicle(100);
    Ref<ESVehicleInfo> info = Show<ESVehicleInfo>("widgets/vehicle_info", *vehicle);
};

TEST_F(RushOrders, RunOutOnTheWay) {
    EXPECT_TRUE(IsShown(info->EG_RushRectTransform));
    float duration = vehicle->totalTime;
    // The time is kept in seconds and Advance takes milliseconds, so duration times 500 is half of
    // it. The second half gets 100 more to be surely over.
    Advance(static_cast<int>(duration * 500));
    EXPECT_NEAR(info->esProgressBar->E_ProgressImage->fillAmount, 0.5f, 0.01f);
    Advance(static_cast<int>(duration * 500) + 100);
    EXPECT_FALSE(vehicle->isStartRush || vehicle->item->isRush);
    EXPECT_FALSE(IsShown(info->EG_RushRectTransform));
    EXPECT_FALSE(info->esRushBtn->button->CanBeTouched());
}

TEST_F(RushOrders, GetMoreTimeInTheirWindow) {
    // No time passes between here and the check, so the added duration can be compared exactly.
    float before = vehicle->curTime;
    info->esRushBtn->button->Click();
    auto window = UIComponentSystem::GetWindow<UIRush>();
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    window->film.esAdBtn->button->Click();
    EXPECT_EQ(vehicle->curTime, before + Config().TbProducerConfig->RushItemAddDuration);
    EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UIRush"));
}

TEST_F(RushOrders, CloseTheirWindowWhenTheTimeIsUp) {
    info->esRushBtn->button->Click();
    // The window is open while the time runs out and has to close without a click.
    Advance(static_cast<int>(vehicle->totalTime * 1000) + 100);
    EXPECT_FALSE(vehicle->isStartRush);
    EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UIRush"));
}

TEST_F(RushOrders, ArePaidAtTheHub) {
    auto hub = Hub(1);
    auto view = hub->AddComponent<CargoHubView>();
    view->data = hub;
    Ref<Item> item = vehicle->item;
    CargoHubSystem::AddRushItem(*hub, item);
    // Read before the click, since the item is disposed of when it is paid.
    double price = ItemSystem::GetPrice(*item);
    auto cell = Show<ESRushItem>("widgets/rush_item", *item, view);
    cell->esGetBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetMoney(), price);
    EXPECT_TRUE(hub->rushItems.empty());
    EXPECT_TRUE(item->IsDisposed());
}

TEST_F(HubWidgets, DriversInAQueueShowTheirFaces) {
    auto face = Show<ESVehicleEmj>("widgets/vehicle_emj", *LoadedVehicle(1));
    // Counts the seconds after which the face is visible, looking once at the end of each.
    auto countShown = [&](int seconds) {
        int shown = 0;
        for (int second = 0; second < seconds; ++second) {
            Advance(1000);
            shown += IsShown(face);
        }
        return shown;
    };
    EXPECT_EQ(countShown(20), 0);
    Tell(face, OverlayCall::StartEmj);
    int shown = countShown(300);
    // The face has to come and go: seen at least once in 300 seconds, but not all the time.
    EXPECT_GT(shown, 0);
    EXPECT_LT(shown, 300);
    Tell(face, OverlayCall::StopEmj);
    // Once stopped, it must not come back.
    EXPECT_EQ(countShown(60), 0);
}

}  // namespace
}  // namespace Corvane
