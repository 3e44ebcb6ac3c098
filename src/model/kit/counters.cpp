#include "model/kit/counters.h"

namespace Corvane {

void Awake(WrapCounter& self, int maxCount, bool isResetAtMax) {
    self.maxCount = maxCount;
    self.isResetAtMax = isResetAtMax;
}

namespace WrapCounterSystem {

bool IsMaxCount(const WrapCounter& self) {
    return self.currentCount >= self.maxCount;
}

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

}  // namespace Corvane
