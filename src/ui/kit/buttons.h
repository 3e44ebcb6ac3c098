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

// Hidden, it still takes its room in a row.
template <std::derived_from<ButtonWidget> Base>
struct KeepsRoom : Base {
    void Activate(bool isActive) override { SetActive(this->button, isActive); }

protected:
    using Base::Base;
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

struct ESGreatBtn : TextButton {
    ESGreatBtn() : TextButton("E_GreatButton", "E_GreatButton/E_GreatText") {}
};
struct ESFreeBtn : KeepsRoom<TextButton> {
    ESFreeBtn() : KeepsRoom("E_FreeButton", "E_FreeButton/E_FreeText") {}
};
struct ESCanNotUnlockBtn : KeepsRoom<ButtonWidget> {
    ESCanNotUnlockBtn() : KeepsRoom("E_CanNotUnlockButton") {}
};

struct ESCloseBtn : ButtonWidget {
    ESCloseBtn() : ButtonWidget("E_CloseButton") {}
};
void ClosesWindow(ButtonWidget& self, Widget& window);  // with the sound of a tap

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
struct ESMoneyUnlockBtn : KeepsRoom<PriceButton> {
    ESMoneyUnlockBtn()
        : KeepsRoom("E_MoneyUnlockButton", "E_MoneyUnlockButton/ES_MoneyText/E_MoneyValueText", MoneyText) {}
};
struct ESMoneyUnlockGrayBtn : KeepsRoom<PriceButton> {
    ESMoneyUnlockGrayBtn()
        : KeepsRoom("E_MoneyUnlockGrayButton", "E_MoneyUnlockGrayButton/ES_MoneyText/E_MoneyValueText", MoneyText) {}
};
// Sells what has piled up, with a picture for each of three sizes of the pile.
struct ESSaleBtn : PriceButton {
    ESSaleBtn() : PriceButton("E_SaleButton", "E_SaleButton/ES_MoneyText/E_MoneyValueText", MoneyText) {}
    ImageElement E_StateOneImage{this, "E_SaleButton/E_StateOne"};
    ImageElement E_StateTwoImage{this, "E_SaleButton/E_StateTwo"};
    ImageElement E_StateThreeImage{this, "E_SaleButton/E_StateThree"};
    LabelElement E_GetTextRichTextPanel{this, "E_SaleButton/E_GetText"};
    GuideElement E_GuideImage{this, "E_Guide"};
};
struct ESRealCurrencyBtn : PriceButton {
    ESRealCurrencyBtn() : PriceButton("E_RealCurrencyButton", "E_RealCurrencyButton/E_RealCurrencyText", DollarText) {}
};

void OpenGemStore();  // with the sound of a tap; nothing before there is a store
// Who can't pay may get gems there: OnClick(esGemGrayBtn, esGemGrayBtn, OnGemGray).
void OnGemGray(ESGemGrayBtn& self);

// Advertisements. A ticket takes the place of one, and the buttons say so when they are shown. What a tap does is in
// kit/films.h.
struct ESAdBtn : TextButton {
    ESAdBtn() : TextButton("E_AdButton", "E_AdButton/E_AdText") {}
    LabelElement E_UseAdTicketRichTextPanel{this, "E_AdButton/E_UseAdTicket"};
    ImageElement E_AdImgImage{this, "E_AdButton/E_AdImg"};
    void RegisterUIEvent() override;
    void Activate(bool isActive) override;
    void Update() override;

private:
    void ShowFace();
    bool showsTicket_ = false;
    bool saysFree_ = false;    // other words tell what it brings, and stay beside a ticket
    float besidePicture_ = 0;  // where the text stands as long as there is one
};

struct ESAdCountBtn : TextButton {
    ESAdCountBtn() : TextButton("E_AdCountButton", "E_AdCountButton/E_Text") {}
    ImageElement E_AdIconImage{this, "E_AdCountButton/E_AdIcon"};
};
void SetText(ESAdCountBtn& self, const std::string& count);
void SetText(ESAdCountBtn& self, int count);
void SetText(ESAdCountBtn& self, int left, int all);

// Its twin when none is left, which takes no ticket.
struct ESAdCountGrayBtn : KeepsRoom<TextButton> {
    ESAdCountGrayBtn() : KeepsRoom("E_AdCountGrayButton", "E_AdCountGrayButton/E_AdCountGrayText") {}
};
void SetText(ESAdCountGrayBtn& self, int left, int all);

struct ESAdGetBtn : TextButton {
    ESAdGetBtn() : TextButton("E_AdButton", "E_AdButton/E_AdText") {}
};
struct ESAdSkipBtn : TextButton {
    ESAdSkipBtn() : TextButton("E_AdSkipBtn", "E_AdSkipBtn/E_AdSkipDesc") {}
};

struct ESAdCurrencyValueBtn : PriceButton {
    ESAdCurrencyValueBtn()
        : PriceButton("E_AdCurrencyValueButton", "E_AdCurrencyValueButton/E_AdRewardValue", MoneyText) {}
    LabelElement E_AdMulValueRichTextPanel{this, "E_AdCurrencyValueButton/E_MulBg/E_AdMulValue"};
};
void SetGemText(ESAdCurrencyValueBtn& self, int gems);  // in place of the money
void SetMulText(ESAdCurrencyValueBtn& self, int factor);

void RegisterButtonTypes(Types& types);

}  // namespace Corvane
