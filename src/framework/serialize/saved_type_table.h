#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace Corvane {

struct SavedTypeRow {
    std::uint16_t tag;          // written ahead of an entity of this type
    std::uint8_t memberCount;   // the three members of every entity and the type's own
    std::string_view typeName;  // without namespace
};

// Every type that a save can hold, by rising tag.
std::span<const SavedTypeRow> SavedTypeTable();

}  // namespace Corvane
