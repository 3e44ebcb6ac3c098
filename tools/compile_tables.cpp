// Turns the authored tables and texts of a content folder into the table files that the game reads.

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "config/check/checker.h"
#include "config/encoding/table_files.h"
#include "config/source/schema_page.h"
#include "config/source/source_reader.h"
#include "host/base/failure.h"

using namespace Corvane;

namespace {

void WriteFile(const std::filesystem::path& path, const std::string& bytes) {
    std::ofstream file(path, std::ios::binary);
    file << bytes;
    if (!file.flush()) throw Host::InputOutputFailure("cannot write " + path.string());
}

int Compile(const std::filesystem::path& content, const std::filesystem::path& output) {
    Problems problems;
    const std::unique_ptr<Tables> tables = ReadSources(content, problems);
    if (problems.List().empty()) {
        // Tables that only fail a check are written all the same, so that work in progress can be tried out.
        std::filesystem::create_directories(output);
        for (const auto& [name, bytes] : WriteTables(*tables)) WriteFile(output / name, bytes);
        CheckTables(*tables, content, problems);
    }
    for (const std::string& problem : problems.List()) std::cerr << problem << "\n";
    if (problems.List().empty()) return 0;
    std::cerr << problems.List().size() << " problems in " << content.string() << "\n";
    return 1;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc == 2 && std::strcmp(argv[1], "--schema") == 0) {
        std::cout << SchemaPage(Tables());
        return 0;
    }
    if (argc != 3) {
        std::cerr << "usage: compile_tables CONTENT_FOLDER OUTPUT_FOLDER\n"
                     "       compile_tables --schema    lists every table with its fields\n";
        return 2;
    }
    try {
        return Compile(argv[1], argv[2]);
    } catch (const std::exception& error) {
        std::cerr << "compile_tables: " << error.what() << "\n";
        return 1;
    }
}
