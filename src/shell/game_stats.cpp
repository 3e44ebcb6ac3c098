/*
 * Keeps the flags in a map in which a missing entry reads as false. CheckValue makes sure of the
 * entry first and then sets it if the value is positive.
 */
#include "shell/game_stats.h"

namespace Corvane::GameStatsComponentSystem {

bool TryAdd(GameStatsComponent& self, GameStatsType flag) {
    // An entry that is already true stays so.
    return self.boolDict.try_emplace(static_cast<int>(flag), false).second;
}

void SetBool(GameStatsComponent& self, GameStatsType flag) {
    self.boolDict[static_cast<int>(flag)] = true;
}

bool GetBool(const GameStatsComponent& self, GameStatsType flag) {
    auto found = self.boolDict.find(static_cast<int>(flag));
    return found != self.boolDict.end() && found->second;
}

void CheckValue(GameStatsComponent& self, GameStatsType flag, double value) {
    TryAdd(self, flag);
    if (value > 0) SetBool(self, flag);
}

}  // namespace Corvane::GameStatsComponentSystem
