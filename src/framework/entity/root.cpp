#include "framework/entity/root.h"

#include "framework/core/id_generator.h"

namespace Corvane {

Ref<EntityScene> EntityScene::Create(std::string name) {
    Ref<EntityScene> scene = Entity::Create(TypeOf<EntityScene>()).As<EntityScene>();
    scene->SceneName = std::move(name);
    scene->Id = scene->instanceId_ = IdGenerator::Instance().GenerateInstanceId();
    scene->parent_ = scene->domain_ = scene.Get();
    scene->Register();
    return scene;
}

void Root::Awake() {
    scene_ = EntityScene::Create("RootScene");
    if (parts_.addComponents) parts_.addComponents(*scene_);
}

void Root::Update() {
    std::exchange(disposed_, {}).clear();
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
