/*
 * Runs an event's handlers in table order on the scene of its source. Plain handlers finish inside
 * the loop; those that wait are started there and passed on as watched tasks. One caller lets
 * these tasks go, the other gathers them.
 */
#include "framework/events/publish.h"

#include "framework/entity/root.h"

namespace Corvane::Detail {

namespace {

// The handler's failure ends here, logged when it happens.
Host::Task<> Watch(Host::Task<> task, std::string name) {
    // Task and name are held by value, as this coroutine can outlive the call that made it.
    try {
        co_await task;
    } catch (...) {
        LogPrinter::Error({name, std::current_exception()});
    }
}

// Handlers of an entity that has left its scene run on the root scene.
template <class Started>
void RunAll(const Entity& source, const std::vector<EventTable::Handler>& handlers, const void* event,
            Started&& started) {
    if (handlers.empty()) return;
    Ref<EntityScene> scene = source.DomainScene();
    if (!scene) scene = Root::Instance().Scene();
    for (const EventTable::Handler& handler : handlers) {
        LogPrinter::Guarded(handler.name, [&] {
            if (handler.run) {
                handler.run(*scene, event);
            } else {
                // The event is only borrowed here, so a handler that waits must hold its own copy.
                started(Watch(handler.start(*scene, event), handler.name));
            }
        });
    }
}

}  // namespace

void Publish(const Entity& source, const std::vector<EventTable::Handler>& handlers, const void* event) {
    RunAll(source, handlers, event, [](const Host::Task<>& task) { task.Forget(); });
}

Host::Task<> PublishAsync(const Entity& source, const std::vector<EventTable::Handler>& handlers, const void* event) {
    std::vector<Host::Task<>> tasks;
    RunAll(source, handlers, event, [&](Host::Task<> task) { tasks.push_back(std::move(task)); });
    // This is no coroutine itself: the handlers have been started by the time the caller gets the
    // task.
    return Host::WaitAll(std::move(tasks));
}

}  // namespace Corvane::Detail
