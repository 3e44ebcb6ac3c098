#pragma once

#include <cstdint>
#include <vector>

#include "framework/core/game.h"
#include "framework/events/event_table.h"
#include "framework/systems/types.h"
#include "framework/time/timer_table.h"

namespace Corvane {

// Holds the program's tables of types, event handlers and timer kinds, and updates the entities every frame.
class EntityEventSystem : public Singleton<EntityEventSystem> {
public:
    Types types;
    EventTable events;
    TimerTable timers;

    // Queues the entity for the per-frame hooks of its type.
    void RegisterSystem(Entity& entity);

    void Update() override;
    void LateUpdate() override;

private:
    struct Waiting {
        Ref<Entity> entity;
        std::int64_t instanceId;
    };
    using Queue = std::vector<Waiting>;

    static void Walk(Queue& queue, Queue& walked, TypeInfo::Hook TypeInfo::*hook);

    Queue updates_;
    Queue lateUpdates_;
    Queue walked_;
};

}  // namespace Corvane
