#include "config/check/checker.h"

namespace Corvane {

void CheckTables(const Tables&, const std::filesystem::path&, Problems&) {}

}  // namespace Corvane
