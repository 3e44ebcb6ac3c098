/*
 * Keeps the places of a world where crates can lie. A place is empty, shut while appearTimer runs,
 * or ready to be opened, and it takes part only once its feature is active. AddAirDrop fills the
 * first free place through SetInfo, which starts the timer; when that runs out FinishAction
 * announces it, and CliamRewards empties the place and pays. Size and quality together pick the
 * row with the contents and the duration. After loading, ContinueActionTimer has to pick up the
 * timers again.
 */
#include "features/flying_objects/air_drop.h"

#include <algorithm>

#include "config/rows/flying_object.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "features/flying_objects/flying_object_component.h"
#include "model/kit/config_chain.h"
#include "model/kit/feature.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

// What the crates of each size and quality hold, and how long they stay shut.
struct Crate {
    EFlyingObjectType size;
    FlyingObjectQualityType quality;
    // A pointer to a member of the config row, not a number, so the table below can be constexpr
    // while the seconds are read from the config at each call.
    std::int64_t DocFlyingObjectConfig::*duration;
    ConfigMap<ERewardType, int> DocFlyingObjectConfig::*rewards;
};

// Null for a pair without a row, such as a large blue crate; GetActionDuration then gives 0 and
// GetRewards an empty list.
const Crate* CrateOf(const AirDrop& self) {
    using Doc = DocFlyingObjectConfig;
    using enum EFlyingObjectType;
    using enum FlyingObjectQualityType;
    // Static because the function returns a pointer into this array, which has to outlive the
    // call.
    static constexpr Crate crates[] = {
        {SmallAirDrop, Blue, &Doc::SBAirDropAppearDuration, &Doc::SBAirDropRewards},
        {SmallAirDrop, Golden, &Doc::SGAirDropAppearDuration, &Doc::SGAirDropRewards},
        {MediumAirDrop, Blue, &Doc::MBAirDropAppearDuration, &Doc::MBAirDropRewards},
        {MediumAirDrop, Golden, &Doc::MGAirDropAppearDuration, &Doc::MGAirDropRewards},
        {LargeAirDrop, Golden, &Doc::LGAirDropAppearDuration, &Doc::LGAirDropRewards},
    };
    auto crate = std::ranges::find_if(
        crates, [&](const Crate& crate) { return crate.size == self.type && crate.quality == self.quality; });
    return crate == std::end(crates) ? nullptr : crate;
}

// isEmpty starts as true, so without the feature test a place that has not opened yet would take a
// crate.
bool IsFree(const AirDrop& self) {
    return FeatureSystem::IsActivate(self) && self.isEmpty;
}

}  // namespace

const DocAirDrop& AirDrop::DocData() const {
    return Config().TbAirDrop.Get(configId);
}

void Awake(AirDrop& self, int configId) {
    self.configId = configId;
    AirDropSystem::Complete(self);
}

void AirDropStartTimer(AirDrop& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.appearTimer)) AirDropSystem::FinishAction(self);
}

namespace AirDropSystem {

// Sets the link, which is not saved, so it has to run before anything touches appearTimer. Both
// calls take what is there already, so a second run adds no second gate or timer.
void Complete(AirDrop& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    self.appearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

void SetInfo(AirDrop& self, EFlyingObjectType type, FlyingObjectQualityType quality) {
    self.type = type;
    self.quality = quality;
    self.isEmpty = false;
    // After the size and quality, because the duration is looked up by them.
    StartAction(self);
    Publish(self, AirDropSetInfoEvent{self});
}

void StartAction(AirDrop& self) {
    // The config has seconds and the timer wants ms: 90 becomes 90000.
    if (WrapRepeatedRestTimerSystem::Start(*self.appearTimer, TimerInvokeType::AirDropReappear,
                                           GetActionDuration(self) * 1000, self)) {
        Publish(self, AirDropActionStartEvent{self});
    }
}

// Also reached from ContinueActionTimer when there is nothing to continue, so the stop event does
// not prove that a crate has just become ready.
void FinishAction(AirDrop& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.appearTimer);
    Publish(self, AirDropActionStopEvent{self});
}

bool HasTiemr(const AirDrop& self) {
    return self.appearTimer->hasTimer;
}

bool IsReady(const AirDrop& self) {
    return FeatureSystem::IsActivate(self) && !self.isEmpty && !HasTiemr(self);
}

std::int64_t GetActionDuration(const AirDrop& self) {
    const Crate* crate = CrateOf(self);
    return crate ? (*Config().TbFlyingObjectConfig).*crate->duration : 0;
}

// Depends on the size alone, and is in ms already: 60 in the config gives 60000.
std::int64_t GetSkipDuration(const AirDrop& self) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    switch (self.type) {
        case EFlyingObjectType::LargeAirDrop:
            return config.LargeSkipAirDropDuration * 1000;
        case EFlyingObjectType::MediumAirDrop:
            return config.MediumSkipAirDropDuration * 1000;
        default:
            return config.SmallSkipAirDropDuration * 1000;
    }
}

