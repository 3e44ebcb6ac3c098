#include "app/start/parts.h"
#include "app/start/rate.h"
#include "model/feature_context.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/upgrade_ad.h"
#include "model/world/production_line.h"

namespace Corvane {

void AnswerSeams() {
    using namespace FeatureContext;
    Offers() = {
        InItsWorld<&ProducerUpgradeAdComponentSystem::Activate, ProductionLineComponent, ProducerUpgradeAdComponent>,
        InItsWorld<&CargoHubComponentSystem::Activate, CargoHubComponent>,
        InItsWorld<&DispatchComponentSystem::Activate, DispatchComponent>,
        InScene<&RateComponentSystem::Activate, RateComponent>,
        InEveryWorld<&WorldSystem::Activate>,
    };
}

}  // namespace Corvane
