#pragma once

#include <cstdint>
#include <vector>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/bonus_events.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocFlyingObject;
struct DocFlyingObjectBonusInfo;
struct DocFlyingObjectGroup;
struct FlyingObject;
struct FlyingObjectComponent;
struct World;

namespace TimerInvokeType {
constexpr int FlyingObjectReappear = 1236;
}  // namespace TimerInvokeType

// What a helicopter can bring: one of the bonuses of a kind.
struct FlyingObjectRewardItemInfo {
    const DocFlyingObject* kind = nullptr;
    const DocFlyingObjectBonusInfo* bonus = nullptr;
};
bool IsAirDrop(const DocFlyingObject& kind);

// An offer of the helicopter that is there.
struct FlyingObjectRewardItem : Entity {
    FlyingObjectRewardItemInfo info;
    bool isSelect = false;

    const DocFlyingObject& DocData() const { return *info.kind; }
    const DocFlyingObjectBonusInfo& DocBonusInfo() const { return *info.bonus; }
};
void Awake(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info);

// A helipad. Its helicopter comes every now and then and brings offers, of which the player takes some; only then it
// leaves. It does not come while a bonus that can't be had twice is still running.
struct FlyingObjectGroup : Entity {
    using ActivateEvent = FlyingObjectGroupActivateEvent;

    int configId = 0;
    std::vector<int> flyingObjectTypes;  // EFlyingObjectType of `actionList`
    // A visit that the player has paid for goes on at the next start. The ids of its bonuses; none for another visit.
    std::vector<int> keptChosen, keptOpen;
    int resetCount = 0;  // how often the player may still ask for others
    void Saved(SavedMembers& members) { members(*this, configId, flyingObjectTypes, keptChosen, keptOpen, resetCount); }

    Link<WrapRepeatedRestTimer> reappearTimer;
    std::vector<Link<FlyingObject>> actionList;  // running bonuses of its visits

    // The visit; unless it is kept, it is lost when the game ends.
    bool hasInfo = false;  // from the helicopter's start until the player has chosen
    bool onApron = false;  // it has landed
    std::vector<Link<FlyingObjectRewardItem>> list;
    std::vector<Link<FlyingObjectRewardItem>> selectItems;

    const DocFlyingObjectGroup& DocData() const;
};
void Awake(FlyingObjectGroup& self, int configId);
void FlyingObjectGroupReappearTimer(FlyingObjectGroup& self);

namespace FlyingObjectRewardItemSystem {

void Select(FlyingObjectRewardItem& self);
double GetMoneyReward(const FlyingObjectRewardItem& self);
int GetGemReward(const FlyingObjectRewardItem& self);
void ClaimMoneyReward(const FlyingObjectRewardItem& self);
void ClaimGemReward(const FlyingObjectRewardItem& self);
Ref<FlyingObjectGroup> GetGroup(const FlyingObjectRewardItem& self);

}  // namespace FlyingObjectRewardItemSystem

namespace FlyingObjectGroupSystem {

void Complete(FlyingObjectGroup& self);
void FillActionFlyingObject(FlyingObjectGroup& self);                       // what still runs after loading
void Activate(FlyingObjectGroup& self, int producerId, int producerLevel);  // only by the producer of its row
Ref<FlyingObjectComponent> GetComponent(const FlyingObjectGroup& self);
Ref<World> GetWorld(const FlyingObjectGroup& self);

// The wait for the next visit
void StartReappear(FlyingObjectGroup& self);
void ContinueReappear(FlyingObjectGroup& self);  // once after loading
void Restart(FlyingObjectGroup& self);           // a whole wait anew
void SkipReappear(FlyingObjectGroup& self);      // the player pays for the visit to be now
bool HasReappearTimer(const FlyingObjectGroup& self);
std::int64_t GetReappearInterval(const FlyingObjectGroup& self);  // ms
std::int64_t GetShortenedInterval(float part);                    // ms, whatever research and equipment give
bool HasActionTimer(const FlyingObjectGroup& self);               // it waits for the end of a bonus
void RemoveAction(FlyingObjectGroup& self, FlyingObject& ended);

// The visit
void SetArrived(FlyingObjectGroup& self, bool arrived);
bool IsHighestUnlock(const FlyingObjectGroup& self);
int GetMaxRewardCount(const FlyingObjectGroup& self);
bool IsMax(const FlyingObjectGroup& self);  // nothing more can be chosen
void AddSelect(FlyingObjectGroup& self, FlyingObjectRewardItem& offer);
bool CanReset(const FlyingObjectGroup& self);
int GetMaxResetCount();
void Reset(FlyingObjectGroup& self);  // other offers in place of those not chosen
void ClaimSelectReward(FlyingObjectGroup& self);
void AddTemp(FlyingObjectGroup& self);  // its kinds may be offered again
void ClaimAllReward(FlyingObjectGroup& self);
void Leave(FlyingObjectGroup& self);

}  // namespace FlyingObjectGroupSystem

}  // namespace Corvane
