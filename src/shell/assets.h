#pragma once

#include "shell/catalog.h"
#include "shell/resources.h"

// Everything the game shows is asked for by a key of the key table, content/assets.yaml.
namespace Corvane {

// Remembers where a node was made, so that it can be given back by whoever holds it.
struct ManagedAsset : Host::Component {
    bool IsFromCatalog = false;
};

namespace AssetManagementHelper {

// None if there is no such key or file, or if it is of another type.
template <Host::AssetKind T>
Host::AssetRef<T> LoadAsset(std::string_view key) {
    return ResourcesComponentSystem::Load<T>(key);
}

// Makes a template of its own, as the last child of the parent; throws KeyMissing if there is none. Whoever asked for
// it ends it with `node.Destroy()`. For what comes and goes often see scene_node_pool.h.
inline Host::Node Instantiate(std::string_view key, Host::Node parent = {}) {
    return ResourcesComponentSystem::Instantiate(key, parent);
}

// The same for callers that may also use the catalogue, which takes a frame. From the resources folder all is there
// when the call returns. `id` is the entity that asks: what the catalogue has loaded for it is released by the same id.
template <Host::AssetKind T>
Host::Task<Host::AssetRef<T>> LoadAssetAsync(std::int64_t id, std::string key, bool useCatalog) {
    if (!useCatalog) co_return LoadAsset<T>(key);
    Host::Task<Host::AssetRef<T>> loading =
        CatalogComponentSystem::LoadAssetAsync<T>(*CatalogComponent::Instance, id, std::move(key));
    Host::AssetRef<T> asset = co_await loading;
    co_return asset;
}
void Release(std::int64_t id, const std::string& key, bool useCatalog);

Host::Task<Host::Node> InstantiateAsync(std::string key, Host::Node parent, bool useCatalog);
void ReleaseInstance(Host::Node node);
void ReleaseInstance(Host::Node node, bool useCatalog);
template <class T>
void ReleaseInstance(const Host::Part<T>& part) {
    ReleaseInstance(part.GetNode());
}

}  // namespace AssetManagementHelper

}  // namespace Corvane
