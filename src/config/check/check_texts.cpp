/*
 * Checks the texts of TbL10N in two passes. The first tests the rows themselves: the key, the
 * English text and the placeholders of each language column. The second goes through codeTexts and
 * tests that the texts the program asks for exist and need no more arguments than it passes.
 * English is the measure in both passes.
 */
#include <array>

#include "config/check/check.h"
#include "config/rows/app.h"
#include "config/source/texts.h"
#include "host/text/trim.h"

namespace Corvane {

namespace {

struct CodeText {
    std::string_view key;
    // Placeholders count from 0: with 2 arguments {0} and {1} fit and {2} is reported, while 0
    // arguments allow no placeholder.
    int arguments;
};

// Texts that the program asks for by name.
constexpr CodeText codeTexts[] = {
    {"通用/天时", 2},
    {"通用/时分", 2},
    {"通用/分秒", 2},
    {"通用/天时分", 3},
    {"通用/时分秒", 3},
    {"通用/等级", 1},
    {"通行证界面/持续时间", 3},
    {"升级界面/等级", 1},
    {"升级界面/时间", 1},
    {"生产者重置/当前重置等级", 1},
    {"生产者重置/下个重置等级", 1},
    {"CEO装备等级", 2},
    {"常见", 0},
    {"罕见", 0},
    {"稀有", 0},
    {"史诗", 0},
    {"传奇", 0},
    {"神话", 0},
    {"飞行物界面/永久", 0},
    {"开发界面/广告按钮", 0},
    {"离线收益界面/广告", 0},
    {"远洋贸易结果界面/运送", 0},
    {"远洋贸易结果界面/收集", 0},
    {"空投界面/描述1", 0},
    {"空投界面/描述2", 0},
    {"空投界面/描述3", 0},
};

// The space before each number joins the list to the message: the set 0, 2 gives " {0} {2}", in
// rising order as the set keeps it.
std::string ListOf(const std::set<int>& placeholders) {
    std::string list;
    for (int number : placeholders) list += " {" + std::to_string(number) + "}";
    return list.empty() ? " none" : list;
}

}  // namespace

void CheckTexts(const Check& check) {
    const auto& table = check.tables.TbL10N;
    for (const DocL10N& text : table.DataList()) {
        if (text.Key != Host::Trimmed(text.Key)) {
            check.Fail(table, text, "Key", "expected no white space around it, or it is never found");
        }
        if (text.EN.empty()) check.Fail(table, text, "en", "expected the English text");
        const std::set<int> placeholders = Placeholders(text.EN);
        // The sets of numbers must agree, so a translation may reorder or repeat placeholders.
        for (const TextColumn& column : TextColumns()) {
            if (Placeholders(text.*column.text) == placeholders) continue;
            check.Fail(table, text, column.language,
                       "expected the placeholders of the English text:" + ListOf(placeholders));
        }
    }
    for (const CodeText& needed : codeTexts) {
        const DocL10N* text = table.GetOrDefault(needed.key);
        if (!text) {
            check.Fail(table, "expected the text " + std::string(needed.key));
        } else if (const auto placeholders = Placeholders(text->EN);
                   !placeholders.empty() && *placeholders.rbegin() >= needed.arguments) {
            check.Fail(table, *text, "", "it is given only " + std::to_string(needed.arguments) + " arguments");
        }
    }
}

}  // namespace Corvane
