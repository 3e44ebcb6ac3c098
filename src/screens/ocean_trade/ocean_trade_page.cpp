/*
 * Runs the page on which trucks bring containers and ships take them. ShowWindow builds widgets
 * from the rows in the data. The first truck to reach the end of the road starts the play and a
 * loop that pairs the waiting truck with a ship of its colour. A question to the player pauses the
 * data, which ends the loop, and the event of a lifted pause starts a new one. Other events move
 * ships forward and add new rows.
 */
#include "screens/ocean_trade/ocean_trade_page.h"

#include "framework/entity/scene.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "model/seams.h"
#include "screens/ocean_trade/port_ship.h"
#include "screens/ocean_trade/port_vehicle.h"
#include "shell/resources_path_wrap.h"
#include "shell/scene_node.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

// Holds the play while the player decides how it goes on.
void Ask(UIOceanTrade& self, std::string_view window) {
    // The pause comes before the window: with it IsPlaying is false, so the loop ends and the game
    // time stands still.
    OceanTradeComponentSystem::SetPause(*self.data, true);
    UIComponentSystem::ShowWindow(window, Ref<Entity>(self.data));
}

// Joins data and widgets by Id. Null when no widget has this one, which the loop treats like
// having no ship.
Ref<ESPortShip> WidgetOfShip(const UIOceanTrade& self, std::int64_t shipId) {
    for (auto& ship : self.Children<ESPortShip>()) {
        if (ship->data->Id == shipId) return ship;
    }
    return nullptr;
}

Ref<ESPortShip> GetCanLoadShip(const UIOceanTrade& self, const PortVehicle& truck) {
    // The first fitting point in the order of the dictionary wins, so of two ships with the
    // truck's colour the one at the earlier point is filled first. A point may have no ship, hence
    // the test for null before the others.
    for (const auto& point : self.data->portLoadPointDict) {
        auto ship = OceanTradeComponentSystem::GetPortShip(*self.data, point->shipId);
        if (ship && PortShipSystem::CanLoadItem(*ship) && ship->color == truck.color) {
            return WidgetOfShip(self, ship->Id);
        }
    }
    return nullptr;
}

// Nobody takes what the truck has: it waits as long as the player can send another ship.
void CheckFinish(UIOceanTrade& self) {
    if (OceanTradeHelper::HasEmptyPortLoadPoint(*self.data)) return;
    // Reached when no point is empty. A point that is still locked gives the player a way on, so
    // unlocking is offered; without one the play is over.
    Ask(self, OceanTradeHelper::GetLockPortLoadPoint(*self.data) ? "UIOceanTradeUnlockPoint" : "UIOceanTradeOver");
}

bool IsPlaying(const UIOceanTrade& self) {
    return self.isShow && self.data->isStart && !self.data->pause;
}

// Time and trucks wait while the player reads something else.
bool IsInFront(const UIOceanTrade& self) {
    return !UIComponentSystem::IsCovered(*self.GetParent<UIWindow>());
}

Host::Task<> StartLoop(Ref<UIOceanTrade> self) {
    // Ends the loop before it, so that two loops never serve the same truck.
    self->token.Cancel();
    // The loop keeps its own copy of the token. The field gets a new one at the next start, and a
    // loop that tested the field would not notice that it had been cancelled.
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    while (!self->IsDisposed() && !token.IsCancelled() && IsPlaying(*self)) {
        // Read anew in each round, since trucks come and go while the loop waits.
        Ref<ESPortVehicle> truck = self->currentPortVehicle;
        // The count falls when the container takes off, not when it lands. If a pause is lifted
        // during the flight, the new loop finds the same truck with count 0 and leaves it alone.
        if (truck && truck->data->count > 0 && IsInFront(*self)) {
            if (auto ship = GetCanLoadShip(*self, *truck->data)) {
                co_await ESPortVehicleSystem::StartLoadItem(truck, ship);
            } else {
                CheckFinish(*self);
            }
        }
        // Also the pace at which a truck without a ship asks again; the token lets HideWindow or a
        // newer loop cut the wait short.
        co_await WaitGameTime(0.1f, token);
    }
}

