/*
 * Ties together the helicopters of a world, the kinds of bonuses they bring and the places for
 * crates, and draws what a helicopter offers. Kinds enter the pool tempFlyingObjects while they
 * are of use; those that are not Repeatable leave it when they are drawn or their timer goes on.
 * The pool is not saved: ContinueActionTimer rebuilds it after loading, and so has to run before
 * StartReappear. RandomRewards draws a kind by weight and then one of its bonuses, with the
 * earlier draws in view. The helper functions answer for a world or a whole scene, and the event
 * handlers reach the components of all worlds.
 */
#include "features/flying_objects/flying_object_component.h"

#include <algorithm>

#include "config/rows/flying_object.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "features/flying_objects/air_drop.h"
#include "model/kit/config_chain.h"
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "shell/probability_helper.h"

namespace Corvane {

void Awake(FlyingObjectComponent& self) {
    FlyingObjectComponentSystem::Complete(self);
}

namespace FlyingObjectComponentSystem {

namespace {

// None if there is none that can be drawn.
template <class Row>
const Row* DrawByWeight(const std::vector<const Row*>& rows) {
    std::vector<int> weights;
    for (const Row* row : rows) weights.push_back(row->Weight);
    // The index drawn is that of a weight, so the weights must stay in the order of the rows. A
    // negative one means that nothing could be drawn.
    int drawn = ProbabilityHelper::GetWeightedRandom(weights);
    return drawn < 0 ? nullptr : rows[static_cast<std::size_t>(drawn)];
}

using Offers = std::vector<FlyingObjectRewardItemInfo>;

// Only what would be of use: no crate without a place for it, no sooner return beside another or while it lasts.
const DocFlyingObject* RandomDocFlyingObject(const FlyingObjectComponent& self, const Offers& others) {
    // Crates already offered beside this one have no place yet, so they are counted against the
    // free ones: with two free places and two crates in `others`, 2 < 2 fails and no third is
    // drawn.
    auto crates = std::ranges::count_if(others, [](const auto& other) { return IsAirDrop(*other.kind); });
    bool hasPlace = crates < AirDropComponentSystem::CountEmpty(*self.GetComponent<AirDropComponent>());
    // A copy, since what is ruled out for this draw stays in the pool for later ones.
    std::vector<const DocFlyingObject*> pool = self.tempFlyingObjects;
    std::erase_if(pool, [&](const DocFlyingObject* kind) {
        bool isOnce = kind->Type == EFlyingObjectType::HelicopterResupplyTime;
        // Asked again here because a kind can have lost its use since it entered the pool, for
        // example when the last free place was filled.
        return !FlyingObjectSystem::CheckCanAddTemp(*self.childDict.Get(kind->Id)) || (IsAirDrop(*kind) && !hasPlace) ||
               (isOnce && std::ranges::count(others, kind, &FlyingObjectRewardItemInfo::kind) > 0);
    });
    return DrawByWeight(pool);
}

const DocFlyingObjectBonusInfo* RandomDocFlyingObjectBonusInfo(const DocFlyingObject& kind) {
    std::vector<const DocFlyingObjectBonusInfo*> bonuses;
    for (const DocFlyingObjectBonusInfo& bonus : Config().TbFlyingObjectBonusInfo.DataList()) {
        // Matched by type, not by id, so two kinds of one type would share their bonuses.
        if (bonus.Type == kind.Type) bonuses.push_back(&bonus);
    }
    return DrawByWeight(bonuses);
}

}  // namespace

void Complete(FlyingObjectComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbFlyingObjectConfig->FlyingObjectFeatureId);
    CompleteRows(self, self.childDict, Config().TbFlyingObject.DataList());
    // The kinds above come from the whole table, the groups just from the chain that this world
    // names.
    CompleteRows(self, self.groupChildDict,
                 ChainOf(Config().TbFlyingObjectGroup, GetWorld(self)->DocData().FlyingObjectGroupId));
    self.AddOrGetComponent<AirDropComponent>();
    // Last, so that the kinds and the crate places exist when a group fills itself in.
    for (auto& group : self.groupChildDict.All()) FlyingObjectGroupSystem::FillActionFlyingObject(*group);
}

void Activate(FlyingObjectComponent& self, int producerId, int producerLevel) {
    // First, because crates enter the pool only where there is a place for them.
    AirDropComponentSystem::Activate(*self.GetComponent<AirDropComponent>(), producerId, producerLevel);
    if (WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) {
        for (auto& child : self.childDict.All()) FlyingObjectSystem::Activate(*child);
        FeatureSystem::PublishActivate(self);
    }
    AddCrates(self);  // for places that have opened just now
    // Outside the test above, like the crate places: groups are told of the producer even when the
    // gate of the component did not open with this call.
    for (auto& group : self.groupChildDict.All()) {
        FlyingObjectGroupSystem::Activate(*group, producerId, producerLevel);
    }
}

Ref<World> GetWorld(const FlyingObjectComponent& self) {
    return self.GetParent<World>();
}

Ref<FlyingObject> GetChild(const FlyingObjectComponent& self, EFlyingObjectType type) {
    auto child = std::ranges::find(self.childDict, type, [](const auto& child) { return child->DocData().Type; });
    return child == self.childDict.end() ? nullptr : Ref<FlyingObject>(*child);
}

void ContinueActionTimer(FlyingObjectComponent& self) {
    if (!FeatureSystem::IsActivate(self)) return;
    for (auto& child : self.childDict.All()) {
        FlyingObjectSystem::Activate(*child);  // new ones
        FlyingObjectSystem::AddTemp(*child);
        // Has to come after AddTemp, which does not look at the timer; this takes the kind out
        // again if its timer goes on and it is not Repeatable. The other way round, a bonus still
        // in use would be back in the pool.
        FlyingObjectSystem::ContinueActionTimer(*child);
    }
    AirDropComponentSystem::ContinueActionTimer(*self.GetComponent<AirDropComponent>());
}

void StartReappear(FlyingObjectComponent& self) {
    for (auto& group : self.groupChildDict.All()) FlyingObjectGroupSystem::ContinueReappear(*group);
}

void AddTemp(FlyingObjectComponent& self, const DocFlyingObject& kind) {
    // Compared by address, which works because the pool points at the config rows themselves. A
    // kind that got in twice would count with double its weight.
    if (!std::ranges::count(self.tempFlyingObjects, &kind)) self.tempFlyingObjects.push_back(&kind);
}

void RemoveTemp(FlyingObjectComponent& self, const DocFlyingObject& kind) {
    if (!kind.Repeatable) std::erase(self.tempFlyingObjects, &kind);
}

void AddCrates(FlyingObjectComponent& self) {
    for (const auto& child : self.childDict) {
        // AddTemp looks for a free place itself, so this adds nothing when there is none.
        if (IsAirDrop(child->DocData())) FlyingObjectSystem::AddTemp(*child);
    }
}

std::vector<FlyingObjectRewardItemInfo> RandomRewards(FlyingObjectComponent& self) {
    int count = GetRewardItemCount(self);
    std::vector<FlyingObjectRewardItemInfo> rewards;
    while (std::ssize(rewards) < count) {
        FlyingObjectRewardItemInfo reward = RandomRewardItemInfo(self, rewards);
        // No kind or no bonus could be drawn. With a count of 3 and a pool of two kinds that are
        // not Repeatable, the helicopter brings two rewards at most.
        if (!reward.kind) break;
        rewards.push_back(reward);
    }
    return rewards;
}

FlyingObjectRewardItemInfo RandomRewardItemInfo(FlyingObjectComponent& self,
                                                const std::vector<FlyingObjectRewardItemInfo>& others) {
    const DocFlyingObject* kind = RandomDocFlyingObject(self, others);
    const DocFlyingObjectBonusInfo* bonus = kind ? RandomDocFlyingObjectBonusInfo(*kind) : nullptr;
    if (!bonus) return {};
    // Only after a bonus was found too; a kind without one would otherwise leave the pool with no
    // claim to bring it back.
    RemoveTemp(self, *kind);
    return {kind, bonus};
}

int GetRewardItemCount(const FlyingObjectComponent& self) {
    const DocFlyingObjectConfig& config = *Config().TbFlyingObjectConfig;
    return self.isUnlockHighest ? config.HighestCount : config.InitCount;
}

void UnlockHighest(FlyingObjectComponent& self) {
    self.isUnlockHighest = true;
}

void CheckGroup(FlyingObjectComponent& self, FlyingObject& ended) {
    for (auto& group : self.groupChildDict.All()) FlyingObjectGroupSystem::RemoveAction(*group, ended);
}

bool HasReddot(const FlyingObjectComponent& self) {
    return std::ranges::any_of(self.groupChildDict, [](const auto& group) { return group->onApron; });
}

void ConsoleFinishReappear(FlyingObjectComponent& self) {
    // Kept in a variable because `waiting` points into it.
    auto groups = self.groupChildDict.All();
    auto waiting = std::ranges::find_if(
        groups, [](const auto& group) { return FlyingObjectGroupSystem::HasReappearTimer(*group); });
    if (waiting != groups.end()) FlyingObjectGroupSystem::SkipReappear(**waiting);
}

}  // namespace FlyingObjectComponentSystem

