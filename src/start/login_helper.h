#pragma once

#include "framework/entity/scene.h"
#include "host/base/task.h"

namespace Corvane::LoginHelper {

// Loads or creates the player's game and shows it.
Host::Task<> EnterGame(Ref<EntityScene> scene);

}  // namespace Corvane::LoginHelper
