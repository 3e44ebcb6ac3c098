/*
 * Gives tests the built content of the game and worlds that are built out to the full.
 * AuthoredWorlds opens the assets and tables for as long as it lives; LateGame adds the game on
 * top, unlocks the worlds, loads the views and has BuildAll open hubs, stations and workshops.
 * Other fixtures can take AuthoredWorlds alone, and Collect to measure what a world earns.
 */
#pragma once

#include "config/encoding/table_files.h"
#include "folders.h"
#include "model/start_producer.h"
#include "shell/types.h"
#include "view/view_game.h"

namespace Corvane {

// The tables and templates that players get.
struct AuthoredWorlds {
    AuthoredWorlds() {
        Host::Assets::Open(InBuild("content"));
        UseConfig(Tables::Load(FilesIn(InBuild("content/Configs"))));
        RegisterShellScripts();
        RegisterViewScripts();
        Host::Screen::SetSize(Host::kDesignSize);
    }
    // The scene goes first, while the assets and tables behind its nodes are still there.
    ~AuthoredWorlds() {
        Host::Scene::Clear();
        Host::Assets::Open({});
        UseConfig(nullptr);
    }
};

// All that there is to build, with every vehicle bought.
struct LateGame : AuthoredWorlds, ViewGame {
    LateGame() {
        auto worlds = WorldHelper::GetComponent(Scene());
        for (auto& world : WorldComponentSystem::AllOf(*worlds)) {
            WrapUnlockComponentSystem::Unlock(*world->GetComponent<WrapUnlockComponent>(), *worlds);
        }
        LoadViews();
        for (auto& world : WorldComponentSystem::AllOf(*worlds)) BuildAll(*world);
    }

    // The exchange leaves 0 in each hub, so a second call returns just what came in since the
    // first.
    static double Collect(World& world) {
        double money = 0;
        for (auto& hub : CargoHubHelper::GetComponent(world)->chidDict.All()) money += std::exchange(hub->saleMoney, 0);
        return money;
    }

    static void BuildAll(World& world) {
        for (auto& hub : CargoHubHelper::GetComponent(world)->chidDict.All())
            OpenStation<CargoHubSystem::DoUnlock, CargoHubSystem::ManualAvailable>(*hub);
        for (auto& station : DispatchHelper::GetComponent(world)->chidDict.All())
            OpenStation<DispatchSystem::DoUnlock, DispatchSystem::ManualAvailable>(*station);
        for (auto& producer : ProducerHelper::GetAll(world)) {
            OpenLines(world);
            ProducerSystem::GuideUnlock(*producer, *producer->GetParent<ProducerComponent>());
            while (ProducerSystem::AdAddVehicle(*producer)) continue;
            ProducerSystem::ManualAvailable(*producer);
        }
    }
    // Both kinds of station take the same steps with their own unlock and start functions; the
    // points are unlocked before Start runs.
    template <auto Unlock, auto Start, class Station>
    static void OpenStation(Station& station) {
        StationSystem::DoActivate(station);
        Unlock(station);
        StationSystem::OnAdAvailable(station);
        for (auto& point : PointsOf(station).All()) StationPointSystem::Unlock(*point);
        Start(station);
    }
};

}  // namespace Corvane
