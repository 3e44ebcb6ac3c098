/*
 * Gives the shared buttons their texts, taps and looks. A price goes through the button's own
 * write function, which picks the currency format, and ShowPrice sends it to whichever of a pair
 * is seen. The tap helpers play the sound and then close or open a window. The advertisement
 * buttons ask HasFilms and HasAdTicket what to say: ESAdBtn follows the tickets by itself, while
 * the counting ones choose their format only when SetText is called.
 */
#include "ui/kit/buttons.h"

#include "features/store/ad_interstitial.h"
#include "features/store/gems.h"
#include "features/store/store.h"
#include "model/economy/numeric_helper.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"

namespace Corvane {

std::string MoneyText(double amount) {
    return RichTextHelper::GetMoneyFormat(NumberUnitConversion::ToUnit(amount));
}
std::string GemText(double amount) {
    return RichTextHelper::GetGemFormat(NumberUnitConversion::ToUnit(amount));
}
std::string CoinText(double amount) {
    return RichTextHelper::GetCoinFormat(NumberUnitConversion::ToUnit(amount));
}
std::string DollarText(double amount) {
    // Real prices skip ToUnit and are only narrowed to float for the format.
    return Host::Format(TextFormat::dollarFormat, {static_cast<float>(amount)});
}

void SetText(PriceButton& self, double amount) {
    self.text->SetText(self.write(amount));
}

void ShowPrice(PriceButton& payable, PriceButton& gray, bool canPay, double price) {
    SetActive(payable, canPay);
    SetActive(gray, !canPay);
    // Only the twin on show is written; the other keeps its old text until a call brings it up.
    SetText(canPay ? payable : gray, price);
}

void ClosesWindow(ButtonWidget& self, Widget& window) {
    OnClick(self, window, [](Widget& window) {
        PlayUpgradeSound();
        UIWindowSystem::Close(window);
    });
}

void OpensSettings(ESSettingBtn& self) {
    OnClick(self, self, [](ESSettingBtn&) {
        PlayUpgradeSound();
        UIComponentSystem::ShowWindow("UISetting");
    });
}

// Wins over the general ClosesWindow for this type, since it needs no conversion to the base. The
// extra step may be empty; otherwise it runs first, while the window is still open.
void ClosesWindow(ESNoThanksBtn& self, Widget& window, std::function<void()> before) {
    OnClick(self, window, [before](Widget& window) {
        if (before) before();
        PlayUpgradeSound();
        CountNoThanks();
        UIWindowSystem::Close(window);
    });
}

void Appear(ESNoThanksBtn& self) {
    UITweenHelper::FadeNoInteractiveButton(self.button.Part()).Forget();
}

void OpenGemStore() {
    const Entity& windows = *UIComponent::Instance;
    // Leaves before the sound, so a tap stays silent until the store is open.
    if (!InGameStoreHelper::IsOpen(windows)) return;
    PlayUpgradeSound();
    UIComponentSystem::ShowWindow("UIInGameStore", InGameStoreHelper::Get<GemStoreComponent>(windows));
}

void OnGemGray(ESGemGrayBtn&) {
    OpenGemStore();
}

void ESAdBtn::RegisterUIEvent() {
    // Must be read before ShowFace first runs: without films that sets x to 0, and the original
    // place would be lost.
    besidePicture_ = text.GetNode().Get<Host::RectTransform>()->AnchoredPosition().x;
    auto words = text.GetNode().Get<RTextL10NScript>();
    saysFree_ = words && words->key == "ui/free";
    if (!saysFree_) return;
    auto ticket = E_UseAdTicketRichTextPanel.GetNode().Get<Host::RectTransform>();  // will stand alone
    constexpr Host::Vec2 middle{0.5f, 0.5f};
    ticket->SetAnchors(middle, middle);
    ticket->SetAnchoredPosition({0, ticket->AnchoredPosition().y});
}

void ESAdBtn::Activate(bool isActive) {
    Widget::Activate(isActive);
    if (isActive) ShowFace();
}

// Tickets may come and go while the button is seen.
void ESAdBtn::Update() {
    // Compares with what was last drawn, so the face is redrawn only when the answer flips, not at
    // each update.
    if (uiTransform.IsActive() && NumericHelper::HasAdTicket() != showsTicket_) ShowFace();
}

// For a text that says free, films with a ticket show the ticket alone, films without one show the
// picture with the text beside it, and no films leave the text alone at x 0. Any other text is
// seen in all three cases.
void ESAdBtn::ShowFace() {
    showsTicket_ = NumericHelper::HasAdTicket();
    bool hasFilms = HasFilms();
    SetActive(E_UseAdTicketRichTextPanel, hasFilms && showsTicket_);
    SetActive(E_AdImgImage, hasFilms && !showsTicket_);
    if (saysFree_) SetActive(text, !hasFilms || !showsTicket_);
    auto place = text.GetNode().Get<Host::RectTransform>();
    place->SetAnchoredPosition({hasFilms ? besidePicture_ : 0, place->AnchoredPosition().y});
}

void SetText(ESAdCountBtn& self, const std::string& count) {
    self.text->SetText(NumericHelper::HasAdTicket() ? RichTextHelper::GetAdTicketFormat(count)
                                                    : RichTextHelper::GetAdFormat(count));
}
void SetText(ESAdCountBtn& self, int count) {
    SetText(self, std::to_string(count));
}
void SetText(ESAdCountBtn& self, int left, int all) {
    SetText(self, TextFormat::TwoVarSplash(left, all));
}

void SetText(ESAdCountGrayBtn& self, int left, int all) {
    std::string count = TextFormat::TwoVarSplash(left, all);
    self.text->SetText(HasFilms() ? RichTextHelper::GetAdFormat(count) : count);
}

void SetGemText(ESAdCurrencyValueBtn& self, int gems) {
    // Goes past the general SetText, which would write the number as money for this button.
    self.text->SetText(GemText(gems));
}

void SetMulText(ESAdCurrencyValueBtn& self, int factor) {
    self.E_AdMulValueRichTextPanel->SetText(Host::Format(TextFormat::mulFormat, {factor}));
}

void RegisterButtonTypes(Types& types) {
    AddWidgets<ESGetBtn, ESGrayGetBtn, ESMaxBtn, ESResetBtn, ESCloseBtn, ESSettingBtn, ESNoThanksBtn, ESMoneyBtn,
               ESMoneyGrayBtn, ESGemBtn, ESGemGrayBtn, ESCoinBtn, ESCoinGrayBtn, ESRealCurrencyBtn, ESAdBtn,
               ESAdCountBtn, ESAdCurrencyValueBtn, ESGreatBtn, ESFreeBtn, ESCanNotUnlockBtn, ESMoneyUnlockBtn,
               ESMoneyUnlockGrayBtn, ESSaleBtn, ESAdCountGrayBtn, ESAdGetBtn, ESAdSkipBtn>(types);
}

}  // namespace Corvane
