#pragma once

#include <string>
#include <string_view>

#include "host/text/format.h"
#include "host/ui/widgets.h"

namespace Corvane {

// Formats that need no translation.
namespace TextFormat {

inline constexpr const char* splashFormat = "{0}/{1}";
inline constexpr const char* levelFormat = "Level {0}";
inline constexpr const char* mulFormat = "x{0}";
inline constexpr const char* secFormat = "{0}/sec";
inline constexpr const char* perSecondFormat = "{0}s";
inline constexpr const char* percentageAddFormat = "+{0}%";
inline constexpr const char* levelFormat2 = "Lv. {0}";
inline constexpr const char* dollarFormat = "${0}";
inline constexpr const char* colonFormat = "{0:D2}:{1:D2}";

std::string TwoVarSplash(const Host::FormatArgument& part, const Host::FormatArgument& whole);  // "3/10"
std::string Percentage(float value);                                                            // "+12%"

}  // namespace TextFormat

// Renders the label of its node anew when the language changes, unless it says something else by then. Templates write
// `l10n: key`; labels that code gives a key get one by themselves.
class RTextL10NScript : public Host::Script {
public:
    std::string key;
    Host::FormatArguments arguments;  // the last ones given
    std::string shown;                // what it wrote last
    Host::Part<Host::Label> richTextPanel;

    void RefreshText();
    void OnCreated() override;
    void OnDestroyed() override;

private:
    int listener_ = 0;
};

namespace RichTextHelper {

// The label then follows the language. An empty key changes nothing.
void SetTextL10N(Host::Part<Host::Label> label, std::string_view key, const Host::FormatArguments& arguments = {});
// New numbers for the text that the template gave the label.
void SetTextByKey(Host::Part<Host::Label> label, const Host::FormatArguments& arguments);

// A picture before a number that is a text already.
std::string GetMoneyFormat(std::string_view value);
std::string GetGemFormat(std::string_view value);
std::string GetCoinFormat(std::string_view value);
std::string GetEngineerFormat(std::string_view value);
std::string GetAdFormat(std::string_view value);
std::string GetAdTicketFormat(std::string_view value);
std::string GetTimeFormat(std::string_view value);
std::string GetAdMoneyFormat(std::string_view value);  // money for a film

}  // namespace RichTextHelper

}  // namespace Corvane
