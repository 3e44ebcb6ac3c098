#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DocFeature;

// Switches a feature on, for good, once a producer has come as far as the feature's row asks.
struct WrapFeatureComponent : Entity {
    int configId = 0;
    bool active = false;
    void Saved(SavedMembers& members) { members(*this, configId, active); }

    const DocFeature& DocData() const;
};
void Awake(WrapFeatureComponent& self, int configId);

// Each `Activate` answers true only on the call that switches the feature on.
namespace WrapFeatureComponentSystem {

bool IsActivate(const WrapFeatureComponent& self);
bool CanActivate(const WrapFeatureComponent& self, int producerId, int producerLevel);
bool Activate(WrapFeatureComponent& self, int producerId, int producerLevel);
bool DoActivate(WrapFeatureComponent& self);  // whatever the row asks

}  // namespace WrapFeatureComponentSystem

}  // namespace Corvane
