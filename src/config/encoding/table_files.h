#pragma once

#include <map>
#include <string>

#include "config/tables.h"

namespace Corvane {

using TableFiles = std::map<std::string, std::string>;  // bytes by file name

TableFiles WriteTables(const Tables& tables);

// Where Tables::Load can take its files from. The map must outlive the load.
Tables::BytesOf FilesFrom(const TableFiles& files);
Tables::BytesOf FilesIn(const std::string& folder);

}  // namespace Corvane
