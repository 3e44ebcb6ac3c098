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

    types.Add<PlayerInfoComponent>();
    types.Add<CurrencyComponent>();
    types.Add<RoleComponent>();
    types.Add<NumericalCalculationComponent>();
    types.Add<OfflineRevenueComponent>();

    types.Add<WorldComponent>().Deserialize<WorldComponentSystem::OnDeserialize>();
    types.Add<World>();
    types.Add<ProductionLineComponent>().Deserialize<ProductionLineComponentSystem::OnDeserialize>();
    types.Add<ProductionLine>().Deserialize<ProductionLineSystem::ContinueAvailable>();
    types.Add<Vehicle>();
    types.Add<Item>();
    types.Add<ItemCount>();

    types.Add<ProducerComponent>().Deserialize<ProducerComponentSystem::OnDeserialize>();
    types.Add<Producer>()
        .Deserialize<ProducerSystem::OnDeserialize>()
        .Update<ProducerProductionProcessSystem::Update>();
    types.Add<PerfectComponent>().Deserialize<PerfectComponentSystem::OnDeserialize>();
    types.Add<SpeedRoadComponent>().Deserialize<SpeedRoadComponentSystem::OnDeserialize>();
    types.Add<SpeedRoad>();
    types.Add<ProducerUpgradeAdComponent>();
}

}  // namespace Corvane
