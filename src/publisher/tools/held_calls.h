#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "publisher/tools/log.h"

namespace Brasklo {

// Calls to a service that isn't ready yet. They wait in memory and are made in their order; one that fails doesn't keep
// the others.
class HeldCalls {
public:
    explicit HeldCalls(std::size_t limit = 10'000) : limit_(limit) {}

    // Logs the message, if there is one, when the call is made. False: there are too many.
    bool Hold(std::function<void()> call, std::string message = "") {
        if (calls_.size() >= limit_) return false;
        calls_.push_back({std::move(call), std::move(message)});
        return true;
    }
    void Make(const std::string& tag, const std::string& otherwise) {
        for (const auto& [call, message] : std::exchange(calls_, {})) {
            if (BKLog::Try(tag, otherwise, call) && !message.empty()) BKLog::Log(tag, message);
        }
    }
    void Drop() { calls_.clear(); }
    std::size_t Count() const { return calls_.size(); }

private:
    struct Call {
        std::function<void()> make;
        std::string message;
    };
    std::size_t limit_;
    std::vector<Call> calls_;
};

}  // namespace Brasklo
