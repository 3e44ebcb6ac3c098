/*
 * Fills the tables that the rest of the program looks things up in, and runs the per-frame hooks
 * of entities. An entity is queued once for each kind of hook its type has, and each walk carries
 * the living entries over to the next.
 */
#include "framework/systems/entity_event_system.h"

#include "framework/entity/db_component.h"
#include "framework/entity/numeric_component.h"
#include "framework/entity/object_wait.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"

namespace Corvane {

namespace {

void ListFrameworkTypes(Types& types) {
    types.Add<EntityScene>();
    types.Add<ObjectWait>().Destroy<ObjectWaitSystem::OnDestroy>();
    types.Add<NumericComponent>();
    types.Add<DBComponent>(10001).Deserialize<DBComponentSystem::OnDeserialize>();
    types.Add<DBCollection>(10002).Deserialize<DBCollectionSystem::OnDeserialize>();
    types.Add<TimeScaleComponent>().Update<TimeScaleComponentSystem::Update>();
    types.Add<ScaleTimerComponent>().Destroy<ScaleTimerComponentSystem::OnDestroy>();
}

}  // namespace

void EntityEventSystem::AddTypes(const GameParts& parts) {
    // Clearing also takes the hooks off the types, so that listing them again doesn't make a hook
    // run twice.
    types.Clear();
    events = {};
    timers = {};
    ListFrameworkTypes(types);
    if (parts.listTypes) parts.listTypes(types);
    if (parts.listEvents) parts.listEvents(events);
    if (parts.listTimers) parts.listTimers(timers);
}

void EntityEventSystem::RegisterSystem(Entity& entity) {
    if (entity.Type().update) updates_.Add(entity);
    if (entity.Type().lateUpdate) lateUpdates_.Add(entity);
    if (entity.Type().load) loads_.Add(entity);
}

// With A, B and C queued, B disposed and A's hook adding D, this runs A and C and leaves A, D, C
// for the next walk.
void EntityEventSystem::Queue::Walk(Hooks TypeInfo::*hooks) {
    std::swap(entities_, walked_);
    for (Entry& entry : walked_) {
        Entity& entity = *entry.entity;
        if (entity.InstanceId() != entry.instanceId || !(entity.Type().*hooks)) continue;
        entities_.push_back(std::move(entry));
        (entity.Type().*hooks).Run(entity);
    }
    walked_.clear();
}

}  // namespace Corvane
