#pragma once

#include <cstdint>
#include <string>

#include "config/table.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocGemStoreItem;

namespace TimerInvokeType {
constexpr int GemStoreItemCooldown = 1271;
constexpr int DailyGemRewardComponentReappear = 1278;
}  // namespace TimerInvokeType

struct GemStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(GemStoreComponent& self);
void CheckBuy(GemStoreComponent& self, const std::string& productId);

namespace GemStoreComponentSystem {

void DailyTimesReset(GemStoreComponent& self);

}  // namespace GemStoreComponentSystem

// Gems for real money; or for a film, and once there are no more films for nothing, with a pause afterwards.
struct GemStoreItem : Entity {
    int configId = 0;
    int buyCount = 0;  // since the game began
    int dayBuyCount = 0;
    std::int64_t buyTime = 0;  // local milliseconds; when the pause began
    Link<WrapRepeatedRestTimer> cooldownTimer;
    void Saved(SavedMembers& members) { members(*this, configId, buyCount, dayBuyCount, buyTime); }

    static const MapTable<DocGemStoreItem>& Rows();
    const DocGemStoreItem& DocData() const;
};
void Awake(GemStoreItem& self, int configId);
void GemStoreItemCooldownTimer(GemStoreItem& self);

namespace GemStoreItemSystem {

void OnDeserialize(GemStoreItem& self);

bool IsForMoney(const GemStoreItem& self);   // real money
bool CanDiscount(const GemStoreItem& self);  // some give twice as much the first time
int GetGemCount(const GemStoreItem& self);
int GetGemCount(const GemStoreItem& self, bool isDiscount);
bool IsDayMax(const GemStoreItem& self);
void Buy(GemStoreItem& self);

// The pause after free ones
void StartCooldown(GemStoreItem& self);
void ContinueCooldown(GemStoreItem& self);
void FinishCooldown(GemStoreItem& self);
bool IsCooldown(const GemStoreItem& self);

}  // namespace GemStoreItemSystem

// A few gems for nothing, again and again.
struct DailyGemRewardComponent : Entity {
    bool hasGet = false;  // and they aren't back yet
    Link<WrapRepeatedRestTimer> reappearTimer;
    void Saved(SavedMembers& members) { members(*this, hasGet); }
};
void Awake(DailyGemRewardComponent& self);
void DailyGemRewardComponentReappearTimer(DailyGemRewardComponent& self);

namespace DailyGemRewardComponentSystem {

void Complete(DailyGemRewardComponent& self);

bool HasGetReward(const DailyGemRewardComponent& self);
void GetReward(DailyGemRewardComponent& self);
void StartReappear(DailyGemRewardComponent& self);
void FinishReappear(DailyGemRewardComponent& self);
std::int64_t GetRemainTime(const DailyGemRewardComponent& self);  // seconds; the whole pause while there is none
void CheckExpired(DailyGemRewardComponent& self);                 // once the game is entered

}  // namespace DailyGemRewardComponentSystem

}  // namespace Corvane
