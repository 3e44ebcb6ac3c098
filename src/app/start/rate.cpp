/*
 * Publishes RateFeatureActivateEvent when the child gate, made from RateFeatureId, reports that a
 * producer's level has activated it.
 */
#include "app/start/rate.h"

#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/events/app_events.h"

namespace Corvane {

void Awake(RateComponent& self) {
    self.featureComponent = self.AddChild<WrapFeatureComponent>(Config().TbRateConfig->RateFeatureId);
}

namespace RateComponentSystem {

void OnDeserialize(RateComponent& self) {
    // The link isn't among the saved members, so it is set again from the loaded children.
    for (const auto& gate : self.Children<WrapFeatureComponent>()) self.featureComponent = gate;
}

void Activate(RateComponent& self, int producerId, int producerLevel) {
    if (WrapFeatureComponentSystem::Activate(*self.featureComponent, producerId, producerLevel)) {
        Publish(self, RateFeatureActivateEvent{});
    }
}

}  // namespace RateComponentSystem

}  // namespace Corvane
