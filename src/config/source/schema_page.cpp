/*
 * Writes a plain text listing of the tables, their fields and the types those fields use. The
 * tables come first, and while their fields are listed, Mention collects the inline rows and
 * enumerations behind them. AddMentioned then writes those types, which may bring up further ones,
 * until none is left. It therefore has to run after the last table is added.
 */
#include "config/source/schema_page.h"

#include <set>
#include <sstream>

#include "config/schema/row_type.h"

namespace Corvane {

namespace {

std::string Describe(const FieldRule& rule) {
    std::ostringstream text;
    switch (rule.kind) {
        case FieldRule::RowOf:
            text << "key of " << rule.table;
            break;
        case FieldRule::RowOrNone:
            text << "key of " << rule.table << " or 0";
            break;
        case FieldRule::Text:
            text << "text key";
            // A count of 0 leaves just "text key"; 2 gives "text key with up to 2 arguments".
            if (rule.number > 0) text << " with up to " << rule.number << " arguments";
            break;
        case FieldRule::Asset:
            text << "asset";
            break;
        case FieldRule::AssetOrNone:
            text << "asset or empty";
            break;
        case FieldRule::AtLeast:
            text << "at least " << rule.number;
            break;
        case FieldRule::Above:
            text << "above " << rule.number;
            break;
        case FieldRule::AtMost:
            text << "at most " << rule.number;
            break;
        case FieldRule::NotEmpty:
            text << "not empty";
            break;
        case FieldRule::Unique:
            text << "unique";
            break;
        case FieldRule::NotRead:
            text << "not used by the game";
            break;
    }
    return text.str();
}

class Page {
public:
    void Add(const ConfigTable& table) {
        text << "\n" << table.ShortName() << (table.HoldsOneRow() ? " (one row)" : "") << "\n";
        AddFields(table.Row());
    }

    // What the tables' fields mention: rows held inline and enumerations.
    void AddMentioned() {
        while (!mentioned.empty()) {
            const ValueType* type = *mentioned.begin();
            // Taken out before its fields are written, because AddFields can put new types into
            // the same set.
            mentioned.erase(mentioned.begin());
            text << "\n" << type->name << "\n";
            if (type->row) AddFields(*type->row);
            if (!type->enumeration) continue;
            for (const EnumType::Value& value : type->enumeration->values) {
                text << "    " << value.name << " " << value.number << "\n";
            }
        }
    }

    std::string Text() const { return text.str(); }

private:
    void AddFields(const RowType& row) {
        for (const FieldType& field : row.fields) {
            text << "    " << field.name << ": " << field.type->name;
            for (const FieldRule& rule : field.rules) text << ", " << Describe(rule);
            text << "\n";
            Mention(field.type);
        }
    }

    void Mention(const ValueType* type) {
        // A map's element is a row made of a key and a value, so the types of these two are
        // mentioned in its place. Lists are unwrapped too: a list of lists of an enumeration ends
        // at the enumeration.
        if (type->kind == ValueKind::Map) {
            for (const FieldType& part : type->element->row->fields) Mention(part.type);
        } else if (type->element) {
            Mention(type->element);
        } else if ((type->row || type->enumeration) && known.insert(type).second) {
            mentioned.insert(type);
        }
    }

    std::ostringstream text;
    // Nothing is erased from here, so a type used by several fields is written once, and a row
    // that holds itself through a list does not keep AddMentioned going forever.
    std::set<const ValueType*> known;
    std::set<const ValueType*> mentioned;
};

}  // namespace

std::string SchemaPage(const Tables& tables) {
    Page page;
    for (const ConfigTable* table : tables.All()) page.Add(*table);
    page.AddMentioned();
    return page.Text();
}

}  // namespace Corvane
