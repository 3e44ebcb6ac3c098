/*
 * Sends each request to the catalogue or to the resources folder, as a flag says. InstantiateAsync
 * notes the choice on the node in a ManagedAsset, from which ReleaseInstance can tell later where
 * the node goes back.
 */
#include "shell/assets.h"

namespace Corvane::AssetManagementHelper {

void Release(std::int64_t id, const std::string& key, bool useCatalog) {
    if (useCatalog) return CatalogComponentSystem::Release(*CatalogComponent::Instance, id, key);
    // The folder unloads by key alone, so the id matters only to the catalogue.
    ResourcesComponentSystem::UnloadAsset(key);
}

Host::Task<Host::Node> InstantiateAsync(std::string key, Host::Node parent, bool useCatalog) {
    Host::Node node;
    if (useCatalog) {
        Host::Task<Host::Node> making =
            CatalogComponentSystem::InstantiateAsync(*CatalogComponent::Instance, key, parent);
        node = co_await making;
    } else {
        node = AssetManagementHelper::Instantiate(key, parent);
    }
    if (node) node.Add<ManagedAsset>()->IsFromCatalog = useCatalog;
    co_return node;
}

void ReleaseInstance(Host::Node node) {
    if (!node) return;
    // A node without the mark is treated as one from the resources folder.
    auto made = node.Get<ManagedAsset>();
    ReleaseInstance(node, made && made->IsFromCatalog);
}

void ReleaseInstance(Host::Node node, bool useCatalog) {
    if (useCatalog) return CatalogComponentSystem::ReleaseInstance(*CatalogComponent::Instance, node);
    ResourcesComponentSystem::ReleaseInstance(node);
}

}  // namespace Corvane::AssetManagementHelper
