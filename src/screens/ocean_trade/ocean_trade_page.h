/*
 * Declares the page of a play with its markers, its queue of trucks and the functions through
 * which trucks, ships and events reach it. Trucks follow the road parts, wait in vehicleItems and
 * hand themselves over through SetCurVehicle; the loop on the page then serves currentPortVehicle.
 * Ships ask the page for their lane, their exit and the place of a load point.
 */
#pragma once

#include <string>
#include <vector>

#include "features/ocean_trade/ocean_trade.h"
#include "screens/ocean_trade/game_info.h"
#include "screens/ocean_trade/port_load_point.h"
#include "ui/framework/rows.h"
#include "ui/kit/currency_bars.h"

namespace Corvane {

// Declared ahead because the page just holds links to them, while their sources include this
// header.
struct ESPortShip;
struct ESPortVehicle;

std::string ContainerPicture(ColorType color);

// Trucks drive it from one marker to the other, along x.
struct RoadPart {
    RoadPart(Widget* owner, const char* start, const char* end) : start(owner, start), end(owner, end) {}
    GroupElement start, end;
};

// The port in which a play takes place.
struct UIOceanTrade : WidgetOf<OceanTradeComponent> {
    // The trucks take their last path from this number, so it has to agree with the road members
    // and with Road below.
    static constexpr int roadParts = 3;

    WidgetElement<ESMoneyBar> esMoneyBar{this, "UIFit/Panel/Bg/ES_MoneyBar"};
    WidgetElement<ESGemBar> esGemBar{this, "UIFit/Panel/Bg/ES_GemBar"};
    WidgetElement<ESCoinBar> esCoinBar{this, "UIFit/Panel/Bg/ES_CoinBar"};
    WidgetElement<ESSettingBtn> esSettingBtn{this, "UIFit/Panel/Bg/ES_SettingBtn"};
    WidgetElement<ESOceanTradeGameInfo> esOceanTradeGameInfo{this, "UIFit/Panel/ES_OceanTradeGameInfo"};
    RowsElement<ESPortLoadPoint> portLoadPointItems{this, "UIFit/Panel/EG_PortLoadPoints"};
    GroupElement EG_PortShipRectTransform{this, "UIFit/Panel/EG_PortShip"};
    GroupElement EG_MovePosRectTransform{this, "UIFit/Panel/EG_PortShip/EG_MovePos"};  // the lane before the quay
    GroupElement EG_ShipLeaveRectTransform{this, "UIFit/Panel/EG_PortShip/EG_ShipLeave"};
    GroupElement EG_VehiclesRectTransform{this, "UIFit/Panel/EG_Vehicles"};
    GroupElement EG_VehicleLeveRectTransform{this, "UIFit/Panel/EG_VehicleLeve"};
    RoadPart road1{this, "UIFit/Panel/EG_Vehicles/EG_Path1Start", "UIFit/Panel/EG_Vehicles/EG_Path1End"};
    RoadPart road2{this, "UIFit/Panel/EG_Vehicles/EG_Path2Start", "UIFit/Panel/EG_Vehicles/EG_Path2End"};
    RoadPart road3{this, "UIFit/Panel/EG_Vehicles/EG_Path3Start", "UIFit/Panel/EG_Vehicles/EG_Path3End"};
    // Paths count from 1. Whatever is neither 1 nor 2 gives road3, so a truck being unloaded, with
    // path 4, would get it too.
    const RoadPart& Road(int path) const { return path == 1 ? road1 : path == 2 ? road2 : road3; }

    // True from ShowWindow to HideWindow. Refresh, Update, the loop and the event handlers do
    // nothing while it is false.
    bool isShow = false;
    Host::CancelToken token;                        // of the loop that loads ships
    // The order is that of arrival. A truck is taken out when it starts to leave, and the next one
    // then has nobody before it.
    std::vector<Link<ESPortVehicle>> vehicleItems;  // on the road, the first one in front
    // As long as it is set, the trucks on the last path stand still.
    Link<ESPortVehicle> currentPortVehicle;         // is being unloaded
    // The first ship that asked for the finger, kept here so that not every ship of the same
    // colour shows one.
    Link<ESPortShip> shipWithGuide;

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
    void Update() override;
};

namespace UIOceanTradeSystem {

void SetCurVehicle(UIOceanTrade& self, ESPortVehicle& truck);  // the first one begins the play
void RefreshPortShips(UIOceanTrade& self);
Host::Vec3 GetPlace(UIOceanTrade& self, const PortLoadPoint& point);

void RefreshPoints(UIOceanTrade& self);
void RefreshGem(UIOceanTrade& self);

}  // namespace UIOceanTradeSystem

// The three handlers take the page from the window system and do nothing unless it is shown.
void AllPortShipMoveEventMove(EntityScene& scene, const AllPortShipMoveEvent& event);
void GenerateRowEventUIOceanTradeLoad(EntityScene& scene, const GenerateRowEvent& event);
void OceanTradePauseEventUIOceanTradeRefresh(EntityScene& scene, const OceanTradePauseEvent& event);

}  // namespace Corvane
