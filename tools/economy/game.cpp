/*
 * Runs the game without a picture, on a clock that moves only when Step pushes it. Start sets up
 * the clock, the seed and the scene, and has to come before the rest, which work on that scene.
 * Pass then plays second by second, while StayAway leaps over an absence in one step and does the
 * work of a new login.
 */
#include "economy/game.h"

#include <iostream>

#include "features/battle_pass/battle_pass_task.h"
#include "features/guide/guide.h"
#include "features/store/side_bar_ads.h"
#include "framework/core/random.h"
#include "framework/entity/root.h"
#include "framework/systems/code_loader.h"
#include "framework/systems/entity_event_system.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "host/base/log.h"
#include "model/economy/formulas.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/wallet.h"
#include "model/logistics/unit.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/world/world.h"
#include "start/daily_midnight_cycle.h"
#include "start/features.h"
#include "start/parts.h"
#include "ui/framework/window.h"

namespace Corvane::SilentGame {

namespace {

// Ticks are 100 nanoseconds long, hence 10'000 to a millisecond. Whoever asks for a new random
// seed gets the one given to Start.
struct PlayClock : Host::Clock {
    std::int64_t milliseconds = 1'767'600'000'000;  // 2026-01-05 08:00
    std::int64_t UtcTicks() const override { return milliseconds * 10'000; }
    std::int64_t UtcOffsetMilliseconds() const override { return 0; }
    std::uint32_t seed = 1;
    std::uint32_t NewRandomSeed() const override { return seed; }
} playClock;

// The clock moves first, so that both updates see the new time. The frame is given apart from the
// milliseconds, because an absence moves the clock but has no frame time.
void Step(std::int64_t milliseconds, float frame) {
    playClock.milliseconds += milliseconds;
    playClock.frameDelta = playClock.unscaledFrameDelta = frame;
    Game::Update();
    Game::LateUpdate();
}

// What begins anew with every start and what only a start works out.
void ForgetWhatIsNotSaved(EntityScene& scene) {
    for (auto& boost : Get<SideBarAdComponent>().childDict.All()) {
        if (SideBarAdSystem::IsCoolingDown(*boost)) SideBarAdSystem::FinishReappear(*boost);
    }
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        for (auto& producer : ProducerHelper::GetAll(*world)) {
            ProducerProductionProcessSystem::SetMaxLevel(*producer);
        }
    }
}

}  // namespace

EntityScene& Scene() {
    return *Root::Instance().Scene();
}

void Start(std::uint32_t seed) {
    playClock.seed = seed;
    Host::SetClock(&playClock);
    // Handlers that would show something find nothing to show it on.
    Host::SetLogSink([](Host::LogLevel, const std::string& text) {
        // Lines that mention View or UI are dropped, the others go to the error stream.
        if (text.find("View") == text.npos && text.find("UI") == text.npos) std::cerr << text << "\n";
    });
    RandomGenerator::Seed(seed);
    GameParts parts = AllParts();
    parts.listEvents = nullptr;  // one of them loads pictures and the player's own game
    parts.root = {};
    // Static, so that what StartGame returns lives until the program ends.
    static auto running = StartGame(parts);
    ListEvents(EntityEventSystem::Instance().events);
    AnswerSeams();
    ListFeatures();

    EntityScene& scene = Scene();
    scene.AddComponent<TimeScaleComponent>();
    scene.AddComponent<UIComponent>([](WindowTable&) {});  // what asks for a window gets none
    scene.AddComponent<UnitComponent>();
    for (const SavedRoot& root : SavedRoots()) root.addMissing(scene);
    scene.AddComponent<NumericalCalculationComponent>();
    // Freight is worked out, not driven.
    WorldHelper::PauseWorld(scene);
}

void Pass(int seconds) {
    // Small steps let the game react in between: a minute is 60 updates of one second each. Zero
    // or less does nothing.
    for (; seconds > 0; --seconds) Step(1000, 1);
}

void StayAway(double seconds) {
    EntityScene& scene = Scene();
    // The login time is stamped before the leap and the offline reward worked out after it, so
    // that the whole absence lies between the two.
    RoleComponentSystem::RefreshLastLoginTime(Get<RoleComponent>());
    // One update for the whole absence, with a frame time of 0: 1.5 seconds away move the clock by
    // 1500 milliseconds.
    Step(static_cast<std::int64_t>(seconds * 1000), 0);
    ForgetWhatIsNotSaved(scene);
    DailyMidnightCycleComponentSystem::CheckExpired(
        *Get<TimeCycleComponent>().GetComponent<DailyMidnightCycleComponent>());
    OfflineRevenueComponentSystem::CalRewardValue(Get<OfflineRevenueComponent>());
    BattlePassHelper::AddTask(scene, TaskType::Login, 1);
    ContinueFeatures(scene);
}

}  // namespace Corvane::SilentGame
