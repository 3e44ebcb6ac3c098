/*
 * Checks the tables of progress: battle pass levels and tasks, achievements, grades, scoring lines
 * and quests. Two ways of following a sequence are used. Levels, grades and quests are walked as
 * linked rows by Chains, which then reports the rows that no walk reached; tasks and achievements
 * are read in table or id order, and their NextId must agree with that order. CheckSeason calls
 * the checkers, which pass no results to each other.
 */
#include <algorithm>
#include <map>

#include "config/check/check.h"
#include "config/currency.h"
#include "config/rows/quest.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/store.h"
#include "config/rows/world.h"

namespace Corvane {

namespace {

void CheckBattlePassLevels(const Check& check) {
    const auto& table = check.tables.TbBattlePass;
    Chains chains(check, table);
    const std::vector<const DocBattlePass*> levels = chains.WalkBothWays(check.tables.TbBattlePassConfig->StartId);
    // Has to follow the walk, since rows count as loose until a walk has reached them.
    chains.FailForLooseRows();
    int level = 0;
    int exp = 0;
    for (const DocBattlePass* row : levels) {
        const auto fail = [&](std::string_view field, std::string_view expected) {
            check.Fail(table, *row, field, expected);
        };
        if (row->Level != ++level) fail("Level", "expected " + std::to_string(level));
        // exp starts at 0, so the first level must ask for more than nothing. TotalExp has to rise
        // from level to level: 100, 250, 400 passes, 100, 100 doesn't.
        if (row->TotalExp <= exp) fail("TotalExp", "expected more than the level before");
        exp = row->TotalExp;
        if (row->FreeRewards.size() > 1) fail("FreeRewards", "expected one reward at most");
        if (row->PremiumRewards.size() > 2) fail("PremiumRewards", "expected two rewards at most");
        for (const DocReward& reward : row->PremiumRewards) {
            if (reward.Param1.empty()) fail("PremiumRewards", "expected Param1, the icon of the summed rewards");
        }
    }
    // The size is tested first because back() needs a level and At a row. Comparing addresses asks
    // for the very same row, not for an equal one.
    if (levels.size() < 2 || levels.back() != table.At(table.Count() - 1)) {
        check.Fail(table, "expected at least two levels, the highest in the last row");
    }
}

void CheckLevelOffers(const Check& check) {
    const auto& offers = check.tables.TbLevelPurchaseItem;
    // Leaves early for an empty table, for which ranges::min below would be undefined.
    if (offers.Count() == 0 || offers.Count() > 2) return check.Fail(offers, "expected one or two rows");
    const int smallest = std::ranges::min(offers.DataList(), {}, &DocLevelPurchaseItem::Level).Level;
    // The row count stands for the highest level, as levels are numbered from 1 without gaps. With
    // 50 levels and a smallest offer of 5, the limit is 45: buying at 46 would go past the top.
    if (check.tables.TbBattlePassConfig->BuyLevelMaxLevel > check.tables.TbBattlePass.Count() - smallest) {
        check.Fail(check.tables.TbBattlePassConfig, "BuyLevelMaxLevel",
                   "expected at most the highest level less the smallest offer of TbLevelPurchaseItem");
    }
}

void CheckTasks(const Check& check) {
    const auto& table = check.tables.TbBattlePassTask;
    std::map<std::pair<TaskType, bool>, const DocBattlePassTask*> previous;  // daily tasks and others are chains apart
    for (const DocBattlePassTask& task : table.DataList()) {
        // A reference into the map, null when the Type is new, so setting it below stores this
        // task for the next round. Each task is thus compared with the nearest earlier one of its
        // kind, even if tasks of other kinds stand between them.
        const DocBattlePassTask*& before = previous[{task.Type, task.IsDaily}];
        if (before && before->NextId != task.Id) {
            check.Fail(table, *before, "NextId", "expected the next task of its Type, " + std::to_string(task.Id));
        }
        before = &task;
    }
    // What is left in the map is the last task of each kind, which had no follower to be compared
    // with.
    for (const auto& [type, last] : previous) {
        if (last->NextId != 0) check.Fail(table, *last, "NextId", "expected 0 for the last task of a Type");
    }
    const auto opensSeason = [](const DocBattlePassTask& task) {
        return task.Type == TaskType::Login && task.IsDaily && task.Count == 1;
    };
    if (std::ranges::none_of(table.DataList(), opensSeason)) {
        check.Fail(table,
                   "expected a daily Login task with Count 1: its count shows the battle pass when a season starts");
    }
}

double TargetOf(const DocAchievement& achievement) {
    // Targets are compared with their unit applied, since the bare point may fall from 900 to 1
    // where the unit grows.
    return WithPowerOfTen(achievement.AchievementPoint, achievement.AchievementPointUnit);
}

void CheckAchievements(const Check& check) {
    const auto& table = check.tables.TbAchievement;
    // Kept across all worlds to find an achievement that two of them claim. The map of previous
    // ones is made anew for each world, so chains must end with their world.
    std::set<int> taken;
    for (const DocWorld& world : check.tables.TbWorld.DataList()) {
        CheckRun(check, table, world.AchievementStartId, world.AchievementEndId, "a world's achievements run over it");
        std::map<AchievementItemType, const DocAchievement*> previous;
        for (int id = world.AchievementStartId; id <= world.AchievementEndId; ++id) {
            const DocAchievement* achievement = table.GetOrDefault(id);
            // Stops at the first gap. The last achievement before it is then taken for the end of
            // its Type and must have NextId 0.
            if (!achievement) break;
            if (!taken.insert(id).second) check.Fail(table, *achievement, "", "it belongs to two worlds");
            const DocAchievement*& before = previous[achievement->Type];
            if (before && before->NextId != id) {
                check.Fail(table, *before, "NextId", "expected the next one of its Type, " + std::to_string(id));
            }
            // Equal targets fail too: both would be reached at the same moment.
            if (before && TargetOf(*achievement) <= TargetOf(*before)) {
                check.Fail(table, *achievement, "AchievementPoint", "expected more than the one before of its Type");
            }
            before = achievement;
        }
        for (const auto& [type, last] : previous) {
            if (last->NextId != 0) check.Fail(table, *last, "NextId", "expected 0 for the last one of a Type");
        }
        if (previous.size() != 3) {
            check.Fail(check.tables.TbWorld, world, "AchievementStartId", "expected achievements of all three Types");
        }
    }
}

void CheckGrades(const Check& check) {
    const auto& table = check.tables.TbDevEvaluation;
    Chains chains(check, table);
    const DocDevEvaluation* before = nullptr;
    for (const DocDevEvaluation* grade : chains.WalkBothWays(check.tables.TbDevEvaluationConfig->FirstId)) {
        // Ids may skip numbers but must rise along the chain, as must Point. The first grade has
        // nothing to be compared with.
        if (before && grade->Id <= before->Id) check.Fail(table, *grade, "Id", "expected more than the grade before");
        if (before && grade->Point <= before->Point)
            check.Fail(table, *grade, "Point", "expected more than the grade before");
        using enum ERewardType;
        if (grade->RewardType != None && grade->RewardType != Money && grade->RewardType != Gem &&
            grade->RewardType != PerSecondIncome) {
            check.Fail(table, *grade, "RewardType", "expected None, Money, Gem or PerSecondIncome");
        }
        before = grade;
    }
    chains.FailForLooseRows();
    if (check.tables.TbDevEvaluationConfig->ShowContinueBtnTime >= check.tables.TbDevEvaluationConfig->Duration) {
        check.Fail(check.tables.TbDevEvaluationConfig, "ShowContinueBtnTime", "expected less than Duration");
    }
}

// The lucky wheel reveals the lines that are hidden at first; nothing reveals the others.
void CheckScoringLines(const Check& check) {
    using enum DevEvaluationPointType;
    const auto& table = check.tables.TbDevEvaluationPoint;
    std::set<DevEvaluationPointType> types;
    for (const DocDevEvaluationPoint& line : table.DataList()) {
        if (!types.insert(line.Type).second) check.Fail(table, line, "Type", "another row has it");
        const bool isRevealed =
            line.Type == Turntable || line.Type == CardDraw || line.Type == Helicopter || line.Type == Research;
        // Unlock must be the opposite of isRevealed: a line that the wheel reveals starts hidden,
        // and one that it doesn't reveal starts open.
        if (line.Unlock == isRevealed)
            check.Fail(table, line, "Unlock", isRevealed ? "expected false" : "expected true");
    }
    if (types.size() != 9) check.Fail(table, "expected one row of each of the nine Types");
}

void CheckQuests(const Check& check) {
    Chains chains(check, check.tables.TbQuest);
    // The steps themselves aren't needed; the walk only marks the quests it reaches for the next
    // call.
    chains.Walk(check.tables.TbQuestConfig->FirstQuest);
    chains.FailForLooseRows();
}

}  // namespace

void CheckSeason(const Check& check) {
    CheckBattlePassLevels(check);
    CheckLevelOffers(check);
    CheckTasks(check);
    CheckAchievements(check);
    CheckGrades(check);
    CheckScoringLines(check);
    CheckQuests(check);
}

}  // namespace Corvane
