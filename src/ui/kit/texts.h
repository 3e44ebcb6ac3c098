#pragma once

#include <string>

#include "shell/formats.h"
#include "host/text/format.h"
#include "ui/framework/widget.h"

// What shows a value and is never tapped.
namespace Corvane {

struct ESMoneyText : Widget {
    LabelElement E_MoneyValueTextRichTextPanel{this, "E_MoneyValueText"};
};
void SetText(ESMoneyText& self, double amount, bool needIcon);
void SetText(ESMoneyText& self, const std::string& text);

struct ESLevelText : Widget {
    LabelElement E_LevelTextRichTextPanel{this, "E_LevelText"};
};

struct ESTimeText : Widget {
    LabelElement E_TimeTextRichTextPanel{this, "E_TimeText"};
};
void SetText(ESTimeText& self, ETimeFormatType format, double seconds);

// A clock beside a time.
struct ESTimeImg : Widget {
    WidgetElement<ESTimeText> esTimeText{this, "ES_TimeText"};
};

// A text with a shadow of its own, for titles. Both follow the language.
struct ESShadowText : Widget {
    LabelElement E_ShadowTextRichTextPanel{this, "E_ShadowText"};
    LabelElement E_TextRichTextPanel{this, "E_Text"};
};
void SetTextByKey(ESShadowText& self, const Host::FormatArguments& arguments);  // of the template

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
