#pragma once

#include "ui/kit/texts.h"

// The counters of the player's wallet. Each stays hidden until the player has first had some of its currency.
namespace Corvane {

struct CurrencyBar : Widget {
    ImageElement E_FlyImageImage{this, "Bg/E_FlyImage"};  // where flying icons land
    ButtonElement E_BtnButton{this, "Bg/E_Btn"};
    const GameStatsType hasGot;

    void Refresh() override;

protected:
    explicit CurrencyBar(GameStatsType hasGot) : hasGot(hasGot) {}
    virtual void ShowBalance() = 0;
    virtual bool IsOffered() const { return true; }
};

struct ESMoneyBar : CurrencyBar {
    ESMoneyBar();
    WidgetElement<ESMoneyText> esMoneyText{this, "Bg/ES_MoneyText"};
    WidgetElement<ESTotalIncomePerSecondInfo> esTotalIncomePerSecondInfo{this, "Bg/ES_TotalIncomePerSecondInfo"};

private:
    void ShowBalance() override;
};
struct ESGemBar : CurrencyBar {
    ESGemBar();
    WidgetElement<ESGemText> esGemText{this, "Bg/ES_GemText"};

private:
    void ShowBalance() override;
};
struct ESCoinBar : CurrencyBar {
    ESCoinBar();
    WidgetElement<ESCoinText> esCoinText{this, "Bg/ES_CoinText"};

private:
    void ShowBalance() override;
};
struct ESAdTicketBar : CurrencyBar {
    ESAdTicketBar();
    WidgetElement<ESAdTicketText> esAdTicketText{this, "Bg/ES_AdTicketText"};

private:
    void ShowBalance() override;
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
