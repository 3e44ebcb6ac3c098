#pragma once

#include "shell/game_stats.h"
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
    virtual bool IsOffered() const { return true; }

public:
    void Refresh() override;
};

struct ESMoneyBar : CurrencyBar {
    ESMoneyBar();
    WidgetElement<ESTotalIncomePerSecondInfo> esTotalIncomePerSecondInfo{this, "Bg/ES_TotalIncomePerSecondInfo"};
    void Refresh() override;
};
struct ESGemBar : CurrencyBar {
    ESGemBar();
    void Refresh() override;
};
struct ESCoinBar : CurrencyBar {
    ESCoinBar();
};
struct ESAdTicketBar : CurrencyBar {
    ESAdTicketBar();

private:
    bool IsOffered() const override;  // never again once there are no advertisements
};

void OpensGemStore(ESGemBar& self);

// All of them, as at the top of the screen.
struct ESCurrencyBar : Widget {
    WidgetElement<ESMoneyBar> esMoneyBar{this, "ES_MoneyBar"};
    WidgetElement<ESGemBar> esGemBar{this, "ES_GemBar"};
    WidgetElement<ESCoinBar> esCoinBar{this, "ES_CoinBar"};
    WidgetElement<ESAdTicketBar> esAdTicketBar{this, "ES_AdTicketBar"};
    void Refresh() override;
};

void RegisterCurrencyBarTypes(Types& types);

}  // namespace Corvane
