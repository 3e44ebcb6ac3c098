#pragma once

#include <filesystem>
#include <memory>

#include "config/source/problems.h"
#include "config/tables.h"

namespace Corvane {

// Builds the tables from the authored `tables/*.yaml` and `texts/*.yaml` of a content folder (content/tables/README.md
// has the format). A table that is not written has no rows, or one row of zeros when it must have one.
std::unique_ptr<Tables> ReadSources(const std::filesystem::path& content, Problems& problems);

}  // namespace Corvane
