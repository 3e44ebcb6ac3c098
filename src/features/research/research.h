#pragma once

#include <cstdint>
#include <vector>

#include "config/currency.h"
#include "config/enums/research.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/producer_events.h"
#include "model/events/research_events.h"
#include "model/kit/feature.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocResearch;
struct DocResearchItem;
struct DocResearchPage;
struct World;

namespace TimerInvokeType {
constexpr int ResearchPageAction = 1265;
constexpr int ResearchItemAction = 1266;
}  // namespace TimerInvokeType

// A project: bought, researched for a while, then claimed. Only a claimed one gives its bonus.
struct ResearchItem : Entity {
    int configId = 0;
    bool isUnlock = false;  // claimed
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, actionTimer); }

    const DocResearchItem& DocData() const;
};
void Awake(ResearchItem& self, int configId);
void ResearchItemStartTimer(ResearchItem& self);

enum class ResearchPagePopulateUpgradeListType { ByCost, ByType };  // how a page sorts what it offers

// Projects that are offered together. Claimed ones fill the page, and a full page opens the next.
struct ResearchPage : Entity {
    int configId = 0;
    bool isUnlock = false;
    Ref<WrapRepeatedRestTimer> actionTimer;  // nothing starts it; a save may hold one that runs
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, actionTimer); }

    ResearchPagePopulateUpgradeListType populateUpgradeListType{};
    ConfigIdMap<ResearchItem> childDict;
    std::vector<Link<ResearchItem>> childToUpgradeList;  // what the player sees

    const DocResearchPage& DocData() const;
};
void Awake(ResearchPage& self, int configId);
void ResearchPageStartTimer(ResearchPage& self);

// The research of one world.
struct ResearchComponent : Entity {
    int configId = 0;
    int curPageId = 0;  // the page that claimed projects fill
    void Saved(SavedMembers& members) { members(*this, configId, curPageId); }

    using ActivateEvent = ResearchFeatureActivateEvent;
    ConfigIdMap<ResearchPage> childDict;

    const DocResearch& DocData() const;
};
void Awake(ResearchComponent& self, int configId);

namespace ResearchItemSystem {

void OnDeserialize(ResearchItem& self);

Ref<World> GetWorld(const ResearchItem& self);
CurrencyInfo GetCostValue(const ResearchItem& self);
bool CanCost(const ResearchItem& self);
bool CanShow(const ResearchItem& self);  // before it is bought

bool LevelUp(ResearchItem& self);      // buys it
void DoLevelUp(ResearchItem& self);    // the same for a film; only for one that is not bought yet
bool IsMax(const ResearchItem& self);  // bought

void StartAction(ResearchItem& self);
void FinishAction(ResearchItem& self);
void ContinueActionTimer(ResearchItem& self);
bool HasTimer(const ResearchItem& self);
float GetActionProgress(const ResearchItem& self);         // the part that remains
std::int64_t GetActionDuration(const ResearchItem& self);  // ms

void Unlock(ResearchItem& self);  // the claim

}  // namespace ResearchItemSystem

namespace ResearchPageSystem {

void OnDeserialize(ResearchPage& self);

Ref<World> GetWorld(const ResearchPage& self);
Ref<ResearchPage> GetNext(const ResearchPage& self);
void Unlock(ResearchPage& self, bool isAd);
void UnlockNext(ResearchPage& self, bool isAd);

bool IsMax(const ResearchPage& self);
bool CanAddExp(const ResearchPage& self);
float GetProgress(const ResearchPage& self);  // 1 when it is full
bool AddExp(ResearchPage& self, float exp);

void PopulateToUpgradeList(ResearchPage& self);                      // throws for a sorting that there isn't
Ref<ResearchItem> GetCurrentResearchItem(const ResearchPage& self);  // none if nothing is left
bool HasRedDot(const ResearchPage& self);
bool HasItemHasTimer(const ResearchPage& self);
float GetOneTypeSum(const ResearchPage& self, ResearchItemType type, int condition);

bool HasTimer(const ResearchPage& self);
void FinishAction(ResearchPage& self);
void ContinueActionTimer(ResearchPage& self);

}  // namespace ResearchPageSystem

namespace ResearchComponentSystem {

void OnDeserialize(ResearchComponent& self);
void Complete(ResearchComponent& self);

Ref<World> GetWorld(const ResearchComponent& self);
using FeatureSystem::IsActivate;
void Activate(ResearchComponent& self, int producerId, int producerLevel);

Ref<ResearchPage> GetPage(const ResearchComponent& self, ResearchPageType type);  // none if there is none
Ref<ResearchPage> GetCurPage(const ResearchComponent& self);

bool HasRedDot(const ResearchComponent& self);
bool HasItemHasTimer(const ResearchComponent& self);
bool IsAllResearchItemMax(const ResearchComponent& self);  // nothing is left to claim
float GetTotalOneTypeSum(const ResearchComponent& self, ResearchItemType type, int condition);

void AdSkipResearch(ResearchComponent& self);  // everything in work is ready
void AdCoinReward(ResearchComponent& self);

}  // namespace ResearchComponentSystem

// What claimed projects of a kind give together, as a fraction: 0.15 for 15 %. `condition` is the line, the producer or
// the hub that a kind is for, else 0.
namespace ResearchHelper {

Ref<ResearchComponent> GetCurrent(const EntityScene& scene);  // of the world that the player sees

float GetTotalOneTypeSum(const World& world, ResearchItemType type, int condition);
float GetTotalOneTypeSum(const EntityScene& scene, ResearchItemType type, int condition);

}  // namespace ResearchHelper

void ProducerManualAvailableEventResearchPopulate(EntityScene& scene, const ProducerManualAvailableEvent& event);

}  // namespace Corvane
