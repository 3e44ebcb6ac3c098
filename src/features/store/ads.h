#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

namespace Corvane {

struct AdComponent : Entity {
    bool isRemoveInterstitial = false;
    bool isRemoveReward = false;
    void Saved(SavedMembers& members) { members(*this, isRemoveInterstitial, isRemoveReward); }
};

struct AdInterstitialComponent : Entity {
    bool hasShowUIRemoveAd = false;
    void Saved(SavedMembers& members) { members(*this, hasShowUIRemoveAd); }
};

struct SideBarAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct SideBarAd : Entity {
    Ref<WrapFeatureComponent> featureComponent;
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, featureComponent, actionTimer); }
};

struct SideBarInformationComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct SpecialAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct SpecialAd : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct PiggyBankComponent : Entity {
    int nowStarCount = 0;
    void Saved(SavedMembers& members) { members(*this, nowStarCount); }
};

}  // namespace Corvane
