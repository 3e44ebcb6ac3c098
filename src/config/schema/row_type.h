#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "config/row.h"

namespace Corvane {

struct EnumType {
    struct Value {
        template <class Enum>
        Value(const char* name, Enum value) : name(name), number(static_cast<int>(value)) {}
        std::string_view name;
        int number;
    };
    std::string_view name;
    std::vector<Value> values;

    std::string_view NameOf(int number) const;  // empty for a number without a name
};

enum class ValueKind { Int, Long, Float, Double, Bool, String, Vector2, Vector3, Enum, List, Map, Row };

// One type of value that rows hold. Reading, writing, checking and authoring each walk these.
struct ValueType {
    ValueKind kind{};
    std::string name;                     // as the designers' pages name it
    const EnumType* enumeration{};        // of Enum
    const RowType* row{};                 // of Row
    const ValueType* element{};           // of List; a Map's elements are rows of a key and a value
    std::size_t (*count)(const void*){};  // of List and Map
    const void* (*at)(const void*, std::size_t position){};
    void* (*add)(void*){};
};

// What a field's value must be beyond its type.
struct FieldRule {
    enum Kind { RowOf, RowOrNone, Text, Asset, AssetOrNone, AtLeast, Above, AtMost, NotEmpty, Unique, NotRead };
    Kind kind{};
    std::string_view table;  // of RowOf and RowOrNone
    double number = 0;       // the limit, or the arguments that a text is given
};

struct FieldType {
    std::string_view name;
    std::size_t offset = 0;
    const ValueType* type{};
    std::vector<FieldRule> rules;

    const void* In(const void* row) const { return static_cast<const std::byte*>(row) + offset; }
    void* In(void* row) const { return static_cast<std::byte*>(row) + offset; }
    bool Has(FieldRule::Kind kind) const;
};

// Integers and enumerations are read and written through these.
int IntIn(const void* value);
void SetInt(void* value, int number);

bool HasRepeatedKey(const ValueType& mapType, const void* map);

// The rows of a table, one behind the other.
class ConfigRows {
public:
    virtual ~ConfigRows() = default;
    virtual void* Add() = 0;
    virtual const void* First() const = 0;
};

struct RowType {
    std::string_view name;
    std::vector<FieldType> fields;  // in file order
    std::size_t size = 0;           // of a row
    std::unique_ptr<ConfigRows> (*makeList)() = nullptr;

    const FieldType* Find(std::string_view field) const;
};

}  // namespace Corvane
