#include "ui/kit/currency_bars.h"

#include "app/shell/formats.h"
#include "framework/entity/root.h"
#include "model/economy/numeric_helper.h"
#include "model/seams.h"
#include "ui/kit/buttons.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

template <auto Balance>
double AsDouble() {
    return Balance();
}

void Show(CurrencyBar& self, bool isShown) {
    auto stats = Root::Instance().Scene()->GetComponent<GameStatsComponent>();
    SetActive(self, isShown && GameStatsComponentSystem::GetBool(*stats, self.hasGot));
    self.value->SetText(NumberUnitConversion::ToUnit(self.balance()));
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

void Refresh(CurrencyBar& self) {
    Show(self, true);
}
void Refresh(ESMoneyBar& self) {
    Show(self, true);
    Refresh(self.esTotalIncomePerSecondInfo);
}
void Refresh(ESGemBar& self) {
    SetActive(self.E_BtnButton, SeamsOfUi().isStoreActive());
    Show(self, true);
}
void Refresh(ESAdTicketBar& self) {
    Show(self, Seams().isRewardAdEnable());
}

void OpensGemStore(ESGemBar& self) {
    OnClick(self.E_BtnButton, self, [](ESGemBar&) { OpenGemStore(); });
}

void Refresh(ESCurrencyBar& self) {
    Refresh(self.esMoneyBar);
    Refresh(self.esGemBar);
    Refresh(self.esCoinBar);
    Refresh(self.esAdTicketBar);
}

void RegisterCurrencyBarTypes(Types& types) {
    AddWidgets<ESMoneyBar, ESGemBar, ESCoinBar, ESAdTicketBar, ESCurrencyBar>(types);
}

}  // namespace Corvane
