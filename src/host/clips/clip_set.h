#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/asset.h"

namespace Host {

struct Yaml;

// How a part stands compared with its place in the template.
struct ClipPose {
    Vec2 move, scale{1, 1};
    float turn = 0, alpha = 1;
};

// The change of one thing over time. Keys are in the order of time.
template <class Value>
struct ClipTrack {
    struct Key {
        float time;
        Value value;
    };
    std::vector<Key> keys;
    bool isSteady = false;  // else each key is reached softly

    // The last key at or before the time; the first if there is none. Not for empty tracks.
    const Key& At(float time) const;
};

struct Clip {
    struct Part {
        int index;  // in ClipSet::parts
        ClipTrack<Vec2> move, scale;
        ClipTrack<float> turn, alpha;
        ClipTrack<PictureRef> picture;
        ClipTrack<bool> shown;

        ClipPose PoseAt(float time) const;
    };
    struct Event {
        float time;
        std::string name;
    };
    std::string name;
    float seconds = 0;
    std::vector<Part> parts;
    std::vector<Event> events;
};

// The movements and skins of one kind of character, written as YAML (content/clips/README.md).
struct ClipSet : Asset {
    struct SkinPart {
        int index;
        PictureRef picture;  // none: the skin leaves the part out
    };
    std::vector<std::string> parts;  // names of nodes
    std::vector<Clip> clips;
    std::vector<std::pair<std::string, std::vector<SkinPart>>> skins;
    std::string starting;  // the clip that plays by itself
    float mix = 0;         // seconds from one clip to the next

    const Clip* Find(std::string_view clip) const;

    static constexpr const char* kExtension = ".yaml";
    static std::shared_ptr<ClipSet> Read(const std::filesystem::path& file, const std::string& path);
};
using ClipSetRef = std::shared_ptr<const ClipSet>;

void ReadValue(const Yaml& text, ClipSetRef& value);  // path below clips/

}  // namespace Host
