#pragma once

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace Corvane {

// What is logged: a text, or a failure and where it was caught.
struct LogEntry {
    LogEntry(std::string text) : text(std::move(text)) {}
    LogEntry(const char* text) : text(text) {}
    LogEntry(std::string_view where, std::exception_ptr failure) : text(where), failure(std::move(failure)) {}

    std::string text;
    std::exception_ptr failure;
};

// Where the game's log goes.
class ILogOutput {
public:
    virtual ~ILogOutput() = default;
    virtual void Info(const LogEntry& entry) = 0;
    virtual void Warning(const LogEntry& entry) = 0;
    virtual void Error(const LogEntry& entry) = 0;
};

class HostLogOutput : public ILogOutput {
public:
    void Info(const LogEntry& entry) override;
    void Warning(const LogEntry& entry) override;
    void Error(const LogEntry& entry) override;
};

namespace LogPrinter {

void Setup(std::unique_ptr<ILogOutput> output);  // none: the host's log, where it goes by itself
ILogOutput& LogOutput();

void Info(const LogEntry& entry);
void Warning(const LogEntry& entry);
void Error(const LogEntry& entry);

// Runs code inside a loop that has to go on: a failure is logged and ends there.
template <class Code>
void Guarded(std::string_view where, Code&& code) {
    try {
        code();
    } catch (...) {
        Error({where, std::current_exception()});
    }
}

}  // namespace LogPrinter

}  // namespace Corvane
