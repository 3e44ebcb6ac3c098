#pragma once

#include <concepts>
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/asset.h"

namespace Host {

template <class T>
using AssetRef = std::shared_ptr<const T>;

// A kind of asset names the end of its files and reads one. Something wrong in the file is a Failure.
template <class T>
concept AssetKind = std::derived_from<T, Asset> && requires(const std::filesystem::path& file, std::string path) {
    { T::kExtension } -> std::convertible_to<std::string_view>;
    { T::Read(file, path) } -> std::convertible_to<std::shared_ptr<T>>;
};

// The resources folder: what the build made of content/. Every load ends inside the call and is kept.
class Assets {
public:
    // Forgets all that was loaded.
    static void Open(std::filesystem::path root);
    static const std::filesystem::path& Root();

    // The key table assets.yaml: the name that code and configuration use -> path.
    using KeyTable = std::map<std::string, std::string, std::less<>>;
    static KeyTable& Keys();

    // By path without extension. None if there is no such file (asked again every time) or if what is kept there is of
    // another type.
    template <AssetKind T>
    static AssetRef<T> Load(std::string_view path) {
        if (auto kept = Kept(path)) return std::dynamic_pointer_cast<const T>(kept);
        auto file = FileOf(path, T::kExtension);
        if (file.empty()) return nullptr;
        std::shared_ptr<T> asset = T::Read(file, std::string(path));
        asset->path = path;
        Keep(asset);
        return asset;
    }
    // All of the folder and the folders below, in the order of their paths.
    template <AssetKind T>
    static std::vector<AssetRef<T>> LoadAll(std::string_view folder) {
        std::vector<AssetRef<T>> all;
        for (const auto& path : PathsIn(folder, T::kExtension)) all.push_back(Load<T>(path));
        return all;
    }
    // What was loaded from there; none if nothing was.
    static std::shared_ptr<const Asset> Kept(std::string_view path);
    static void Unload(std::string_view path);
    static void UnloadUnused();  // what nobody but this folder holds
    // Something made by code takes the place of a file.
    static void Keep(std::shared_ptr<const Asset> asset);

    // Of the folder and the folders below, in order.
    static std::vector<std::string> PathsIn(std::string_view folder, std::string_view extension);

private:
    static std::filesystem::path FileOf(std::string_view path, std::string_view extension);
};

}  // namespace Host
