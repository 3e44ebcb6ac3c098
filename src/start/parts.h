#pragma once

#include <nlohmann/json_fwd.hpp>

#include "framework/systems/code_loader.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

// The whole game, for whoever runs it.
namespace Corvane {

GameParts AllParts();  // every entity type, event handler and kind of timer
void AnswerSeams();    // what the lower layers ask of the higher ones
void Launch();         // shows the scene that starts the game
nlohmann::json GameState();

void ListEvents(EventTable& events);
void ListTimers(TimerTable& timers);
void ListWindows(WindowTable& windows);
void ListOverlays(OverlayTable& overlays);

}  // namespace Corvane
