#pragma once

namespace Corvane {

struct AchievementActiveEvent {};
struct AchievementGetRewardEvent {};
struct AchievementValueChangeEvent {};
struct AddMoneyCheckAchievementEvent {  // money that came another way than through a hub
    double data = 0;
};

}  // namespace Corvane
