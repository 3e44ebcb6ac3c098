#pragma once

#include <optional>

#include "host/assets/assets.h"
#include "host/assets/yaml.h"
#include "host/scene/visuals.h"

namespace Host {

// The names that templates give to colours and to the looks of texts: styles.yaml, beside the key table.
struct Styles : Asset {
    Yaml colors, texts;

    static constexpr const char* kExtension = ".yaml";
    static std::shared_ptr<Styles> Read(const std::filesystem::path& file, const std::string& path);

    static std::optional<Color> FindColor(std::string_view name);
    // A label's properties with those of its `style` below them.
    static Yaml WithStyle(const Yaml& label);
};

}  // namespace Host
