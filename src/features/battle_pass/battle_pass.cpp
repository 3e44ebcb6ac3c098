/*
 * Runs the battle pass season: its levels, the experience that unlocks them, the claiming of
 * rewards and the time that is left. Experience counts from the start of the season, and currentId
 * points to the level to be reached next; reaching it unlocks it and moves on along NextId, until
 * the last level stays current. A countdown coroutine takes a second at a time from restTime, ends
 * the season at zero and then watches whether the clock returns to a day of the season. Awake or
 * OnDeserialize must have added the parts before other functions are used, and CheckExpired then
 * accounts for the time the game was closed.
 */
#include "features/battle_pass/battle_pass.h"

#include <algorithm>

#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass_purchase.h"
#include "features/battle_pass/battle_pass_task.h"
#include "framework/core/id_generator.h"
#include "framework/core/time.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/reward.h"
#include "model/economy/wallet.h"
#include "model/kit/level.h"

namespace Corvane {

namespace {

// Dereferences without a check: Complete must have added the component before.
WrapLevelComponent& LevelOf(const BattlePassComponent& self) {
    return *self.GetComponent<WrapLevelComponent>();
}

const DocBattlePass* RowBefore(const DocBattlePass& row) {
    return Config().TbBattlePass.GetOrDefault(row.PreId);
}

// Where the track begins there is no row before, and the step starts at 0.
float ExpBefore(const DocBattlePass& row) {
    const DocBattlePass* before = RowBefore(row);
    return static_cast<float>(before ? before->TotalExp : 0);
}

float ProgressTo(const BattlePassComponent& self, const DocBattlePass& row) {
    if (BattlePassComponentSystem::IsMaxLevel(self)) return 1;
    float start = ExpBefore(row);
    float length = static_cast<float>(row.TotalExp) - start;
    // With 100 before the level and 300 at its end, 150 experience gives (150 - 100) / 200 = 0.25.
    // The result isn't clamped, so a level already passed can give more than 1. A step without
    // length counts as full, which avoids a division by zero.
    return length > 0 ? (LevelOf(self).exp - start) / length : 1;
}

}  // namespace

const DocBattlePass& BattlePass::DocData() const {
    return Config().TbBattlePass.Get(configId);
}

void Awake(BattlePass& self, int configId) {
    self.configId = configId;
}

namespace BattlePassSystem {

namespace {

// The flag is set before the reward is paid, so whatever reacts to the payment already finds it
// claimed and can't claim it again. claimFree must be set before the event, since its listeners
// get only the level.
bool Claim(BattlePass& self, bool isFree) {
    if (!(isFree ? CanClaimFreeReward(self) : CanClaimPremiumReward(self))) return false;
    (isFree ? self.hasClaimFreeReward : self.hasClaimPremiumReward) = true;
    self.claimFree = isFree;
    const DocBattlePass& row = self.DocData();
    RewardHelper::GetRewards(*self.DomainScene(), isFree ? row.FreeRewards : row.PremiumRewards);
    Publish(self, BattlePassClaimRewardEvent{self});
    return true;
}

BattlePassComponent& SeasonOf(const BattlePass& self) {
    return *self.GetParent<BattlePassComponent>();
}

}  // namespace

float GetProgress(const BattlePass& self) {
    return ProgressTo(SeasonOf(self), self.DocData());
}

bool IsPremiumUnlock(const BattlePass& self) {
    return BattlePassComponentSystem::IsPremiumUnlock(SeasonOf(self));
}

bool CanClaimFreeReward(const BattlePass& self) {
    return self.isUnlock && !self.hasClaimFreeReward;
}

bool CanClaimPremiumReward(const BattlePass& self) {
    return self.isUnlock && !self.hasClaimPremiumReward;
}

bool HasUnclaimedReward(const BattlePass& self) {
    // The premium reward counts only with a bought pass, which CanClaimPremiumReward doesn't ask
    // about.
    return CanClaimFreeReward(self) || (IsPremiumUnlock(self) && CanClaimPremiumReward(self));
}

bool ClaimFreeReward(BattlePass& self) {
    return Claim(self, true);
}

bool ClaimPremiumReward(BattlePass& self) {
    return Claim(self, false);
}

}  // namespace BattlePassSystem

namespace BattlePassComponentSystem {

namespace {

void SetCurrent(BattlePassComponent& self, int configId) {
    auto level = self.childDict.Get(configId);
    // An id without a level changes nothing. That is how the last level stays current once it is
    // reached.
    if (!level) return;
    self.currentId = configId;
    // The level component's totalExp is the experience at which the next level is reached, not the
    // amount collected.
    LevelOf(self).totalExp = static_cast<float>(level->DocData().TotalExp);
}

// The level component counts first and may refuse; only then is the current level unlocked and the
// next one chosen, so the two stay in step.
bool LevelUp(BattlePassComponent& self) {
    if (!WrapLevelComponentSystem::LevelUp(LevelOf(self))) return false;
    auto current = GetCurrent(self);
    current->isUnlock = true;
    SetCurrent(self, current->DocData().NextId);
    return true;
}

bool CanLevelUp(const BattlePassComponent& self) {
    auto current = GetCurrent(self);
    // The last level stays current after it is unlocked, so without the isUnlock test it could be
    // reached over and over.
    return current && !current->isUnlock && LevelOf(self).exp >= static_cast<float>(current->DocData().TotalExp);
}

// Serves both new and loaded seasons, so it adds only what is absent. The level is set to 0 only
// along with a new component, as a loaded one must keep its level. maxLevel is taken from the
// table each time, so a longer track applies to old saves too.
void Complete(BattlePassComponent& self) {
    const auto& table = Config().TbBattlePass;
    CompleteRows(self, self.childDict, table.DataList());
    self.AddOrGetComponent<BattlePassPurchase>();
    self.AddOrGetComponent<LevelPurchaseComponent>();
    if (!self.GetComponent<WrapLevelComponent>()) self.AddComponent<WrapLevelComponent>()->level = 0;
    LevelOf(self).maxLevel = table.DataList().back().Level;
    self.AddOrGetComponent<BattlePassTaskComponent>();
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbBattlePassConfig->BPFeatureId);
}

// What passed by the device's clock, in ms; less than nothing when it was set back, which lengthens the season until it
// is put right again. A device that has lost its date tells nothing: it begins in 1970.
std::int64_t TimeBetween(std::int64_t before, std::int64_t now) {
    constexpr std::int64_t firstPossible = 1'577'836'800'000;  // 2020
    // Taking the smaller of the two catches a lost date on either side. A clock set back by an
    // hour gives -3,600,000.
    return std::min(before, now) < firstPossible ? 0 : now - before;
}

std::int64_t Duration() {
    return Config().TbBattlePassConfig->DurationDays * TimeHelper::OneDay;
}

// In whole seconds, like the time of the last save.
std::int64_t Now() {
    return TimeHelper::ClientNowSeconds() * 1000;
}

// For a save that doesn't tell when its season ran out. It began no sooner than the game, when the levels got their
// ids.
std::int64_t EarliestEnd(const BattlePassComponent& self) {
    return IdStruct(self.childDict.All().front()->Id).IssueTime() + Duration();
}

// When the clock shows a day of the season again, the date that ended it was wrong.
void ResumeIfNotOver(BattlePassComponent& self) {
    std::int64_t rest = self.endTime - Now();
    // A rest longer than a whole season means the clock shows a time before it began. With 7 days
    // ending on day 10, day 8 resumes with 2 days left, while day 2 would leave 8 and is ignored.
    if (rest <= 0 || rest > Duration()) return;
    self.isActivityStart = true;
    self.restTime = rest;
    Publish(self, BattlePassStartActivityEvent{});
    BattlePassHelper::AddTask(*self.DomainScene(), TaskType::Login, 1);
}

// One second at a time, however long the frame was. After the end it watches the date.
Host::Task<> CountDown(Ref<BattlePassComponent> self, Host::CancelToken cancel) {
    while (true) {
        std::int64_t before = TimeHelper::ClientNow();
        co_await WaitGameTime(1, cancel);
        // Must come before self is touched, because OnDestroy cancels the token when the component
        // goes away.
        if (cancel.IsCancelled()) co_return;
        if (!self->isActivityStart) {
            ResumeIfNotOver(*self);
            continue;
        }
        // Only a backward jump counts here; a forward one is cut to 0 and the turn costs its usual
        // second. Set back by an hour, restTime changes by 3,600,000 - 1,000 and so grows by
        // 3,599,000 ms.
        std::int64_t setBack = std::min<std::int64_t>(TimeBetween(before, TimeHelper::ClientNow()), 0);
        self->restTime -= 1000 + setBack;
        if (self->restTime <= 0) EndAvtivity(*self);
    }
}

void StartTimer(BattlePassComponent& self) {
    // Allows one countdown per component; a second would make the season run out twice as fast.
    // The flag isn't saved, so a loaded season starts its own.
    if (self.startTimer) return;
    self.startTimer = true;
    self.token = Host::CancelToken::Make();
    CountDown(self, self.token).Forget();
}

// Clears and refills the given list, which is also what it returns. Rewards are grouped by the
// type they are paid as: 50 and 70 of one type become one entry of 120, with the image of the
// first.
template <class Takes>
const std::vector<BattlePassReward>& SumRewards(const BattlePassComponent& self, std::vector<BattlePassReward>& sums,
                                                Takes takes) {
    sums.clear();
    for (const auto& level : self.childDict) {
        if (!takes(*level)) continue;
        for (const DocReward& row : level->DocData().PremiumRewards) {
            const DocReward reward = RewardHelper::PaidAs(row);
            auto sum = std::ranges::find(sums, reward.Type, &BattlePassReward::type);
            // Inserting may move the entries, so the iterator is taken from its result.
            if (sum == sums.end()) sum = sums.insert(sum, {reward.Type, 0, reward.Param1});
            sum->count += reward.Count;
        }
    }
    return sums;
}

}  // namespace

void OnDeserialize(BattlePassComponent& self) {
    // Comes first, as the lookups below need the levels and the level component. A saved currentId
    // that no longer names a level falls back to the start.
    Complete(self);
    if (!GetCurrent(self)) SetCurrent(self, Config().TbBattlePassConfig->StartId);
    // Levels that were added after the last one was reached go on from there.
    if (auto current = GetCurrent(self); current && current->isUnlock) SetCurrent(self, current->DocData().NextId);
}

void OnDestroy(BattlePassComponent& self) {
    self.token.Cancel();
}

void Activate(BattlePassComponent& self, int producerId, int producerLevel) {
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    // The season must be running before the login is reported, because AddExp drops experience
    // while it isn't.
    StartAvtivity(self);
    BattlePassHelper::AddTask(*self.DomainScene(), TaskType::Login, 1);
    FeatureSystem::PublishActivate(self);
}

void StartAvtivity(BattlePassComponent& self) {
    self.isActivityStart = true;
    self.restTime = Duration();
    StartTimer(self);
    Publish(self, BattlePassStartActivityEvent{});
}

void EndAvtivity(BattlePassComponent& self) {
    // Claims the finished tasks while the season still counts as running, since AddExp would
    // ignore their experience after the next line.
    BattlePassTaskComponentSystem::ClaimAll(*self.GetComponent<BattlePassTaskComponent>());
    self.isActivityStart = false;
    // A negative restTime tells how long ago the season ran out: -5,000 puts the end 5 seconds
    // before now. When it is ended early, the end is now.
    self.endTime = Now() + std::min<std::int64_t>(self.restTime, 0);
    self.restTime = 0;
    Publish(self, BattlePassStopActivityEvent{});
}

// Each call takes off the whole time since the last save, so a second one would count it twice.
// With one hour left and a save two hours old, restTime becomes -3,600,000 and the end is set an
// hour back.
void CheckExpired(BattlePassComponent& self) {
    if (!IsActivate(self)) return;
    // Needed for a season that is over too, because the same loop watches for the date to return.
    StartTimer(self);
    if (!self.isActivityStart) {
        if (self.endTime == 0) self.endTime = EarliestEnd(self);
        return ResumeIfNotOver(self);
    }
    std::int64_t lastSave = self.DomainScene()->GetComponent<RoleComponent>()->lastLoginTime;
    self.restTime -= TimeBetween(lastSave * 1000, Now());
    if (self.restTime <= 0) EndAvtivity(self);
}

Ref<BattlePass> GetCurrent(const BattlePassComponent& self) {
    return self.childDict.Get(self.currentId);
}

int GetLevel(const BattlePassComponent& self) {
    return LevelOf(self).level;
}

int GetMaxLevel(const BattlePassComponent& self) {
    return LevelOf(self).maxLevel;
}

int GetRemainLevel(const BattlePassComponent& self) {
    return GetMaxLevel(self) - GetLevel(self);
}

bool IsMaxLevel(const BattlePassComponent& self) {
    return WrapLevelComponentSystem::IsMax(LevelOf(self));
}

float GetExp(const BattlePassComponent& self) {
    return IsMaxLevel(self) ? ExpBefore(GetCurrent(self)->DocData()) : LevelOf(self).exp;
}

float GetTotalExp(const BattlePassComponent& self) {
    return LevelOf(self).totalExp;
}

float GetCurExp(const BattlePassComponent& self) {
    // At the end of the track GetExp returns the start of the last step, so the subtraction would
    // give 0; the length of the step is used instead to show it full.
    return IsMaxLevel(self) ? GetCurTotalExp(self) : GetExp(self) - ExpBefore(GetCurrent(self)->DocData());
}

float GetCurTotalExp(const BattlePassComponent& self) {
    return GetTotalExp(self) - ExpBefore(GetCurrent(self)->DocData());
}

float GetCurProgress(const BattlePassComponent& self) {
    return ProgressTo(self, GetCurrent(self)->DocData());
}

void AddExp(BattlePassComponent& self, float exp) {
    if (!self.isActivityStart) return;
    WrapLevelComponentSystem::AddExp(LevelOf(self), exp);
    while (CanLevelUp(self) && LevelUp(self)) Publish(self, BattlePassLevelUpEvent{});
    Publish(self, BattlePassAddExpEvent{});
}

void PurchaseLevelUp(BattlePassComponent& self, int levels) {
    for (; levels > 0 && !IsMaxLevel(self); levels--) {
        // Lifts the experience to the end of the step being bought, so partial progress is
        // absorbed: at 150 of 300 it becomes 300. Levels bought beyond the maximum are ignored.
        LevelOf(self).exp = GetTotalExp(self);
        LevelUp(self);
    }
}

void ConSoleLevelUp(BattlePassComponent& self) {
    PurchaseLevelUp(self, 1);
}

bool IsPremiumUnlock(const BattlePassComponent& self) {
    return self.GetComponent<BattlePassPurchase>()->hasBuy;
}

bool CanClaimReward(const BattlePassComponent& self) {
    return std::ranges::any_of(self.childDict,
                               [](const auto& level) { return BattlePassSystem::CanClaimFreeReward(*level); });
}

bool HasUnclaimedReward(const BattlePassComponent& self) {
    return std::ranges::any_of(self.childDict,
                               [](const auto& level) { return BattlePassSystem::HasUnclaimedReward(*level); });
}

bool HasRedDot(const BattlePassComponent& self) {
    return CanClaimReward(self);
}

const std::vector<BattlePassReward>& GetAvailiableRewards(BattlePassComponent& self) {
    return SumRewards(self, self.availiableRewards, [](const BattlePass&) { return true; });
}

const std::vector<BattlePassReward>& GetCurrentRewards(BattlePassComponent& self) {
    return SumRewards(self, self.curentRewards, [](const BattlePass& level) { return level.isUnlock; });
}

// Both ends are included, and a range that matches no level gives an empty list.
const std::vector<BattlePassReward>& GetLevelRewards(BattlePassComponent& self, int first, int last) {
    return SumRewards(self, self.levelRewards, [&](const BattlePass& level) {
        int number = level.DocData().Level;
        return number >= first && number <= last;
    });
}

}  // namespace BattlePassComponentSystem

// A new season starts at StartId; a loaded one goes through OnDeserialize, which keeps its saved
// level.
void Awake(BattlePassComponent& self) {
    BattlePassComponentSystem::Complete(self);
    BattlePassComponentSystem::SetCurrent(self, Config().TbBattlePassConfig->StartId);
}

namespace BattlePassHelper {

BattlePassComponent& GetComponent(const EntityScene& scene) {
    return *scene.GetComponent<BattlePassComponent>();
}

void AddExp(const EntityScene& scene, float exp) {
    BattlePassComponentSystem::AddExp(GetComponent(scene), exp);
}

const std::vector<BattlePassReward>& GetLevelRewards(const EntityScene& scene, int levels) {
    BattlePassComponent& season = GetComponent(scene);
    int reached = BattlePassComponentSystem::GetLevel(season);
    // At level 4, asking for 3 levels sums 5 to 7. Numbers past the end of the track match
    // nothing.
    return BattlePassComponentSystem::GetLevelRewards(season, reached + 1, reached + levels);
}

}  // namespace BattlePassHelper

}  // namespace Corvane
