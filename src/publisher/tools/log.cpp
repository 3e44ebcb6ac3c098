#include "publisher/tools/log.h"

#include "host/base/log.h"

namespace Brasklo {

namespace {

void Write(BKLogLevel level, Host::LogLevel shown, const std::string& tag, const std::string& message) {
    if (BKLog::level >= level) Host::Log(shown, " BKSDKBundle/" + tag + ": " + message);
}

}  // namespace

void BKLog::Log(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Debug, Host::LogLevel::Info, tag, message);
}
void BKLog::LogW(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Warning, Host::LogLevel::Warning, tag, message);
}
void BKLog::LogE(const std::string& tag, const std::string& message) {
    Write(BKLogLevel::Error, Host::LogLevel::Error, tag, message);
}

}  // namespace Brasklo
