#pragma once

#include <filesystem>

#include "config/source/problems.h"
#include "config/tables.h"

namespace Corvane {

// Finds what would break play: rows that name nothing, broken chains, numbers out of range, texts and assets that do
// not exist. Assets are looked up in the content folder's assets.yaml.
void CheckTables(const Tables& tables, const std::filesystem::path& content, Problems& problems);

}  // namespace Corvane
