#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Host {

enum class LogLevel { Info, Warning, Error };
using LogSink = std::function<void(LogLevel, const std::string&)>;

// Standard error until somebody sets another sink, and again after none. Gives back the sink that was there, so that
// the new one can pass on what it hears.
LogSink SetLogSink(LogSink sink);
void Log(LogLevel level, const std::string& text);
void SetLogEnabled(bool enabled);  // off: no line of the whole program is heard
bool IsLogEnabled();
std::string TextOf(std::exception_ptr failure);
void LogFailure(std::string_view where, std::exception_ptr failure);

// Runs code of others inside a loop that has to go on: a failure is logged and ends there.
template <class Code>
void Guarded(std::string_view where, Code&& code) {
    try {
        code();
    } catch (...) {
        LogFailure(where, std::current_exception());
    }
}

}  // namespace Host
