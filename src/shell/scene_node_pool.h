#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "framework/entity/entity.h"
#include "host/assets/template.h"
#include "host/base/task.h"
#include "host/scene/node.h"

// Nodes that come and go often are parked instead of destroyed: vehicles, flying icons, cells of lists.
namespace Corvane {

// Marks a node of a pool.
struct ScriptPoolObject : Host::Component {
    std::string Key;  // of its pool
    bool IsPooled = false;

    // None, and told in the log, for a node that no pool has made.
    static Host::Part<ScriptPoolObject> Of(Host::Node node);
};

// Nodes of one template. The last one parked is the next one given out.
class SceneNodePool {
public:
    SceneNodePool() = default;
    // The parked ones hang below `root`. Without a key of its own the pool goes by the template's path.
    SceneNodePool(Host::Node root, Host::AssetRef<Host::Template> made, std::string key = {}) {
        Init(root, std::move(made), std::move(key));
    }
    void Init(Host::Node root, Host::AssetRef<Host::Template> made, std::string key = {});  // the first call counts

    // Active, where the template or its last user has put it. None without a template.
    Host::Node Fetch(Host::Node parent);
    void Recycle(Host::Node node);  // a second call for the same node, or one of another pool, does nothing
    void Destroy();                 // the parked ones; the pool can then be used for another template

private:
    Host::AssetRef<Host::Template> template_;
    std::string key_;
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

// Active, at local position zero. Without a parent it stands below the pool root. Throws KeyMissing if there is no such
// template.
Host::Node Fetch(std::string_view key, Host::Node parent = {});
// The same for callers that may also use the catalogue, which takes a frame for the first node of a key.
Host::Task<Host::Node> FetchAsync(std::string key, Host::Node parent, bool useCatalog);
// A node that is gone already is no mistake: it may have hung below something that was destroyed.
void Recycle(Host::Node node);

}  // namespace SceneNodePoolContainerSystem

}  // namespace Corvane
