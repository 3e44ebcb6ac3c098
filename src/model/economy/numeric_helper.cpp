/*
 * Gives callers one way to the PlayerInfoComponent of the root scene. Each function looks the
 * component up afresh, and PlayerInfoComponentSystem does the checking, storing and publishing.
 */
#include "model/economy/numeric_helper.h"

#include "config/enums/season.h"
#include "framework/entity/root.h"
#include "model/economy/wallet.h"
#include "model/seams.h"

namespace Corvane::NumericHelper {

namespace {

// The root scene must already hold the component before anything in this namespace is called.
PlayerInfoComponent& Wallet() {
    return *Root::Instance().Scene()->GetComponent<PlayerInfoComponent>();
}

}  // namespace

double GetMoney() {
    return Wallet().money;
}

int GetGem() {
    return Wallet().gem;
}

int GetCoin() {
    return Wallet().coin;
}

int GetAdTicket() {
    return Wallet().adTicket;
}

bool HasAdTicket() {
    return GetAdTicket() > 0;
}

bool CanCurrencyCost(const CurrencyInfo& price) {
    return PlayerInfoComponentSystem::CanCost(Wallet(), price);
}

bool CostCurrency(const CurrencyInfo& price) {
    return PlayerInfoComponentSystem::Cost(Wallet(), price);
}

void AddCurrency(const CurrencyInfo& amount) {
    // Coins count towards the battle pass task before they reach the wallet. Going straight to
    // PlayerInfoComponentSystem::AddCurrency would pass the task by.
    if (amount.type == CurrencyType::Coin) Seams().addBattlePassTask(TaskType::Coin, amount.value);
    PlayerInfoComponentSystem::AddCurrency(Wallet(), amount);
}

void AdTicketToGem() {
    PlayerInfoComponentSystem::AdTicketToGem(Wallet());
}

}  // namespace Corvane::NumericHelper
