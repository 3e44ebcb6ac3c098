/*
 * Keeps the state and the pay of a timed port game. InitLoad lays out the board and the clock, and
 * Start then uses up one of the day's times and pauses the world. During play, sent ships bring
 * new rows through CheckPortShioRow, while AddPoint feeds two tallies: points, which turn into
 * gems at once, and colour counts, which turn into coins at the end. ClaimRewards pays the coins,
 * and Finish clears the play, starts the cool-down if times are left and resumes the world.
 */
#include "features/ocean_trade/ocean_trade.h"

#include <algorithm>
#include <array>
#include <utility>

#include "config/rows/ocean_trade.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/research/research.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/app_events.h"
#include "model/kit/amount.h"
#include "model/kit/feature.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(OceanTradeComponent& self) {
    self.dailyTimes = Config().TbOceanTradeConfig->MaxDailyTimes;
    OceanTradeComponentSystem::Complete(self);
}

void OceanTradeComponentReappearTimer(OceanTradeComponent& self) {
    bool isOver = WrapRepeatedRestTimerSystem::RunByClock(*self.reappearTimer);
    // The run event below follows in both cases, so on the last run it comes after the finish
    // event.
    if (isOver) OceanTradeComponentSystem::FinishReappear(self);
    Publish(self, OceanTradeReappearRunEvent{self});
}

namespace OceanTradeComponentSystem {

using FeatureSystem::IsActivate;

namespace {

int WithResearch(const OceanTradeComponent& self, ResearchItemType type, int amount) {
    float bonus = ResearchHelper::GetTotalOneTypeSum(*self.DomainScene(), type, 0);
    // The research sum is a share on top and the fraction is cut off: 10 with a bonus of 0.25
    // gives 12, not 12.5.
    return TruncateToInt((bonus + 1) * static_cast<float>(amount));
}

void ClearBoard(OceanTradeComponent& self) {
    for (auto& row : self.portShipRowDict.All()) row->Dispose();
    for (auto& row : self.portVehicleRowDict.All()) row->Dispose();
    self.portShipRowDict = {};
    self.portVehicleRowDict = {};
    // The load points outlive a play, unlike the rows above, so they are emptied and not disposed.
    for (const auto& point : self.portLoadPointDict) PortLoadPointSystem::Empty(*point);
}

// Wipes what the coin reward is counted from, so the reward must be read before. The clock and
// currentRow aren't reset here; InitLoad sets them for the next play.
void ResetInfo(OceanTradeComponent& self) {
    ClearBoard(self);
    self.currentPoint = 0;
    self.getGemCount = 0;
    self.colorCount.Clear();
    self.isStart = false;
    self.isDoubleReward = false;
}

void GeneratePortShipRow(OceanTradeComponent& self, int rowNum) {
    self.portShipRowDict.Add(rowNum, self.AddChild<PortShipRow>(rowNum));
    // GenerateRow counts on from this number, so rows have to be made in ascending order.
    self.currentMaxRow = rowNum;
}

void GeneratePortVehicleRow(OceanTradeComponent& self, int rowNum) {
    self.portVehicleRowDict.Add(rowNum, self.AddChild<PortVehicleRow>(rowNum));
    self.currentPortVehicleMaxRow = rowNum;
}

constexpr int kLeastWage = 1;  // for who has loaded nothing; less than the first ship brings

// The coins before research and the ad multiplier. A sum of 0 is replaced by kLeastWage, so both
// of those start from at least 1 coin.
int GetDeliverCoin(const OceanTradeComponent& self) {
    int coins = GetGemDeliverRewardCoin(self);
    for (const auto& [color, count] : self.colorCount) coins += GetColorDeliverRewardCoin(self, color);
    return coins == 0 ? kLeastWage : coins;
}

std::int64_t GetCoolDownDuration() {
    // The 64-bit factor makes the whole product 64 bits wide; a setting of 40 gives 40000.
    return std::int64_t{1000} * Config().TbOceanTradeConfig->CoolDownDuration;
}

// Coins come in steps of so many delivered.
int CoinsFor(int delivered, int step, int coins) {
    // Dividing first drops what doesn't fill a step: 23 delivered with a step of 10 and 5 coins
    // gives 2 * 5 = 10. A step of 0 pays nothing and avoids a division by zero.
    return step == 0 ? 0 : delivered / step * coins;
}

}  // namespace

void Complete(OceanTradeComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbOceanTradeConfig->FeatureId);
    CompleteRows(self, self.portLoadPointDict, Config().TbPortLoadPoint.DataList());
    self.reappearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

bool HasTimes(const OceanTradeComponent& self) {
    return self.dailyTimes > 0;
}

void ResetDailyTimes(OceanTradeComponent& self) {
    // Sets the full number and doesn't add to it, so times left from the day before don't pile up.
    self.dailyTimes = Config().TbOceanTradeConfig->MaxDailyTimes;
    Publish(self, OceanTradeResetDailyTimesEvent{self});
}

bool HasTimer(const OceanTradeComponent& self) {
    return self.reappearTimer->hasTimer;
}

void StartReappear(OceanTradeComponent& self) {
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.reappearTimer, TimerInvokeType::OceanTradeReappear,
                                                              GetCoolDownDuration(), self)) {
        Publish(self, OceanTradeReappearStartEvent{self});
    }
}

