/*
 * Takes a tool from source tables to a scene with a player's components: the tables are checked
 * and put to use, the types are listed for the start of the game, and the scene is asked for once
 * it runs.
 */
#pragma once

#include <iostream>
#include <memory>

#include "shell/game_stats.h"
#include "config/source/source_reader.h"
#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/wallet.h"
#include "model/logistics/unit.h"
#include "model/types.h"

// What tools that play without a picture begin with.
namespace Corvane {

// False after telling what is wrong with the tables.
inline bool UseTablesOf(const char* content) {
    Problems problems;
    std::shared_ptr<const Tables> tables = ReadSources(content, problems);
    // All problems are printed before giving up, so one run shows the whole list; a single one
    // keeps the tables from use.
    for (const std::string& problem : problems.List()) std::cerr << problem << "\n";
    if (!problems.List().empty()) return false;
    UseConfig(tables);
    return true;
}

inline void ListToolTypes(Types& types) {
    types.Add<GameStatsComponent>(9001);
    RegisterModelTypes(types);
}

inline Ref<EntityScene> SceneOfAPlayer() {
    auto scene = Root::Instance().Scene();
    scene->AddComponent<TimeScaleComponent>();
    scene->AddComponent<GameStatsComponent>();
    scene->AddComponent<UnitComponent>();
    scene->AddComponent<PlayerInfoComponent>();
    return scene;
}

}  // namespace Corvane
