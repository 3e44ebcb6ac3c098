/*
 * Reads and writes whole files through POSIX descriptors and turns system errors into exceptions.
 * The layers build on each other: Read and Write handle plain bytes, the sealed pair adds eight
 * checksum bytes at the end, and ReadEither and WriteTwice add a second sealed file. The folder
 * and its lock are shared by the whole process. Lock works on the current folder, so SetFolder has
 * to come first.
 */
#include "host/storage/file_store.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <optional>
#include <system_error>
#include <utility>

#include "host/base/failure.h"
#include "host/base/log.h"

namespace Host {

namespace {

std::filesystem::path folder;

// Takes the error as a parameter, since callers also pass codes of their own, such as EFBIG for a
// file over the limit.
[[noreturn]] void Fail(const char* action, const std::filesystem::path& file, int error) {
    std::string text = std::string("can't ") + action + " " + file.string() + ": " + std::strerror(error);
    if (error == EACCES || error == EPERM || error == EROFS) throw AccessDenied(text);
    throw InputOutputFailure(text);
}

// Owns one descriptor and closes it at the end of its life. It can't be copied, as two owners
// would close the same number twice. When opening fails the constructor throws, so a finished
// object has a usable descriptor.
class OpenFile {
public:
    OpenFile(const std::filesystem::path& file, int flags) : path_(file), number_(open(file.c_str(), flags, 0644)) {
        if (number_ < 0) Fail("open", file, errno);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile() {
        if (number_ >= 0) close(number_);
    }

    std::vector<std::uint8_t> ReadAll() const {
        struct stat status {};
        // Refuses a large file before reading any of it. The loop counts again, because a file can
        // grow meanwhile or report no true size.
        bool isTooLarge = fstat(number_, &status) == 0 && std::cmp_greater(status.st_size, FileStore::largest);
        if (isTooLarge) Fail("read", path_, EFBIG);
        std::vector<std::uint8_t> bytes;
        std::uint8_t block[65536];
        while (true) {
            ssize_t count = read(number_, block, sizeof block);
            // A signal interrupted the call before it read anything; that is no failure, so it
            // tries again.
            if (count < 0 && errno == EINTR) continue;
            if (count < 0) Fail("read", path_, errno);
            if (count == 0) return bytes;
            if (bytes.size() + static_cast<std::size_t>(count) > FileStore::largest) Fail("read", path_, EFBIG);
            bytes.insert(bytes.end(), block, block + count);
        }
    }
    void WriteAll(std::span<const std::uint8_t> bytes) const {
        while (!bytes.empty()) {
            ssize_t count = write(number_, bytes.data(), bytes.size());
            if (count < 0 && errno == EINTR) continue;
            if (count < 0) Fail("write", path_, errno);
            // The system may take fewer bytes than offered; the loop goes on with the rest.
            bytes = bytes.subspan(count);
        }
    }
    // LOCK_NB makes this return at once instead of waiting for the other holder.
    bool TryLock() const { return flock(number_, LOCK_EX | LOCK_NB) == 0; }
    void Flush() const {
        if (fsync(number_) != 0) Fail("write", path_, errno);
    }

private:
    std::filesystem::path path_;
    int number_;
};

constexpr std::size_t sealSize = 8;

// FNV-1a: plenty against files cut short, bytes lost and bits turned.
std::array<std::uint8_t, sealSize> SealOf(std::span<const std::uint8_t> bytes) {
    std::uint64_t sum = 0xCBF2'9CE4'8422'2325;
    for (std::uint8_t byte : bytes) sum = (sum ^ byte) * 0x100'0000'01B3;
    std::array<std::uint8_t, sealSize> seal;
    // Lowest byte first, whatever the machine's own byte order, so the seal in a file means the
    // same everywhere.
    for (std::uint8_t& byte : seal) {
        byte = static_cast<std::uint8_t>(sum);
        sum >>= 8;
    }
    return seal;
}

// The lock lasts as long as this descriptor is open; resetting it closes the file and gives the
// folder free.
std::optional<OpenFile> lock;

}  // namespace

const std::filesystem::path& FileStore::Folder() {
    return folder;
}

void FileStore::SetFolder(std::filesystem::path path) {
    // The lock belongs to the old folder, so it goes before the path changes. The new folder stays
    // unlocked until Lock is called.
    lock.reset();
    folder = std::move(path);
}

std::filesystem::path FileStore::UsualFolder(const std::string& program) {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return std::filesystem::path(data) / program;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home && *home ? home : ".") / ".local/share" / program;
}

bool FileStore::Exists(const std::filesystem::path& file) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(file, ignored);
}

