#pragma once

#include "config/enums/quest.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/base/task.h"
#include "model/events/ocean_trade_events.h"
#include "model/events/producer_events.h"
#include "model/events/quest_events.h"
#include "model/events/research_events.h"
#include "model/events/vehicle_events.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct DocQuest;

// So much of one kind of play, for one reward.
struct Quest : Entity {
    int configId = 0;
    bool isStart = false;
    bool isFinish = false;  // the reward was taken
    double progress = 0;    // for GameTime in seconds
    void Saved(SavedMembers& members) { members(*this, configId, isStart, isFinish, progress); }

    Host::CancelToken token;  // of the count of its minutes

    const DocQuest& DocData() const;
};
void Awake(Quest& self, int configId);

namespace QuestSystem {

void OnDeserialize(Quest& self);
void OnDestroy(Quest& self);

double EndProgress(const Quest& self);
float GetProgressPercentage(const Quest& self);
bool IsMax(const Quest& self);

bool CanStart(const Quest& self);
void Start(Quest& self);  // once
Host::Task<> StartGameTime(Ref<Quest> self);

// True only for the kind of play it asks for, while it runs.
bool CanAddProgress(const Quest& self, QuestType type);
bool AddProgress(Quest& self, QuestType type, double amount);
void FinishProgress(Quest& self);  // for developers

bool CanFinish(const Quest& self);
bool Finish(Quest& self);

}  // namespace QuestSystem

// The quests follow one another; the player works on one at a time. They begin when the tutorial is over.
struct QuestComponent : Entity {
    bool isUnlock = false;
    int curQuestId = 0;
    ConfigIdMap<Quest> childDict;
    void Saved(SavedMembers& members) { members(*this, isUnlock, curQuestId); }
};
void Awake(QuestComponent& self);

namespace QuestComponentSystem {

void Complete(QuestComponent& self);

bool Activate(QuestComponent& self);        // true on the first call only
void QuestListStart(QuestComponent& self);  // the current one, once quests have begun
Ref<Quest> GetCurrent(const QuestComponent& self);

// The chain never stands still. A quest that can't be worked on now, for there are no levels to buy, no coins for
// research or no plays left in the port, lets others go first and comes back once one of them is paid. One that can
// never be worked on again is done.
void CheckCurrent(QuestComponent& self);
Host::Task<> FinishQuest(Ref<QuestComponent> self, int configId);

}  // namespace QuestComponentSystem

namespace QuestHelper {

Ref<Quest> GetCurQuest(const EntityScene& scene);  // none before quests have begun
void CurrentQuestAddProgress(const EntityScene& scene, QuestType type, double amount);
void GetQuestReward(const EntityScene& scene, int configId);  // nothing unless the quest is done and not yet paid
void CheckCurQuest(const EntityScene& scene);

}  // namespace QuestHelper

void ProducerUpgradeEventQuestAddProgress(EntityScene& scene, const ProducerLevelUpEvent& event);
void ResearchItemUnlockEventQuestAddProgress(EntityScene& scene, const ResearchItemUnlockEvent& event);
void PortShipLeaveEventQuestAddProgress(EntityScene& scene, const PortShipLeaveEvent& event);
void FinishOnceTransportEventQuestAddProgress(EntityScene& scene, const FinishOnceTransportEvent& event);

}  // namespace Corvane
