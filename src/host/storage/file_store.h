#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <vector>

#include "host/base/failure.h"

namespace Host {

struct FileDamaged : InputOutputFailure {
    using InputOutputFailure::InputOutputFailure;
};
struct FolderInUse : InputOutputFailure {
    using InputOutputFailure::InputOutputFailure;
};

// Whole files in the player's folder. Writing either replaces a file completely or leaves it as it was, also when the
// power goes. What goes wrong is thrown as AccessDenied or InputOutputFailure with the file and the reason.
struct FileStore {
    static constexpr std::uintmax_t largest = 64 << 20;  // bytes; a game that was played for years has not one million

    static const std::filesystem::path& Folder();
    static void SetFolder(std::filesystem::path folder);
    // Where a system keeps what belongs to one player and one program.
    static std::filesystem::path UsualFolder(const std::string& program);

    static bool Exists(const std::filesystem::path& file);
    static std::vector<std::uint8_t> Read(const std::filesystem::path& file);  // refuses what is larger than `largest`
    static void Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);  // makes missing folders

    // The same with a checksum behind the bytes. A file that doesn't have the right one is refused as FileDamaged,
    // unless `isWhole` finds that nothing else stands in it, as when another program wrote it.
    using WholeTest = bool (*)(std::span<const std::uint8_t> bytes);
    static std::vector<std::uint8_t> ReadSealed(const std::filesystem::path& file, WholeTest isWhole = nullptr);
    static void WriteSealed(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);

    // The same, and once more in a copy beside it, which is read when the file itself can't be. A copy that can't be
    // written is only logged.
    static std::vector<std::uint8_t> ReadEither(const std::filesystem::path& file, WholeTest isWhole = nullptr);
    static void WriteTwice(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);
    static std::filesystem::path CopyOf(std::filesystem::path file);
    static bool ExistsEither(const std::filesystem::path& file);

    // Keeps the folder for this program, until it ends or takes another folder. Throws FolderInUse while another
    // program has it: two that write the same files destroy them.
    static void Lock();
    static bool IsLocked();
};

}  // namespace Host
