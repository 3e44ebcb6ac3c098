#pragma once

#include <functional>
#include <string>

#include "ui/framework/widget.h"

// The buttons that windows and overlays share. Their owners show them, write on them and say what a tap does:
//
//     OnClick(self.esGetBtn, self, OnGet);
//     ShowPrice(self.esMoneyBtn, self.esMoneyGrayBtn, canUnlock, price);
namespace Corvane {

struct ButtonWidget : Widget {
    ButtonElement button;

protected:
    explicit ButtonWidget(const char* button) : button(this, button) {}
};

template <std::derived_from<Entity> T, class Handler>
void OnClick(ButtonWidget& widget, T& self, Handler handler) {
    OnClick(*widget.button, self, handler);
}
template <std::derived_from<Entity> T>
void OnClick(ButtonWidget& widget, T& self, void (*handler)(T&)) {
    OnClick(*widget.button, self, handler);
}
template <std::derived_from<Entity> T>
void OnClick(ButtonWidget& widget, T& self, Host::Task<> (*handler)(T&)) {
    OnClick(*widget.button, self, handler);
}

struct TextButton : ButtonWidget {
    LabelElement text;

protected:
    TextButton(const char* button, const char* text) : ButtonWidget(button), text(this, text) {}
};

// Shows an amount. What it costs or gives is written with its picture.
struct PriceButton : TextButton {
    std::string (*const write)(double amount);

protected:
    PriceButton(const char* button, const char* text, std::string (*write)(double amount))
        : TextButton(button, text), write(write) {}
};
void SetText(PriceButton& self, double amount);

// Of a pair at the same place: the one that can be paid, or its grey twin.
void ShowPrice(PriceButton& payable, PriceButton& gray, bool canPay, double price);

std::string MoneyText(double amount);
std::string GemText(double amount);
std::string CoinText(double amount);
std::string DollarText(double amount);

// Plain buttons
struct ESGetBtn : PriceButton {
    ESGetBtn() : PriceButton("E_GetButton", "E_GetButton/E_GetText", MoneyText) {}
};
struct ESGrayGetBtn : TextButton {
    ESGrayGetBtn() : TextButton("E_GetButton", "E_GetButton/E_GetText") {}
};
struct ESMaxBtn : TextButton {
    ESMaxBtn() : TextButton("E_MaxButton", "E_MaxButton/E_MaxText") {}
};
struct ESResetBtn : TextButton {
    ESResetBtn() : TextButton("E_RestButton", "E_RestButton/E_ResetText") {}
};

struct ESCloseBtn : ButtonWidget {
    ESCloseBtn() : ButtonWidget("E_CloseButton") {}
};
void ClosesWindow(ESCloseBtn& self, Widget& window);  // with the sound of a tap

struct ESSettingBtn : ButtonWidget {
    ESSettingBtn() : ButtonWidget("E_SettingButton") {}
};
void OpensSettings(ESSettingBtn& self);

// Refuses an offer: it comes in late, so that nobody taps it by reflex.
struct ESNoThanksBtn : TextButton {
    ESNoThanksBtn() : TextButton("E_Button", "E_Button/E_Text") {}
};
void ClosesWindow(ESNoThanksBtn& self, Widget& window, std::function<void()> before = {});
void Appear(ESNoThanksBtn& self);  // at every show of its window

// Prices
struct ESMoneyBtn : PriceButton {
    ESMoneyBtn() : PriceButton("E_MoneyButton", "E_MoneyButton/E_MoneyValue", MoneyText) {}
};
struct ESMoneyGrayBtn : PriceButton {
    ESMoneyGrayBtn() : PriceButton("E_MoneyGrayButton", "E_MoneyGrayButton/E_MoneyGrayValue", MoneyText) {}
};
struct ESGemBtn : PriceButton {
    ESGemBtn() : PriceButton("E_GemButton", "E_GemButton/E_GemValue", GemText) {}
};
struct ESGemGrayBtn : PriceButton {
    ESGemGrayBtn() : PriceButton("E_GemGrayButton", "E_GemGrayButton/E_GemGrayValue", GemText) {}
};
struct ESCoinBtn : PriceButton {
    ESCoinBtn() : PriceButton("E_CoinButton", "E_CoinButton/E_CoinValue", CoinText) {}
};
struct ESCoinGrayBtn : PriceButton {
    ESCoinGrayBtn() : PriceButton("E_CoinGrayButton", "E_CoinGrayButton/E_CoinGrayValue", CoinText) {}
};
struct ESRealCurrencyBtn : PriceButton {
    ESRealCurrencyBtn() : PriceButton("E_RealCurrencyButton", "E_RealCurrencyButton/E_RealCurrencyText", DollarText) {}
};

void OpenGemStore();  // with the sound of a tap; nothing before there is a store

// Advertisements. A ticket takes the place of one, and the buttons say so when they are shown. What a tap does is in
// kit/films.h.
struct ESAdBtn : TextButton {
    ESAdBtn() : TextButton("E_AdButton", "E_AdButton/E_AdText") {}
    LabelElement E_UseAdTicketRichTextPanel{this, "E_AdButton/E_UseAdTicket"};
    ImageElement E_AdImgImage{this, "E_AdButton/E_AdImg"};
    void Activate(bool isActive) override;
};

struct ESAdCountBtn : TextButton {
    ESAdCountBtn() : TextButton("E_AdCountButton", "E_AdCountButton/E_Text") {}
    ImageElement E_AdIconImage{this, "E_AdCountButton/E_AdIcon"};
};
void SetText(ESAdCountBtn& self, const std::string& count);
void SetText(ESAdCountBtn& self, int left, int all);

struct ESAdCurrencyValueBtn : PriceButton {
    ESAdCurrencyValueBtn()
        : PriceButton("E_AdCurrencyValueButton", "E_AdCurrencyValueButton/E_AdRewardValue", MoneyText) {}
    LabelElement E_AdMulValueRichTextPanel{this, "E_AdCurrencyValueButton/E_MulBg/E_AdMulValue"};
};
void SetMulText(ESAdCurrencyValueBtn& self, int factor);

void RegisterButtonTypes(Types& types);

}  // namespace Corvane
