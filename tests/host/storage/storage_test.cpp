/*
 * Checks how files and preferences outlive failed writes, damage and nonsense on the disk. The
 * fixture points FileStore at a fresh folder, and Preferences keeps its preferences.json in that
 * same folder, so tests can plant a broken one there before calling Preferences::Open. Where
 * errors are expected, the log sink is swapped for the length of the call and put back afterwards.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "host/base/failure.h"
#include "host/base/log.h"
#include "host/storage/file_store.h"
#include "host/storage/preferences.h"

using namespace Host;
using FileBytes = std::vector<std::uint8_t>;

class StorageTest : public testing::Test {
protected:
    StorageTest() : folder(std::filesystem::path(testing::TempDir()) / ("storage_" + std::to_string(getpid()))) {
        // An earlier process with the same id may have left files here, which would spoil the
        // checks for missing ones.
        std::filesystem::remove_all(folder);
        FileStore::SetFolder(folder);
    }
    ~StorageTest() override { std::filesystem::remove_all(folder); }

    std::filesystem::path folder;
};

TEST_F(StorageTest, WritesReplaceWholeFilesAndLeaveNothingElse) {
    auto file = folder / "deep" / "SaveFile1.data";
    EXPECT_FALSE(FileStore::Exists(file));
    FileStore::Write(file, FileBytes(100'000, 7));
    // Much shorter than the first content: writing over the old bytes in place would leave a long
    // tail behind.
    FileStore::Write(file, FileBytes{1, 0, 2});
    EXPECT_EQ(FileStore::Read(file), (FileBytes{1, 0, 2}));
    auto files = std::filesystem::directory_iterator(file.parent_path());
    // A single entry means that no helper file of the write has stayed.
    EXPECT_EQ(std::distance(begin(files), end(files)), 1);
}

TEST_F(StorageTest, AFailedWriteKeepsTheOldFile) {
    auto file = folder / "save";
    // A folder that isn't empty sits at the target path, so the new content can't take its place
    // and the write has to fail at its last step.
    std::filesystem::create_directories(file / "in the way");
    EXPECT_THROW(FileStore::Write(file, FileBytes{1}), InputOutputFailure);
    EXPECT_TRUE(std::filesystem::exists(file / "in the way"));
    EXPECT_FALSE(std::filesystem::exists(folder / "save.new"));
    EXPECT_THROW(FileStore::Read(folder / "missing"), InputOutputFailure);
}

TEST_F(StorageTest, PreferencesKeepTheirTypes) {
    Preferences::Open();
    Preferences::SetInt("count", 3);
    Preferences::SetFloat("revenue", 0.1f);
    Preferences::SetString("name", "\"天\"\n");
    Preferences::SetInt("gone", 1);
    Preferences::DeleteKey("gone");
    Preferences::Save();
    // Opening again reads back what Save wrote, so the checks below see the file and not the
    // values set above.
    Preferences::Open();
    EXPECT_EQ(Preferences::GetInt("count"), 3);
    EXPECT_EQ(Preferences::GetFloat("revenue"), 0.1f);
    EXPECT_EQ(Preferences::GetString("name"), "\"天\"\n");
    // A value is given out only as the type it was stored with: count is an int, so GetFloat
    // answers with the default 9 and not with 3.
    EXPECT_EQ(Preferences::GetFloat("count", 9), 9);
    EXPECT_EQ(Preferences::GetString("revenue", "none"), "none");
    EXPECT_FALSE(Preferences::HasKey("gone"));
}

TEST_F(StorageTest, BrokenPreferencesArePutAside) {
    std::filesystem::create_directories(folder);
    // The closing brace is missing.
    std::ofstream(folder / "preferences.json") << "{\"count\": 3";
    int errors = 0;
    // The sink refers to the local counter, so the old one goes back right after the call.
    auto old = SetLogSink([&](LogLevel, const std::string&) { ++errors; });
    Preferences::Open();
    SetLogSink(old);
    EXPECT_EQ(errors, 1);
    EXPECT_FALSE(Preferences::HasKey("count"));
    EXPECT_TRUE(std::filesystem::exists(folder / "preferences.json.broken"));
}

TEST_F(StorageTest, PreferencesNestedWithoutEndArePutAside) {
    std::filesystem::create_directories(folder);
    // A parser that calls itself for each bracket would run out of stack here, which no catch
    // could stop.
    std::ofstream(folder / "preferences.json") << "{\"a\":" << std::string(1'000'000, '[');
    auto old = SetLogSink([](LogLevel, const std::string&) {});
    Preferences::Open();
    SetLogSink(old);
    EXPECT_TRUE(std::filesystem::exists(folder / "preferences.json.broken"));
}

TEST_F(StorageTest, AFileOfGigabytesIsNotReadButItsCopy) {
    auto file = folder / "save.data";
    // Keeps a second copy, which ReadEither falls back on once the first can't be read.
    FileStore::WriteTwice(file, FileBytes{1, 2});
    std::filesystem::resize_file(file, std::uintmax_t{4} << 30);  // takes no room on the disk
    EXPECT_THROW(FileStore::Read(file), InputOutputFailure);
    auto old = SetLogSink([](LogLevel, const std::string&) {});
    EXPECT_EQ(FileStore::ReadEither(file), (FileBytes{1, 2}));
    SetLogSink(old);
}

TEST_F(StorageTest, ASealShowsDamage) {
    auto file = folder / "save";
    FileBytes bytes(1000, 7);
    FileStore::WriteSealed(file, bytes);
    EXPECT_EQ(FileStore::ReadSealed(file), bytes);
    FileBytes whole = FileStore::Read(file);
    // The content comes first and unchanged; what the seal adds stands behind it.
    EXPECT_TRUE(std::equal(bytes.begin(), bytes.end(), whole.begin()));
    auto refuses = [&](const FileBytes& damaged) {
        FileStore::Write(file, damaged);
        EXPECT_THROW(FileStore::ReadSealed(file), FileDamaged) << damaged.size();
    };
    // 999 cuts into the content, 1007 keeps its 1000 bytes but not the whole seal, and 0, 4 and 8
    // leave hardly anything to check.
    for (std::size_t size : {0, 4, 8, 999, 1007}) refuses({whole.begin(), whole.begin() + size});
    FileBytes turned = whole;
    // One bit turns, 7 into 6, while the length stays right, so only a check of the content can
    // notice.
    turned[500] ^= 1;
    refuses(turned);
}

TEST_F(StorageTest, UnreadablePreferencesKeepNobodyOut) {
    std::filesystem::create_directories(folder);
    // The preferences are a link to the very name under which broken ones are put aside. Open
    // still has to return, with one error.
    std::filesystem::create_symlink(folder / "preferences.json.broken", folder / "preferences.json");
    std::ofstream(folder / "preferences.json.broken") << "[";
    int errors = 0;
    auto old = SetLogSink([&](LogLevel, const std::string&) { ++errors; });
    Preferences::Open();
    SetLogSink(old);
    EXPECT_EQ(errors, 1);
}
