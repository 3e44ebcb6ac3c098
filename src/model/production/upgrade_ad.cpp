#include "model/production/upgrade_ad.h"

#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/events/producer_events.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

void Awake(ProducerUpgradeAdComponent& self) {
    self.AddComponent<WrapFeatureComponent>(Config().TbProductionLineConfig->ProducerAdUpgradeFeatureId);
}

namespace ProducerUpgradeAdComponentSystem {

void Activate(ProducerUpgradeAdComponent& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    if (!WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) return;
    Publish(self, ProducerUpgradeAdComponentActivateEvent{});
}

bool IsActivate(const ProducerUpgradeAdComponent& self) {
    return self.GetComponent<WrapFeatureComponent>()->active;
}

}  // namespace ProducerUpgradeAdComponentSystem

}  // namespace Corvane
