/*
 * Maps each save number to its entity type, for finding the type when a save is read. The map
 * holds pointers to the TypeInfo objects, so these must keep their address while they are listed.
 */
#include "framework/serialize/saved_types.h"

#include <map>

#include "host/base/failure.h"

namespace Corvane {

namespace {

std::map<std::uint16_t, const TypeInfo*>& TypesByTag() {
    // Made on first use, so a type can be added however early that happens.
    static std::map<std::uint16_t, const TypeInfo*> types;
    return types;
}

}  // namespace

const TypeInfo* FindSavedType(std::uint16_t tag) {
    auto found = TypesByTag().find(tag);
    return found == TypesByTag().end() ? nullptr : found->second;
}

std::vector<const TypeInfo*> SavedTypes() {
    std::vector<const TypeInfo*> types;
    for (const auto& [tag, type] : TypesByTag()) types.push_back(type);
    return types;
}

void Detail::AddSavedType(TypeInfo& type, std::uint16_t tag, int memberCount) {
    auto [place, isNew] = TypesByTag().try_emplace(tag, &type);
    if (!isNew) {
        throw Host::KeyTaken("the save's number " + std::to_string(tag) + " of " + type.FullName() + " belongs to " +
                             place->second->FullName());
    }
    // Reached only with a free number; a clash leaves the type unchanged.
    type.isSaved = true;
    type.saveTag = tag;
    // Must stay below 255, which as a member count in a record means no entity.
    type.savedMemberCount = static_cast<std::uint8_t>(memberCount);
}

void Detail::RemoveSavedType(const TypeInfo& type) {
    // The pointer is compared so that a type never removes the entry of another one with the same
    // number.
    if (FindSavedType(type.saveTag) == &type) TypesByTag().erase(type.saveTag);
}

}  // namespace Corvane
