#include "features/flying_objects/air_drop.h"

#include <algorithm>

#include "config/tables.h"
#include "features/flying_objects/flying_object.h"
#include "framework/events/publish.h"
#include "model/kit/feature.h"
#include "model/timer_invoke_type.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(AirDrop& self, int configId) {
    self.configId = configId;
    AirDropSystem::Complete(self);
}

const DocAirDrop& AirDrop::DocData() const {
    return Config().TbAirDrop.Get(configId);
}

void AirDropStartTimer(AirDrop& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.appearTimer)) Publish(self, AirDropActionStopEvent{self});
}

namespace {

constexpr std::int64_t kMillisecondsInSecond = 1000;

// What the table says of each crate there is.
struct Crate {
    EFlyingObjectType type;
    FlyingObjectQualityType quality;
    std::int64_t DocFlyingObjectConfig::*seconds;
    ConfigMap<ERewardType, int> DocFlyingObjectConfig::*rewards;
};

constexpr Crate crates[] = {
    {EFlyingObjectType::SmallAirDrop, FlyingObjectQualityType::Blue, &DocFlyingObjectConfig::SBAirDropAppearDuration,
     &DocFlyingObjectConfig::SBAirDropRewards},
    {EFlyingObjectType::SmallAirDrop, FlyingObjectQualityType::Golden, &DocFlyingObjectConfig::SGAirDropAppearDuration,
     &DocFlyingObjectConfig::SGAirDropRewards},
    {EFlyingObjectType::MediumAirDrop, FlyingObjectQualityType::Blue, &DocFlyingObjectConfig::MBAirDropAppearDuration,
     &DocFlyingObjectConfig::MBAirDropRewards},
    {EFlyingObjectType::MediumAirDrop, FlyingObjectQualityType::Golden, &DocFlyingObjectConfig::MGAirDropAppearDuration,
     &DocFlyingObjectConfig::MGAirDropRewards},
    {EFlyingObjectType::LargeAirDrop, FlyingObjectQualityType::Golden, &DocFlyingObjectConfig::LGAirDropAppearDuration,
     &DocFlyingObjectConfig::LGAirDropRewards},
};

const Crate* FindCrate(EFlyingObjectType type, FlyingObjectQualityType quality) {
    auto crate = std::ranges::find_if(
        crates, [&](const Crate& crate) { return crate.type == type && crate.quality == quality; });
    return crate == std::end(crates) ? nullptr : crate;
}

std::vector<RewardItem> RewardsOf(EFlyingObjectType type, FlyingObjectQualityType quality) {
    std::vector<RewardItem> rewards;
    const Crate* crate = FindCrate(type, quality);
    if (!crate) return rewards;
    for (const auto& [reward, count] : *Config().TbFlyingObjectConfig.*crate->rewards) {
        RewardHelper::AddRewardItem(rewards, reward, count);
    }
    return rewards;
}

std::int64_t SkipDurationOf(EFlyingObjectType size) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    if (size == EFlyingObjectType::LargeAirDrop) return config.LargeSkipAirDropDuration;
    if (size == EFlyingObjectType::MediumAirDrop) return config.MediumSkipAirDropDuration;
    return config.SmallSkipAirDropDuration;
}

}  // namespace

