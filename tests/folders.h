#pragma once

#include <string>

// Where the tests find what lies beside them. Only folders.cpp knows the paths, so that checkouts side by side share
// all that is compiled.
std::string InSource(const std::string& path);
std::string InBuild(const std::string& path);
