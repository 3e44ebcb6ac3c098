#include "features/progression/quest.h"

#include <algorithm>

#include "config/rows/quest.h"
#include "config/tables.h"
#include "features/research/research.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/reward.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(Quest& self, int configId) {
    self.configId = configId;
}

const DocQuest& Quest::DocData() const {
    return Config().TbQuest.Get(configId);
}

namespace QuestSystem {

void OnDeserialize(Quest& self) {
    StartGameTime(self).Forget();
}

void OnDestroy(Quest& self) {
    self.token.Cancel();
}

double EndProgress(const Quest& self) {
    const DocQuest& row = self.DocData();
    constexpr int secondsPerMinute = 60;
    return row.Type == QuestType::GameTime ? row.Count * secondsPerMinute : row.Count;
}

float GetProgressPercentage(const Quest& self) {
    return static_cast<float>(self.progress / EndProgress(self));
}

bool IsMax(const Quest& self) {
    return self.progress >= EndProgress(self);
}

bool CanStart(const Quest& self) {
    return !self.isStart && !self.isFinish;
}

void Start(Quest& self) {
    if (!CanStart(self)) return;
    self.isStart = true;
    self.progress = std::min(self.progress, EndProgress(self));
    StartGameTime(self).Forget();
}

Host::Task<> StartGameTime(Ref<Quest> self) {
    if (self->DocData().Type != QuestType::GameTime || !self->isStart) co_return;
    self->token.Cancel();
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    while (!IsMax(*self)) {
        co_await WaitRealTime(1, token);
        if (token.IsCancelled() || self->IsDisposed()) co_return;
        AddProgress(*self, QuestType::GameTime, 1);
    }
}

bool CanAddProgress(const Quest& self, QuestType type) {
    return !self.isFinish && self.isStart && !IsMax(self) && self.DocData().Type == type;
}

bool AddProgress(Quest& self, QuestType type, double amount) {
    if (!CanAddProgress(self, type)) return false;
    self.progress = std::min(self.progress + amount, EndProgress(self));
    Publish(self, QuestAddProgressEvent{});
    return true;
}

void FinishProgress(Quest& self) {
    self.progress = EndProgress(self);
    Publish(self, QuestAddProgressEvent{});
}

bool CanFinish(const Quest& self) {
    return !self.isFinish && self.isStart && IsMax(self);
}

bool Finish(Quest& self) {
    if (!CanFinish(self)) return false;
    self.isFinish = true;
    return true;
}

}  // namespace QuestSystem

void Awake(QuestComponent& self) {
    self.curQuestId = Config().TbQuestConfig->FirstQuest;
    QuestComponentSystem::Complete(self);
}

namespace QuestComponentSystem {

namespace {

// The chain may have changed since the game was saved: its last quest may have got a next one, the current one may be
// gone. Then the first that isn't paid is next.
void FindCurrent(QuestComponent& self) {
    auto current = GetCurrent(self);
    if (current && !current->isFinish) return;
    auto next = std::ranges::find_if(self.childDict, [](const auto& quest) { return !quest->isFinish; });
    if (next != self.childDict.end()) self.curQuestId = (*next)->configId;
}

}  // namespace

void Complete(QuestComponent& self) {
    CompleteRows(self, self.childDict, ChainOf(Config().TbQuest, Config().TbQuestConfig->FirstQuest));
    FindCurrent(self);
    QuestListStart(self);
}

bool Activate(QuestComponent& self) {
    if (self.isUnlock) return false;
    self.isUnlock = true;
    QuestListStart(self);
    Publish(self, QuestAvailableEvent{self});
    return true;
}

void QuestListStart(QuestComponent& self) {
    if (!self.isUnlock) return;
    if (auto quest = GetCurrent(self)) QuestSystem::Start(*quest);
}

Ref<Quest> GetCurrent(const QuestComponent& self) {
    return self.childDict.Get(self.curQuestId);
}

Host::Task<> FinishQuest(Ref<QuestComponent> self, int configId) {
    Ref<Quest> quest = self->childDict.Get(configId);
    if (!quest || !QuestSystem::Finish(*quest)) co_return;
    if (int next = quest->DocData().NextId; next > 0) {
        self->curQuestId = next;
        QuestListStart(*self);
    }
    Host::Task<> told = PublishAsync(*self, QuestFinishEvent{quest});
    co_await told;
}

}  // namespace QuestComponentSystem

namespace QuestHelper {

namespace {

bool HasLevelsLeft(const World& world) {
    return std::ranges::any_of(ProducerHelper::GetUnlocked(world), [](const auto& producer) {
        bool canRebuild = ProducerSystem::CanReset(*producer) && ProducerSystem::CanGemReset(*producer);
        return !ProducerSystem::IsMax(*producer) || canRebuild;
    });
}

bool HasResearchLeft(const World& world) {
    const auto& pages = world.GetComponent<ResearchComponent>()->childDict;
    return std::ranges::any_of(pages,
                               [](const auto& page) { return page->isUnlock && !page->childToUpgradeList.empty(); });
}

}  // namespace

Ref<Quest> GetCurQuest(const EntityScene& scene) {
    auto quests = scene.GetComponent<QuestComponent>();
    return quests && quests->isUnlock ? QuestComponentSystem::GetCurrent(*quests) : nullptr;
}

void CurrentQuestAddProgress(const EntityScene& scene, QuestType type, double amount) {
    if (auto quest = GetCurQuest(scene)) QuestSystem::AddProgress(*quest, type, amount);
}

void GetQuestReward(const EntityScene& scene, int configId) {
    auto quests = scene.GetComponent<QuestComponent>();
    auto quest = quests->childDict.Get(configId);
    if (!quest || !QuestSystem::CanFinish(*quest)) return;
    RewardHelper::GetReward(scene, quest->DocData().Reward);
    QuestComponentSystem::FinishQuest(quests, configId).Forget();
    FinishHopeless(scene);
}

void FinishHopeless(const EntityScene& scene) {
    auto quest = GetCurQuest(scene);
    auto worlds = WorldHelper::GetComponent(scene);
    if (!quest || !worlds || quest->isFinish || QuestSystem::IsMax(*quest)) return;
    const QuestType type = quest->DocData().Type;
    if (type != QuestType::UpgradeProducer && type != QuestType::Research) return;
    // Nobody is sent back to a world that she has left.
    auto world = WorldComponentSystem::GetLastUnlockChild(*worlds);
    if (type == QuestType::Research ? HasResearchLeft(*world) : HasLevelsLeft(*world)) return;
    QuestSystem::FinishProgress(*quest);
}

}  // namespace QuestHelper

void ProducerUpgradeEventQuestAddProgress(EntityScene& scene, const ProducerLevelUpEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::UpgradeProducer, 1);
    QuestHelper::FinishHopeless(scene);
}

void ResearchItemUnlockEventQuestAddProgress(EntityScene& scene, const ResearchItemUnlockEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::Research, 1);
    QuestHelper::FinishHopeless(scene);
}

void PortShipLeaveEventQuestAddProgress(EntityScene& scene, const PortShipLeaveEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::TradeComplete, 1);
}

void FinishOnceTransportEventQuestAddProgress(EntityScene& scene, const FinishOnceTransportEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::Transportation, 1);
}

}  // namespace Corvane
