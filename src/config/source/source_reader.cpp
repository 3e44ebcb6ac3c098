#include "config/source/source_reader.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <set>

#include "config/schema/describe.h"
#include "config/source/texts.h"
#include "config/source/value_text.h"
#include "host/base/failure.h"

namespace Corvane {

namespace {

template <class Number>
bool ParseNumber(const std::string& text, Number& number) {
    const char* end = text.data() + text.size();
    const auto [parsed, error] = std::from_chars(text.data(), end, number);
    return error == std::errc{} && parsed == end && !text.empty();
}

template <class Number>
bool ParseNumber(const std::string& text, void* value) {
    Number number{};
    if (!ParseNumber(text, number)) return false;
    *static_cast<Number*>(value) = number;
    return true;
}

bool ParseEnum(const EnumType& type, const std::string& text, void* value) {
    int number = 0;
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
    TableFileReader(std::string fileName, Problems& problems) : fileName(std::move(fileName)), problems(problems) {}

    void Begin(const std::string& tableName) { subject = tableName; }

    void ReadTable(ConfigTable& table, const YAML::Node& node) {
        if (!node.IsMap()) return Complain(node, "expected a map");
        if (table.HoldsOneRow()) {
            problems.Place(table, 0, Place(node));
            return ReadFields(table.Row(), node, table.Add());
        }
        for (const auto& entry : node) {
            const std::string name = entry.first.as<std::string>("");
            if (name != "defaults" && name != "rows" && name != "fill") {
                Complain(entry.first, "unknown \"" + name + "\", expected defaults, rows or fill");
            }
        }
        ReadRows(table, node);
    }

    void Complain(const YAML::Node& node, const std::string& what) {
        problems.Add(Place(node) + ": " + subject + ": " + what);
    }

private:
    std::string Place(const YAML::Node& node) const { return fileName + ":" + std::to_string(node.Mark().line + 1); }

    void ReadRows(ConfigTable& table, const YAML::Node& node) {
        const YAML::Node defaults = node["defaults"];
        const YAML::Node rows = node["rows"];
        if (!rows || !rows.IsSequence()) return Complain(node, "expected a list of rows");
        const bool fill = node["fill"] && node["fill"].as<bool>(false);
        for (std::size_t i = 0; i < rows.size(); ++i) {
            if (fill && i > 0) AddRowsBetween(table, rows[i - 1], rows[i], defaults);
            AddRow(table, rows[i], defaults, Place(rows[i]));
        }
    }

    void AddRow(ConfigTable& table, const YAML::Node& row, const YAML::Node& defaults, const std::string& place) {
        const std::string key(table.Row().fields.front().name);
        subject = table.ShortName();
        if (!row.IsMap()) return Complain(row, "expected a row, a map of fields");
        if (!row[key]) return Complain(row, "a row without its key " + key);
        subject += " " + key + " " + row[key].as<std::string>("?");
        problems.Place(table, table.Count(), place);
        void* added = table.Add();
        ReadFields(table.Row(), row, added);
        if (!defaults) return;
        subject = std::string(table.ShortName()) + " defaults";
        YAML::Node missing;
        for (const auto& entry : defaults) {
            if (!row[entry.first.as<std::string>("")]) missing.force_insert(entry.first, entry.second);
        }
        if (missing.IsMap()) ReadFields(table.Row(), missing, added);
    }

    // The rows whose keys lie between two written ones, their numbers on the line between those.
    void AddRowsBetween(ConfigTable& table, const YAML::Node& from, const YAML::Node& to, const YAML::Node& defaults) {
        const std::string key(table.Row().fields.front().name);
        int first = 0;
        int last = 0;
        if (!from.IsMap() || !to.IsMap() || !from[key] || !to[key]) return;  // complained about elsewhere
        if (!ParseNumber(from[key].as<std::string>(""), first) || !ParseNumber(to[key].as<std::string>(""), last))
            return;
        for (int between = first + 1; between < last; ++between) {
            const double share = (between - first) / static_cast<double>(last - first);
            AddRow(table, Between(table.Row(), from, to, share), defaults, Place(from));
        }
    }

    static YAML::Node Between(const RowType& type, const YAML::Node& from, const YAML::Node& to, double share) {
        YAML::Node row;
        for (const FieldType& field : type.fields) {
            const std::string name(field.name);
            if (!from[name]) continue;
            const std::string text = from[name].as<std::string>("");
            double start = 0;
            double end = 0;
            const bool isWhole = field.type->kind == ValueKind::Int || field.type->kind == ValueKind::Long;
            const bool isNumber =
                isWhole || field.type->kind == ValueKind::Float || field.type->kind == ValueKind::Double;
            if (isNumber && to[name] && ParseNumber(text, start) && ParseNumber(to[name].as<std::string>(""), end)) {
                const double value = std::lerp(start, end, share);
                row[name] = isWhole ? std::to_string(std::llround(value)) : std::to_string(value);
            } else {
                row[name] = from[name];
            }
        }
        return row;
    }

    void ReadFields(const RowType& type, const YAML::Node& node, void* row) {
        if (!node.IsMap()) return Complain(node, "expected a map of fields");
        std::set<std::string> seen;
        for (const auto& entry : node) {
            const std::string name = entry.first.as<std::string>("");
            const FieldType* field = type.Find(name);
            if (!field) {
                Complain(entry.first, "unknown field " + name + ", expected one of" + Names(type));
            } else if (!seen.insert(name).second) {
                Complain(entry.first, name + " is given twice");
            } else {
                ReadValue(*field->type, entry.second, name, field->In(row));
            }
        }
    }

    void ReadValue(const ValueType& type, const YAML::Node& node, const std::string& name, void* value) {
        switch (type.kind) {
            case ValueKind::Row:
                return ReadFields(*type.row, node, value);
            case ValueKind::List:
                if (!node.IsSequence()) break;
                for (const YAML::Node& element : node) ReadValue(*type.element, element, name, type.add(value));
                return;
            case ValueKind::Map:
                if (!node.IsMap()) break;
                for (const auto& entry : node) {
                    void* pair = type.add(value);
                    const std::vector<FieldType>& parts = type.element->row->fields;
                    ReadValue(*parts[0].type, entry.first, name, parts[0].In(pair));
                    ReadValue(*parts[1].type, entry.second, name, parts[1].In(pair));
                }
                if (HasRepeatedKey(type, value)) Complain(node, name + " holds a key twice");
                return;
            case ValueKind::Vector2: {
                auto& vector = *static_cast<Host::Vec2*>(value);
                return ReadNumbers(node, name, {&vector.x, &vector.y});
            }
            case ValueKind::Vector3: {
                auto& vector = *static_cast<Host::Vec3*>(value);
                return ReadNumbers(node, name, {&vector.x, &vector.y, &vector.z});
            }
            default:
                if (node.IsScalar() && ParseScalar(type, node.Scalar(), value)) return;
        }
        Complain(node, name + ": " + Expected(type) + (node.IsScalar() ? ", found \"" + node.Scalar() + "\"" : ""));
    }

    void ReadNumbers(const YAML::Node& node, const std::string& name, std::initializer_list<float*> numbers) {
        if (!node.IsSequence() || node.size() != numbers.size()) {
            return Complain(node, name + ": expected a list of " + std::to_string(numbers.size()) + " numbers");
        }
        std::size_t position = 0;
        for (float* number : numbers) ReadValue(TypeOfValue<float>(), node[position++], name, number);
    }

    std::string fileName;
    Problems& problems;
    std::string subject;
};

std::vector<std::filesystem::path> YamlFiles(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    if (!std::filesystem::is_directory(folder)) return files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".yaml") files.push_back(entry.path());
    }
    std::ranges::sort(files);
    return files;
}

