/*
 * Turns a raw value into a number or into text for messages, choosing the cast by the kind of its
 * type.
 */
#include "config/source/value_text.h"

#include <cstdint>
#include <sstream>

#include "host/base/failure.h"

namespace Corvane {

double NumberIn(const ValueType& type, const void* value) {
    switch (type.kind) {
        case ValueKind::Int:
        case ValueKind::Enum:
            return IntIn(value);
        case ValueKind::Long:
            return static_cast<double>(*static_cast<const std::int64_t*>(value));
        case ValueKind::Float:
            return *static_cast<const float*>(value);
        case ValueKind::Double:
            return *static_cast<const double*>(value);
        default:
            // Strings, bools, vectors, rows, lists and maps end here, so ValueText throws for
            // these as well, except for strings.
            throw Host::BadCast("a " + type.name + " is no number");
    }
}

std::string ValueText(const ValueType& type, const void* value) {
    if (type.kind == ValueKind::String) return "\"" + *static_cast<const std::string*>(value) + "\"";
    if (type.kind == ValueKind::Enum) {
        const std::string_view name = type.enumeration->NameOf(IntIn(value));
        // An enumeration's number without a name goes on to be written as a number.
        if (!name.empty()) return std::string(name);
    }
    std::ostringstream text;
    text << NumberIn(type, value);
    return text.str();
}

}  // namespace Corvane
