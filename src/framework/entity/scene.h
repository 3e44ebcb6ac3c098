#pragma once

#include <string>

#include "framework/entity/entity.h"

namespace Corvane {

// The top of an entity tree: its own domain, and the domain of all below it.
class EntityScene : public Entity {
public:
    // Registered at once, under an id of its own.
    static Ref<EntityScene> Create(std::string name, Entity* parent = nullptr);

    std::string SceneName;
};

}  // namespace Corvane
