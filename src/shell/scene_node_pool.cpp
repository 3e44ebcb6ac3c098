/*
 * Hands out nodes made from templates and takes them back for reuse. A fetch wakes the node that
 * was parked last, or instantiates a new one if none is left and marks it with the key of its
 * pool. Recycling reads that mark to find the pool again. The container functions keep one pool
 * per template path and create it when it is first needed. They reach the container through the
 * static Instance, so its Awake must come before a fetch.
 */
#include "shell/scene_node_pool.h"

#include "framework/core/log.h"
#include "host/text/format.h"
#include "host/ui/rect_transform.h"
#include "shell/assets.h"

namespace Corvane {

Host::Part<ScriptPoolObject> ScriptPoolObject::Of(Host::Node node) {
    auto marker = node.Get<ScriptPoolObject>();
    if (!marker) LogPrinter::Error(Host::Format("{0}不是一个{1}对象", {node.Path(), NameOf<ScriptPoolObject>()}));
    return marker;
}

void SceneNodePool::Init(Host::Node root, Host::AssetRef<Host::Template> made, std::string key) {
    // A pool that has a template keeps its key and root, since nodes already given out carry that
    // key.
    if (template_) return;
    template_ = Host::Need(std::move(made));
    // Reads the path from template_ because `made` has been moved from. AddPool passes no key, so
    // the marker of its nodes holds the path, which is also the key in `pools`; Recycle depends on
    // the two being equal.
    key_ = key.empty() ? template_->path : std::move(key);
    root_ = root;
}

Host::Node SceneNodePool::Fetch(Host::Node parent) {
    if (!template_) return {};
    // What was parked may have been destroyed with the root.
    while (!parked_.empty() && !parked_.back()) parked_.pop_back();
    if (parked_.empty()) {
        Host::Node made = template_->Instantiate(parent);
        made.Add<ScriptPoolObject>()->Key = key_;
        return made;
    }
    Host::Node node = parked_.back();
    parked_.pop_back();
    node.Get<ScriptPoolObject>()->IsPooled = false;
    // The node changes its parent while it is still inactive; Recycle likewise switches it off
    // before it moves.
    node.SetParent(parent);
    node.SetActive(true);
    return node;
}

void SceneNodePool::Recycle(Host::Node node) {
    if (!template_ || !node) return;
    auto marker = ScriptPoolObject::Of(node);
    // Without the IsPooled test a node recycled twice would be parked twice and then given to two
    // users.
    if (!marker || marker->Key != key_ || marker->IsPooled) return;
    marker->IsPooled = true;
    node.SetActive(false);
    node.SetParent(root_);
    parked_.push_back(node);
}

void SceneNodePool::Destroy() {
    // Nodes still in use live on. With the template gone, Recycle ignores them until the next
    // Init.
    for (Host::Node node : parked_) node.Destroy();
    *this = {};
}

void Awake(SceneNodePoolContainer& self) {
    SceneNodePoolContainer::Instance = self;
    self.poolRoot = Host::Node::Make("SceneNodePoolRoot");
    self.poolRoot.KeepAcrossScenes();
    self.poolRoot.SetWorldPosition({0, 1000, 0});
}

namespace SceneNodePoolContainerSystem {

namespace {

SceneNodePool& AddPool(SceneNodePoolContainer& self, std::string_view key, Host::AssetRef<Host::Template> made) {
    if (!made) throw Host::KeyMissing("no template under the key \"" + std::string(key) + "\"");
    // An existing pool stays as it is, with its parked nodes, so FetchAsync can come here on every
    // call.
    return self.pools.try_emplace(made->path, self.poolRoot, made).first->second;
}

}  // namespace

void OnDestroy(SceneNodePoolContainer& self) {
    // From here on Recycle destroys what it is given instead of looking for a pool.
    SceneNodePoolContainer::Instance = nullptr;
    if (self.poolRoot) self.poolRoot.Destroy();
}

Host::Node Fetch(std::string_view key, Host::Node parent) {
    auto& self = *SceneNodePoolContainer::Instance;
    auto found = self.pools.find(std::string(ResourcesComponentSystem::GetPath(key)));
    SceneNodePool& pool = found != self.pools.end()
                              ? found->second
                              : AddPool(self, key, AssetManagementHelper::LoadAsset<Host::Template>(key));
    Host::Node node = pool.Fetch(parent ? parent : self.poolRoot);
    bool isArranged = parent && parent.Get<Host::LayoutGroup>();
    // A reused node still has the position its last user gave it. Below a layout group it is left
    // alone, because the group arranges its children.
    if (!isArranged) node.SetLocalPosition({});
    return node;
}

Host::Task<Host::Node> FetchAsync(std::string key, Host::Node parent, bool useCatalog) {
    if (useCatalog) {
        Ref<SceneNodePoolContainer> self = SceneNodePoolContainer::Instance;
        Host::Task<Host::AssetRef<Host::Template>> loading =
            AssetManagementHelper::LoadAssetAsync<Host::Template>(self->Id, key, true);
        Host::AssetRef<Host::Template> made = co_await loading;
        AddPool(*self, key, made);
    }
    co_return Fetch(key, parent);
}

void Recycle(Host::Node node) {
    if (!node) return;
    if (!SceneNodePoolContainer::Instance) return node.Destroy();  // at the end of the game
    auto marker = ScriptPoolObject::Of(node);
    if (!marker) return;
    auto& pools = SceneNodePoolContainer::Instance->pools;
    if (auto pool = pools.find(marker->Key); pool != pools.end()) pool->second.Recycle(node);
}

}  // namespace SceneNodePoolContainerSystem

}  // namespace Corvane
