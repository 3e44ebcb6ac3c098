#include "features/flying_objects/flying_object.h"

#include <algorithm>
#include <utility>

#include "app/shell/probability_helper.h"
#include "config/tables.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_group.h"
#include "features/ocean_trade/ocean_trade.h"
#include "framework/entity/root.h"
#include "model/kit/feature.h"
#include "model/timer_invoke_type.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(FlyingObject& self, int configId) {
    self.configId = configId;
    FlyingObjectSystem::Complete(self);
}

const DocFlyingObject& FlyingObject::DocData() const {
    return Config().TbFlyingObject.Get(configId);
}

const DocFlyingObjectBonusInfo* FlyingObject::DocBonusInfo() const {
    return Config().TbFlyingObjectBonusInfo.GetOrDefault(docFlyingObjectBonusInfoId);
}

void FlyingObjectAdStartTimer(FlyingObject& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) FlyingObjectSystem::FinishAction(self);
}

namespace FlyingObjectSystem {

namespace {

FlyingObjectComponent& OwnerOf(const FlyingObject& self) {
    return *self.GetParent<FlyingObjectComponent>();
}

AirDropComponent& AirDropsOf(const FlyingObject& self) {
    return *OwnerOf(self).GetComponent<AirDropComponent>();
}

}  // namespace

void Complete(FlyingObject& self) {
    const DocFlyingObject* row = Config().TbFlyingObject.GetOrDefault(self.configId);
    if (!row) return;  // its owner ends it
    self.type = row->Type;
    self.featureComponent = AddOrGetChild<WrapFeatureComponent>(self, row->FeatureId);
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

void Activate(FlyingObject& self) {
    if (WrapFeatureComponentSystem::DoActivate(*self.featureComponent)) AddTemp(self);
}

bool IsActivate(const FlyingObject& self) {
    return self.featureComponent->active;
}

void AddTemp(FlyingObject& self) {
    if (CheckCanAddTemp(self)) FlyingObjectComponentSystem::AddTemp(OwnerOf(self), self.DocData());
}

bool CheckCanAddTemp(const FlyingObject& self) {
    if (!IsActivate(self)) return false;
    auto ocean = self.DomainScene()->GetComponent<OceanTradeComponent>();
    switch (self.type) {
        case EFlyingObjectType::HelicopterResupplyTime:
            return self.bounsTimes < 1;
        case EFlyingObjectType::SmallAirDrop:
        case EFlyingObjectType::MediumAirDrop:
        case EFlyingObjectType::LargeAirDrop:
            return AirDropComponentSystem::CanAppearAirDrop(AirDropsOf(self));
        case EFlyingObjectType::OceanTradeTime:
            return ocean && OceanTradeComponentSystem::CanAddGameTime(*ocean);
        case EFlyingObjectType::OceanTradeGem:
            return ocean && FeatureSystem::IsActivate(*ocean);
        default:
            return true;
    }
}

float GetValue(const FlyingObject& self) {
    bool isSooner = self.type == EFlyingObjectType::HelicopterResupplyTime && self.bounsTimes > 0;
    const DocFlyingObjectBonusInfo* latest = isSooner || HasTimer(self) ? self.DocBonusInfo() : nullptr;
    if (!latest) return self.permanentlyValue;
    return isSooner ? latest->RewardValue : self.permanentlyValue + latest->RewardValue;
}

bool HasTimer(const FlyingObject& self) {
    return self.actionTimer->hasTimer;
}

void ClaimActionReward(FlyingObject& self, int bonusId) {
    constexpr std::int64_t millisecondsInSecond = 1000;
    self.docFlyingObjectBonusInfoId = bonusId;
    std::int64_t duration = static_cast<std::int64_t>(self.DocBonusInfo()->RewardDuration) * millisecondsInSecond;
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::FlyingObjectStart,
                                                              duration, self)) {
        Publish(self, FlyingObjectActionStartEvent{self});
    }
}

void ClaimPermanentlyReward(FlyingObject& self, int bonusId) {
    self.docFlyingObjectBonusInfoId = bonusId;
    self.permanentlyValue += self.DocBonusInfo()->RewardValue;
    if (!self.DocData().Repeatable) AddTemp(self);
}

void ClaimBounsTimesReward(FlyingObject& self, int bonusId) {
    self.docFlyingObjectBonusInfoId = bonusId;
    self.bounsTimes = self.DocData().BounsTimes;
}