namespace FlyingObjectHelper {

namespace {

std::vector<Ref<FlyingObjectComponent>> AllOf(const EntityScene& scene) {
    std::vector<Ref<FlyingObjectComponent>> all;
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        all.push_back(GetComponent(*world));
    }
    return all;
}

Ref<FlyingObject> GetChild(const World& world, EFlyingObjectType type) {
    auto component = GetComponent(world);
    return component ? FlyingObjectComponentSystem::GetChild(*component, type) : nullptr;
}

}  // namespace

Ref<FlyingObjectComponent> GetComponent(const World& world) {
    return world.GetComponent<FlyingObjectComponent>();
}

Ref<FlyingObjectComponent> GetCurrent(const EntityScene& scene) {
    return GetComponent(*WorldHelper::GetCurrent(scene));
}

bool IsActivate(const EntityScene& scene) {
    return std::ranges::any_of(AllOf(scene),
                               [](const auto& component) { return FeatureSystem::IsActivate(*component); });
}

float GetValue(const World& world, EFlyingObjectType type) {
    auto child = GetChild(world, type);
    // 0 where the world has no component or no such kind, so a caller that adds the fraction gets
    // no change.
    return child ? FlyingObjectSystem::GetValue(*child) : 0;
}

float GetLastingValue(const World& world, EFlyingObjectType type) {
    auto child = GetChild(world, type);
    // Leaves out the timed part, which GetValue adds while the timer runs.
    return child ? child->permanentlyValue : 0;
}

