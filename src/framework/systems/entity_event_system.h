#pragma once

#include <cstdint>
#include <vector>

#include "framework/core/game.h"
#include "framework/events/event_table.h"
#include "framework/systems/types.h"
#include "framework/time/timer_table.h"

namespace Corvane {

struct GameParts;

// Holds the program's tables of types, event handlers and timer kinds, and updates the entities every frame.
class EntityEventSystem : public Singleton<EntityEventSystem> {
public:
    Types types;
    EventTable events;
    TimerTable timers;  // and of everything else that is invoked

    // Fills the tables anew. Entities that live go on with the hooks that their types have then.
    void AddTypes(const GameParts& parts);
    const TypeInfo& GetType(std::string_view fullName) const { return types.Get(fullName); }

    template <class A>
    void Invoke(int type, const A& argument) const {
        timers.Invoke(type, argument);
    }

    // Enters the entity for the per-frame hooks of its type; it drops out by itself when disposed.
    void RegisterSystem(Entity& entity);

    void Update() override { updates_.Walk(&TypeInfo::update); }
    void LateUpdate() override { lateUpdates_.Walk(&TypeInfo::lateUpdate); }
    void Load() { loads_.Walk(&TypeInfo::load); }

private:
    class Queue {
    public:
        void Add(Entity& entity) { entities_.push_back({entity, entity.InstanceId()}); }
        // Runs the hook of each entity that is in the queue now. Those added meanwhile have their turn next time.
        void Walk(Hooks TypeInfo::*hooks);

    private:
        struct Entry {
            Ref<Entity> entity;
            std::int64_t instanceId;
        };
        std::vector<Entry> entities_;
        std::vector<Entry> walked_;  // empty between walks; keeps its memory
    };

    Queue updates_;
    Queue lateUpdates_;
    Queue loads_;
};

}  // namespace Corvane
