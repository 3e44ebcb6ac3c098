#include "features/flying_objects/flying_object_group.h"

#include <algorithm>
#include <cmath>

#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/feature.h"
#include "model/seams.h"
#include "model/timer_invoke_type.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info) {
    FlyingObjectRewardItemSystem::Reset(self, info);
}

const DocFlyingObject& FlyingObjectRewardItem::DocData() const {
    return Config().TbFlyingObject.Get(docFlyingObjectId);
}

const DocFlyingObjectBonusInfo& FlyingObjectRewardItem::DocBonusInfo() const {
    return Config().TbFlyingObjectBonusInfo.Get(docFlyingObjectBonusInfoId);
}

namespace FlyingObjectRewardItemSystem {

namespace {

FlyingObjectGroup& GroupOf(const FlyingObjectRewardItem& self) {
    return *self.GetParent<FlyingObjectGroup>();
}

}  // namespace

void Select(FlyingObjectRewardItem& self) {
    FlyingObjectGroup& group = GroupOf(self);
    if (self.isSelect || FlyingObjectGroupSystem::IsMax(group)) return;
    self.isSelect = true;
    FlyingObjectGroupSystem::AddSelect(group, self);
}

void Reset(FlyingObjectRewardItem& self, const FlyingObjectRewardItemInfo& info) {
    self.isSelect = false;
    self.docFlyingObjectId = info.docFlyingObjectId;
    self.docFlyingObjectBonusInfoId = info.docFlyingObjectBonusInfoId;
}

void ClaimReward(FlyingObjectRewardItem& self) {
    FlyingObject& kind = *GetFlyingObject(self);
    const DocFlyingObjectBonusInfo& bonus = self.DocBonusInfo();
    switch (self.DocData().Type) {
        case EFlyingObjectType::PerSecondIncome:
            return NumericHelper::AddCurrency(MoneyPrice(GetMoneyReward(self)));
        case EFlyingObjectType::FreeGem:
            return NumericHelper::AddCurrency(GemPrice(GetGemReward(self)));
        case EFlyingObjectType::HelicopterResupplyTime:
            return FlyingObjectSystem::ClaimBounsTimesReward(kind, bonus.Id);
        case EFlyingObjectType::SmallAirDrop:
        case EFlyingObjectType::MediumAirDrop:
        case EFlyingObjectType::LargeAirDrop:
            return FlyingObjectSystem::ClaimAirDropReward(kind, bonus.Id);
        case EFlyingObjectType::OceanTradeTime:
            return FlyingObjectSystem::ClaimOceanTradeTimeReward(kind, bonus.Id);
        default:
            if (bonus.IsPermanently) return FlyingObjectSystem::ClaimPermanentlyReward(kind, bonus.Id);
            FlyingObjectSystem::ClaimActionReward(kind, bonus.Id);
    }
}

Ref<FlyingObject> GetFlyingObject(const FlyingObjectRewardItem& self) {
    return FlyingObjectComponentSystem::GetChild(*GroupOf(self).GetParent<FlyingObjectComponent>(),
                                                 self.DocData().Type);
}

double GetMoneyReward(const FlyingObjectRewardItem& self) {
    float research =
        Seams().researchSum(*FlyingObjectGroupSystem::GetWorld(GroupOf(self)), ResearchItemType::FlyObjectRevenue, 0);
    return NumericalCalculationComponentProducerSystem::GetTotalIncomeInSecond() *
           self.DocBonusInfo().RewardList.front() * (research + 1);
}

int GetGemReward(const FlyingObjectRewardItem& self) {
    return self.DocBonusInfo().RewardList.front();
}

}  // namespace FlyingObjectRewardItemSystem

void Awake(FlyingObjectGroup& self, int configId) {
    self.configId = configId;
    FlyingObjectGroupSystem::Complete(self);
}

const DocFlyingObjectGroup& FlyingObjectGroup::DocData() const {
    return Config().TbFlyingObjectGroup.Get(configId);
}

void FlyingObjectGroupReappearTimer(FlyingObjectGroup& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.reappearTimer)) FlyingObjectGroupSystem::FinishReappear(self, false);
}

