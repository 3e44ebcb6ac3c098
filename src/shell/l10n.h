#pragma once

#include <string>
#include <string_view>

#include "config/enums/language.h"
#include "host/base/notice.h"
#include "host/text/format.h"

// What players read, by the keys of content/texts.
namespace Corvane {

namespace L10NHelper {

LanguageType CurrentLanguage();

// In the current language; empty if there is no such key. Fills {0}, {1}... if there are arguments.
std::string GetValue(std::string_view key);
std::string GetValueParam(std::string_view key, const Host::FormatArguments& arguments);

LanguageType InitLanguageBySystem();  // the device's, else English
LanguageType LanguageOf(std::string_view deviceLanguage);
std::string_view DeviceCodeOf(LanguageType language);  // "de", "zh-TW"

}  // namespace L10NHelper

namespace L10NEventSystem {

// The player chose another one: all labels follow.
void ChangeLanguage(LanguageType language);
Host::Notice<>& OnLanguageChanged();

}  // namespace L10NEventSystem

}  // namespace Corvane
