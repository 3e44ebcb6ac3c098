#pragma once

#include <span>
#include <vector>

#include "framework/entity/entity.h"

namespace Corvane::ParcelHelper {

// The entity and all saved entities below it. Throws SaveFormatFailure when one of them has no tag.
std::vector<std::uint8_t> Serialize(Entity& entity);

// Whether the bytes are one entity of the type and nothing else.
bool IsWhole(std::span<const std::uint8_t> bytes, const TypeInfo& type);

Ref<Entity> Deserialize(std::span<const std::uint8_t> bytes, const TypeInfo& type);

// A tree that is attached nowhere yet; none if the bytes say so. Throws SaveFormatFailure on damaged data.
template <class T>
Ref<T> Deserialize(std::span<const std::uint8_t> bytes) {
    return Deserialize(bytes, TypeOf<T>()).template As<T>();
}

}  // namespace Corvane::ParcelHelper
