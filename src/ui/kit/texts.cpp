#include "ui/kit/texts.h"

#include "framework/entity/root.h"
#include "model/economy/formulas.h"
#include "model/world/world.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"

namespace Corvane {

void SetText(ESMoneyText& self, double amount, bool needIcon) {
    std::string text = NumberUnitConversion::ToUnit(amount);
    SetText(self, needIcon ? RichTextHelper::GetMoneyFormat(text) : text);
}
void SetText(ESMoneyText& self, const std::string& text) {
    self.E_MoneyValueTextRichTextPanel->SetText(text);
}

void SetText(ESTimeText& self, ETimeFormatType format, double seconds) {
    self.E_TimeTextRichTextPanel->SetText(TimeFormat::Translate(format, seconds));
}

void SetTextByKey(ESShadowText& self, const Host::FormatArguments& arguments) {
    RichTextHelper::SetTextByKey(self.E_ShadowTextRichTextPanel, arguments);
    RichTextHelper::SetTextByKey(self.E_TextRichTextPanel, arguments);
}

void ESTotalIncomePerSecondInfo::Refresh() {
    auto worlds = Root::Instance().Scene()->GetComponent<WorldComponent>();
    double income = Formulas::GetTotalIncomeInSecondPerWorld(
        *WorldComponentSystem::GetCurrent(*worlds));
    RichTextHelper::SetTextByKey(E_TotalIncomePerSecondTextRichTextPanel, {NumberUnitConversion::ToUnit(income)});
}

void ShowStars(ESStarBar& self, int count) {
    Host::Node places = self.EG_StarGroupRectTransform.GetNode();
    for (int i = 0; i < places.ChildCount(); ++i) SetActive(places.Child(i).Child(0), i < count);
}

// Beyond the last place, all of them.
void PunchStar(ESStarBar& self, int index) {
    Host::Node places = self.EG_StarGroupRectTransform.GetNode();
    ParticleHelper::Punch(index < places.ChildCount() ? places.Child(index) : places);
}

void RegisterTextTypes(Types& types) {
    AddWidgets<ESMoneyText, ESLevelText, ESTimeText, ESTimeImg, ESShadowText, ESTotalIncomePerSecondInfo, ESStarBar>(
        types);
}

}  // namespace Corvane
