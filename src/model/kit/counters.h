#pragma once

#include "framework/entity/entity.h"

namespace Corvane {

// Counts up to a threshold. Not saved.
struct WrapCounter : Entity {
    int currentCount = 0;
    int maxCount = 0;
    bool isResetAtMax = false;
};
void Awake(WrapCounter& self, int maxCount, bool isResetAtMax);

namespace WrapCounterSystem {

bool IsMaxCount(const WrapCounter& self);
bool AddCount(WrapCounter& self, int count);  // true when the threshold is reached
void ResetCount(WrapCounter& self);

}  // namespace WrapCounterSystem

}  // namespace Corvane
