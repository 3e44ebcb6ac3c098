#pragma once

#include <string>
#include <string_view>

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/node.h"

namespace Corvane {

// How a node is made, and so how it is given back.
enum class SceneNodeLoadMode {
    ResPool,      // out of the pool of its key
    CatalogPool,  // the same
    Ref,          // by the SceneNodeRefContainer of the parent
    Res,          // made and destroyed
    CatalogDirect,
};

// An entity's own node of the scene.
struct SceneNodeComponent : Entity {
    Host::Node sceneNode;  // none until loaded
};

// Makes the node of the SceneNodeComponent that it belongs to, once, and gives it back at the end.
struct SceneNodeLoadComponent : Entity {
    std::string path;  // the asset key
    SceneNodeLoadMode loadMode{};
    bool isLoading = false;
    bool hasLoaded = false;
};

namespace SceneNodeComponentSystem {

void Load(SceneNodeComponent& self, Host::Node node);
// Out of the pool, at once.
void Load(SceneNodeComponent& self, std::string_view path, Host::Node parent);

}  // namespace SceneNodeComponentSystem

namespace SceneNodeLoadComponentSystem {

// From the pools and the resources folder the node is there when the call returns.
Host::Task<> Load(Ref<SceneNodeLoadComponent> self, std::string path, Host::Node parent, SceneNodeLoadMode loadMode);
void OnDestroy(SceneNodeLoadComponent& self);

}  // namespace SceneNodeLoadComponentSystem

}  // namespace Corvane
