/*
 * Looks up names, numbers, rules and fields by linear search through the schema's lists, and
 * copies int-sized values to and from raw row memory.
 */
#include "config/schema/row_type.h"

#include <algorithm>
#include <cstring>
#include <set>

namespace Corvane {

std::string_view EnumType::NameOf(int number) const {
    auto found = std::ranges::find(values, number, &Value::number);
    return found == values.end() ? std::string_view{} : found->name;
}

bool FieldType::Has(FieldRule::Kind kind) const {
    return std::ranges::find(rules, kind, &FieldRule::kind) != rules.end();
}

int IntIn(const void* value) {
    // Copying the bytes lets an enumeration be read as an int without breaking the aliasing rules;
    // it has to be as large as an int.
    int number;
    std::memcpy(&number, value, sizeof number);
    return number;
}

void SetInt(void* value, int number) {
    std::memcpy(value, &number, sizeof number);
}

bool HasRepeatedKey(const ValueType& mapType, const void* map) {
    const FieldType& key = mapType.element->row->fields.front();
    // Keys are compared as ints, enumerations by their numbers: with 4, 7, 4 the third insert
    // fails.
    std::set<int> keys;
    for (std::size_t i = 0; i < mapType.count(map); ++i) {
        if (!keys.insert(IntIn(key.In(mapType.at(map, i)))).second) return true;
    }
    return false;
}

const FieldType* RowType::Find(std::string_view field) const {
    auto found = std::ranges::find(fields, field, &FieldType::name);
    return found == fields.end() ? nullptr : &*found;
}

}  // namespace Corvane
