/*
 * Passes each line to one replaceable sink, standard error at first, unless logging is switched
 * off. LogFailure turns a caught exception into text and sends it the same way.
 */
#include "host/base/log.h"

#include <cstdio>
#include <utility>

namespace Host {

namespace {

void WriteToStandardError(LogLevel level, const std::string& text) {
    static constexpr const char* names[] = {"info", "warning", "error"};
    std::fprintf(stderr, "%s: %s\n", names[static_cast<int>(level)], text.c_str());
}

LogSink& Sink() {
    // Made at first use, so code that logs during static initialization finds it ready.
    static LogSink sink = WriteToStandardError;
    return sink;
}

bool isEnabled = true;

}  // namespace

LogSink SetLogSink(LogSink sink) {
    return std::exchange(Sink(), sink ? std::move(sink) : WriteToStandardError);
}

void Log(LogLevel level, const std::string& text) {
    if (isEnabled) Sink()(level, text);
}

void SetLogEnabled(bool enabled) {
    isEnabled = enabled;
}

bool IsLogEnabled() {
    return isEnabled;
}

std::string TextOf(std::exception_ptr failure) {
    try {
        // Throwing it again is how its type is found out; the pointer must not be null.
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown failure";
    }
}

void LogFailure(std::string_view where, std::exception_ptr failure) {
    Log(LogLevel::Error, std::string(where) + ": " + TextOf(failure));
}

}  // namespace Host
