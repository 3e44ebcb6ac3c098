#pragma once

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/node.h"

namespace Corvane {

// A short scene for what has just opened, on the node "开业" of its template; nothing without one.
Host::Task<> CelebrateOpening(Ref<Entity> view, Host::Node stage);

}  // namespace Corvane
