#include "framework/entity/root.h"

#include "framework/core/object_pool.h"
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"

namespace Corvane {

void Root::Awake() {
    scene_ = EntitySceneFactory::CreateScene("RootScene");
    if (parts_.addComponents) parts_.addComponents(*scene_);
}

// What somebody still holds doesn't begin a new life in the pool.
void Root::Update() {
    for (Ref<Entity>& entity : std::exchange(disposed_, {})) {
        if (entity->IsFromPool() && entity->Renew()) ObjectPool::Instance().Recycle(entity);
    }
}

// A save that fails must not keep the tree from its end; its failure is passed on after that.
void Root::Dispose() {
    std::exception_ptr failure;
    try {
        if (parts_.saveAtQuit) parts_.saveAtQuit();
    } catch (...) {
        failure = std::current_exception();
    }
    scene_->Dispose();
    if (failure) std::rethrow_exception(failure);
}

void Root::Focus(bool hasFocus) {
    Publish(*scene_, AppFocusEvent{hasFocus});
}

void Root::Pause(bool pauseStatus) {
    Publish(*scene_, AppPauseEvent{pauseStatus});
}

void Root::Add(Entity& entity) {
    if (!entities_.emplace(entity.InstanceId(), &entity).second) {
        throw Host::KeyTaken("instance id is taken: " + std::to_string(entity.InstanceId()));
    }
}

void Root::Remove(std::int64_t instanceId) {
    entities_.erase(instanceId);
}

Ref<Entity> Root::Get(std::int64_t instanceId) const {
    auto found = entities_.find(instanceId);
    return found == entities_.end() ? nullptr : Ref<Entity>(found->second);
}

}  // namespace Corvane
