#include "shell/assets.h"

namespace Corvane::AssetManagementHelper {

std::string_view PathOf(std::string_view key) {
    auto found = Host::Assets::Keys().find(key);
    return found == Host::Assets::Keys().end() ? std::string_view() : found->second;
}

Host::Node Instantiate(std::string_view key, Host::Node parent) {
    auto asset = LoadAsset<Host::Template>(key);
    if (!asset) throw Host::KeyMissing("no template under the key \"" + std::string(key) + "\"");
    return asset->Instantiate(parent);
}

}  // namespace Corvane::AssetManagementHelper
