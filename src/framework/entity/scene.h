#pragma once

#include <string>

#include "framework/entity/entity.h"

namespace Corvane {

// The top of an entity tree: its own domain, and that of all below it. Without a parent it is its own parent too; one
// with a parent is among the children of that and ends with it.
struct EntityScene : Entity {
    std::string SceneName;

private:
    friend struct EntitySceneFactory;
    static Ref<EntityScene> Create(std::int64_t id, std::int64_t instanceId, std::string name, Entity* parent);
};

struct EntitySceneFactory {
    static Ref<EntityScene> CreateScene(std::string name, Entity* parent = nullptr);
    static Ref<EntityScene> CreateScene(std::int64_t id, std::int64_t instanceId, std::string name,
                                        Entity* parent = nullptr) {
        return EntityScene::Create(id, instanceId, std::move(name), parent);
    }
};

}  // namespace Corvane
