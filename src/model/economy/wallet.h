#pragma once

#include <cstdint>

#include "config/currency.h"
#include "config/enums/language.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct MoneyRefreshEvent;

// The player's four balances. Features pay and grant through NumericHelper.
struct PlayerInfoComponent : Entity {
    double money = 0;  // whole units
    int gem = 0;
    int coin = 0;
    int adTicket = 0;

    // Nothing reads these any more; they travel in the save.
    LanguageType languageType{};
    std::int64_t lastLoginTime = 0;  // seconds since 1970
    bool hasRate = false;
    bool musicOn = true;
    bool soundOn = true;
    bool vibrationOn = true;

    void Saved(SavedMembers& members) {
        members.AfterEntity(*this, money, gem, coin, adTicket, languageType, lastLoginTime, hasRate, musicOn, soundOn,
                            vibrationOn);
    }
};
void Awake(PlayerInfoComponent& self);

namespace PlayerInfoComponentSystem {

// No balance falls below 0. Each call publishes the refresh event of its currency, with the value asked for.
void SetMoney(PlayerInfoComponent& self, double value);  // rounds half to even
void SetGem(PlayerInfoComponent& self, int value);
void SetCoin(PlayerInfoComponent& self, int value);
void SetAdTicket(PlayerInfoComponent& self, int value);
void SaveLastLoginTime(PlayerInfoComponent& self);

// What costs nothing or real money can always be afforded here, but never paid or granted.
bool CanCost(const PlayerInfoComponent& self, const CurrencyInfo& price);
bool Cost(PlayerInfoComponent& self, const CurrencyInfo& price);
bool AddCurrency(PlayerInfoComponent& self, const CurrencyInfo& amount);
void AdTicketToGem(PlayerInfoComponent& self);

}  // namespace PlayerInfoComponentSystem

// Held the money before PlayerInfoComponent did. The save still carries it.
struct CurrencyComponent : Entity {
    double money = 0;
    void Saved(SavedMembers& members) { members.AfterEntity(*this, money); }
};
void Awake(CurrencyComponent& self);

namespace CurrencyComponentSystem {

void SetMoney(CurrencyComponent& self, double value);

}  // namespace CurrencyComponentSystem

void MoneyRefreshEventEventStatsRefresh(EntityScene& scene, const MoneyRefreshEvent& event);

struct RoleComponent : Entity {
    std::int64_t lastLoginTime = 0;  // of the last save, seconds since 1970
    void Saved(SavedMembers& members) { members.AfterEntity(*this, lastLoginTime); }
};
void Awake(RoleComponent& self);

namespace RoleComponentSystem {

void RefreshLastLoginTime(RoleComponent& self);

}  // namespace RoleComponentSystem

}  // namespace Corvane
