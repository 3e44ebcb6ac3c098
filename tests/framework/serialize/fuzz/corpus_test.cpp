/*
 * Runs the fuzzing entry point over each file of the corpus as an ordinary test; broken round
 * trips abort the program instead of failing an expectation.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <vector>

#include "folders.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

TEST(SaveCorpus, ReadsTheCorpusWithoutHarm) {
    int files = 0;
    for (const auto& entry : std::filesystem::directory_iterator(InSource("tests/framework/serialize/fuzz/corpus"))) {
        SCOPED_TRACE(entry.path());
        std::ifstream input(entry.path(), std::ios::binary);
        std::vector<char> bytes(std::istreambuf_iterator<char>(input), {});
        LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
        files++;
    }
    // An empty folder would otherwise pass without testing anything.
    EXPECT_GT(files, 0);
}
