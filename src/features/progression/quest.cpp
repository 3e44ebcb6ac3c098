/*
 * Runs a chain of quests of which one is current: game events feed its progress, its reward is
 * paid on request, and another quest takes over. QuestComponentSystem picks the current quest,
 * while QuestSystem guards each quest's own steps from start through progress to finish. Complete
 * fills the chain and Activate opens it. ChanceOf judges whether a quest can be worked on, and
 * CheckCurrent acts on that by moving on or filling the progress. A GameTime quest counts by
 * itself in a coroutine.
 */
#include "features/progression/quest.h"

#include <algorithm>

#include "config/rows/quest.h"
#include "config/tables.h"
#include "features/ocean_trade/ocean_trade.h"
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

// A loaded GameTime quest that was under way needs its count started again, as the token and the
// coroutine aren't saved.
void OnDeserialize(Quest& self) {
    StartGameTime(self).Forget();
}

void OnDestroy(Quest& self) {
    self.token.Cancel();
}

// GameTime rows are in minutes but progress is in seconds, so a Count of 5 ends at 300. Compare
// progress with this, not with Count.
double EndProgress(const Quest& self) {
    const DocQuest& row = self.DocData();
    constexpr int secondsPerMinute = 60;
    return row.Type == QuestType::GameTime ? row.Count * secondsPerMinute : row.Count;
}

// A fraction in spite of its name: 45 of 60 gives 0.75.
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
    // Ends an older count first; two at once would add 2 for each second.
    self->token.Cancel();
    // The local copy stays tied to this run. When a later call puts a new token into the quest,
    // the old run still sees that its own was cancelled.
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
    // Surplus isn't carried over: 9 of 10 plus 5 ends at 10.
    self.progress = std::min(self.progress + amount, EndProgress(self));
    Publish(self, QuestAddProgressEvent{});
    return true;
}

// Jumps to the goal without the checks of AddProgress; CanFinish still asks that the quest has
// been started.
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

// The first that isn't paid, unless the player is at one. The chain may have changed since the game was saved, and some
// were passed over. When all are paid the last one stays.
void FindCurrent(QuestComponent& self) {
    auto current = GetCurrent(self);
    if (current && !current->isFinish) return;
    auto next = std::ranges::find_if(self.childDict, [](const auto& quest) { return !quest->isFinish; });
    if (next != self.childDict.end()) self.curQuestId = (*next)->configId;
}

// When the player can do what a kind of quest asks for.
enum class Chance { Now, Later, Never };

bool HasLevelsNow(const World& world) {
    return std::ranges::any_of(ProducerHelper::GetUnlocked(world), [](const auto& producer) {
        bool canRebuild = ProducerSystem::CanReset(*producer) && ProducerSystem::CanGemReset(*producer);
        return !ProducerSystem::IsMax(*producer) || canRebuild;
    });
}

// Wider than HasLevelsNow: locked producers count, and CanReset is enough without CanGemReset. A
// full producer that passes only CanReset therefore makes the quest wait instead of ending it as
// impossible.
bool WillHaveLevels(const World& world) {
    return std::ranges::any_of(ProducerHelper::GetAll(world), [](const auto& producer) {
        return !ProducerSystem::IsUnlock(*producer) || !ProducerSystem::IsMax(*producer) ||
               ProducerSystem::CanReset(*producer);
    });
}

bool HasResearchNow(const World& world) {
    return std::ranges::any_of(world.GetComponent<ResearchComponent>()->childDict, [](const auto& page) {
        return page->isUnlock && std::ranges::any_of(page->childToUpgradeList, [](const auto& item) {
                   return ResearchItemSystem::IsMax(*item) || ResearchItemSystem::CanCost(*item);
               });
    });
}

bool WillHaveResearch(const World& world) {
    return !ResearchComponentSystem::IsAllResearchItemMax(*world.GetComponent<ResearchComponent>());
}

// Now counts only the newest world: nobody is sent back to one that she has left.
Chance ChanceOf(const WorldComponent& worlds, bool (*hasNow)(const World&), bool (*willHave)(const World&)) {
    if (hasNow(*WorldComponentSystem::GetLastUnlockChild(worlds))) return Chance::Now;
    // The search for Later covers all worlds: with the newest used up and a level left in an older
    // one, the answer is Later, not Never.
    bool isLeft =
        std::ranges::any_of(WorldComponentSystem::AllOf(worlds), [&](const auto& world) { return willHave(*world); });
    return isLeft ? Chance::Later : Chance::Never;
}

