/*
 * Checks the tables of equipment, stats, qualities, suitcases and engineer levels, and the rewards
 * that refer to them. The suitcase check returns the keys it reached, and RewardChecker then uses
 * them to test rewards in all tables, so the suitcases have to come first. Problems are collected
 * and the checks go on, apart from steps that need a row that wasn't found.
 */
#include <algorithm>
#include <cmath>

#include "config/check/check.h"
#include "config/rows/engineer.h"
#include "config/rows/equipment.h"
#include "config/rows/reward.h"
#include "config/schema/row_type.h"

namespace Corvane {

namespace {

constexpr int highestQuality = static_cast<int>(QualityType::Myth);

void CheckEquips(const Check& check) {
    const auto& table = check.tables.TbCeoEquip;
    std::set<EquipmentType> slots;
    for (const DocCeoEquip& equip : table.DataList()) {
        slots.insert(equip.EquipmentType);
        // The set drops repeated stats, so the sizes differ when there is one: 3, 5, 3 gives a set
        // of two against a list of three.
        if (std::set(equip.StatIds.begin(), equip.StatIds.end()).size() != equip.StatIds.size()) {
            check.Fail(table, equip, "StatIds", "expected every stat once");
        }
    }
    // The set holds each slot once however many rows share it, so three entries mean three
    // different types are present.
    if (slots.size() != 3) check.Fail(table, "expected at least one row of each EquipmentType");
}

void CheckStats(const Check& check) {
    const auto& table = check.tables.TbEquipStat;
    for (const DocEquipStat& stat : table.DataList()) {
        if (stat.BonusType == BonusType::DoubleRevenue && stat.Value < 1) {
            check.Fail(table, stat, "Value", "expected at least 1: income is multiplied by it");
        }
        // Rounding down changes only a number with a fraction: 2 stays 2 and passes, while 2.5
        // becomes 2 and fails.
        if (stat.BonusType == BonusType::VehicleLimitForAllFacilities && stat.Value != std::floor(stat.Value)) {
            check.Fail(table, stat, "Value", "expected a whole number of vehicles");
        }
    }
}

// Goes through the qualities by number from 1 to Myth, not through the rows, so that a missing row
// is noticed too.
void CheckQualities(const Check& check) {
    const auto& revenues = check.tables.TbLevelRevenue;
    const auto& rules = check.tables.TbCeoMergeRule;
    int maxLevel = 0;
    for (int number = 1; number <= highestQuality; ++number) {
        const QualityType quality{number};
        const DocLevelRevenue* revenue = revenues.GetOrDefault(quality);
        if (!revenue) {
            check.Fail(revenues, "expected a row for quality " + std::to_string(number));
        } else {
            if (revenue->MaxLevel < maxLevel)
                check.Fail(revenues, *revenue, "MaxLevel", "expected no less than the quality below");
            // Kept for the next quality. With levels 10, 20, 15 the third row fails, as 15 is
            // below 20. A missing row leaves the last known level in place.
            maxLevel = revenue->MaxLevel;
        }
        const DocCeoMergeRule* rule = rules.GetOrDefault(quality);
        // Both sides must agree: a quality below Myth needs a rule, and Myth, which has nothing
        // above it, must have none. A rule for Myth fails just as a missing rule for a lower
        // quality does.
        if ((rule != nullptr) != (quality != QualityType::Myth)) {
            check.Fail(rules, "expected a row for every quality but Myth, see quality " + std::to_string(number));
        }
        // Each merge has to lead upwards, or merging could stand still or go in a circle.
        if (rule && rule->NextQuality <= quality) check.Fail(rules, *rule, "NextQuality", "expected a higher quality");
    }
}

// Without one the player could pay for an opening that gives nothing.
bool HasSureReward(const std::vector<DocSuitcaseReward>& rewards) {
    return std::ranges::any_of(rewards, [](const DocSuitcaseReward& reward) { return reward.Probability >= 1; });
}

// Returns the keys of the suitcases that the chain from SuitcaseStartId reaches. A loose row is
// reported here and its key is left out, so a reward that names it fails later as well.
std::set<int> CheckSuitcases(const Check& check) {
    constexpr std::string_view sureReward = "expected one reward with Probability 1";
    const auto& table = check.tables.TbSuitcase;
    std::set<int> ids;
    int adSuitcases = 0;
    Chains chains(check, table);
    for (const DocSuitcase* suitcase : chains.Walk(check.tables.TbSuitcaseConfig->SuitcaseStartId)) {
        ids.insert(suitcase->Id);
        adSuitcases += suitcase->IsAd ? 1 : 0;
        // A suitcase opened by an ad needs no price, so its Cost isn't looked at.
        if (!suitcase->IsAd && suitcase->Cost < 1) check.Fail(table, *suitcase, "Cost", "expected a price in gems");
        if (!HasSureReward(suitcase->Rewards)) check.Fail(table, *suitcase, "Rewards", sureReward);
    }
    chains.FailForLooseRows();
    if (ids.size() > 4 || adSuitcases != 1) check.Fail(table, "expected four rows at most, one of them with IsAd");

    const auto& levels = check.tables.TbSuitcaseLevel;
    CheckRun(check, levels, 1, check.tables.TbSuitcaseConfig->MaxLevel, "a suitcase reaches that level");
    for (const DocSuitcaseLevel& level : levels.DataList()) {
        if (!HasSureReward(level.Rewards)) check.Fail(levels, level, "Rewards", sureReward);
    }
    return ids;
}

// Rewards of suitcases and equipment name what they give by a number.
class RewardChecker {
public:
    // Keeps references, so the check and the set of suitcases must outlive this object.
    RewardChecker(const Check& check, const std::set<int>& suitcases) : check(check), suitcases(suitcases) {}

