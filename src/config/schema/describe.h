/*
 * Turns C++ structs into run-time descriptions that generic code can use to create, fill and
 * inspect rows. Describe collects Field objects; each Field records a member's offset and rules
 * and asks TypeOfValue for its value type. TypeOfValue builds that type through ValueTypeMaker,
 * which goes on into list elements and nested rows. Descriptions refer to each other by address,
 * so they must live in statics, as the Schema() functions and TypeOfValue arrange.
 */
#pragma once

#include <cstdint>
#include <initializer_list>
#include <type_traits>

#include "config/schema/row_type.h"
#include "host/scene/math.h"

// The words in which config/rows/*.cpp describe the rows.
namespace Corvane {

// Like the helpers below, this only builds a rule value and checks nothing itself.
inline FieldRule RowOf(std::string_view table) {
    return {FieldRule::RowOf, table};
}
// 0 names no row.
inline FieldRule RowOrNone(std::string_view table) {
    return {FieldRule::RowOrNone, table};
}
// The argument count travels in the same numeric slot that AtLeast, Above and AtMost use for their
// limit.
inline FieldRule Text(int arguments = 0) {
    return {FieldRule::Text, {}, static_cast<double>(arguments)};
}
inline FieldRule Asset() {
    return {FieldRule::Asset};
}
inline FieldRule AssetOrNone() {
    return {FieldRule::AssetOrNone};
}
inline FieldRule AtLeast(double limit) {
    return {FieldRule::AtLeast, {}, limit};
}
inline FieldRule Above(double limit) {
    return {FieldRule::Above, {}, limit};
}
inline FieldRule AtMost(double limit) {
    return {FieldRule::AtMost, {}, limit};
}
inline FieldRule NotEmpty() {
    return {FieldRule::NotEmpty};
}
inline FieldRule Unique() {
    return {FieldRule::Unique};
}
// Part of the file, but no feature uses it.
inline FieldRule NotRead() {
    return {FieldRule::NotRead};
}

// Declared early because the Field constructor calls it before its definition.
template <class T>
const ValueType& TypeOfValue();

// Adds no data to FieldType, so nothing is lost when Describe copies Fields into a list of the
// base type.
template <class Row>
struct Field : FieldType {
    template <class T, class... Rules>
    Field(const char* name, T Row::*member, Rules... rules) {
        // A member pointer cannot be turned into an offset directly, so the distance is measured
        // on a real object. The row must therefore be default-constructible.
        static const Row sample{};
        this->name = name;
        offset = reinterpret_cast<const std::byte*>(&(sample.*member)) - reinterpret_cast<const std::byte*>(&sample);
        type = &TypeOfValue<T>();
        this->rules = {rules...};
    }
};

// Owns the rows of one table behind an interface that knows only void pointers.
template <class Row>
class ConfigRowsOf : public ConfigRows {
    std::vector<Row> rows;
    // Growing the vector can move the rows, so a returned pointer holds only until the next Add().
    void* Add() override { return &rows.emplace_back(); }
    // Rows lie back to back: row i starts at First() plus i times RowType's size.
    const void* First() const override { return rows.data(); }
};

template <class Row>
RowType Describe(std::initializer_list<Field<Row>> fields, std::string_view name) {
    // Designated initialisers must follow the order in which RowType declares its members.
    return {.name = name,
            .fields = {fields.begin(), fields.end()},
            .size = sizeof(Row),
            .makeList = []() -> std::unique_ptr<ConfigRows> { return std::make_unique<ConfigRowsOf<Row>>(); }};
}

// Wraps a container in captureless functions on void pointers. The element type is kept by address
// and must outlive the result. vector<bool> does not fit, because its elements have no address of
// their own.
template <class List>
ValueType ListType(ValueKind kind, std::string name, const ValueType& element) {
    return {.kind = kind,
            .name = std::move(name),
            .element = &element,
            .count = [](const void* list) { return static_cast<const List*>(list)->size(); },
            .at = [](const void* list, std::size_t position) -> const void* {
                // at() throws std::out_of_range for a position past the end.
                return &static_cast<const List*>(list)->at(position);
            },
            .add = [](void* list) -> void* { return &static_cast<List*>(list)->emplace_back(); }};
}

template <class T>
struct ValueTypeMaker {
    static ValueType Make() {
        // Types are matched exactly, so an unsigned or short member falls through to the
        // static_assert below.
        if constexpr (std::is_same_v<T, int>) {
            return {ValueKind::Int, "int"};
        } else if constexpr (std::is_same_v<T, std::int64_t>) {
            return {ValueKind::Long, "long"};
        } else if constexpr (std::is_same_v<T, float>) {
            return {ValueKind::Float, "float"};
        } else if constexpr (std::is_same_v<T, double>) {
            return {ValueKind::Double, "double"};
        } else if constexpr (std::is_same_v<T, bool>) {
            return {ValueKind::Bool, "bool"};
        } else if constexpr (std::is_same_v<T, std::string>) {
            return {ValueKind::String, "string"};
        } else if constexpr (std::is_same_v<T, Host::Vec2>) {
            return {ValueKind::Vector2, "vector2"};
        } else if constexpr (std::is_same_v<T, Host::Vec3>) {
            return {ValueKind::Vector3, "vector3"};
        } else if constexpr (std::is_enum_v<T>) {
            // The value T{} only selects the TypeOf overload, found through the namespace of the
            // enum.
            const EnumType& names = TypeOf(T{});
            return {.kind = ValueKind::Enum, .name = std::string(names.name), .enumeration = &names};
        } else {
            static_assert(std::is_base_of_v<ConfigRow, T>, "no field of a row can have this type");
            return {.kind = ValueKind::Row, .name = std::string(T::Schema().name), .row = &T::Schema()};
        }
    }
};

// Works recursively: a vector of vector of int becomes "list of list of int".
template <class T>
struct ValueTypeMaker<std::vector<T>> {
    static ValueType Make() {
        const ValueType& element = TypeOfValue<T>();
        return ListType<std::vector<T>>(ValueKind::List, "list of " + element.name, element);
    }
};

// More specialised than the vector version above, so a vector of pairs is described as a map.
template <class Key, class Value>
struct ValueTypeMaker<std::vector<std::pair<Key, Value>>> {
    static ValueType Make() {
        using Pair = std::pair<Key, Value>;
        // A pair is treated as a row with the fields key and value, though it is no ConfigRow.
        // Both statics are needed because element points to pair and the returned type points to
        // element.
        static const RowType pair = Describe<Pair>({{"key", &Pair::first}, {"value", &Pair::second}}, "pair");
        static const ValueType element{.kind = ValueKind::Row, .name = "pair", .row = &pair};
        return ListType<ConfigMap<Key, Value>>(
            ValueKind::Map, "map of " + pair.fields[0].type->name + " to " + pair.fields[1].type->name, element);
    }
};

template <class T>
const ValueType& TypeOfValue() {
    // One object per type for the whole program, built on first use, so its address can be stored
    // in fields and list types.
    static const ValueType type = ValueTypeMaker<T>::Make();
    return type;
}

}  // namespace Corvane
