/*
 * Event types for the ocean trade. Those about the feature as a whole carry a Ref to the
 * component, the others one to the load point, ship or row concerned.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct OceanTradeComponent;
struct PortLoadPoint;
struct PortShip;
struct PortShipRow;

struct AllPortShipMoveEvent {
    Ref<OceanTradeComponent> data;
};
struct GenerateRowEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradeActivateEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradePauseEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradeReappearFinishEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradeReappearRunEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradeReappearStartEvent {
    Ref<OceanTradeComponent> data;
};
struct OceanTradeResetDailyTimesEvent {
    Ref<OceanTradeComponent> data;
};
struct PortLoadPointShipEvent {
    Ref<PortLoadPoint> data;
};
struct PortLoadPointUnlockEvent {
    Ref<PortLoadPoint> data;
};
struct PortShipLeaveEvent {
    Ref<PortShip> data;
};
// Refers to the row and not to a slot, so a handler must find the unlocked slot through the row.
struct PortShipSlotUnlockEvent {
    Ref<PortShipRow> data;
};

}  // namespace Corvane
