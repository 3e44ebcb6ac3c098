#include "framework/core/object_pool.h"

#include "framework/entity/entity.h"

namespace Corvane {

Ref<Entity> ObjectPool::Fetch(const TypeInfo& type) {
    Idle idle = Take(&type);
    return idle ? *static_cast<Ref<Entity>*>(idle.get()) : type.make();
}

void ObjectPool::Recycle(const Ref<Entity>& entity) {
    Put(&entity->Type(), Idle(new Ref<Entity>(entity), [](void* idle) { delete static_cast<Ref<Entity>*>(idle); }));
}

ObjectPool::Idle ObjectPool::Take(const void* type) {
    auto found = pool_.find(type);
    if (found == pool_.end() || found->second.empty()) return {nullptr, nullptr};
    Idle idle = std::move(found->second.front());
    found->second.pop_front();
    return idle;
}

void ObjectPool::Put(const void* type, Idle idle) {
    constexpr std::size_t most = 1001;
    std::deque<Idle>& queue = pool_[type];
    if (queue.size() < most) queue.push_back(std::move(idle));
}

}  // namespace Corvane