// A trade quest is never given up: a missing or closed port, or one without times, only means
// Later. With isStart set an open port counts as Now even if no times are left.
Chance ChanceOfTrade(const EntityScene& scene) {
    auto port = OceanTradeHelper::GetComponent(scene);
    bool isOpen = port && FeatureSystem::IsActivate(*port);
    return isOpen && (port->isStart || OceanTradeComponentSystem::HasTimes(*port)) ? Chance::Now : Chance::Later;
}

Chance ChanceOf(const Quest& quest) {
    const EntityScene& scene = *quest.DomainScene();
    auto worlds = WorldHelper::GetComponent(scene);
    // A full quest only waits to be paid, so it must not be passed over. Without worlds nothing
    // can be judged, and the quest stays.
    if (!worlds || QuestSystem::IsMax(quest)) return Chance::Now;
    switch (quest.DocData().Type) {
        case QuestType::UpgradeProducer:
            return ChanceOf(*worlds, HasLevelsNow, WillHaveLevels);
        case QuestType::Research:
            return ChanceOf(*worlds, HasResearchNow, WillHaveResearch);
        case QuestType::TradeComplete:
            return ChanceOfTrade(scene);
        default:
            return Chance::Now;
    }
}

// One that must wait gives way to the next that needn't, and keeps its progress.
void PassOver(QuestComponent& self) {
    // Never is accepted too, since CheckCurrent then fills such a quest. If all unpaid ones must
    // wait, the current one stays.
    auto next = std::ranges::find_if(
        self.childDict, [](const auto& quest) { return !quest->isFinish && ChanceOf(*quest) != Chance::Later; });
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

void CheckCurrent(QuestComponent& self) {
    auto quest = GetCurrent(self);
    if (!self.isUnlock || !quest || quest->isFinish) return;
    if (ChanceOf(*quest) == Chance::Later) PassOver(self);
    // Has to come before the test for Never: a quest that is filled but not started couldn't be
    // paid, as CanFinish refuses it.
    QuestListStart(self);
    auto current = GetCurrent(self);
    // FinishProgress publishes the progress event itself, hence the return; the line below tells
    // listeners only of a swap.
    if (ChanceOf(*current) == Chance::Never) return QuestSystem::FinishProgress(*current);
    if (current != quest) Publish(self, QuestAddProgressEvent{});
}

Host::Task<> FinishQuest(Ref<QuestComponent> self, int configId) {
    Ref<Quest> quest = self->childDict.Get(configId);
    if (!quest || !QuestSystem::Finish(*quest)) co_return;
    // Goes to the first unpaid quest, so those passed over get another turn; CheckCurrent passes
    // them over again if they still must wait. When the event goes out, the next quest is already
    // in place.
    FindCurrent(*self);
    CheckCurrent(*self);
    Host::Task<> told = PublishAsync(*self, QuestFinishEvent{quest});
    co_await told;
}

}  // namespace QuestComponentSystem

namespace QuestHelper {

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
    // Checked before paying, because FinishQuest would refuse only after the reward had been
    // given.
    if (!quest || !QuestSystem::CanFinish(*quest)) return;
    RewardHelper::GetReward(scene, quest->DocData().Reward);
    QuestComponentSystem::FinishQuest(quests, configId).Forget();
}

void CheckCurQuest(const EntityScene& scene) {
    if (auto quests = scene.GetComponent<QuestComponent>()) QuestComponentSystem::CheckCurrent(*quests);
}

}  // namespace QuestHelper

void ProducerUpgradeEventQuestAddProgress(EntityScene& scene, const ProducerLevelUpEvent&) {
    // Progress comes before the check: if this was the last level to buy, the quest may be full
    // now and ChanceOf leaves it alone. The other way round it could be passed over and the deed
    // go to another quest.
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::UpgradeProducer, 1);
    QuestHelper::CheckCurQuest(scene);
}

void ResearchItemUnlockEventQuestAddProgress(EntityScene& scene, const ResearchItemUnlockEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::Research, 1);
    QuestHelper::CheckCurQuest(scene);
}

void PortShipLeaveEventQuestAddProgress(EntityScene& scene, const PortShipLeaveEvent&) {
    // No check follows here; the transport handler below notices a port that has no times left.
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::TradeComplete, 1);
}

void FinishOnceTransportEventQuestAddProgress(EntityScene& scene, const FinishOnceTransportEvent&) {
    QuestHelper::CurrentQuestAddProgress(scene, QuestType::Transportation, 1);
    QuestHelper::CheckCurQuest(scene);  // often enough to notice all else, such as a port that has closed for the day
}

}  // namespace Corvane
