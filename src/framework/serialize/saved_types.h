#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "framework/entity/type_info.h"

namespace Corvane {

struct SavedTypeRow {
    std::uint16_t tag;          // written ahead of an entity of this type
    std::uint8_t memberCount;   // the three members of every entity and the type's own
    std::string_view typeName;  // without namespace
};

// Every type that a save can hold, by rising tag.
std::span<const SavedTypeRow> SavedTypeTable();

// The listed type of that tag, or none.
const TypeInfo* FindSavedType(std::uint16_t tag);

// Types of the table that the program does not list. A save that holds one could not be read.
std::vector<std::string_view> MissingSavedTypes();

}  // namespace Corvane
