#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "host/scene/math.h"

// Putting pictures together and taking them apart. All lengths are canvas units, y running down.
namespace WorldMaker {

using Host::Vec2;

// A picture's own text without the outer tag.
struct Svg {
    std::string name, inside;
    Vec2 size;

    static Svg Read(const std::filesystem::path& file);

    void KeepNamesApart();                 // from those of other pictures, which it will stand with
    std::string At(Vec2 upperLeft) const;  // to stand within another picture
};

void WriteSvg(const std::filesystem::path& file, Vec2 size, const std::string& inside);

struct SvgPart {
    std::string id, text;
};
// The picture's outermost elements, in the order drawn.
std::vector<SvgPart> PartsOf(const Svg& svg);

// Writes a part of a picture, cut to what can be seen of it. Gives the middle of that on the whole picture.
Vec2 WriteCut(const std::filesystem::path& file, const Svg& whole, const std::string& part);

std::string Number(float value);

}  // namespace WorldMaker
