/*
 * Keeps the player's balances and announces every change made through the setters. Cost and
 * AddCurrency read the balance as a double, work out the new one and pass it through SetBalance to
 * the setter of that currency. The setters end in StoreMoney or Store, which keep the balance at 0
 * or above, report it to the statistics and then publish the refresh event. Listeners therefore
 * find the new balance already in place.
 */
#include "model/economy/wallet.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "config/rows/app.h"
#include "config/tables.h"
#include "framework/core/log.h"
#include "framework/core/time.h"
#include "framework/events/publish.h"
#include "host/base/round.h"
#include "model/economy/price.h"
#include "model/events/wallet_events.h"
#include "model/kit/amount.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

// The scene of the entity must hold a GameStatsComponent before any balance is set.
void NoteBalance(const Entity& self, GameStatsType hasGot, double balance) {
    GameStatsComponentSystem::CheckValue(*self.DomainScene()->GetComponent<GameStatsComponent>(), hasGot, balance);
}

void StoreMoney(const Entity& self, double& money, double value) {
    // NaN or infinity would spoil every later sum, so the old balance stays and no event is
    // published.
    if (!std::isfinite(value)) return LogPrinter::Error("no amount of money: " + std::to_string(value));
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    double whole = Host::RoundToEven(value);
    money = std::max(0.0, whole);
    NoteBalance(self, GameStatsType::HasGotMoney, money);
    // Carries the rounded value before the floor: setting -5 stores 0 but publishes -5.
    Publish(self, MoneyRefreshEvent{whole});
}

// Shared by the three int balances, which differ only in their event type and statistic. As with
// money, the event carries the value asked for and not the one kept.
template <class RefreshEvent>
void Store(const Entity& self, int& balance, int value, GameStatsType hasGot) {
    balance = std::max(0, value);
    NoteBalance(self, hasGot, balance);
    Publish(self, RefreshEvent{value});
}

// A double holds every int exactly, so all currencies can be compared and summed in one type.
double AmountOf(const CurrencyInfo& info) {
    return info.type == CurrencyType::Money ? info.doubleValue : info.value;
}

// None for what the wallet does not hold.
std::optional<double> BalanceOf(const PlayerInfoComponent& self, CurrencyType type) {
    switch (type) {
        case CurrencyType::Money:
            return self.money;
        case CurrencyType::Gem:
            return self.gem;
        case CurrencyType::Coin:
            return self.coin;
        case CurrencyType::AdTicket:
            return self.adTicket;
        default:
            return std::nullopt;
    }
}

// A sum that no int can hold stays at the greatest one.
void SetBalance(PlayerInfoComponent& self, CurrencyType type, double value) {
    using namespace PlayerInfoComponentSystem;
    // With 2147483647 gems, adding 10 makes 2147483657 as a double, and SetGem receives 2147483647
    // again. An int sum would have overflowed before it could be limited.
    switch (type) {
        case CurrencyType::Money:
            return SetMoney(self, value);
        case CurrencyType::Gem:
            return SetGem(self, TruncateToInt(value));
        case CurrencyType::Coin:
            return SetCoin(self, TruncateToInt(value));
        case CurrencyType::AdTicket:
            return SetAdTicket(self, TruncateToInt(value));
        default:
            return;
    }
}

}  // namespace

void Awake(PlayerInfoComponent& self) {
    // Written straight into the field, so the starting money is neither rounded nor published nor
    // noted in the statistics.
    self.money = Config().TbCommonConfig->OriginMoney;
    self.languageType = LanguageType::ChineseTraditional;
    PlayerInfoComponentSystem::SaveLastLoginTime(self);
}

namespace PlayerInfoComponentSystem {

void SetMoney(PlayerInfoComponent& self, double value) {
    StoreMoney(self, self.money, value);
}

void SetGem(PlayerInfoComponent& self, int value) {
    Store<GemRefreshEvent>(self, self.gem, value, GameStatsType::HasGotGem);
}

void SetCoin(PlayerInfoComponent& self, int value) {
    Store<CoinRefreshEvent>(self, self.coin, value, GameStatsType::HasGotCoin);
}

void SetAdTicket(PlayerInfoComponent& self, int value) {
    Store<AdTicketRefreshEvent>(self, self.adTicket, value, GameStatsType::HasGotAdTicket);
}

void SaveLastLoginTime(PlayerInfoComponent& self) {
    self.lastLoginTime = TimeHelper::ClientNowSeconds();
}

bool CanCost(const PlayerInfoComponent& self, const CurrencyInfo& price) {
    auto balance = BalanceOf(self, price.type);
    // A price equal to the balance can be paid: 50 gems cover a price of 50 and leave 0.
    return !balance || *balance >= AmountOf(price);
}

bool Cost(PlayerInfoComponent& self, const CurrencyInfo& price) {
    auto balance = BalanceOf(self, price.type);
    // The missing balance needs its own test, because CanCost answers true for such types and
    // there would be nothing to subtract from.
    if (!balance || !CanCost(self, price)) return false;
    SetBalance(self, price.type, *balance - AmountOf(price));
    return true;
}

bool AddCurrency(PlayerInfoComponent& self, const CurrencyInfo& amount) {
    auto balance = BalanceOf(self, amount.type);
    if (!balance) return false;
    SetBalance(self, amount.type, *balance + AmountOf(amount));
    return true;
}

// One gem for each ticket. The gems are added first, since the count is lost once the tickets are
// set to 0.
void AdTicketToGem(PlayerInfoComponent& self) {
    AddCurrency(self, {.type = CurrencyType::Gem, .value = self.adTicket});
    SetAdTicket(self, 0);
}

}  // namespace PlayerInfoComponentSystem

void Awake(CurrencyComponent& self) {
    self.money = Config().TbCommonConfig->OriginMoney;
}

namespace CurrencyComponentSystem {

// Shares StoreMoney with the player's wallet, so a change here publishes the same
// MoneyRefreshEvent although it is another balance.
void SetMoney(CurrencyComponent& self, double value) {
    StoreMoney(self, self.money, value);
}

}  // namespace CurrencyComponentSystem

void MoneyRefreshEventEventStatsRefresh(EntityScene& scene, const MoneyRefreshEvent& event) {
    NoteBalance(scene, GameStatsType::HasGotMoney, event.newData);
}

// Starts the clock that the offline revenue reads. Left at 0, the whole time since 1970 would
// count as time away, and the longest absence would be paid at once.
void Awake(RoleComponent& self) {
    RoleComponentSystem::RefreshLastLoginTime(self);
}

namespace RoleComponentSystem {

void RefreshLastLoginTime(RoleComponent& self) {
    self.lastLoginTime = TimeHelper::ClientNowSeconds();
}

}  // namespace RoleComponentSystem

}  // namespace Corvane
