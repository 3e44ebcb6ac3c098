/*
 * Builds each world from its config row and a list of parts, and runs the chain of worlds with its
 * current one. A world is unlocked for its price; when shown, it opens the lines it may, starts
 * the unlocked ones and then publishes an event. WorldComponentSystem holds what the worlds share:
 * the current world, the pause flag and the cool timer that follows a number of rewards taken
 * without an ad. Complete has to run before the chain or the timer is used, in a new game and
 * after loading alike. WorldHelper offers access from a scene.
 */
#include "model/world/world.h"

#include "config/rows/app.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "framework/events/publish.h"
#include "host/base/round.h"
#include "model/economy/price.h"
#include "model/kit/feature_gate.h"
#include "model/kit/level.h"
#include "model/kit/unlock.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/perfect.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/world_parts.h"

namespace Corvane {

// The config id has to come first: DocData finds the row by it, and the neighbours and the parts
// are made from that row.
void Awake(World& self, int configId) {
    self.AddComponent<ConfigIdComponent>(configId);
    ChainOwnerSystem::NoteNeighbours(self, self.DocData());
    WorldSystem::AddComponents(self);
}

// The list is handed out as a reference that can be changed. A world that is already built gains a
// new entry only when AddComponents runs on it again.
std::vector<WorldPart>& WorldParts() {
    static std::vector<WorldPart> parts{
        PartOfWorld<ProductionLineComponent, &DocWorld::ProductionLineId>,
        PartOfWorld<CargoHubComponent, &DocWorld::CargoHubId>,
        PartOfWorld<DispatchComponent, &DocWorld::DispatchId>,
    };
    return parts;
}

const DocWorld& World::DocData() const {
    return Config().TbWorld.Get(ConfigId());
}

namespace WorldSystem {

void AddComponents(World& self) {
    self.AddOrGetComponent<WrapUnlockComponent>();
    self.AddOrGetComponent<WrapResetComponent>();
    self.AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    for (const WorldPart& part : WorldParts()) part.add(self);
}

// The unlock, reset and feature components stay, so IsUnlock still answers afterwards. Functions
// that reach for the production lines need the parts to be added back first.
void RemoveComponents(World& self) {
    for (const WorldPart& part : WorldParts()) part.remove(self);
}

bool IsUnlock(const World& self) {
    return self.GetComponent<WrapUnlockComponent>()->isUnlock;
}

CurrencyInfo GetUnlockCost(const World& self) {
    const DocWorld& row = self.DocData();
    return MoneyPrice(Host::RoundToEven(WithPowerOfTen(row.UnlockCost, row.UnlockCostUnit)));
}

bool CanUnlock(const World& self) {
    return WrapUnlockComponentSystem::CanUnlock(*self.GetComponent<WrapUnlockComponent>(), GetUnlockCost(self));
}

bool Unlock(World& self, WorldComponent& worlds) {
    auto unlock = self.GetComponent<WrapUnlockComponent>();
    // A refused unlock ends here, so listeners of the event hear only of unlocks that went
    // through.
    if (!WrapUnlockComponentSystem::Unlock(*unlock, worlds, GetUnlockCost(self))) return false;
    Publish(self, WorldUnlockEvent{self});
    return true;
}

void UnlockFirstChild(World& self) {
    ProductionLineComponentSystem::UnlockFirstChild(*self.GetComponent<ProductionLineComponent>());
}

// Lines that take no time are opened whatever stands before them, and made available at once. A
// line that takes time is opened only if its predecessors are unlocked; this is asked while the
// loop runs, after the lines ahead of it in AllOf have had their turn, so the order of the lines
// matters.
void UnlockAllProductionLine(World& self) {
    auto lines = self.GetComponent<ProductionLineComponent>();
    for (auto& line : ProductionLineComponentSystem::AllOf(*lines)) {
        bool takesTime = ProductionLineSystem::TakesTime(*line);
        if (takesTime && !ProductionLineSystem::IsPreAllChildUnlock(*line)) continue;
        ProductionLineSystem::DoUnlock(*line, *lines);
        if (!takesTime) ProductionLineSystem::ManualAvailable(*line);
    }
}

void CheckFirstChildManual(World& self) {
    ProductionLineComponentSystem::CheckFirstChildManual(*self.GetComponent<ProductionLineComponent>());
}

namespace {

// Needs a world with at least one production line, as the first one is used without a check.
bool IsBegun(const World& self) {
    auto first = ProductionLineComponentSystem::GetFirstChild(*self.GetComponent<ProductionLineComponent>());
    return ProductionLineSystem::IsManualAvailable(*first);
}

}  // namespace

void Show(World& self) {
    self.isShow = true;
    // A line that has come with an update, to a world where nothing is left that would open it.
    if (IsBegun(self)) UnlockAllProductionLine(self);
    CheckFirstChildManual(self);
    // Has to follow the unlocking above: only unlocked lines are started, so a line opened later
    // would wait for the next start.
    StartProductionLine(self);
    Publish(self, ShowWorldEvent{self});
}

void Hide(World& self) {
    self.isShow = false;
    Publish(self, HideWorldEvent{self});
}

// Runs at each Show and again from ContinueAction, so StartProduction also meets lines that it was
// called for before.
void StartProductionLine(World& self) {
    for (auto& line : ProductionLineComponentSystem::UnlockedOf(*self.GetComponent<ProductionLineComponent>())) {
        ProductionLineSystem::StartProduction(*line);
    }
}

double GetMulValue(const World&) {
    return 1;
}

}  // namespace WorldSystem

// The chain must exist before its first world can be unlocked or made current.
void Awake(WorldComponent& self) {
    WorldComponentSystem::Complete(self);
    WorldComponentSystem::UnlockFirstChild(self);
    WorldComponentSystem::SetFirstAsCurrent(self);
}

void WorldComponentRemoveAdOnGetCoolTimer(WorldComponent& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.removeAdUpgradeCoolTimer))
        WorldComponentSystem::StopCoolTimer(self);
}

