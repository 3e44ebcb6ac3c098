#include "shell/scene_node.h"

#include "shell/assets.h"
#include "shell/scene_node_pool.h"

namespace Corvane::SceneNodeComponentSystem {

void Load(SceneNodeComponent& self, std::string_view key, Host::Node parent, SceneNodeLoadMode loadMode) {
    if (self.sceneNode) return;
    self.loadMode = loadMode;
    self.sceneNode = loadMode == SceneNodeLoadMode::ResPool ? SceneNodePoolContainerSystem::Fetch(key, parent)
                                                            : AssetManagementHelper::Instantiate(key, parent);
}

void OnDestroy(SceneNodeComponent& self) {
    if (!self.sceneNode) return;
    if (self.loadMode == SceneNodeLoadMode::ResPool) {
        SceneNodePoolContainerSystem::Recycle(self.sceneNode);
    } else {
        self.sceneNode.Destroy();
    }
}

}  // namespace Corvane::SceneNodeComponentSystem