std::vector<std::uint8_t> FileStore::Read(const std::filesystem::path& file) {
    return OpenFile(file, O_RDONLY | O_CLOEXEC).ReadAll();
}

void FileStore::Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes) {
    std::filesystem::path parent = file.has_parent_path() ? file.parent_path() : ".";
    std::error_code error;
    std::filesystem::create_directories(parent, error);
    if (error) Fail("make", parent, error.value());

    // Written beside the target, "a.json" as "a.json.new", so that the rename stays within one
    // folder and swaps the file in a single step.
    std::filesystem::path fresh = file;
    fresh += ".new";
    try {
        {
            OpenFile stream(fresh, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC);
            stream.WriteAll(bytes);
            // Has to come before the rename: otherwise a crash could leave the final name on
            // contents that never reached the disk.
            stream.Flush();
        }
        if (rename(fresh.c_str(), file.c_str()) != 0) Fail("replace", file, errno);
    } catch (...) {
        unlink(fresh.c_str());
        throw;
    }
    OpenFile(parent, O_RDONLY | O_DIRECTORY | O_CLOEXEC).Flush();  // the new name, too, has to outlast a crash
}

std::vector<std::uint8_t> FileStore::ReadSealed(const std::filesystem::path& file, WholeTest isWhole) {
    std::vector<std::uint8_t> bytes = Read(file);
    // A file of 20 bytes has 12 of content. One of 5 bytes gets size 0, and its 5 bytes can't
    // equal a seal of 8, so it counts as damaged.
    std::size_t size = bytes.size() - std::min(bytes.size(), sealSize);
    if (!std::ranges::equal(SealOf({bytes.data(), size}), std::span(bytes).subspan(size))) {
        // The test sees all the bytes, and they are returned uncut, since such a file has no seal
        // at its end.
        if (isWhole && isWhole(bytes)) return bytes;
        throw FileDamaged(file.filename().string() + " is damaged");
    }
    bytes.resize(size);
    return bytes;
}

void FileStore::WriteSealed(const std::filesystem::path& file, std::span<const std::uint8_t> bytes) {
    std::vector<std::uint8_t> sealed(bytes.begin(), bytes.end());
    auto seal = SealOf(bytes);
    sealed.insert(sealed.end(), seal.begin(), seal.end());
    Write(file, sealed);
}

std::filesystem::path FileStore::CopyOf(std::filesystem::path file) {
    // Replaces the extension, "game.json" to "game.copy", so files in one folder that differ just
    // in their extension would share a copy.
    return file.replace_extension("copy");
}

bool FileStore::ExistsEither(const std::filesystem::path& file) {
    return Exists(file) || Exists(CopyOf(file));
}

std::vector<std::uint8_t> FileStore::ReadEither(const std::filesystem::path& file, WholeTest isWhole) {
    try {
        return ReadSealed(file, isWhole);
    } catch (const std::exception& failure) {
        // Without a copy the first failure is the one to report. With one, any failure leads
        // there, a missing file included.
        if (!Exists(CopyOf(file))) throw;
        Log(LogLevel::Error, failure.what());
        return ReadSealed(CopyOf(file), isWhole);
    }
}

// The copy comes last: while the file is written, there is always one that is whole.
void FileStore::WriteTwice(const std::filesystem::path& file, std::span<const std::uint8_t> bytes) {
    // If this throws, the copy isn't touched and keeps the earlier contents.
    WriteSealed(file, bytes);
    Guarded("copy of a file", [&] { WriteSealed(CopyOf(file), bytes); });
}

bool FileStore::IsLocked() {
    return lock.has_value();
}

void FileStore::Lock() {
    if (lock) return;
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) Fail("make", folder, error.value());
    // O_CLOEXEC keeps a program started from this one from inheriting the descriptor, and the lock
    // with it.
    lock.emplace(folder / "lock", O_RDWR | O_CREAT | O_CLOEXEC);
    if (lock->TryLock()) return;
    // Dropped before throwing, so that IsLocked stays false and a later call tries afresh.
    lock.reset();
    throw FolderInUse(folder.string() + " is in use by another program");
}

}  // namespace Host
