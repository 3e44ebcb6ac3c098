/*
 * Opens the gate of a feature once, when a producer meets both figures of the feature's row.
 * Activate joins the test to the switch, while DoActivate switches without reading the row; both
 * refuse a gate that is already open.
 */
#include "model/kit/feature_gate.h"

#include "config/rows/gate.h"
#include "config/tables.h"

namespace Corvane {

void Awake(WrapFeatureComponent& self, int configId) {
    self.configId = configId;
}

const DocFeature& WrapFeatureComponent::DocData() const {
    return Config().TbFeature.Get(configId);
}

namespace WrapFeatureComponentSystem {

bool IsActivate(const WrapFeatureComponent& self) {
    return self.active;
}

// The ids are compared by order, not for equality: with ActiveId 3 and ActiveValue 10, producer 4
// at level 10 passes and at level 9 does not.
bool CanActivate(const WrapFeatureComponent& self, int producerId, int producerLevel) {
    if (self.active) return false;
    const DocFeature& row = self.DocData();
    return producerId >= row.ActiveId && producerLevel >= row.ActiveValue;
}

bool Activate(WrapFeatureComponent& self, int producerId, int producerLevel) {
    return CanActivate(self, producerId, producerLevel) && DoActivate(self);
}

bool DoActivate(WrapFeatureComponent& self) {
    if (self.active) return false;
    self.active = true;
    return true;
}

}  // namespace WrapFeatureComponentSystem

}  // namespace Corvane