void FinishReappear(OceanTradeComponent& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    Publish(self, OceanTradeReappearFinishEvent{self});
}

// Without a saved timer there is nothing to go on with. One that can't be continued counts as over
// and is finished at once, with its event.
void ContinueActionTimer(OceanTradeComponent& self) {
    if (!HasTimer(self)) return;
    if (WrapRepeatedRestTimerSystem::Continue(*self.reappearTimer, TimerInvokeType::OceanTradeReappear)) {
        Publish(self, OceanTradeReappearStartEvent{self});
    } else {
        FinishReappear(self);
    }
}

float GetDuration(const OceanTradeComponent& self) {
    return Config().TbOceanTradeConfig->Duration + self.addGameTime;
}

// Costs the player nothing yet: the daily time is taken in Start, so a board may be laid out and
// dropped again.
void InitLoad(OceanTradeComponent& self) {
    const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
    ClearBoard(self);  // of a play that never started
    self.currentRow = 1;
    self.gameTime = GetDuration(self);
    // The trucks bring what the ships need.
    for (int row = 1; row <= config.InitPortShipRow; row++) GeneratePortShipRow(self, row);
    for (int row = 1; row <= config.InitPortVehicleRow; row++) GeneratePortVehicleRow(self, row);
}

// Takes the component by value as a Ref, because the coroutine can outlive the call. It goes on
// only for the current row, once no ship in it is unsent; a row without ships passes too.
Host::Task<> CheckPortShioRow(Ref<OceanTradeComponent> self, int rowNum) {
    auto row = self->portShipRowDict.Get(rowNum);
    if (rowNum != self->currentRow || !row) co_return;
    bool hasWaiting =
        std::ranges::any_of(row->portShipDict, [](const auto& ship) { return !PortShipSystem::IsSent(*ship); });
    if (hasWaiting) co_return;
    Host::Task<> moved = PublishAsync(*self, AllPortShipMoveEvent{self});
    co_await moved;
    // The component may have been disposed while the listeners were awaited.
    if (!self->IsDisposed()) GenerateRow(*self);
}

// Ships and trucks have separate row counters, as their starting numbers may differ. With three
// ship rows at the start, leaving row 1 makes row 2 current and adds row 4. The row left behind
// isn't removed here.
void GenerateRow(OceanTradeComponent& self) {
    self.currentRow++;
    GeneratePortShipRow(self, self.currentMaxRow + 1);
    GeneratePortVehicleRow(self, self.currentPortVehicleMaxRow + 1);
    Publish(self, GenerateRowEvent{self});
}

Ref<PortShip> GetPortShip(const OceanTradeComponent& self, std::int64_t id) {
    for (const auto& row : self.portShipRowDict) {
        if (auto ship = row->GetChild<PortShip>(id)) return ship;
    }
    return nullptr;
}

void RemovePortVehicle(OceanTradeComponent& self, const PortVehicle& truck) {
    auto row = self.portVehicleRowDict.Get(truck.rowNum);
    if (row) std::erase_if(row->portVehicleDict, [&](const auto& vehicle) { return vehicle->Id == truck.Id; });
}

void Start(OceanTradeComponent& self) {
    // isStart keeps a second call from taking another daily time and counting the task twice.
    if (!IsActivate(self) || !HasTimes(self) || self.isStart) return;
    self.isStart = true;
    self.pause = false;
    self.dailyTimes--;
    BattlePassHelper::AddTask(*self.DomainScene(), TaskType::OceanTrade, 1);
    WorldHelper::PauseWorld(*self.DomainScene());
}

