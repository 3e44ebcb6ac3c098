#pragma once

#include <map>
#include <string>
#include <vector>

#include "host/assets/properties.h"
#include "shell/catalog.h"
#include "shell/scene_node_pool.h"

// Templates that a node of the scene brings along, loaded by the catalogue. A template lists them:
//
//     scene_node_refs: {nodes: [{key: coin, value: 飞钱}]}
namespace Corvane {

// One of them, with what was made of it and not yet given back.
struct AssetRefSceneNode {
    std::string key;
    std::string value;  // the address in the catalogue

    Host::Task<> LoadAsset();  // a second call waits for the first
    Host::AssetRef<Host::Template> Asset() const;
    void ReleaseInstance(Host::Node node);
    void ReleaseAsset();
    void Clear();  // everything

    CatalogHandleRef handle;
    std::vector<Host::Node> _instanceList;
};
void ReadValue(const Host::Yaml& text, AssetRefSceneNode& value);

// Makes them below its own node. Everything ends with that.
class SceneNodeRefContainer : public Host::Script {
public:
    std::vector<AssetRefSceneNode> childList;

    // All templates at once, so that instances need no wait.
    Host::Task<> Load();
    AssetRefSceneNode* Get(const std::string& key);  // none if absent
    static Host::Task<Host::Node> InstantiateAsync(Host::Part<SceneNodeRefContainer> self, std::string key);
    void ReleaseInstance(const std::string& key, Host::Node node);
    void Clear();

    void OnDestroyed() override { Clear(); }
};

// The same with pools.
class SceneNodeRefPool : public SceneNodeRefContainer {
public:
    static Host::Task<Host::Node> FetchAsync(Host::Part<SceneNodeRefPool> self, std::string key, Host::Node parent);
    void Recycle(Host::Node node);

private:
    std::map<std::string, SceneNodePool> _stackDict;
};

}  // namespace Corvane
