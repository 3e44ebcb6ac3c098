#pragma once

#include "features/ocean_trade/port_board.h"
#include "ui/framework/widget.h"

namespace Corvane {

struct ESPortShip;

// A truck with one container. It queues on the road to the place where it is unloaded.
struct ESPortVehicle : WidgetOf<PortVehicle> {
    GroupElement EG_ContainerRectTransform{this, "EG_Vehicle/EG_Container"};
    ImageElement E_ContainerImage{this, "EG_Vehicle/EG_Container/E_Container"};

    int currentPath = 0;  // the part of the road, from 1; behind the last one it is being unloaded
    bool isMoving = false;

    void Refresh() override;
    void Update() override;
};

namespace ESPortVehicleSystem {

void StartMoveAlongPath(ESPortVehicle& self);
Host::Task<> StartLoadItem(Ref<ESPortVehicle> self, Ref<ESPortShip> ship);  // then it drives away

}  // namespace ESPortVehicleSystem

}  // namespace Corvane
