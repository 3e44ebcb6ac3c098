/*
 * Turns the authored translations into rows of TbL10N and finds the placeholders in a format text.
 * TextColumns links each language code to a member of the row, and ReadTextFile goes through it
 * twice, to store what is written and to fill the gaps with English. A problem with one
 * translation is reported and the rest of the file is still read.
 */
#include "config/source/texts.h"

#include "config/rows/app.h"

#include <algorithm>
#include <array>

namespace Corvane {

std::span<const TextColumn> TextColumns() {
    using Row = DocL10N;
    // Static, so that the span stays valid after the return. The language codes in the files have
    // to match these exactly.
    static constexpr std::array<TextColumn, 15> columns{{{"en", &Row::EN},
                                                         {"zh", &Row::CN},
                                                         {"zh-tw", &Row::ZHTW},
                                                         {"de", &Row::DE},
                                                         {"es", &Row::ES},
                                                         {"fr", &Row::FR},
                                                         {"id", &Row::ID},
                                                         {"it", &Row::IT},
                                                         {"ja", &Row::JA},
                                                         {"ko", &Row::KO},
                                                         {"pt", &Row::PT},
                                                         {"ru", &Row::RU},
                                                         {"th", &Row::TH},
                                                         {"tr", &Row::TR},
                                                         {"vi", &Row::VI}}};
    return columns;
}

namespace {

// The tables hold a line break as a backslash and an n; the text lookup turns them back.
std::string WithMarkedBreaks(const std::string& text) {
    std::string marked;
    for (char c : text) {
        if (c == '\n') {
            marked += "\\n";
        } else {
            marked += c;
        }
    }
    return marked;
}

// Numbers look the same in all languages, wherever in the game they come from. Only Turkish has the sign first.
std::string_view PercentageIn(std::string_view language) {
    return language == "tr" ? "%{0}" : "{0}%";
}

bool HasOddPercentage(std::string_view language, std::string_view text) {
    // "%{0}" is odd except in Turkish, "{0}%" only in Turkish, and "{0} %" in any language. A
    // percent sign away from braces, as in "50%", passes.
    bool isFirst = text.find("%{") != text.npos, isLast = text.find("}%") != text.npos;
    return text.find("} %") != text.npos || (language == "tr" ? isLast : isFirst);
}

}  // namespace

void ReadTextFile(const Host::Yaml& file, Tables& tables, Problems& problems) {
    for (const auto& [key, translations] : file.entries) {
        const std::string place = translations.Place();
        const auto complain = [&, &key = key](const std::string& what) {
            problems.Add(place + ": " + key + ": " + what);
        };
        if (translations.kind != Host::Yaml::Kind::Map) {
            complain("expected a text for each language, like {en: Yes, de: Ja}");
            continue;
        }
        // Count() is read before the row is added, so it is the position the new row takes. A key
        // written twice adds two rows here; ReadSources reports it once all files are read.
        problems.Place(tables.TbL10N, tables.TbL10N.Count(), place);
        auto& row = *static_cast<DocL10N*>(static_cast<ConfigTable&>(tables.TbL10N).Add());
        row.Key = key;
        for (const auto& [language, translation] : translations.entries) {
            auto column = std::ranges::find(TextColumns(), language, &TextColumn::language);
            if (column == TextColumns().end()) {
                complain("unknown language " + language);
            } else if (HasOddPercentage(language, translation.scalar)) {
                complain(language + ": a percentage is written " + std::string(PercentageIn(language)));
            } else {
                row.*column->text = WithMarkedBreaks(translation.scalar);
            }
        }
        // Done after the loop, as English need not be the first language listed. A translation
        // that was refused above was not stored, so its empty column gets the English text too.
        row.OriginText = row.EN;
        for (const TextColumn& column : TextColumns()) {
            if ((row.*column.text).empty()) row.*column.text = row.EN;
        }
    }
}

std::set<int> Placeholders(std::string_view text) {
    std::set<int> numbers;
    for (std::size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
        int number = 0;
        std::size_t end = open + 1;
        while (end < text.size() && text[end] >= '0' && text[end] <= '9') number = number * 10 + (text[end++] - '0');
        // Without a digit after the brace nothing is inserted: "{name}" gives no number, "{12}"
        // gives 1 * 10 + 2 = 12, and "{0} {0}" gives a single 0.
        if (end > open + 1) numbers.insert(number);
    }
    return numbers;
}

}  // namespace Corvane
