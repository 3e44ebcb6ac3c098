#pragma once

#include <memory>
#include <string>

#include "host/scene/math.h"

namespace Host {

// What the resources folder holds. Assets never change once loaded, so everybody shares one.
struct Asset {
    virtual ~Asset() = default;
    std::string path;  // in the resources folder, without extension: "pictures/icons/gem"
};

// An SVG. Loading reads only its head; drawing turns it into pixels at the sizes it needs.
struct Picture : Asset {
    std::string file;  // to open
    Vec2 size;         // in canvas units; 100 make one world unit
    // Corners that keep their size when the picture is stretched: data-border="left top right bottom" on the svg.
    float left = 0, top = 0, right = 0, bottom = 0;
    bool IsSliced() const { return left + top + right + bottom > 0; }
};
using PictureRef = std::shared_ptr<const Picture>;  // may be none: nothing is drawn

}  // namespace Host
