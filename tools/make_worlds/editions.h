#pragma once

#include "make_worlds/svg.h"

// Goods get finer with every rebuilding of their workshop.
namespace WorldMaker {

// Written in content/worlds/editions.yaml.
struct Edition {
    std::vector<std::string> tones;  // from dark to light; none: the picture keeps its colours
    std::string over;                // a picture on top; may be none

    static std::vector<Edition> ReadAll(const std::filesystem::path& file);

    std::string Of(const Svg& goods, const std::filesystem::path& pictures) const;
};

}  // namespace WorldMaker
