#pragma once

#include <exception>
#include <string>

namespace Brasklo {

enum class BKLogLevel { Error, Warning, Debug };

// The host's log, with the part that speaks before each line.
struct BKLog {
    static inline BKLogLevel level = BKLogLevel::Debug;

    static void Initialize(BKLogLevel level);
    static void Log(const std::string& tag, const std::string& message);
    static void LogW(const std::string& tag, const std::string& message);
    static void LogE(const std::string& tag, const std::string& message);
    static std::string Format(const std::string& tag, const std::string& message);

    // The whole program's log, the game's too.
    static void EnableLogs();
    static void DisableLogs();
    static bool IsLogsEnabled();

    static const char* Text(bool value) { return value ? "True" : "False"; }
    static std::string TypeOf(const std::exception& failure);  // "Failure"

    // Runs code that must not hold up what comes after it. Says whether it went well; else the failure is logged behind
    // the given words.
    template <class Code>
    static bool Try(const std::string& tag, const std::string& otherwise, Code&& code) {
        try {
            code();
            return true;
        } catch (const std::exception& failure) {
            LogE(tag, otherwise + failure.what());
            return false;
        }
    }
};

}  // namespace Brasklo
