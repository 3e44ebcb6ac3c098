#pragma once

#include <string_view>

#include "framework/entity/entity.h"
#include "host/scene/node.h"

namespace Corvane {

enum class SceneNodeLoadMode { ResPool, Res };  // from a pool and back, or made and destroyed

// Gives its entity a node of the scene, and gives the node back when the entity ends.
struct SceneNodeComponent : Entity {
    Host::Node sceneNode;  // none until loaded
    SceneNodeLoadMode loadMode{};
};

namespace SceneNodeComponentSystem {

// Makes the node by its asset key; a second call does nothing.
void Load(SceneNodeComponent& self, std::string_view key, Host::Node parent,
          SceneNodeLoadMode loadMode = SceneNodeLoadMode::ResPool);
void OnDestroy(SceneNodeComponent& self);

}  // namespace SceneNodeComponentSystem

}  // namespace Corvane
