/*
 * Reads the authored YAML into a new set of tables and reports what does not fit instead of
 * stopping at it. ReadSources loads the table files, then the text files, and at last checks the
 * keys and indexes the tables. For a table file, ReadTable and AddRow split the text into rows,
 * and ReadFields and ReadValue call each other down through nested rows, lists and maps to the
 * single values. These are written straight into a row's memory, at the offsets and with the types
 * that the schema gives.
 */
#include "config/source/source_reader.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <set>

#include "config/rows/app.h"
#include "config/schema/describe.h"
#include "config/source/texts.h"
#include "config/source/value_text.h"
#include "host/assets/yaml.h"

namespace Corvane {

using Host::Yaml;

namespace {

template <class Number>
bool ParseNumber(const std::string& text, Number& number) {
    const char* end = text.data() + text.size();
    const auto [parsed, error] = std::from_chars(text.data(), end, number);
    // The whole text has to be used up: for an int "12" is read, while "12px" and "1.5" are
    // refused, as is a number out of range.
    return error == std::errc{} && parsed == end && !text.empty();
}

template <class Number>
bool ParseNumber(const std::string& text, void* value) {
    // Parsed into a local first, so a text that is refused leaves the value in the row as it was.
    Number number{};
    if (!ParseNumber(text, number)) return false;
    *static_cast<Number*>(value) = number;
    return true;
}

bool ParseEnum(const EnumType& type, const std::string& text, void* value) {
    int number = 0;
    // A name is tried first. A number is taken only if the enumeration has a value for it, so with
    // 0 and 1 named, "1" is read and "2" is refused.
    auto named = std::ranges::find(type.values, text, &EnumType::Value::name);
    if (named != type.values.end()) {
        number = named->number;
    } else if (!ParseNumber(text, number) || type.NameOf(number).empty()) {
        return false;
    }
    SetInt(value, number);
    return true;
}

bool ParseBool(const std::string& text, void* value) {
    *static_cast<bool*>(value) = text == "true";
    return text == "true" || text == "false";
}

bool ParseScalar(const ValueType& type, const std::string& text, void* value) {
    switch (type.kind) {
        case ValueKind::Int:
            return ParseNumber<int>(text, value);
        case ValueKind::Long:
            return ParseNumber<std::int64_t>(text, value);
        case ValueKind::Float:
            return ParseNumber<float>(text, value);
        case ValueKind::Double:
            return ParseNumber<double>(text, value);
        case ValueKind::Bool:
            return ParseBool(text, value);
        case ValueKind::Enum:
            return ParseEnum(*type.enumeration, text, value);
        case ValueKind::String:
            *static_cast<std::string*>(value) = text;
            return true;
        // Rows, lists, maps and vectors are made of several values, and ReadValue handles them
        // before it gets here.
        default:
            return false;
    }
}

std::string Expected(const ValueType& type) {
    if (type.kind != ValueKind::Enum) return "expected " + type.name;
    std::string names = "expected one of";
    for (const EnumType::Value& value : type.enumeration->values) names += " " + std::string(value.name);
    return names;
}

std::string Names(const RowType& row) {
    std::string names;
    for (const FieldType& field : row.fields) names += " " + std::string(field.name);
    return names;
}

// Reads the tables of one file. `subject` says what is being read, for the messages.
class TableFileReader {
public:
    explicit TableFileReader(Problems& problems) : problems(problems) {}

    void Begin(const std::string& tableName) { subject = tableName; }

    void ReadTable(ConfigTable& table, const Yaml& text) {
        if (text.kind != Yaml::Kind::Map) return Complain(text, "expected a map");
        if (table.HoldsOneRow()) {
            // The position is 0 because ReadTableFile refuses a table that has rows already.
            problems.Place(table, 0, text.Place());
            return ReadFields(table.Row(), text, table.Add());
        }
        for (const auto& [name, value] : text.entries) {
            if (name != "defaults" && name != "rows" && name != "fill") {
                Complain(value, "unknown \"" + name + "\", expected defaults, rows or fill");
            }
        }
        ReadRows(table, text);
    }

    void Complain(const Yaml& text, const std::string& what) {
        problems.Add(text.Place() + ": " + subject + ": " + what);
    }

private:
    void ReadRows(ConfigTable& table, const Yaml& text) {
        const Yaml* defaults = text.Find("defaults");
        const Yaml* rows = text.Find("rows");
        if (!rows || rows->kind != Yaml::Kind::List) return Complain(text, "expected a list of rows");
        const Yaml* fill = text.Find("fill");
        const Yaml* previous = nullptr;
        for (const auto& [_, row] : rows->entries) {
            // The filled rows are added before the row that ends the gap, so they lie between the
            // two written rows in the table as well.
            if (previous && fill && fill->scalar == "true") AddRowsBetween(table, *previous, row, defaults);
            AddRow(table, row, defaults);
            previous = &row;
        }
    }

