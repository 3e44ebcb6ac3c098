#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "config/currency.h"
#include "config/enums/ocean_trade.h"
#include "features/ocean_trade/color_counts.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/base/task.h"
#include "model/kit/config_id_map.h"

// What lies on the board of the port game: places at the quay, ships that wait in rows, and trucks with one container
// each. The rows are made new for every play.
namespace Corvane {

struct DocPortLoadPoint;

// A place at the quay where one ship is loaded. Once unlocked it stays so.
struct PortLoadPoint : Entity {
    int configId = 0;
    bool isUnlock = false;
    std::int64_t shipId = 0;  // at the place or on its way there; 0 and -1 name none
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }

    const DocPortLoadPoint& DocData() const;
};
void Awake(PortLoadPoint& self, int configId);

namespace PortLoadPointSystem {

void Unlock(PortLoadPoint& self);
void CostUnlock(PortLoadPoint& self);  // for its price
CurrencyInfo GetUnlockCost(const PortLoadPoint& self);
bool CanCost(const PortLoadPoint& self);

bool IsEmpty(const PortLoadPoint& self);
void Empty(PortLoadPoint& self);
void SetShipId(PortLoadPoint& self, std::int64_t shipId);  // a ship that is there stays

}  // namespace PortLoadPointSystem

struct PortShip : Entity {
    int rowNum = 0;
    int columNum = 0;  // from 1
    int count = 0;     // room for containers, and the points it scores
    int curCount = 0;
    ColorType color{};
    std::int64_t pointId = -1;  // of its load point, -1 until it is sent; it keeps it after leaving
    bool waitLoad = false;      // lies at its load point
};
void Awake(PortShip& self, int rowNum, int columNum);

namespace PortShipSystem {

void RandomInfo(PortShip& self);                        // its colour and its room
void SetPointId(PortShip& self, std::int64_t pointId);  // the last one of the front row brings the next rows
bool IsSent(const PortShip& self);                      // to the quay; it may have left since
void AddCount(PortShip& self);
bool CanLoadItem(const PortShip& self);
bool IsFull(const PortShip& self);
void Leave(PortShip& self);
void Remove(PortShip& self);

// Each column is a queue: a ship is free once the one before it was sent to the quay.
bool HasObstacle(const PortShip& self);

}  // namespace PortShipSystem

struct PortShipRow : Entity {
    int rowNum = 0;
    ColorCounts colorCountDict;          // room for containers
    ConfigIdMap<PortShip> portShipDict;  // by column
};
void Awake(PortShipRow& self, int rowNum);

namespace PortShipRowSystem {

void GeneratePortShip(PortShipRow& self);

}  // namespace PortShipRowSystem

struct PortVehicle : Entity {
    ColorType color{};
    int rowNum = 0;
    int count = 1;  // containers on it
};
void Awake(PortVehicle& self, ColorType color, int rowNum);

namespace PortVehicleSystem {

void ReduceCount(PortVehicle& self);
void Leave(PortVehicle& self);

}  // namespace PortVehicleSystem

// The trucks that bring a share of what the ships of some rows need, in an order drawn by lot.
struct PortVehicleRow : Entity {
    int rowNum = 0;
    ColorCounts colorCountDict;  // containers without a truck yet
    std::vector<Link<PortVehicle>> portVehicleDict;
    std::optional<ColorType> lastColor;
    int comboCount = 0;  // trucks of this colour in a row
};
void Awake(PortVehicleRow& self, int rowNum);

namespace PortVehicleRowSystem {

void GeneratePortShip(PortVehicleRow& self);  // its trucks

// The colour of the next truck: runs are at least `minCombo` long while the colour lasts, and at most `maxCombo` while
// there is another. None when the row is complete.
std::optional<ColorType> TryGetRandomColor(PortVehicleRow& self, int minCombo, int maxCombo);

}  // namespace PortVehicleRowSystem

}  // namespace Corvane