    void Run() {
        for (const ConfigTable* checkedTable : check.tables.All()) {
            table = checkedTable;
            // The loop counts in the member `row`, because a reward may lie deep inside a row and
            // its problem is still reported under the outermost one.
            for (row = 0; row < table->Count(); ++row) CheckRow(table->Row(), table->At(row));
        }
    }

private:
    void CheckRow(const RowType& type, const void* values) {
        // A reward is recognised by the address of its schema, wherever it is nested. Other row
        // types are searched field by field.
        if (&type == &DocReward::Schema()) return CheckReward(*static_cast<const DocReward*>(values));
        for (const FieldType& field : type.fields) {
            if (!field.Has(FieldRule::NotRead)) CheckValue(*field.type, field.In(values));
        }
    }

    // Goes down through rows and the elements of lists or maps. A plain value has neither, so the
    // search ends there.
    void CheckValue(const ValueType& type, const void* value) {
        if (type.row) return CheckRow(*type.row, value);
        if (!type.element) return;
        for (std::size_t i = 0; i < type.count(value); ++i) CheckValue(*type.element, type.at(value, i));
    }

    void CheckReward(const DocReward& reward) {
        using enum ERewardType;
        const bool isEquip = reward.Type == GreenEquip || reward.Type == BlueEquip || reward.Type == PurpleEquip;
        if (reward.Type == Suitcase && !suitcases.contains(reward.Param)) {
            check.problems.Add(*table, row, "Param", "expected the key of a row of TbSuitcase");
        }
        // For these types Param is a quality number, so 0 or a number above that of Myth names no
        // quality.
        if (isEquip && (reward.Param < 1 || reward.Param > highestQuality)) {
            check.problems.Add(*table, row, "Param", "expected the number of a QualityType");
        }
    }

    const Check& check;
    const std::set<int>& suitcases;
    const ConfigTable* table = nullptr;
    int row = 0;
};

}  // namespace

void CheckEquipment(const Check& check) {
    CheckEquips(check);
    CheckStats(check);
    CheckQualities(check);
    const std::set<int> suitcases = CheckSuitcases(check);
    // The checker lives only for this statement, while the set it refers to lasts until the end of
    // the function.
    RewardChecker(check, suitcases).Run();
    CheckRun(check, check.tables.TbEngineerLevel, 1, check.tables.TbEngineerConfig->MaxLevel,
             "engineers reach that level");
}

}  // namespace Corvane
