#include "framework/systems/entity_event_system.h"

#include "host/base/log.h"

namespace Corvane {

void EntityEventSystem::RegisterSystem(Entity& entity) {
    if (entity.Type().update) updates_.Add(entity);
    if (entity.Type().lateUpdate) lateUpdates_.Add(entity);
}

void EntityEventSystem::Queue::Walk(TypeInfo::Hook TypeInfo::*hook) {
    std::swap(entities_, walked_);
    for (Entry& entry : walked_) {
        Entity& entity = *entry.entity;
        if (entity.InstanceId() != entry.instanceId) continue;
        entities_.push_back(std::move(entry));
        Host::Guarded(entity.Type().name, [&] { (entity.Type().*hook)(entity); });
    }
    walked_.clear();
}

}  // namespace Corvane
