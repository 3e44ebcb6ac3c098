#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct AdInterstitialComponent;

// Counts the films that came by themselves: after enough of them their end is worth an offer.
struct RemoveAdUIAfterInterstitialComponent : Entity {};
void Awake(RemoveAdUIAfterInterstitialComponent& self);

namespace RemoveAdUIAfterInterstitialComponentSystem {

bool AddCount(RemoveAdUIAfterInterstitialComponent& self);  // true for the last of them; then it counts anew

}  // namespace RemoveAdUIAfterInterstitialComponentSystem

// Which films the player still has to do with: those for a reward, and those that come by themselves.
struct AdComponent : Entity {
    static inline Link<AdComponent> Instance;

    bool isRemoveInterstitial = false;
    bool isRemoveReward = false;
    void Saved(SavedMembers& members) { members(*this, isRemoveInterstitial, isRemoveReward); }
};
void Awake(AdComponent& self);

namespace AdComponentSystem {

void Complete(AdComponent& self);
AdInterstitialComponent& GetAdInterstitial(const AdComponent& self);  // the films that come by themselves

bool IsRewardAdEnable(const AdComponent& self);
bool IsInterstitialAdEnable(const AdComponent& self);
void SetRemoveReward(AdComponent& self, bool isRemoved);
void SetRemoveInterstitial(AdComponent& self, bool isRemoved);

}  // namespace AdComponentSystem

}  // namespace Corvane