bool SkipTime(AirDrop& self) {
    if (!WrapRepeatedRestTimerSystem::SkipTime(*self.appearTimer, GetSkipDuration(self))) return false;
    Publish(self, AirDropActionStopEvent{self});
    return true;
}

void ContinueActionTimer(AirDrop& self) {
    if (WrapRepeatedRestTimerSystem::Continue(*self.appearTimer, TimerInvokeType::AirDropReappear)) {
        Publish(self, AirDropActionStartEvent{self});
    } else {
        FinishAction(self);
    }
}

std::vector<RewardItem> GetRewards(const AirDrop& self) {
    std::vector<RewardItem> rewards;
    const Crate* crate = CrateOf(self);
    if (!crate) return rewards;
    for (const auto& [type, count] : (*Config().TbFlyingObjectConfig).*crate->rewards) {
        RewardHelper::AddRewardItem(rewards, type, count);
    }
    return rewards;
}

void CliamRewards(AirDrop& self) {
    if (!IsReady(self)) return;
    // Before AddCrates, which lets a crate kind back into the pool only if it finds a free place.
    // It also makes a second call stop at the test above, so nothing is paid twice.
    self.isEmpty = true;
    FlyingObjectComponentSystem::AddCrates(*self.GetParent<AirDropComponent>()->GetParent<FlyingObjectComponent>());
    // Still finds the right row, because emptying the place leaves type and quality as they were.
    RewardHelper::GetRewards(*self.DomainScene(), GetRewards(self));
    Publish(self, AirDropClaimRewardEvent{self});
}

const char* GetDescKey(const AirDrop& self) {
    switch (self.type) {
        case EFlyingObjectType::LargeAirDrop:
            return "空投界面/描述3";
        case EFlyingObjectType::MediumAirDrop:
            return "空投界面/描述2";
        default:
            return "空投界面/描述1";
    }
}

}  // namespace AirDropSystem

void Awake(AirDropComponent& self) {
    AirDropComponentSystem::Complete(self);
}

namespace AirDropComponentSystem {

namespace {

Ref<AirDrop> FirstPlace(const AirDropComponent& self, bool (*fits)(const AirDrop& place)) {
    auto found = std::ranges::find_if(self.childDict, [=](const auto& place) { return fits(*place); });
    return found == self.childDict.end() ? nullptr : Ref<AirDrop>(*found);
}

}  // namespace

void Complete(AirDropComponent& self) {
    const DocWorld& world = FlyingObjectComponentSystem::GetWorld(*self.GetParent<FlyingObjectComponent>())->DocData();
    CompleteRows(self, self.childDict, ChainOf(Config().TbAirDrop, world.AirDropId));
}

void Activate(AirDropComponent& self, int producerId, int producerLevel) {
    for (auto& airDrop : self.childDict.All()) FeatureSystem::Activate(*airDrop, producerId, producerLevel);
}

void ContinueActionTimer(AirDropComponent& self) {
    for (auto& airDrop : self.childDict.All()) AirDropSystem::ContinueActionTimer(*airDrop);
}

int CountEmpty(const AirDropComponent& self) {
    return static_cast<int>(std::ranges::count_if(self.childDict, [](const auto& place) { return IsFree(*place); }));
}

bool CanAppearAirDrop(const AirDropComponent& self) {
    return GetEmptyAirDrop(self) != nullptr;
}

Ref<AirDrop> GetEmptyAirDrop(const AirDropComponent& self) {
    return FirstPlace(self, IsFree);
}

// The answer is about the next crate, not this one. With two free places the first call fills one
// and gives true, the second fills the other and gives false, and a third gives false and drops
// its crate.
bool AddAirDrop(AirDropComponent& self, EFlyingObjectType type, FlyingObjectQualityType quality) {
    if (auto place = GetEmptyAirDrop(self)) AirDropSystem::SetInfo(*place, type, quality);
    return CanAppearAirDrop(self);
}

Ref<AirDrop> GetAirDrop(const AirDropComponent& self, int configId) {
    return self.childDict.Get(configId);
}

Ref<AirDrop> GetReady(const AirDropComponent& self) {
    return FirstPlace(self, AirDropSystem::IsReady);
}

bool HasReddot(const AirDropComponent& self) {
    return GetReady(self) != nullptr;
}

}  // namespace AirDropComponentSystem

}  // namespace Corvane
