#pragma once

#include <vector>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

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

// What may be done a number of times a day. It knows no clock: its owner starts the new day.
struct WrapDailyTimes : Entity {
    int times = 0;
    int maxTimes = 0;  // its owner sets it, also after loading
    void Saved(SavedMembers& members) { members(*this, times); }
};
void Awake(WrapDailyTimes& self, int maxTimes);

namespace WrapDailyTimesSystem {

bool IsMax(const WrapDailyTimes& self);
void AddTimes(WrapDailyTimes& self);
void ResetTimes(WrapDailyTimes& self);

}  // namespace WrapDailyTimesSystem

struct WrapRandomChooseList : Entity {
    std::vector<int> list;
};

namespace WrapRandomChooseListSystem {

void OnInitialize(WrapRandomChooseList& self, const std::vector<int>& values);
int Choose(const WrapRandomChooseList& self);

}  // namespace WrapRandomChooseListSystem

}  // namespace Corvane
