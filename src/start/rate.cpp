/*
 * Ties the component, as it awakes, to a feature child whose id comes from the config table.
 */
#include "start/rate.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "model/kit/feature.h"

namespace Corvane {

void Awake(RateComponent& self) {
    RateComponentSystem::Complete(self);
}

void RateComponentSystem::Complete(RateComponent& self) {
    self.featureComponent = AddOrGetChild<WrapFeatureComponent>(self, Config().TbRateConfig->RateFeatureId);
}

}  // namespace Corvane
