#pragma once

#include <string_view>

#include "host/assets/template.h"
#include "host/scene/node.h"

// Everything the game shows is asked for by a key of the key table, content/assets.yaml.
namespace Corvane::AssetManagementHelper {

// Empty for a key that isn't in the table.
std::string_view PathOf(std::string_view key);

// None if there is no such key or file, or if it is of another type.
template <Host::AssetKind T>
Host::AssetRef<T> LoadAsset(std::string_view key) {
    std::string_view path = PathOf(key);
    return path.empty() ? nullptr : Host::Assets::Load<T>(path);
}

// Makes a template of its own, as the last child of the parent; throws KeyMissing if there is none. Whoever asked for
// it ends it with `node.Destroy()`. For what comes and goes often see scene_node_pool.h.
Host::Node Instantiate(std::string_view key, Host::Node parent = {});

}  // namespace Corvane::AssetManagementHelper
