/*
 * Writes values into the labels of small text widgets. Numbers are first turned into text by a
 * unit conversion or a format, and currencies may get their picture around it. Texts that depend
 * on the language go through RichTextHelper with a key. The income line fetches its own figure
 * from the current world when it refreshes, and the star bar switches nodes on and off instead of
 * writing text.
 */
#include "ui/kit/texts.h"

#include "framework/entity/root.h"
#include "model/economy/formulas.h"
#include "model/world/world.h"
#include "shell/l10n.h"
#include "ui/framework/effects.h"

namespace Corvane {

void SetText(CurrencyText& self, double amount, bool needIcon) {
    std::string text = NumberUnitConversion::ToUnit(amount);
    // The derived type hands in `withPicture`, so this one overload serves money, gems, coins and
    // ad tickets alike.
    SetText(self, needIcon ? self.withPicture(text) : text);
}
void SetText(CurrencyText& self, const std::string& text) {
    self.label->SetText(text);
}

void SetText(ESCurrencyText& self, const CurrencyInfo& amount) {
    // Without a currency the label keeps the text it had.
    if (amount.type == CurrencyType::None) return;
    bool isMoney = amount.type == CurrencyType::Money;
    // Thrown before the label is touched, so a wrong type leaves the old text standing.
    if (!isMoney && amount.type != CurrencyType::Gem) throw Host::ArgumentOutOfRange("currencyInfo");
    // Money is read from the double field and gems from the other one; the type decides which of
    // the two counts.
    std::string text = NumberUnitConversion::ToUnit(isMoney ? amount.doubleValue : amount.value);
    self.E_CurrencyValueTextRichTextPanel->SetText(isMoney ? RichTextHelper::GetMoneyFormat(text)
                                                           : RichTextHelper::GetGemFormat(text));
}

void SetText(ESIncomeText& self, double income) {
    self.E_TextRichTextPanel->SetText(NumberUnitConversion::ToUnit(income));
}

void SetText(ESLevelText& self, int level) {
    self.E_LevelTextRichTextPanel->SetText(Host::Format(TextFormat::levelFormat, {level}));
}

void SetText(ESIrrigationVolumeText& self, int volume) {
    // The volume is passed as the key, so 20 looks up the text "20" and is not shown as a bare
    // number.
    RichTextHelper::SetTextL10N(self.E_IrrigationVolumeTextRichTextPanel, std::to_string(volume));
}

void SetText(ESTimeText& self, ETimeFormatType format, double seconds) {
    self.E_TimeTextRichTextPanel->SetText(TimeFormat::Translate(format, seconds));
}
void SetText(ESTimeText& self, double seconds) {
    // F0 leaves no decimals: 12.3 gives "12s".
    self.E_TimeTextRichTextPanel->SetText(Host::Format("{0:F0}s", {seconds}));
}

void SetText(ESTimeImg& self, ETimeFormatType format, double seconds) {
    // Only this overload stores the format; the one with seconds alone leaves the last one in
    // place.
    self.timeFormatType = format;
    SetText(self.esTimeText, format, seconds);
}
void SetText(ESTimeImg& self, double seconds) {
    SetText(self.esTimeText, seconds);
}

void SetText(ESShadowText& self, const std::string& text) {
    // Both labels must get the same text, or the shadow would show a different one behind the
    // title.
    self.E_ShadowTextRichTextPanel->SetText(text);
    self.E_TextRichTextPanel->SetText(text);
}

void SetTextL10N(ESShadowText& self, std::string_view key, const Host::FormatArguments& arguments) {
    RichTextHelper::SetTextL10N(self.E_ShadowTextRichTextPanel, key, arguments);
    RichTextHelper::SetTextL10N(self.E_TextRichTextPanel, key, arguments);
}

void SetTextByKey(ESShadowText& self, const Host::FormatArguments& arguments) {
    RichTextHelper::SetTextByKey(self.E_ShadowTextRichTextPanel, arguments);
    RichTextHelper::SetTextByKey(self.E_TextRichTextPanel, arguments);
}

std::string GetKeyValue(const ESShadowText& self) {
    // The key is taken from the front label alone, and its text is fetched with no arguments
    // filled in.
    auto script = self.E_TextRichTextPanel.GetNode().Get<RTextL10NScript>();
    return L10NHelper::GetValueParam(script->key, {});
}

void ESTotalIncomePerSecondInfo::Refresh() {
    auto worlds = Root::Instance().Scene()->GetComponent<WorldComponent>();
    // Needs a scene with a world component and a current world in it.
    double income = Formulas::GetTotalIncomeInSecondPerWorld(*WorldComponentSystem::GetCurrent(*worlds));
    // The wallet beside it belongs to all worlds, of which others may earn far more.
    bool isOneOfMany = WorldComponentSystem::UnlockedOf(*worlds).size() > 1;
    RichTextHelper::SetTextL10N(E_TotalIncomePerSecondTextRichTextPanel,
                                isOneOfMany ? "ui/income_per_second/here" : "ui/income_per_second",
                                {NumberUnitConversion::ToUnit(income)});
}

void ShowStars(ESStarBar& self, int count) {
    Host::Node places = self.EG_StarGroupRectTransform.GetNode();
    // With 3 places and a count of 2, the first two stars show and the third is hidden. A count
    // above 3 shows them all, and 0 or less hides them all. The places themselves stay, since only
    // their first child is switched.
    for (int i = 0; i < places.ChildCount(); ++i) SetActive(places.Child(i).Child(0), i < count);
}

// Beyond the last place, all of them.
void PunchStar(ESStarBar& self, int index) {
    Host::Node places = self.EG_StarGroupRectTransform.GetNode();
    ParticleHelper::Punch(index < places.ChildCount() ? places.Child(index) : places);
}

void RegisterTextTypes(Types& types) {
    AddWidgets<ESMoneyText, ESGemText, ESCoinText, ESAdTicketText, ESCurrencyText, ESIncomeText, ESLevelText,
               ESIrrigationVolumeText, ESTimeText, ESTimeImg, ESShadowText, ESTotalIncomePerSecondInfo, ESStarBar>(
        types);
}

}  // namespace Corvane
