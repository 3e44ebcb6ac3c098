#pragma once

#include <string>
#include <vector>

namespace Host {

// Reads and makes every template and follows every key of assets.yaml. Gives what is wrong or missing, one complaint a
// line. Scripts of all layers must be known to the ScriptFactory by then.
std::vector<std::string> CheckTemplates();

}  // namespace Host
