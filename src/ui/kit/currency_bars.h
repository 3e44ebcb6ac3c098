#pragma once

#include "app/shell/game_stats.h"
#include "ui/kit/texts.h"

// The counters of the player's wallet. Each stays hidden until the player has first had some of its currency.
namespace Corvane {

struct CurrencyBar : Widget {
    LabelElement value;
    ImageElement E_FlyImageImage{this, "Bg/E_FlyImage"};  // where flying icons land
    ButtonElement E_BtnButton{this, "Bg/E_Btn"};
    const GameStatsType hasGot;
    double (*const balance)();

protected:
    CurrencyBar(const char* value, GameStatsType hasGot, double (*balance)())
        : value(this, value), hasGot(hasGot), balance(balance) {}
};
void Refresh(CurrencyBar& self);

struct ESMoneyBar : CurrencyBar {
    ESMoneyBar();
    WidgetElement<ESTotalIncomePerSecondInfo> esTotalIncomePerSecondInfo{this, "Bg/ES_TotalIncomePerSecondInfo"};
};
struct ESGemBar : CurrencyBar {
    ESGemBar();
};
struct ESCoinBar : CurrencyBar {
    ESCoinBar();
};
struct ESAdTicketBar : CurrencyBar {
    ESAdTicketBar();
};
void Refresh(ESMoneyBar& self);
void Refresh(ESGemBar& self);
void Refresh(ESAdTicketBar& self);  // hidden for good once there are no advertisements

void OpensGemStore(ESGemBar& self);

// All of them, as at the top of the screen.
struct ESCurrencyBar : Widget {
    WidgetElement<ESMoneyBar> esMoneyBar{this, "ES_MoneyBar"};
    WidgetElement<ESGemBar> esGemBar{this, "ES_GemBar"};
    WidgetElement<ESCoinBar> esCoinBar{this, "ES_CoinBar"};
    WidgetElement<ESAdTicketBar> esAdTicketBar{this, "ES_AdTicketBar"};
};
void Refresh(ESCurrencyBar& self);

void RegisterCurrencyBarTypes(Types& types);

}  // namespace Corvane
