/*
 * Provides an entity with its scene node and returns it the way it was made. A SceneNodeComponent
 * either receives a finished node or gets a SceneNodeLoadComponent that makes one. That component
 * records the path and mode, hands the node to its parent entity, and gives it back in OnDestroy.
 * A node passed in directly, with no load component, isn't given back here.
 */
#include "shell/scene_node.h"

#include "shell/assets.h"
#include "shell/scene_node_pool.h"
#include "shell/scene_node_ref.h"

namespace Corvane {

void SceneNodeComponentSystem::Load(SceneNodeComponent& self, Host::Node node) {
    self.sceneNode = node;
}

void SceneNodeComponentSystem::Load(SceneNodeComponent& self, std::string_view path, Host::Node parent) {
    auto loader = self.AddOrGetComponent<SceneNodeLoadComponent>();
    // Result takes the outcome without awaiting, which relies on the pool finishing before the
    // call returns. If this entity has loaded before, Load returns at once and the earlier node
    // stays.
    SceneNodeLoadComponentSystem::Load(loader, std::string(path), parent, SceneNodeLoadMode::ResPool).Result();
}

namespace SceneNodeLoadComponentSystem {

namespace {

Host::Task<Host::Node> Make(std::string path, Host::Node parent, SceneNodeLoadMode loadMode) {
    switch (loadMode) {
        case SceneNodeLoadMode::ResPool:
        case SceneNodeLoadMode::CatalogPool:
            return SceneNodePoolContainerSystem::FetchAsync(path, parent, false);
        case SceneNodeLoadMode::Ref:
            return SceneNodeRefContainer::InstantiateAsync(parent.Get<SceneNodeRefContainer>(), path);
        case SceneNodeLoadMode::Res:
            return AssetManagementHelper::InstantiateAsync(path, parent, false);
        case SceneNodeLoadMode::CatalogDirect:
            return AssetManagementHelper::InstantiateAsync(path, parent, true);
    }
    // Reached only by a value outside the enum, as each mode returns above.
    throw Host::ArgumentOutOfRange("loadMode");
}

void GiveBack(const SceneNodeLoadComponent& self, Host::Node node) {
    if (!node) return;  // it went with what it hung below
    switch (self.loadMode) {
        case SceneNodeLoadMode::ResPool:
        case SceneNodeLoadMode::CatalogPool:
            return SceneNodePoolContainerSystem::Recycle(node);
        case SceneNodeLoadMode::Ref:
            // The container is found through the node's present parent, so the node must still
            // hang directly below it at this point.
            return node.Parent().Get<SceneNodeRefContainer>()->ReleaseInstance(self.path, node);
        case SceneNodeLoadMode::Res:
        case SceneNodeLoadMode::CatalogDirect:
            return AssetManagementHelper::ReleaseInstance(node);
    }
}

}  // namespace

Host::Task<> Load(Ref<SceneNodeLoadComponent> self, std::string path, Host::Node parent, SceneNodeLoadMode loadMode) {
    // A second call, during or after loading, does nothing, even with another path or mode.
    if (self->isLoading || self->hasLoaded) co_return;
    self->isLoading = true;
    // Path and mode are stored before the wait, because GiveBack needs them if the entity ends
    // meanwhile.
    self->path = path;
    self->loadMode = loadMode;
    Host::Task<Host::Node> making = Make(path, parent, loadMode);
    Host::Node node = co_await making;
    // The entity may have been disposed during the wait. OnDestroy then saw `hasLoaded` still
    // false and returned nothing, so the node that has just arrived must be given back here.
    if (self->IsDisposed()) {
        GiveBack(*self, node);
        co_return;
    }
    SceneNodeComponentSystem::Load(*self->GetParent<SceneNodeComponent>(), node);
    self->isLoading = false;
    self->hasLoaded = true;
}

void OnDestroy(SceneNodeLoadComponent& self) {
    // A load still under way is left to the check after the wait in Load, so the node isn't given
    // back twice.
    if (self.hasLoaded) GiveBack(self, self.GetParent<SceneNodeComponent>()->sceneNode);
}

}  // namespace SceneNodeLoadComponentSystem

}  // namespace Corvane
