/*
 * Registers the cargo hub and dispatch types under fixed numbers and ties four of them to the
 * functions that complete them after deserializing. The unit types are added with neither a number
 * nor such a function.
 */
#include "model/logistics/types.h"

#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/logistics/unit.h"

namespace Corvane {

void RegisterLogisticsTypes(Types& types) {
    types.Add<CargoHubComponent>(6040).Deserialize<CargoHubComponentSystem::Complete>();
    types.Add<CargoHub>(6041).Deserialize<CargoHubSystem::OnDeserialize>();
    types.Add<UnloadPoint>(6042);

    types.Add<DispatchComponent>(7051).Deserialize<DispatchComponentSystem::Complete>();
    types.Add<Dispatch>(7052).Deserialize<DispatchSystem::OnDeserialize>();
    types.Add<DispatchPoint>(7053);

    types.Add<UnitComponent>();
    types.Add<Unit>();
}

}  // namespace Corvane
