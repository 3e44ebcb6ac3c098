#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/assets.h"
#include "host/assets/script_factory.h"
#include "host/ui/rect_transform.h"

namespace Host {

// A tree of nodes with components, written as YAML (content/templates/README.md). Read once, made often.
class Template : public Asset {
public:
    static constexpr const char* kExtension = ".yaml";
    static std::shared_ptr<Template> Read(const std::filesystem::path& file, const std::string& path);
    using Arguments = std::map<std::string, std::string>;
    static std::shared_ptr<Template> Parse(const Yaml& text, const std::string& path, const Arguments& with = {});

    // As the last child of the parent. The creation steps of its scripts run inside the call if it gets active.
    Node Instantiate(Node parent = {}) const;

    struct Place {
        Vec3 position;  // on a canvas the anchored one
        float angle = 0;
        Vec2 scale{1, 1};
        bool isFlipped = false;
        bool isOnCanvas = false;
        Vec2 anchorMin, anchorMax, pivot{0.5f, 0.5f}, sizeDelta;
        float grow = 0;
        bool ignoresLayout = false;
    };
    struct Piece {
        struct Made {
            const ScriptFactory::Maker* maker;
            std::vector<Setting> settings, lateSettings;
        };
        std::string name;
        bool isActive = true;
        int layer = -1;  // the parent's
        Place place;
        std::vector<Made> components;
        std::vector<Piece> children;
    };

private:
    Piece root_;
};

// By path below templates/: Instantiate("ui/UIShop", layer). Throws KeyMissing if there is no such template.
// Arguments fill the template's parameters.
Node Instantiate(std::string_view path, Node parent = {}, const Template::Arguments& with = {});

}  // namespace Host
