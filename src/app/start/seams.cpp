#include "view/seams.h"

#include "app/start/parts.h"
#include "app/start/rate.h"
#include "features/store/store.h"
#include "model/feature_context.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/upgrade_ad.h"
#include "model/world/production_line.h"
#include "ui/framework/window.h"
#include "ui/main/producer_upgrade_info.h"

namespace Corvane {

void AnswerSeams() {
    SeamsOfViews().windowName = [](Entity& window) { return std::string(dynamic_cast<UIWindow&>(window).WindowId); };

    AnswerUpgradePanel();

    using namespace FeatureContext;
    Offers() = {
        InItsWorld<&ProducerUpgradeAdComponentSystem::Activate, ProductionLineComponent, ProducerUpgradeAdComponent>,
        InItsWorld<&CargoHubComponentSystem::Activate, CargoHubComponent>,
        InItsWorld<&DispatchComponentSystem::Activate, DispatchComponent>,
        InScene<&InGameStoreComponentSystem::Activate, InGameStoreComponent>,
        InScene<&RateComponentSystem::Activate, RateComponent>,
        InEveryWorld<&WorldSystem::Activate>,
    };
}

}  // namespace Corvane
