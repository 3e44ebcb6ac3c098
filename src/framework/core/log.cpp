#include "framework/core/log.h"

#include "host/base/log.h"

namespace Corvane {

namespace {

void WriteToHost(Host::LogLevel level, const LogEntry& entry) {
    Host::Log(level, entry.failure ? entry.text + ": " + Host::TextOf(entry.failure) : entry.text);
}

std::unique_ptr<ILogOutput> logOutput;

}  // namespace

void HostLogOutput::Info(const LogEntry& entry) {
    WriteToHost(Host::LogLevel::Info, entry);
}
void HostLogOutput::Warning(const LogEntry& entry) {
    WriteToHost(Host::LogLevel::Warning, entry);
}
void HostLogOutput::Error(const LogEntry& entry) {
    WriteToHost(Host::LogLevel::Error, entry);
}

namespace LogPrinter {

void Setup(std::unique_ptr<ILogOutput> output) {
    logOutput = output ? std::move(output) : std::make_unique<HostLogOutput>();
}

ILogOutput& LogOutput() {
    if (!logOutput) Setup(nullptr);
    return *logOutput;
}

void Info(const LogEntry& entry) {
    LogOutput().Info(entry);
}
void Warning(const LogEntry& entry) {
    LogOutput().Warning(entry);
}
void Error(const LogEntry& entry) {
    LogOutput().Error(entry);
}

}  // namespace LogPrinter

}  // namespace Corvane
