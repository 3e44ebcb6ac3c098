#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "host/scene/math.h"
#include "model/kit/config_id.h"

namespace Corvane {

struct DocAnim;
struct DocUnit;
struct DocUnitSkin;

enum class UnitType : std::uint8_t { Producer = 0, Item, Engineer, Solider };

struct UnitCreateInfo {
    int configId = 0;
    Corvane::UnitType unitType{};
};

// A turn in space.
struct Rotation {
    float x = 0, y = 0, z = 0, w = 0;

    // So that the z axis points along `forward` and nothing leans to a side.
    static Rotation Look(const Host::Vec3& forward);
    Host::Vec3 Apply(const Host::Vec3& direction) const;
};

// The character that belongs to a producer. The views of producers play its animations.
struct Unit : Entity {
    UnitType unitType{};
    Host::Vec3 position;
    Rotation rotation;
    Host::Vec3 localScale;

    int ConfigId() const { return GetComponent<ConfigIdComponent>()->configId; }
    const DocUnit& DocData() const;
    const Corvane::DocUnitSkin& DocUnitSkin() const;
    Host::Vec3 Forward() const { return rotation.Apply({0, 0, 1}); }
    Host::Vec3 Right() const { return rotation.Apply({1, 0, 0}); }
    Host::Vec3 Up() const { return rotation.Apply({0, 1, 0}); }
};
void Awake(Unit& self, int configId);

namespace UnitSystem {

const std::vector<std::string>& GetSkinList(const Unit& self);

}  // namespace UnitSystem

// Holds the units of the game as its children.
struct UnitComponent : Entity {};

namespace UnitComponentSystem {

Ref<Unit> Create(UnitComponent& self, const UnitCreateInfo& info);
void Add(UnitComponent& self, const Ref<Unit>& unit);
Ref<Unit> Get(const UnitComponent& self, std::int64_t id);  // none if absent
void Remove(UnitComponent& self, std::int64_t id);

}  // namespace UnitComponentSystem

namespace UnitFactory {

Ref<Unit> CreateUnit(const EntityScene& scene, const UnitCreateInfo& info);

}  // namespace UnitFactory

namespace UnitHelper {

Ref<UnitComponent> GetUnitComponent(const EntityScene& scene);
Ref<Unit> CreateUnit(const EntityScene& scene, const UnitCreateInfo& info);  // leaves the type out
Ref<Unit> Get(const EntityScene& scene, std::int64_t id);
void Remove(const EntityScene& scene, std::int64_t id);
const DocAnim* GetUniAnim(const Unit& unit);

}  // namespace UnitHelper

}  // namespace Corvane
