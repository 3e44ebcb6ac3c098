#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/enums/reward.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/base/task.h"
#include "model/events/battle_pass_events.h"
#include "model/kit/feature.h"

namespace Corvane {

struct DocBattlePass;

// A level of the pass: one reward for everybody and one for those who bought the pass.
struct BattlePass : Entity {
    int configId = 0;
    bool hasClaimFreeReward = false;
    bool hasClaimPremiumReward = false;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasClaimFreeReward, hasClaimPremiumReward, isUnlock); }

    bool claimFree = false;  // which of the two was claimed last

    const DocBattlePass& DocData() const;
};
void Awake(BattlePass& self, int configId);

// All rewards of one type together.
struct BattlePassReward {
    ERewardType type{};
    int count = 0;
    std::string image;
    friend bool operator==(const BattlePassReward&, const BattlePassReward&) = default;
};

// The season, of which every player has one. Its parts are the tasks (battle_pass_task.h) and the offers for real money
// (battle_pass_purchase.h).
struct BattlePassComponent : Entity {
    int currentId = 0;          // the level to be reached next
    std::int64_t restTime = 0;  // ms
    bool isActivityStart = false;
    std::int64_t endTime = 0;  // when it ran out, in UTC ms: it goes on if the date that ended it is taken back
    void Saved(SavedMembers& members) { members(*this, currentId, restTime, isActivityStart, endTime); }

    using ActivateEvent = BattlePassActivateEvent;
    ConfigIdMap<BattlePass> childDict;
    std::vector<BattlePassReward> availiableRewards, curentRewards, levelRewards;  // the latest answers of the sums
    bool startTimer = false;
    Host::CancelToken token;
};
void Awake(BattlePassComponent& self);

namespace BattlePassSystem {

float GetProgress(const BattlePass& self);  // to this level from the one before; below 0 when that is still ahead

bool IsPremiumUnlock(const BattlePass& self);
bool CanClaimFreeReward(const BattlePass& self);
bool CanClaimPremiumReward(const BattlePass& self);  // it may still have to be paid for
bool HasUnclaimedReward(const BattlePass& self);     // a free one, or one of the bought pass
bool ClaimFreeReward(BattlePass& self);
bool ClaimPremiumReward(BattlePass& self);

}  // namespace BattlePassSystem

namespace BattlePassComponentSystem {

using FeatureSystem::IsActivate;

void OnDeserialize(BattlePassComponent& self);
void OnDestroy(BattlePassComponent& self);

void Activate(BattlePassComponent& self, int producerId, int producerLevel);
void StartAvtivity(BattlePassComponent& self);
void EndAvtivity(BattlePassComponent& self);
void CheckExpired(BattlePassComponent& self);  // once at start: the season went on while the game was closed

Ref<BattlePass> GetCurrent(const BattlePassComponent& self);
int GetLevel(const BattlePassComponent& self);
int GetMaxLevel(const BattlePassComponent& self);
int GetRemainLevel(const BattlePassComponent& self);
bool IsMaxLevel(const BattlePassComponent& self);
float GetExp(const BattlePassComponent& self);
float GetTotalExp(const BattlePassComponent& self);
// The same, counted from the last level that was reached. At the end of the track the last step stays, full.
float GetCurExp(const BattlePassComponent& self);
float GetCurTotalExp(const BattlePassComponent& self);
float GetCurProgress(const BattlePassComponent& self);

void AddExp(BattlePassComponent& self, float exp);
void PurchaseLevelUp(BattlePassComponent& self, int levels);
void ConSoleLevelUp(BattlePassComponent& self);  // for developers

bool IsPremiumUnlock(const BattlePassComponent& self);

bool CanClaimReward(const BattlePassComponent& self);      // a free one of some level
bool HasUnclaimedReward(const BattlePassComponent& self);  // or one of the bought pass
bool HasRedDot(const BattlePassComponent& self);

// What the bought pass gives: in the whole season, for the levels reached, and from one level to another. Each answer
// holds until the same question is asked again.
const std::vector<BattlePassReward>& GetAvailiableRewards(BattlePassComponent& self);
const std::vector<BattlePassReward>& GetCurrentRewards(BattlePassComponent& self);
const std::vector<BattlePassReward>& GetLevelRewards(BattlePassComponent& self, int first, int last);

}  // namespace BattlePassComponentSystem

namespace BattlePassHelper {

BattlePassComponent& GetComponent(const EntityScene& scene);
void AddExp(const EntityScene& scene, float exp);
const std::vector<BattlePassReward>& GetLevelRewards(const EntityScene& scene, int levels);  // of the next ones

}  // namespace BattlePassHelper

}  // namespace Corvane