void SetPause(OceanTradeComponent& self, bool pause) {
    self.pause = pause;
    Publish(self, OceanTradePauseEvent{self});
}

// Sets pause directly, so no pause event goes out; the caller learns of the end from the result.
// Clamping to 0 gives an extension its full length: from -0.3 an ExtendTime of 30 leads to 30, not
// 29.7.
bool CheckTimer(OceanTradeComponent& self) {
    if (self.gameTime > 0) return false;
    self.gameTime = 0;
    self.pause = true;
    return true;
}

void AdExtendTime(OceanTradeComponent& self) {
    self.gameTime += static_cast<float>(Config().TbOceanTradeConfig->ExtendTime);
    SetPause(self, false);
}

// The seconds count for the next InitLoad, not for a clock already running. The result tells
// whether more may be added: with a maximum of 60, going from 50 to 70 gives false.
bool AddGameTime(OceanTradeComponent& self, float seconds) {
    self.addGameTime += seconds;
    return CanAddGameTime(self);
}

bool CanAddGameTime(const OceanTradeComponent& self) {
    return IsActivate(self) && self.addGameTime < Config().TbOceanTradeConfig->MaxAddGameTime;
}

// The two tallies part ways later: gems use up currentPoint, while the colour counts stay whole
// until the play is reset.
void AddPoint(OceanTradeComponent& self, ColorType color, int addPoint) {
    self.colorCount.Add(color, addPoint);
    self.currentPoint += addPoint;
}

// Also pays when it can, one reward a call: with a threshold of 100, 230 points leave 130, and it
// takes another call to go on.
bool CanGetGemReward(OceanTradeComponent& self) {
    if (self.currentPoint < Config().TbOceanTradeConfig->GetGemMaxPoint) return false;
    GetGemReward(self);
    return true;
}

void GetGemReward(OceanTradeComponent& self) {
    const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
    self.currentPoint -= config.GetGemMaxPoint;
    int gems = WithResearch(self, ResearchItemType::OceanTradeGem, config.RewardGemCount);
    // The research bonus is part of getGemCount, so it also helps to fill the steps of
    // GetGemDeliverRewardCoin.
    self.getGemCount += gems;
    NumericHelper::AddCurrency(GemPrice(gems));
}

float GetProgress(const OceanTradeComponent& self) {
    return static_cast<float>(self.currentPoint) / static_cast<float>(Config().TbOceanTradeConfig->GetGemMaxPoint);
}

int GetColorDeliverRewardCoin(const OceanTradeComponent& self, ColorType color) {
    using Doc = DocOceanTradeConfig;
    struct Pay {
        int Doc::*step;
        int Doc::*coins;
    };
    // The order must follow ColorType from Red to White, because the colour's distance from Red is
    // the index. The entries are pointers to members, read from the config below.
    constexpr std::array<Pay, 6> pays{{{&Doc::RedDeliver, &Doc::RedDeliverCoinReward},
                                       {&Doc::BlueDeliver, &Doc::BlueDeliverCoinReward},
                                       {&Doc::GreenDeliver, &Doc::GreenDeliverCoinReward},
                                       {&Doc::YellowDeliver, &Doc::YellowDeliverCoinReward},
                                       {&Doc::PurpleDeliver, &Doc::PurpleDeliverCoinReward},
                                       {&Doc::WhiteDeliver, &Doc::WhiteDeliverCoinReward}}};
    if (color < ColorType::Red || color > ColorType::White) return 0;
    const Pay& pay = pays[static_cast<int>(color) - static_cast<int>(ColorType::Red)];
    const Doc& config = *Config().TbOceanTradeConfig;
    return CoinsFor(self.colorCount.Get(color), config.*pay.step, config.*pay.coins);
}

int GetGemDeliverRewardCoin(const OceanTradeComponent& self) {
    const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
    return CoinsFor(self.getGemCount, config.GemDeliver, config.GemDeliverCoinReward);
}

int GetResearchCoin(const OceanTradeComponent& self) {
    int coins = GetDeliverCoin(self);
    // Only the part that research adds: 10 coins with a bonus of 0.25 give 12 - 10 = 2.
    return WithResearch(self, ResearchItemType::OceanTradeCoin, coins) - coins;
}