// The order matters: the node has to be loaded before Bind can find the elements in it, and
// ShowWindow then fills these elements.
template <class T>
Ref<T> AddFromPool(UIOceanTrade& self, std::string_view key, const GroupElement& parent, const Ref<Entity>& shown) {
    Ref<T> widget = self.AddChild<T>();
    auto node = widget->template AddComponent<SceneNodeComponent>();
    SceneNodeComponentSystem::Load(*node, key, parent.GetNode());
    Bind(*widget, node->sceneNode);
    widget->ShowWindow(shown);
    return widget;
}

void LoadShips(UIOceanTrade& self, const PortShipRow& row) {
    for (const auto& ship : row.portShipDict) {
        // The key depends on how many containers the ship holds: one with count 4 is loaded from
        // ES_PortShip4.
        AddFromPool<ESPortShip>(self, Host::Format("ES_PortShip{0}", {ship->count}), self.EG_PortShipRectTransform,
                                Ref<Entity>(ship));
    }
}

void LoadVehicles(UIOceanTrade& self, const PortVehicleRow& row) {
    for (const auto& truck : row.portVehicleDict) {
        auto widget =
            AddFromPool<ESPortVehicle>(self, "ES_PortVehicle", self.EG_VehiclesRectTransform, Ref<Entity>(truck));
        // Appended in the order of the row, so the list is the queue that ShouldWait and
        // HasSpaceForNextPath read. All trucks of a row begin at the same marker and spread out
        // because each waits for the one before it.
        self.vehicleItems.push_back(widget);
        ESPortVehicleSystem::StartMoveAlongPath(*widget);
    }
}

void ClearItems(UIOceanTrade& self) {
    // The list and the link are emptied before the trucks go, so nothing looks for a neighbour
    // among disposed ones.
    self.vehicleItems.clear();
    self.currentPortVehicle = nullptr;
    for (auto& truck : self.Children<ESPortVehicle>()) truck->Dispose();
    for (auto& ship : self.Children<ESPortShip>()) ship->Dispose();
}

void Load(UIOceanTrade& self) {
    // Has to come first, as the loops below read the rows of this component.
    OceanTradeComponentSystem::InitLoad(*self.data);
    for (const auto& row : self.data->portVehicleRowDict) LoadVehicles(self, *row);
    for (const auto& row : self.data->portShipRowDict) LoadShips(self, *row);
}

// The page while a play is on.
Ref<UIOceanTrade> ShownPage() {
    auto page = UIComponentSystem::GetWindow<UIOceanTrade>();
    // A hidden page may still exist, but its ships and trucks are disposed, so the event handlers
    // must not touch it.
    return page && page->isShow ? page : nullptr;
}

}  // namespace

std::string ContainerPicture(ColorType color) {
    return Host::Format(ResourcesPathWrap::ContainerImagePathFormat, {static_cast<int>(color)});
}

void UIOceanTrade::RegisterUIEvent() {
    OpensSettings(esSettingBtn);
    OpensGemStore(esGemBar);
}

void UIOceanTrade::ShowWindow(const Ref<Entity>& shown) {
    // The camera stays locked until HideWindow lets it go again.
    Seams().letCameraMove(false);
    data = shown.As<OceanTradeComponent>();
    // Set before Refresh, which returns at once while it is false.
    isShow = true;
    Load(*this);
    esOceanTradeGameInfo->ShowWindow(shown);
    portLoadPointItems.Show(data->portLoadPointDict.All());
    Refresh();
    // The play is begun by a truck that arrives. Without any truck that would never happen, so the
    // end is asked for right away.
    if (vehicleItems.empty()) Ask(*this, "UIOceanTradeOver");
}

