/*
 * Offers a producer's id and level to each listed feature when that producer rises a level or is
 * started by the player. Both event handlers lead to the same loop, and an entry finds its
 * component from the producer's world or from all worlds.
 */
#include "model/feature_context.h"

#include "config/rows/producer.h"
#include "framework/core/log.h"
#include "model/kit/feature.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/upgrade_ad.h"
#include "model/world/production_line.h"

namespace Corvane {

namespace FeatureContext {

std::vector<Offer>& Offers() {
    // Built on the first call and returned by reference, so a caller's changes to the list last.
    static std::vector<Offer> offers{
        InItsWorld<FeatureSystem::Activate<ProducerUpgradeAdComponent>, ProductionLineComponent,
                   ProducerUpgradeAdComponent>,
        InItsWorld<&CargoHubComponentSystem::Activate, CargoHubComponent>,
        InItsWorld<&DispatchComponentSystem::Activate, DispatchComponent>,
        InEveryWorld<FeatureSystem::Activate<World>>,
    };
    return offers;
}

void FeatureActivateByProducer(Producer& producer) {
    int producerId = producer.DocData().Id;
    int level = ProducerSystem::GetLevel(producer);
    // An activation must not change the list, since that could invalidate this loop's iterators.
    for (Offer offer : Offers()) {
        LogPrinter::Guarded("feature activation", [&] { offer(producer, producerId, level); });
    }
}

}  // namespace FeatureContext

void ProducerLevelUpEventFeatureActivate(EntityScene&, const ProducerLevelUpEvent& event) {
    FeatureContext::FeatureActivateByProducer(*event.data);
}

void ProducerManualAvailableEventFeatureActivate(EntityScene&, const ProducerManualAvailableEvent& event) {
    FeatureContext::FeatureActivateByProducer(*event.data);
}

}  // namespace Corvane
