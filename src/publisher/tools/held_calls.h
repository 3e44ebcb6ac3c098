#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "publisher/tools/log.h"

namespace Brasklo {

// Calls to a service that isn't ready yet. They wait in memory and are made in their order; one that fails doesn't keep
// the others.
class HeldCalls {
public:
    explicit HeldCalls(std::size_t limit = 10'000) : limit_(limit) {}

    bool Hold(std::function<void()> call) {  // false: there are too many
        if (calls_.size() >= limit_) return false;
        calls_.push_back(std::move(call));
        return true;
    }
    void Make(const std::string& tag, const std::string& otherwise) {
        for (const auto& call : std::exchange(calls_, {})) BKLog::Try(tag, otherwise, call);
    }
    void Drop() { calls_.clear(); }
    std::size_t Count() const { return calls_.size(); }

private:
    std::size_t limit_;
    std::vector<std::function<void()>> calls_;
};

}  // namespace Brasklo