void UIOceanTrade::Refresh() {
    if (!isShow) return;
    esMoneyBar->Refresh();
    esGemBar->Refresh();
    esCoinBar->Refresh();
    portLoadPointItems.Refresh();
    UIOceanTradeSystem::RefreshPortShips(*this);
    esOceanTradeGameInfo->Refresh();
}

void UIOceanTrade::HideWindow() {
    Seams().letCameraMove(true);
    // The flag and the token come before ClearItems, so the loop is told to stop before its trucks
    // and ships are disposed.
    isShow = false;
    token.Cancel();
    ClearItems(*this);
}

void UIOceanTrade::Update() {
    if (!isShow || !IsPlaying(*this) || !IsInFront(*this)) return;
    // Counts frames just while the play runs and nothing covers the page, so reading another
    // window costs no time.
    data->gameTime -= Host::GetClock().frameDelta;
    // Ask sets the pause, and with it the next frame stops at the first line instead of asking
    // again.
    if (OceanTradeComponentSystem::CheckTimer(*data)) Ask(*this, "UIOceanTradeExtendTime");
}

namespace UIOceanTradeSystem {

void SetCurVehicle(UIOceanTrade& self, ESPortVehicle& truck) {
    // Later trucks need no more than this: the running loop picks them up from the field.
    self.currentPortVehicle = Ref(truck);
    if (self.data->isStart) return;
    // Must come before StartLoop, whose condition includes isStart; otherwise the loop would end
    // before its first round.
    OceanTradeComponentSystem::Start(*self.data);
    StartLoop(self).Forget();
}

void RefreshPortShips(UIOceanTrade& self) {
    for (auto& ship : self.Children<ESPortShip>()) ship->Refresh();
}

Host::Vec3 GetPlace(UIOceanTrade& self, const PortLoadPoint& point) {
    // The rows were shown from the same dictionary, so a point's index there is also its row. The
    // point must belong to this play, as the row found is used without a test.
    int index = self.data->portLoadPointDict.IndexOf(point.configId);
    return self.portLoadPointItems.Find(index)->uiTransform.WorldPosition();
}

void RefreshPoints(UIOceanTrade& self) {
    self.portLoadPointItems.Refresh();
}

void RefreshGem(UIOceanTrade& self) {
    self.esGemBar->Refresh();
}

}  // namespace UIOceanTradeSystem

void AllPortShipMoveEventMove(EntityScene&, const AllPortShipMoveEvent& event) {
    auto page = ShownPage();
    if (!page) return;
    for (auto& ship : page->Children<ESPortShip>()) {
        // Ships already sent find their own way. With currentRow 3, those waiting in row 4 and
        // beyond move up, and whatever is left in row 3 stays.
        bool isWaiting = !PortShipSystem::IsSent(*ship->data) && ship->data->rowNum > event.data->currentRow;
        if (isWaiting) ESPortShipSystem::MoveForward(*ship);
    }
}

void GenerateRowEventUIOceanTradeLoad(EntityScene&, const GenerateRowEvent& event) {
    auto page = ShownPage();
    if (!page) return;
    // Just the newest row of each kind is built, as the earlier ones have their widgets. Ships and
    // trucks count their rows separately, and both rows must be in the data before the event
    // comes.
    LoadShips(*page, *event.data->portShipRowDict.Get(event.data->currentMaxRow));
    LoadVehicles(*page, *event.data->portVehicleRowDict.Get(event.data->currentPortVehicleMaxRow));
    page->Refresh();
}

void OceanTradePauseEventUIOceanTradeRefresh(EntityScene&, const OceanTradePauseEvent& event) {
    auto page = ShownPage();
    // A pause that begins needs nothing here, because the loop ends by itself at IsPlaying.
    if (page && !event.data->pause) StartLoop(page).Forget();
}

}  // namespace Corvane