namespace WorldComponentSystem {

namespace {

// The count starts again from 0 with each wait. Shared by a fresh start and a continued timer, so
// that listeners learn of a running wait after loading too.
void NoteCoolTimerRuns(WorldComponent& self) {
    self.removeAdCount = 0;
    Publish(self, RemoveAdOnGetStartCoolEvent{self});
}

}  // namespace

// The link to the timer is not among the saved members, so it is set here both for a new game and
// for a loaded one.
void Complete(WorldComponent& self) {
    self.removeAdUpgradeCoolTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
    CompleteChain(self, Config().TbCommonConfig->FirstWorldId, Config().TbWorld.DataList());
}

// ContinueCoolTimer uses the timer that Complete links. The player comes back to the first world,
// whichever was current before.
void OnDeserialize(WorldComponent& self) {
    Complete(self);
    ContinueCoolTimer(self);
    SetFirstAsCurrent(self);
}

Ref<World> GetCurrent(const WorldComponent& self) {
    return GetChildDict(self)->current.As<World>();
}

Ref<World> GetCurrentPre(const WorldComponent& self) {
    return ConfigIdChildDictComponentSystem::GetCurrentPre(*GetChildDict(self)).As<World>();
}

Ref<World> GetCurrentNext(const WorldComponent& self) {
    return ConfigIdChildDictComponentSystem::GetCurrentNext(*GetChildDict(self)).As<World>();
}

void SetFirstAsCurrent(WorldComponent& self) {
    GetChildDict(self)->current = GetFirstChild(self);
}

void SetPreAsCurrent(WorldComponent& self) {
    ConfigIdChildDictComponentSystem::SetPreAsCurrent(*GetChildDict(self));
}

void SetNextAsCurrent(WorldComponent& self) {
    ConfigIdChildDictComponentSystem::SetNextAsCurrent(*GetChildDict(self));
}

void SetLastUnlockAsCurrent(WorldComponent& self) {
    GetChildDict(self)->current = GetLastUnlockChild(self);
}

bool UnlockFirstChild(WorldComponent& self) {
    return WorldSystem::Unlock(*GetFirstChild(self), self);
}

bool UnlockChild(WorldComponent& self, int configId) {
    return WorldSystem::Unlock(*GetChild(self, configId), self);
}

bool IsWorldPause(const WorldComponent& self) {
    return self.worldPause;
}

void PauseWorld(WorldComponent& self) {
    self.worldPause = true;
}

void ResumeWorld(WorldComponent& self) {
    self.worldPause = false;
}

// Counts only while rewarded ads are off. With RemoveAdGetCount at 3, the third reward starts the
// wait and the count returns to 0. If the timer refuses to start, the count stays, and the next
// reward tries again.
void AddRemoveAdCount(WorldComponent& self) {
    if (Seams().isRewardAdEnable()) return;
    self.removeAdCount++;
    if (self.removeAdCount >= Config().TbCommonConfig->RemoveAdGetCount) StartCoolTimer(self);
}

void StartCoolTimer(WorldComponent& self) {
    if (WrapRepeatedRestTimerSystem::Start(*self.removeAdUpgradeCoolTimer, TimerInvokeType::RemoveAdOnGetCoolTiemr,
                                           GetCoolDuration(self), self)) {
        NoteCoolTimerRuns(self);
    }
}

void ContinueCoolTimer(WorldComponent& self) {
    if (WrapRepeatedRestTimerSystem::Continue(*self.removeAdUpgradeCoolTimer,
                                              TimerInvokeType::RemoveAdOnGetCoolTiemr)) {
        NoteCoolTimerRuns(self);
    } else {
        // No wait is left to continue, so the timer is only put in order. Unlike StopCoolTimer
        // this publishes nothing, and the saved count is kept.
        WrapRepeatedRestTimerSystem::Finish(*self.removeAdUpgradeCoolTimer);
    }
}

void StopCoolTimer(WorldComponent& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.removeAdUpgradeCoolTimer);
    Publish(self, RemoveAdOnGetStopCoolEvent{self});
}

