/*
 * Turns asset keys into paths and manages loaded assets, instances and scenes through the host.
 * Both the key table and the kept assets live in Host::Assets, so a ResourcesReferenceContainer
 * holds nothing itself and each one sees the same table. Instantiate and UnloadAsset start from a
 * key; Get, Add and Remove expect the path.
 */
#include "shell/resources.h"

#include "host/scene/application.h"
#include "host/scene/scene.h"

namespace Corvane {

std::string_view ResourcesReferenceContainer::Get(std::string_view key) const {
    // The view returned points into the table, so it must not outlive the entry or a call of
    // Clear.
    auto found = Host::Assets::Keys().find(key);
    return found == Host::Assets::Keys().end() ? std::string_view() : found->second;
}

void ResourcesReferenceContainer::Add(const std::string& key, std::string path) {
    // A key that is taken keeps its first path, since emplace doesn't overwrite.
    if (!Host::Assets::Keys().emplace(key, std::move(path)).second) {
        throw Host::KeyTaken("there is an asset under the key \"" + key + "\"");
    }
}

bool ResourcesReferenceContainer::HasValue(std::string_view key) const {
    return Host::Assets::Keys().contains(key);
}

void ResourcesReferenceContainer::Clear() {
    Host::Assets::Keys().clear();
}

namespace ResourcesComponentSystem {

std::string_view GetPath(std::string_view key) {
    // A temporary container will do, because the table is shared.
    return ResourcesReferenceContainer().Get(key);
}

std::shared_ptr<const Host::Asset> Get(std::string_view path) {
    return Host::Assets::Kept(path);
}

bool Add(std::string_view path, std::shared_ptr<Host::Asset> asset) {
    if (Get(path)) return false;
    // Keep is given no path, so the asset must carry it beforehand. LoadAll also reads it from the
    // asset to unload it.
    Host::Need(asset)->path = path;
    Host::Assets::Keep(std::move(asset));
    return true;
}

bool Remove(std::string_view path) {
    // Asked before unloading, since afterwards there would be nothing left to tell.
    bool isKept = Get(path) != nullptr;
    Host::Assets::Unload(path);
    return isKept;
}

void UnloadAsset(std::string_view key) {
    Remove(GetPath(key));
}

void UnloadUnusedAssets() {
    Host::Assets::UnloadUnused();
}

Host::Node Instantiate(std::string_view key, Host::Node parent) {
    auto asset = Load<Host::Template>(key);
    // Load answers an unknown key or an asset of another type with none; here either becomes an
    // exception.
    if (!asset) throw Host::KeyMissing("no template under the key \"" + std::string(key) + "\"");
    return asset->Instantiate(parent);
}

void ReleaseInstance(Host::Node node) {
    node.Destroy();
}

Host::Node InstanceIDToObject(std::uint64_t id) {
    return Host::Node::OfInstance(id);
}

void LoadScene(const std::string& name) {
    Host::Scene::Load(name);
}

// The name is taken by value because the coroutine uses it after the wait, when the caller's
// string may be gone. The callback runs right after LoadScene returns and may be empty.
Host::Task<> LoadSceneAsync(std::string name, std::function<void()> onCompleted) {
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    LoadScene(name);
    if (onCompleted) onCompleted();
}

Host::Task<> UnloadSceneAsync(std::string name) {
    Host::Task<> frame = Host::Application::NextFrame();
    co_await frame;
    Host::Scene::Unload(name);
}

}  // namespace ResourcesComponentSystem

}  // namespace Corvane
