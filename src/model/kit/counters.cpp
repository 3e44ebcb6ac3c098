/*
 * Counts against a limit, with and without a daily use, and picks a value from a list at random.
 * Both counters compare with >=, so a count past the limit is still full. They go back to 0 when
 * the caller resets them, and the first also inside AddCount where isResetAtMax is set.
 */
#include "model/kit/counters.h"

#include "framework/core/random.h"

namespace Corvane {

void Awake(WrapCounter& self, int maxCount, bool isResetAtMax) {
    self.maxCount = maxCount;
    self.isResetAtMax = isResetAtMax;
}

namespace WrapCounterSystem {

bool IsMaxCount(const WrapCounter& self) {
    return self.currentCount >= self.maxCount;
}

// The answer is taken before the reset, which would hide it. At 4 of 5, adding 3 gives 7 and true;
// with isResetAtMax the count then starts at 0, not at 2.
bool AddCount(WrapCounter& self, int count) {
    self.currentCount += count;
    bool isReached = IsMaxCount(self);
    if (isReached && self.isResetAtMax) ResetCount(self);
    return isReached;
}

void ResetCount(WrapCounter& self) {
    self.currentCount = 0;
}

}  // namespace WrapCounterSystem

void Awake(WrapDailyTimes& self, int maxTimes) {
    self.maxTimes = maxTimes;
}

namespace WrapDailyTimesSystem {

bool IsMax(const WrapDailyTimes& self) {
    return self.times >= self.maxTimes;
}

void AddTimes(WrapDailyTimes& self) {
    if (!IsMax(self)) self.times++;
}

void ResetTimes(WrapDailyTimes& self) {
    self.times = 0;
}

}  // namespace WrapDailyTimesSystem

namespace WrapRandomChooseListSystem {

// Appends, so a second call adds to the values already there.
void OnInitialize(WrapRandomChooseList& self, const std::vector<int>& values) {
    self.list.insert(self.list.end(), values.begin(), values.end());
}

int Choose(const WrapRandomChooseList& self) {
    return RandomGenerator::RandomArray(self.list);
}

}  // namespace WrapRandomChooseListSystem

}  // namespace Corvane
