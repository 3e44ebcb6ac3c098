#include "shell/scene_node_pool.h"

#include "shell/assets.h"
#include "framework/core/log.h"
#include "host/ui/rect_transform.h"

namespace Corvane {

namespace {

// Marks a node of a pool.
struct ScriptPoolObject : Host::Component {
    std::string key;  // of the template
    bool isPooled = false;
};

}  // namespace

SceneNodePool::SceneNodePool(Host::AssetRef<Host::Template> made, Host::Node root)
    : template_(std::move(made)), root_(root) {
    Host::Need(template_);
}

Host::Node SceneNodePool::Fetch(Host::Node parent) {
    // What was parked may have been destroyed with the root.
    while (!parked_.empty() && !parked_.back()) parked_.pop_back();
    Host::Node node;
    if (parked_.empty()) {
        node = template_->Instantiate(parent);
        node.Add<ScriptPoolObject>()->key = template_->path;
    } else {
        node = parked_.back();
        parked_.pop_back();
        node.Get<ScriptPoolObject>()->isPooled = false;
        node.SetParent(parent);
        node.SetActive(true);
    }
    bool isArranged = parent && parent.Get<Host::LayoutGroup>();
    if (!isArranged) node.SetLocalPosition({});
    return node;
}

void SceneNodePool::Recycle(Host::Node node) {
    if (!node) return;
    auto marker = node.Get<ScriptPoolObject>();
    if (!marker || marker->key != template_->path || marker->isPooled) return;
    marker->isPooled = true;
    node.SetActive(false);
    node.SetParent(root_);
    parked_.push_back(node);
}

void Awake(SceneNodePoolContainer& self) {
    SceneNodePoolContainer::Instance = self;
    self.poolRoot = Host::Node::Make("SceneNodePoolRoot");
    self.poolRoot.KeepAcrossScenes();
    self.poolRoot.SetWorldPosition({0, 1000, 0});
}

namespace SceneNodePoolContainerSystem {

void OnDestroy(SceneNodePoolContainer& self) {
    SceneNodePoolContainer::Instance = nullptr;
    if (self.poolRoot) self.poolRoot.Destroy();
}

Host::Node Fetch(std::string_view key, Host::Node parent) {
    auto& self = *SceneNodePoolContainer::Instance;
    std::string path(AssetManagementHelper::PathOf(key));
    auto pool = self.pools.find(path);
    if (pool == self.pools.end()) {
        auto made = AssetManagementHelper::LoadAsset<Host::Template>(key);
        if (!made) throw Host::KeyMissing("no template under the key \"" + std::string(key) + "\"");
        pool = self.pools.try_emplace(path, made, self.poolRoot).first;
    }
    return pool->second.Fetch(parent ? parent : self.poolRoot);
}

void Recycle(Host::Node node) {
    if (!node) return;
    if (!SceneNodePoolContainer::Instance) return node.Destroy();  // at the end of the game
    auto& pools = SceneNodePoolContainer::Instance->pools;
    auto marker = node.Get<ScriptPoolObject>();
    auto pool = marker ? pools.find(marker->key) : pools.end();
    if (pool == pools.end()) return LogPrinter::Error(node.Path() + " belongs to no pool");
    pool->second.Recycle(node);
}

}  // namespace SceneNodePoolContainerSystem

}  // namespace Corvane