float GetVehicleSpeedUp(const World& world) {
    return GetValue(world, EFlyingObjectType::AllVehiclesSpeedUp);
}

bool HasTimer(const World& world, EFlyingObjectType type) {
    auto child = GetChild(world, type);
    return child && FlyingObjectSystem::HasTimer(*child);
}

}  // namespace FlyingObjectHelper

void HelicopterBuyEventUnlockHighest(EntityScene& scene, const HelicopterBuyEvent&) {
    // Reaches the other worlds too, not just the current one.
    for (auto& component : FlyingObjectHelper::AllOf(scene)) FlyingObjectComponentSystem::UnlockHighest(*component);
}

// CheckCanAddTemp refuses the gem kind until the trade is active, and the time kind while the
// trade has no use for it, so both are tried again at this moment.
void OceanTradeActivateEventCheckAddTemp(EntityScene& scene, const OceanTradeActivateEvent&) {
    for (auto& component : FlyingObjectHelper::AllOf(scene)) {
        for (auto type : {EFlyingObjectType::OceanTradeTime, EFlyingObjectType::OceanTradeGem}) {
            if (auto child = FlyingObjectComponentSystem::GetChild(*component, type))
                FlyingObjectSystem::AddTemp(*child);
        }
    }
}

}  // namespace Corvane
