/*
 * Plays the ocean trade through its windows, from the entrance to the coins at the end. The
 * fixture opens the feature's gate, enters by the button and waits for the first truck, so a test
 * starts inside a running play. From there taps on ships fill load points, trucks take containers
 * of their colour, and gameTime counts down in seconds until the play is extended or ended. Tests
 * shorten the waits by writing gameTime directly, and use ad tickets in place of films.
 */
#include "config/rows/ocean_trade.h"

#include "model/kit/feature.h"
#include "model/world/world.h"
#include "screens/ocean_trade/ocean_trade_end.h"
#include "screens/ocean_trade/ocean_trade_enter.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "screens/ocean_trade/port_ship.h"
#include "screens/ocean_trade/port_vehicle.h"
#include "screens/types.h"
#include "shell/settings.h"
#include "ui/popups/currency_bar.h"
#include "ui/ui_game.h"
#include "view/audio/audio_player.h"
#include "view/guide/guide_finger.h"
#include "view/types.h"

namespace Corvane {
namespace {

void ListPortEvents(EventTable& events) {
    events.On<AllPortShipMoveEvent, AllPortShipMoveEventMove>();
    events.On<GenerateRowEvent, GenerateRowEventUIOceanTradeLoad>();
    events.On<OceanTradePauseEvent, OceanTradePauseEventUIOceanTradeRefresh>();
    events.On<PortLoadPointUnlockEvent, refreshes<UIOceanTrade, UIOceanTradeSystem::RefreshPoints>>();
}

void ListPortTypes(Types& types) {
    RegisterScreenTypes(types);
    types.Add<SettingComponent>(9007);
    RegisterViewTypes(types);
}

void ListPortWindows(WindowTable& windows) {
    ListUiWindows(windows);
    ListScreenWindows(windows);
}

// The port as players get it, with a play begun.
struct OceanTradeScreensTest : UiTest {
    OceanTradeScreensTest() : UiTest(ListPortWindows, ListPortEvents, ListPortTypes) {
        RegisterViewScripts();
        RegisterScreenScripts();
        game.Scene()->AddComponent<SettingComponent>()->soundOn = false;
        game.Scene()->AddComponent<AudioPlayerViewComponent>();
        game.Scene()->AddComponent<WorldComponent>();
        trade = game.Scene()->AddComponent<OceanTradeComponent>();
        // Opens the gate directly, without meeting its condition. It comes before the entrance is
        // shown, as the play is begun from there.
        WrapFeatureComponentSystem::DoActivate(FeatureSystem::GateOf(*trade));
        UIComponentSystem::ShowWindow<UICurrencyBar>();
        UIComponentSystem::ShowWindow<UIOceanTradeEnter>(trade);
        Window<UIOceanTradeEnter>().esEnterBtn->button->Click();
        // The page exists because the click above opened it. The tests keep this reference even
        // after the window is hidden.
        page = UIComponentSystem::GetWindow<UIOceanTrade>();
        WaitForTruck();
    }

    template <class T>
    static T& Window() {
        return *UIComponentSystem::GetWindow<T>();
    }
    template <class T>
    static bool IsOpen() {
        return UIComponentSystem::IsWindowInVisible(NameOf<T>());
    }
    void WaitForTruck() {
        // Gives up quietly after 80 steps of 100 ms, which is 8 seconds. Callers that read
        // currentPortVehicle afterwards rely on a truck having come in that time.
        for (int wait = 0; wait < 80 && !page->currentPortVehicle; wait++) Advance(100);
    }
    // The first free ship that has the colour of the first truck, or has not.
    Ref<ESPortShip> FreeShip(bool isWanted) {
        // Needs a truck at the quay, so WaitForTruck comes before this.
        ColorType color = page->currentPortVehicle->data->color;
        for (auto& ship : page->Children<ESPortShip>()) {
            // Passes over ships already sent and ships with something in their way.
            if (PortShipSystem::IsSent(*ship->data) || PortShipSystem::HasObstacle(*ship->data)) continue;
            if ((ship->data->color == color) == isWanted) return ship;
        }
        // Tap doesn't check for null. A caller that can run out of ships of one kind has to ask
        // for the other, as WrongShipsFillTheQuay does.
        return nullptr;
    }
    static void Tap(const Ref<ESPortShip>& ship) { ship->E_BtnButton->Click(); }

