#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/scene/node.h"
#include "model/events/store_events.h"
#include "model/kit/feature.h"

namespace Corvane {

// Collects the stars of the workshops. Once it is full it can be broken for money.
struct PiggyBankComponent : Entity {
    using ActivateEvent = PiggyBankActive;

    int nowStarCount = 0;
    void Saved(SavedMembers& members) { members(*this, nowStarCount); }
};
void Awake(PiggyBankComponent& self);

namespace PiggyBankComponentSystem {

using FeatureSystem::IsActivate;

void Complete(PiggyBankComponent& self);

void AddStar(PiggyBankComponent& self, Host::Node from);
void ClearStar(PiggyBankComponent& self);

int GetMaxStarCount(const PiggyBankComponent& self);
bool IsMaxStar(const PiggyBankComponent& self);
float GetFillAmount(const PiggyBankComponent& self);

double GetValue(const PiggyBankComponent& self);
double GetAdValue(const PiggyBankComponent& self);  // for a film

}  // namespace PiggyBankComponentSystem

}  // namespace Corvane
