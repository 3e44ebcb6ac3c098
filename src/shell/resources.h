#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/entity/entity.h"
#include "host/assets/template.h"
#include "host/base/task.h"
#include "host/scene/node.h"

// The resources folder: what the build made of content/. Views ask AssetManagementHelper, which stands before it.
namespace Corvane {

// The key table content/assets.yaml: the name that code and tables use -> path in the folder.
class ResourcesReferenceContainer {
public:
    std::string_view Get(std::string_view key) const;    // empty for a key that isn't there
    void Add(const std::string& key, std::string path);  // throws KeyTaken
    bool HasValue(std::string_view key) const;
    void Clear();
};

struct ResourcesComponent : Entity {
    ResourcesReferenceContainer referenceContainer;
};

// What was loaded is kept by its path, for all who ask, until it is unloaded.
namespace ResourcesComponentSystem {

std::string_view GetPath(std::string_view key);

std::shared_ptr<const Host::Asset> Get(std::string_view path);        // none if nothing was loaded from there
bool Add(std::string_view path, std::shared_ptr<Host::Asset> asset);  // false if something is there: that stays
bool Remove(std::string_view path);

// None if there is no such key or file, or if it is of another type.
template <Host::AssetKind T>
Host::AssetRef<T> Load(std::string_view key) {
    std::string_view path = GetPath(key);
    return path.empty() ? nullptr : Host::Assets::Load<T>(path);
}
template <Host::AssetKind T>
Host::Task<Host::AssetRef<T>> LoadAsync(std::string key) {
    co_return Load<T>(key);
}
// Of a folder, by its path: hands all over at once and lets them go after that.
template <Host::AssetKind T>
void LoadAll(std::string_view folder, const std::function<void(const std::vector<Host::AssetRef<T>>&)>& action) {
    auto all = Host::Assets::LoadAll<T>(folder);
    for (const auto& asset : all) Host::Assets::Unload(asset->path);
    action(all);
}
void UnloadAsset(std::string_view key);
void UnloadUnusedAssets();

// Throws KeyMissing if there is no such template.
Host::Node Instantiate(std::string_view key, Host::Node parent = {});
void ReleaseInstance(Host::Node node);
Host::Node InstanceIDToObject(std::uint64_t id);

void LoadScene(const std::string& name);  // in place of the present one
Host::Task<> LoadSceneAsync(std::string name, std::function<void()> onCompleted);
Host::Task<> UnloadSceneAsync(std::string name);

}  // namespace ResourcesComponentSystem

}  // namespace Corvane