int GetTotalCoinReward(const OceanTradeComponent& self) {
    int coins = GetDeliverCoin(self) + GetResearchCoin(self);
    // The multiplier covers the research part too: with 10 + 2 coins and a multiplier of 2 the
    // result is 24.
    return self.isDoubleReward ? coins * Config().TbOceanTradeConfig->CoinRewardAdMul : coins;
}

void DoubleReward(OceanTradeComponent& self) {
    self.isDoubleReward = true;
}

void ClaimRewards(OceanTradeComponent& self) {
    // Has to come before Finish, which clears the counts and isDoubleReward.
    NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = GetTotalCoinReward(self)});
    Finish(self);
}

void Finish(OceanTradeComponent& self) {
    ResetInfo(self);
    if (HasTimes(self)) StartReappear(self);
    WorldHelper::ResumeWorld(*self.DomainScene());
}

void PayUnpaidCoin(OceanTradeComponent& self) {
    // The exchange clears the debt before paying, so a second call pays nothing.
    int coins = std::exchange(self.unpaidCoin, 0);
    if (coins > 0) NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = coins});
}

}  // namespace OceanTradeComponentSystem

// While this object lives, a started play stands as if it had ended: its coins are noted as unpaid
// and the cool-down runs. The destructor takes both back. Without a started play trade_ stays
// unset and neither does anything.
OceanTradeEnded::OceanTradeEnded(const EntityScene& scene) {
    auto trade = OceanTradeHelper::GetComponent(scene);
    if (!trade || !trade->isStart) return;
    trade_ = trade;
    trade_->unpaidCoin = OceanTradeComponentSystem::GetTotalCoinReward(*trade_);
    if (!OceanTradeComponentSystem::HasTimes(*trade_)) return;
    // Starts the timer directly and not through StartReappear, so no start event goes out.
    WrapRepeatedRestTimerSystem::Start(*trade_->reappearTimer, TimerInvokeType::OceanTradeReappear,
                                       OceanTradeComponentSystem::GetCoolDownDuration(), *trade_);
}

OceanTradeEnded::~OceanTradeEnded() {
    if (!trade_) return;
    trade_->unpaidCoin = 0;
    WrapRepeatedRestTimerSystem::Finish(*trade_->reappearTimer);
}

namespace OceanTradeHelper {

namespace {

template <class Condition>
Ref<PortLoadPoint> FirstPoint(const OceanTradeComponent& trade, Condition fits) {
    auto found = std::ranges::find_if(trade.portLoadPointDict, [&](const auto& point) { return fits(*point); });
    return found == trade.portLoadPointDict.end() ? nullptr : Ref<PortLoadPoint>(*found);
}

}  // namespace

Ref<OceanTradeComponent> GetComponent(const EntityScene& scene) {
    return scene.GetComponent<OceanTradeComponent>();
}

Ref<PortLoadPoint> GetEmptyPortLoadPoint(const OceanTradeComponent& trade) {
    return FirstPoint(trade, [](auto& point) { return point.isUnlock && PortLoadPointSystem::IsEmpty(point); });
}

// Wider than GetEmptyPortLoadPoint: an unlocked point also counts when its ship no longer waits
// for loads. So this can be true while that one returns null.
bool HasEmptyPortLoadPoint(const OceanTradeComponent& trade) {
    return !!FirstPoint(trade, [&](auto& point) {
        if (!point.isUnlock || PortLoadPointSystem::IsEmpty(point)) return point.isUnlock;
        auto ship = OceanTradeComponentSystem::GetPortShip(trade, point.shipId);
        return ship && !ship->waitLoad;
    });
}

Ref<PortLoadPoint> GetLockPortLoadPoint(const OceanTradeComponent& trade) {
    return FirstPoint(trade, [](auto& point) { return !point.isUnlock; });
}

Ref<PortVehicle> GetFirstVehicle(const OceanTradeComponent& trade) {
    // RemovePortVehicle takes trucks out but leaves the row, so empty rows are passed over here.
    for (const auto& row : trade.portVehicleRowDict) {
        if (!row->portVehicleDict.empty()) return row->portVehicleDict.front();
    }
    return nullptr;
}

}  // namespace OceanTradeHelper

void DailyMidnightCycleEventOceanTradeResetDailyTimes(EntityScene& scene, const DailyMidnightCycleEvent&) {
    OceanTradeComponentSystem::ResetDailyTimes(*OceanTradeHelper::GetComponent(scene));
}

}  // namespace Corvane
