#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "host/text/format.h"

namespace Brasklo {

// What goes with an event, in the order of writing: {{"value", 0.02}, {"currency", "USD"}}
using Parameters = std::vector<std::pair<std::string, Host::FormatArgument>>;

inline bool HasNamelessParameter(const Parameters& parameters) {
    return std::ranges::count(parameters, "", &Parameters::value_type::first) > 0;
}

}  // namespace Brasklo
