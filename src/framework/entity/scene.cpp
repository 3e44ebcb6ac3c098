/*
 * Builds the scenes that head entity trees and links each into its parent's children before
 * registering it.
 */
#include "framework/entity/scene.h"

#include "framework/core/id_generator.h"

namespace Corvane {

Ref<EntityScene> EntityScene::Create(std::int64_t id, std::int64_t instanceId, std::string name, Entity* parent) {
    Ref<EntityScene> scene = Entity::Create(TypeOf<EntityScene>()).As<EntityScene>();
    scene->Id = id;
    scene->instanceId_ = instanceId;
    scene->SceneName = std::move(name);
    if (parent) parent->children_.Add(id, *scene);
    scene->parent_ = parent ? parent : scene.Get();
    scene->domain_ = scene.Get();
    // Comes last, once the ids, parent and domain are set.
    scene->Register();
    return scene;
}

Ref<EntityScene> EntitySceneFactory::CreateScene(std::string name, Entity* parent) {
    // One new number serves as both the id and the instance id.
    std::int64_t id = IdGenerator::Instance().GenerateInstanceId();
    return CreateScene(id, id, std::move(name), parent);
}

}  // namespace Corvane
