#pragma once

#include <cstdint>

#include "host/scene/node.h"

namespace Corvane {

struct Entity;

// Says whose node this is, for scripts that tell of it in events.
class SceneNodeEntityIdComponent : public Host::Script {
public:
    std::int64_t EntitySceneId = 0, EntitySceneInstanceId = 0;
    std::int64_t EntityId = 0, EntityInstanceId = 0;

    void Set(const Entity& entity);
};

}  // namespace Corvane