namespace FlyingObjectGroupSystem {

namespace {

FlyingObjectComponent& OwnerOf(const FlyingObjectGroup& self) {
    return *self.GetParent<FlyingObjectComponent>();
}

void Start(FlyingObjectGroup& self, const std::vector<FlyingObjectRewardItemInfo>& offers, bool skip) {
    self.hasInfo = true;
    self.resetCount = GetMaxResetCount(self);
    for (const auto& offer : self.list) offer->Dispose();
    self.list.clear();
    self.selectItems.clear();
    for (const auto& offer : offers) self.list.push_back(self.AddChild<FlyingObjectRewardItem>(offer));
    Seams().startHelicopter(self, skip);
}

// Only what will end may hold it back.
void AddAction(FlyingObjectGroup& self, FlyingObject& claimed) {
    if (claimed.DocData().Repeatable || !FlyingObjectSystem::HasTimer(claimed)) return;
    self.flyingObjectTypes.push_back(static_cast<int>(claimed.type));
    Publish(self, FlyingObjectGroupActionChangeEvent{self});
}

// A film may end when the helicopter has left already.
void Claim(FlyingObjectGroup& self, const std::vector<Link<FlyingObjectRewardItem>>& offers) {
    if (!self.hasInfo) return;
    for (const auto& offer : offers) {
        FlyingObjectRewardItemSystem::ClaimReward(*offer);
        AddAction(self, *FlyingObjectRewardItemSystem::GetFlyingObject(*offer));
    }
    Seams().addBattlePassTask(TaskType::FlyObject, 1);
}

}  // namespace

void Complete(FlyingObjectGroup& self) {
    const DocFlyingObjectGroup* row = Config().TbFlyingObjectGroup.GetOrDefault(self.configId);
    if (row) self.AddOrGetComponent<WrapFeatureComponent>(row->FeatureId);
    self.reappearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

bool Activate(FlyingObjectGroup& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    if (producerId != gate->DocData().ActiveId) return false;
    if (!WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) return false;
    StartReappear(self);
    Publish(self, FlyingObjectGroupActivateEvent{self});
    return true;
}

bool IsActivate(const FlyingObjectGroup& self) {
    return self.GetComponent<WrapFeatureComponent>()->active;
}

Ref<World> GetWorld(const FlyingObjectGroup& self) {
    return FlyingObjectComponentSystem::GetWorld(OwnerOf(self));
}

bool CanStartReappear(const FlyingObjectGroup& self) {
    return IsActivate(self) && self.flyingObjectTypes.empty() && !self.hasInfo;
}

void StartReappear(FlyingObjectGroup& self) {
    if (!CanStartReappear(self)) return;
    if (!WrapRepeatedRestTimerSystem::Start(*self.reappearTimer, TimerInvokeType::FlyingObjectReappear,
                                            GetReappearInterval(self), self)) {
        return;
    }
    auto sooner = FlyingObjectComponentSystem::GetChild(OwnerOf(self), EFlyingObjectType::HelicopterResupplyTime);
    if (sooner && sooner->bounsTimes > 0) FlyingObjectSystem::ReduceBounsTimes(*sooner);
    Publish(self, FlyingObjectGroupStartReappearEvent{self});
}

void ContinueReappear(FlyingObjectGroup& self) {
    std::erase_if(self.flyingObjectTypes, [&](int type) {
        auto kind = FlyingObjectComponentSystem::GetChild(OwnerOf(self), static_cast<EFlyingObjectType>(type));
        return !kind || !FlyingObjectSystem::HasTimer(*kind);
    });
    if (!CanStartReappear(self)) return;
    if (!WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.reappearTimer, TimerInvokeType::FlyingObjectReappear,
                                                         self)) {
        return StartReappear(self);
    }
    Publish(self, FlyingObjectGroupStartReappearEvent{self});
}

void FinishReappear(FlyingObjectGroup& self, bool skip) {
    if (self.hasInfo) return;
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    auto offers = FlyingObjectComponentSystem::RandomRewards(OwnerOf(self));
    offers.empty() ? StartReappear(self) : Start(self, offers, skip);
    Publish(self, FlyingObjectGroupFinishReappearEvent{self});
}

void SkipReappear(FlyingObjectGroup& self) {
    FinishReappear(self, true);
}

bool HasReappearTimer(const FlyingObjectGroup& self) {
    return self.reappearTimer->hasTimer;
}

std::int64_t GetReappearInterval(const FlyingObjectGroup& self) {
    float full = static_cast<float>(Config().TbFlyingObjectConfig->FlyingObjectSpawnDuration);
    auto sooner = FlyingObjectComponentSystem::GetChild(OwnerOf(self), EFlyingObjectType::HelicopterResupplyTime);
    if (sooner && sooner->bounsTimes > 0) {
        auto interval = static_cast<std::int64_t>((1 - FlyingObjectSystem::GetValue(*sooner)) * full);
        return interval < 1 ? 1000 : interval;
    }
    float research = Seams().researchSum(*GetWorld(self), ResearchItemType::FlyObjectCoolDown, 0);
    return static_cast<std::int64_t>(full / ((research + 1) + Seams().ceoStat(BonusType::HelicopterSpeedUp)));
}

void SetArrived(FlyingObjectGroup& self, bool arrived) {
    self.onApron = arrived;
    Publish(self, FlyingObjectOnApronEvent{self});
}

void AddSelect(FlyingObjectGroup& self, FlyingObjectRewardItem& offer) {
    if (IsMax(self)) return;
    self.selectItems.push_back(offer);
    Publish(self, FlyingObjectGroupSelectEvent{self});
}

bool IsMax(const FlyingObjectGroup& self) {
    return std::ssize(self.selectItems) >= GetMaxRewardCount(self);
}

int GetMaxRewardCount(const FlyingObjectGroup& self) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    int count = IsHighestUnlock(self) ? config.HighestRewardCount : config.InitRewardCount;
    return std::min(count, static_cast<int>(self.list.size()));  // else nobody could choose enough
}

