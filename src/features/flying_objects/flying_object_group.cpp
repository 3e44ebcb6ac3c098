/*
 * Runs the cycle of a helipad: a wait, a visit with offers, and the bonuses that the visit leaves
 * running. The wait ends by timer or by payment in FinishReappear, which draws offers and sets
 * hasInfo through Start. Choosing an offer claims it at once, and Leave ends the visit and asks
 * for the next wait, which StartReappear refuses while a visit or a bonus holds the pad back.
 * After loading, FillActionFlyingObject must run before ContinueReappear, or a saved type whose
 * bonus is over would block the wait.
 */
#include "features/flying_objects/flying_object_group.h"

#include <algorithm>

#include "config/enums/equipment.h"
#include "config/enums/research.h"
#include "config/enums/season.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/tables.h"
#include "features/flying_objects/flying_object_component.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/feature.h"
#include "model/seams.h"
#include "model/world/world.h"

namespace Corvane {

bool IsAirDrop(const DocFlyingObject& kind) {
    return kind.Type == EFlyingObjectType::SmallAirDrop || kind.Type == EFlyingObjectType::MediumAirDrop ||
           kind.Type == EFlyingObjectType::LargeAirDrop;
}

void Awake(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info) {
    self.info = info;
}

namespace FlyingObjectRewardItemSystem {

namespace {

Ref<FlyingObject> GetFlyingObject(const FlyingObjectRewardItem& self) {
    return FlyingObjectGroupSystem::GetComponent(*GetGroup(self))->childDict.Get(self.DocData().Id);
}

// Pays out by the offer's kind and returns the child that stands for that kind. Money and gems
// don't touch the child, but it must exist for them too, since AddAction reads its row afterwards.
Ref<FlyingObject> ClaimReward(const FlyingObjectRewardItem& self) {
    using namespace FlyingObjectSystem;
    Ref<FlyingObject> flyingObject = GetFlyingObject(self);
    const DocFlyingObjectBonusInfo& bonus = self.DocBonusInfo();
    switch (self.DocData().Type) {
        case EFlyingObjectType::PerSecondIncome:
            ClaimMoneyReward(self);
            break;
        case EFlyingObjectType::FreeGem:
            ClaimGemReward(self);
            break;
        case EFlyingObjectType::HelicopterResupplyTime:
            ClaimBounsTimesReward(*flyingObject, bonus);
            break;
        case EFlyingObjectType::SmallAirDrop:
        case EFlyingObjectType::MediumAirDrop:
        case EFlyingObjectType::LargeAirDrop:
            ClaimAirDropReward(*flyingObject, bonus);
            break;
        case EFlyingObjectType::OceanTradeTime:
            ClaimOceanTradeTimeReward(*flyingObject, bonus);
            break;
        default:
            if (bonus.IsPermanently) {
                ClaimPermanentlyReward(*flyingObject, bonus);
            } else {
                ClaimActionReward(*flyingObject, bonus);
            }
    }
    return flyingObject;
}

}  // namespace

void Select(FlyingObjectRewardItem& self) {
    auto group = GetGroup(self);
    // IsMax has to be asked before isSelect is set: AddSelect silently refuses when the choice is
    // full, and the offer would stay marked though it gave nothing.
    if (self.isSelect || FlyingObjectGroupSystem::IsMax(*group)) return;
    self.isSelect = true;
    FlyingObjectGroupSystem::AddSelect(*group, self);
}

double GetMoneyReward(const FlyingObjectRewardItem& self) {
    auto world = FlyingObjectGroupSystem::GetWorld(*GetGroup(self));
    // Research is a share on top, so 1 is added: with an income of 100 a second, a first reward of
    // 60 and research of 0.25 the result is 100 * 60 * 1.25 = 7500.
    float research = Seams().researchSum(*world, ResearchItemType::FlyObjectRevenue, 0) + 1;
    return Formulas::GetTotalIncomeInSecond() * self.DocBonusInfo().RewardList.at(0) * research;
}

int GetGemReward(const FlyingObjectRewardItem& self) {
    return self.DocBonusInfo().RewardList.at(0);
}

void ClaimMoneyReward(const FlyingObjectRewardItem& self) {
    NumericHelper::AddCurrency(MoneyPrice(GetMoneyReward(self)));
}

void ClaimGemReward(const FlyingObjectRewardItem& self) {
    NumericHelper::AddCurrency(GemPrice(GetGemReward(self)));
}

Ref<FlyingObjectGroup> GetGroup(const FlyingObjectRewardItem& self) {
    return self.GetParent<FlyingObjectGroup>();
}

}  // namespace FlyingObjectRewardItemSystem

const DocFlyingObjectGroup& FlyingObjectGroup::DocData() const {
    return Config().TbFlyingObjectGroup.Get(configId);
}

void Awake(FlyingObjectGroup& self, int configId) {
    self.configId = configId;
    FlyingObjectGroupSystem::Complete(self);
}

namespace FlyingObjectGroupSystem {

namespace {

bool CanStartReappear(const FlyingObjectGroup& self) {
    return FeatureSystem::IsActivate(self) && !HasActionTimer(self) && !self.hasInfo;
}

void InitInfo(FlyingObjectGroup& self) {
    self.resetCount = GetMaxResetCount();
    self.selectItems.clear();
    // Leave doesn't empty the list, so the offers of the last visit end here. The exchange empties
    // it before they are disposed.
    for (const auto& old : std::exchange(self.list, {})) old->Dispose();
}

void Start(FlyingObjectGroup& self, const std::vector<FlyingObjectRewardItemInfo>& offers, bool skip) {
    if (!FeatureSystem::IsActivate(self) || self.hasInfo) return;
    self.hasInfo = true;
    InitInfo(self);
    for (const auto& offer : offers) self.list.push_back(self.AddChild<FlyingObjectRewardItem>(offer));
    Seams().startHelicopter(self, skip);
}

void FinishReappear(FlyingObjectGroup& self, bool skip) {
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    auto offers = FlyingObjectComponentSystem::RandomRewards(*GetComponent(self));
    // With nothing to offer, a new wait is asked for instead; hasInfo is still false then, or
    // StartReappear would refuse. The event below goes out in both cases.
    if (offers.empty()) {
        StartReappear(self);
    } else {
        Start(self, offers, skip);
    }
    Publish(self, FlyingObjectGroupFinishReappearEvent{self});
}

// A bonus that the pool doesn't hold while it runs holds its helicopter back.
void AddAction(FlyingObjectGroup& self, const Ref<FlyingObject>& taken) {
    if (taken->DocData().Repeatable || !FlyingObjectSystem::HasTimer(*taken) || taken->DocBonusInfo()->IsPermanently) {
        return;
    }
    // The two lists share one index, so they grow together here and shrink together in
    // RemoveAction. Only the types are saved.
    self.actionList.push_back(taken);
    self.flyingObjectTypes.push_back(static_cast<int>(taken->DocData().Type));
    Publish(self, FlyingObjectGroupActionChangeEvent{self});
}

void Grant(FlyingObjectGroup& self, const FlyingObjectRewardItem& offer) {
    AddAction(self, FlyingObjectRewardItemSystem::ClaimReward(offer));
}

bool IsTaken(const FlyingObjectGroup& self, const FlyingObjectRewardItem& offer) {
    return std::ranges::count(self.selectItems, &offer, &Link<FlyingObjectRewardItem>::Get) > 0;
}

bool IsKept(const FlyingObjectGroup& self) {
    return !self.keptChosen.empty() || !self.keptOpen.empty();
}

void ForgetVisit(FlyingObjectGroup& self) {
    self.keptChosen.clear();
    self.keptOpen.clear();
}

// As it is now, so that a new start brings neither other offers nor a choice for the second time.
void KeepVisit(FlyingObjectGroup& self) {
    ForgetVisit(self);
    for (const auto& offer : self.list) {
        (IsTaken(self, *offer) ? self.keptChosen : self.keptOpen).push_back(offer->DocBonusInfo().Id);
    }
}

void AddKeptOffer(FlyingObjectGroup& self, int bonusId, bool isChosen) {
    const DocFlyingObjectBonusInfo* bonus = Config().TbFlyingObjectBonusInfo.GetOrDefault(bonusId);
    // The ids come from a save. One whose bonus row or kind is gone gives a null kind, and that
    // offer alone is dropped, not the visit.
    auto kind = bonus ? FlyingObjectComponentSystem::GetChild(*GetComponent(self), bonus->Type) : nullptr;
    if (!kind) return;
    auto offer = self.AddChild<FlyingObjectRewardItem>(FlyingObjectRewardItemInfo{&kind->DocData(), bonus});
    // Set directly and not through Select, which would grant the bonus a second time.
    offer->isSelect = isChosen;
    self.list.push_back(offer);
    if (isChosen) {
        self.selectItems.push_back(offer);
    } else {
        FlyingObjectComponentSystem::RemoveTemp(*GetComponent(self), kind->DocData());
    }
}

// IsMax is asked once the list is complete, because its limit depends on the list's size. If no id
// could be restored, the limit is 0 and IsMax holds, so the visit is forgotten and hasInfo stays
// false.
void ContinueVisit(FlyingObjectGroup& self) {
    for (int bonusId : self.keptChosen) AddKeptOffer(self, bonusId, true);
    for (int bonusId : self.keptOpen) AddKeptOffer(self, bonusId, false);
    if (IsMax(self)) return ForgetVisit(self);  // only a choice would let it leave
    self.hasInfo = true;
    Seams().startHelicopter(self, true);
}

}  // namespace

void Complete(FlyingObjectGroup& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    self.reappearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

void FillActionFlyingObject(FlyingObjectGroup& self) {
    // The exchange empties the member first, so the loop can refill it with the types that still
    // run without changing the vector it walks.
    for (int type : std::exchange(self.flyingObjectTypes, {})) {
        auto child = FlyingObjectComponentSystem::GetChild(*GetComponent(self), static_cast<EFlyingObjectType>(type));
        if (!child || !FlyingObjectSystem::HasTimer(*child)) continue;  // nothing would ever end it
        self.actionList.push_back(child);
        self.flyingObjectTypes.push_back(type);
    }
}

void Activate(FlyingObjectGroup& self, int producerId, int producerLevel) {
    if (producerId != FeatureSystem::GateOf(self).DocData().ActiveId) return;
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    StartReappear(self);
    FeatureSystem::PublishActivate(self);
}

Ref<FlyingObjectComponent> GetComponent(const FlyingObjectGroup& self) {
    return self.GetParent<FlyingObjectComponent>();
}

Ref<World> GetWorld(const FlyingObjectGroup& self) {
    return FlyingObjectComponentSystem::GetWorld(*GetComponent(self));
}

void StartReappear(FlyingObjectGroup& self) {
    if (!CanStartReappear(self)) return;
    // The interval is worked out while the bonus still has its times; one is used up below, after
    // the timer has started. Reduced earlier, the last one would no longer shorten its wait.
    if (!WrapRepeatedRestTimerSystem::Start(*self.reappearTimer, TimerInvokeType::FlyingObjectReappear,
                                            GetReappearInterval(self), self)) {
        return;
    }
    auto sooner = FlyingObjectComponentSystem::GetChild(*GetComponent(self), EFlyingObjectType::HelicopterResupplyTime);
    if (sooner && FlyingObjectSystem::HasBounsTimes(*sooner)) FlyingObjectSystem::ReduceBounsTimes(*sooner);
    Publish(self, FlyingObjectGroupStartReappearEvent{self});
}

// A kept visit comes first: once it is restored, hasInfo is true and no wait starts beside it.
// Otherwise the saved timer goes on, and when it can't, a whole wait starts anew.
void ContinueReappear(FlyingObjectGroup& self) {
    if (IsKept(self)) ContinueVisit(self);
    if (!CanStartReappear(self)) return;
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.reappearTimer, TimerInvokeType::FlyingObjectReappear,
                                                        self)) {
        Publish(self, FlyingObjectGroupStartReappearEvent{self});
    } else {
        Restart(self);
    }
}

void Restart(FlyingObjectGroup& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    StartReappear(self);
}

// If the draw gave no offers, hasInfo is still false and nothing is kept. A visit already there
// when this is called is kept as well.
void SkipReappear(FlyingObjectGroup& self) {
    if (HasReappearTimer(self)) FinishReappear(self, true);
    if (self.hasInfo) KeepVisit(self);
}

bool HasReappearTimer(const FlyingObjectGroup& self) {
    return self.reappearTimer->hasTimer;
}

std::int64_t GetShortenedInterval(float part) {
    constexpr std::int64_t shortest = 1000;
    auto interval = static_cast<float>(Config().TbFlyingObjectConfig->FlyingObjectSpawnDuration);
    // A part of 0.25 turns 60000 into 45000. A part of 1 or more would give 0 or less, so 1000 is
    // used instead.
    auto shortened = static_cast<std::int64_t>((1 - part) * interval);
    return shortened < 1 ? shortest : shortened;
}

std::int64_t GetReappearInterval(const FlyingObjectGroup& self) {
    auto interval = static_cast<float>(Config().TbFlyingObjectConfig->FlyingObjectSpawnDuration);
    auto sooner = FlyingObjectComponentSystem::GetChild(*GetComponent(self), EFlyingObjectType::HelicopterResupplyTime);
    if (sooner && FlyingObjectSystem::HasBounsTimes(*sooner)) {
        return GetShortenedInterval(FlyingObjectSystem::GetValue(*sooner));
    }
    float research = Seams().researchSum(*GetWorld(self), ResearchItemType::FlyObjectCoolDown, 0);
    // Both boosts are added before dividing: 120000 with research 0.5 and a stat of 0.5 gives
    // 120000 / 2 = 60000.
    return static_cast<std::int64_t>(interval / (research + 1 + Seams().ceoStat(BonusType::HelicopterSpeedUp)));
}

bool HasActionTimer(const FlyingObjectGroup& self) {
    return !self.flyingObjectTypes.empty();
}

void RemoveAction(FlyingObjectGroup& self, FlyingObject& ended) {
    if (ended.DocData().Repeatable) return;
    auto action = std::ranges::find(self.actionList, &ended, &Link<FlyingObject>::Get);
    if (action != self.actionList.end()) {
        // The types go first, as their index is counted from an iterator that the erase of
        // actionList makes invalid.
        self.flyingObjectTypes.erase(self.flyingObjectTypes.begin() + (action - self.actionList.begin()));
        self.actionList.erase(action);
    }
    StartReappear(self);
    Publish(self, FlyingObjectGroupActionChangeEvent{self});
}

void SetArrived(FlyingObjectGroup& self, bool arrived) {
    self.onApron = arrived;
    Publish(self, FlyingObjectOnApronEvent{self});
}

bool IsHighestUnlock(const FlyingObjectGroup& self) {
    return GetComponent(self)->isUnlockHighest;
}

int GetMaxRewardCount(const FlyingObjectGroup& self) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    int count = IsHighestUnlock(self) ? config.HighestRewardCount : config.InitRewardCount;
    // Capped by the offers at hand: with a limit of 2 and one offer the result is 1, so IsMax can
    // still be reached.
    return std::min(count, static_cast<int>(self.list.size()));
}

