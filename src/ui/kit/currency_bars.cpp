#include "ui/kit/currency_bars.h"

#include "shell/formats.h"
#include "features/store/store.h"
#include "model/economy/numeric_helper.h"
#include "ui/kit/buttons.h"
#include "ui/kit/films.h"

namespace Corvane {

namespace {

template <auto Balance>
double AsDouble() {
    return Balance();
}

}  // namespace

ESMoneyBar::ESMoneyBar()
    : CurrencyBar("Bg/ES_MoneyText/E_MoneyValueText", GameStatsType::HasGotMoney, NumericHelper::GetMoney) {}
ESGemBar::ESGemBar()
    : CurrencyBar("Bg/ES_GemText/E_GemValueText", GameStatsType::HasGotGem, AsDouble<NumericHelper::GetGem>) {}
ESCoinBar::ESCoinBar()
    : CurrencyBar("Bg/ES_CoinText/E_CoinValueText", GameStatsType::HasGotCoin, AsDouble<NumericHelper::GetCoin>) {}
ESAdTicketBar::ESAdTicketBar()
    : CurrencyBar("Bg/ES_AdTicketText/E_AdTicketValueText", GameStatsType::HasGotAdTicket,
                  AsDouble<NumericHelper::GetAdTicket>) {}

void CurrencyBar::Refresh() {
    SetActive(*this, IsOffered() && HasDone(hasGot));
    value->SetText(NumberUnitConversion::ToUnit(balance()));
}

void ESMoneyBar::Refresh() {
    CurrencyBar::Refresh();
    esTotalIncomePerSecondInfo->Refresh();
}

void ESGemBar::Refresh() {
    SetActive(E_BtnButton, InGameStoreHelper::IsOpen(*this));
    CurrencyBar::Refresh();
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