    void AddRow(ConfigTable& table, const Yaml& row, const Yaml* defaults) {
        const std::string key(table.Row().fields.front().name);
        subject = table.ShortName();
        if (row.kind != Yaml::Kind::Map) return Complain(row, "expected a row, a map of fields");
        if (!row.Find(key)) return Complain(row, "a row without its key " + key);
        subject += " " + key + " " + row.Find(key)->scalar;
        // Count() before Add is the position the new row takes, and messages about the row look up
        // its place by it.
        problems.Place(table, table.Count(), row.Place());
        void* added = table.Add();
        ReadFields(table.Row(), row, added);
        if (!defaults) return;
        subject = std::string(table.ShortName()) + " defaults";
        // Defaults are read after the row's own fields and without those the row has; otherwise
        // the elements of a default list would be appended to the row's own. The subject is the
        // same for each row, so a mistake in the defaults gives the same message each time and
        // Problems keeps it once.
        Yaml missing = *defaults;
        std::erase_if(missing.entries, [&](const auto& entry) { return row.Find(entry.name) != nullptr; });
        ReadFields(table.Row(), missing, added);
    }

    // The rows whose keys lie between two written ones, their numbers on the line between those.
    void AddRowsBetween(ConfigTable& table, const Yaml& from, const Yaml& to, const Yaml* defaults) {
        const std::string_view key = table.Row().fields.front().name;
        int first = 0;
        int last = 0;
        if (!from.Find(key) || !to.Find(key)) return;  // complained about elsewhere
        if (!ParseNumber(from.Find(key)->scalar, first) || !ParseNumber(to.Find(key)->scalar, last)) return;
        // Both ends are left out, since they are written rows. Keys that are adjacent, equal or
        // descending add nothing.
        for (int between = first + 1; between < last; ++between) {
            // For the keys 1 and 5, key 2 gets the share (2 - 1) / (5 - 1) = 0.25.
            const double share = (between - first) / static_cast<double>(last - first);
            AddRow(table, Between(table.Row(), from, to, share), defaults);
        }
    }

    static Yaml Between(const RowType& type, const Yaml& from, const Yaml& to, double share) {
        // The copy starts from the earlier row, so whatever is not a number in both rows, such as
        // a name or a list, keeps that row's value. A field that only the later row has is not
        // filled in.
        Yaml row = from;
        // Unknown fields were reported when the written row was read. Without them, type.Find
        // below finds each name that is left.
        std::erase_if(row.entries, [&](const auto& entry) { return !type.Find(entry.name); });
        for (auto& [name, value] : row.entries) {
            const Yaml* target = to.Find(name);
            if (!target) continue;
            const ValueKind kind = type.Find(name)->type->kind;
            const bool isWhole = kind == ValueKind::Int || kind == ValueKind::Long;
            const bool isNumber = isWhole || kind == ValueKind::Float || kind == ValueKind::Double;
            double start = 0;
            double end = 0;
            if (!isNumber || !ParseNumber(value.scalar, start) || !ParseNumber(target->scalar, end)) continue;
            const double between = std::lerp(start, end, share);
            // From 10 to 20 at a share of 0.25 the value is 12.5: a whole field gets "13", as
            // llround rounds halves away from zero, and a float gets "12.500000". The key takes
            // the same way: from 1 to 5 it becomes 2.
            value.scalar = isWhole ? std::to_string(std::llround(between)) : std::to_string(between);
        }
        return row;
    }

    void ReadFields(const RowType& type, const Yaml& text, void* row) {
        if (text.kind != Yaml::Kind::Map) return Complain(text, "expected a map of fields");
        for (const auto& [name, value] : text.entries) {
            if (const FieldType* field = type.Find(name)) {
                ReadValue(*field->type, value, name, field->In(row));
            } else {
                Complain(value, "unknown field " + name + ", expected one of" + Names(type));
            }
        }
    }

