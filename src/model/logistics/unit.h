#pragma once

#include <cstdint>

#include "config/rows/engineer.h"
#include "framework/entity/entity.h"
#include "model/kit/config_id.h"

namespace Corvane {

enum class UnitType : std::uint8_t { Producer = 0, Item, Engineer, Solider };

struct UnitCreateInfo {
    int configId = 0;
    Corvane::UnitType unitType{};
};

// The character that belongs to a producer. The views of producers play its animations.
struct Unit : Entity {
    UnitType unitType{};

    int ConfigId() const { return GetComponent<ConfigIdComponent>()->configId; }
    const DocUnit& DocData() const;
};
void Awake(Unit& self, int configId);

// Holds the units of the game as its children.
struct UnitComponent : Entity {};

namespace UnitFactory {

Ref<Unit> CreateUnit(const EntityScene& scene, const UnitCreateInfo& info);

}  // namespace UnitFactory

}  // namespace Corvane
