/*
 * Runs one kind of bonus in a world, from the claim to its end, and decides when the kind may be
 * offered again. A claim starts a timer, raises a lasting value, sets a number of visits, places a
 * crate or adds trade time; GetValue works out what the player has of it now. CheckCanAddTemp
 * guards the way into the pool of the parent FlyingObjectComponent. When a timed bonus or the last
 * visit ends, the kind tries to enter the pool again and the groups are told.
 */
#include "features/flying_objects/flying_object.h"

#include "config/rows/flying_object.h"
#include "config/tables.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/ocean_trade/ocean_trade.h"
#include "model/kit/feature.h"

namespace Corvane {

const DocFlyingObject& FlyingObject::DocData() const {
    return Config().TbFlyingObject.Get(configId);
}
const DocFlyingObjectBonusInfo* FlyingObject::DocBonusInfo() const {
    return Config().TbFlyingObjectBonusInfo.GetOrDefault(docFlyingObjectBonusInfoId);
}

void Awake(FlyingObject& self, int configId) {
    self.configId = configId;
    FlyingObjectSystem::Complete(self);
}

void FlyingObjectAdStartTimer(FlyingObject& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) FlyingObjectSystem::FinishAction(self);
}

namespace FlyingObjectSystem {

namespace {

void CheckGroup(FlyingObject& self) {
    FlyingObjectComponentSystem::CheckGroup(*GetComponent(self), self);
}

}  // namespace

void Complete(FlyingObject& self) {
    // The link is not saved, so a gate that is already a child is taken up here; without this loop
    // a second run would add another.
    for (auto& gate : self.Children<WrapFeatureComponent>()) self.featureComponent = gate;
    if (!self.featureComponent) self.featureComponent = self.AddChild<WrapFeatureComponent>(self.DocData().FeatureId);
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

void Activate(FlyingObject& self) {
    if (WrapFeatureComponentSystem::DoActivate(*self.featureComponent)) AddTemp(self);
}

Ref<FlyingObjectComponent> GetComponent(const FlyingObject& self) {
    return self.GetParent<FlyingObjectComponent>();
}

bool CheckCanAddTemp(const FlyingObject& self) {
    if (!FeatureSystem::IsActivate(self)) return false;
    auto trade = OceanTradeHelper::GetComponent(*self.DomainScene());
    switch (self.DocData().Type) {
        case EFlyingObjectType::HelicopterResupplyTime:
            // Visits that are left have to be used up before a sooner return is offered again.
            return !HasBounsTimes(self);
        case EFlyingObjectType::SmallAirDrop:
        case EFlyingObjectType::MediumAirDrop:
        case EFlyingObjectType::LargeAirDrop:
            return AirDropComponentSystem::CanAppearAirDrop(
                *FlyingObjectSystem::GetComponent(self)->GetComponent<AirDropComponent>());
        case EFlyingObjectType::OceanTradeTime:
            return trade && OceanTradeComponentSystem::CanAddGameTime(*trade);
        case EFlyingObjectType::OceanTradeGem:
            return trade && FeatureSystem::IsActivate(*trade);
        default:
            return true;
    }
}

void AddTemp(FlyingObject& self) {
    if (CheckCanAddTemp(self)) FlyingObjectComponentSystem::AddTemp(*GetComponent(self), self.DocData());
}

float GetValue(const FlyingObject& self) {
    const DocFlyingObjectBonusInfo* bonus = self.DocBonusInfo();
    if (!bonus) return self.permanentlyValue;
    if (bonus->Type == EFlyingObjectType::HelicopterResupplyTime && HasBounsTimes(self)) return bonus->RewardValue;
    // With a lasting 0.5 and a timed bonus of 1, this gives 1.5 while the timer runs and 0.5 after
    // it. A lasting bonus can set the bonus id too, but without a timer its value is not added a
    // second time.
    return HasTimer(self) ? self.permanentlyValue + bonus->RewardValue : self.permanentlyValue;
}

bool HasTimer(const FlyingObject& self) {
    return self.actionTimer->hasTimer;
}

bool HasBounsTimes(const FlyingObject& self) {
    return self.bounsTimes > 0;
}

void SetBonusInfoId(FlyingObject& self, int bonusInfoId) {
    self.docFlyingObjectBonusInfoId = bonusInfoId;
}

void FinishAction(FlyingObject& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    // Before the groups are told, so that whatever RemoveAction sets off sees the pool as it is
    // after the end.
    AddTemp(self);
    CheckGroup(self);
    Publish(self, FlyingObjectActionStopEvent{self});
}

void ContinueActionTimer(FlyingObject& self) {
    if (!WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::FlyingObjectStart, self)) {
        return;
    }
    FlyingObjectComponentSystem::RemoveTemp(*GetComponent(self), self.DocData());
    Publish(self, FlyingObjectActionStartEvent{self});
}

// Call it only while HasBounsTimes is true. From 3, two calls just count down; the third brings
// the count to 0, and only then does CheckCanAddTemp let a sooner return into the pool.
void ReduceBounsTimes(FlyingObject& self) {
    self.bounsTimes--;
    if (HasBounsTimes(self)) return;
    AddTemp(self);
    CheckGroup(self);
}

void ClaimActionReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus) {
    SetBonusInfoId(self, bonus.Id);
    // Widened before the product, so that a long duration in ms does not overflow an int; 300 s
    // gives 300000.
    std::int64_t duration = static_cast<std::int64_t>(bonus.RewardDuration) * 1000;
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::FlyingObjectStart,
                                                              duration, self)) {
        Publish(self, FlyingObjectActionStartEvent{self});
    }
}

void ClaimPermanentlyReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus) {
    if (!HasTimer(self)) SetBonusInfoId(self, bonus.Id);  // a bonus that runs out later keeps its own value until then
    self.permanentlyValue += bonus.RewardValue;
    // A kind that is not Repeatable left the pool when it was drawn, so it has to be put back;
    // RemoveTemp keeps a Repeatable one there.
    if (!self.DocData().Repeatable) AddTemp(self);
}

void ClaimBounsTimesReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus) {
    SetBonusInfoId(self, bonus.Id);
    // Set, not added: visits left over from before do not pile up.
    self.bounsTimes = self.DocData().BounsTimes;
}

void ClaimAirDropReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus) {
    SetBonusInfoId(self, bonus.Id);
    auto airDrops = GetComponent(self)->GetComponent<AirDropComponent>();
    // True means that one more crate would fit. Otherwise a kind that left the pool stays out
    // until AddCrates runs, for instance when CliamRewards has freed a place.
    if (AirDropComponentSystem::AddAirDrop(*airDrops, bonus.Type, bonus.QualityTyp)) AddTemp(self);
}

void ClaimOceanTradeTimeReward(FlyingObject& self, const DocFlyingObjectBonusInfo& bonus) {
    SetBonusInfoId(self, bonus.Id);
    auto trade = OceanTradeHelper::GetComponent(*self.DomainScene());
    if (OceanTradeComponentSystem::AddGameTime(*trade, bonus.RewardValue)) AddTemp(self);
}

}  // namespace FlyingObjectSystem

}  // namespace Corvane
