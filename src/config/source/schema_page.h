#pragma once

#include <string>

#include "config/tables.h"

namespace Corvane {

// What an author can write: every table with its fields, their types and what they must hold.
std::string SchemaPage(const Tables& tables);

}  // namespace Corvane
