/*
 * Tells the type registry which entities the economy uses and which hooks belong to them. The kit
 * and logistics types are registered first, then the player's components, the world with its
 * lines, and production. A Deserialize hook restores what the saved members leave out: the one for
 * ProductionLine, for example, adds its components again and continues its building timer.
 */
#include "model/types.h"

#include "model/economy/formulas.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/wallet.h"
#include "model/kit/types.h"
#include "model/logistics/types.h"
#include "model/production/perfect.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/production/speed_road.h"
#include "model/production/upgrade_ad.h"
#include "model/world/item.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

void RegisterModelTypes(Types& types) {
    RegisterModelKitTypes(types);
    RegisterLogisticsTypes(types);

    types.Add<PlayerInfoComponent>(9006);
    types.Add<CurrencyComponent>(2002);
    types.Add<RoleComponent>(2001);
    types.Add<NumericalCalculationComponent>();
    types.Add<OfflineRevenueComponent>(2003);

    types.Add<WorldComponent>(6001).Deserialize<WorldComponentSystem::OnDeserialize>();
    types.Add<World>(6002).Deserialize<WorldSystem::AddComponents>();
    types.Add<ProductionLineComponent>(6031).Deserialize<ProductionLineComponentSystem::OnDeserialize>();
    types.Add<ProductionLine>(6032).Deserialize<ProductionLineSystem::OnDeserialize>();
    // Vehicle and Item are added with neither a number nor a hook. Item also lists no saved
    // members, unlike ItemCount below.
    types.Add<Vehicle>();
    types.Add<Item>();
    types.Add<ItemCount>(6024);

    types.Add<ProducerComponent>(6034).Deserialize<ProducerComponentSystem::OnDeserialize>();
    // The one type registered directly in this function that also has an update hook.
    types.Add<Producer>(6035)
        .Deserialize<ProducerSystem::OnDeserialize>()
        .Update<ProducerProductionProcessSystem::Update>();
    types.Add<PerfectComponent>(6036).Deserialize<PerfectComponentSystem::Complete>();
    types.Add<SpeedRoadComponent>(6037).Deserialize<SpeedRoadComponentSystem::OnDeserialize>();
    types.Add<SpeedRoad>(6038);
    types.Add<ProducerUpgradeAdComponent>(6033);
}

}  // namespace Corvane
