#include "model/logistics/types.h"

#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/logistics/unit.h"

namespace Corvane {

void RegisterLogisticsTypes(Types& types) {
    types.Add<CargoHubComponent>().Deserialize<CargoHubComponentSystem::OnDeserialize>();
    types.Add<CargoHub>().Deserialize<CargoHubSystem::OnDeserialize>();
    types.Add<UnloadPoint>();

    types.Add<DispatchComponent>().Deserialize<DispatchComponentSystem::OnDeserialize>();
    types.Add<Dispatch>().Deserialize<DispatchSystem::OnDeserialize>();
    types.Add<DispatchPoint>().Deserialize<DispatchPointSystem::OnDeserialize>();

    types.Add<UnitComponent>();
    types.Add<Unit>();
}

}  // namespace Corvane
