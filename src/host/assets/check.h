#pragma once

#include <string>
#include <vector>

namespace Host {

// A child that code looks for in a template.
struct BoundChild {
    std::string key;  // of the key table
    std::string path;
};

// Reads and makes every template, follows every key of assets.yaml and looks for every bound child. Gives what is wrong
// or missing, one complaint a line. Scripts of all layers must be known to the ScriptFactory by then.
std::vector<std::string> CheckTemplates(const std::vector<BoundChild>& boundChildren = {});

}  // namespace Host
