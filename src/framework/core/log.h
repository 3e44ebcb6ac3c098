#pragma once

#include <string>

#include "host/base/log.h"

// The game's log: the host's, under the names that the game uses.
namespace Corvane::LogPrinter {

inline void Info(const std::string& message) {
    Host::Log(Host::LogLevel::Info, message);
}
inline void Warning(const std::string& message) {
    Host::Log(Host::LogLevel::Warning, message);
}
inline void Error(const std::string& message) {
    Host::Log(Host::LogLevel::Error, message);
}

}  // namespace Corvane::LogPrinter
