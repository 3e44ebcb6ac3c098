/*
 * Describes the running game as JSON. GameState builds it in stages: the loading flag is there in
 * any case, the wallet and the current world follow once both components exist, and the income and
 * what is left need the NumericalCalculationComponent. The Describe overloads make the entries for
 * producers and hubs of the current world, whereas WhatIsLeft counts across all worlds.
 */
#include <nlohmann/json.hpp>

#include "config/rows/quest.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"
#include "features/progression/achievement.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "framework/core/time.h"
#include "framework/entity/root.h"
#include "model/economy/formulas.h"
#include "model/economy/wallet.h"
#include "model/kit/level.h"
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

// Over all worlds, so that a designer sees how long the game lasts.
json WhatIsLeft(EntityScene& scene) {
    int workshops = 0, rebuilds = 0, projects = 0, awards = 0, quests = 0;
    for (const auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        for (const auto& producer : ProducerHelper::GetAll(*world)) {
            // Each comparison adds 1 or 0. It is the same test that Describe reports as "started",
            // so a workshop that is unlocked but not started still counts as left.
            workshops += !ProducerSystem::IsManualAvailable(*producer);
            // With a maxReset of 5 and 2 resets done, 3 are added.
            rebuilds += producer->GetComponent<WrapResetComponent>()->maxReset - ProducerSystem::GetReset(*producer);
        }
        for (const auto& page : world->GetComponent<ResearchComponent>()->childDict) {
            for (const auto& project : page->childDict) projects += !project->isUnlock;
        }
        for (const auto& award : world->GetComponent<AchievementComponent>()->childDict) awards += !award->hasGetReward;
    }
    const DocQuest* quest = Config().TbQuest.GetOrDefault(scene.GetComponent<QuestComponent>()->curQuestId);
    // Follows NextId until an id has no row. If the current quest is 7 and the chain goes on to 8
    // and 9, the result is 3, the current one included; a current id without a row gives 0. The
    // chain in the table must not run in a circle, or this would not end.
    for (; quest; quest = Config().TbQuest.GetOrDefault(quest->NextId)) ++quests;
    int seasonLevels = BattlePassComponentSystem::GetRemainLevel(BattlePassHelper::GetComponent(scene));
    return {{"workshops", workshops}, {"rebuilds", rebuilds}, {"projects", projects},
            {"awards", awards},       {"quests", quests},     {"season levels", seasonLevels}};
}

}  // namespace

json GameState() {
    auto scene = Root::Instance().Scene();
    auto wallet = scene->GetComponent<PlayerInfoComponent>();
    auto worlds = scene->GetComponent<WorldComponent>();
    json state{{"loading", LoadingScreen::IsShown()}};
    // While the game is still being set up, the answer holds the loading flag alone; what follows
    // dereferences both components.
    if (!wallet || !worlds) return state;

    auto world = WorldComponentSystem::GetCurrent(*worlds);
    state["money"] = wallet->money;
    state["gem"] = wallet->gem;
    state["coin"] = wallet->coin;
    state["adTicket"] = wallet->adTicket;
    state["world"] = world->ConfigId();
    if (NumericalCalculationComponent::Instance) {
        state["incomePerSecond"] = Formulas::GetTotalIncomeInSecond();
        // The same sum as above, reckoned with no boosts.
        state["lastingIncomePerSecond"] = Formulas::GetTotalIncomeInSecond(Boosts::None);
        state["worldIncomePerSecond"] = Formulas::GetTotalIncomeInSecondPerWorld(*world);
        state["left"] = WhatIsLeft(*scene);
    }
    // push_back makes an array of the missing value at its first call, so a world without
    // producers or hubs has no such key at all, rather than an empty array.
    for (const auto& producer : ProducerHelper::GetAll(*world)) state["producers"].push_back(Describe(*producer));
    for (const auto& hub : CargoHubHelper::GetComponent(*world)->chidDict) state["hubs"].push_back(Describe(*hub));
    return state;
}

}  // namespace Corvane
