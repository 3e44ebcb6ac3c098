#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// Which films the player still has to do with: those for a reward, and those that come by themselves.
struct AdComponent : Entity {
    static inline Link<AdComponent> Instance;

    bool isRemoveInterstitial = false;
    bool isRemoveReward = false;
    void Saved(SavedMembers& members) { members(*this, isRemoveInterstitial, isRemoveReward); }
};
void Awake(AdComponent& self);

namespace AdComponentSystem {

void OnDeserialize(AdComponent& self);

bool IsRewardAdEnable(const AdComponent& self);
bool IsInterstitialAdEnable(const AdComponent& self);
void SetRemoveReward(AdComponent& self, bool isRemoved);
void SetRemoveInterstitial(AdComponent& self, bool isRemoved);

}  // namespace AdComponentSystem

struct AdInterstitialComponent : Entity {
    bool hasShowUIRemoveAd = false;
    void Saved(SavedMembers& members) { members(*this, hasShowUIRemoveAd); }
};

}  // namespace Corvane
