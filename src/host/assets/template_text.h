#pragma once

#include <map>
#include <string>

#include "host/assets/assets.h"
#include "host/assets/yaml.h"

namespace Host {

using YamlArguments = std::map<std::string, Yaml>;

// The text as authored. It is kept under the path with its ending, beside the template made of it.
struct TemplateText : Asset {
    Yaml text;

    static constexpr const char* kExtension = "";
    static std::shared_ptr<TemplateText> Read(const std::filesystem::path& file, const std::string& path);
};

// The text of a template with everything shared written out: parameters filled, `use` replaced by what it names,
// `repeat` by the repeated nodes, and every component as a map of its properties.
Yaml WriteOut(const Yaml& text, const YamlArguments& with);

}  // namespace Host
