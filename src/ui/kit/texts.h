#pragma once

#include <string>

#include "config/currency.h"
#include "host/text/format.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/widget.h"

// What shows a value and is never tapped.
namespace Corvane {

// An amount of a currency, with its picture or without.
struct CurrencyText : Widget {
    LabelElement label;
    std::string (*const withPicture)(std::string_view amount);

protected:
    CurrencyText(const char* label, std::string (*withPicture)(std::string_view))
        : label(this, label), withPicture(withPicture) {}
};
void SetText(CurrencyText& self, double amount, bool needIcon);
void SetText(CurrencyText& self, const std::string& text);

struct ESMoneyText : CurrencyText {
    ESMoneyText() : CurrencyText("E_MoneyValueText", RichTextHelper::GetMoneyFormat) {}
    void Activate(bool isActive) override { SetActive(label, isActive); }  // what lies beside the amount stays
};
struct ESGemText : CurrencyText {
    ESGemText() : CurrencyText("E_GemValueText", RichTextHelper::GetGemFormat) {}
};
struct ESCoinText : CurrencyText {
    ESCoinText() : CurrencyText("E_CoinValueText", RichTextHelper::GetCoinFormat) {}
};
struct ESAdTicketText : CurrencyText {
    ESAdTicketText() : CurrencyText("E_AdTicketValueText", RichTextHelper::GetAdTicketFormat) {}
};
// Of money or gems, whichever it is given.
struct ESCurrencyText : Widget {
    LabelElement E_CurrencyValueTextRichTextPanel{this, "E_CurrencyValueText"};
};
void SetText(ESCurrencyText& self, const CurrencyInfo& amount);  // throws ArgumentOutOfRange for others

struct ESIncomeText : Widget {
    LabelElement E_TextRichTextPanel{this, "E_Text"};
};
void SetText(ESIncomeText& self, double income);

struct ESLevelText : Widget {
    LabelElement E_LevelTextRichTextPanel{this, "E_LevelText"};
};
void SetText(ESLevelText& self, int level);

// A number that is itself a key of the texts.
struct ESIrrigationVolumeText : Widget {
    LabelElement E_IrrigationVolumeTextRichTextPanel{this, "E_IrrigationVolumeText"};
};
void SetText(ESIrrigationVolumeText& self, int volume);

struct ESTimeText : Widget {
    LabelElement E_TimeTextRichTextPanel{this, "E_TimeText"};
};
void SetText(ESTimeText& self, ETimeFormatType format, double seconds);
void SetText(ESTimeText& self, double seconds);  // "60s"

// A clock beside a time.
struct ESTimeImg : Widget {
    WidgetElement<ESTimeText> esTimeText{this, "ES_TimeText"};
    ETimeFormatType timeFormatType{};  // the last one given
};
void SetText(ESTimeImg& self, ETimeFormatType format, double seconds);
void SetText(ESTimeImg& self, double seconds);

// A text with a shadow of its own, for titles. Both follow the language.
struct ESShadowText : Widget {
    LabelElement E_ShadowTextRichTextPanel{this, "E_ShadowText"};
    LabelElement E_TextRichTextPanel{this, "E_Text"};
};
void SetText(ESShadowText& self, const std::string& text);
void SetTextL10N(ESShadowText& self, std::string_view key, const Host::FormatArguments& arguments = {});
void SetTextByKey(ESShadowText& self, const Host::FormatArguments& arguments);  // of the template
std::string GetKeyValue(const ESShadowText& self);                              // what its key says

// What the present world earns in a second.
struct ESTotalIncomePerSecondInfo : Widget {
    LabelElement E_TotalIncomePerSecondTextRichTextPanel{this, "E_TotalIncomePerSecondText"};
    void Refresh() override;
};

// A row of places for stars. The first child of each is the star.
struct ESStarBar : Widget {
    GroupElement EG_StarGroupRectTransform{this, "EG_StarGroup"};
};
void ShowStars(ESStarBar& self, int count);
void PunchStar(ESStarBar& self, int index);

void RegisterTextTypes(Types& types);

}  // namespace Corvane
