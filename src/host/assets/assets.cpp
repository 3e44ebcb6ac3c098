/*
 * Keeps loaded assets by path in one static folder, beside the root and the key table. A load
 * looks in the kept map first, then has FileOf find a file and the asset type's own Read turn it
 * into an object, which Keep stores for the next caller. Open comes before the rest, since paths
 * are resolved against its root. Holders share ownership with the map, so dropping an entry
 * doesn't destroy an asset still in use.
 */
#include "host/assets/assets.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <sstream>

#include "host/assets/yaml.h"
#include "host/base/log.h"

namespace Host {

namespace {

struct Folder {
    std::filesystem::path root;
    Assets::KeyTable keys;
    std::map<std::string, std::shared_ptr<const Asset>, std::less<>> kept;
};

Folder& Resources() {
    static Folder folder;
    return folder;
}

// The value of name="..." in the svg's first tag.
std::string_view Attribute(std::string_view head, std::string_view name) {
    // The leading space keeps "width" from matching inside "stroke-width". The character after the
    // equals sign is taken as the quote, so single and double quotes both work.
    std::string start = " " + std::string(name) + "=";
    std::size_t at = head.find(start);
    if (at == head.npos || at + start.size() >= head.size()) return {};
    at += start.size();
    std::size_t end = head.find(head[at], at + 1);
    return end == head.npos ? std::string_view() : head.substr(at + 1, end - at - 1);
}

// Skips what doesn't parse one character at a time, so "0 0 64 32" gives four numbers and "64px"
// gives just 64.
std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    while (!text.empty()) {
        float number;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error == std::errc()) numbers.push_back(number);
        text.remove_prefix(error == std::errc() ? end - text.data() : 1);
    }
    return numbers;
}

}  // namespace

void Assets::Open(std::filesystem::path root) {
    Resources() = {std::move(root), {}, {}};
    auto file = Root() / "assets.yaml";
    if (!std::filesystem::exists(file)) return;
    for (const auto& [key, path] : Yaml::Load(file, "assets.yaml").entries) {
        if (path.kind != Yaml::Kind::Scalar) throw path.Expected("a path");
        Resources().keys.emplace(key, path.scalar);
    }
}

const std::filesystem::path& Assets::Root() {
    return Resources().root;
}

Assets::KeyTable& Assets::Keys() {
    return Resources().keys;
}

void Assets::Unload(std::string_view path) {
    auto& kept = Resources().kept;
    if (auto found = kept.find(path); found != kept.end()) kept.erase(found);
}

void Assets::UnloadUnused() {
    // A count of 1 means that the map alone holds the asset. A picture is visited before a
    // template that holds it, as "pictures/" sorts before "templates/", so it may go only at the
    // next call.
    std::erase_if(Resources().kept, [](const auto& asset) { return asset.second.use_count() == 1; });
}

void Assets::Keep(std::shared_ptr<const Asset> asset) {
    // The path is the key, so it must be set by now. An asset already kept there is replaced,
    // though its holders still have the old one.
    Resources().kept[asset->path] = asset;
}

std::shared_ptr<const Asset> Assets::Kept(std::string_view path) {
    auto& kept = Resources().kept;
    auto found = kept.find(path);
    return found == kept.end() ? nullptr : found->second;
}

std::filesystem::path Assets::FileOf(std::string_view path, std::string_view extension) {
    auto file = Root() / (std::string(path) + std::string(extension));
    return !path.empty() && std::filesystem::is_regular_file(file) ? file : std::filesystem::path();
}

std::vector<std::string> Assets::PathsIn(std::string_view folder, std::string_view extension) {
    std::vector<std::string> paths;
    auto start = Root() / folder;
    if (!std::filesystem::is_directory(start)) return paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(start)) {
        if (!entry.is_regular_file() || entry.path().extension() != extension) continue;
        // Forward slashes on all platforms, so that the result matches the keys of the kept map.
        paths.push_back(entry.path().lexically_relative(Root()).replace_extension().generic_string());
    }
    std::sort(paths.begin(), paths.end());
    return paths;
}

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    std::ostringstream text;
    if (!stream) throw InputOutputFailure("can't read " + file.string());
    text << stream.rdbuf();
    return text.str();
}

std::shared_ptr<Picture> Picture::Read(const std::filesystem::path& file, const std::string& path) {
    std::string text = ReadFile(file);
    std::string_view head(text);
    // Without an svg tag both steps give an empty head, so no attribute is found and the error
    // below is logged.
    std::size_t start = std::min(head.find("<svg"), head.size());
    head = head.substr(start, head.find('>', start) - start);

    auto picture = std::make_shared<Picture>();
    picture->file = file;
    auto width = Numbers(Attribute(head, "width")), height = Numbers(Attribute(head, "height"));
    auto box = Numbers(Attribute(head, "viewBox"));
    // Width and height win; otherwise a viewBox of "0 0 64 32" gives 64 by 32. With neither, the
    // picture is still returned and keeps its default size.
    if (width.size() == 1 && height.size() == 1) {
        picture->size = {width[0], height[0]};
    } else if (box.size() == 4) {
        picture->size = {box[2], box[3]};
    } else {
        Log(LogLevel::Error, path + ".svg: expected an <svg> with width and height or a viewBox");
    }
    if (auto border = Numbers(Attribute(head, "data-border")); border.size() == 4) {
        picture->left = border[0];
        picture->top = border[1];
        picture->right = border[2];
        picture->bottom = border[3];
    }
    return picture;
}

std::shared_ptr<Bytes> Bytes::Read(const std::filesystem::path& file, const std::string&) {
    auto asset = std::make_shared<Bytes>();
    asset->bytes = ReadFile(file);
    return asset;
}

}  // namespace Host
