#pragma once

#include <vector>

#include "model/world/world.h"

namespace Corvane {

// What each world is made of, in the order of the save. A part is added where the world lacks it: when the world is
// created, and when it comes from a save that is older than the part. The economy's own parts stand here from the
// beginning; who knows all features puts the whole list in their place.
struct WorldPart {
    void (*add)(World& world);
    void (*remove)(World& world);
};
std::vector<WorldPart>& WorldParts();

// An entry of the list. The part is created with these fields of the world's row.
template <class Part, auto... FieldsOfRow>
constexpr WorldPart PartOfWorld{
    [](World& world) {
        if (!world.GetComponent<Part>()) world.AddComponent<Part>((world.DocData().*FieldsOfRow)...);
    },
    [](World& world) { world.RemoveComponent<Part>(); },
};

}  // namespace Corvane
