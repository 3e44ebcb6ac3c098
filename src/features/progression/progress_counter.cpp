/*
 * Fills a bar again and again and keeps a count of fills in a child component. Awake must run
 * first, as it adds that child, which CountOf fetches for the other functions. Add moves the bar
 * and reports its fills through checkCount and addInfos, not through the child.
 */
#include "features/progression/progress_counter.h"

namespace Corvane {

namespace ProgressCountComponentSystem {

bool ReduceCount(ProgressCountComponent& self) {
    if (!HasCount(self)) return false;
    self.current--;
    return true;
}

bool HasCount(const ProgressCountComponent& self) {
    return self.current > 0;
}

bool IsMax(const ProgressCountComponent& self) {
    return self.current >= self.max;
}

void Clear(ProgressCountComponent& self) {
    self.current = 0;
}

}  // namespace ProgressCountComponentSystem

void Awake(ProgressComponent& self) {
    self.AddComponent<ProgressCountComponent>();
}

namespace ProgressComponentSystem {

namespace {

ProgressCountComponent& CountOf(const ProgressComponent& self) {
    return *self.GetComponent<ProgressCountComponent>();
}

}  // namespace

void Add(ProgressComponent& self, int count, int leftMaxCount, int& checkCount,
         std::vector<ProgressAddInfo>& addInfos) {
    // With max 0 and an empty bar, each pass below would take 0 from count and the loop would
    // never end.
    if (self.max <= 0) return;  // a bar without length
    // With max 10, current 7 and count 15, the first fill takes 3 and the second 10, and 2 are
    // left. An exact fill counts too and leaves the bar at 0.
    while (count >= self.max - self.current) {
        count -= self.max - self.current;
        self.current = 0;
        checkCount++;
        addInfos.push_back({self.max, self.max});
    }
    if (checkCount < leftMaxCount) self.current += count;
    addInfos.push_back({self.current, self.max});
}

bool ReduceCount(ProgressComponent& self) {
    return ProgressCountComponentSystem::ReduceCount(CountOf(self));
}

bool HasCount(const ProgressComponent& self) {
    return ProgressCountComponentSystem::HasCount(CountOf(self));
}

bool IsMax(const ProgressComponent& self) {
    return ProgressCountComponentSystem::IsMax(CountOf(self));
}

void Clear(ProgressComponent& self) {
    self.current = 0;
    ProgressCountComponentSystem::Clear(CountOf(self));
}

}  // namespace ProgressComponentSystem

}  // namespace Corvane
