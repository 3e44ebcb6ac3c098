/*
 * Puts the source or build folder before a relative path.
 */
#include "folders.h"

std::string InSource(const std::string& path) {
    return SOURCE_DIR "/" + path;
}

std::string InBuild(const std::string& path) {
    return BUILD_DIR "/" + path;
}
