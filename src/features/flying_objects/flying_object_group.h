#pragma once

#include <vector>

#include "features/flying_objects/flying_object.h"

namespace Corvane {

// One offer of a helicopter.
struct FlyingObjectRewardItem : Entity {
    int docFlyingObjectId = 0;
    int docFlyingObjectBonusInfoId = 0;
    bool isSelect = false;

    const DocFlyingObject& DocData() const;
    const DocFlyingObjectBonusInfo& DocBonusInfo() const;
};
void Awake(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info);

namespace FlyingObjectRewardItemSystem {

void Select(FlyingObjectRewardItem& self);
void Reset(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info);
void ClaimReward(FlyingObjectRewardItem& self);

Ref<FlyingObject> GetFlyingObject(const FlyingObjectRewardItem& self);  // of its world and kind
double GetMoneyReward(const FlyingObjectRewardItem& self);
int GetGemReward(const FlyingObjectRewardItem& self);

}  // namespace FlyingObjectRewardItemSystem

// A helicopter that comes back from time to time, waits with offers until the player has chosen, and leaves. While
// something works that is offered once only, the helicopter that brought it stays away.
struct FlyingObjectGroup : Entity {
    int configId = 0;
    std::vector<int> flyingObjectTypes;  // the kinds that hold it back
    void Saved(SavedMembers& members) { members(*this, configId, flyingObjectTypes); }

    Link<WrapRepeatedRestTimer> reappearTimer;
    int resetCount = 0;    // how often the player may still ask for other offers
    bool hasInfo = false;  // it is here, or on its way
    bool onApron = false;
    std::vector<Link<FlyingObjectRewardItem>> list;         // its offers
    std::vector<Link<FlyingObjectRewardItem>> selectItems;  // those chosen, in that order

    const DocFlyingObjectGroup& DocData() const;
};
void Awake(FlyingObjectGroup& self, int configId);
void FlyingObjectGroupReappearTimer(FlyingObjectGroup& self);

namespace FlyingObjectGroupSystem {

void Complete(FlyingObjectGroup& self);

bool Activate(FlyingObjectGroup& self, int producerId, int producerLevel);  // only by the producer that its row names
bool IsActivate(const FlyingObjectGroup& self);
Ref<World> GetWorld(const FlyingObjectGroup& self);

// The time until it comes back.
bool CanStartReappear(const FlyingObjectGroup& self);
void StartReappear(FlyingObjectGroup& self);
void ContinueReappear(FlyingObjectGroup& self);  // after loading
void FinishReappear(FlyingObjectGroup& self, bool skip);
void SkipReappear(FlyingObjectGroup& self);
bool HasReappearTimer(const FlyingObjectGroup& self);
std::int64_t GetReappearInterval(const FlyingObjectGroup& self);  // ms

// A visit.
void SetArrived(FlyingObjectGroup& self, bool arrived);
void AddSelect(FlyingObjectGroup& self, FlyingObjectRewardItem& offer);
bool IsMax(const FlyingObjectGroup& self);
int GetMaxRewardCount(const FlyingObjectGroup& self);
bool IsHighestUnlock(const FlyingObjectGroup& self);
void ClaimSelectReward(FlyingObjectGroup& self);
void ClaimAllReward(FlyingObjectGroup& self);
bool CanReset(const FlyingObjectGroup& self);
int GetMaxResetCount(const FlyingObjectGroup& self);
void Reset(FlyingObjectGroup& self);  // other offers for those not chosen
void Leave(FlyingObjectGroup& self);

// What holds it back.
std::vector<Ref<FlyingObject>> GetActions(const FlyingObjectGroup& self);
bool HasActionTimer(const FlyingObjectGroup& self);
void RemoveAction(FlyingObjectGroup& self, FlyingObject& ended);

}  // namespace FlyingObjectGroupSystem

}  // namespace Corvane
