/*
 * Shows the balances of the wallet. ESCurrencyBar passes a refresh on to its four bars; each
 * decides whether it is seen and then writes its amount through ShowBalance. The kinds of bar
 * differ in the flag they give the base, in their text and, for tickets, in a further condition.
 */
#include "ui/kit/currency_bars.h"

#include "features/store/store.h"
#include "model/economy/numeric_helper.h"
#include "shell/game_stats.h"
#include "ui/kit/buttons.h"
#include "ui/kit/films.h"

namespace Corvane {

ESMoneyBar::ESMoneyBar() : CurrencyBar(GameStatsType::HasGotMoney) {}
ESGemBar::ESGemBar() : CurrencyBar(GameStatsType::HasGotGem) {}
ESCoinBar::ESCoinBar() : CurrencyBar(GameStatsType::HasGotCoin) {}
ESAdTicketBar::ESAdTicketBar() : CurrencyBar(GameStatsType::HasGotAdTicket) {}

void CurrencyBar::Refresh() {
    SetActive(*this, IsOffered() && HasDone(hasGot));
    // Runs for a hidden bar too, so visibility and amount don't depend on each other.
    ShowBalance();
}

void ESMoneyBar::ShowBalance() {
    SetText(esMoneyText, NumericHelper::GetMoney(), false);
    esTotalIncomePerSecondInfo->Refresh();
}

void ESGemBar::ShowBalance() {
    // The button is there only if the store is open; OpenGemStore asks the same again at the tap.
    SetActive(E_BtnButton, InGameStoreHelper::IsOpen(*this));
    SetText(esGemText, NumericHelper::GetGem(), false);
}

void ESCoinBar::ShowBalance() {
    SetText(esCoinText, NumericHelper::GetCoin(), false);
}

void ESAdTicketBar::ShowBalance() {
    SetText(esAdTicketText, NumericHelper::GetAdTicket(), false);
}

bool ESAdTicketBar::IsOffered() const {
    return HasFilms();
}

void OpensGemStore(ESGemBar& self) {
    OnClick(self.E_BtnButton, self, [](ESGemBar&) { OpenGemStore(); });
}

void ESCurrencyBar::Refresh() {
    esMoneyBar->Refresh();
    esGemBar->Refresh();
    esCoinBar->Refresh();
    esAdTicketBar->Refresh();
}

void RegisterCurrencyBarTypes(Types& types) {
    AddWidgets<ESMoneyBar, ESGemBar, ESCoinBar, ESAdTicketBar, ESCurrencyBar>(types);
}

}  // namespace Corvane