    Ref<OceanTradeComponent> trade;
    Ref<UIOceanTrade> page;
};

TEST_F(OceanTradeScreensTest, AFullShipScoresAndSailsAway) {
    EXPECT_TRUE(trade->isStart);
    auto ship = FreeShip(true);
    Tap(ship);
    Tap(ship);  // is on its way
    EXPECT_EQ(trade->portLoadPointDict.Get(1)->shipId, ship->data->Id);
    // The second tap must not take another load point for the same ship.
    EXPECT_TRUE(PortLoadPointSystem::IsEmpty(*trade->portLoadPointDict.Get(2)));
    Advance(9000);
    EXPECT_TRUE(ship->IsDisposed());
    // The whole load is scored under the ship's colour by the time the ship is gone.
    EXPECT_EQ(trade->colorCount.Get(ship->data->color), ship->data->count);
    EXPECT_TRUE(PortLoadPointSystem::IsEmpty(*trade->portLoadPointDict.Get(1)));
}

TEST_F(OceanTradeScreensTest, AFingerShowsTheFirstShipToSend) {
    Advance(1500);
    auto shown = GuideFingersSystem::Get().shown;
    // An ASSERT, since the lines below go through both pointers. The finger is kept in a variable
    // so that its disposal can be seen after the tap.
    ASSERT_TRUE(shown && page->shipWithGuide);
    Host::Node finger = shown->fingerSceneNode;
    EXPECT_TRUE(finger.IsActive());
    Host::Vec3 distance = finger.WorldPosition() - page->shipWithGuide->uiTransform.WorldPosition();
    EXPECT_LT(distance.Flat().Length(), 2);
    Tap(page->shipWithGuide);
    EXPECT_TRUE(shown->IsDisposed());
}

TEST_F(OceanTradeScreensTest, WrongShipsFillTheQuay) {
    for (int ships = 0; ships < 60 && OceanTradeHelper::GetEmptyPortLoadPoint(*trade); ++ships) {
        // Filled up again for each ship, or the tide would end the play before the quay is full.
        trade->gameTime = 60;
        // Ships of another colour stay at their load points and block them. A matching one is sent
        // just when no other is free.
        auto ship = FreeShip(false);
        if (!ship) ship = FreeShip(true);
        Tap(ship);
        Advance(1100);  // a row that moves hears no taps
        WaitForTruck();
        // If the truck now waiting wants the colour just sent, loading gets five seconds, and then
        // the next truck is awaited.
        if (ship->data->color == page->currentPortVehicle->data->color) Advance(5000);
        WaitForTruck();
    }
    Advance(2500);
    EXPECT_TRUE(IsOpen<UIOceanTradeUnlockPoint>());
    EXPECT_TRUE(trade->pause);
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    Window<UIOceanTradeUnlockPoint>().esUnlockAdBtn->button->Click();
    EXPECT_FALSE(IsOpen<UIOceanTradeUnlockPoint>() || trade->pause);
    EXPECT_TRUE(trade->portLoadPointDict.Get(3)->isUnlock);
}

TEST_F(OceanTradeScreensTest, TimeWaitsBelowOtherWindows) {
    page->esSettingBtn->button->Click();
    float time = trade->gameTime;
    Advance(3000);
    // Compared exactly: not one tick may be counted under the settings window. Once it is hidden,
    // 1000 ms take one second off.
    EXPECT_EQ(trade->gameTime, time);
    UIComponentSystem::HideWindow("UISetting");
    Advance(1000);
    EXPECT_NEAR(trade->gameTime, time - 1, 0.1);
}

TEST_F(OceanTradeScreensTest, TheTideEndsThePlay) {
    Tap(FreeShip(true));
    Advance(6000);
    // Half a second is left and 600 ms pass, so the offer of more time opens without the play
    // being sat through.
    trade->gameTime = 0.5f;
    Advance(600);
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    Window<UIOceanTradeExtendTime>().esAdBtn->button->Click();
    EXPECT_EQ(trade->gameTime, Config().TbOceanTradeConfig->ExtendTime);
    // Runs out a second time, now to turn the offer down. The world stays paused until the coins
    // are taken.
    trade->gameTime = 0.1f;
    Advance(200);
    EXPECT_TRUE(WorldHelper::IsWorldPaused(*game.Scene()));
    Window<UIOceanTradeExtendTime>().esGetBtn->button->Click();
    EXPECT_FALSE(IsOpen<UIOceanTrade>() || IsOpen<UIOceanTradeExtendTime>());
    EXPECT_TRUE(page->Children<ESPortVehicle>().empty());

    auto& result = Window<UIOceanTradeResult>();
    EXPECT_EQ(trade->getGemCount, 0);
    // Reaches the score for gems after the result was already shown. ShowWindow is called again to
    // work the reward out anew.
    OceanTradeComponentSystem::AddPoint(*trade, ColorType::Red, Config().TbOceanTradeConfig->GetGemMaxPoint);
    result.ShowWindow({});
    EXPECT_EQ(trade->getGemCount, Config().TbOceanTradeConfig->RewardGemCount);
    // Read before the film doubles it: with 30 coins here, the wallet must hold 60 after the coin
    // button.
    int coins = result.newCoin;
    EXPECT_GT(coins, 0);
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    result.twice.esAdBtn->button->Click();
    EXPECT_FALSE(result.twice.esAdBtn->uiTransform.IsActive());
    result.esCoinBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetCoin(), 2 * coins);
    EXPECT_FALSE(WorldHelper::IsWorldPaused(*game.Scene()) || trade->isStart);
    EXPECT_TRUE(OceanTradeComponentSystem::HasTimer(*trade));
}

// The player goes home while a container is in the air: no truck may begin a play of its own.
TEST_F(OceanTradeScreensTest, NothingGoesOnAfterThePlay) {
    auto ship = FreeShip(true);
    Tap(ship);
    // Looks every 20 ms, for 2 seconds at most, so the page is hidden soon after the truck's count
    // reaches zero.
    for (int wait = 0; wait < 100 && page->currentPortVehicle->data->count > 0; wait++) Advance(20);
    UIComponentSystem::HideWindow<UIOceanTrade>();
    // These two calls close the play and its wait, so nothing but leftover steps could begin
    // another one.
    OceanTradeComponentSystem::ClaimRewards(*trade);
    OceanTradeComponentSystem::FinishReappear(*trade);
    // Taken after the play is closed. A play begun during the next three seconds would show in
    // isStart, and the count is watched as well.
    int left = trade->dailyTimes;
    Advance(3000);
    EXPECT_FALSE(trade->isStart);
    EXPECT_EQ(trade->dailyTimes, left);
}

}  // namespace
}  // namespace Corvane
