#pragma once

#include <string>

#include "framework/entity/entity.h"

namespace Corvane {

// The top of an entity tree: its own parent and its own domain, and the domain of all below it.
struct EntityScene : Entity {
    static Ref<EntityScene> Create(std::string name);

    std::string SceneName;
};

}  // namespace Corvane
