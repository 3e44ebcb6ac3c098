/*
 * Event types for the battle pass, carrying a Ref to the component, a single pass or a task, or
 * nothing at all.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct BattlePass;
struct BattlePassComponent;
struct BattlePassTask;

struct BattlePassActivateEvent {
    Ref<BattlePassComponent> data;
};
// Brings neither the amount nor the pass, so a handler has to look up the new state itself.
struct BattlePassAddExpEvent {};
struct BattlePassClaimRewardEvent {
    Ref<BattlePass> data;
};
struct BattlePassLevelPurchaseEvent {};
struct BattlePassLevelUpEvent {};
struct BattlePassPurchaseEvent {};
struct BattlePassStartActivityEvent {};
struct BattlePassStopActivityEvent {};
struct BattlePassTaskAddCountEvent {
    Ref<BattlePassTask> data;
};
struct BattlePassTaskClaimRewardEvent {
    Ref<BattlePassTask> data;
};
struct BattlePassTaskDailyResetEvent {};

}  // namespace Corvane
