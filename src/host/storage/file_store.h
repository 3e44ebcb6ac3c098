#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <vector>

namespace Host {

// Whole files in the player's folder. Writing either replaces a file completely or leaves it as it was, also when the
// power goes. What goes wrong is thrown as AccessDenied or InputOutputFailure with the file and the reason.
struct FileStore {
    static const std::filesystem::path& Folder();
    static void SetFolder(std::filesystem::path folder);
    // Where a system keeps what belongs to one player and one program.
    static std::filesystem::path UsualFolder(const std::string& program);

    static bool Exists(const std::filesystem::path& file);
    static std::vector<std::uint8_t> Read(const std::filesystem::path& file);
    static void Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);  // makes missing folders
};

}  // namespace Host
