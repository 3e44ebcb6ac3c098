#pragma once

#include <vector>

#include "framework/entity/entity.h"

namespace Corvane {

// How often a bar has been filled.
struct ProgressCountComponent : Entity {
    int current = 0;
    int max = 0;
};

namespace ProgressCountComponentSystem {

bool ReduceCount(ProgressCountComponent& self);  // false: there is none
bool HasCount(const ProgressCountComponent& self);
bool IsMax(const ProgressCountComponent& self);
void Clear(ProgressCountComponent& self);

}  // namespace ProgressCountComponentSystem

// A bar that fills again and again. The fills that wait to be used are counted beside it.
struct ProgressComponent : Entity {
    int current = 0;
    int max = 0;
};
void Awake(ProgressComponent& self);

// A step of the bar's motion: it fills as far as `targetCount` of `needCount`.
struct ProgressAddInfo {
    int targetCount = 0;
    int needCount = 0;
};

namespace ProgressComponentSystem {

// Tells the steps of the motion. `checkCount` counts the fills over all calls; from `leftMaxCount` of them on the bar
// stays empty.
void Add(ProgressComponent& self, int count, int leftMaxCount, int& checkCount, std::vector<ProgressAddInfo>& addInfos);

bool ReduceCount(ProgressComponent& self);
bool HasCount(const ProgressComponent& self);
bool IsMax(const ProgressComponent& self);
void Clear(ProgressComponent& self);

}  // namespace ProgressComponentSystem

}  // namespace Corvane
