/*
 * Shows a ship from its place in the grid to its exit. A tap ties it to an empty load point and
 * sails it there in three legs; on arrival it waits for containers. Each container that lands goes
 * through AddCount, and the last one sends the points flying and the ship away at the same time.
 * Every leg replaces cancellationToken, so a newer movement ends the one before it, while the
 * flight of the points has a token of its own.
 */
#include "screens/ocean_trade/port_ship.h"

#include "config/rows/ocean_trade.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "framework/time/time_scale_component.h"
#include "host/clips/clip_player.h"
#include "host/scene/tween.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "shell/settings.h"
#include "ui/framework/effects.h"

namespace Corvane {

namespace {

constexpr int rowsInTheOpen = 2;  // whose ships show their colours also while others lie before them

UIOceanTrade& PageOf(const ESPortShip& self) {
    return *self.GetParent<UIOceanTrade>();
}

Host::Vec3 PlaceInGrid(const PortShip& ship, int frontRow) {
    const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
    // Columns count from 1, rows from frontRow. With frontRow 2, a ship in row 4 and column 3 lies
    // two intervals along x from the start, and its y is two intervals less.
    float column = static_cast<float>(ship.columNum - 1), row = static_cast<float>(ship.rowNum - frontRow);
    return {config.PortShipStartPos.x + config.PortShipInterval.x * column,
            config.PortShipStartPos.y - config.PortShipInterval.y * row, 0};
}

// Turns the bow and sails to a place of the world. False when something else came in between.
Host::Task<bool> Sail(Ref<ESPortShip> self, Host::Vec3 target, float angle) {
    self->isStartMove = true;
    // Wakes the leg before, if one is still waiting; it returns false and its caller gives up the
    // rest of the way.
    self->cancellationToken.Cancel();
    Host::CancelToken token = self->cancellationToken = Host::CancelToken::Make();
    Host::Node node = self->uiTransform;
    float way = (target - node.WorldPosition()).Flat().Length();
    // The speed is fixed and the time follows from it: a way of 6 at speed 3 takes 2 seconds.
    float seconds = way / Config().TbOceanTradeConfig->ShipMoveSpeed;
    Host::Tween::KillAll(node);
    Host::MoveTo(node, target, seconds);
    Host::TurnTo(node, angle, 0.1f).SetEase(Host::Ease::Linear);
    co_await WaitRealTime(seconds, token);
    // Tests the copy, since the field may already hold the token of a newer leg. isStartMove stays
    // set here, because it then belongs to that leg.
    if (token.IsCancelled() || self->IsDisposed()) co_return false;
    self->isStartMove = false;
    co_return true;
}

Host::Task<bool> SailAlong(Ref<ESPortShip> self, float y) {  // up or down
    Host::Vec3 here = self->uiTransform.WorldPosition();
    // The angle is 0 for both directions, so a ship that sails down does not turn round.
    return Sail(self, {here.x, y, 0}, 0);
}

Host::Task<bool> SailAcross(Ref<ESPortShip> self, float x) {
    Host::Vec3 here = self->uiTransform.WorldPosition();
    float way = x - here.x;
    // A way of 2 turns the ship to -90, one of -2 to 90. Below 0.05 it keeps straight, so it
    // doesn't swing round for a step nobody sees.
    float angle = std::abs(way) < 0.05f ? 0 : way > 0 ? -90 : 90;
    return Sail(self, {x, here.y, 0}, angle);
}

Host::Task<> MoveToPortLoadPoint(Ref<ESPortShip> self, Host::Vec3 point) {
    // The way goes to the height of the lane, along it to the x of the point, then up or down to
    // the point.
    float lane = PageOf(*self).EG_MovePosRectTransform.GetNode().WorldPosition().y;
    bool isOnWay = co_await SailAlong(self, lane);
    if (isOnWay) isOnWay = co_await SailAcross(self, point.x);
    if (isOnWay) isOnWay = co_await SailAlong(self, point.y);
    if (!isOnWay) co_return;
    // Set after all three legs, so a ship whose way was cut short never counts as waiting at the
    // quay.
    self->data->waitLoad = true;
    SetActive(self->E_CountRichTextPanel, true);
}

Host::Task<> Leave(Ref<ESPortShip> self) {
    // The data lets the ship go before the widget has sailed out, so the play need not wait for
    // the movement.
    PortShipSystem::Leave(*self->data);
    SetActive(self->E_CountRichTextPanel, false);
    Host::Vec3 exit = PageOf(*self).EG_ShipLeaveRectTransform.GetNode().WorldPosition();
    bool isOnWay = co_await SailAlong(self, exit.y);
    if (isOnWay) isOnWay = co_await SailAcross(self, exit.x);
    // A way that was cut off leaves the widget alone, for whoever cut it off to deal with.
    if (isOnWay) self->Dispose();
}

// The points are the player's at once; the bar shows them when the container has come there.
Host::Task<> FlyItem(Ref<ESPortShip> self) {
    // Kept in its own reference, because the ship may be disposed during the flight and could not
    // lead to its page any more.
    Ref<UIOceanTrade> page = PageOf(*self);
    OceanTradeComponentSystem::AddPoint(*page->data, self->data->color, self->data->count);
    Host::Vec3 start = self->shipContainerScript.GetNode().WorldPosition();
    Host::Vec3 end = page->esOceanTradeGameInfo->esProgressBar->uiTransform.WorldPosition();
    // Flies on the second token: Leave begins at the same time, and its first leg cancels the
    // other one.
    co_await UIUtil::FlyObj(ResourcesPathWrap::UIFlyContainer, ContainerPicture(self->data->color), start, end,
                            self->cancellationToken1, 1);
    if (!page->IsDisposed()) ESOceanTradeGameInfoSystem::AddPoint(*page->esOceanTradeGameInfo).Forget();
}

void RefreshCount(ESPortShip& self) {
    self.E_CountRichTextPanel->SetText(Host::Format(TextFormat::splashFormat, {self.data->curCount, self.data->count}));
    int place = 0;
    // With curCount 2 the images at places 0 and 1 are on and the rest off.
    for (auto& image : self.shipContainerScript->Images()) SetActive(image.GetNode(), place++ < self.data->curCount);
}

// Before the first tap of all, one ship that the first truck waits for shows the finger.
void RefreshGuide(ESPortShip& self) {
    UIOceanTrade& page = PageOf(self);
    auto truck = OceanTradeHelper::GetFirstVehicle(*page.data);
    bool isWanted = !HasDone(GameStatsType::HasClickcESShip) && truck && truck->color == self.data->color;
    // The first ship of the right colour takes the finger; the others find the link taken and hide
    // theirs.
    if (isWanted && !page.shipWithGuide) page.shipWithGuide = Ref(self);
    self.EG_GuideRectTransform.ShowFinger(isWanted && page.shipWithGuide.Get() == &self, true);
}

void OnBtn(ESPortShip& self) {
    // Keeps a ship that already has a point, or is still moving up, from being sent again.
    if (PortShipSystem::IsSent(*self.data) || self.isStartMove) return;
    if (PortShipSystem::HasObstacle(*self.data)) {
        self.uiTransform.GetInChildren<Host::Animator>()->Play("被挡");
        VibrationViewComponentSystem::Play(*self.DomainScene());
        return;
    }
    UIOceanTrade& page = PageOf(self);
    auto point = OceanTradeHelper::GetEmptyPortLoadPoint(*page.data);
    // With no empty point the tap has no effect, and the guide isn't marked as done either.
    if (!point) return;
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickcESShip);
    Host::Vec3 place = UIOceanTradeSystem::GetPlace(page, *point);
    // Point and ship are tied to each other before the ship sails, so a tap on another ship
    // meanwhile does not find this point empty.
    PortLoadPointSystem::SetShipId(*point, self.data->Id);
    PortShipSystem::SetPointId(*self.data, point->Id);
    MoveToPortLoadPoint(self, place).Forget();
    // All ships are redrawn, as the one just sent may have blocked others and the finger has to go
    // out.
    UIOceanTradeSystem::RefreshPortShips(page);
}

}  // namespace

