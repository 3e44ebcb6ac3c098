/*
 * Reads a list of keyed templates, loads them through the catalogue and makes nodes of them. An
 * entry holds the handle of its load and the nodes made from it; clearing it destroys those nodes
 * and drops the handle. The plain container instantiates anew each time, while the pool variant
 * puts a SceneNodePool per key in between. Both wait for the load and then look their entry up
 * again, as the script may have ended during the wait.
 */
#include "shell/scene_node_ref.h"

#include <algorithm>

namespace Corvane {

void ReadValue(const Host::Yaml& text, AssetRefSceneNode& value) {
    using Host::ReadValue;
    for (const auto& [name, part] : text.entries) {
        // An unknown name fails the reading instead of being skipped. Either of the two may be
        // absent and leaves its member unchanged.
        if (name != "key" && name != "value") throw part.Expected("key and value");
        ReadValue(part, name == "key" ? value.key : value.value);
    }
}

Host::Task<> AssetRefSceneNode::LoadAsset() {
    // A handle that is no longer valid counts as none, so the load starts afresh.
    if (!handle || !handle->isValid) handle = CatalogComponentSystem::StartLoad<Host::Template>(value);
    return handle->loading;
}

Host::AssetRef<Host::Template> AssetRefSceneNode::Asset() const {
    return CatalogComponentSystem::AssetOf<Host::Template>(*Host::Need(handle));
}

void AssetRefSceneNode::ReleaseInstance(Host::Node node) {
    // Only a node on the list is destroyed, so a second release of it does nothing.
    if (std::erase(_instanceList, node) > 0) node.Destroy();
}

void AssetRefSceneNode::ReleaseAsset() {
    handle = nullptr;
}

void AssetRefSceneNode::Clear() {
    // The list is emptied before the first node goes, so nothing that happens during the
    // destruction can change what the loop walks over.
    for (Host::Node node : std::exchange(_instanceList, {})) node.Destroy();
    ReleaseAsset();
}

Host::Task<> SceneNodeRefContainer::Load() {
    std::vector<Host::Task<>> loading;
    for (AssetRefSceneNode& child : childList) loading.push_back(child.LoadAsset());
    return Host::WaitAll(std::move(loading));
}

AssetRefSceneNode* SceneNodeRefContainer::Get(const std::string& key) {
    auto found = std::ranges::find(childList, key, &AssetRefSceneNode::key);
    return found == childList.end() ? nullptr : &*found;
}

Host::Task<Host::Node> SceneNodeRefContainer::InstantiateAsync(Host::Part<SceneNodeRefContainer> self,
                                                               std::string key) {
    Host::Task<> loading = Host::Need(self->Get(key))->LoadAsset();
    co_await loading;
    // The pointer from before the wait must not be reused: Clear empties childList and would leave
    // it dangling.
    AssetRefSceneNode* child = self ? self->Get(key) : nullptr;
    if (!child) co_return Host::Node();  // it has ended meanwhile
    Host::Node node = child->Asset()->Instantiate(self.GetNode());
    child->_instanceList.push_back(node);
    co_return node;
}

void SceneNodeRefContainer::ReleaseInstance(const std::string& key, Host::Node node) {
    Host::Need(Get(key))->ReleaseInstance(node);
}

void SceneNodeRefContainer::Clear() {
    for (AssetRefSceneNode& child : childList) child.Clear();
    childList.clear();
}

Host::Task<Host::Node> SceneNodeRefPool::FetchAsync(Host::Part<SceneNodeRefPool> self, std::string key,
                                                    Host::Node parent) {
    Host::Task<> loading = Host::Need(self->Get(key))->LoadAsset();
    co_await loading;
    AssetRefSceneNode* child = self ? self->Get(key) : nullptr;
    if (!child) co_return Host::Node();  // it has ended meanwhile
    // The pool gets the entry's key rather than the template's path, because Recycle searches
    // _stackDict by the key in the marker.
    auto pool = self->_stackDict.try_emplace(key, self.GetNode(), child->Asset(), key).first;
    Host::Node node = pool->second.Fetch(parent);
    // Recycle leaves a node on this list, so one that is fetched, recycled and fetched again is
    // already there. That way Clear reaches the parked nodes too.
    if (std::ranges::count(child->_instanceList, node) == 0) child->_instanceList.push_back(node);
    co_return node;
}

void SceneNodeRefPool::Recycle(Host::Node node) {
    auto marker = node ? ScriptPoolObject::Of(node) : Host::Part<ScriptPoolObject>();
    auto pool = marker ? _stackDict.find(marker->Key) : _stackDict.end();
    if (pool != _stackDict.end()) pool->second.Recycle(node);
}

}  // namespace Corvane
