#pragma once

#include "framework/entity/scene.h"
#include "framework/events/framework_events.h"
#include "host/base/task.h"

namespace Corvane {

// From the running framework to the running game. What goes wrong is shown to the player, who can try again.
Host::Task<> CodeLoadCompleteLoading(Ref<EntityScene> scene, CodeLoadCompleteEvent event);

}  // namespace Corvane
