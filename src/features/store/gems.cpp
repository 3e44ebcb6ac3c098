/*
 * Gives out gems in two ways: store items, matched by product id and granted by Buy, and a daily
 * reward taken through GetReward. Both wait on a rest timer: an item that isn't for money pauses
 * after Buy once reward films are removed, and the daily reward stays locked by hasGet until its
 * timer has run out. The timer functions at each step ask whether the time is over and then call
 * the matching finish. ContinueCooldown and CheckExpired pick up timers that were already running.
 */
#include "features/store/gems.h"

#include "config/rows/store.h"
#include "config/tables.h"
#include "features/store/ads.h"
#include "features/store/shelf.h"
#include "framework/core/time.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/events/store_events.h"
#include "model/kit/amount.h"
#include "model/kit/feature.h"

namespace Corvane {

void Awake(GemStoreComponent& self) {
    Shelf::Fill<GemStoreItem>(self);
}

void CheckBuy(GemStoreComponent& self, const std::string& productId) {
    if (auto item = Shelf::Find<GemStoreItem>(self, productId)) GemStoreItemSystem::Buy(*item);
}

void GemStoreComponentSystem::DailyTimesReset(GemStoreComponent& self) {
    for (auto& item : self.Children<GemStoreItem>()) item->dayBuyCount = 0;
}

const MapTable<DocGemStoreItem>& GemStoreItem::Rows() {
    return Config().TbGemStoreItem;
}

const DocGemStoreItem& GemStoreItem::DocData() const {
    return Rows().Get(configId);
}

void Awake(GemStoreItem& self, int configId) {
    self.configId = configId;
    self.cooldownTimer = self.AddComponent<WrapRepeatedRestTimer>();
}

void GemStoreItemCooldownTimer(GemStoreItem& self) {
    // The event goes out at each step, the last one included, and before FinishCooldown announces
    // the change in the store.
    bool isOver = WrapRepeatedRestTimerSystem::RunByClock(*self.cooldownTimer);
    Publish(self, GemStoreItemCooldownTimerEvent{self});
    if (isOver) GemStoreItemSystem::FinishCooldown(self);
}

namespace GemStoreItemSystem {

namespace {

std::int64_t Cooldown() {
    // The 64-bit factor keeps long pauses from overflowing: 2,592,000 seconds make 2,592,000,000
    // ms, more than a 32-bit int can hold.
    return Config().TbInGameStoreConfig->FreeGemCooldown * std::int64_t{1000};
}

}  // namespace

void OnDeserialize(GemStoreItem& self) {
    // The link isn't among the saved members, so it has to be found again before ContinueCooldown
    // uses it.
    self.cooldownTimer = self.GetComponent<WrapRepeatedRestTimer>();
    ContinueCooldown(self);
}

void StartCooldown(GemStoreItem& self) {
    WrapRepeatedRestTimerSystem::Start(*self.cooldownTimer, TimerInvokeType::GemStoreItemCooldown, Cooldown(), self);
}

void ContinueCooldown(GemStoreItem& self) {
    // When there is nothing to continue, the timer is only cleared; unlike FinishCooldown, this
    // sends no event.
    if (!WrapRepeatedRestTimerSystem::Continue(*self.cooldownTimer, TimerInvokeType::GemStoreItemCooldown)) {
        WrapRepeatedRestTimerSystem::Finish(*self.cooldownTimer);
    }
}

bool IsForMoney(const GemStoreItem& self) {
    // An item whose id has no row in the table of real-money goods counts as free of charge.
    return IAPDataHelper::GetIAPData(self.DocData().IapDataId) != nullptr;
}

// A row of 50 gems with CanDouble gives 100 the first time and 50 after that; without it, 50 from
// the start.
bool CanDiscount(const GemStoreItem& self) {
    return self.buyCount == 0 && self.DocData().CanDouble;
}

int GetGemCount(const GemStoreItem& self) {
    return GetGemCount(self, CanDiscount(self));
}

int GetGemCount(const GemStoreItem& self, bool isDiscount) {
    return TruncateToInt(self.DocData().GemCount * (isDiscount ? 2.0 : 1.0));
}

bool IsDayMax(const GemStoreItem& self) {
    return self.dayBuyCount >= self.DocData().DayTimes;
}

// What is paid for is granted, also beyond the day's limit.
void Buy(GemStoreItem& self) {
    // While reward films are still on, an item that isn't for money starts no pause here.
    if (!IsForMoney(self) && AdComponent::Instance->isRemoveReward) {
        self.buyTime = TimeFunction::GetCurrentTime();
        StartCooldown(self);
    }
    // Taken before buyCount rises, which ends the discount.
    int count = GetGemCount(self);
    NumericHelper::AddCurrency({.type = CurrencyType::Gem, .value = count});
    ++self.buyCount;
    ++self.dayBuyCount;
    Publish(self, GemStoreItemBuyEvent{self, count});
    Publish(self, InGameStoreChangeEvent{});
}

bool IsCooldown(const GemStoreItem& self) {
    return self.cooldownTimer->hasTimer;
}

void FinishCooldown(GemStoreItem& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.cooldownTimer);
    Publish(self, InGameStoreChangeEvent{});
}

}  // namespace GemStoreItemSystem

void Awake(DailyGemRewardComponent& self) {
    DailyGemRewardComponentSystem::Complete(self);
}

namespace DailyGemRewardComponentSystem {

namespace {

int GetCoolDownDuration() {
    return Config().TbInGameStoreConfig->DailyGemRewardCoolDuration;
}

}  // namespace

void Complete(DailyGemRewardComponent& self) {
    // Has to run before the other functions here, since they follow this link without a check. The
    // link isn't saved, but a timer child that exists already is reused.
    self.reappearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

bool HasGetReward(const DailyGemRewardComponent& self) {
    return self.hasGet;
}

void GetReward(DailyGemRewardComponent& self) {
    // Until FinishReappear clears the flag, further calls give nothing and leave the timer alone.
    if (self.hasGet) return;
    self.hasGet = true;
    NumericHelper::AddCurrency({.type = CurrencyType::Gem, .value = Config().TbInGameStoreConfig->DailyGemReward});
    StartReappear(self);
}

void StartReappear(DailyGemRewardComponent& self) {
    WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.reappearTimer,
                                                          TimerInvokeType::DailyGemRewardComponentReappear,
                                                          GetCoolDownDuration() * std::int64_t{1000}, self);
}

void FinishReappear(DailyGemRewardComponent& self) {
    // Timer and flag are settled before the event, so a listener may take the reward at once: the
    // timer it starts isn't finished by this call.
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    self.hasGet = false;
    Publish(self, DailyGemRewardReappearFinishEvent{self});
}

std::int64_t GetRemainTime(const DailyGemRewardComponent& self) {
    // Rounded down from milliseconds: 1999 left gives 1, and the last 999 give 0.
    return self.reappearTimer->hasTimer ? self.reappearTimer->restTime / 1000 : GetCoolDownDuration();
}

void CheckExpired(DailyGemRewardComponent& self) {
    if (WrapRepeatedRestTimerSystem::Continue(*self.reappearTimer, TimerInvokeType::DailyGemRewardComponentReappear)) {
        Publish(self, DailyGemRewardReappearStartEvent{self});
    } else {
        // Taken whenever the timer doesn't continue, so the finish event can also come when hasGet
        // was already false.
        FinishReappear(self);
    }
}

}  // namespace DailyGemRewardComponentSystem

void DailyGemRewardComponentReappearTimer(DailyGemRewardComponent& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.reappearTimer))
        DailyGemRewardComponentSystem::FinishReappear(self);
}

}  // namespace Corvane
