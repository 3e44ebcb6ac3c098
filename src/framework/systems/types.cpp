/*
 * Keeps the list of entity types, which holds pointers to type records that outlive it. Clearing
 * therefore has to reset the records themselves, so that they can be listed again.
 */
#include "framework/systems/types.h"

#include <algorithm>

namespace Corvane {

void Types::Clear() {
    for (TypeInfo* info : std::exchange(all_, {})) {
        Detail::RemoveSavedType(*info);
        info->isListed = false;
        info->getComponent.clear();
        for (Hooks TypeInfo::*hooks : {&TypeInfo::awake, &TypeInfo::update, &TypeInfo::lateUpdate, &TypeInfo::load,
                                       &TypeInfo::deserialize, &TypeInfo::destroy}) {
            (info->*hooks).Clear();
        }
    }
}

void Types::List(TypeInfo& info) {
    // A second listing would add the hooks to the same record again and run each twice.
    if (info.isListed) throw Host::KeyTaken("entity type is listed twice: " + info.FullName());
    info.isListed = true;
    all_.push_back(&info);
}

const TypeInfo& Types::Get(std::string_view fullName) const {
    // Goes through the whole list by name.
    auto found = std::ranges::find(all_, fullName, &TypeInfo::FullName);
    if (found == all_.end()) throw Host::KeyMissing("no entity type " + std::string(fullName));
    return **found;
}

}  // namespace Corvane
