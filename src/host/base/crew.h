#pragma once

#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Host {

// Shares a job out among some cores. Its threads begin with the first job and sleep between two.
class Crew {
public:
    Crew() = default;
    Crew(const Crew&) = delete;
    ~Crew();

    // Runs `part` for 0 to count - 1, at the same time and in any order if it is shared, and returns when all are done.
    // No part may fail.
    void Do(int count, bool isShared, const std::function<void(int)>& part);

private:
    void Begin();
    void Help();
    void TakeParts(const std::function<void(int)>& part, int count);

    std::vector<std::thread> helpers_;
    std::mutex mutex_;
    std::condition_variable hasJob_, isDone_;
    const std::function<void(int)>* part_ = nullptr;  // while there is a job
    int count_ = 0, job_ = 0, busy_ = 0;
    bool hasEnded_ = false;
    std::atomic<int> next_ = 0;
};

}  // namespace Host
