#pragma once

#include <vector>

#include "features/ocean_trade/port_board.h"
#include "ui/framework/widget.h"

namespace Corvane {

// Lists the places for containers on the deck of a ship.
struct ShipContainerScript : Host::Script {
    std::vector<Host::Part<Host::Image>> Images() const { return GetNode().AllInChildren<Host::Image>(); }
};

// A ship. A tap sends it to the quay; once it is full it scores and sails away.
struct ESPortShip : WidgetOf<PortShip> {
    GroupElement EG_UnlockRectTransform{this, "BG/EG_Unlock"};
    ButtonElement E_BtnButton{this, "BG/EG_Unlock/E_Btn"};
    ImageElement E_ShipImage{this, "BG/EG_Unlock/EG_Ship/E_Ship"};
    PartElement<ShipContainerScript> shipContainerScript{this, "BG/EG_Unlock/EG_Item"};
    GroupElement EG_LockRectTransform{this, "BG/EG_Lock"};
    LabelElement E_CountRichTextPanel{this, "BG/E_Count"};
    GuideElement EG_GuideRectTransform{this, "BG/EG_Guide"};

    Host::CancelToken cancellationToken;   // of the way it sails
    Host::CancelToken cancellationToken1;  // of the points that fly
    bool isStartMove = false;              // sails, and hears no taps

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

namespace ESPortShipSystem {

void OnDestroy(ESPortShip& self);
void MoveForward(ESPortShip& self);  // to where its row stands once the one in front has left
void AddCount(ESPortShip& self);     // takes a container

}  // namespace ESPortShipSystem

}  // namespace Corvane