void ClaimAirDropReward(FlyingObject& self, int bonusId) {
    self.docFlyingObjectBonusInfoId = bonusId;
    auto quality = self.DocBonusInfo()->QualityTyp;
    if (AirDropComponentSystem::AddAirDrop(AirDropsOf(self), self.type, quality)) AddTemp(self);
}

void ClaimOceanTradeTimeReward(FlyingObject& self, int bonusId) {
    self.docFlyingObjectBonusInfoId = bonusId;
    auto ocean = self.DomainScene()->GetComponent<OceanTradeComponent>();
    if (ocean && OceanTradeComponentSystem::AddGameTime(*ocean, self.DocBonusInfo()->RewardValue)) AddTemp(self);
}

void FinishAction(FlyingObject& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    AddTemp(self);
    FlyingObjectComponentSystem::CheckGroup(OwnerOf(self), self);
    Publish(self, FlyingObjectActionStopEvent{self});
}

void ReduceBounsTimes(FlyingObject& self) {
    self.bounsTimes--;
    if (self.bounsTimes > 0) return;
    AddTemp(self);
    FlyingObjectComponentSystem::CheckGroup(OwnerOf(self), self);
}

void ContinueActionTimer(FlyingObject& self) {
    if (!WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::FlyingObjectStart, self)) {
        return;
    }
    FlyingObjectComponentSystem::RemoveTemp(OwnerOf(self), self.DocData());
    Publish(self, FlyingObjectActionStartEvent{self});
}

}  // namespace FlyingObjectSystem

void Awake(FlyingObjectComponent& self) {
    FlyingObjectComponentSystem::Complete(self);
}

namespace FlyingObjectComponentSystem {

namespace {

// A row of the list, as likely as its weight is great.
template <class Row>
const Row* Draw(const std::vector<const Row*>& rows) {
    std::vector<int> weights;
    for (const Row* row : rows) weights.push_back(row->Weight);
    int drawn = ProbabilityHelper::GetWeightedRandom(weights);
    return drawn < 0 ? nullptr : rows[static_cast<std::size_t>(drawn)];
}

std::vector<const DocFlyingObjectBonusInfo*> BonusesOf(EFlyingObjectType type) {
    std::vector<const DocFlyingObjectBonusInfo*> bonuses;
    for (const DocFlyingObjectBonusInfo& row : Config().TbFlyingObjectBonusInfo.DataList()) {
        if (row.Type == type) bonuses.push_back(&row);
    }
    return bonuses;
}

}  // namespace

void Complete(FlyingObjectComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbFlyingObjectConfig->FlyingObjectFeatureId);
    self.AddOrGetComponent<AirDropComponent>();
    CompleteRows(self, self.childDict, Config().TbFlyingObject.DataList());
    CompleteRows(self, self.groupChildDict,
                 ChainOf(Config().TbFlyingObjectGroup, GetWorld(self)->DocData().FlyingObjectGroupId));
}

void Activate(FlyingObjectComponent& self, int producerId, int producerLevel) {
    // First, because crates are offered only while there is a place for them.
    AirDropComponentSystem::Activate(*self.GetComponent<AirDropComponent>(), producerId, producerLevel);
    if (WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) {
        for (const auto& kind : self.childDict.All()) FlyingObjectSystem::Activate(*kind);
        FeatureSystem::PublishActivate(self);
    }
    for (const auto& group : self.groupChildDict.All()) {
        FlyingObjectGroupSystem::Activate(*group, producerId, producerLevel);
    }
}

Ref<World> GetWorld(const FlyingObjectComponent& self) {
    return self.GetParent<World>();
}

Ref<FlyingObject> GetChild(const FlyingObjectComponent& self, EFlyingObjectType type) {
    auto found = std::ranges::find_if(self.childDict, [type](const auto& kind) { return kind->type == type; });
    return found == self.childDict.end() ? Ref<FlyingObject>() : Ref<FlyingObject>(*found);
}

bool HasReddot(const FlyingObjectComponent& self) {
    return std::ranges::any_of(self.groupChildDict, [](const auto& group) { return group->onApron; });
}

void ContinueActionTimer(FlyingObjectComponent& self) {
    if (!FeatureSystem::IsActivate(self)) return;
    for (const auto& kind : self.childDict.All()) {
        FlyingObjectSystem::Activate(*kind);  // one that the game has gained since
        FlyingObjectSystem::AddTemp(*kind);
        FlyingObjectSystem::ContinueActionTimer(*kind);
    }
    AirDropComponentSystem::ContinueActionTimer(*self.GetComponent<AirDropComponent>());
}