bool IsMax(const FlyingObjectGroup& self) {
    return std::ssize(self.selectItems) >= GetMaxRewardCount(self);
}

void AddSelect(FlyingObjectGroup& self, FlyingObjectRewardItem& offer) {
    if (IsMax(self) || IsTaken(self, offer)) return;
    self.selectItems.push_back(offer);
    Grant(self, offer);  // at once: the player may leave before choosing all
    // A kept visit is written again after a choice, which moves the bonus from keptOpen to
    // keptChosen, so the next start doesn't offer it again.
    if (IsKept(self)) KeepVisit(self);
    Publish(self, FlyingObjectGroupSelectEvent{self});
}

bool CanReset(const FlyingObjectGroup& self) {
    return self.hasInfo && self.resetCount > 0;
}

int GetMaxResetCount() {
    return Config().TbFlyingObjectConfig->ResetCount;
}

void Reset(FlyingObjectGroup& self) {
    if (!CanReset(self)) return;
    self.resetCount--;
    FlyingObjectComponent& component = *GetComponent(self);
    for (const auto& item : self.list) {
        if (item->isSelect) continue;
        std::vector<FlyingObjectRewardItemInfo> others;
        for (const auto& other : self.list) {
            if (other != item) others.push_back(other->info);
        }
        if (!item->DocData().Repeatable) FlyingObjectComponentSystem::AddTemp(component, item->DocData());
        auto other = FlyingObjectComponentSystem::RandomRewardItemInfo(component, others);
        // A draw without a kind leaves the old offer in place.
        if (other.kind) item->info = other;
    }
    KeepVisit(self);
}

