#pragma once

#include <exception>
#include <memory>
#include <string_view>

namespace Corvane {

class ILogOutput {
public:
    virtual ~ILogOutput() = default;
    virtual void Info(std::string_view message) = 0;
    virtual void Warning(std::string_view message) = 0;
    virtual void Error(std::string_view message) = 0;
};

// The log of the whole game. Without Setup it writes to the host's log.
class LogPrinter {
public:
    // None brings the host's log back.
    static void Setup(std::shared_ptr<ILogOutput> output);

    static void Info(std::string_view message);
    static void Warning(std::string_view message);
    static void Error(std::string_view message);
    static void Error(std::exception_ptr failure);
};

// Runs a step that must not stop the loop around it: a failure is logged and ends here.
template <class Step>
void Guarded(Step&& step) {
    try {
        step();
    } catch (...) {
        LogPrinter::Error(std::current_exception());
    }
}

}  // namespace Corvane