    void ReadValue(const ValueType& type, const Yaml& text, const std::string& name, void* value) {
        switch (type.kind) {
            case ValueKind::Row:
                return ReadFields(*type.row, text, value);
            case ValueKind::List:
                if (text.kind != Yaml::Kind::List) break;
                // The element is added first and then read in place, so one that is refused still
                // takes up its position in the list.
                for (const auto& [_, element] : text.entries) ReadValue(*type.element, element, name, type.add(value));
                return;
            case ValueKind::Map:
                if (text.kind != Yaml::Kind::Map) break;
                for (const auto& [key, element] : text.entries) {
                    void* pair = type.add(value);
                    const std::vector<FieldType>& parts = type.element->row->fields;
                    // The key has no node of its own, so it borrows the file and line of its value
                    // for the messages.
                    const Yaml keyText{Yaml::Kind::Scalar, key, {}, element.file, element.line};
                    ReadValue(*parts[0].type, keyText, name, parts[0].In(pair));
                    ReadValue(*parts[1].type, element, name, parts[1].In(pair));
                }
                // Checked on the values once they are read, since two different texts can mean the
                // same key, such as an enumeration's name and its number.
                if (HasRepeatedKey(type, value)) Complain(text, name + " holds a key twice");
                return;
            case ValueKind::Vector2: {
                auto& vector = *static_cast<Host::Vec2*>(value);
                return ReadNumbers(text, name, {&vector.x, &vector.y});
            }
            case ValueKind::Vector3: {
                auto& vector = *static_cast<Host::Vec3*>(value);
                return ReadNumbers(text, name, {&vector.x, &vector.y, &vector.z});
            }
            default:
                if (text.kind == Yaml::Kind::Scalar && ParseScalar(type, text.scalar, value)) return;
        }
        // Reached by a break above or by a scalar that did not parse; only a scalar has a text to
        // quote.
        const std::string found = text.kind == Yaml::Kind::Scalar ? ", found \"" + text.scalar + "\"" : "";
        Complain(text, name + ": " + Expected(type) + found);
    }

    void ReadNumbers(const Yaml& text, const std::string& name, std::initializer_list<float*> numbers) {
        if (text.kind != Yaml::Kind::List || text.entries.size() != numbers.size()) {
            return Complain(text, name + ": expected a list of " + std::to_string(numbers.size()) + " numbers");
        }
        auto entry = text.entries.begin();
        for (float* number : numbers) ReadValue(TypeOfValue<float>(), (entry++)->value, name, number);
    }

    Problems& problems;
    std::string subject;
};

std::vector<std::filesystem::path> YamlFiles(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    if (!std::filesystem::is_directory(folder)) return files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".yaml") files.push_back(entry.path());
    }
    // A directory is listed in no fixed order; sorting keeps the order of rows and messages the
    // same on each run.
    std::ranges::sort(files);
    return files;
}

ConfigTable* FindTable(const Tables& tables, std::string_view name) {
    auto found = std::ranges::find(tables.All(), name, [](const ConfigTable* table) { return table->ShortName(); });
    return found == tables.All().end() ? nullptr : *found;
}

void ReadTableFile(const Yaml& file, Tables& tables, Problems& problems) {
    TableFileReader reader(problems);
    for (const auto& [name, value] : file.entries) {
        reader.Begin(name);
        ConfigTable* table = FindTable(tables, name);
        // TbL10N gets its rows from the text files, so a table file may not write it.
        if (!table || table == &tables.TbL10N) {
            reader.Complain(value, "there is no such table to write here");
        } else if (table->Count() > 0) {
            // The tables are shared by the files, so rows added by an earlier file count here too.
            reader.Complain(value, "it is written twice");
        } else {
            reader.ReadTable(*table, value);
        }
    }
}

bool ComplainOfRepeatedKeys(const ConfigTable& table, Problems& problems) {
    const FieldType& key = table.Row().fields.front();
    std::set<std::string> seen;
    for (int row = 0; row < table.Count(); ++row) {
        if (!table.HoldsOneRow() && !seen.insert(ValueText(*key.type, key.In(table.At(row)))).second) {
            problems.Add(table, row, "", "another row has this key");
        }
    }
    // With the keys 4, 7, 7 there are three rows but two entries in seen, which gives true.
    return !table.HoldsOneRow() && seen.size() < static_cast<std::size_t>(table.Count());
}

}  // namespace

std::unique_ptr<Tables> ReadSources(const std::filesystem::path& content, Problems& problems) {
    auto tables = std::make_unique<Tables>();
    const auto readAll = [&](const char* folder, auto read) {
        for (const std::filesystem::path& path : YamlFiles(content / folder)) {
            // Caught for each file, so one that fails is reported and the next is still read.
            try {
                read(Yaml::Load(path, std::string(folder) + "/" + path.filename().string()), *tables, problems);
            } catch (const Host::Failure& failure) {
                problems.Add(failure.what());
            }
        }
    };
    readAll("tables", ReadTableFile);
    readAll("texts", ReadTextFile);
    for (ConfigTable* table : tables->All()) {
        // The arrow of OneTable hands out the first row, so there has to be one even if nothing
        // was written.
        if (table->HoldsOneRow() && table->Count() == 0) table->Add();
        // Index throws on a key that is taken, and the repeated keys of this table have been
        // reported already.
        if (ComplainOfRepeatedKeys(*table, problems)) continue;
        try {
            table->Index();
        } catch (const Host::KeyTaken& taken) {
            problems.Add(std::string(table->ShortName()) + ": " + taken.what());
        }
    }
    return tables;
}

}  // namespace Corvane
