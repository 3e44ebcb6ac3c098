/*
 * Brings the program up: it sets the sink for failed tasks and the random seed, adds the
 * singletons, and lets the last of them fill the tables, make the root and announce that loading
 * is complete.
 */
#include "framework/systems/code_loader.h"

#include "framework/core/id_generator.h"
#include "framework/core/log.h"
#include "framework/core/object_pool.h"
#include "framework/core/random.h"
#include "framework/core/time.h"
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "framework/time/timer_component.h"
#include "host/base/clock.h"

namespace Corvane {

Host::Task<> CodeLoader::Start(const GameParts& parts) {
    // The types must be listed before the root is made, since only listed types can be created.
    EntityEventSystem::Instance().AddTypes(parts);
    Game::AddSingleton<Root>(parts.root);
    return PublishAsync(*Root::Instance().Scene(), CodeLoadCompleteEvent{});
}

Host::Task<> StartGame(const GameParts& parts) {
    Host::SetUnawaitedFailureSink([](std::exception_ptr failure) { LogPrinter::Error({"task", failure}); });
    RandomGenerator::Seed(Host::GetClock().NewRandomSeed());

    Game::AddSingleton<TimeInfo>();
    Game::AddSingleton<ObjectPool>();
    Game::AddSingleton<IdGenerator>();
    Game::AddSingleton<EntityEventSystem>();
    Game::AddSingleton<TimerComponent>();
    return Game::AddSingleton<CodeLoader>().Start(parts);
}

}  // namespace Corvane
