#pragma once

#include "framework/entity/root.h"
#include "framework/systems/entity_event_system.h"
#include "host/base/task.h"

namespace Corvane {

// What the program above the framework is made of. Each may be none.
struct GameParts {
    void (*listTypes)(Types& types) = nullptr;
    void (*listEvents)(EventTable& events) = nullptr;
    void (*listTimers)(TimerTable& timers) = nullptr;
    Root::Parts root;
};

class CodeLoader : public Singleton<CodeLoader> {
public:
    // Fills the tables, makes the root scene and publishes CodeLoadCompleteEvent. The task ends when the handlers of
    // that event have ended.
    Host::Task<> Start(const GameParts& parts);
};

// Adds the singletons in their order and starts the last of them. `Game::Close` undoes it.
Host::Task<> StartGame(const GameParts& parts);

}  // namespace Corvane
