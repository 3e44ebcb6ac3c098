/*
 * Builds and runs the board of the port game. Ship rows are drawn first, because a truck row takes
 * its containers from the totals of ship rows that must already exist. A ship that is sent stores
 * its load point and has the game check its row; when it leaves, the load point is freed and an
 * event tells the rest. Ships, trucks and rows reach the shared game state through their parents,
 * so they work only as children in that tree.
 */
#include "features/ocean_trade/port_board.h"

#include <algorithm>

#include "config/rows/ocean_trade.h"
#include "config/tables.h"
#include "features/ocean_trade/ocean_trade.h"
#include "framework/core/random.h"
#include "framework/events/publish.h"
#include "host/base/round.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/ocean_trade_events.h"

namespace Corvane {

namespace {

// Rows beyond the table are like its last one.
template <class Rule>
const Rule& RuleOf(const MapTable<Rule>& table, int rowNum) {
    return rowNum > table.Count() ? table.DataList().back() : table.Get(rowNum);
}

// Two steps up: the ship's parent is its row, and the row's parent is the game.
OceanTradeComponent& TradeOf(const PortShip& ship) {
    return *ship.GetParent()->GetParent<OceanTradeComponent>();
}

}  // namespace

void Awake(PortLoadPoint& self, int configId) {
    self.configId = configId;
    if (self.DocData().UnlcokType == UnlcokType::Free) PortLoadPointSystem::Unlock(self);
}

const DocPortLoadPoint& PortLoadPoint::DocData() const {
    return Config().TbPortLoadPoint.Get(configId);
}

namespace PortLoadPointSystem {

// The early return means the event goes out once per place, however often this is called.
void Unlock(PortLoadPoint& self) {
    if (self.isUnlock) return;
    self.isUnlock = true;
    Publish(self, PortLoadPointUnlockEvent{self});
}

void CostUnlock(PortLoadPoint& self) {
    // The lock is tested before the payment, so a place that is already open costs nothing.
    if (!self.isUnlock && NumericHelper::CostCurrency(GetUnlockCost(self))) Unlock(self);
}

CurrencyInfo GetUnlockCost(const PortLoadPoint& self) {
    const DocPortLoadPoint& row = self.DocData();
    return MoneyPrice(WithPowerOfTen(row.UnlockCost, row.UnlockCostUnit));
}

bool CanCost(const PortLoadPoint& self) {
    return NumericHelper::CanCurrencyCost(GetUnlockCost(self));
}

bool IsEmpty(const PortLoadPoint& self) {
    // 0 is the value of a place that has had no ship yet, -1 the one that Empty leaves behind.
    return self.shipId == 0 || self.shipId == -1;
}

void Empty(PortLoadPoint& self) {
    self.shipId = -1;
    Publish(self, PortLoadPointShipEvent{self});
}

void SetShipId(PortLoadPoint& self, std::int64_t shipId) {
    // On a taken place this does nothing and publishes nothing, so a caller that needs the place
    // has to test IsEmpty first.
    if (!IsEmpty(self)) return;
    self.shipId = shipId;
    Publish(self, PortLoadPointShipEvent{self});
}

}  // namespace PortLoadPointSystem

void Awake(PortShip& self, int rowNum, int columNum) {
    self.rowNum = rowNum;
    self.columNum = columNum;
    PortShipSystem::RandomInfo(self);
}

namespace PortShipSystem {

void RandomInfo(PortShip& self) {
    const DocPortShipRule& rule = RuleOf(Config().TbPortShipRule, self.rowNum);
    self.color = RandomGenerator::RandomArray(rule.ColorList);
    self.count = RandomGenerator::RandomArray(rule.CapacityList);
}

void SetPointId(PortShip& self, std::int64_t pointId) {
    // Must be stored before the check below, since IsSent reads it. The check is a task that
    // nobody waits for here.
    self.pointId = pointId;
    OceanTradeComponentSystem::CheckPortShioRow(TradeOf(self), self.rowNum).Forget();
}

bool IsSent(const PortShip& self) {
    return self.pointId != -1;
}

void AddCount(PortShip& self) {
    self.curCount++;
}

bool CanLoadItem(const PortShip& self) {
    return !IsFull(self) && IsSent(self) && self.waitLoad;
}

bool IsFull(const PortShip& self) {
    return self.curCount >= self.count;
}

void Leave(PortShip& self) {
    // Only the place forgets the ship. The ship keeps its pointId, so IsSent stays true and the
    // ship behind it in the column stays free. The entity lives on until Remove.
    if (auto point = TradeOf(self).GetChild<PortLoadPoint>(self.pointId)) PortLoadPointSystem::Empty(*point);
    Publish(self, PortShipLeaveEvent{self});
}

void Remove(PortShip& self) {
    self.Dispose();
}

// Only the row directly before counts. The front row has nothing before it, and a missing row or a
// missing ship there blocks nothing either.
bool HasObstacle(const PortShip& self) {
    const OceanTradeComponent& trade = TradeOf(self);
    if (self.rowNum == trade.currentRow) return false;
    auto before = trade.portShipRowDict.Get(self.rowNum - 1);
    auto ship = before ? before->portShipDict.Get(self.columNum) : nullptr;
    return ship && !IsSent(*ship);
}

}  // namespace PortShipSystem

void Awake(PortShipRow& self, int rowNum) {
    self.rowNum = rowNum;
    PortShipRowSystem::GeneratePortShip(self);
}

void PortShipRowSystem::GeneratePortShip(PortShipRow& self) {
    for (int column = 1; column <= Config().TbOceanTradeConfig->InitRowShipCount; column++) {
        // The ship draws its colour and room as it awakes, so both are known when they are added
        // to the totals below. Two ships of one colour with room for 4 and 6 add 10 to that
        // colour.
        auto ship = self.AddChild<PortShip>(self.rowNum, column);
        self.portShipDict.Add(column, ship);
        self.colorCountDict.Add(ship->color, ship->count);
    }
}

void Awake(PortVehicle& self, ColorType color, int rowNum) {
    self.color = color;
    self.rowNum = rowNum;
}

namespace PortVehicleSystem {

void ReduceCount(PortVehicle& self) {
    self.count--;
}

void Leave(PortVehicle& self) {
    OceanTradeComponentSystem::RemovePortVehicle(*self.GetParent()->GetParent<OceanTradeComponent>(), self);
}

}  // namespace PortVehicleSystem

namespace {

void AddShareOf(PortVehicleRow& self, const PortShipRow& ships, float share) {
    for (const auto& [color, room] : ships.colorCountDict) {
        float part = share * static_cast<float>(room);
        // Halves go to the even number: a share of 0.5 gives 2 containers for a room of 5 (2.5)
        // and 4 for a room of 7 (3.5). A result of 0 adds no entry.
        int containers = static_cast<int>(Host::RoundToEven(part));
        if (containers >= 1) self.colorCountDict.Add(color, containers);
    }
}

}  // namespace

void Awake(PortVehicleRow& self, int rowNum) {
    self.rowNum = rowNum;
    PortVehicleRowSystem::GeneratePortShip(self);
}

namespace PortVehicleRowSystem {

namespace {

ColorType Take(PortVehicleRow& self, ColorType color) {
    // Compares with the colour before, so it has to run before lastColor is replaced. The first
    // truck of a row finds no colour and starts a run of 1.
    self.comboCount = self.lastColor == color ? self.comboCount + 1 : 1;
    self.lastColor = color;
    self.colorCountDict.Add(color, -1);
    return color;
}

}  // namespace

void GeneratePortShip(PortVehicleRow& self) {
    const DocPortVehicleRule& rule = RuleOf(Config().TbPortVehicleRule, self.rowNum);
    const auto& shipRows = self.GetParent<OceanTradeComponent>()->portShipRowDict;
    int shipRow = self.rowNum;
    // The first share applies to the ship row of the same number, the next share to the row after
    // it, and so on. For truck row 3, shares 0.5 and 0.3 take from ship rows 3 and 4. All of those
    // rows must exist, as the result is used untested.
    for (float share : rule.PercrntList) AddShareOf(self, *shipRows.Get(shipRow++), share);

    // Each colour drawn takes one container off the totals, so the loop ends when they are used
    // up.
    while (auto color = TryGetRandomColor(self, rule.MinCombo, rule.MaxCombo)) {
        self.portVehicleDict.emplace_back(self.AddChild<PortVehicle>(*color, self.rowNum));
    }
}

std::optional<ColorType> TryGetRandomColor(PortVehicleRow& self, int minCombo, int maxCombo) {
    const ColorCounts& rest = self.colorCountDict;
    if (self.lastColor && self.comboCount < minCombo && rest.Get(*self.lastColor) > 0) {
        return Take(self, *self.lastColor);
    }

    // Without another colour left, a run may pass maxCombo; otherwise the remaining containers
    // would never get a truck.
    bool hasOther =
        std::ranges::any_of(rest, [&](const auto& entry) { return entry.first != self.lastColor && entry.second > 0; });
    auto weight = [&](ColorType color, int count) {
        bool runIsOver = color == self.lastColor && hasOther && self.comboCount >= maxCombo;
        return runIsOver ? 0 : count;
    };
    int sum = 0;
    for (const auto& [color, count] : rest) sum += weight(color, count);
    if (sum < 1) return std::nullopt;

    // Colours are drawn in proportion to what is left of them. With weights 3 and 5, a draw of 0
    // to 2 picks the first and 3 to 7 the second. Take changes the totals being walked, which is
    // fine because the function returns at once.
    int drawn = RandomGenerator::RandomNumber(0, sum);
    for (const auto& [color, count] : rest) {
        drawn -= weight(color, count);
        if (drawn < 0) return Take(self, color);
    }
    return std::nullopt;
}

}  // namespace PortVehicleRowSystem

}  // namespace Corvane