bool IsHighestUnlock(const FlyingObjectGroup& self) {
    return OwnerOf(self).isUnlockHighest;
}

void ClaimSelectReward(FlyingObjectGroup& self) {
    if (!self.selectItems.empty()) return Claim(self, self.selectItems);
    for (const auto& offer : self.list) {
        FlyingObjectSystem::AddTemp(*FlyingObjectRewardItemSystem::GetFlyingObject(*offer));
    }
}

void ClaimAllReward(FlyingObjectGroup& self) {
    Claim(self, self.list);
}

bool CanReset(const FlyingObjectGroup& self) {
    return self.hasInfo && self.resetCount > 0;
}

int GetMaxResetCount(const FlyingObjectGroup&) {
    return Config().TbFlyingObjectConfig->ResetCount;
}

void Reset(FlyingObjectGroup& self) {
    if (!CanReset(self)) return;
    self.resetCount--;
    FlyingObjectComponent& owner = OwnerOf(self);
    std::set<int> kinds;
    for (const auto& offer : self.list) kinds.insert(offer->docFlyingObjectId);
    for (const auto& offer : self.list) {
        if (offer->isSelect) continue;
        if (!offer->DocData().Repeatable) FlyingObjectComponentSystem::AddTemp(owner, offer->DocData());
        if (auto other = FlyingObjectComponentSystem::RandomRewardItemInfo(owner, kinds)) {
            kinds.insert(other->docFlyingObjectId);
            FlyingObjectRewardItemSystem::Reset(*offer, *other);
        }
    }
}

void Leave(FlyingObjectGroup& self) {
    if (!self.hasInfo) return;
    self.hasInfo = false;
    SetArrived(self, false);
    Seams().sendHelicopterAway(self);
    StartReappear(self);
}

std::vector<Ref<FlyingObject>> GetActions(const FlyingObjectGroup& self) {
    std::vector<Ref<FlyingObject>> actions;
    for (int type : self.flyingObjectTypes) {
        auto kind = FlyingObjectComponentSystem::GetChild(OwnerOf(self), static_cast<EFlyingObjectType>(type));
        if (kind) actions.push_back(kind);
    }
    return actions;
}

bool HasActionTimer(const FlyingObjectGroup& self) {
    return !self.flyingObjectTypes.empty();
}

void RemoveAction(FlyingObjectGroup& self, FlyingObject& ended) {
    if (ended.DocData().Repeatable) return;
    auto held = std::ranges::find(self.flyingObjectTypes, static_cast<int>(ended.type));
    if (held != self.flyingObjectTypes.end()) self.flyingObjectTypes.erase(held);
    StartReappear(self);
    Publish(self, FlyingObjectGroupActionChangeEvent{self});
}

}  // namespace FlyingObjectGroupSystem

}  // namespace Corvane
