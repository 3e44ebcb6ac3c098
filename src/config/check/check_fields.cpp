/*
 * Applies the rules in the field descriptions to every row of every table, so a new rule on a
 * field needs no check of its own here. The constructor gathers the integer keys of all tables
 * first; after that each Run goes through one table, down into nested rows and lists, to the
 * single values the rules are tested on. The current table and row are members, which lets a
 * problem found deep inside be reported at the right place.
 */
#include <algorithm>
#include <map>
#include <sstream>

#include "config/check/check.h"
#include "config/rows/app.h"
#include "config/schema/row_type.h"
#include "config/source/texts.h"
#include "config/source/value_text.h"

namespace Corvane {

namespace {

// Checks the rules that the fields carry in their descriptions.
class FieldChecker {
public:
    // The keys are gathered before any rule runs, because a field may refer to a table that is
    // checked later.
    FieldChecker(const Check& check, const std::set<std::string>* assets) : check(check), assets(assets) {
        for (const ConfigTable* table : check.tables.All()) {
            const FieldType& key = table->Row().fields.front();
            // The first field counts as the key. Tables whose key isn't an integer add nothing, so
            // they can't be the target of a RowOf rule.
            if (key.type->kind != ValueKind::Int) continue;
            for (int row = 0; row < table->Count(); ++row)
                keys[table->ShortName()].insert(IntIn(key.In(table->At(row))));
        }
    }

    void Run(const ConfigTable& checkedTable) {
        table = &checkedTable;
        for (row = 0; row < table->Count(); ++row) CheckRow(table->Row(), table->At(row), "");
    }

private:
    // `within` is the path so far, ending in a dot: the field Type in a row under Reward is
    // reported as Reward.Type.
    void CheckRow(const RowType& type, const void* values, const std::string& within) {
        for (const FieldType& field : type.fields) {
            if (field.Has(FieldRule::NotRead)) continue;
            CheckValue(field, *field.type, field.In(values), within + std::string(field.name));
        }
    }

    void CheckValue(const FieldType& field, const ValueType& type, const void* value, const std::string& name) {
        if (type.kind == ValueKind::Row) return CheckRow(*type.row, value, name + ".");
        if (type.kind == ValueKind::List || type.kind == ValueKind::Map) {
            const std::size_t count = type.count(value);
            // This is the one rule tested on the list itself. The others are tested on each
            // element, so they say nothing about an empty list.
            if (count == 0 && field.Has(FieldRule::NotEmpty)) Fail(name, "expected at least one value");
            // Elements keep the field's name without an index and are tested against the same
            // field's rules.
            for (std::size_t i = 0; i < count; ++i) CheckValue(field, *type.element, type.at(value, i), name);
            return;
        }
        if (type.kind == ValueKind::Enum && type.enumeration->NameOf(IntIn(value)).empty()) {
            Fail(name, "expected a " + type.name + ", found " + ValueText(type, value));
        }
        for (const FieldRule& rule : field.rules) CheckRule(rule, type, value, name);
    }

    void CheckRule(const FieldRule& rule, const ValueType& type, const void* value, const std::string& name) {
        const std::string found = ", found " + ValueText(type, value);
        // A stream prints a limit of 1 as 1, where std::to_string would print a floating-point
        // number with six decimals.
        std::ostringstream limit;
        limit << rule.number;
        switch (rule.kind) {
            case FieldRule::RowOf:
            case FieldRule::RowOrNone:
                // For RowOrNone 0 means no row and passes. RowOf looks 0 up like any other key.
                if (rule.kind == FieldRule::RowOrNone && IntIn(value) == 0) return;
                if (!keys[rule.table].contains(IntIn(value))) {
                    Fail(name, "expected the key of a row of " + std::string(rule.table) + found);
                }
                return;
            case FieldRule::Text:
                return CheckText(static_cast<int>(rule.number), *static_cast<const std::string*>(value), name);
            case FieldRule::Asset:
            case FieldRule::AssetOrNone: {
                const auto& key = *static_cast<const std::string*>(value);
                // An empty key fails only under Asset. Another key is compared only when a list of
                // assets was given; with null it passes.
                if (key.empty() ? rule.kind == FieldRule::Asset : assets && !assets->contains(key)) {
                    Fail(name, "expected a key of assets.yaml" + found);
                }
                return;
            }
            case FieldRule::AtLeast:
                // Written as a negated comparison so that NaN, which compares false with
                // everything, fails too. The two limits below work the same way.
                if (!(NumberIn(type, value) >= rule.number)) Fail(name, "expected at least " + limit.str() + found);
                return;
            case FieldRule::Above:
                if (!(NumberIn(type, value) > rule.number)) Fail(name, "expected more than " + limit.str() + found);
                return;
            case FieldRule::AtMost:
                if (!(NumberIn(type, value) <= rule.number)) Fail(name, "expected at most " + limit.str() + found);
                return;
            case FieldRule::NotEmpty:
                // Only strings are tested here, since an empty list was already reported in
                // CheckValue.
                if (type.kind == ValueKind::String && static_cast<const std::string*>(value)->empty()) {
                    Fail(name, "expected a text");
                }
                return;
            case FieldRule::Unique:
                // Values are compared as text, per table and field path. Elements of a list share
                // one path, so a value that comes twice within a single row fails as well.
                if (!seen[{table, name}].insert(ValueText(type, value)).second) {
                    Fail(name, "expected what no other row has" + found);
                }
                return;
            case FieldRule::NotRead:
                return;
        }
    }

    void CheckText(int arguments, const std::string& key, const std::string& name) {
        const DocL10N* text = check.tables.TbL10N.GetOrDefault(key);
        if (!text) return Fail(name, "expected the key of a text, found \"" + key + "\"");
        const std::set<int> placeholders = Placeholders(text->EN);
        // Placeholders count from 0, so with 2 arguments the highest may be 1. The set is sorted,
        // and its last element is that highest number.
        if (!placeholders.empty() && *placeholders.rbegin() >= arguments) {
            Fail(name, "the text \"" + text->EN + "\" is given only " + std::to_string(arguments) + " arguments");
        }
    }

    void Fail(const std::string& name, const std::string& expected) { check.problems.Add(*table, row, name, expected); }

    const Check& check;
    const std::set<std::string>* assets;
    std::map<std::string_view, std::set<int>> keys;
    // Kept across the rows of a run, because Unique compares each row with those before it.
    std::map<std::pair<const ConfigTable*, std::string>, std::set<std::string>> seen;
    const ConfigTable* table = nullptr;
    int row = 0;
};

}  // namespace

void CheckFields(const Check& check, const std::set<std::string>* assets) {
    FieldChecker checker(check, assets);
    for (const ConfigTable* table : check.tables.All()) checker.Run(*table);
}

}  // namespace Corvane
