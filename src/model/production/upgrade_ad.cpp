/*
 * Attaches to a new component the feature whose id TbProductionLineConfig gives for producer
 * upgrades by ad.
 */
#include "model/production/upgrade_ad.h"

#include "config/rows/world.h"
#include "config/tables.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

void Awake(ProducerUpgradeAdComponent& self) {
    self.AddComponent<WrapFeatureComponent>(Config().TbProductionLineConfig->ProducerAdUpgradeFeatureId);
}

}  // namespace Corvane
