#pragma once

#include <filesystem>
#include <memory>

#include "host/assets/asset.h"

struct Mix_Chunk;

namespace Host {

struct Yaml;

// A sound that the build made from a recipe of content/sounds/.
struct Sound : Asset {
    std::filesystem::path file;
    float seconds = 0;

    Mix_Chunk* Samples() const;  // read when first played; none if the device or the file is at fault

    static constexpr const char* kExtension = ".wav";
    static std::shared_ptr<Sound> Read(const std::filesystem::path& file, const std::string& path);

private:
    struct Free {
        void operator()(Mix_Chunk* samples) const;
    };
    mutable std::unique_ptr<Mix_Chunk, Free> samples_;
};
using SoundRef = std::shared_ptr<const Sound>;

void ReadValue(const Yaml& text, SoundRef& value);  // path below sounds/

}  // namespace Host
