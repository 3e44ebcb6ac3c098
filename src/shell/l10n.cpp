/*
 * Looks up texts by key in a table and picks the column of the current language. One list, indexed
 * by LanguageType, ties each language to its column and its device code, so it serves lookups in
 * both directions. The current language itself is held by SheetConfigComponent; ChangeLanguage
 * switches it there and then tells the listeners.
 */
#include "shell/l10n.h"

#include <array>

#include "config/rows/app.h"
#include "config/tables.h"
#include "host/base/device.h"
#include "host/text/trim.h"
#include "shell/sheet_config.h"

namespace Corvane {

namespace {

struct Language {
    // A pointer to a member: GetValue applies it to the row it found to read just this column.
    std::string DocL10N::*column;
    std::string_view code;  // of the device
};

// By LanguageType.
constexpr std::array<Language, 15> languages{{
    {&DocL10N::CN, "zh"},
    {&DocL10N::EN, "en"},
    {&DocL10N::ZHTW, "zh-TW"},
    {&DocL10N::DE, "de"},
    {&DocL10N::ES, "es"},
    {&DocL10N::FR, "fr"},
    {&DocL10N::ID, "id"},
    {&DocL10N::IT, "it"},
    {&DocL10N::JA, "ja"},
    {&DocL10N::KO, "ko"},
    {&DocL10N::PT, "pt"},
    {&DocL10N::RU, "ru"},
    {&DocL10N::TH, "th"},
    {&DocL10N::TR, "tr"},
    {&DocL10N::VI, "vi"},
}};

// English for one that isn't listed.
const Language& Listed(LanguageType language) {
    // A negative value would turn into a huge index, so the one comparison below covers both ends.
    auto index = static_cast<std::size_t>(language);
    return languages[index < languages.size() ? index : static_cast<std::size_t>(LanguageType::English)];
}

std::string WithLineBreaks(std::string text) {
    // The table writes a break as two characters, a backslash and an n. Stepping on by one after
    // each replacement passes the new line break.
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at) text.replace(at, 2, "\n");
    return text;
}

}  // namespace

namespace L10NHelper {

LanguageType CurrentLanguage() {
    return SheetConfigComponent::CurrentLanguageType;
}

std::string GetValue(std::string_view key) {
    const DocL10N* row = Config().TbL10N.GetOrDefault(Host::Trimmed(key));
    return row ? WithLineBreaks(row->*Listed(CurrentLanguage()).column) : "";
}

std::string GetValueParam(std::string_view key, const Host::FormatArguments& arguments) {
    std::string text = GetValue(key);
    return arguments.empty() ? text : Host::Format(text, arguments);
}

LanguageType InitLanguageBySystem() {
    return LanguageOf(Host::DeviceLanguage());
}

LanguageType LanguageOf(std::string_view deviceLanguage) {
    bool isTraditional =
        deviceLanguage == "zh-HK" || deviceLanguage == "zh-MO" || deviceLanguage.starts_with("zh-Hant");
    if (isTraditional) deviceLanguage = "zh-TW";
    if (deviceLanguage.starts_with("in-") || deviceLanguage == "in") deviceLanguage = "id";  // its code of old
    // The whole code is tried before the part in front of the first "-". "zh-TW" matches as it is,
    // while "de-AT" matches nothing and is then found as "de". Without a "-" both tries are the
    // same.
    for (std::string_view code : {deviceLanguage, deviceLanguage.substr(0, deviceLanguage.find('-'))}) {
        for (std::size_t i = 0; i < languages.size(); ++i) {
            if (languages[i].code == code) return static_cast<LanguageType>(i);
        }
    }
    return LanguageType::English;
}

std::string_view DeviceCodeOf(LanguageType language) {
    return Listed(language).code;
}

}  // namespace L10NHelper

namespace L10NEventSystem {

void ChangeLanguage(LanguageType language) {
    SheetConfigComponentSystem::SwitchLanguage(language);
    // Must come after the switch, because listeners fetch their texts again in the current
    // language.
    OnLanguageChanged().Tell();
}

Host::Notice<>& OnLanguageChanged() {
    // Created on the first call, so it exists whoever asks first.
    static Host::Notice<> changed;
    return changed;
}

}  // namespace L10NEventSystem

}  // namespace Corvane
