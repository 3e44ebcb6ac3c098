/*
 * Puts the layer's tag before each message and passes it to the host's log. Two switches apply:
 * the layer's own level, checked in Write, and the host's, which concerns the whole program.
 */
#include "publisher/tools/log.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <typeinfo>

#include "host/base/log.h"

namespace Brasklo {

namespace {

// The levels rise from Error to Debug, so a level of Warning lets errors and warnings through and
// drops what Log writes.
void Write(BKLogLevel level, Host::LogLevel shown, const std::string& tag, const std::string& message) {
    if (BKLog::level >= level) Host::Log(shown, BKLog::Format(tag, message));
}

}  // namespace

// Also turns the host's log on again if DisableLogs had turned it off.
void BKLog::Initialize(BKLogLevel newLevel) {
    level = newLevel;
    EnableLogs();
}

void BKLog::Log(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Debug, Host::LogLevel::Info, tag, message);
}
void BKLog::LogW(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Warning, Host::LogLevel::Warning, tag, message);
}
void BKLog::LogE(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Error, Host::LogLevel::Error, tag, message);
}

std::string BKLog::Format(const std::string& tag, const std::string& message) {
    return " BKSDKBundle/" + tag + ": " + message;
}

void BKLog::EnableLogs() {
    Host::SetLogEnabled(true);
}
void BKLog::DisableLogs() {
    Host::SetLogEnabled(false);
}
bool BKLog::IsLogsEnabled() {
    return Host::IsLogEnabled();
}

// typeid sees the actual class behind the reference. The readable name comes from malloc, hence
// std::free; if there is none, the coded one serves.
std::string BKLog::TypeOf(const std::exception& failure) {
    const char* coded = typeid(failure).name();
    int status = 0;
    std::unique_ptr<char, decltype(&std::free)> readable(abi::__cxa_demangle(coded, nullptr, nullptr, &status),
                                                         &std::free);
    std::string name = readable ? readable.get() : coded;
    // "std::runtime_error" becomes "runtime_error". Without a colon rfind gives npos, and npos + 1
    // is 0, so the whole name stays.
    return name.substr(name.rfind(':') + 1);
}

}  // namespace Brasklo
