#pragma once

#include "framework/events/event_table.h"
#include "framework/systems/entity_event_system.h"

namespace Corvane {

namespace Detail {
void Publish(const Entity& source, const std::vector<EventTable::Handler>& handlers, const void* event);
Host::Task<> PublishAsync(const Entity& source, const std::vector<EventTable::Handler>& handlers, const void* event);
}  // namespace Detail

// Runs the handlers of the event on the scene of `source`: each up to its first wait. Their failures are logged.
template <class E>
void Publish(const Entity& source, const E& event) {
    Detail::Publish(source, EntityEventSystem::Instance().events.HandlersOf<E>(), &event);
}

// The same; the task ends when every handler has ended.
template <class E>
Host::Task<> PublishAsync(const Entity& source, const E& event) {
    return Detail::PublishAsync(source, EntityEventSystem::Instance().events.HandlersOf<E>(), &event);
}

}  // namespace Corvane
