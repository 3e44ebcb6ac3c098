#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "host/scene/math.h"

namespace Host {

// What the resources folder holds. Assets never change once loaded, so everybody shares one.
struct Asset {
    virtual ~Asset() = default;
    std::string path;  // in the resources folder, without extension: "pictures/icons/gem"
    std::string Name() const { return path.substr(path.rfind('/') + 1); }
};

// An SVG. Loading reads only its head; drawing turns it into pixels at the sizes it needs. A broken one is logged and
// has no size.
struct Picture : Asset {
    std::filesystem::path file;
    Vec2 size;  // in canvas units; 100 make one world unit
    // Corners that keep their size when the picture is stretched: data-border="left top right bottom" on the svg.
    float left = 0, top = 0, right = 0, bottom = 0;
    bool IsDrawable() const { return size.x > 0 && size.y > 0; }
    bool IsSliced() const { return left + top + right + bottom > 0; }

    static constexpr const char* kExtension = ".svg";
    static std::shared_ptr<Picture> Read(const std::filesystem::path& file, const std::string& path);
};
using PictureRef = std::shared_ptr<const Picture>;  // may be none: nothing is drawn

// A file as it is, such as the tables that the build compiles.
struct Bytes : Asset {
    std::string bytes;

    static constexpr const char* kExtension = "";
    static std::shared_ptr<Bytes> Read(const std::filesystem::path& file, const std::string& path);
};

std::string ReadFile(const std::filesystem::path& file);  // throws InputOutputFailure

}  // namespace Host
