#include "app/start/device.h"
#include "app/start/loading.h"
#include "app/start/parts.h"
#include "framework/events/framework_events.h"
#include "model/events/app_events.h"
#include "model/events/cargo_hub_events.h"
#include "model/events/equipment_events.h"
#include "model/events/producer_events.h"
#include "model/events/store_events.h"
#include "model/events/vehicle_events.h"
#include "model/events/world_events.h"
#include "model/feature_context.h"
#include "model/logistics/cargo_hub_guide.h"
#include "model/production/producer.h"
#include "model/production/production_process.h"

namespace Corvane {

void ListEvents(EventTable& events) {
    events.On<AppFocusEvent, AppFocusEventSave>();
    events.On<AppPauseEvent, AppPauseEventSave>();
    events.On<CargoHubManualAvailableEvent, CargoHubManualAvailableEventProducerStart>();
    events.On<CodeLoadCompleteEvent, CodeLoadCompleteLoading>();
    events.On<EquipSlotEquipChangeEvent, EquipSlotEquipChangeEventRefreshEquipVehicleCount>();
    events.On<FinishOnceTransportEvent, FinishOnceTransportEventRestartProduction>();
    events.On<HideWorldEvent, HideWorldEventCargoHubCheck>();
    events.On<ProducerLevelUpEvent, ProducerLevelUpEventFeatureActivate>();
    events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventFeatureActivate,
              ProducerManualAvailableEventFeatureActive, ProducerManualAvailableEventGuideCargohubUnlock>();
    events.On<VehicleSpeedUpChangeEvent, VehicleSpeedUpChangeEventViewRefresh>();
}

}  // namespace Corvane