void StartReappear(FlyingObjectComponent& self) {
    for (const auto& group : self.groupChildDict.All()) FlyingObjectGroupSystem::ContinueReappear(*group);
}

void AddTemp(FlyingObjectComponent& self, const DocFlyingObject& row) {
    if (!std::ranges::count(self.tempFlyingObjects, &row)) self.tempFlyingObjects.push_back(&row);
}

void RemoveTemp(FlyingObjectComponent& self, const DocFlyingObject& row) {
    if (!row.Repeatable) std::erase(self.tempFlyingObjects, &row);
}

std::vector<FlyingObjectRewardItemInfo> RandomRewards(FlyingObjectComponent& self) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    int count = self.isUnlockHighest ? config.HighestCount : config.InitCount;
    std::vector<FlyingObjectRewardItemInfo> offers;
    std::set<int> kinds;
    while (std::ssize(offers) < count) {
        auto offer = RandomRewardItemInfo(self, kinds);
        if (!offer) break;
        kinds.insert(offer->docFlyingObjectId);
        offers.push_back(*offer);
    }
    return offers;
}

std::optional<FlyingObjectRewardItemInfo> RandomRewardItemInfo(FlyingObjectComponent& self,
                                                               const std::set<int>& offeredKinds) {
    std::vector<const DocFlyingObject*> fresh = self.tempFlyingObjects;
    std::erase_if(fresh, [&](const DocFlyingObject* row) { return offeredKinds.contains(row->Id); });
    const DocFlyingObject* kind = Draw(fresh);
    if (!kind) kind = Draw(self.tempFlyingObjects);
    const DocFlyingObjectBonusInfo* bonus = kind ? Draw(BonusesOf(kind->Type)) : nullptr;
    if (!bonus) return std::nullopt;
    RemoveTemp(self, *kind);
    return FlyingObjectRewardItemInfo{kind->Id, bonus->Id};
}

void CheckGroup(FlyingObjectComponent& self, FlyingObject& ended) {
    for (const auto& group : self.groupChildDict.All()) FlyingObjectGroupSystem::RemoveAction(*group, ended);
}

}  // namespace FlyingObjectComponentSystem

namespace FlyingObjectHelper {

namespace {

Ref<FlyingObject> Get(const World& world, EFlyingObjectType type) {
    auto component = GetComponent(world);
    return component ? FlyingObjectComponentSystem::GetChild(*component, type) : nullptr;
}

std::vector<Ref<FlyingObjectComponent>> OfAllWorlds(const EntityScene& scene) {
    std::vector<Ref<FlyingObjectComponent>> components;
    for (const auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        components.push_back(GetComponent(*world));
    }
    return components;
}

}  // namespace

Ref<FlyingObjectComponent> GetComponent(const World& world) {
    return world.GetComponent<FlyingObjectComponent>();
}

bool IsActivate(const EntityScene& scene) {
    return std::ranges::any_of(OfAllWorlds(scene),
                               [](const auto& component) { return FeatureSystem::IsActivate(*component); });
}

float GetValue(const World& world, EFlyingObjectType type) {
    auto kind = Get(world, type);
    return kind ? FlyingObjectSystem::GetValue(*kind) : 0;
}

bool IsRunning(const World& world, EFlyingObjectType type) {
    auto kind = Get(world, type);
    return kind && FlyingObjectSystem::HasTimer(*kind);
}

}  // namespace FlyingObjectHelper

void HelicopterBuyEventUnlockHighest(EntityScene& scene, const HelicopterBuyEvent&) {
    for (const auto& component : FlyingObjectHelper::OfAllWorlds(scene)) component->isUnlockHighest = true;
}

void OceanTradeActivateEventCheckAddTemp(EntityScene& scene, const OceanTradeActivateEvent&) {
    for (const auto& component : FlyingObjectHelper::OfAllWorlds(scene)) {
        for (auto type : {EFlyingObjectType::OceanTradeTime, EFlyingObjectType::OceanTradeGem}) {
            auto kind = FlyingObjectComponentSystem::GetChild(*component, type);
            if (kind) FlyingObjectSystem::AddTemp(*kind);
        }
    }
}

}  // namespace Corvane
