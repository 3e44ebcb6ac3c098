/*
 * Gives the config checks their common tools: a Check that ties the tables to the list of
 * problems, Chains for rows linked through NextId, and CheckRun for keys without gaps. The checks
 * declared at the end take a Check and add what they find to its problems, so one run can report
 * many mistakes.
 */
#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "config/source/problems.h"
#include "config/tables.h"

namespace Corvane {

// What a check reads, and where it says what it found.
struct Check {
    const Tables& tables;
    Problems& problems;

    // The row number comes from the row's address, so `row` must be an element of this table's own
    // DataList, not a copy. The third row gives 2.
    template <class Row, class Key>
    void Fail(const MapTable<Row, Key>& table, const Row& row, std::string_view field,
              std::string_view expected) const {
        problems.Add(table, static_cast<int>(&row - table.DataList().data()), field, expected);
    }
    template <class Row>
    void Fail(const OneTable<Row>& table, std::string_view field, std::string_view expected) const {
        problems.Add(table, 0, field, expected);
    }
    void Fail(const ConfigTable& table, std::string_view expected) const {
        problems.Add(std::string(table.ShortName()) + ": " + std::string(expected));
    }
};

// Chains of rows: the first one's key stands in an owner, then each names the next. Every row is in one chain.
template <class Row>
class Chains {
public:
    Chains(const Check& check, const MapTable<Row>& table) : check(check), table(table) {}

    // Follows NextId until a key has no row. With 1 naming 2 and 2 naming 0, and no row 0, the
    // result is rows 1 and 2.
    std::vector<const Row*> Walk(int firstId) {
        std::vector<const Row*> chain;
        for (const Row* row = table.GetOrDefault(firstId); row; row = table.GetOrDefault(row->NextId)) {
            // The set is shared by all walks of this object, so it catches both a loop, which
            // would otherwise never end, and a row that two chains lead to.
            if (!taken.insert(row).second) {
                check.Fail(table, *row, "", "it comes twice in the chains that lead here through NextId");
                break;
            }
            chain.push_back(row);
        }
        return chain;
    }

    // For rows that also name the one before them.
    std::vector<const Row*> WalkBothWays(int firstId) {
        std::vector<const Row*> chain = Walk(firstId);
        // The first row must have PreId 0. For the chain 4, 5 the expected values are 0 and 4.
        int previous = 0;
        for (const Row* row : chain) {
            if (row->PreId != previous) check.Fail(table, *row, "PreId", "expected " + std::to_string(previous));
            previous = row->Id;
        }
        return chain;
    }

    // Call it after the last walk, because rows of a chain not walked yet would be reported as
    // loose.
    void FailForLooseRows() const {
        for (const Row& row : table.DataList()) {
            if (!taken.contains(&row)) check.Fail(table, row, "", "no chain leads here");
        }
    }

private:
    const Check& check;
    const MapTable<Row>& table;
    std::set<const Row*> taken;
};

// Every key from `first` to `last` must have a row.
template <class Table>
void CheckRun(const Check& check, const Table& table, int first, int last, std::string_view why) {
    // Stops at the first missing key, so a run reports one gap at most. If `last` is below
    // `first`, nothing is checked.
    for (int key = first; key <= last; ++key) {
        if (table.GetOrDefault(key)) continue;
        return check.Fail(table, "expected a row " + std::to_string(key) + ": " + std::string(why));
    }
}

void CheckFields(const Check& check, const std::set<std::string>* assets);
void CheckTexts(const Check& check);
void CheckPresentation(const Check& check);
void CheckShownNumbers(const Check& check);
void CheckWorlds(const Check& check);
void CheckStations(const Check& check);
void CheckSeason(const Check& check);
void CheckResearch(const Check& check);
void CheckEquipment(const Check& check);
void CheckOffers(const Check& check);
void CheckFlyingObjects(const Check& check);
void CheckOceanTrade(const Check& check, const std::set<std::string>* assets);

}  // namespace Corvane
