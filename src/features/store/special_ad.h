#pragma once

#include <vector>

#include "config/rows/offer.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature.h"
#include "model/kit/timers.h"

namespace Corvane {

// While it runs, every world has an engineer more.
struct SpecialAd : Entity {
    int configId = 0;
    Link<WrapRepeatedRestTimer> actionTimer;
    Link<WrapRepeatedTimer> reappearTimer;
    void Saved(SavedMembers& members) { members(*this); }

    const DocSpecialAd& DocData() const;
};
void Awake(SpecialAd& self, int configId);
void SpecialAdStartTimer(SpecialAd& self);
void SpecialAdReappearTimer(SpecialAd& self);

namespace SpecialAdSystem {

void OnDeserialize(SpecialAd& self);

bool IsAction(const SpecialAd& self);
void StartAction(SpecialAd& self);  // makes a running one longer

}  // namespace SpecialAdSystem

struct SpecialAdComponent : Entity {
    ConfigIdMap<SpecialAd> childDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SpecialAdComponent& self);

namespace SpecialAdComponentSystem {

void Complete(SpecialAdComponent& self);
void OnDeserialize(SpecialAdComponent& self);

}  // namespace SpecialAdComponentSystem

namespace SpecialAdHelper {

SpecialAd& GetEngineerAd(const Entity& anything);

}  // namespace SpecialAdHelper

}  // namespace Corvane
