#include "model/logistics/unit.h"

#include "config/rows/engineer.h"
#include "config/tables.h"
#include "framework/entity/scene.h"

namespace Corvane {

void Awake(Unit& self, int configId) {
    self.AddComponent<ConfigIdComponent>(configId);
}

const DocUnit& Unit::DocData() const {
    return Config().TbUnit.Get(ConfigId());
}

Ref<Unit> UnitFactory::CreateUnit(const EntityScene& scene, const UnitCreateInfo& info) {
    Ref<Unit> unit = scene.GetComponent<UnitComponent>()->AddChild<Unit>(info.configId);
    unit->unitType = info.unitType;
    return unit;
}

}  // namespace Corvane
