/*
 * Loads assets, template instances and scenes a frame after they are asked for, and keeps them
 * under the entity or node they belong to. StartLoad makes a shared handle whose task reads the
 * asset; the maps of the component hold such handles until they are released. A failed handle is
 * marked, and FindHandle drops it, so that a later request can start afresh.
 */
#include "shell/catalog.h"

#include <algorithm>
#include <array>
#include <utility>

#include "host/scene/scene.h"

namespace Corvane {

namespace AssetLabelManagement {

namespace {

struct FolderLabel {
    EAssetFolder folder;
    std::string_view name, label;
};
constexpr std::array folderLabels{FolderLabel{EAssetFolder::Configs, "Configs", "table"}};

// The pointer to a member picks the column to search, so one table serves the lookups in both
// directions.
template <class Value>
const FolderLabel* FindLabel(Value FolderLabel::*part, const Value& value) {
    auto found = std::ranges::find(folderLabels, value, part);
    return found == folderLabels.end() ? nullptr : &*found;
}

}  // namespace

std::string GetLabel(EAssetFolder folder) {
    auto found = FindLabel(&FolderLabel::folder, folder);
    return std::string(found ? found->label : "");
}

std::string GetLabel(std::string_view folderName) {
    auto found = FindLabel(&FolderLabel::name, folderName);
    return std::string(found ? found->label : "");
}

std::string FolderOf(std::string_view label) {
    auto found = FindLabel(&FolderLabel::label, label);
    return std::string(found ? found->name : "");
}

}  // namespace AssetLabelManagement

std::string AssetCatalogUtil::GetAddressFromAssetReference(std::string_view path) {
    const auto& keys = Host::Assets::Keys();
    // The key table is searched by value, entry by entry; if several keys share a path, the first
    // in its order wins.
    auto found = std::ranges::find(keys, path, [](const auto& entry) { return std::string_view(entry.second); });
    return found == keys.end() ? "" : found->first;
}

void Awake(CatalogComponent& self) {
    CatalogComponent::Instance = self;
}

namespace CatalogComponentSystem {

namespace {

Host::Task<> ReadNextFrame(CatalogHandleRef asked, std::string address, AssetReader read) {
    // A coroutine's parameters live as long as its frame, but its locals end with the body. Moving
    // the handle into a local thus breaks the circle of handle, task and frame once the load is
    // over.
    CatalogHandleRef handle = std::move(asked);  // which owns this task: it must not be held beyond the end
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    try {
        std::string_view path = ResourcesComponentSystem::GetPath(address);
        if (!path.empty()) handle->asset = read(path);
        if (!handle->asset) throw Host::KeyMissing("the catalogue has no such asset at \"" + address + "\"");
    } catch (...) {
        // The mark makes FindHandle forget this load, while the rethrow passes the failure on to
        // whoever awaits the task.
        handle->isValid = false;
        throw;
    }
}

}  // namespace

void OnDestroy(CatalogComponent& self) {
    for (const auto& [id, _] : self.instanceHandles) Host::Node::OfInstance(id).Destroy();
}

CatalogHandleRef StartLoad(const std::string& address, AssetReader read) {
    auto handle = std::make_shared<CatalogHandle>();
    handle->loading = ReadNextFrame(handle, address, read);
    return handle;
}

CatalogHandleRef FindHandle(CatalogComponent& self, const AssetHandleKey& key) {
    auto found = self.handles.find(key);
    if (found == self.handles.end()) return nullptr;
    if (found->second->isValid) return found->second;
    self.handles.erase(found);
    return nullptr;
}

void Release(CatalogComponent& self, std::int64_t id, const std::string& address) {
    // Only the map's share goes. A caller still waiting with its own reference keeps the handle
    // and its asset until it is done.
    self.handles.erase({id, address});
}

Host::Task<Host::Node> InstantiateAsync(Ref<CatalogComponent> self, std::string address, Host::Node parent,
                                        bool instantiateInWorldSpace) {
    if (address.empty()) co_return Host::Node();
    CatalogHandleRef handle = StartLoad<Host::Template>(address);
    Host::Task<> loading = handle->loading;
    co_await loading;
    // The component may have ended during the wait; a node made now would miss the clean-up in
    // OnDestroy.
    if (self->IsDisposed()) co_return Host::Node();
    // For world space the node is made without a parent first, so that the template's place counts
    // as one in the world, and is then attached with that place kept.
    Host::Node node = AssetOf<Host::Template>(*handle)->Instantiate(instantiateInWorldSpace ? Host::Node() : parent);
    if (instantiateInWorldSpace) node.SetParent(parent, true);
    // The entry keeps the template's asset held for as long as the instance is registered.
    self->instanceHandles[node.InstanceId()] = handle;
    co_return node;
}

void ReleaseInstance(CatalogComponent& self, Host::Node node) {
    if (node && self.instanceHandles.erase(node.InstanceId()) > 0) node.Destroy();
}

Host::Task<> LoadSceneAsync(Ref<CatalogComponent> self, std::int64_t id, std::string name, LoadSceneMode mode,
                            bool activateOnLoad) {
    // The entry is made before the wait, so a second request by the same entity in the meantime
    // already fails. The key includes the id, so this check doesn't see other entities' scenes.
    if (!self->sceneHandles.try_emplace({id, name}, name).second) {
        throw Host::KeyTaken("the scene \"" + name + "\" is loaded already");
    }
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    try {
        mode == LoadSceneMode::Single ? Host::Scene::Load(name) : Host::Scene::Add(name, activateOnLoad);
    } catch (...) {
        // Without this a failed load would block every later try with KeyTaken.
        self->sceneHandles.erase({id, name});
        throw;
    }
}

Host::Task<> UnloadSceneAsync(Ref<CatalogComponent> self, std::int64_t id, std::string name) {
    if (!self->sceneHandles.contains({id, name})) co_return;
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    Host::Scene::Unload(name);
    self->sceneHandles.erase({id, name});
}

}  // namespace CatalogComponentSystem

}  // namespace Corvane