namespace AirDropSystem {

void Complete(AirDrop& self) {
    const DocAirDrop* row = Config().TbAirDrop.GetOrDefault(self.configId);
    if (row) self.AddOrGetComponent<WrapFeatureComponent>(row->FeatureId);
    self.appearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

bool IsActivate(const AirDrop& self) {
    return self.GetComponent<WrapFeatureComponent>()->active;
}

bool HasTiemr(const AirDrop& self) {
    return self.appearTimer->hasTimer;
}

bool IsReady(const AirDrop& self) {
    return IsActivate(self) && !self.isEmpty && !HasTiemr(self);
}

void SetInfo(AirDrop& self, EFlyingObjectType type, FlyingObjectQualityType quality) {
    self.type = type;
    self.Quality = quality;
    self.isEmpty = false;
    const Crate* crate = FindCrate(type, quality);
    std::int64_t seconds = crate ? *Config().TbFlyingObjectConfig.*crate->seconds : 0;
    if (WrapRepeatedRestTimerSystem::Start(*self.appearTimer, TimerInvokeType::AirDropReappear,
                                           seconds * kMillisecondsInSecond, self)) {
        Publish(self, AirDropActionStartEvent{self});
    }
    Publish(self, AirDropSetInfoEvent{self});
}

void ContinueActionTimer(AirDrop& self) {
    if (WrapRepeatedRestTimerSystem::Continue(*self.appearTimer, TimerInvokeType::AirDropReappear)) {
        Publish(self, AirDropActionStartEvent{self});
    } else {
        WrapRepeatedRestTimerSystem::Finish(*self.appearTimer);
        Publish(self, AirDropActionStopEvent{self});
    }
}

bool SkipTime(AirDrop& self) {
    if (!WrapRepeatedRestTimerSystem::SkipTime(*self.appearTimer, SkipDurationOf(self.type) * kMillisecondsInSecond)) {
        return false;
    }
    Publish(self, AirDropActionStopEvent{self});
    return true;
}

std::vector<RewardItem> GetRewards(const AirDrop& self) {
    return RewardsOf(self.type, self.Quality);
}

void CliamRewards(AirDrop& self) {
    if (!IsReady(self)) return;
    RewardHelper::GetRewards(*self.DomainScene(), GetRewards(self));
    self.isEmpty = true;
    Publish(self, AirDropClaimRewardEvent{self});
}

const char* GetDescKey(const AirDrop& self) {
    if (self.type == EFlyingObjectType::LargeAirDrop) return "空投界面/描述3";
    return self.type == EFlyingObjectType::MediumAirDrop ? "空投界面/描述2" : "空投界面/描述1";
}

}  // namespace AirDropSystem

void Awake(AirDropComponent& self) {
    AirDropComponentSystem::Complete(self);
}

namespace AirDropComponentSystem {

namespace {

template <class Condition>
Ref<AirDrop> FirstWith(const AirDropComponent& self, Condition condition) {
    auto found = std::ranges::find_if(self.childDict, [&](const auto& place) { return condition(*place); });
    return found == self.childDict.end() ? Ref<AirDrop>() : Ref<AirDrop>(*found);
}

Ref<AirDrop> GetEmptyAirDrop(const AirDropComponent& self) {
    return FirstWith(self, [](const AirDrop& place) { return AirDropSystem::IsActivate(place) && place.isEmpty; });
}

}  // namespace

void Complete(AirDropComponent& self) {
    auto world = self.GetParent<FlyingObjectComponent>()->GetParent<World>();
    CompleteRows(self, self.childDict, ChainOf(Config().TbAirDrop, world->DocData().AirDropId));
}

void Activate(AirDropComponent& self, int producerId, int producerLevel) {
    for (const auto& place : self.childDict.All()) {
        auto gate = place->GetComponent<WrapFeatureComponent>();
        if (WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) {
            Publish(*place, AirDropActivateEvent{place});
        }
    }
}

bool CanAppearAirDrop(const AirDropComponent& self) {
    return GetEmptyAirDrop(self) != nullptr;
}

Ref<AirDrop> GetReady(const AirDropComponent& self) {
    return FirstWith(self, AirDropSystem::IsReady);
}

bool HasReddot(const AirDropComponent& self) {
    return GetReady(self) != nullptr;
}

void ContinueActionTimer(AirDropComponent& self) {
    for (const auto& place : self.childDict.All()) AirDropSystem::ContinueActionTimer(*place);
}

bool AddAirDrop(AirDropComponent& self, EFlyingObjectType type, FlyingObjectQualityType quality) {
    if (auto place = GetEmptyAirDrop(self)) {
        AirDropSystem::SetInfo(*place, type, quality);
    } else {
        RewardHelper::GetRewards(*self.DomainScene(), RewardsOf(type, quality));
    }
    return CanAppearAirDrop(self);
}

}  // namespace AirDropComponentSystem

}  // namespace Corvane
