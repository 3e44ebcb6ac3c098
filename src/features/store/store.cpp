#include "features/store/store.h"

#include "config/tables.h"
#include "features/progression/suitcase.h"
#include "features/store/ad_tickets.h"
#include "features/store/gems.h"
#include "features/store/packs.h"
#include "features/store/remove_ads.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/events/publish.h"
#include "model/kit/feature.h"

namespace Corvane {

namespace {

// In the order of the save. Older saves lack some.
void AddMissingParts(InGameStoreComponent& self) {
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

}  // namespace

void Awake(InGameStoreComponent& self) {
    AddMissingParts(self);
}

namespace InGameStoreComponentSystem {

void OnDeserialize(InGameStoreComponent& self) {
    AddMissingParts(self);
}

bool IsActive(const InGameStoreComponent& self) {
    return self.GetComponent<WrapFeatureComponent>()->active;
}

void Activate(InGameStoreComponent& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    if (WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) {
        Publish(self, InGameStoreFeatureActivateEvent{});
    }
    FeatureSystem::Activate(*self.GetComponent<SuitcaseComponent>(), producerId, producerLevel);
}

void DailyTimesReset(InGameStoreComponent& self) {
    GemStoreComponentSystem::DailyTimesReset(*self.GetComponent<GemStoreComponent>());
    AdTicketStoreComponentSystem::DailyTimesReset(*self.GetComponent<AdTicketStoreComponent>());
    SuitcaseComponentSystem::DailyTimesReset(*self.GetComponent<SuitcaseComponent>());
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

void DailyMidnightCycleEventInGameStoreReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    InGameStoreComponentSystem::DailyTimesReset(*InGameStoreHelper::GetComponent(scene));
}

}  // namespace Corvane
