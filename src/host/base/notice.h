#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "host/base/log.h"

namespace Host {

// A list of callbacks, told in the order of adding. Each may add or remove callbacks and even destroy the notice
// while it is told: a removed one is told no more, an added one from the next time on. One that fails is logged,
// the rest run.
template <class... Args>
class Notice {
public:
    using Listener = std::function<void(Args...)>;

    Notice() = default;
    explicit Notice(const char* name) : name_(name) {}  // as the log calls a listener that fails
    Notice(const Notice&) = delete;
    Notice& operator=(const Notice&) = delete;
    ~Notice() { Clear(); }

    int Add(Listener listener) {
        entries_.push_back(std::make_shared<Entry>(Entry{++lastId_, std::move(listener)}));
        return lastId_;
    }
    void Remove(int id) {
        std::erase_if(entries_, [id](const auto& entry) {
            if (entry->id == id) entry->id = 0;
            return entry->id == 0;
        });
    }
    void Clear() {
        for (const auto& entry : entries_) entry->id = 0;
        entries_.clear();
    }
    int Count() const { return static_cast<int>(entries_.size()); }

    void Tell(Args... args) const {
        for (const auto& entry : std::vector(entries_)) {
            if (entry->id != 0) Guarded(name_, [&] { entry->listener(args...); });
        }
    }

private:
    struct Entry {
        int id;  // 0 once removed
        Listener listener;
    };
    std::vector<std::shared_ptr<Entry>> entries_;
    int lastId_ = 0;
    const char* name_ = "listener";
};

}  // namespace Host
