/*
 * Makes, finds and removes units as children of the scene's UnitComponent, and does the quaternion
 * maths behind their direction vectors. A request goes from UnitFactory through UnitHelper to
 * UnitComponentSystem, which adds the child. A unit's config id is the key to its table rows.
 */
#include "model/logistics/unit.h"

#include <cmath>

#include "config/rows/app.h"
#include "config/rows/engineer.h"
#include "config/tables.h"
#include "framework/entity/scene.h"

namespace Corvane {

Rotation Rotation::Look(const Host::Vec3& forward) {
    // Quaternions hold half angles. The length of forward does not matter: (1, 0, 0) and (5, 0, 0)
    // both turn by 90 degrees and give about (0, 0.707, 0, 0.707).
    float halfTurn = std::atan2(forward.x, forward.z) / 2;
    // Negative because a positive turn about x would tip the z axis downwards.
    float halfTilt = -std::atan2(forward.y, std::hypot(forward.x, forward.z)) / 2;
    float turnSin = std::sin(halfTurn), turnCos = std::cos(halfTurn);
    float tiltSin = std::sin(halfTilt), tiltCos = std::cos(halfTilt);
    // The product of the turn about y and the tilt about x, with the tilt applied first. The other
    // order would lean the result to a side.
    return {turnCos * tiltSin, turnSin * tiltCos, -turnSin * tiltSin, turnCos * tiltCos};
}

Host::Vec3 Rotation::Apply(const Host::Vec3& v) const {
    auto cross = [this](const Host::Vec3& b) {
        return Host::Vec3(y * b.z - z * b.y, z * b.x - x * b.z, x * b.y - y * b.x);
    };
    // Rotates without building a matrix, which needs a quaternion of length 1. The all-zero
    // default also works and returns v unchanged.
    return v + cross(cross(v) + v * w) * 2;
}

void Awake(Unit& self, int configId) {
    self.unitType = {};
    self.position = self.localScale = {};
    self.rotation = {};
    self.AddComponent<ConfigIdComponent>(configId);
}

const DocUnit& Unit::DocData() const {
    return Config().TbUnit.Get(ConfigId());
}

const DocUnitSkin& Unit::DocUnitSkin() const {
    return Config().TbUnitSkin.Get(ConfigId());
}

namespace UnitSystem {

const std::vector<std::string>& GetSkinList(const Unit& self) {
    // Uses the first entry of the row; at throws if there is none.
    return self.DocUnitSkin().SkinList.at(0).SkinList;
}

}  // namespace UnitSystem

namespace UnitComponentSystem {

Ref<Unit> Create(UnitComponent& self, const UnitCreateInfo& info) {
    return self.AddChild<Unit>(fromPool, info.configId);
}

void Add(UnitComponent& self, const Ref<Unit>& unit) {
    self.AddChild(unit);
}

Ref<Unit> Get(const UnitComponent& self, std::int64_t id) {
    return self.GetChild<Unit>(id);
}

void Remove(UnitComponent& self, std::int64_t id) {
    if (auto unit = Get(self, id)) unit->Dispose();
}

}  // namespace UnitComponentSystem

namespace UnitFactory {

Ref<Unit> CreateUnit(const EntityScene& scene, const UnitCreateInfo& info) {
    Ref<Unit> unit = UnitHelper::CreateUnit(scene, info);
    // The helper leaves the type at its default, Producer, so it is set here.
    unit->unitType = info.unitType;
    return unit;
}

}  // namespace UnitFactory

namespace UnitHelper {

Ref<UnitComponent> GetUnitComponent(const EntityScene& scene) {
    return scene.GetComponent<UnitComponent>();
}

Ref<Unit> CreateUnit(const EntityScene& scene, const UnitCreateInfo& info) {
    // The scene must already hold a UnitComponent here and in Remove, whereas Get answers null
    // without one.
    return UnitComponentSystem::Create(*GetUnitComponent(scene), info);
}

Ref<Unit> Get(const EntityScene& scene, std::int64_t id) {
    auto units = GetUnitComponent(scene);
    return units ? UnitComponentSystem::Get(*units, id) : nullptr;
}

void Remove(const EntityScene& scene, std::int64_t id) {
    UnitComponentSystem::Remove(*GetUnitComponent(scene), id);
}

const DocAnim* GetUniAnim(const Unit& unit) {
    return Config().TbAnim.GetOrDefault(unit.ConfigId());
}

}  // namespace UnitHelper

}  // namespace Corvane
