#pragma once

#include <span>

#include "framework/entity/scene.h"

namespace Corvane {

struct SavedRoot {
    Ref<Entity> (*addMissing)(EntityScene& scene);  // the new component; none if the scene has it
};

// Components of the root scene that are saved, in the order of the file.
std::span<const SavedRoot> SavedRoots();

// What the features do once all of the game is shown. None keeps the others from it.
void ContinueFeatures(EntityScene& scene);

// Tells the model which features there are.
void ListFeatures();

}  // namespace Corvane