void ESPortShip::RegisterUIEvent() {
    OnClick(E_BtnButton, *this, OnBtn);
}

void ESPortShip::ShowWindow(const Ref<Entity>& shown) {
    WidgetOf::ShowWindow(shown);
    cancellationToken1 = Host::CancelToken::Make();
    uiTransform.SetLocalAngle(0);
    uiTransform.SetLocalPosition(PlaceInGrid(*data, PageOf(*this).data->currentRow));
    E_ShipImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(
        Host::Format(ResourcesPathWrap::ShipImagePathFormat, {static_cast<int>(data->color), data->count}));
    auto container = AssetManagementHelper::LoadAsset<Host::Picture>(ContainerPicture(data->color));
    for (auto& image : shipContainerScript->Images()) image->picture = container;
    // The number appears when the ship reaches its point and goes again as it leaves.
    SetActive(E_CountRichTextPanel, false);
}

void ESPortShip::Refresh() {
    // With a ship before it, one in row 3 is covered and one in row 2 is not. The button lies in
    // the group that is hidden, so a covered ship can't be tapped.
    bool isCovered = PortShipSystem::HasObstacle(*data) && data->rowNum > rowsInTheOpen;
    SetActive(EG_LockRectTransform, isCovered);
    SetActive(EG_UnlockRectTransform, !isCovered);
    RefreshCount(*this);
    RefreshGuide(*this);
}

namespace ESPortShipSystem {

void OnDestroy(ESPortShip& self) {
    // Wakes both waits, so neither the sailing nor the flight goes on for a ship that is gone.
    self.cancellationToken.Cancel();
    self.cancellationToken1.Cancel();
}

void MoveForward(ESPortShip& self) {
    // Counts from the row after currentRow. With currentRow 3, a ship in row 4 comes to the front
    // of the grid and one in row 5 right behind it.
    Host::Vec3 local = PlaceInGrid(*self.data, PageOf(self).data->currentRow + 1);
    self.isStartMove = true;
    Host::Tween::KillAll(self.uiTransform);
    // The tween may end after the ship is gone, so it holds a link and tests it before use. Until
    // then taps are ignored.
    Host::LocalMoveTo(self.uiTransform, local, 1).OnCompleted([link = Link<ESPortShip>(Ref(self))] {
        if (Ref<ESPortShip> ship = link; ship && !ship->IsDisposed()) ship->isStartMove = false;
    });
}

void AddCount(ESPortShip& self) {
    PortShipSystem::AddCount(*self.data);
    RefreshCount(self);
    ParticleHelper::Punch(self.EG_UnlockRectTransform.GetNode());
    // Until the last container has come the ship stays at its point.
    if (!PortShipSystem::IsFull(*self.data)) return;
    // The flight starts first, so it takes its start from the ship at the quay, before Leave
    // touches the data and the position.
    FlyItem(self).Forget();
    Leave(self).Forget();
}

}  // namespace ESPortShipSystem

}  // namespace Corvane
