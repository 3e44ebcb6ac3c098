#pragma once

#include "host/scene/node.h"

namespace Corvane {

// In the scene that the host shows first: brings the game's own.
class Launcher : public Host::Script {
public:
    void OnCreated() override;
};

// Hands the game what the host tells: its start, frames, focus and end.
class GameLoop : public Host::Script {
public:
    static void Restart();  // in the next frame, from the scene's beginning

    void OnStart() override;
    void OnFrame() override;
    void OnAfterFrame() override;
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;
    void OnQuit() override;
};

}  // namespace Corvane
