/*
 * Takes a project through its life: bought, researched for a time, claimed. The level component
 * holds the purchase, actionTimer the work and isUnlock the claim. LevelUp or DoLevelUp raises the
 * level and Begin starts the timer; when that ends the project waits until Unlock claims it and
 * gives its exp to a page. Each purchase and claim also makes the list of the project's page anew,
 * since that list depends on these states.
 */
#include "config/enums/flying_object.h"
#include "config/rows/research.h"
#include "config/tables.h"
#include "features/research/research.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/amount.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/world.h"

namespace Corvane {

const DocResearchItem& ResearchItem::DocData() const {
    return Config().TbResearchItem.Get(configId);
}

namespace ResearchItemSystem {

namespace {

WrapLevelComponent& LevelOf(const ResearchItem& self) {
    return *self.GetComponent<WrapLevelComponent>();
}

ResearchPage& PageOf(const ResearchItem& self) {
    return *self.GetParent<ResearchPage>();
}

void Complete(ResearchItem& self) {
    self.AddOrGetComponent<WrapLevelComponent>()->maxLevel = 2;  // bought
    // Takes the timer that a save brought, or makes one, so the timer functions can use it without
    // a check.
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

void Begin(ResearchItem& self) {
    // The timer runs and the list is new before the event goes out, so handlers find the project
    // already in work.
    StartAction(self);
    ResearchPageSystem::PopulateToUpgradeList(PageOf(self));
    Publish(self, ResearchUpgradeEvent{self});
}

bool IsForProducer(ResearchItemType type) {
    // For these kinds Condition holds a producer id, which CanShow looks up.
    return type == ResearchItemType::ProductionLinePrice || type == ResearchItemType::ProductionLineSpeed ||
           type == ResearchItemType::ProducerVehicleSpeed;
}

}  // namespace

void OnDeserialize(ResearchItem& self) {
    Complete(self);
    ContinueActionTimer(self);
}

Ref<World> GetWorld(const ResearchItem& self) {
    return ResearchPageSystem::GetWorld(PageOf(self));
}

CurrencyInfo GetCostValue(const ResearchItem& self) {
    const DocResearchItem& row = self.DocData();
    Ref<World> world = GetWorld(self);
    // The bonus divides the price instead of being taken off it: 0.25 turns 100 into 80, and 1
    // halves it. Gem and coin prices are cut to whole numbers, so 99 / 1.25 = 79.2 costs 79. Money
    // stays a double and also grows with the multiplier of the world.
    float discount = 1 + Seams().flyingObjectValue(*world, EFlyingObjectType::ResearchCost);
    auto whole = [&](int price) { return TruncateToInt(static_cast<float>(price) / discount); };
    switch (row.CostType) {
        case CurrencyType::Money:
            return {.type = row.CostType, .doubleValue = row.Cost * WorldSystem::GetMulValue(*world) / discount};
        case CurrencyType::Gem:
            return {.type = row.CostType, .value = whole(row.CostGem)};
        case CurrencyType::Coin:
            return {.type = row.CostType, .value = whole(row.CostCoin)};
        default:
            return {};
    }
}

bool CanCost(const ResearchItem& self) {
    return NumericHelper::CanCurrencyCost(GetCostValue(self));
}

bool CanShow(const ResearchItem& self) {
    const DocResearchItem& row = self.DocData();
    if (!IsForProducer(row.Type)) return true;
    auto producer = ProducerHelper::GetProducerById(*GetWorld(self), row.Condition);
    // A producer that isn't found hides nothing; one that exists must be manually available.
    return !producer || ProducerSystem::IsManualAvailable(*producer);
}

bool LevelUp(ResearchItem& self) {
    // If this fails, no timer starts and no event goes out.
    if (!LevelHelper::LevelUp(LevelOf(self), GetCostValue(self))) return false;
    Begin(self);
    return true;
}

void DoLevelUp(ResearchItem& self) {
    // Takes no price and tests nothing. For a project bought earlier, Begin would add the research
    // time once more.
    WrapLevelComponentSystem::DoLevelUp(LevelOf(self));
    Begin(self);
}

bool IsMax(const ResearchItem& self) {
    return WrapLevelComponentSystem::IsMax(LevelOf(self));
}

void StartAction(ResearchItem& self) {
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::ResearchItemAction,
                                                              GetActionDuration(self), self)) {
        // The event carries the page, though the timer belongs to the item, so listeners learn
        // which page has work but not which project.
        Publish(self, ResearchPageActionStartEvent{PageOf(self)});
    }
}

void FinishAction(ResearchItem& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    Publish(self, ResearchPageActionStopEvent{PageOf(self)});
}

void ContinueActionTimer(ResearchItem& self) {
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::ResearchItemAction, self)) {
        Publish(self, ResearchPageActionStartEvent{PageOf(self)});
    }
}

bool HasTimer(const ResearchItem& self) {
    return self.actionTimer->hasTimer;
}

float GetActionProgress(const ResearchItem& self) {
    // A timer without a duration has no part to measure and counts as nothing left.
    return self.actionTimer->duration > 0 ? WrapRepeatedRestTimerSystem::GetProgress(*self.actionTimer) : 0;
}

std::int64_t GetActionDuration(const ResearchItem&) {
    // The time is the same for each project, whatever its row says.
    return static_cast<std::int64_t>(Config().TbResearchConfig->ResearchTime * 1000);
}

void Unlock(ResearchItem& self) {
    // A second claim ends here, so the exp is given once.
    if (self.isUnlock) return;
    self.isUnlock = true;
    // The world that the player sees learns from it, whichever it came from.
    auto page = ResearchComponentSystem::GetCurPage(*ResearchHelper::GetCurrent(*self.DomainScene()));
    // A page that is full already takes nothing, and the exp is then dropped.
    if (page) ResearchPageSystem::AddExp(*page, self.DocData().Exp);
    // This is the project's own page, which may differ from the one that got the exp. With
    // isUnlock set above, the project now leaves the list.
    ResearchPageSystem::PopulateToUpgradeList(PageOf(self));
    Publish(self, ResearchItemUnlockEvent{self});
}

}  // namespace ResearchItemSystem

void Awake(ResearchItem& self, int configId) {
    self.configId = configId;
    ResearchItemSystem::Complete(self);
}

void ResearchItemStartTimer(ResearchItem& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) ResearchItemSystem::FinishAction(self);
}

}  // namespace Corvane
