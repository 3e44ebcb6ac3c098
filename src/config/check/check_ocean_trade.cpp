/*
 * Reports ocean trade rows that don't fit together: load points, truck rules and ship rules.
 * CheckOceanTrade runs one checker for each, and they share only the Check that collects the
 * failures. ShareServed works out for CheckTrucks how much of a ship row the truck rows cover
 * between them.
 */
#include <algorithm>
#include <cmath>

#include "config/check/check.h"
#include "config/rows/ocean_trade.h"

namespace Corvane {

namespace {

void CheckLoadPoints(const Check& check) {
    const auto& points = check.tables.TbPortLoadPoint;
    const auto isFree = [](const DocPortLoadPoint& point) { return point.UnlcokType == UnlcokType::Free; };
    // none_of is true for an empty table, so zero rows fail here too.
    if (points.Count() > 5 || std::ranges::none_of(points.DataList(), isFree)) {
        check.Fail(points, "expected one to five rows, at least one of them Free");
    }
}

// The share of a ship row's containers that trucks bring. Truck row n serves the ship rows n, n + 1 and so on; the
// last rule holds for every later row.
double ShareServed(std::span<const DocPortVehicleRule> rules, int shipRow) {
    // Needs at least one rule. With two rules, ship row 3 adds entry 0 of rule 2 (repeated as
    // truck row 3), entry 1 of rule 2 and entry 2 of rule 1.
    double share = 0;
    for (int ahead = 0; ahead < shipRow; ++ahead) {
        const std::size_t truckRow = std::min<std::size_t>(shipRow - ahead, rules.size());
        const std::vector<float>& shares = rules[truckRow - 1].PercrntList;
        if (ahead < static_cast<int>(shares.size())) share += shares[ahead];
    }
    return share;
}

void CheckTrucks(const Check& check) {
    const auto& table = check.tables.TbPortVehicleRule;
    const auto& config = check.tables.TbOceanTradeConfig;
    CheckRun(check, table, 1, std::max(table.Count(), 1), "truck rows count up without gaps");
    int longest = 0;
    int next = 0;
    for (const DocPortVehicleRule& rule : table.DataList()) {
        longest = std::max(longest, static_cast<int>(rule.PercrntList.size()));
        if (rule.RowNum != ++next) check.Fail(table, rule, "RowNum", "expected " + std::to_string(next));
        if (rule.MaxCombo < rule.MinCombo) check.Fail(table, rule, "MaxCombo", "expected at least MinCombo");
    }
    // Truck row n reaches ship row n + longest - 1: two first truck rows with lists of three need
    // four ship rows.
    if (config->InitPortShipRow < longest + config->InitPortVehicleRow - 1) {
        check.Fail(config, "InitPortShipRow", "expected every ship row that the first truck rows serve");
    }
    // From row Count + longest - 1 on, only the last rule contributes and the sum stays the same,
    // so the loop ends there. An empty table gives no rounds, which keeps ShareServed from an
    // empty list.
    for (int shipRow = 1; shipRow < table.Count() + longest; ++shipRow) {
        const double share = ShareServed(table.DataList(), shipRow);
        if (std::abs(share - 1) < 0.01) continue;
        check.Fail(table, "expected trucks for all of ship row " + std::to_string(shipRow) + ", found a share of " +
                              std::to_string(share) + " in PercrntList");
    }
}

void CheckShips(const Check& check, const std::set<std::string>* assets) {
    const auto& table = check.tables.TbPortShipRule;
    int next = 0;
    for (const DocPortShipRule& rule : table.DataList()) {
        if (rule.RowNum != ++next) check.Fail(table, rule, "RowNum", "expected " + std::to_string(next));
        // Without a set of assets only the numbering and the row count are checked. Otherwise
        // capacity 20 in color number 3 needs ES_PortShip20 and Ship_3_20.
        if (!assets) continue;
        const auto checkAsset = [&](const std::string& key) {
            if (!assets->contains(key)) check.Fail(table, rule, "", "expected the asset " + key);
        };
        for (int capacity : rule.CapacityList) {
            checkAsset("ES_PortShip" + std::to_string(capacity));
            for (ColorType color : rule.ColorList) {
                checkAsset("Ship_" + std::to_string(static_cast<int>(color)) + "_" + std::to_string(capacity));
            }
        }
    }
    if (next == 0) check.Fail(table, "expected at least one row");
}

}  // namespace

void CheckOceanTrade(const Check& check, const std::set<std::string>* assets) {
    CheckLoadPoints(check);
    CheckTrucks(check);
    CheckShips(check, assets);
}

}  // namespace Corvane
