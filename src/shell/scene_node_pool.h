#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "framework/entity/entity.h"
#include "host/assets/template.h"
#include "host/scene/node.h"

// Nodes that come and go often are parked instead of destroyed: vehicles, flying icons, cells of lists.
namespace Corvane {

// Nodes of one template. The last one parked is the next one given out.
class SceneNodePool {
public:
    // The parked ones hang below `root`.
    SceneNodePool(Host::AssetRef<Host::Template> made, Host::Node root);

    Host::Node Fetch(Host::Node parent);  // active, at local position zero
    void Recycle(Host::Node node);        // a second call for the same node, or one of another pool, does nothing

private:
    Host::AssetRef<Host::Template> template_;
    Host::Node root_;
    std::vector<Host::Node> parked_;
};

// The pools of the game.
struct SceneNodePoolContainer : Entity {
    static inline Link<SceneNodePoolContainer> Instance;

    Host::Node poolRoot;                         // far above the worlds
    std::map<std::string, SceneNodePool> pools;  // by the path of their template
};
void Awake(SceneNodePoolContainer& self);

//     Host::Node icon = SceneNodePoolContainerSystem::Fetch("飞钱", layer);
//     ...
//     SceneNodePoolContainerSystem::Recycle(icon);
namespace SceneNodePoolContainerSystem {

void OnDestroy(SceneNodePoolContainer& self);

// Without a parent it stands below the pool root. Throws KeyMissing if there is no such template.
Host::Node Fetch(std::string_view key, Host::Node parent = {});
// A node that is gone already is no mistake: it may have hung below something that was destroyed.
void Recycle(Host::Node node);

}  // namespace SceneNodePoolContainerSystem

}  // namespace Corvane
