#include "framework/core/time.h"
#include "framework/entity/root.h"
#include "model/economy/formulas.h"
#include "model/economy/wallet.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "start/loading_screen.h"
#include "start/parts.h"

namespace Corvane {

namespace {

using nlohmann::json;

json Describe(const Producer& producer) {
    return {{"id", producer.ConfigId()},
            {"level", ProducerSystem::GetLevel(producer)},
            {"reset", ProducerSystem::GetReset(producer)},
            {"unlocked", ProducerSystem::IsUnlock(producer)},
            {"started", ProducerSystem::IsManualAvailable(producer)},
            {"vehicles", ProducerSystem::GetCurrentVehicleCount(producer)}};
}

json Describe(const CargoHub& hub) {
    return {{"id", hub.configId},
            {"unlocked", CargoHubSystem::IsUnlock(hub)},
            {"started", CargoHubSystem::IsManualAvailable(hub)},
            {"money", hub.saleMoney}};
}

}  // namespace

json GameState() {
    auto scene = Root::Instance().Scene();
    auto wallet = scene->GetComponent<PlayerInfoComponent>();
    auto worlds = scene->GetComponent<WorldComponent>();
    json state{{"loading", LoadingScreen::IsShown()}};
    if (!wallet || !worlds) return state;

    auto world = WorldComponentSystem::GetCurrent(*worlds);
    state["money"] = wallet->money;
    state["gem"] = wallet->gem;
    state["coin"] = wallet->coin;
    state["adTicket"] = wallet->adTicket;
    state["world"] = world->ConfigId();
    if (NumericalCalculationComponent::Instance) {
        state["incomePerSecond"] = Formulas::GetTotalIncomeInSecond();
    }
    for (const auto& producer : ProducerHelper::GetAll(*world)) state["producers"].push_back(Describe(*producer));
    for (const auto& hub : CargoHubHelper::GetComponent(*world)->chidDict) state["hubs"].push_back(Describe(*hub));
    return state;
}

}  // namespace Corvane
