#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocFlyingObject;
struct DocFlyingObjectBonusInfo;
struct FlyingObjectComponent;

namespace TimerInvokeType {
constexpr int FlyingObjectStart = 1235;
}  // namespace TimerInvokeType

// A kind of bonus that helicopters bring to a world, and what is left of those that the player took.
struct FlyingObject : Entity {
    int configId = 0;
    int docFlyingObjectBonusInfoId = 0;  // the bonus taken last; 0 for none
    float permanentlyValue = 0;
    int bounsTimes = 0;  // visits that still come sooner
    void Saved(SavedMembers& members) {
        members(*this, configId, docFlyingObjectBonusInfoId, permanentlyValue, bounsTimes);
    }

    Link<WrapFeatureComponent> featureComponent;  // opens with the feature of the world
    Link<WrapRepeatedRestTimer> actionTimer;      // of a bonus for a while

    const DocFlyingObject& DocData() const;
    const DocFlyingObjectBonusInfo* DocBonusInfo() const;  // none before the first
};
void Awake(FlyingObject& self, int configId);
void FlyingObjectAdStartTimer(FlyingObject& self);

namespace FlyingObjectSystem {

void Complete(FlyingObject& self);
void Activate(FlyingObject& self);
Ref<FlyingObjectComponent> GetComponent(const FlyingObject& self);

// The pool that offers are drawn from. A kind enters it only while its bonus would be of use.
bool CheckCanAddTemp(const FlyingObject& self);
void AddTemp(FlyingObject& self);

// What the player has of it now, as a fraction: 0.5 for 50 %. Bonuses for a while lengthen each other, and the last one
// taken says how great they are.
float GetValue(const FlyingObject& self);
bool HasTimer(const FlyingObject& self);
bool HasBounsTimes(const FlyingObject& self);
void SetBonusInfoId(FlyingObject& self, int bonusInfoId);  // the bonus taken last
void FinishAction(FlyingObject& self);
void ContinueActionTimer(FlyingObject& self);
void ReduceBounsTimes(FlyingObject& self);  // a visit came sooner

void ClaimActionReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus);
void ClaimPermanentlyReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus);
void ClaimBounsTimesReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus);
void ClaimAirDropReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus);
void ClaimOceanTradeTimeReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus);

}  // namespace FlyingObjectSystem

}  // namespace Corvane
