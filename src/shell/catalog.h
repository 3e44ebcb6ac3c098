#pragma once

#include <compare>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "host/assets/template.h"
#include "host/base/task.h"
#include "host/scene/application.h"
#include "host/scene/node.h"
#include "shell/resources.h"

// The asset catalogue loads while frames go on, and keeps what it has loaded until each owner has released it. Its
// addresses are the keys of content/assets.yaml. Scenes and labels of whole folders can be loaded too.
namespace Corvane {

enum class EAssetFolder { Configs = 1 };

// The catalogue's labels for whole folders.
namespace AssetLabelManagement {

std::string GetLabel(EAssetFolder folder);  // empty if it has none
std::string GetLabel(std::string_view folderName);
std::string FolderOf(std::string_view label);

}  // namespace AssetLabelManagement

// One load. Its asset is there when `loading` is over, and stays as long as somebody holds this.
struct CatalogHandle {
    Host::Task<> loading;
    std::shared_ptr<const Host::Asset> asset;
    bool isValid = true;  // neither failed nor released
};
using CatalogHandleRef = std::shared_ptr<CatalogHandle>;

struct AssetHandleKey {
    std::int64_t item1 = 0;  // the entity that asked
    std::string item2;       // the address
    friend auto operator<=>(const AssetHandleKey&, const AssetHandleKey&) = default;
};

struct CatalogComponent : Entity {
    static inline Link<CatalogComponent> Instance;

    std::map<AssetHandleKey, CatalogHandleRef> handles;
    std::map<std::uint64_t, CatalogHandleRef> instanceHandles;  // by the node's instance id
    std::map<AssetHandleKey, std::string> sceneHandles;         // the names of the scenes
};
void Awake(CatalogComponent& self);

enum class LoadSceneMode { Single, Additive };

namespace CatalogComponentSystem {

void OnDestroy(CatalogComponent& self);

// Begins a load; the next frame ends it. It fails with KeyMissing if there is no such asset.
using AssetReader = std::shared_ptr<const Host::Asset> (*)(std::string_view path);
CatalogHandleRef StartLoad(const std::string& address, AssetReader read);
template <Host::AssetKind T>
CatalogHandleRef StartLoad(const std::string& address) {
    return StartLoad(address, [](std::string_view path) -> std::shared_ptr<const Host::Asset> {
        return Host::Assets::Load<T>(path);
    });
}

CatalogHandleRef FindHandle(CatalogComponent& self, const AssetHandleKey& key);  // none if it is no longer valid
template <Host::AssetKind T>
Host::AssetRef<T> AssetOf(const CatalogHandle& handle) {
    auto asset = std::dynamic_pointer_cast<const T>(handle.asset);
    if (handle.asset && !asset) throw Host::BadCast(handle.asset->path + " is of another type");
    return asset;
}
// False if there was no such load; none while it is under way.
template <Host::AssetKind T>
bool TryGetAsset(CatalogComponent& self, std::int64_t id, const std::string& address, Host::AssetRef<T>& asset) {
    auto handle = FindHandle(self, {id, address});
    if (handle) asset = AssetOf<T>(*handle);
    return handle != nullptr;
}

// What the entity has loaded already comes at once.
template <Host::AssetKind T>
Host::Task<Host::AssetRef<T>> LoadAssetAsync(Ref<CatalogComponent> self, std::int64_t id, std::string address) {
    AssetHandleKey key{id, address};
    CatalogHandleRef handle = FindHandle(*self, key);
    if (!handle) handle = self->handles[key] = StartLoad<T>(address);
    Host::Task<> loading = handle->loading;
    co_await loading;
    co_return AssetOf<T>(*handle);
}
void Release(CatalogComponent& self, std::int64_t id, const std::string& address);

// Hands over all assets with the label at once and lets them go after that.
template <Host::AssetKind T>
Host::Task<> LoadAssetsAsyncHandle(std::string label,
                                   std::function<void(const std::vector<Host::AssetRef<T>>&)> action) {
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    std::string folder = AssetLabelManagement::FolderOf(label);
    if (folder.empty()) throw Host::KeyMissing("no assets have the label \"" + label + "\"");
    ResourcesComponentSystem::LoadAll<T>(folder, action);
}

// None for an empty address. With `instantiateInWorldSpace` the place in the template is one in the world.
Host::Task<Host::Node> InstantiateAsync(Ref<CatalogComponent> self, std::string address, Host::Node parent,
                                        bool instantiateInWorldSpace = false);
void ReleaseInstance(CatalogComponent& self, Host::Node node);  // leaves alone what the catalogue didn't make

// A scene that sleeps at first wakes up with Host::Scene::Activate.
Host::Task<> LoadSceneAsync(Ref<CatalogComponent> self, std::int64_t id, std::string name, LoadSceneMode mode,
                            bool activateOnLoad = true);
Host::Task<> UnloadSceneAsync(Ref<CatalogComponent> self, std::int64_t id, std::string name);

}  // namespace CatalogComponentSystem

namespace AssetCatalogUtil {

// The address of an asset by its path; empty if it has none.
std::string GetAddressFromAssetReference(std::string_view path);

}  // namespace AssetCatalogUtil

}  // namespace Corvane
