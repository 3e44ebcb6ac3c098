#pragma once

#include <cstdint>
#include <vector>

#include "framework/entity/type_info.h"

// The types that a save can hold. They are listed with the others, each with a number that is written ahead of its
// entities: types.Add<SpeedRoad>(6038).
namespace Corvane {

// The listed type of that number, or none.
const TypeInfo* FindSavedType(std::uint16_t tag);

std::vector<const TypeInfo*> SavedTypes();  // by rising number

namespace Detail {

void AddSavedType(TypeInfo& type, std::uint16_t tag, int memberCount);  // throws KeyTaken when the number is taken
void RemoveSavedType(const TypeInfo& type);

}  // namespace Detail

}  // namespace Corvane
