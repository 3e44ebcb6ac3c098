#pragma once

#include <string>

#include "config/schema/row_type.h"

namespace Corvane {

// A value as an author would write it.
std::string ValueText(const ValueType& type, const void* value);

// The number in an int, long, float, double or enumeration.
double NumberIn(const ValueType& type, const void* value);

}  // namespace Corvane
