#pragma once

#include <array>
#include <map>

#include "host/scene/scene.h"

// How the nodes are kept. Only the scene's own files include this.
namespace Host {

// What a frame reads of every moving node comes first, in one line of the processor's cache.
struct alignas(64) Scene::Record {
    std::uint32_t generation = 1;
    bool isWorldCurrent = false;  // never true below a node where it is false
    bool isFlipped = false;
    bool isActiveSelf = true, isActive = false;
    Affine world;
    float worldZ = 0;
    Vec3 position;
    float angle = 0;
    Vec2 scale{1, 1};

    float effectScale = 1;

    // The second line has what drawing reads of it.
    Node parent;
    std::vector<Node> children;
    std::vector<Component*> visuals;  // of its components
    RectTransform* rect = nullptr;

    Components components;
    bool isKept = false, isDying = false;
    int layer = 0;
    std::string name;
};

// Records never move, so references to them hold while others are made.
struct Scene::Store {
    static constexpr std::uint32_t kChunk = 512;
    std::vector<std::unique_ptr<std::array<Record, kChunk>>> chunks;
    std::vector<std::uint32_t> free;
    std::vector<Node> roots;
    std::map<std::string, std::vector<Node>> scenes;  // the roots of each scene that is loaded
    std::vector<Node> sleeping;                       // those that wake up when their scene is activated

    std::vector<Part<Script>> starts, frames, afterFrames, noticed;
    Components destroyed;

    Record& operator[](std::uint32_t index) { return (*chunks[index / kChunk])[index % kChunk]; }
    std::uint32_t TakeFree();
};

// Every frame asks thousands of times, so these are here to become part of who asks.
inline Scene::Store& Scene::All() {
    static Store* const store = MakeStore();
    return *store;
}

inline Scene::Record& Scene::At(Node node) {
    if (node.generation_ != 0) {
        Record& record = All()[node.index_];
        if (record.generation == node.generation_) return record;
    }
    ThrowNoneUsed();
}

}  // namespace Host
