#include "framework/systems/code_loader.h"

#include "framework/core/id_generator.h"
#include "framework/core/random.h"
#include "framework/core/time.h"
#include "framework/entity/db_component.h"
#include "framework/entity/numeric_component.h"
#include "framework/entity/object_wait.h"
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "framework/time/timer_component.h"
#include "host/base/clock.h"

namespace Corvane {

namespace {

void ListFrameworkTypes(Types& types) {
    types.Add<EntityScene>();
    types.Add<ObjectWait>().Destroy<ObjectWaitSystem::OnDestroy>();
    types.Add<NumericComponent>();
    types.Add<DBComponent>(10001).Deserialize<DBComponentSystem::OnDeserialize>();
    types.Add<DBCollection>(10002);
    types.Add<TimeScaleComponent>().Update<TimeScaleComponentSystem::Update>();
    types.Add<ScaleTimerComponent>().Destroy<ScaleTimerComponentSystem::OnDestroy>();
}

}  // namespace

Host::Task<> StartGame(const GameParts& parts) {
    Host::SetUnawaitedFailureSink([](std::exception_ptr failure) { Host::LogFailure("task", failure); });
    RandomGenerator::Seed(Host::GetClock().NewRandomSeed());

    Game::AddSingleton<TimeInfo>();
    Game::AddSingleton<IdGenerator>();
    Game::AddSingleton<EntityEventSystem>();
    Game::AddSingleton<TimerComponent>();

    auto& system = EntityEventSystem::Instance();
    ListFrameworkTypes(system.types);
    if (parts.listTypes) parts.listTypes(system.types);
    if (parts.listEvents) parts.listEvents(system.events);
    if (parts.listTimers) parts.listTimers(system.timers);

    Game::AddSingleton<Root>(parts.root);
    return PublishAsync(*Root::Instance().Scene(), CodeLoadCompleteEvent{});
}

}  // namespace Corvane
