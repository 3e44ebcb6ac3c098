/*
 * Puts the store together from its shelves, boosts and packs and passes shared events on to them:
 * activation by producer level, the midnight reset and the check for what has expired. The parts
 * are components of InGameStoreComponent, and Complete must have added them before the other calls
 * fetch them.
 */
#include "features/store/store.h"

#include "config/rows/store.h"
#include "config/tables.h"
#include "features/equipment/suitcase.h"
#include "features/store/ad_tickets.h"
#include "features/store/gems.h"
#include "features/store/packs.h"
#include "features/store/remove_ads.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/events/publish.h"

namespace Corvane {

void Awake(InGameStoreComponent& self) {
    InGameStoreComponentSystem::Complete(self);
}

namespace InGameStoreComponentSystem {

// In the order of the save.
void Complete(InGameStoreComponent& self) {
    // AddOrGetComponent leaves a part that is already there alone, so parts from a save keep their
    // state and missing ones are added.
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbInGameStoreConfig->InGameStoreFeatureId);
    self.AddOrGetComponent<RemoveAdStoreComponent>();
    self.AddOrGetComponent<AdTicketStoreComponent>();
    self.AddOrGetComponent<GemStoreComponent>();
    self.AddOrGetComponent<DailyGemRewardComponent>();
    self.AddOrGetComponent<SuitcaseComponent>();
    self.AddOrGetComponent<VehicleSpeedUpComponent>();
    self.AddOrGetComponent<OtherPackComponent>();
    self.AddOrGetComponent<HelicopterComponent>();
    self.AddOrGetComponent<DoubleRevenueComponent>();
}

void Activate(InGameStoreComponent& self, int producerId, int producerLevel) {
    FeatureSystem::Activate(self, producerId, producerLevel);
    // The suitcase has a feature gate of its own, so it can open at another producer level than
    // the store.
    FeatureSystem::Activate(*self.GetComponent<SuitcaseComponent>(), producerId, producerLevel);
}

void DailyTimesReset(InGameStoreComponent& self) {
    GemStoreComponentSystem::DailyTimesReset(*self.GetComponent<GemStoreComponent>());
    AdTicketStoreComponentSystem::DailyTimesReset(*self.GetComponent<AdTicketStoreComponent>());
    SuitcaseComponentSystem::DailyTimesReset(*self.GetComponent<SuitcaseComponent>());
    // One event after all three resets, so listeners do not see a store that is half reset.
    Publish(self, InGameStoreChangeEvent{});
}

void ContinueActionTimer(InGameStoreComponent& self) {
    VehicleSpeedUpComponentSystem::CheckExpired(*self.GetComponent<VehicleSpeedUpComponent>());
    DailyGemRewardComponentSystem::CheckExpired(*self.GetComponent<DailyGemRewardComponent>());
}

}  // namespace InGameStoreComponentSystem

Ref<InGameStoreComponent> InGameStoreHelper::GetComponent(const Entity& anything) {
    return anything.DomainScene()->GetComponent<InGameStoreComponent>();
}

bool InGameStoreHelper::IsOpen(const Entity& anything) {
    auto store = GetComponent(anything);
    // A scene without a store counts as closed.
    return store && InGameStoreComponentSystem::IsActivate(*store);
}

void DailyMidnightCycleEventInGameStoreReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    InGameStoreComponentSystem::DailyTimesReset(*InGameStoreHelper::GetComponent(scene));
}

}  // namespace Corvane
