#pragma once

#include "config/currency.h"

namespace Corvane {

// The player's wallet. Every price is paid and every grant is made here.
namespace NumericHelper {

double GetMoney();
int GetGem();
int GetCoin();
int GetAdTicket();
bool HasAdTicket();

bool CanCurrencyCost(const CurrencyInfo& price);
bool CostCurrency(const CurrencyInfo& price);  // false: the wallet is short and nothing was taken
void AddCurrency(const CurrencyInfo& amount);
void AdTicketToGem();

}  // namespace NumericHelper

}  // namespace Corvane