ConfigTable* FindTable(const Tables& tables, std::string_view name) {
    auto found = std::ranges::find(tables.All(), name, [](const ConfigTable* table) { return table->ShortName(); });
    return found == tables.All().end() ? nullptr : *found;
}

void ReadTableFile(const std::filesystem::path& path, Tables& tables, Problems& problems) {
    TableFileReader reader("tables/" + path.filename().string(), problems);
    const YAML::Node file = YAML::LoadFile(path);
    for (const auto& entry : file) {
        const std::string name = entry.first.as<std::string>("");
        reader.Begin(name);
        ConfigTable* table = FindTable(tables, name);
        if (!table || table == &tables.TbL10N) {
            reader.Complain(entry.first, "there is no such table to write here");
        } else if (table->Count() > 0) {
            reader.Complain(entry.first, "it is written twice");
        } else {
            reader.ReadTable(*table, entry.second);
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
    return !table.HoldsOneRow() && seen.size() < static_cast<std::size_t>(table.Count());
}

}  // namespace

std::unique_ptr<Tables> ReadSources(const std::filesystem::path& content, Problems& problems) {
    auto tables = std::make_unique<Tables>();
    const auto readAll = [&](const char* folder, auto read) {
        for (const std::filesystem::path& path : YamlFiles(content / folder)) {
            try {
                read(path, *tables, problems);
            } catch (const YAML::Exception& error) {
                problems.Add(std::string(folder) + "/" + path.filename().string() + ":" +
                             std::to_string(error.mark.line + 1) + ": " + error.msg);
            }
        }
    };
    readAll("tables", ReadTableFile);
    readAll("texts", ReadTextFile);
    for (ConfigTable* table : tables->All()) {
        if (table->HoldsOneRow() && table->Count() == 0) table->Add();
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