// Pays nothing itself, since AddSelect has already granted the chosen offers. With no choice made,
// the kinds go back to the pool; with at least one, the visit counts for the battle pass task.
void ClaimSelectReward(FlyingObjectGroup& self) {
    self.selectItems.empty() ? AddTemp(self) : Seams().addBattlePassTask(TaskType::FlyObject, 1);
}

void AddTemp(FlyingObjectGroup& self) {
    for (const auto& item : self.list) {
        FlyingObjectSystem::AddTemp(*GetComponent(self)->childDict.Get(item->DocData().Id));
    }
}

void ClaimAllReward(FlyingObjectGroup& self) {
    for (const auto& offer : self.list) {
        // Offers chosen before were granted then, so they are skipped. selectItems stays as it is,
        // so call this once in a visit.
        if (!IsTaken(self, *offer)) Grant(self, *offer);
    }
    Seams().addBattlePassTask(TaskType::FlyObject, 1);
}

// hasInfo has to be false before StartReappear, which refuses during a visit, and the kept ids
// must go, or the next start would bring this visit back. While a bonus still runs no wait starts
// here; RemoveAction asks for it later.
void Leave(FlyingObjectGroup& self) {
    Seams().sendHelicopterAway(self);
    self.hasInfo = false;
    ForgetVisit(self);
    SetArrived(self, false);
    StartReappear(self);
}

}  // namespace FlyingObjectGroupSystem

void FlyingObjectGroupReappearTimer(FlyingObjectGroup& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.reappearTimer)) FlyingObjectGroupSystem::FinishReappear(self, false);
}

}  // namespace Corvane