bool HasTimer(const WorldComponent& self) {
    return self.removeAdUpgradeCoolTimer->hasTimer;
}

// The config value is in seconds: 60 gives 60000.
std::int64_t GetCoolDuration(const WorldComponent&) {
    return Config().TbCommonConfig->RemoveAdCoolTime * 1000;
}

}  // namespace WorldComponentSystem

namespace WorldHelper {

Ref<WorldComponent> GetComponent(const EntityScene& scene) {
    return scene.GetComponent<WorldComponent>();
}

// This and IsWorldPaused can be asked of a scene without worlds, and then answer none and false.
// The other functions here that go through the worlds need the component to be there.
Ref<World> GetCurrent(const EntityScene& scene) {
    auto worlds = GetComponent(scene);
    return worlds ? WorldComponentSystem::GetCurrent(*worlds) : nullptr;
}

Ref<World> GetChild(const EntityScene& scene, int configId) {
    return WorldComponentSystem::GetChild(*GetComponent(scene), configId);
}

bool IsWorldPaused(const EntityScene& scene) {
    auto worlds = GetComponent(scene);
    return worlds && worlds->worldPause;
}

void PauseWorld(const EntityScene& scene) {
    WorldComponentSystem::PauseWorld(*GetComponent(scene));
}

void ResumeWorld(const EntityScene& scene) {
    WorldComponentSystem::ResumeWorld(*GetComponent(scene));
}

void StartReappear(EntityScene& scene) {
    for (auto& world : WorldComponentSystem::AllOf(*GetComponent(scene))) Seams().startFlyingObjects(*world);
}

void ContinueAction(EntityScene& scene) {
    for (auto& world : WorldComponentSystem::AllOf(*GetComponent(scene))) {
        Seams().continueFlyingObjects(*world);
        // Only unlocked worlds resume production, while flying objects and the producers' action
        // timers are continued in locked ones as well.
        if (WorldSystem::IsUnlock(*world)) WorldSystem::StartProductionLine(*world);
        for (auto& producer : ProducerHelper::GetAll(*world)) {
            PerfectComponentSystem::ContinueActionTimer(*producer->GetComponent<PerfectComponent>());
        }
    }
}

}  // namespace WorldHelper

}  // namespace Corvane
