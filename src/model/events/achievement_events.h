#pragma once

namespace Corvane {

struct AchievementActiveEvent {};
struct AchievementGetRewardEvent {};
struct AchievementValueChangeEvent {};

}  // namespace Corvane
