/*
 * Moves whole tables between memory and files: WriteTables encodes them, and the two functions
 * after it supply such bytes again by file name, from a map or from a folder. Both answer a name
 * they cannot find with an empty optional.
 */
#include "config/encoding/table_files.h"

#include <fstream>
#include <iterator>

#include "config/encoding/config_writer.h"

namespace Corvane {

TableFiles WriteTables(const Tables& tables) {
    TableFiles files;
    for (const ConfigTable* table : tables.All()) {
        ConfigWriter writer;
        // A file is the row count followed by the rows, with nothing between them.
        writer.WriteInt(table->Count());
        for (int row = 0; row < table->Count(); ++row) writer.WriteRow(table->Row(), table->At(row));
        files[table->FileName()] = writer.Bytes();
    }
    return files;
}

Tables::BytesOf FilesFrom(const TableFiles& files) {
    return [&files](const std::string& fileName) -> std::optional<std::string> {
        auto file = files.find(fileName);
        if (file == files.end()) return {};
        return file->second;
    };
}

Tables::BytesOf FilesIn(const std::string& folder) {
    // The folder name is copied into the function, so it may outlive the argument.
    return [folder](const std::string& fileName) -> std::optional<std::string> {
        std::ifstream file(folder + "/" + fileName, std::ios::binary);
        if (!file) return {};
        return std::string(std::istreambuf_iterator<char>(file), {});
    };
}

}  // namespace Corvane
